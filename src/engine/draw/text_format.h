// How a text is set: the fields that labels on a canvas and in the world have in common.
#pragma once

#include <memory>
#include <string>

#include "engine/draw/font.h"

enum class TextAlign { Left, Center, Right };
enum class TextAnchor { Top, Middle, Bottom };

struct TextFormat {
    // With Tags on it may hold <color=#RRGGBB>, <color=red>, <size=40>, <size=80%>, <b> and <i> with their ends.
    std::string Content;
    std::shared_ptr<::Font> Font;
    float Size = 28;
    bool AutoSize = false;  // the largest size between the limits with which the text fits its rectangle
    float MinSize = 10, MaxSize = 72;
    TextAlign Align = TextAlign::Left;
    TextAnchor Anchor = TextAnchor::Top;
    bool Wrap = true;
    bool Tags = true;
    float LineSpacing = 0, CharacterSpacing = 0;  // besides the font's own, in hundredths of the size

    bool operator==(const TextFormat&) const = default;

    template <class T>
    static void Describe(Class<T>& c) {
        c.Field("Content", &TextFormat::Content);
        c.Field("Font", &TextFormat::Font);
        c.Field("Size", &TextFormat::Size);
        c.Field("AutoSize", &TextFormat::AutoSize);
        c.Field("MinSize", &TextFormat::MinSize);
        c.Field("MaxSize", &TextFormat::MaxSize);
        c.Field("Align", &TextFormat::Align);
        c.Field("Anchor", &TextFormat::Anchor);
        c.Field("Wrap", &TextFormat::Wrap);
        c.Field("Tags", &TextFormat::Tags);
        c.Field("LineSpacing", &TextFormat::LineSpacing);
        c.Field("CharacterSpacing", &TextFormat::CharacterSpacing);
    }
};
