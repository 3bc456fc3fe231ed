/*
 * Fills a battle slot from a party member or an enemy row, keeps the list of statuses it shows,
 * and turns visible changes into ShowSteps. Both SetData overloads drop the old statuses, set the
 * slot's own fields, build a BattleProperty from them, and only then announce the fighter. Show
 * either appends a step to the script shared by the slots or performs it at once, so the rules run
 * the same way in both cases. UpdateStatus takes over the stats of a result, while CheckIsDead
 * settles whether the fighter stands or falls.
 */
#include "game/characters/combat/fighter_slot.h"

#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/special_weapons.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/character_ikusei_data.h"
#include "game/training/record/fighting_figures.h"

namespace {

// On the board wounds last from battle to battle.
CharacterBaseProperty OpeningStats(const CharacterIkuseiData& member, bool isBoardBattle) {
    CharacterBaseProperty stats =
        isBoardBattle ? member.GetFullProperty(true) : member.GetFullProperty(false, CharacterBaseProperty::StatLimit);
    stats.ReSetCurrentHp();
    // A CurrentHp of -1 means no recorded wounds, so the HP from the reset stand. Otherwise the
    // record is clamped, since the maximum may differ by now: 250 recorded with m_hp 200 gives
    // 200. The reset has to come first, or it would overwrite the wounds.
    if (isBoardBattle && member.CurrentHp != -1) stats.SetCurrentHp(std::clamp(member.CurrentHp, 0, stats.m_hp));
    return stats;
}

std::string NameOf(const BattleUiEnemyData& enemy) {
    // An enemy without a key of its own takes the short name of the character whose sprite it
    // uses.
    if (!enemy.LanguageKey.empty()) return Phrase(LanguageDataGroup::EnemyName, enemy.LanguageKey);
    const auto& rival = CharacterDataManager::Instance->GetCharacterBySpriteId(std::to_string(enemy.spriteId));
    return Phrase(LanguageDataGroup::CharacterNameShort, rival.Name);
}

}  // namespace

void FighterSlot::SetData(std::shared_ptr<CharacterIkuseiData> member, int position, bool isBoardBattle) {
    ClearAllStatus();
    CharacterGroup = TurnSet::PLAYER;
    Position = position;
    isIkuseiMode = isAtIkusei = isBoardBattle;
    Data = std::move(member);
    Bonuses = Data->CharacterWakuwakuEffect;
    Inclination = Data->CharacterInfo.InclinationType;
    UsableSkillList = Data->LearnedSkills.LeranedSkills;
    fearedBy = PreyOfSpecialWeapons(*Data);
    name = Phrase(LanguageDataGroup::CharacterNameShort, Data->CharacterInfo.Name);

    // The constructor receives the slot itself and the skill list, so the fields above are set
    // beforehand.
    Property = std::make_shared<BattleProperty>(*this, OpeningStats(*Data, isBoardBattle), UsableSkillList);
    if (isBoardBattle) {
        const FightingFigures figures = BattleFigures(*Data);
        Property->ikuseiATK = figures.Atk;
        Property->ikuseiDef = figures.Def;
    }
    Show(ShowStep::Fighter);
}

void FighterSlot::SetData(const EnemyTable::EnemyList& enemy, int position, bool isBoardBattle, bool isNPC) {
    ClearAllStatus();
    CharacterGroup = TurnSet::ENEMY;
    Position = position;
    isIkuseiMode = isBoardBattle;
    // Only the address is kept, so the row must outlive its stay in this slot. EnemyData is held
    // by the slot, and its HP are reset before Property is built from it.
    EnemyRow = &enemy;
    EnemyData = enemy.GetBattleUiData(isNPC);
    EnemyData->newProperty.ReSetCurrentHp();
    UsableSkillList = EnemyData->newUsableSkillList;
    name = NameOf(*EnemyData);

    Property = std::make_shared<BattleProperty>(*this, EnemyData->newProperty, UsableSkillList);
    Show(ShowStep::Fighter);
}

