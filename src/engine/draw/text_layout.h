// Places the characters of a text: tags, lines, alignment, automatic size.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/text_format.h"

class DrawList;

// For a text without a material of its own.
std::shared_ptr<Material> MaterialFor(const TextFormat& format);

class TextLayout {
public:
    // Rectangles without width or height have no end in that direction.
    TextLayout(const TextFormat& format, const Rect& rect);

    Vector2 Size() const { return size; }
    float FontSize() const { return fontSize; }
    Rect Caret(size_t byte) const;  // before that byte of the content

    void Draw(DrawList& list, const Material& material, const Color& color) const;

private:
    struct Character {
        char32_t code;
        size_t byte;
        float size = 1;  // times the text's
        std::optional<Color> color;
        bool bold = false, italic = false;
        std::optional<Font::Found> found;
        Vector2 at{0};  // on the base line
    };
    struct Line {
        size_t begin, end;  // of the characters
        float width, size;  // without blanks at its end; of its largest character
    };

    void Read(const TextFormat& format);
    float Advance(const TextFormat& format, const Character& character) const;
    bool SetLines(const TextFormat& format, Vector2 space);  // whether it fits
    void PlaceLines(const TextFormat& format, const Rect& rect);

    std::vector<Character> characters;  // the last stands for the end
    std::vector<Line> lines;
    std::vector<Texture*> atlases;
    Vector2 size{0};
    float fontSize = 0, ascent = 0, descent = 0;
};

// Keeps a layout until something that went into it changes.
class LaidText {
public:
    const TextLayout& For(const TextFormat& format, const Rect& rect) const;

private:
    mutable std::optional<TextLayout> layout;
    mutable TextFormat format;
    mutable Rect rect;
    mutable int arrivals = 0;
};
