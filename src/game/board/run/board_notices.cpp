/*
 * Puts together the short texts that the board shows, from the square, the trainee's record and
 * the phrase tables, and opens the windows for them. The question before a stop has three lines:
 * what the square is, what it brings, and whether to stop. For the middle one the special states
 * are tried in turn, and the first that fits hides the rest. The notices that come unasked wait
 * for a moment first, so that they do not fall into the move before them.
 */
#include "game/board/run/board_notices.h"

#include <fmt/format.h>

#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/map/mission_goal.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/battle_masu.h"
#include "game/board/squares/plain_squares.h"
#include "game/characters/combat/special_weapons.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/last_door.h"
#include "game/training/record/qav_user_data.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace BoardNotices {

namespace {

constexpr float Pause = 0.5f;  // before a notice that nobody asked for

Promise<> SmallNotice(const std::string& key) {
    return Notice(Phrase(key), {.UesSizeMockup = YesNoSzieType::X800_Y360});
}

// The key serves twice: as it is for the name, and with an ending for the line on what the square
// brings.
std::string NameKeyOf(const Masu& square) {
    const auto* kind = MasuSelecter::Instance->GetMasuDataByMasuType(square.GetMasuType());
    return kind ? kind->MasuName : "";
}

// The mission that is done on squares of this kind tells in its second line for which level that is.
std::string LevelOfMissionOn(MasuType kind) {
    const MissionDataManager& missions = *MissionDataManager::Instance;
    // The list depends on the world that is played, and the first mission whose goal is this kind
    // of square decides.
    for (const auto& id : InBugWorld() ? missions.GetBugWorldIkuseiMissionID() : missions.GetNormalIkuseiMissionID()) {
        const auto goal = GoalOfMission(id);
        if (!goal || goal->square != kind) continue;
        const std::string text = Phrase(missions.GetIkuseiMissionDataByID(id)->NameKey);
        // A name such as "Win\nLevel 5" gives "Level 5". A name of one line gives nothing, and
        // WhatItIs then takes the phrase without a level.
        const size_t line = text.find('\n');
        return line == text.npos ? "" : text.substr(line + 1);
    }
    return "";
}

bool LeadsToTask(const Masu& square) {
    const auto* mission = Trainee().GetNowMissionData();
    // Without a mission there is no goal, and so no entrance leads to it.
    const auto goal = mission ? GoalOfMission(mission->MissionID) : std::nullopt;
    // This holds only on the main map and for a task inside a building; the square must be that
    // building's own entrance.
    return goal && goal->map != MapName::MainMap && MapDataLoader::Instance->CurrentMapName == MapName::MainMap &&
           square.GetMasuType() == EntranceOf(goal->map);
}

std::string WhatItIs(const Masu& square) {
    const std::string name = Phrase(NameKeyOf(square)), level = LevelOfMissionOn(square.GetMasuType());
    return Phrase(level.empty() ? "move_square" : "move_square_level", {{"masuname", name}, {"level", level}});
}

// Without the weapon that it dreads, a Grivvel is beaten far later than its level says.
bool IsUnarmedFor(MasuType kind) {
    const EnemyDataManager& enemies = *EnemyDataManager::Instance;
    // One dreaded enemy in any battle of the group is enough. A kind without battles comes out as
    // false.
    for (const auto* battle : enemies.GetIkuseiBattleTableListByGroupId(BattleGroupOf(kind))) {
        for (const auto* enemy : enemies.EnemiesOf(*battle)) {
            if (LacksWeaponAgainst(Trainee(), enemy->m_ID)) return true;
        }
    }
    return false;
}

// The master of a building has no new weapon to give.
bool IsArmedByMaster(MasuType kind) {
    // The weapon's key is counted from the first boss: BattleBoss_1 itself gives jingi000, the
    // kind two places after it jingi002. The order of the bosses in the enum therefore has to
    // follow the numbers of the weapons.
    const auto weapon = fmt::format("jingi{:03}", static_cast<int>(kind) - static_cast<int>(MasuType::BattleBoss_1));
    return std::ranges::any_of(Trainee().EquipmentInfo.Jinki,
                               [&](const auto& held) { return held->languageKey == weapon; });
}

// The order is the rule here. What holds only for now, such as a challenge card in effect or a due
// task, comes before the warning about the enemy, and that before the plain description of the
// kind. A new case has to be placed by how urgent it is.
std::string WhatItBrings(const Masu& square) {
    const QAVGameMaster& master = *QAVGameMaster::Instance;
    if (IsChallengeSquare(square) && master.Player->isGotChallengeCardState) return Phrase("masu_duel_brings");
    if (IsDoorSquare(square) && IsLastDoorOpen(Trainee(), master)) return Phrase("masu_last_door_brings");
    if (square.GetMasuType() == MasuType::Start_1 && StartMasu::AreMemoriesDue()) return Phrase("masu_start_task");
    if (LeadsToTask(square)) return Phrase("masu_entrance_task");
    if (IsUnarmedFor(square.GetMasuType())) return Phrase("masu_grivvel_unready");
    if (IsArmedByMaster(square.GetMasuType())) return Phrase("masu_boss_armed");
    // With the name key "masu_x" the phrase is "masu_x_deserted" for a deserted kind and
    // "masu_x_brings" for the others.
    return Phrase(NameKeyOf(square) + (IsDeserted(square.GetMasuType()) ? "_deserted" : "_brings"));
}

// The question's window stands low in the middle. A square behind it rises above it. With a pad the camera is on its
// way to the square already.
void KeepInSight(const Masu& square) {
    constexpr float windowTop = 0.36f, windowHalfWidth = 0.24f, rise = 0.42f;  // parts of the screen
    const auto master = QAVGameMaster::Instance;
    const Vector2 place = Vector2(master->mainCamera->WorldToScreen(square.GetPosition())) / Screen::Size();
    // Only a square behind the window, or below its top and near the middle, needs the lift. The
    // test also keeps the divisor further down at 0.14 or more, because higher squares have left
    // by here.
    if (!GameSetting::IsTouchMode() || place.y > windowTop || std::abs(place.x - 0.5f) > windowHalfWidth) return;
    const Ref<Object> aim = master->CameraFollowAndAimTarget;
    // A square at height 0.2 gives 0.22 / 0.3, about 0.73. Moving the aim by that part towards the
    // square shortens its distance from the middle by about as much, from 0.3 to 0.08, which puts
    // it near 0.42.
    const float part = (rise - place.y) / (0.5f - place.y);  // of the way to the middle of the screen
    Tween::WorldPosition(aim, glm::mix(aim->WorldPosition(), square.GetPosition(), part), 0.3f);
}

}  // namespace

