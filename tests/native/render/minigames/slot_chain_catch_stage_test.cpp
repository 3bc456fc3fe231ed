/*
 * Shows three small games, a slot machine, a chain of pieces and a catching game, from recorded or
 * hand-built messages, and checks the result by the colour of single points, the pieces left in
 * the scene and the errors reported. A test mostly changes one message and shows it again, so the
 * order of its steps matters: a game keeps its pieces and motions from one message to the next.
 * Faulty messages come late in a test, and taking the errors after them clears the way for the
 * next check.
 */
#include "engine/draw/mesh_renderer.h"
#include "native/render/minigames/catch_game.h"
#include "native/render/minigames/rhetoforge_chain_ep6_game.h"
#include "native/render/minigames/slot_machine_game.h"
#include "tests/native/render/story_stage.h"
#include "ui/motion/ui_playable.h"

namespace {

// Colours are packed as red, green, blue and alpha, from the highest byte down. With red in the
// highest byte the value is too large for a signed number, hence the cast.
constexpr auto red = static_cast<int32_t>(0xFF0000FF);
constexpr int32_t green = 0x00FF00FF, blue = 0x0000FFFF;

class LittleGames : public StoryStage {
protected:
    template <class Game>
    static std::vector<Ref<MeshRenderer>> Pieces(bool hiddenToo = false) {
        // Needs a running game, since Instance and objectPlaces are used unchecked. With hiddenToo
        // an empty result means that the pieces are gone, not just switched off.
        return Game::Instance->objectPlaces->template GetAll<MeshRenderer>(true, hiddenToo);
    }

