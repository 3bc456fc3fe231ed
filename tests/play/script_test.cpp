// The commands of played scripts, on a small screen.
#include "play/script.h"

#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "save/simple_save_text_file.h"
#include "tests/engine/ui/screen_fixture.h"
#include "tests/temp_folder.h"

// Runs short scripts against a small interface and checks how they end. Play writes the lines to a
// file, loads it as a Script, plays it and boils the report on stderr down to a line number and a
// reason, or to "held". The tests build buttons and labels first, then compare that one string.
// Mistakes in a script's form throw while it is loaded, before a step is played; steps that do not
// hold are reported by Play.
class ScriptTest : public ScreenFixture {
protected:
    std::filesystem::path Written(const std::string& lines) const {
        ReplaceFile(folder / "test.play", lines);
        return folder / "test.play";
    }
    // Plays the lines; gives the number of the one that failed, and the reason.
    std::string Play(const std::string& lines) {
        // Stands outside the capture, so an exception from loading cannot leave stderr captured.
        Script script(Written(lines));
        testing::internal::CaptureStderr();
        const bool held = script.Play();
        std::string report = testing::internal::GetCapturedStderr();
        if (held) return "held";
        report.erase(0, report.find(".play:") + 6);
        const auto reason = report.find("\n    ") + 5;
        return report.substr(0, report.find(':')) + " " + report.substr(reason, report.find('\n', reason) - reason);
    }

    Text& MakeLabel(const char* name, std::string content, Object* parent = nullptr) {
        auto& label = *Place(*Object::Create(name, parent ? parent : &root), Vector2(0), Vector2(100)).Add<Text>();
        label.Content = std::move(content);
        return label;
    }

    TempFolder folder;
};

TEST_F(ScriptTest, PlaysThroughTheOrdinaryInputPath) {
    Button& open = MakeButton("Open:3(Clone)", {-300, 0});
    Object& panel = *Object::Create("Panel", &root, false);
    MakeButton("Row", {0, 0}, &panel);
    MakeButton("Row", {0, 200}, &panel).OnClick.Add(nullptr, [&] { panel.SetActive(false); });
    MakeLabel("Title", "<b>Fifty\n evenings</b>", &panel);
    // This binding is what "click Object.SetActive" finds: a button can be named by the method it
    // calls as well as by its own name.
    open.OnClick.Bindings.push_back({&panel, "SetActive", true});
    // The label is matched without its tags and with the line break taken as one space. The
    // failing click is forgiven because of "try". Row#2 is the second Row, the one that hides the
    // panel, so "gone" can hold.
    EXPECT_EQ(Play("# a comment\n"
                   "click Object.SetActive\n"
                   "wait Panel/Row\n"
                   "see Fifty evenings\n"
                   "expect Panel Fifty evenings\n"
                   "try click Missing\n"
                   "click Row#2\n"
                   "gone Panel\n"),
              "held");
    EXPECT_EQ(Told(), "Open:3(Clone) Row ");
}

TEST_F(ScriptTest, FindsWhatLiesBelowOneOfMany) {
    for (const char* price : {"10", "25"}) {
        Object* row = &*Object::Create("Ware", &root);
        MakeLabel("Name", "Lamp", row);
        MakeLabel("Price", price, row);
    }
    // Numbers start at one, in the order of creation. The last line names a Ware, which has no
    // text itself, so the label below it is read.
    EXPECT_EQ(Play("expect Ware#1/Price 10\nexpect Ware#2/Price 25\nexpect Ware#2 Lamp"), "held");
    EXPECT_EQ(Play("expect Ware#2/Weight 25"), "1 there is no Ware#2/Weight");
}

TEST_F(ScriptTest, RepeatsUntilSomethingIsThere) {
    int clicks = 0;
    MakeButton("Throw").OnClick.Add(nullptr, [&] {
        // The goal appears with the fourth click, and the loop must notice it before a fifth. The
        // words after "end" are ignored.
        if (++clicks == 4) Object::Create("Goal");
    });
    EXPECT_EQ(Play("until Goal\nclick Throw\nend of the throws\nwait Goal"), "held");
    EXPECT_EQ(clicks, 4);
}

TEST_F(ScriptTest, SaysWhichLineDidNotHoldAndWhy) {
    MakeButton("Off", {-300, 0}).Interactable = false;
    MakeButton("Below", {300, 0});
    // Lies at the same place as Below and was made later, so it takes the click.
    Make<Selectable>("Cover", {300, 0});
    MakeLabel("Label", "one");
    // The number in front is the line that failed: in the first row the first wait holds and the
    // second does not. A number at the end of "wait" or "gone" belongs to the command and not to
    // the name.
    const struct {
        const char* lines;
        const char* result;
    } cases[] = {
        {"wait Label\nwait Ship 2", "2 Ship did not come"},
        {"gone Label 0.1", "1 Label is still there"},
        {"click Ship", "1 there is no Ship"},
        {"click Off", "1 it is not interactable"},
        {"click Below", "1 it is covered by Canvas/Cover"},
        {"expect Label two", "1 it reads \"one\""},
        {"see two", "1 no label shows it"},
        {"log never said", "1 the log has no such line"},
        {"sleep long", "1 \"long\" is no number"},
        {"press Retrun", "1 there is no key or button Retrun"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.lines);
        EXPECT_EQ(Play(c.lines), c.result);
    }
    // Found while loading: an unknown command, even behind "try", a loop without an end, an end
    // without a loop, and a script with no command at all.
    for (const char* mistake : {"clik Off", "try clik Off", "until Label\nclick Off", "end", "# a comment"}) {
        EXPECT_THROW(Script{Written(mistake)}, std::runtime_error) << mistake;
    }
}

