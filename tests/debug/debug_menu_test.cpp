// Pages, choices and the log of the developers' menu.
#include "debug/menu/debug_menu.h"

#include "content/cache/pool_behaviour.h"
#include "content/master/records.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "core/util/for_now.h"
#include "core/util/util.h"
#include "debug/menu/initialize_debug_view.h"
#include "engine/draw/text.h"
#include "engine/ui/input_field.h"
#include "engine/ui/scrollbar.h"
#include "input/hid_controller.h"
#include "save/prefs_formatter.h"
#include "tests/ui/ui_fixture.h"
#include "ui/widgets/simple_scroll_controller.h"

namespace {

// The commands and actions write here what they did, in order. It outlives each test, so the
// fixture empties it.
std::string told;
// The menu finds these by name. TestRow also takes the text after its name, which is empty when a
// choice gives none.
const DebugCommand commands[] = {
    {"TestSail", [] { told += "sail "; }},
    {"TestRow", [](const std::string& strokes) { told += "row" + strokes + " "; }},
};

// Writes a tree as one line, such as "A(B C)", with the index behind each name if the node type
// has one. It serves both MenuNode and Item.
std::string Outline(const auto& node) {
    std::string text = node.Name;
    if constexpr (requires { node.Index; }) text += std::to_string(node.Index);
    if (node.Children.empty()) return text;
    text += '(';
    for (const auto& child : node.Children) text += Outline(child) + ' ';
    // Each child has left a blank behind it, and the last one becomes the closing bracket. There
    // is at least one child here, as the others have returned above.
    text.back() = ')';
    return text;
}

// Both boats have a "Go" with the same key but different commands, to see which of them answers.
// "Sink" names a command that doesn't exist.
DebugMenu::Tree Boats() {
    return std::make_shared<DebugMenu::Item>(
        "Boats", "", "",
        std::vector<DebugMenu::Item>{{"Ketch", "", "", {{"Go", "TestSail", "F5"}}},
                                     {"Dory", "", "", {{"Go", "TestRow", "F5"}, {"Sink", "TestSink"}}}});
}

// Builds by hand the objects that the menu expects in its fields, then works it through its public
// methods.
class DebugMenuTest : public UiFixture {
protected:
    DebugMenuTest() {
        told.clear();

        Object& object = menu.GetObject();
        // The field's type tells which component to make. Without a parent it goes below
        // MenuPanel, so the panel has to exist before the first call.
        const auto add = [&]<class T>(Ref<T>& field, const char* name, Object* parent = nullptr) {
            field = &Make<T>(name, parent ? *parent : *menu.MenuPanel);
        };
        menu.ShowButton = Object::Create("ShowButton", &object);
        menu.MenuPanel = Object::Create("MenuPanel", &object);
        menu.BackButton = Object::Create("BackButton", menu.MenuPanel.Get());
        menu.Content = Object::Create("Content", Object::Create("List", menu.MenuPanel.Get()));
        Object& keys = *Object::Create("Keys", menu.MenuPanel.Get());
        for (auto* key : {&menu.ClearButton, &menu.AutoButton, &menu.ResumeButton, &menu.StopButton})
            add(*key, "Key", &keys);
        for (auto* text : {&menu.TitleText, &menu.Log, &menu.TMPLog, &menu.AbProgress}) add(*text, "Text");
        add(menu.Scrollbar, "Scrollbar"), add(menu.SSC, "Scroller");
        menu.SSC->SGPC = menu.SSC->GetObject().Add<SimpleGamePadCatcher>();
        menu.SSC->scrollbar = menu.Scrollbar;
        // The tests look for these parts again in the rows of a page: Page reads the Text, and
        // others look for the arrow, the input field or ValueText.
        for (auto* pool : {&menu.ButtonPool, &menu.SeparatorPool, &menu.ValueBoxPool, &menu.SelectBoxPool}) {
            add(*pool, "Pool");
            Make<Text>("Text", (*pool)->GetObject());
        }
        Object& row = menu.ButtonPool->GetObject();
        // A press of the button calls the menu's method by its name with the row as argument.
        // Choose calls the same method directly, so only tests with keys go through this binding.
        row.Add<Button>()->OnClick.Bindings = {{&menu, "OnButtonClick", Ref<Entity>(&row)}};
        Make<InputField>("Value", menu.ValueBoxPool->GetObject());
        Object::Create("Arrow:5", &menu.ValueBoxPool->GetObject());
        Make<Text>("ValueText", menu.SelectBoxPool->GetObject());
        // The menu wakes up only now that all its fields are filled.
        object.SetActive(true);
    }

