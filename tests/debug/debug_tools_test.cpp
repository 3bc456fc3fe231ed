// What the test scenes and overlays do that a played script can't see.
#include "core/debug_command.h"
#include "core/outbox.h"
#include "core/util/for_now.h"
#include "debug/scenes/comebin_meshe_demo.h"
#include "debug/scenes/pad_tests.h"
#include "debug/tools/overlays.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/text.h"
#include "input/hid.h"
#include "input/touch_area.h"
#include "messages/card_game.h"
#include "tests/caught_log.h"
#include "tests/ui/ui_fixture.h"

namespace {

using Axis = HidInputData::DATA_AXIS;

class DebugToolsTest : public UiFixture {
protected:
    // Gives the object one triangle whose two parts list the same corners in opposite order. There
    // is only one material for them, and a joined mesh is expected to take just the three indices
    // of the first part.
    static MeshRenderer& AddTriangle(Object& object, const std::string& materialName) {
        MeshRenderer& renderer = *object.Add<MeshRenderer>();
        renderer.Mesh = std::make_shared<Mesh>();
        renderer.Mesh->Positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
        renderer.Mesh->Parts = {{{0, 1, 2}}, {{2, 1, 0}}};
        renderer.Materials = {std::make_shared<Material>()};
        renderer.Materials[0]->Name = materialName;
        return renderer;
    }
};

}  // namespace

TEST_F(DebugToolsTest, MeshesAreJoinedByTheNamesOfTheirMaterials) {
    // A Ref shows whether its object still lives, which the test needs as joining destroys
    // objects.
    const Ref<Object> demo = Object::Create("Demo");
    demo->Position = {10, 0, 0};
    const auto firstWood = AddTriangle(*demo, "wood").Materials[0];
    const Ref<Object> plank = Object::Create("Plank", demo);
    plank->Scale = Vector3(2);
    // Only the plank has colours. The vertices from the other mesh have to be filled up with
    // white, or the colours would no longer match the positions.
    AddTriangle(*plank, "wood").Mesh->Colors.assign(3, Color::Black());
    AddTriangle(*Object::Create("Shade", demo), "tree_SHADOW");
    // An inactive object and one without a mesh have nothing to join and stay where they are,
    // while Plank and Shade go away.
    AddTriangle(*Object::Create("Hidden", demo, false), "stone");
    Object::Create("Empty", demo)->Add<MeshRenderer>();
    demo->Add<ComebinMesheDemo>();
    Frames(3);

    ASSERT_TRUE(demo) << "its own mesh doesn't take it along";
    EXPECT_FALSE(demo->Get<MeshRenderer>());
    EXPECT_EQ(NamesBelow(*demo), (Lines{"Hidden", "Empty", "Combine"}));
    ASSERT_EQ(NamesBelow(*demo->Find("Combine")), (Lines{"wood", "tree_SHADOW"}));
    const MeshRenderer& wood = *demo->Find("Combine/wood")->Get<MeshRenderer>();
    // Equal names are enough for joining, though each triangle has a material object of its own;
    // the first one found is used for all.
    EXPECT_EQ(wood.Materials, std::vector{firstWood});
    // The joined object lies at the origin because its vertices are already in world coordinates.
    EXPECT_EQ(wood.GetObject().WorldPosition(), Vector3(0));
    EXPECT_EQ(wood.Mesh->Parts.at(0).Indices, (std::vector{0, 1, 2, 3, 4, 5}));
    // The plank's third corner, as vertex 3 + 2: x is 1, doubled by the scale, plus 10 from the
    // parent.
    EXPECT_EQ(wood.Mesh->Positions.at(5), Vector3(12, 0, 0));
    EXPECT_EQ(wood.Mesh->Colors.at(2), Color::White());
    EXPECT_EQ(wood.Mesh->Colors.at(3), Color::Black());
    // The shadow is joined as well, but its renderer is switched off.
    EXPECT_FALSE(demo->Find("Combine/tree_SHADOW")->Get<MeshRenderer>()->IsEnabled());
}

