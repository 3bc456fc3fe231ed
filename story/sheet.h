// The sheet at the lower edge of the window, with the speaker's name, the line and the sign to go on.
#pragma once

#include "story/glide.h"
#include "story/player.h"

namespace Story {

constexpr const char* sheetArchive = "story/sheet";
constexpr std::string_view goOnSign = "▼";

// One of the archive's plates, of any size.
void DrawPlate(Frame& frame, const char* name, const Box& box, int order, float opacity);

class Sheet {
public:
    explicit Sheet(const Stage& stage) : stage(stage) {}

    static bool HasRoomFor(std::string_view line, const Typefaces& faces);

    void Step(Frame& frame, const Player& player);

private:
    void Take(const Command* newLine);
    void DrawName(Frame& frame, float top) const;
    void DrawLine(Frame& frame, float top, float letters) const;
    void DrawSign(Frame& frame, float top, const Player& player) const;

    const Stage& stage;
    const Command* line = nullptr;
    LaidText laid;  // as if the sheet began at the canvas's upper edge
    Glide presence, namePresence;
    std::string name;
    float nameSide = -1;
    int frames = 0;
};

}  // namespace Story
