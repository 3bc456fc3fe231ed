/*
 * Shows a question's choices as plates that fade in, and lets the chosen one linger after the
 * answer. Step runs once a frame: it notes the player's answer, takes over new choices, drops old
 * ones and draws the rest. The choices are a copy, so they can be drawn after the player has let
 * go of them. One counter starts again at each question and each answer; opacity, movement and
 * touch hang on it.
 */
#include "story/question.h"

#include "story/drawing.h"
#include "story/sheet.h"

namespace Story {
namespace {

constexpr float firstMiddle = 280, step = 120, height = 92;  // as in the game's template story_choices
constexpr float narrowest = 700, widest = 1120;              // its buttons lie between the two
constexpr float padding = 76;                                // on both sides; the cursor stands in it
constexpr float shadowX = 6, shadowY = 12;                   // of the plates' pictures
constexpr float fadeFrames = 8, guardFrames = 20, answerFrames = 24;

constexpr Block choiceBlock{
    .width = widest - 2 * padding, .size = 46, .centred = true, .bold = true, .order = Order::choices + 10};

}  // namespace

bool Question::HasRoomFor(std::string_view choice, const Typefaces& faces) {
    return CountRows(Lay(choice, choiceBlock, faces)) == 1;
}

void Question::Step(Frame& frame, const Player& player) {
    ++frames;
    if (player.Answer != 0) {
        answer = player.Answer;
        frames = 0;
    }
    // An answered question gives way at once if the next one is there; otherwise it stays until
    // frame 24. An unanswered one is not taken again, which would restart its fading at every
    // step.
    if (!player.Choices.empty() && (choices.empty() || answer != 0)) Take(player.Choices);
    if (answer != 0 && frames >= answerFrames) choices.clear();
    for (int number = 1; number <= std::ssize(choices); ++number) {
        DrawChoice(frame, number, number == (answer != 0 ? answer : player.Cursor));
    }
}

bool Question::CanBeTouched() const { return !choices.empty() && answer == 0 && frames >= guardFrames; }

void Question::Take(const std::vector<std::string>& newChoices) {
    choices = newChoices;
    answer = 0;
    frames = 1;
    width = narrowest;
    for (const std::string& choice : choices) {
        // An even width, so that half of it is whole: a text 601 wide gives 2 * round(376.5) =
        // 754.
        width = std::max(width, 2 * std::round(WidthOf(choice, choiceBlock, stage.Font) / 2 + padding));
    }
}

float Question::OpacityOf(int number) const {
    if (answer == 0) return std::min(1.0f, frames / fadeFrames);
    // The chosen plate stays full until frame 16 and is gone at 24, the others at 8. At frame 20
    // it has (24 - 20) / 8 = 0.5.
    return std::clamp(((number == answer ? answerFrames : fadeFrames) - frames) / fadeFrames, 0.0f, 1.0f);
}

void Question::DrawChoice(Frame& frame, int number, bool isMarked) const {
    const float opacity = OpacityOf(number);
    if (opacity == 0) return;
    // Lower choices rise from farther below: at frame 1 the third is 12 * 3 * 7/8 = 31.5 too low.
    const float rise = answer == 0 ? 12 * static_cast<float>(number) * (1 - opacity) : 0;
    const float x = canvas.width / 2 + (isMarked ? 6 : 0),
                y = firstMiddle + step * static_cast<float>(number - 1) + rise;
    DrawPlate(frame, isMarked ? "marked" : "choice", {x - width / 2, y - height / 2, width + shadowX, height + shadowY},
              Order::choices, opacity);
    if (isMarked && answer == 0) {
        Draw(frame, {sheetArchive, "cursor"}, {x - width / 2 + 22 + 4 * std::sin(frames / 8), y - 24, 40, 48},
             Order::choices + 1, Faded(Inks::white, opacity));
    }
    Block block = choiceBlock;
    block.x = x;
    block.y = y + 0.36f * block.size;
    block.colour = Faded(Inks::ink, opacity);
    Write(frame, Lay(choices[static_cast<size_t>(number - 1)], block, stage.Font));
}

}  // namespace Story
