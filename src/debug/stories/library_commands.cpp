// Commands for the story library itself: jumps to its trials, its card game's purse, its own progress, its log and its
// end.
#include "content/master/master_data.h"
#include "content/master/records.h"
#include "core/debug_command.h"
#include "core/game_setting.h"
#include "core/outbox.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/draw/text.h"
#include "frontend/sp_debug.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "messages/card_game.h"
#include "native/link/library_log.h"

namespace {

// No message says what a library can do. Of the one beside the program it is known, and what it lacks it ignores.
constexpr std::string_view OnlyModeOfOurLibrary = "NerveloopTest";

// Only informs: the callers send their request whatever is said here. With no other library set,
// "ClashTest" gets the notice and "NerveloopTest" does not. With one set, nothing is said, since
// its abilities are unknown.
void TellWhoIsAsked(std::string_view mode) {
    if (!GameSetting::KvNativeEnabled) return DebugLog::Put("no story library is running");
    if (!GameSetting::StoryLibrary.empty() || mode == OnlyModeOfOurLibrary) return;
    DebugLog::Put("the story library has no {}; --story starts another library", mode);
}

// ---- trials

DebugCommand Trial(const char* name, int chapter, int scene, bool stopPreparation = false) {
    // Captures by value, because the command runs long after this call has returned. The command's
    // name is also the mode that TellWhoIsAsked compares, so renaming "NerveloopTest" in the table
    // alone would bring up its notice. Trial("ClashTest", 1, 209) ends in GotoScene(1, 209, 0,
    // false, false).
    return {name, [=] {
                if (!Able(!QavEventDramaView::IsRunEvent, "a story is being told")) return;
                TellWhoIsAsked(name);
                SpDebug::GotoScene(chapter, scene, 0, stopPreparation, false);
                DebugMenu::Instance->Hide();
            }};
}

void SpRemoteDebug() {
    std::vector<DebugMenu::Choice> choices;
    for (const auto& record : Game::G::Records<Master::SpRemoteDebug>()) {
        // The chapter is the record's position, counted from 0 and taken before the entry is
        // added. The third record gets the label "2: " with its name and jumps to chapter 2, so
        // the order of the records decides where each entry leads.
        const auto jump = [chapter = static_cast<int>(choices.size())] {
            TellWhoIsAsked("chapters");
            SpDebug::GotoScene(chapter, 0, 0, false, true);
        };
        choices.push_back({fmt::format("{0}: {1}", choices.size(), record.Name), jump});
    }
    DebugMenu::OpenTree("シーン選択", std::move(choices));
}

// ---- what the library keeps

using CardGame = Msg::TabloriaSceneMainRequest;

// The pointer to a member picks the flag, so one function serves all the card game's commands.
// Each run builds a new request, so no flag carries over from an earlier one.
DebugCommand InCardGame(const char* name, bool CardGame::*flag) {
    return {name, [flag] {
                TellWhoIsAsked("card game");
                auto request = std::make_shared<CardGame>();
                (*request).*flag = true;
                Outbox::Send(std::move(request));
            }};
}

// The request is a plain function without arguments, called after the notice even when the library
// is said to lack it.
DebugCommand OnItsProgress(const char* name, void (*request)()) {
    return {name, [request] {
                TellWhoIsAsked("progress of its own");
                request();
            }};
}

// ---- the link

void ToggleLog() {
    // The whole window around the log is switched, not just the text in it.
    Object& window = *DebugMenu::Instance->Log->GetObject().Parent();
    window.SetActive(!window.ActiveSelf());
    // Set whichever way the window was switched, so hiding it does not stop the logging.
    LibraryLog::LogEnabled = true;
}

// The game goes on as after any other end of the library: nobody waits for a story any more.
void DllExit() {
    DebugLog::Put("Force unicom dispose");
    GameManager::Instance->UnicomDispose();
    // From here on, TellWhoIsAsked reports that no library is running.
    GameSetting::KvNativeEnabled = false;
    // With the link gone, an empty frame is passed on in place of one from the library, so that
    // the game sees no story in progress.
    GameManager::Instance->UpdateFrame(Msg::UpdateFrame());
}

// The numbers of a trial are its chapter and scene. "PreparationTest" goes to the same place as
// "ChoiceTest", chapter 1 and scene 201, and differs only in the last flag, which GotoScene
// receives as stopPreparation.
const DebugCommand commands[] = {
    Trial("RollingGironUsoTest", 1, 208),
    Trial("RapidGironTest", 1, 202),
    Trial("HanronTest", 1, 206),
    Trial("ClashTest", 1, 209),
    Trial("AnagramTest", 1, 212),
    Trial("RhetoforgeTest", 1, 215),
    Trial("ClimaxInferTest", 1, 216),
    Trial("SpotSelectTest", 1, 203),
    Trial("ChoiceTest", 1, 201),
    Trial("KuroSelectTest", 179, 0),
    Trial("ClueshotSelectTest", 172, 0),
    Trial("PreparationTest", 1, 201, true),
    Trial("NerveloopTest", 1, 211, true),
    Trial("ImaginationTest", 2, 213),
    {"SuccessTest", [] {}},
    {"RpgTest", [] {}},
    {"SpRemoteDebug", OnlyIf(HasContent, SpRemoteDebug)},

    InCardGame("TabloriaCoinMax", &CardGame::DebugCoinMax),
    InCardGame("TabloriaCoinZero", &CardGame::DebugCoinZero),
    InCardGame("TabloriaTicketSMax", &CardGame::DebugTicketSMax),
    InCardGame("TabloriaTicketSZero", &CardGame::DebugTicketSZero),
    InCardGame("TabloriaTicketUMax", &CardGame::DebugTicketUMax),
    InCardGame("TabloriaTicketUZero", &CardGame::DebugTicketUZero),
    InCardGame("TabloriaAllCardUnlock", &CardGame::DebugAllCardUnlock),
    InCardGame("TabloriaAllCardInitiulize", &CardGame::DebugAllCardInitiulize),
    OnItsProgress("SaveDataFullOpen", SpDebug::SaveDataFullOpen),
    OnItsProgress("SaveDataSupplyMax", SpDebug::SaveDataSupplyMax),
    OnItsProgress("SaveDataSupplyZero", SpDebug::SaveDataSupplyZero),

    {"DebugLog", ToggleLog},
    {"DllExit", OnlyIf(HasContent, DllExit)},
};

}  // namespace
