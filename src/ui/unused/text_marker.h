// Texts with places for values, "{0} / {1}", which are put in when the text is shown. A place may say how wide it is
// and how a number is written: "{0,5}", "{0:000}", "{0:0.##}", "{0:#,0}", "{0:D3}", "{0:F1}", "{0:N0}", "{0:P0}",
// "{0:X}".
#pragma once

#include <fmt/format.h>

#include <optional>
#include <string>
#include <vector>

namespace Game {

class TextMarker {
public:
    explicit TextMarker(std::string text) : text(std::move(text)) {}

    // Another marker with these values after those that this one has.
    template <class... Args>
    TextMarker Format(const Args&... args) const {
        TextMarker more = *this;
        (more.params.push_back(Param::Of(args)), ...);
        return more;
    }

    std::string Text() const;  // as it stands when its places don't fit its values
    operator std::string() const { return Text(); }

private:
    struct Param {
        std::string plain;
        std::optional<double> number;

        template <class T>
        static Param Of(const T& value) {
            if constexpr (std::is_arithmetic_v<T>) return {fmt::to_string(value), static_cast<double>(value)};
            return {fmt::to_string(value), std::nullopt};
        }
    };

    std::string Filled(std::string_view place) const;

    std::string text;
    std::vector<Param> params;
};

struct Marker {
    static TextMarker T(std::string text) { return TextMarker(std::move(text)); }  // for players
    static TextMarker D(std::string text) { return TextMarker(std::move(text)); }  // for developers
};

}  // namespace Game