    // Gives the title and the text of each row, such as "Boats: ---- Ketch Dory", so that one
    // comparison covers the whole page.
    std::string Page() const {
        std::string text = menu.TitleText->Content + ":";
        for (const auto& view : menu.Content->Children()) text += ' ' + view->GetInChildren<Text>(true)->Content;
        return text;
    }
    // Places count from 0 and include separators and headings; one outside the page throws.
    Object& View(int place) const { return *menu.Content->Children().at(size_t(place)); }
    void Choose(int place) { menu.OnButtonClick(&View(place)); }

    // Created inactive, because the constructor's body still has to fill the fields before the
    // menu may start.
    DebugMenu& menu = *Object::Create("DebugTools", ui.Get(), false)->Add<DebugMenu>();
};

}  // namespace

// ---- trees

TEST(DebugMenuTrees, LabelsLeadThroughPages) {
    // The number behind a name is the place of the label that first made the node: "a/b/c" makes
    // a, b and c with 0, and "a/b/d" adds just d with 1. A page and a choice of the same name stay
    // apart, and equal labels aren't merged, so each label keeps a choice of its own.
    const struct {
        std::vector<std::string> labels;
        const char* outline;
    } cases[] = {
        {{"a/b/c", "a/b/d", "e"}, "X0(a0(b0(c0 d1)) e2)"},
        {{"a/b", "a"}, "X0(a0(b0) a1)"},
        {{"a", "a/b"}, "X0(a0 a1(b1))"},
        {{"a", "a", ""}, "X0(a0 a1 2)"},
    };
    for (const auto& c : cases) EXPECT_EQ(Outline(DebugMenu::MenuNode::Parse("X", c.labels)), c.outline);
}

TEST(DebugMenuTrees, AsterisksTellTheDepthOfRecords) {
    const auto make = [](std::initializer_list<const char*> names) {
        std::vector<Master::DebugMenuInfo> records;
        for (const char* name : names) records.emplace_back().Name = name;
        return DebugMenu::makeDebugMenuTree(records);
    };
    // As many asterisks as levels: "*D" after "**C" goes back up below A. The root has no name, so
    // the outline starts with its bracket.
    EXPECT_EQ(Outline(make({"A", "*B", "**C", "*D", "E"})), "(A(B(C) D) E)");
    // A record may lie at most one level deeper than the one before, and the first has to be at
    // the top.
    for (const auto& names : {std::initializer_list<const char*>{"*A"}, {"A", "**B"}}) {
        try {
            make(names);
            ADD_FAILURE();
        } catch (const std::runtime_error& error) {
            // In both lists the last record is the wrong one, and the message has to name it with
            // its asterisks.
            EXPECT_EQ(error.what(),
                      std::string("Invalid DebugMenuInfo level at ") + std::data(names)[names.size() - 1]);
        }
    }
}

TEST(DebugMenuTrees, LabelsShowKeysAndWhatIsMissing) {
    // Digit keys lose their "Alpha", and an item without any command isn't marked as missing.
    EXPECT_EQ((DebugMenu::Item{"Go", "", "Alpha0", {}}.Label()), "Go[0]");
    EXPECT_EQ((DebugMenu::Item{"Go", "TestSail", "F5", {}}.Label()), "Go[F5]");
    EXPECT_EQ((DebugMenu::Item{"Sink", "TestSink", "", {}}.Label()), "Sink(未実装)");
    // Only the first word is looked up as a command; 12 is its argument.
    EXPECT_EQ((DebugMenu::Item{"Row", "TestRow 12", "", {}}.Label()), "Row");
}

TEST(InitializeDebugView, KnowsOnlyTheDevelopersOfTheSetting) {
    // A user without an id is no developer.
    EXPECT_FALSE(InitializeDebugView::isDebugUser(""));
    const ForNow ids(nullptr, InitializeDebugView::DebugUserIds, "AB12, CD34");
    EXPECT_TRUE(InitializeDebugView::isDebugUser("CD34"));
    // "AB" is part of an entry, but only a whole one counts.
    EXPECT_FALSE(InitializeDebugView::isDebugUser("AB"));
}

// ---- the panel