    // Without a picture it is plain.
    static void Put(Msg::SlotMachineInfo& machine, size_t position, const Rect& box, int32_t color) {
        // The list grows but never shrinks here. Positions that are skipped stay as default
        // entries.
        machine.Sprite.resize(std::max(machine.Sprite.size(), position + 1));
        auto& sprite = machine.Sprite[position];
        sprite.Enable = true;
        sprite.Color = color;
        // The corners go upper left, upper right, lower left, lower right, as x and y in turn.
        sprite.Pos = {box.x, box.y, box.XMax(), box.y, box.x, box.YMax(), box.XMax(), box.YMax()};
    }
};

TEST_F(LittleGames, TheRecordedSlotMachineStopsOnFiveBells) {
    Show("slot_machine");
    // The reels are 212 apart, so the points are at x = 531, 743, 955, 1167 and 1379.
    for (int reel = -2; reel <= 2; ++reel) EXPECT_EQ(ColorAt(955 + 212 * reel, 510), "862") << reel;
    EXPECT_NE(ColorAt(955, 510 + 146), "862");

    Show(Msg::SlotMachineInfo());
    EXPECT_TRUE(Pieces<SlotMachineGame>(true).empty());
}

TEST_F(LittleGames, SymbolsShowOnlyThroughTheWindowsOfTheReels) {
    Msg::SlotMachineInfo machine;
    machine.State = 1;
    Put(machine, 0, {0, 0, 1920, 1080}, blue);
    Put(machine, 19, {400, 400, 200, 200}, green);
    Show(machine);
    Put(machine, 139, {500, 400, 400, 100}, red);  // a longer list than the first
    Put(machine, 140, {800, 550, 100, 50}, red);
    Show(machine);
    // Position 19 is a window from 400 to 600. The red of 139 shows at 550 but not at 700, where
    // the blue background remains. Position 140 shows at 850 with no window near it.
    EXPECT_EQ(ColorAt(450, 450) + ' ' + ColorAt(550, 450) + ' ' + ColorAt(700, 450) + ' ' + ColorAt(850, 575),
              "090 900 009 900");

    machine.Sprite[139].Enable = false;
    // A sprite missing from the end of the list is left alone, unlike one that is listed and not
    // enabled: 139 vanishes, 140 stays red.
    machine.Sprite.pop_back();  // it stays as it was
    Show(machine);
    EXPECT_EQ(ColorAt(550, 450) + ' ' + ColorAt(850, 575), "090 900");

    machine.Sprite[19].Pos.pop_back();
    Show(machine);
    EXPECT_EQ(TakeErrors().size(), 1u);
}

TEST_F(LittleGames, TheChainShowsThePiecesThatAreListed) {
    Show("argument_chain");
    EXPECT_EQ(Pieces<RhetoforgeChainEp6Game>().size(), 21u);
    EXPECT_EQ(ColorAt(282, 628), "341");  // the green boat on the first token

    auto chain = Recorded<Msg::RhetoforgeChainEp6Info>("argument_chain");
    chain.Draw.assign(2, chain.Draw[0]);
    for (auto& piece : chain.Draw) {
        // A strip 4 wide and 0.4 high, lying flat until a matrix turns it.
        piece.Pos = {-2, 0.2f, 0, 2, 0.2f, 0, -2, -0.2f, 0, 2, -0.2f, 0};
        piece.Uv = {0.125f, 0.5f, 0, 0, 0.125f, 0.5f, 0, 0, 0.125f, 0.5f, 0, 0, 0.125f, 0.5f, 0, 0};  // paper
        piece.Color = {green, red, green, red, green, red, green, red};
    }
    // Columns of a quarter turn: the x axis goes to y, and y to -x. The corner (2, 0.2) lands on
    // (-0.2, 2), so the strip stands upright.
    const std::vector<float> upright[] = {{0, 1, 0, 0}, {-1, 0, 0, 0}, {0, 0, 1, 0}, {0, 0, 0, 1}};
    for (size_t column = 0; column < 4; ++column) chain.Draw[1].Matrix[column].Val = upright[column];
    Show(chain);
    EXPECT_EQ(Pieces<RhetoforgeChainEp6Game>().size(), 1u);  // both have one number, and the later wins
    // The upright strip covers a point above the middle. The flat one would cover the point to the
    // left instead.
    EXPECT_EQ(ColorAt(960, 300), "900");
    EXPECT_NE(ColorAt(720, 540), "900");

    chain.Draw[1].No = 32;
    Show(chain);
    EXPECT_EQ(TakeErrors().size(), 1u);
    chain.State = 99;
    Show(chain);
    EXPECT_TRUE(Pieces<RhetoforgeChainEp6Game>(true).empty());
}

TEST_F(LittleGames, TheCatcherPlaysAMotionOnceForEachTimeItIsNamed) {
    Show("catch");
    EXPECT_EQ(ColorAt(1440, 700), "862");  // brass
    const auto figure = CatchGame::Instance->objectPlaces->GetInChildren<UIPlayable>();
    ASSERT_TRUE(figure && figure->IsCurrent("cheer"));

    const struct {
        int phase;
        bool enable;
        const char* motion;
        const char* begins;  // none while he is hidden
    } steps[] = {{5, true, "jump.anim", "jump"}, {5, true, "jump.anim", "wait"}, {3, true, "jump.anim", nullptr},
                 {4, true, "jump.anim", "jump"}, {4, false, "cheer", nullptr},   {4, true, "dive", "wait"}};
    auto game = Recorded<Msg::CatchGameInfo>("catch");
    for (const auto& step : steps) {
        // Put back to waiting before each step, so that a motion found afterwards must have been
        // begun by this message.
        figure->Play("wait");
        game.GameState = step.phase;
        game.Model[0].Enable = step.enable;
        game.Model[0].AnimationName = step.motion;
        Show(game);
        // He is hidden when his entry is not enabled, and also in phase 3 although it is. Having
        // been hidden lets the same motion begin again in phase 4.
        EXPECT_EQ(figure->IsEnabled(), step.begins != nullptr);
        if (step.begins) EXPECT_TRUE(figure->IsCurrent(step.begins)) << &step - steps;
    }

    game.Model[0].AnimationName.assign(100'000, '.');
    Show(game);
    EXPECT_EQ(TakeErrors().size(), 1u);

    game.State = 99;
    Show(game);
    // The reference turns false once its object is destroyed, which tells removal from mere
    // hiding.
    EXPECT_FALSE(figure);
    game.State = 1;
    game.Model[0].ModelPath = "story/nobody.fbx";
    Show(game);
    EXPECT_EQ(TakeErrors(), std::vector<std::string>{"[CatchGame::doRender] Model Load Error:`story/nobody.fbx` "
                                                     "((State(1) Enable(True)))"});
}

}  // namespace
