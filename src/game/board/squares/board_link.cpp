/*
 * Carries out on the board what a battle asks for. The pawn, its square and the run page are
 * looked up anew at each call, because a battle can also run without them; the questions then
 * answer false and the orders that need them do nothing.
 */
#include "game/battle/flow/board_link.h"

#include "game/board/moving/board_squares.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/board_notices.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/board/squares/battle_boss_masu.h"
#include "game/training/record/qav_user_data.h"

namespace {

Ref<QavPlayer> Pawn() { return QAVGameMaster::Instance ? QAVGameMaster::Instance->Player : nullptr; }
Ref<Masu> Square() { return Pawn() ? Pawn()->currentStopMasu : nullptr; }

}  // namespace

// Strong means whatever doesn't compare as "BattleZako", so squares that aren't battle squares
// count too.
bool BoardLink::IsAgainstStrongEnemy() { return Square() && !Square()->CompareMasuTypeByString("BattleZako"); }

bool BoardLink::IsAtDoor() { return Square() && IsDoorSquare(*Square()); }

void BoardLink::ShowPose(Pose pose) {
    if (!Pawn()) return;
    CharacterAnimationManager& figure = *Pawn()->AnimationManager;
    switch (pose) {
        case Pose::Idle: return figure.DoIdle();
        case Pose::Happy: return figure.DoHappy();
        case Pose::Sad: return figure.DoSad();
    }
}

void BoardLink::RefreshRunPage() {
    if (TalentPlanGame::Instance) TalentPlanGame::Instance->UpdateAllUi();
}

void BoardLink::ShowStatusPanel() {
    if (TalentPlanGame::Instance) TalentPlanGame::Instance->StatusFadeIn();
}

void BoardLink::ResetBeatenBoss() {
    // Squares of other kinds have no such component and are left alone.
    if (const Ref<BattleBossMasu> boss = Square() ? Square()->Get<BattleBossMasu>() : nullptr) boss->ResetMasu(true);
}

// Not that of a story's battle, which costs nothing.
void BoardLink::StoreDefeat() {
    if (!Pawn() || QAVUserData::Instance->StoryBattle) return;
    // The zero has to be set before saving, so that the stored run holds the defeat.
    Trainee().CurrentHp = 0;
    Trainee().DoSave(true);
}

Routine BoardLink::ShowRevivalCard() {
    return BoardNotices::ShowAutoUsedCardMessage(QavIkuseiEnums::AutoUsedCardType::CARD_Fuukatsu);
}