Routine ShowNothingHappenMessage() {
    co_await Seconds(Pause);
    co_await SmallNotice("msg_nothing");
}

Routine ShowFishRotMessage() {
    // The flag is lowered only after the player has closed the notice, so a routine that is broken
    // off before leaves the message still to be told.
    if (!QAVGameMaster::Instance->IsShowFishRotMessage) co_return;
    co_await Seconds(Pause);
    // Other dialogs may have opened during the pause; this notice lets them finish first.
    co_await DialogsAreGone();
    co_await SmallNotice("msg_sake_rot");
    QAVGameMaster::Instance->IsShowFishRotMessage = false;
}

Routine ShowAutoUsedCardMessage(QavIkuseiEnums::AutoUsedCardType type) {
    co_await Seconds(Pause);
    SimpleGuideController::SkipShowGuideOnce();
    // The type's number is filled up to three digits: 2 asks for msg_card_disappear002.
    co_await SmallNotice(fmt::format("msg_card_disappear{:03}", static_cast<int>(type)));
}

Promise<> TellInPassing(std::string message) {
    return Notice(std::move(message), {.AutoCloseTime = 2, .yesNoWindowType = YesNoWindowType::Rectangle});
}

std::string LandingText(const Masu& square) { return Phrase("mas_stop", {{"masuname", Phrase(NameKeyOf(square))}}); }

Routine ShowLandingMessage(Ref<Masu> square) {
    co_await Notice(LandingText(*square), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

// All that is needed from the square is read before the question is returned, so the reference
// need not last until the answer.
Promise<bool> AskToStopOn(const Masu& square) {
    KeepInSight(square);
    return Question(WhatItIs(square) + "\n" + WhatItBrings(square) + "\n" + Phrase("msg_stop"),
                    {.yesNoWindowType = YesNoWindowType::Rectangle});
}

}  // namespace BoardNotices