TEST_F(DebugMenuTest, ChoicesOpenPagesAndAct) {
    // The two labels below Oars meet on one page although Anchor stands between them. A choice
    // there must still run the action of its own label, which is the third for "Right".
    DebugMenu::OpenTree("Gear", {{"Oars/Left", [] { told += "left "; }},
                                 {"Anchor",
                                  [] {
                                      // An action may itself open a tree, which then lies above
                                      // the page it was chosen on.
                                      DebugMenu::OpenTree("Depth", {{"Ten", nullptr}});
                                  }},
                                 {"Oars/Right", [] { told += "right "; }}});
    EXPECT_EQ(Page(), "Gear: Oars Anchor");
    EXPECT_FALSE(menu.BackButton->ActiveSelf());
    Choose(0);
    EXPECT_EQ(Page(), "Oars: Left Right");
    Choose(1);
    EXPECT_EQ(told, "right ");
    // Leads from Oars back to Gear, where place 1 is Anchor.
    menu.Close();
    Choose(1);
    EXPECT_EQ(Page(), "Depth: Ten");
    // The first page hides the button, as there is nothing to go back to; this one lies deeper.
    EXPECT_TRUE(menu.BackButton->ActiveSelf());
    menu.CloseAll();
    menu.Close();  // nothing is left to close but the menu
    EXPECT_FALSE(menu.MenuPanel->ActiveSelf());
}

TEST_F(DebugMenuTest, CommandsAreRememberedAndAnswerKeys) {
    DebugMenu::Open(Boats(), true);
    // The second argument of Open puts the history above a separator, which is there even while
    // the history is empty. So Ketch is at place 1 and Dory at 2.
    EXPECT_EQ(Page(), "Boats: ---- Ketch Dory");
    Choose(2);
    Choose(0);
    Choose(1);  // there is no such command
    EXPECT_EQ(told, "row ");
    DebugMenu::Open(Boats(), true);
    // The "Go" that ran is remembered, and "Sink" without its command has left no entry.
    EXPECT_EQ(Page(), "Boats: Go ---- Ketch Dory");
    // The history knows "Go" just by its title, so the items of both boats run, in the order of
    // the tree.
    Choose(0);
    EXPECT_EQ(told, "row sail row ") << "all of that name";
    told.clear();
    // F5 belongs to both items and runs both, too.
    Press(Key::F5);
    EXPECT_EQ(told, "sail row ") << "closed, too";
    const ForNow keysOff(nullptr, DebugMenu::EnableShortcutKey, false);
    Press(Key::F5);
    EXPECT_EQ(told, "sail row ");
}

TEST_F(DebugMenuTest, HistoryKeepsTheTenNewest) {
    using History = DebugMenu::HistoryInfo;
    // The eleventh entry pushes out the oldest, "choice 0". The newest stands first.
    for (int i = 0; i < 11; ++i) History::Save("", "choice " + std::to_string(i));
    History::Save("", "choice 3");
    const auto history = History::Load("").History;
    ASSERT_EQ(history.size(), 10u);
    EXPECT_EQ(history[0].Title, "choice 10") << "what is chosen again keeps its place";
    EXPECT_FALSE(History::Load("").Has("choice 0"));
    History::Clear("");
    EXPECT_TRUE(History::Load("").History.empty());
    // A stored text that is no history is read as an empty one instead of failing.
    PrefsFormatter::SetString("DebugMenu.", "no history");
    EXPECT_TRUE(History::Load("").History.empty());
}

TEST_F(DebugMenuTest, LongListsOfChoicesHaveAHistory) {
    std::vector<std::string> names(10, "x");
    int chosen = -1;
    DebugMenu::OpenAndSelect("Ten", names).Then(nullptr, [&](int index) { chosen = index; });
    // Ten names are still shown bare, so place and index are the same.
    EXPECT_EQ(menu.Content->Children().size(), 10u);
    Choose(7);
    EXPECT_EQ(chosen, 7);
    names.emplace_back("last");
    DebugMenu::OpenAndSelect("Eleven", names);
    // From eleven names on, two headings come first. They take places 0 and 1, so "last" with
    // index 10 is at 12.
    Choose(12);
    DebugMenu::OpenAndSelect("Eleven", names);
    EXPECT_TRUE(Page().starts_with("Eleven: ヒストリー last メニュー x")) << Page();
}

TEST_F(DebugMenuTest, BoxesKeepValuesInTheirRange) {
    std::vector<DebugMenu::ViewItem> items(2);
    // The numbers are the value at the start and its lowest and highest limit.
    items[0] = {
        "Depth", [](auto& item) { told += std::to_string(item.Value) + " "; }, DebugMenu::ItemType::ValueBox, 9, 0, 10,
        {}};
    items[1] = {"Wind",
                [](auto& item) { told += item.StringChoices[size_t(item.Value)]; },
                DebugMenu::ItemType::SelectBox,
                0,
                0,
                0,
                {"calm", "storm"}};
    DebugMenu::Open("Weather", items);
    // The arrow's name holds its step: 9 + 5 would be 14, and the box stops at 10.
    menu.OnArrowClick(Util::FindByName(View(0), "Arrow:5"));
    // Does what a player does: puts text into the field and then reports the end of the edit.
    const auto type = [&](const char* text) {
        View(0).GetInChildren<InputField>(true)->SetValue(text);
        menu.OnEndEditValue(&View(0));
    };
    // -3 is raised to the lower limit, and "deep" is no number and gives 0 as well. The action
    // runs each time.
    type("-3"), type("deep");
    EXPECT_EQ(told, "10 0 0 ");
    // A value box has no choices to open, so the click is refused.
    EXPECT_THROW(menu.OnSelectBoxTextClick(&View(0)), std::runtime_error);
    // Opens a page with the choices of the box, where place 1 is "storm". The action then finds
    // that index in Value.
    menu.OnSelectBoxTextClick(&View(1));
    Choose(1);
    EXPECT_EQ(told, "10 0 0 storm");
    menu.Close();
    // Back on the page of boxes, the row shows the text of the choice and not its index.
    EXPECT_EQ(Util::FindByName<Text>(View(1), "ValueText")->Content, "storm");
}