TEST_F(DebugToolsTest, DirectionsHaveTheirGlyphs) {
    constexpr int up = Axis::BitUp, down = Axis::BitDown, left = Axis::BitLeft, right = Axis::BitRight;
    // Opposite directions give Ｅ. With three bits the order of the checks shows: up, down and left
    // count as up and left, while down with both sides is Ｅ again.
    const std::pair<int, std::string> cases[] = {
        {0, "　"},
        {up, "↑"},
        {down, "↓"},
        {left, "←"},
        {right, "→"},
        {up | left, "↖"},
        {up | right, "↗"},
        {down | left, "↙"},
        {down | right, "↘"},
        {up | down, "Ｅ"},
        {left | right, "Ｅ"},
        {up | down | left, "↖"},
        {down | left | right, "Ｅ"},
    };
    for (const auto& [bits, glyph] : cases) {
        Axis axis;
        axis.Set(static_cast<Axis::ButtonBitEnum>(bits), true);
        EXPECT_EQ(TestHidController::DirectionGlyph(axis), glyph) << bits;
    }
}

TEST_F(DebugToolsTest, FingersTiltTheSticksOfTheVirtualPad) {
    // Inactive until the two areas are set, so that the pad doesn't start without them.
    Object& object = *Object::Create("Pad", ui, false);
    DebugVirtualPad& pad = *object.Add<DebugVirtualPad>();
    pad.AnalogPads = {&Make<TouchArea>("Left", object), &Make<TouchArea>("Right", object)};
    object.SetActive(true);
    HidController::HidInput = {};
    // Both areas get the same position but only the right one is touched, so the left stick shows
    // that a position alone doesn't tilt it.
    pad.AnalogPads[0]->CurrentPosition = pad.AnalogPads[1]->CurrentPosition = {60, -300};
    pad.AnalogPads[1]->Pushing = true;

    pad.GameUpdate();

    EXPECT_EQ(Hid::LeftStick().AxisX(), 0);
    // 60 is half a tilt; -300 lies far beyond a full one and is held at -1.
    EXPECT_EQ(Vector2(Hid::RightStick().AxisX(), Hid::RightStick().AxisY()), Vector2(0.5f, -1));
    // The input is static, so it is emptied before and after for other tests to start from rest.
    HidController::HidInput = {};
}

TEST_F(DebugToolsTest, TheMessageKeepsItsLogWhileHidden) {
    Object& object = *Object::Create("Message", ui);
    DebugMessage& overlay = *object.Add<DebugMessage>();
    overlay.Label = object.Add<Text>();
    object.Add<DebugMessage>();
    EXPECT_EQ(object.GetAll<DebugMessage>().size(), 1u) << "a second one goes";
    // What follows the command's name is the line to log. Both lines are kept though the label is
    // switched off.
    DebugCommand::Run("message first");
    DebugCommand::Run("message second");
    Frames(1);
    EXPECT_FALSE(overlay.Label->IsEnabled());

    overlay.AddMessage("news");
    overlay.isShow = true;
    Frames(1);
    // The added message stands above the dashes and the log below them, with the newest line
    // first.
    EXPECT_EQ(overlay.Label->Content, "news\n" + std::string(39, '-') + "\nsecond\nfirst\n");
}

TEST_F(DebugToolsTest, OurLibraryIsAskedForTheCardGameThatItLacks) {
    std::vector<Outbox::Letter> sent;
    // Catches the letters instead of having them delivered; ForNow puts the former carrier back at
    // the end.
    const ForNow carrier(nullptr, Outbox::Carrier, [&](Outbox::Letter letter) { sent.push_back(letter); });
    const ForNow running(nullptr, GameSetting::KvNativeEnabled, true);
    CaughtLog log(Log::Level::Info);
    DebugCommand::Run("TabloriaTicketSZero");
    // The log tells that there is no such game, and the request is sent all the same.
    EXPECT_EQ(log.Take(), Lines{"the story library has no card game; --story starts another library"});
    ASSERT_EQ(sent.size(), 1u);
    // A letter of another type makes the cast throw, which fails the test here.
    const auto& request = dynamic_cast<const Msg::TabloriaSceneMainRequest&>(*sent[0]);
    EXPECT_TRUE(request.DebugTicketSZero);
    // The command's name sets its own flag and leaves these two alone.
    EXPECT_FALSE(request.DebugTicketSMax || request.DebugTicketUZero);
}
