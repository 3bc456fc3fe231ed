// The debug menu's page for battles: starts that of any square, wins the open one, and puts statuses on its fighters.
#include "debug/battle/battle_commands.h"

#include <set>

#include "core/debug_command.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/draw/text.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/flow/board_link.h"
#include "game/battle/flow/fight.h"
#include "game/battle/rules/battle_request.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/squares/battle_masu.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/masu_type.h"
#include "game/characters/stats/skill_id.h"
#include "game/training/record/qav_user_data.h"

using enum StatusEffectKind;
using Choices = std::vector<DebugMenu::Choice>;

namespace {

// The highest level on offer. GiveStatus counts up from the first level of its carrier skill, so
// raising this needs as many skill ids in a row.
constexpr int StatusLevels = 10;

// A page may outlast the battle and the fighter that it was opened for.
struct Fighter {
    Ref<BattleSystem> battle;
    FighterSlot* slot;

    // The battle is asked first: the slot is a plain pointer, and the && keeps it from being
    // touched once the battle is gone.
    bool IsThere() const { return Able(battle && slot->IsAlive(), "that fighter is gone"); }
};

void SelectBadStatusLevel(const Fighter& target, StatusEffectKind kind) {
    Choices levels;
    for (int level = 1; level <= StatusLevels; ++level) {
        // The choice holds its own copy of the target and checks it when it is picked, not when
        // the page is built, as the fighter may fall in between.
        levels.push_back({fmt::format("{} Lv:{}", StatusName(kind), level), [=] {
                              if (target.IsThere()) GiveStatus(*target.slot, kind, level);
                          }});
    }
    DebugMenu::OpenTree("Select Bad Status Level", std::move(levels));
}

void SelectBadStatusType(const Fighter& target) {
    Choices kinds;
    for (const StatusEffectKind kind : GivableStatuses()) {
        kinds.push_back({StatusName(kind), [=] {
                             if (target.IsThere()) SelectBadStatusLevel(target, kind);
                         }});
    }
    DebugMenu::OpenTree("Select Bad Status Type", std::move(kinds));
}

void SeletBadStatusCharacter() {
    // The choices below keep this reference rather than ask for the instance again, so their slots
    // stay tied to the battle that they came from.
    const Ref<BattleSystem> battle = BattleSystem::Instance;
    if (!HasBattle()) return;
    Choices fighters;
    for (const TargetGroup side : {TargetGroup::ENEMY, TargetGroup::ALLIES}) {
        for (FighterSlot* slot : battle->Field.Living(side)) {
            // Positions count from 0 but are shown from 1 with two digits, so position 0 reads
            // "01".
            fighters.push_back({fmt::format("{}:{:02}", EnumName(slot->CharacterGroup), slot->Position + 1), [=] {
                                    if (Able(battle, "that battle is over")) SelectBadStatusType({battle, slot});
                                }});
        }
    }
    DebugMenu::OpenTree("Select Character", std::move(fighters));
}

void ControlBattleKakuseiDebugUi(bool isShow) {
    if (!HasBattle()) return;
    for (FighterSlot* member : BattleSystem::Instance->Field.Living(TargetGroup::ALLIES))
        member->SetKakuseiNoteVisible(isShow);
}

void ChangeLogWaitTime(float by) {
    const Ref<BattleSystem> battle = BattleSystem::Instance;
    if (!HasBattle()) return;
    // Stops at zero: taking 0.1 from a wait of 0.05 gives 0, not a negative wait.
    battle->ShowLogWaitTime = std::max(battle->ShowLogWaitTime + by, 0.0f);
    if (!battle->DebugLogSpeedText) return;
    // Adding and taking 0.1f again and again can leave a tiny remainder near zero, which would be
    // shown with an exponent if it weren't rounded to tenths.
    battle->DebugLogSpeedText->SetText(
        fmt::format("ActionWaitTime:{:g}", std::round(battle->ShowLogWaitTime * 10) / 10));
    battle->DebugLogSpeedText->GetObject().Parent()->SetActive(true);
}

void Win() {
    if (HasBattle()) BattleSystem::Instance->DebugWin();
}

// No turn passes, and the pawn stays where it is.
void FightAsOn(MasuType square) {
    const std::string_view kind = EnumName(square);
    // The enum's own name decides the music, so renaming a square's type can change what is
    // played.
    const char* music = kind.find("Boss") == kind.npos ? "ZR5_BGM_035" : "ZR5_BGM_036";
    const auto request = BoardBattleOfGroup(BattleGroupOf(square), music);
    // Checked before the fight starts, so a square without enemies leaves only a message.
    if (!Able(request->IsComplete(), fmt::format("the tables have no enemies for {}", kind))) return;
    // A win is still entered in the trainee's record as one battle won, though the board doesn't
    // move on.
    Fight(request, "BattleModal?DebugDetial=true").Then(nullptr, [](const BattleResultData& result) {
        if (result.IsBattleWin) Trainee().MirelRecorder.AddMirelRecode(MirelType::BattlesWon, 1);
    });
}

void AddBattleSquares(Choices& choices) {
    // Without a selecter the page simply has no squares on it.
    if (!MasuSelecter::Instance) return;
    std::set<MasuType> listed;
    for (const auto& row : MasuSelecter::Instance->MasuConvertList) {
        const MasuType square = row.ReturnType;
        const std::string_view kind = EnumName(square);
        // Several rows may lead to the same square. The set takes in a type once, so the second
        // insert fails and the row is passed over; the order is that of the first appearances.
        if (kind.find("Battle") == kind.npos || !listed.insert(square).second) continue;
        // The menu is hidden before the battle opens. The square is captured by value, since the
        // row is gone from scope when the choice is picked.
        choices.push_back({std::string(kind),
                           OnlyIf(HasTurn, [square] { DebugMenu::Instance->HideForAction(), FightAsOn(square); })});
    }
}

const DebugCommand page("ScIkuseiBattle", [] {
    Choices choices{
        {"強制戦闘勝利(BattleWin)", [] { DebugMenu::Instance->HideForAction(), Win(); }},
        {"状態異常賦与(SetBadStatus)", SeletBadStatusCharacter},
        {"キャラの覚醒値を表示する", [] { ControlBattleKakuseiDebugUi(true); }},
        {"キャラの覚醒値を非表示する", [] { ControlBattleKakuseiDebugUi(false); }},
        {"戦闘LogSpeed + 0.1", [] { ChangeLogWaitTime(0.1f); }},
        {"戦闘LogSpeed - 0.1", [] { ChangeLogWaitTime(-0.1f); }},
    };
    // Added each time the page opens, so the squares are those of the selecter that exists at that
    // moment.
    AddBattleSquares(choices);
    DebugMenu::OpenTestPage(std::move(choices));
});

const DebugCommand win("BattleWin", Win);

}  // namespace

