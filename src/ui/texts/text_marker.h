// Texts with places for values, "{0} / {1}", which are put in when the text is shown.
#pragma once

#include <fmt/format.h>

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
        (more.params.push_back(fmt::to_string(args)), ...);
        return more;
    }

    std::string Text() const;  // as it stands when its places don't fit its values
    operator std::string() const { return Text(); }

private:
    std::string text;
    std::vector<std::string> params;
};

struct Marker {
    static TextMarker T(std::string text) { return TextMarker(std::move(text)); }  // for players
    static TextMarker D(std::string text) { return TextMarker(std::move(text)); }  // for developers
};

}  // namespace Game
