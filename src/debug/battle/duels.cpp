// Whole battles of the board in no time, since an action is worked out without its screen.
//
//     rivals COUNT   apprentices of each way of growing meet so many rivals at each stage of a voyage, in the gear of
//                    the island: once they only attack, once they use what they have. Every fight goes to the log.
#include "core/util/for_now.h"
#include "debug/menu/conditions.h"
#include "debug/menu/script_command.h"
#include "game/battle/flow/action_show.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"

using QavIkuseiEnums::EquipmentType;
using QavIkuseiEnums::InclinationType;
using Choice = void (*)(BattleMessage&);  // commands the trainee for one turn

namespace {

void Attack(BattleMessage& action) {
    SetCommand(action, ActionType::ATTACK);
    PickAmongCandidates(action);
}

// The band above the commands says as much.
bool IsTimeForInclination(const BattleMessage& action, int turn) {
    const BattleProperty& trainee = action.Fighter();
    switch (action.Actor().Inclination) {
        case InclinationType::Sports: return turn == 0;
        case InclinationType::Variety: return 2 * trainee.CurrentHp() < trainee.battle_property.m_hp;
        default: return turn > 0;
    }
}

void PlaySensibly(BattleMessage& action) {
    const CommandChoices choices = CommandsOf(action.Actor());
    action.Fighter().isKakusei = choices.kakusei;
    Attack(action);
    if (choices.inclination && IsTimeForInclination(action, action.Actor().TurnCounter))
        action.actionType = ActionType::INCLINATIONSKILL;
}

void PlayOut(BattleSystem& battle, Choice choose) {
    battle.CheckTurnStart();
    while (battle.TakeNextMember()) {
        choose(*battle.CurrentActionData);
        ++battle.CurrentActionData->Actor().TurnCounter;
        battle.KeepCurrentAction();
    }
    battle.DecideEnemies();
    while (battle.HasActionsLeft() && battle.Field.AnyAlive(TargetGroup::ENEMY)) {
        ActionShow action(battle, battle.DrawNextAction().value());
        const FighterSlot& actor = action.Actor();
        action.Open();
        while (action.HasResults()) action.TellNextResult();
        action.Close();
        battle.RemoveCharacter(actor);
    }
    for (const TargetGroup side : {TargetGroup::ENEMY, TargetGroup::ALLIES}) {
        for (FighterSlot* slot : battle.Field.Living(side)) slot->Property->DoTurnEndCheck("");
    }
    battle.NewTurn();
}

bool BeatsRival(const EnemyRows& rival, Choice choose) {
    constexpr int longest = 60;
    FighterSlot trainee, left, middle, right;
    const auto battle = Object::Create("Duel")->Add<BattleSystem>();
    battle->Request = std::make_shared<BattleData>(BattleData{
        .IkuseiEnemyDatas = rival, .IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData}, .isNPCBattle = true});
    battle->Field.SetUp(*battle->Request, {&trainee}, {&left, &middle, &right});
    while (trainee.IsAlive() && middle.IsAlive() && battle->TurnCounter < longest) PlayOut(*battle, choose);
    const bool won = trainee.IsAlive() && !middle.IsAlive();
    DestroyNow(&battle->GetObject());
    return won;
}

void MeetRivals(int count, std::string_view manner, Choice choose) {
    constexpr auto role = static_cast<int>(QavIkuseiEnums::EnemyRole::IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT);
    const EnemyRows rival = EnemyDataManager::Instance->GetIkuseiEnemyByRoleId(role);
    const int level = Trainee().Property.BaseProperty.m_Lv;
    for (int i = 0; i < count; ++i) {
        Log::Info("rivals: {} {}_{}_{} at level {}", BeatsRival(rival, choose) ? "won" : "lost",
                  EnumName(Trainee().CharacterInfo.InclinationType), level, manner, level);
    }
}

std::shared_ptr<CharacterIkuseiData> Apprentice(int id, int level, int rank) {
    auto apprentice = std::make_shared<CharacterIkuseiData>();
    apprentice->SetIkuseiCharacter(id, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    ApplyLevelUp(*apprentice, {.newLevel = level});
    for (const auto type : {EquipmentType::Equipment_TYPE_WEAPON, EquipmentType::Equipment_TYPE_ARMOR}) {
        const auto* item = IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, rank);
        if (item) apprentice->EquipmentInfo.SetEquipment(item->GetSimpleEquipment());
    }
    return apprentice;
}

const ScriptCommand rivals("rivals 1", IsAshore, [](Arguments& words) {
    constexpr std::pair<int, int> stages[] = {{10, 1}, {20, 2}, {40, 3}, {60, 4}, {80, 5}};  // level, rank of the gear
    constexpr int kinds = 9;  // the first apprentices: each way of growing, the inclinations in turn
    const int count = words.Number(1, 10'000);
    for (int id = 1; id <= kinds; ++id) {
        for (const auto& [level, rank] : stages) {
            const ForNow trainee(nullptr, QAVUserData::Instance->IkuseiData, Apprentice(id, level, rank));
            MeetRivals(count, "attacking", Attack);
            MeetRivals(count, "sensibly", PlaySensibly);
        }
    }
});

}  // namespace