std::vector<StatusEffectKind> GivableStatuses() {
    std::vector<StatusEffectKind> kinds;
    // Goes through the raw values below the enum's end mark, so a status added before that mark is
    // found without a change here.
    for (int value = 0; value < static_cast<int>(STATUS_EFFECT_KIND_ID_MAX); ++value) {
        const auto kind = static_cast<StatusEffectKind>(value);
        if (kind == STATUS_EFFECT_KIND_ID_BARIA) continue;  // only an inclination's skill raises it
        // A status without a name key couldn't be labelled in the menu and is left out.
        if (!StatusNameKey(kind).empty()) kinds.push_back(kind);
    }
    return kinds;
}

// The poison skill of that level carries it.
void GiveStatus(FighterSlot& target, StatusEffectKind kind, int level) {
    // Relies on the ids of the levels following one another: level 1 is the LV1 skill itself,
    // level 5 the id four further on. A level outside the skill's range would name some other
    // skill.
    const auto carrier = static_cast<SkillId>(static_cast<int>(SkillId::SKILL_ID_KYOSEIMOUDOKU_LV1) + level - 1);
    BattleProperty& fighter = *target.Property;
    SkillCalculate status(SkillDataManager::Instance->GetSkillBySkillId(carrier).GetNamePack());
    status.SkillBase.m_Attribute = SkillAttribute::SKILL_ATTRIBUTE_NONE;
    // The operation names the wanted status in place of the carrier's own, and the fighter is both
    // user and target.
    status.WithOperation(fmt::format("Return_Int=Set_{}", StatusWord(kind))).ActiveSkill(fighter, fighter);

    SkillStates& effects = fighter.Effects();
    // A status of the same kind is replaced, not joined by a second one: poison of level 3 given
    // after level 1 leaves one entry, the new one.
    const auto same =
        std::ranges::find_if(effects, [&](const auto& effect) { return effect->statusEffectKind == kind; });
    (same == effects.end() ? effects.emplace_back() : *same) = status.skillState;
    // The mark may still be set from an earlier hit; a new sleep begins without it.
    if (kind == STATUS_EFFECT_KIND_ID_SLEEP) fighter.isOnDamage = false;
    // Comes after the effect has been entered, so that the check for a skipped action already sees
    // the new status.
    fighter.CheckIsNeedSkipAction(target.GetCharacterName(), nullptr);
}