void FighterSlot::SetClear() {
    // Comes before Property is dropped, because the fighter's effects are reached through it.
    ClearAllStatus();
    Property = nullptr;
    Data = nullptr;
    EnemyRow = nullptr;
    EnemyData.reset();
    Show(ShowStep::Fighter);
}

// Both ends of the ranges count. EnemyId is -1 without a row, so such a slot matches neither.
bool FighterSlot::IsAlwaysConfused() const { return EnemyId() >= 70 && EnemyId() <= 73; }
bool FighterSlot::StrikesTwice() const { return EnemyId() >= 66 && EnemyId() <= 69; }

bool FighterSlot::HasSpecialWeaponAgainst(const FighterSlot& enemy) const {
    return std::ranges::find(fearedBy, enemy.EnemyId()) != fearedBy.end();
}

std::string FighterSlot::GetBattleName() const { return fmt::format("{}_{}", EnumName(CharacterGroup), Position); }

void FighterSlot::Show(ShowStep::Kinds kind, int value) {
    // The script pointer is static: while it is set, steps of all slots land in one list in the
    // order of the calls. A step holds a plain pointer to its slot, which must therefore outlive
    // the list.
    const ShowStep step{.kind = kind, .slot = this, .value = value};
    script ? script->push_back(step) : Perform(step);
}

void FighterSlot::UpdateStatus(BattleProperty* newProperty) {
    if (!Property) return;
    TraceCombat("currentSkillStates:{}", Property->Effects().size());
    int killingBlow = 0;
    if (newProperty) {
        TraceCombat("Update Property");
        Property->battle_property.Set(newProperty->battle_property, false);
        Property->UpdateCurrentSkillStates(*newProperty);
        // IsAlive reads the live stats, so they are taken over first. A fighter with 30 HP felled
        // by a blow of 80 shows 80. The exchange empties the figure in the result, so passing the
        // same result again does not show the blow twice.
        if (!IsAlive()) killingBlow = std::exchange(newProperty->GotDamageValue, 0);
    }
    // Lifts the mark after a revival, so that a later fall is shown again.
    if (IsAlive()) Property->isDead = false;
    Show(ShowStep::Numbers, killingBlow);
}

void FighterSlot::CheckIsDead() {
    if (IsAlive()) return Show(ShowStep::Stand);
    // The exchange sets the mark and tells whether it was set before, so a repeated call stops
    // here. ClearAllStatus leaves isDead alone, which keeps the mark through the next line.
    if (!Property || std::exchange(Property->isDead, true)) return;
    ClearAllStatus();
    Show(ShowStep::Fall);
}

bool FighterSlot::CheckHasStatus(StatusEffectKind kind) const {
    return std::ranges::find(statusLog, kind) != statusLog.end();
}

bool FighterSlot::AddNewStatus(StatusEffectKind kind) {
    if (CheckHasStatus(kind)) return false;
    statusLog.push_back(kind);
    Show(ShowStep::Icon, static_cast<int>(kind));
    return true;
}

void FighterSlot::removeStatus(StatusEffectKind kind) {
    if (std::erase(statusLog, kind) > 0) Show(ShowStep::NoIcon, static_cast<int>(kind));
}

// Goes through removeStatus so that each icon gets its NoIcon step. Taking the last entry by value
// matters, as the erase destroys the element itself.
void FighterSlot::DropEffects() {
    while (!statusLog.empty()) removeStatus(statusLog.back());
    if (Property) Property->Effects().clear();
}

void FighterSlot::ClearAllStatus() {
    TurnCounter = 0;
    DropEffects();
    // An empty slot still has its turn counter and icons reset; the rest lives in Property.
    if (!Property) return;
    BattleProperty& fighter = *Property;
    fighter.isOnDamage = fighter.SkipAction = fighter.ForceRandomAction = fighter.NoSkill = fighter.isRevive = false;
    fighter.battleKakuseiAddValue = fighter.battleOnDamageKakuseiAddValue = fighter.battleTurnKakuseiAddTotalValue = 0;
    ShowKakuseiNote("Got Kakusei :0");
}
