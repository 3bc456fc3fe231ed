// The pages for the world around a run: the bug world with its effects, and the maps.
#include "debug/run/board_commands.h"

#include "audio/audio_system.h"
#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/board/effects/bug_world_effect_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

// Needs a running game, as the instances are used unchecked. The pawn is placed before the camera
// is reset and before it stops, so both steps work from the new square.
void StopPawnOn(const Ref<Masu>& square) {
    TalentPlanGame::Instance->HideOperations();
    ThePawn().SetToMasuPosition(square, true);
    GameMaster().DoResetCameraPosition();
    ThePawn().DoStop();
}

namespace {

using Choices = std::vector<DebugMenu::Choice>;

void HideMenu() { DebugMenu::Instance->Hide(); }

// ---- the bug world

constexpr auto Flicker = BugWorldEffectManager::Flicker, Wave = "SceneTransitionUISetter";

// HasContent is asked first, so the message is kept for the case where the content is there but
// the effect manager is not.
bool HasScreenEffects() { return HasContent() && Able(BugWorldEffectManager::Instance, "there are no screen effects"); }
BugWorldEffectManager& ScreenEffects() { return *BugWorldEffectManager::Instance; }

// Keeps the flicker, the stored state and the mute flag in step: on gives OnBugWorld and 1, off
// gives None and 0. The music is started last, when the new mute flag is already set.
void SetBugWorld(bool isOn) {
    using State = QAVUserData::BugWorldState;
    BugWorldEffectManager::ShowFlicker(isOn);
    auto& world = QAVUserData::Instance->bugWorldData;
    world.ChangeState(isOn ? State::OnBugWorld : State::None);
    world.ChangeBugWorldAudioMuteState(isOn ? 1 : 0);
    world.DoSaveData();
    AudioSystem::PlayBgm();
}

void BugWorld() {
    // Only the first two choices change the stored record. The others just play or stop an effect
    // over the screen, so a look can be tried without entering the bug world.
    Choices choices = {
        {"Bug世界On", [] { SetBugWorld(true); }},
        {"Bug世界Off", [] { SetBugWorld(false); }},
        {"CRT Effect On", [] { ScreenEffects().PlayEffect(Flicker); }},
        {"CRT Effect Off", [] { ScreenEffects().StopEffect(Flicker); }},
        {"CRT Effect Play Once", [] { ScreenEffects().PlayOnce(Flicker); }},
        {"ScreenWave Effect On", [] { ScreenEffects().PlayEffect(Wave); }},
        {"ScreenWave Effect Off", [] { ScreenEffects().StopEffect(Wave); }},
    };
    // The condition lies around the hiding as well, so a refused choice leaves the menu open.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasScreenEffects, DebugMenu::EachThen(HideMenu, std::move(choices))));
}

// ---- maps

void SwitchTo(MapName map) {
    // Set before the switch, so that the new map is entered from Start_1 and not by whatever
    // entrance was used last.
    GameMaster().mapLoader->PreviousEntranceType = MasuType::Start_1;
    GameMaster().mapLoader->DoSwitchMap(map, false, true, true);
    HideMenu();
}

void ScIsland() {
    using enum MapName;
    Choices choices;
    // The labels are the enum's own names, so another map needs only its name in this list.
    for (const MapName map : {MainMap, Cottage, BeachHouse, Hospital, QuibbelHouse, Factory}) {
        choices.push_back({std::string(EnumName(map)), [map] { SwitchTo(map); }});
    }
    // The turn is asked for when a choice is pressed, not when the page opens.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasTurn, std::move(choices)));
}

const DebugCommand commands[] = {{"BugWorld", BugWorld}, {"ScIsland", ScIsland}};

}  // namespace