TEST_F(DebugMenuTest, LocksThePadAndGivesTheSelectionBack) {
    const auto& below = Make<Button>("Below", *ui);
    // The menu has to remember this selection when it opens, for Hide to give it back.
    EventSystem::Instance->Select(&below.GetObject());
    DebugMenu::OpenTree("Page", {{"One", nullptr}});
    menu.OnShowButtonClick();
    EXPECT_TRUE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT);
    Choose(0);
    EXPECT_FALSE(EventSystem::Instance->Selected()) << "touch leaves no button selected";
    menu.Hide();
    EXPECT_EQ(EventSystem::Instance->Selected(), &below.GetObject());
    menu.OnShowButtonClick();
    // Leaves the menu by another way than Hide. The lock is static and would outlast the menu if
    // this way didn't release it.
    menu.Show(false);
    EXPECT_FALSE(SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT) << "a menu that is gone locks nobody out";
}

TEST_F(DebugMenuTest, RestoresAPlaceInTheListOnceItIsSeen) {
    DebugMenu::OpenTree("Page", {{"One", nullptr}, {"Two", nullptr}});
    // The panel is still hidden, so the routine waits: two frames later the scrollbar is still at
    // 1. Once the panel is shown, a single frame sets the place and selects the row.
    menu.StartRoutine(DebugMenu::RestoreScrollView(0.25f, &View(1)));
    Frames(2);
    EXPECT_EQ(menu.Scrollbar->Value(), 1);
    menu.OnShowButtonClick();
    Frames(1);
    EXPECT_EQ(menu.Scrollbar->Value(), 0.25f);
    EXPECT_EQ(EventSystem::Instance->Selected(), &View(1));
}

TEST_F(DebugMenuTest, WorksWithThePadAlone) {
    // Turns the keys injected below into buttons of a pad.
    Object::Create("Gamepad")->Add<HidController>();
    DebugMenu::OpenTree("Page", {{"One", nullptr}, {"Two/Three", nullptr}});
    Frames(1);
    // The trigger is held down for a whole frame before the other button comes, since the menu
    // opens on the two together.
    Input::InjectKey(Key::C, true);  // the right trigger
    Frames(1);
    Press(Key::V);  // and the upper button
    Input::InjectKey(Key::C, false);
    ASSERT_TRUE(menu.MenuPanel->ActiveSelf());
    // Opened from the pad, the menu selects its first row; without that, the arrow keys would have
    // nowhere to start.
    EXPECT_EQ(EventSystem::Instance->Selected(), &View(0));
    Press(Key::Down);
    Press(Key::Return);
    EXPECT_EQ(Page(), "Two: Three");
    // A new page starts at its first row again, although the second was selected before.
    EXPECT_EQ(EventSystem::Instance->Selected(), &View(0));
    Press(Key::Backspace);
    EXPECT_EQ(Page(), "Page: One Two") << "back";
    // On the first page there is no way back left, so the same key closes the menu.
    Press(Key::Backspace);
    EXPECT_FALSE(menu.MenuPanel->ActiveSelf());
}

TEST_F(DebugMenuTest, ShowsWhatTheGameSays) {
    DebugLog::Put("{}", "a {brace}");
    // Text given as an argument isn't read as a format again, so its braces stay. Put writes to
    // TMPLog, while PutPassing below writes to Log.
    EXPECT_EQ(menu.TMPLog->Content, "a {brace}\n");
    DebugLog::Clear();
    EXPECT_EQ(menu.TMPLog->Content, "");
    for (int i = 0; i < 40; ++i) DebugLog::PutPassing("line");
    // Forty lines of "line" and a line break, five characters each, are all kept. The next one
    // empties the text and stands alone.
    EXPECT_EQ(menu.Log->Content.size(), 40 * 5u);
    DebugLog::PutPassing("next");
    EXPECT_EQ(menu.Log->Content, "next\n");
}
