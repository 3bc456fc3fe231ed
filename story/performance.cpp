/*
 * Leads a story through its phases, plays the cues of its player and tells the game how far it is.
 * In each step the phase moves on first, then the fade, then the picture is drawn and the report
 * made, so the report fits what is seen. Presence is 1 when the story is fully there and 0 when it
 * is gone, and phases that fade wait for it to come to rest. A battle leads out of Playing and
 * back through Opening.
 */
#include "story/performance.h"

#include "story/drawing.h"

namespace Story {
namespace {

using Drama = Msg::QavEventDrama::Types;

constexpr float battleFadeSeconds = 1;  // the game's own, over a battle that closes

void Fade(int32_t& colour, float opacity) {
    colour = static_cast<int32_t>(Faded(static_cast<Colour>(colour), opacity));
}

void FadeWords(Frame& frame, float opacity) {
    for (auto& text : frame.List<Msg::TextList>().Texts) {
        for (int32_t& colour : text.Vcolor) Fade(colour, opacity);
    }
}

void FadeSprites(Frame& frame, float opacity) {
    for (Sprite& sprite : frame.List<Msg::SpriteList>().Sprites) {
        Fade(sprite.ColorMul, opacity);
        if (sprite.IsBg) SetSolid(sprite.Shader, false);
    }
}

}  // namespace

Performance::Performance(std::vector<Command> script, const Fonts& fonts, size_t language, bool isOverBoard)
    : Stage(language, fonts), Player(std::move(script), Stage), isOverBoard(isOverBoard) {}

void Performance::Step(Frame& frame, const Input& input, Msg::QavEventDrama& drama) {
    drama.StartBattle = false;
    // The player clears its answer only when it steps, which it doesn't in every phase. Without
    // this an answer that ends the story would be reported throughout the closing.
    Player.Answer = 0;
    GoOn(frame, input, drama);
    presence.Step();
    if (phase != InBattle && phase != Over) Draw(frame);
    Report(drama);
}

void Performance::CutShort() {
    // Perform calls this in each frame once the end is wanted; entering again would start the fade
    // anew.
    if (phase != Closing && phase != Over) Enter(Closing);
}

void Performance::Enter(Phase next, float seconds) {
    phase = next;
    presence.To(next == Opening || next == Playing ? 1 : 0, seconds);
}

void Performance::GoOn(Frame& frame, const Input& input, Msg::QavEventDrama& drama) {
    switch (phase) {
        // The player steps once before anything is drawn, so there is a first picture to fade in.
        // It then rests until the opening is over, and input in between is ignored.
        case Beginning: Enter(Opening); return StepPlayer(frame, {});
        case Opening:
            if (!presence.IsMoving()) Enter(Playing);
            return;
        case Playing: return StepPlayer(frame, input);
        case LeavingForBattle:
            // Asked for only when the fade has ended, and for one frame, as the next step clears
            // it.
            drama.StartBattle = !presence.IsMoving();
            if (!drama.StartBattle) return;
            loudspeaker.RestMusic(frame, true);  // a battle has its own
            return Enter(InBattle);
        case InBattle:
            if (!input.battleIsOver) return;
            question.Clear();
            loudspeaker.RestMusic(frame, false);
            Enter(Opening, battleFadeSeconds);  // no word before it can be seen
            // The player still waits for its battle, so it must be told here. Other input is held
            // back.
            return StepPlayer(frame, {.battleIsOver = true});
        case Closing:
            if (presence.IsMoving()) return;
            // Empty names stop these channels; sound effects may ring out.
            for (const auto kind : {Command::Music, Command::Voice, Command::Movie}) Play(frame, {kind, ""});
            Stage.End(frame);
            return Enter(Over);
        case Over: return;
    }
}

void Performance::StepPlayer(Frame& frame, const Input& input) {
    Player.Step(input);
    // Played even if this step ends the story, as the next one would clear them.
    for (const Cue& cue : Player.Cues) Play(frame, cue);
    if (Player.IsInBattle()) Enter(LeavingForBattle);
    if (Player.IsOver()) Enter(Closing);
}

void Performance::Play(Frame& frame, const Cue& cue) {
    if (cue.kind == Command::Music) loudspeaker.Music(frame, cue.name);
    if (cue.kind == Command::Sound) loudspeaker.Effect(frame, cue.name);
    if (cue.kind == Command::Voice) loudspeaker.Voice(frame, cue.name);
    if (cue.kind == Command::Movie) loudspeaker.Movie(frame, cue.name);
}

void Performance::Draw(Frame& frame) {
    frame.Camera();  // the game fits its cameras to the window with every list of them
    // Over the board the story itself fades. Otherwise the stage stays whole and the curtain below
    // covers it: at presence 0.25 with an opacity of 0.75.
    Stage.Opacity = isOverBoard ? presence.Value() : 1;
    Stage.Step(frame);
    sheet.Step(frame, Player);
    question.Step(frame, Player);

    const float opacity = presence.Value();
    if (opacity == 1) return;
    // The words fade in both cases, also under the curtain.
    FadeWords(frame, opacity);
    if (isOverBoard) {
        FadeSprites(frame, opacity);
    } else {
        Fill(frame, frame.Window, Order::curtain, Faded(Inks::night, 1 - opacity));
    }
}

void Performance::Report(Msg::QavEventDrama& drama) const {
    using Choice = Msg::SuccessScriptChoice::Types;
    const bool asks = phase == Playing && !Player.Choices.empty();
    // The game may start to fade as soon as nothing is left to be said, while the last wordless
    // commands still run.
    const bool leaves = phase == Closing || phase == Over || (phase == Playing && Player.HasSaidAll());
    drama.Fade = phase == Opening ? Drama::In : leaves ? Drama::Out : Drama::NoFade;
    const bool coversBoard = Stage.HasPlace && presence.Value() == 1;  // which then needn't be drawn
    drama.IsIndividual = isOverBoard && !coversBoard;
    drama.EventChoice.SelectedChoice = Player.Answer != 0 ? Player.AnswerNumber : 0;
    // The answer is looked at first, because answering empties the choices and would otherwise
    // read as Ready. A question goes from ChoiceStart to ChoiceWait once it can be touched.
    drama.EventChoice.Mode = Player.Answer != 0        ? Choice::ChoiceEnd
                             : !asks                   ? Choice::Ready
                             : question.CanBeTouched() ? Choice::ChoiceWait
                                                       : Choice::ChoiceStart;
}

}  // namespace Story