TEST_F(ScriptTest, TheMonkeyFindsWhatIsWrong) {
    EXPECT_EQ(Play("monkey 40"), "1 the screen is dead: nothing can be used");

    GameSetting::UseDebugPlatform = true;  // the layout for touch
    Button& button = MakeButton("Bell");
    EXPECT_EQ(Play("monkey 40"), "held");
    // The button can be used but does nothing. A short run lets that pass and a longer one does
    // not.
    EXPECT_EQ(Play("monkey 200"), "1 the screen is dead: nothing has any effect");

    Promise<> never;
    const auto forgotten = Object::Create("Forgotten")->Add<Text>();
    // The promise that is still pending keeps the destroyed text in memory. Resolving it lets go,
    // so the next run can fail for its own reason.
    never.Then(forgotten, [] {});
    Destroy(&forgotten->GetObject());
    EXPECT_EQ(Play("monkey 70"), "1 long after their destruction in memory: Text of Forgotten");
    never.Resolve();

    button.OnClick.Add(nullptr, [] { Log::Error("cracked"); });
    EXPECT_EQ(Play("monkey 40"), "1 the log has an error: cracked");
}

// Switches the bell off for a second. If the wait fails, the last line is never reached and the
// bell stays off. The Ref is a parameter by value, so it lives in the routine across the wait.
static Routine Ring(Ref<Button> bell) {
    bell->Interactable = false;
    co_await Seconds(1);
    bell->Interactable = true;
}

TEST_F(ScriptTest, AMishapMakesAStepFailOnce) {
    GameSetting::UseDebugPlatform = true;
    Button& bell = MakeButton("Bell");
    bell.OnClick.Add(nullptr, [&] { bell.StartRoutine(Ring(&bell)); });
    const std::string twice = "click Bell\nsleep 2\nclick Bell\nsleep 2";
    EXPECT_EQ(Play(twice), "held");
    EXPECT_EQ(Play("mishap Ring\n" + twice), "4 it is not interactable");
    bell.Interactable = true;
    EXPECT_EQ(Play(twice), "held");
    // No wait belongs to Toll, which is known for certain once the last line, 5, has been played.
    EXPECT_EQ(Play("mishap Toll\n" + twice), "5 no mishap came: no step waits at Toll");

    const auto list = (folder / "waits").string();
    EXPECT_EQ(Play("waits " + list + "\n" + twice), "held");
    RoutineQueue::Fails = nullptr;  // the list is complete
    const std::string waits = ReadFile(list);
    EXPECT_NE(waits.find("script_test.cpp:"), waits.npos);
    // Ring waited twice, once for each click, yet its place is listed once.
    EXPECT_EQ(std::ranges::count(waits, '\n'), 1);
    const std::string place = waits.substr(waits.find(' ') + 1, waits.find('\n') - waits.find(' ') - 1);
    EXPECT_EQ(Play("until mishap " + place + "\nclick Bell\nsleep 2\nclick Missing\nend\nclick Bell"),
              "6 it is not interactable");
}

// Coins buy a ware. Each button does a part of that.
TEST_F(ScriptTest, WhatChangesHandsIsStoredWholeAtOneMoment) {
    using Store = SimpleSaveTextFile;
    GameSetting::UseEncodeSaveData = false;
    MakeButton("Pay", {-300, 0}).OnClick.Add(nullptr, [] { Store::StockTextInMemory("coins", "2"); });
    MakeButton("Store", {300, 0}).OnClick.Add(nullptr, Store::StoreSaveData);
    MakeButton("Buy").OnClick.Add(nullptr, [] {
        Store::StockTextInMemory("coins", "2");
        Store::StockTextInMemory("wares", "lamp");
        Store::StoreSaveData();
    });
    // Between "before" and "after" the store may hold the old state or the new one and nothing
    // else. In the last row Pay takes the coins first: for a moment there are 2 coins and no lamp,
    // which is neither 5 coins without it nor 2 with it.
    const struct {
        const char* deeds;
        const char* result;
    } cases[] = {
        {"click Buy", "held"},
        {"click Store", "3 who ends the game now has nothing of it"},
        {"click Pay", "3 who kills the game now has nothing of it"},
        {"click Pay\nclick Buy", "4 neither what was before nor what is after:"},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.deeds);
        // Every row starts from 5 coins and no ware, stored, whatever the row before has left.
        Store::StockTextInMemory("coins", "5");
        Store::DeleteStockText("wares");
        Store::StoreSaveData();
        EXPECT_EQ(Play(fmt::format("before\n{}\nafter", c.deeds)), c.result);
    }
}
