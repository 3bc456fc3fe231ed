/*
 * Springs one trap of a chest on the trainee, unless something averts it. SpringTrap checks the
 * protections, reads the kind of trap and passes on to one helper each. Most helpers change the
 * record at once and return the notice as the routine to await, so the harm is done before the
 * player has read about it. The alarm is different: it draws a strong enemy from the surroundings
 * and waits for a whole fight.
 */
#include "game/training/chests/traps.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "engine/services/random.h"
#include "game/battle/flow/fight.h"
#include "game/battle/rules/battle_request.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/squares/battle_masu.h"
#include "game/characters/stats/card_id.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/routines/equipment_change.h"
#include "save/qav_coin_manager.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

using QavIkuseiEnums::Card;
using QavIkuseiEnums::EquipmentType;
using QavIkuseiEnums::TreasureChestTrapType;

namespace {

// The card is spent for good, one for each trap averted.
Routine UseCardOfDawn() {
    Trainee().CardBag.UseCard(Card::IKUSEI_CARD_Lumen);
    return ChestNotice(Phrase("msg_card_disappear000"));
}

Routine Hurt(int percent) {
    CharacterIkuseiData& trainee = Trainee();
    // Worked out before CurrentHp changes, as it depends on it; the notice names the same figure.
    const int damage = TrapDamage(percent, trainee.MaxHp(), trainee.CurrentHp);
    trainee.CurrentHp = std::min(trainee.CurrentHp - damage, 9999);
    return ChestNotice(Phrase("msg_trap1", {{"damage", damage}}));
}

Routine ScatterCoins(int amount) {
    // Never more than the player has: a trap of 300 against 120 coins takes 120, and the notice
    // says 120. A negative amount takes none. The balance mustn't be below zero, since clamp needs
    // its bounds in order.
    const int loss = std::clamp(amount, 0, QAVCoinManager::GetDataByEnum(CoinType::Ikusei));
    QAVCoinManager::DecreaseDataByEnum(CoinType::Ikusei, loss);
    return ChestNotice(Phrase("msg_trap3", {{"coin", loss}}));
}

Routine TakeExperience() {
    Trainee().Property.BaseProperty.ResetExp();
    return ChestNotice(Phrase("msg_trap5"));
}

// Those of the pawn's island, or of the building.
MasuSelecter::Squares StrongEnemiesNearby() {
    // An island id below zero is taken as 0 before the cast, so that the value is never negative.
    const auto island = static_cast<QavIkuseiEnums::MainIslands>(std::max(ThePawn().currentStopMasu->islandID, 0));
    const bool isOutside = MapDataLoader::Instance->CurrentMapName == MapName::MainMap;
    const MasuSelecter& board = *MasuSelecter::Instance;
    // Outside only the pawn's own island is searched, inside a building its dungeon.
    auto squares = isOutside ? board.GetIslandMasus(island) : board.GetMasusByDungeon();
    std::erase_if(squares, [](const auto& square) { return !square->CompareMasuTypeByString("BattleKyouteki"); });
    return squares;
}

std::shared_ptr<BattleData> DrawAmbush() {
    const auto squares = StrongEnemiesNearby();
    if (squares.empty()) return nullptr;
    // A square is drawn, not a kind, so common kinds come up more often: with three squares of one
    // kind and one of another, the first has three chances in four. Range leaves out its upper
    // bound, which keeps the index within the list.
    const MasuType kind = squares[Random::Range(0, static_cast<int>(squares.size()))]->GetMasuType();
    const auto request = BoardBattleOfGroup(BattleGroupOf(kind), "J7_BGM_079");
    // An incomplete request counts like an empty neighbourhood, and RaiseAlarm then only shows its
    // notice.
    return request->IsComplete() ? request : nullptr;
}

Routine RaiseAlarm() {
    const auto ambush = DrawAmbush();
    if (!ambush) {
        Log::Info("no strong enemy hears the alarm");
        co_return co_await ChestNotice(Phrase("msg_trap_no_battle"));
    }
    AudioSystem::PlaySe("QAV_SE_041");
    const auto result = co_await Fight(ambush);
    // A fight may end without a result, hence the test before the win is counted.
    if (result && result->IsBattleWin) Trainee().MirelRecorder.AddMirelRecode(MirelType::BattlesWon, 1);
    // Asked of the trainee's health and not of the result, so it holds also when the fight gave
    // none.
    if (Trainee().CurrentHp == 0) GameMaster().BindCameraFollowerToCharacter();
}

Routine Rust() {
    AudioSystem::PlaySe("QAV_SE_151");
    // 0 or 1, so weapon and armour are equally likely. Either loses one rank, with messages of its
    // own.
    if (Random::Range(0, 2) == 0) {
        return ChangeEquipmentRank(EquipmentType::Equipment_TYPE_WEAPON, -1, "msg_trap7_1",
                                   ChestNotice(Phrase("msg_trap7_2")));
    }
    return ChangeEquipmentRank(EquipmentType::Equipment_TYPE_ARMOR, -1, "msg_trap7_3",
                               ChestNotice(Phrase("msg_trap7_4")));
}

Routine PutToSleep() {
    // Just a mark on the pawn; no time passes in the trap itself.
    ThePawn().isSleepByTrap = true;
    const auto name = Phrase(LanguageDataGroup::CharacterName, Trainee().CharacterInfo.Name);
    return ChestNotice(Phrase("msg_trap8", {{"chara", name}}));
}

}  // namespace

Routine SpringTrap(const TreasureChestData::TreasureChestList& trap) {
    // The present is asked first, so that it averts the trap without costing the card.
    if (Trainee().CharacterIkuseiPresent.TrapAvoid) return ChestNotice(Phrase("msg_trap_avoid"));
    if (Trainee().CardBag.CheckCardInCardBag(Card::IKUSEI_CARD_Lumen)) return UseCardOfDawn();

    const auto type = trap.TrapType();
    // An unknown kind is logged and does no harm. The empty routine lets the caller await it like
    // the others.
    if (!type) {
        Log::Warning("{} is no kind of trap", trap.m_value);
        return {};
    }
    switch (*type) {
        case TreasureChestTrapType::HpDown: return Hurt(trap.Amount());
        case TreasureChestTrapType::GoldDown: return ScatterCoins(trap.Amount());
        case TreasureChestTrapType::Exp: return TakeExperience();
        case TreasureChestTrapType::Battle: return RaiseAlarm();
        case TreasureChestTrapType::EquipmentDown: return Rust();
        case TreasureChestTrapType::Sleep: return PutToSleep();
    }
    return {};
}

// A coroutine that owns its text: the message is taken by value because it has to last until the
// notice is closed.
Routine ChestNotice(std::string message) {
    co_await Notice(std::move(message), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}
