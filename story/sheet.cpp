/*
 * Draws the sheet with the line, its speaker's name and the sign to go on. Step runs once a frame:
 * it hands a changed line to Take, which lays the text once, moves the two glides on, for the
 * sheet and for the name, and draws the parts. DrawLine shifts and colours a copy of the laid
 * text. When the line is gone, the sheet is still drawn until its glide comes to rest.
 */
#include "story/sheet.h"

#include "story/drawing.h"

namespace Story {
namespace {

constexpr float left = 110, width = 1700, height = 290;  // of what is seen: the rest hangs below the window
constexpr float slide = 40;                              // from how far below it comes in
constexpr size_t rows = 3;
constexpr float freshLetters = 3;  // so many are still gaining their ink

constexpr Block lineBlock{
    .x = 280, .y = 104, .width = 1340, .size = 52, .rowHeight = 70, .colour = Inks::ink, .order = Order::sheet + 10};

// The plates' pictures are squares, of which the corners keep their size.
constexpr float plateSize = 128, plateCorner = 40;

// Sentence by sentence, where there is room for that.
LaidText LayLine(std::string_view line, const Typefaces& faces) {
    Block airy = lineBlock;
    airy.breaksAtPauses = true;
    const LaidText laid = Lay(line, airy, faces);
    // If breaks at the pauses cost too many rows, the line is laid without them. HasRoomFor thus
    // says no only to what needs more than three rows even so.
    return CountRows(laid) <= rows ? laid : Lay(line, lineBlock, faces);
}

}  // namespace

void DrawPlate(Frame& frame, const char* name, const Box& box, int order, float opacity) {
    // Box and picture are cut by the same corner, so that it keeps its scale: 40 is 40 / 128 =
    // 0.3125 of the picture, and a box 60 high gets corners of 30. Only the height is considered,
    // so a box has to be at least two corners wide.
    const float corner = std::min(plateCorner, box.height / 2), part = corner / plateSize;
    const float xs[] = {box.x, box.x + corner, box.Right() - corner, box.Right()};
    const float ys[] = {box.y, box.y + corner, box.Bottom() - corner, box.Bottom()};
    const float parts[] = {0, part, 1 - part, 1};
    // Rows that begin below the window are left out, and so is a middle row without any height.
    for (size_t y = 0; y < 3 && ys[y] < frame.Window.Bottom(); ++y) {
        for (size_t x = 0; x < 3 && ys[y] < ys[y + 1]; ++x) {
            const Box piece{parts[x], parts[y], parts[x + 1] - parts[x], parts[y + 1] - parts[y]};
            Draw(frame, {sheetArchive, name, piece}, {xs[x], ys[y], xs[x + 1] - xs[x], ys[y + 1] - ys[y]}, order,
                 Faded(Inks::white, opacity));
        }
    }
}

bool Sheet::HasRoomFor(std::string_view line, const Typefaces& faces) {
    return CountRows(LayLine(line, faces)) <= rows;
}

void Sheet::Step(Frame& frame, const Player& player) {
    ++frames;
    if (player.Line != line) Take(player.Line);
    presence.Step();
    namePresence.Step();
    // Without a speaker the last side stays, so that a fading name does not jump across.
    if (!stage.Speaker.empty()) nameSide = stage.SpeakerSide;
    if (!line && !presence.IsMoving()) return;

    const float top = std::round(frame.Window.Bottom() - height + slide * (1 - presence.Value()));
    const float spread = SpreadOf(frame.Window);
    DrawPlate(frame, "sheet", {left - spread, top, width + 2 * spread, height + plateCorner}, Order::sheet,
              presence.Value());
    DrawName(frame, top);
    if (!line) return;
    // Unless the stage is speaking, the line is shown whole, as if infinitely many letters had
    // come.
    DrawLine(frame, top, stage.IsSpeaking ? player.Letters : INFINITY);
    if (player.Choices.empty()) DrawSign(frame, top, player);
}

void Sheet::Take(const Command* newLine) {
    line = newLine;
    const bool hasName = line && !line->speaker.id.empty();
    presence.To(line ? 1 : 0, 0.15f);
    // A new name comes in again from 0.3, the same one stays as it is. If nobody says the line,
    // the old name is kept, for its plate still has to fade.
    if (hasName && name != line->speaker.name[stage.Language]) {
        name = line->speaker.name[stage.Language];
        namePresence = 0.3f;
    }
    namePresence.To(hasName ? 1 : 0, 0.12f);
    if (line) laid = LayLine(line->texts[stage.Language], stage.Font);
}

void Sheet::DrawName(Frame& frame, float top) const {
    const float opacity = namePresence.Value();
    if (opacity == 0) return;
    const float plateTop = top - 56 + 16 * (1 - opacity);
    Block block{.y = plateTop + 54,
                .width = width,
                .size = 44,
                .centred = true,
                .bold = true,
                .colour = Faded(Inks::paper, opacity),
                .order = lineBlock.order};
    const float plateWidth = std::max(360.0f, std::round(WidthOf(name, block, stage.Font)) + 100);
    // Set only now, as it needs the plate's width. The outer edge stays 700 and the spread from
    // the middle, so longer names grow inwards: a plate 360 wide has its centre 520 out, one of
    // 500 has it 450 out.
    block.x =
        std::round(canvas.width / 2 + nameSide * (700 + SpreadOf(frame.Window) - plateWidth / 2));  // below who speaks
    DrawPlate(frame, "name", {block.x - plateWidth / 2, plateTop, plateWidth + 6, 82}, Order::sheet + 1, opacity);
    Write(frame, Lay(name, block, stage.Font));
}

void Sheet::DrawLine(Frame& frame, float top, float letters) const {
    const float spread = SpreadOf(frame.Window);
    LaidText shown = laid;
    size_t codes = 0, count = 0;
    // The codes contain line breaks, but positions and colours belong to letters alone, four and
    // two values for each. So the two are counted apart, and cut apart below.
    for (; codes < laid.Codes.size() && static_cast<float>(count + 1) <= letters; ++codes) {
        if (laid.Codes[codes] == '\n') continue;
        // When 5 letters have come, the last three have 1, 2/3 and 1/3 of their ink.
        const float ink = std::min(1.0f, (letters - static_cast<float>(count)) / freshLetters);
        const auto colour = static_cast<int32_t>(Faded(lineBlock.colour, ink * presence.Value()));
        shown.Vcolor[2 * count] = shown.Vcolor[2 * count + 1] = colour;
        shown.Pos[4 * count] -= spread;
        shown.Pos[4 * count + 1] += top;
        shown.Pos[4 * count + 2] -= spread;
        shown.Pos[4 * count + 3] += top;
        ++count;
    }
    shown.Codes.resize(codes);
    shown.Pos.resize(4 * count);
    shown.Vcolor.resize(2 * count);
    Write(frame, std::move(shown));
}

// It asks the reader to go on. Who needn't do anything sees two arrows run instead.
void Sheet::DrawSign(Frame& frame, float top, const Player& player) const {
    const float beat = static_cast<float>(frames) / 10, spread = SpreadOf(frame.Window);
    // The arrows run even while letters are still coming, the second one radian behind the first,
    // with an opacity between 0.3 and 1. The other sign waits for the whole line.
    if (player.Auto) {
        for (const float arrow : {0.0f, 1.0f}) {
            Draw(frame, {sheetArchive, "cursor"}, {1690 + spread + 30 * arrow, top + 156, 40, 48}, Order::sheet + 1,
                 Faded(Inks::white, 0.65f + 0.35f * std::sin(beat - arrow)));
        }
    } else if (player.IsLineWhole()) {
        const Block block{.x = 1704 + spread,
                          .y = top + 198 + 5 * std::sin(beat),
                          .width = width,
                          .size = 42,
                          .colour = Inks::coral,
                          .order = lineBlock.order};
        LaidText sign = Lay(goOnSign, block, stage.Font);
        sign.Codes.insert(sign.Codes.begin(), {'<', 'x', '>'});  // a look that the game does not know has an outline
        sign.Scolor = static_cast<int32_t>(Inks::ink);
        Write(frame, std::move(sign));
    }
}

}  // namespace Story
