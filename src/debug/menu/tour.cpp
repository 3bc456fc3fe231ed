// "tour" walks all pages of the debug menu and makes their choices, and afterwards runs every command with a capital
// name. A new label or command is so tried without being listed anywhere. After each the game must come to rest again:
// the tour wins battles and picks squares, and the script that started it answers whatever else asks, until the object
// "TourIsOver" comes.
//
// Of a long page, which lists a table, it takes the first rows and the last; "tour all" takes every row.
// "tour scripts" runs the commands with small names instead, each without arguments, with senseless ones, and as its
// example has it.
#include <algorithm>
#include <set>

#include "core/debug_command.h"
#include "core/game_setting.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/script_command.h"
#include "debug/scenes/test_scene.h"
#include "engine/objects/scene.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "game/battle/flow/battle_system.h"
#include "game/board/moving/destination_choice.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"

namespace {

// Labels and commands that the tour passes by.
const std::set<std::string> LeftOut = {
    // They end the program.
    "初期化して起動再確認", "DataClear",
    // They write into the shipped content.
    "Create Masu Data", "Conver Masu Calculate Data To Simple Data", "CreateMasuData", "ConvertMasuData",
    // They need an argument, or a script of their own.
    "Effect", "BoardEffect", "PlayScreenEffect", "AllEvents"};

// Where they can act, these go elsewhere, take the time into their own hands or leave something on the screen.
const std::set<std::string> LeftToTheScriptInRun = {"tour", "show", "finish", "pilot", "covered", "lose"};
const std::set<std::string> LeftToTheScriptAshore = {"tour",     "show",  "voyage",        "every_row",
                                                     "marathon", "climb", "interruptions", "covered",       "lose"};

constexpr size_t LongestPage = 30, RowsOfLongPage = 8;
constexpr float Hurry = 10;
constexpr double Patience = 60;  // seconds, in that hurry
constexpr int FramesOfRest = 3;
constexpr int SpareTurns = 40;

using Items = std::vector<DebugMenu::ViewItem>;

Items WithoutHistory(Items items) {
    const auto line = std::ranges::find(items, DebugMenu::EndOfHistory, &DebugMenu::ViewItem::Title);
    if (line != items.end()) items.erase(items.begin(), line + 1);
    return items;
}

}  // namespace

class DebugTour : public Component {
public:
    bool takesEveryRow = false, isOfScriptCommands = false;

    void OnStart() override { StartRoutine(Travel()); }

private:
    Routine Travel();
    Routine TryMenu();
    Routine TryScriptCommands();
    Routine Choose(std::string way, std::function<void()> choice);
    Routine Walk(std::string way, Items items);
    Routine Settle(std::string way);
    bool IsNew(const std::string& title, const Items& items);
    bool IsAtRest() const;
    void PutBack() const;
    static void HelpAlong();

    bool isInRun = false;
    std::set<std::string> pagesSeen;
    int choicesMade = 0;
};

DESCRIBE(DebugTour) { c.Base<Component>(); }

Routine DebugTour::Travel() {
    isInRun = static_cast<bool>(QAVGameMaster::Instance);
    QavEventDramaView::AutoSkip = true;
    try {
        co_await (isOfScriptCommands ? TryScriptCommands() : TryMenu());
        Log::Info("tour: complete, {} choices on {} pages", choicesMade, pagesSeen.size());
    } catch (const std::exception& error) {
        Log::Error("tour: {}", error.what());
    }
    Time::SetScale(1);
    GetObject().Name = "TourIsOver";
}

Routine DebugTour::TryMenu() {
    co_await Choose("", [] { DebugCommand::Run("Back"); });
    for (const std::string& name : DebugCommand::Names()) {
        if (std::isupper(name.front()) && !LeftOut.contains(name)) {
            co_await Choose(name, [name] { DebugCommand::Run(name); });
        }
    }
}

Routine DebugTour::TryScriptCommands() {
    const auto& leftOut = isInRun ? LeftToTheScriptInRun : LeftToTheScriptAshore;
    for (const std::string& name : DebugCommand::Names()) {
        if (std::isupper(name.front()) || leftOut.contains(name)) continue;
        const std::set<std::string> lines = {name, name + " nonsense", name + " -7 -7", name + " 99999 99999",
                                             ScriptCommand::ExampleOf(name)};
        for (const std::string& line : lines) {
            Log::Info("tour: {}", line);
            ++choicesMade;
            DebugCommand::Run(line);
            co_await Settle(line);
        }
    }
}

Routine DebugTour::Choose(std::string way, std::function<void()> choice) {
    DebugMenu& menu = *DebugMenu::Instance;
    Log::Info("tour: {}", way);
    ++choicesMade;
    menu.CloseAll();
    menu.OnShowButtonClick();
    choice();
    const DebugMenu::Page opened = menu.PageOnScreen();
    menu.Hide();
    co_await Settle(way);
    if (!opened) co_return;
    const Items items = WithoutHistory(opened->Items);
    if (IsNew(opened->Title, items)) co_await Walk(way, items);
}

Routine DebugTour::Walk(std::string way, Items items) {
    const bool isCut = !takesEveryRow && items.size() > LongestPage;
    for (size_t row = 0; row < items.size(); ++row) {
        DebugMenu::ViewItem& item = items[row];
        if (item.Title.ends_with("(未実装)")) Log::Error("tour: {}/{} names no command", way, item.Title);
        if (LeftOut.contains(item.Title) || (isCut && row >= RowsOfLongPage && row + 1 < items.size())) continue;
        if (item.OnClick) co_await Choose(way + '/' + item.Title, [&item] { item.OnClick(item); });
    }
}

bool DebugTour::IsNew(const std::string& title, const Items& items) {
    std::string look = title;
    for (const DebugMenu::ViewItem& item : items) look += '\n' + item.Title;
    return pagesSeen.insert(look).second;
}

Routine DebugTour::Settle(std::string way) {
    const double limit = Time::Unscaled() + Patience;
    for (int quiet = 0; quiet < FramesOfRest; quiet = IsAtRest() ? quiet + 1 : 0) {
        if (Time::Unscaled() > limit) throw std::runtime_error("the game does not come to rest after " + way);
        Time::SetScale(Hurry);
        co_await NextFrame();
        HelpAlong();
    }
    PutBack();
}

bool DebugTour::IsAtRest() const {
    if (SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT || Browser::Instance->Fader->IsFading()) return false;
    return isInRun ? IsBoardWaiting() : !Browser::AnyModal() && !QavEventDramaView::IsRunEvent;
}

void DebugTour::HelpAlong() {
    if (World::FindFirst<TestScene>()) TestScene::CloseOpenOne();
    if (Scenes::IsLoaded("HidControllerSetting")) Scenes::Unload("HidControllerSetting");
    if (BattleSystem::Instance) {
        BattleSystem::Instance->DebugWin();
    } else if (Browser::Instance->PageTop->GetInChildren<DestinationChoice>()) {
        DebugCommand::Run("pilot");
    }
}

// What would end the tour before its time.
void DebugTour::PutBack() const {
    GameSetting::DebugMenuEnabled = true;
    DebugMenu::Instance->Show(true);
    Browser::ShowPageRoot();
    if (isInRun) QAVGameMaster::Instance->SetRemainTurn(SpareTurns);
}

static const DebugCommand tour("tour", [](const std::string& how) {
    const Ref<Object> object = Object::Create("Tour");
    object->SurviveSceneLoads();
    const Ref<DebugTour> tour = object->Add<DebugTour>();
    tour->takesEveryRow = how == "all";
    tour->isOfScriptCommands = how == "scripts";
});
