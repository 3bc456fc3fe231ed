#include "game/battle/flow/action_show.h"

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "core/util/weighted_draw.h"
#include "engine/objects/promise.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/spoils.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/characters/combat/combat_log.h"
#include "game/training/record/character_ikusei_data.h"

using enum SkillBehaviorType;
using enum StatusEffectKind;
using QavIkuseiEnums::InclinationType;

namespace {

constexpr float ReadingSeconds = 0.5f;

struct Blow {
    std::string sound = "QAV_SE_146", effect = "effect_001";
};

Blow BlowOf(const FighterSlot& actor, bool critical) {
    Blow blow;
    if (actor.Data) {
        const auto& weapon = *actor.Data->EquipmentInfo.Weapon;
        if (!weapon.BattleSe.empty()) blow.sound = weapon.BattleSe;
        if (!weapon.BattleEffect.empty()) blow.effect = weapon.BattleEffect;
    }
    if (!critical) return blow;
    return {blow.sound == "QAV_SE_144" ? "QAV_SE_145" : "QAV_SE_147", "effect_003"};
}

bool IsUsedRatherThanAttackedWith(const CharacterSkillBase& skill) {
    static constexpr SkillBehaviorType peaceful[] = {SKILL_BEHAVIOR_NETSUITAME, SKILL_BEHAVIOR_MIGAWARI,
                                                     SKILL_BEHAVIOR_CHOBOUGYO, SKILL_BEHAVIOR_JOTAIUCHIKESHI,
                                                     SKILL_BEHAVIOR_SHUCHUKYUSHU};
    return skill.m_SystemType == QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_VARIETY ||
           std::ranges::find(peaceful, skill.m_BehaviorType) != std::end(peaceful);
}

std::string LineAbout(const std::string& key, const FighterSlot& target) {
    return BattleLine(key, {{"target", target.GetCharacterName()}});
}

std::string LineBy(const std::string& key, const FighterSlot& attacker) {
    return BattleLine(key, {{"attacker", attacker.GetCharacterName()}});
}

std::string StatusLine(const std::string& key, const FighterSlot& target, StatusEffectKind kind) {
    return BattleLine(key, {{"target", target.GetCharacterName()}, {"badstatus", StatusName(kind)}});
}

std::string DamageLine(const FighterSlot& target, int damage) {
    return BattleLine("damage", {{"target", target.GetCharacterName()}, {"damage", damage}});
}

std::string HealLine(const FighterSlot& target, int heal) {
    return BattleLine("heal", {{"target", target.GetCharacterName()}, {"heal", heal}});
}

}  // namespace

ActionShow::ActionShow(Ref<BattleSystem> battle, BattleMessage chosen)
    : battle(battle), screen(battle->battleModal), action(std::move(chosen)), actor(action.Actor()) {}

Routine ActionShow::Play() {
    TraceCombat("Action Character Name :{} |  actionType:{}", actor.GetCharacterName(), EnumName(action.actionType));
    if (action.actionType == ActionType::DONOTHING) {
        if (action.Fighter().ForceRandomAction && action.Fighter().SkipAction)
            co_await Announce(LineBy("do_nothing", actor));
        co_return;
    }
    actor.ShowAction(true);
    WorkOut();
    if (!resultList.empty()) co_await Announce(OpeningLine());
    co_await battle->Pause();
    co_await ShowResults();
    CleanUp();
    co_await battle->Pause();
}

// A skill that the tables have got wrong costs its user the action, not the player the battle.
void ActionShow::WorkOut() {
    try {
        if (actor.IsEnemy()) EnemyAttackAction(action);
        resultList = action.DoAction();
    } catch (const std::exception& error) {
        Log::Error("{}: {}", actor.GetBattleName(), error.what());
    }
    action.Fighter().isKakusei = false;
    awards.emplace(action, resultList);
}

std::string ActionShow::OpeningLine() const {
    const Blank attacker("attacker", actor.GetCharacterName());
    if (action.actionType == ActionType::INCLINATIONSKILL)
        return BattleLine("use_skill", {attacker, {"skill", InclinationSkillName(actor.Inclination)}});
    if (action.actionType != ActionType::SKILL) return BattleLine("attack_normal", {attacker});
    const char* key = IsUsedRatherThanAttackedWith(*action.skill) ? "use_skill" : "attack_skill";
    return BattleLine(key, {attacker, {"skill", SkillName(action.skill->m_skillName)}});
}

Routine ActionShow::ShowResults() {
    for (BattleSkillCalculateResult& next : resultList) {
        co_await battle->WaitForDialogs();
        BattleProperty& fighter = action.Fighter();
        if (fighter.SkipAction) {
            TraceCombat("行動中止 が{}", actor.GetCharacterName());
            co_return;
        }
        if (action.actionType == ActionType::SKILL && fighter.NoSkill)
            co_return co_await Announce(LineBy("curse", actor));
        if (std::exchange(fighter.SkillCancle, false))
            co_return co_await Announce(LineBy("shortage_concentration", actor));

        result = &next;
        isMahohansya = hasUpdatedStatus = false;
        co_await ShowResult();
        co_await battle->Pause();
    }
}

Routine ActionShow::ShowResult() {
    const ActionType type = result->HostNewProperty->isKakusei ? ActionType::KAKUSEI : action.actionType;
    awards->ForHelp();
    if (battle->Field.isIkuseiMode) {
        CheckIkuseiMission(*result);
    } else {
        CheckBattleMission(*result, type, battle->Request->hierarchyID, battle->MissionRecord);
    }
    if (type == ActionType::KAKUSEI || action.actionType == ActionType::KAKUSEI) co_return co_await ShowKakusei();

    co_await (result->Landed() ? ShowHit() : ShowMiss());
    RefreshFighters();
    if (!Target().IsAlive()) co_await ShowDefeat();
    if (Target().Property->SkipAction || !Target().IsAlive()) battle->RemoveCharacter(Target());
    co_await CheckCharacterAttackerAliveMsg();
}

void ActionShow::CleanUp() {
    actor.ShowAction(false);
    if (std::exchange(action.Fighter().skipCheckHp, false)) actor.UpdateStatus();
    for (const Slots& side : {battle->Field.Party, battle->Field.Enemies}) {
        for (FighterSlot* slot : side) {
            if (slot->IsFallen()) slot->CheckIsDead();
            if (slot->Property) slot->Property->isSummoned = false;
        }
    }
}

// ---- the awakening

Routine ActionShow::ShowKakusei() {
    const int level = action.Fighter().KakuseiLevel();
    if (level >= 1) {
        AudioSystem::PlaySe("J7_SE_227");
        co_await screen->ShowKakuseiCutIn(actor.Data, level - 1);
    }
    Say(LineBy("kakusei", actor));
    RefreshActor();
}

// ---- a hit

Routine ActionShow::ShowHit() {
    awards->ForHit(*result, action.actionType);
    co_await (action.actionType == ActionType::ATTACK ? ShowNormalHit() : ShowSkillHit());
    co_await CheckBaria();
    if (Numbers().SkillHpCost >= 1) co_await battle->Pause();
    co_await ShowHpCost();
    co_await ShowEffectiveness();
}

Routine ActionShow::ShowNormalHit() {
    if (result->isCriticalDamage) {
        Say(BattleLine("critical_attack"));
        co_await battle->Pause();
    }
    const Blow blow = BlowOf(actor, result->isCriticalDamage);
    AudioSystem::PlaySe(blow.sound);
    Target().DoDamageAnimation();
    ShowEffect(blow.effect, Target());
    Say(DamageLine(Target(), Numbers().ElementGard ? 0 : Numbers().TotalDamage()));
}

Routine ActionShow::ShowSkillHit() {
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Variety)
        co_await ShowVarietyPart();
    const std::string sound(Trim(action.skill->Se_Name));
    if (allowShowSkillEffect && sound.size() >= 2) AudioSystem::PlaySe(sound);

    isMahohansya = IsReflected(*result);
    if (isMahohansya) co_await ShowReflection();
    const bool givesBadStatus = Numbers().SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS;
    if (Numbers().haveDamage() || givesBadStatus) Victim().DoDamageAnimation();

    if (!Numbers().haveDamage() && action.SkillNameHas("TARIKIHONGAN")) co_await Summon();
    if (allowShowSkillEffect) co_await ShowSkillEffect();
    Say(SkillHitLine());
}

// First the barrier, with the skill's sound and effect; then the heal, without.
Routine ActionShow::ShowVarietyPart() {
    if (Numbers().SkillBase.m_SkillID != action.skill->m_SkillID) {
        action.Fighter().skipCheckHp = allowShowSkillEffect = false;
        co_return;
    }
    actor.AddNewStatus(STATUS_EFFECT_KIND_ID_BARIA);
    Say(StatusLine("badstatus_succeed", actor, STATUS_EFFECT_KIND_ID_BARIA));
    co_await battle->Pause();
}

Routine ActionShow::ShowReflection() {
    AudioSystem::PlaySe("QAV_SE_142");
    co_await Announce(BattleLine("battle_hansha", {{"skill", SkillName(action.skill->m_skillName)}}));
    RefreshActor();
    for (const auto& line : result->HostNewProperty->CheckIsNeedSkipAction(actor.GetCharacterName(), action.skill))
        Say(line);
}

Routine ActionShow::ShowSkillEffect() {
    std::string effect(Trim(action.skill->Effect_Name));
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Intelligence) {
        AudioSystem::PlaySe("QAV_SE_176");
        effect = "effect_053";
    }
    TraceCombat("Effect=>{}", effect);

    BattleProperty& target = *Target().Property;
    const bool isForAll = action.actionType == ActionType::SKILL && TargetsAll(*action.skill);
    if (action.SkillNameHas("JIBAKU")) {
        ShowEffect(effect, actor);
        actor.DoDamageAnimation();
        allowShowSkillEffect = !isForAll;
    } else if (action.UsesSkill(SKILL_BEHAVIOR_JOTAIUCHIKESHI)) {
        if (std::exchange(target.needRemoveGoodStatus, false))
            Say(LineAbout(target.RemoveGood() ? "strong_badstatus_uchikeshi" : "ineffective", Target()));
        ShowEffect(effect, Target());
    } else if (action.UsesSkill(SKILL_BEHAVIOR_RECOVERY)) {
        co_await battle->Pause();
        if (std::exchange(target.needRemoveBadStatus, false))
            Say(LineAbout(target.RemoveAllBadState() ? "recovery_badstatus" : "ineffective", Target()));
        ShowEffect(effect, Target());
    } else if (isForAll) {
        if (!effect.empty()) screen->ShowAreaEffect(effect, action.targetGroup);
        allowShowSkillEffect = false;
    } else {
        ShowEffect(effect, Target());
    }
}

std::string ActionShow::SkillHitLine() const {
    if (Numbers().HpRecover > 0) return HealLine(Target(), Numbers().HpRecover);
    if (Numbers().haveDamage()) return DamageLine(Victim(), Numbers().ElementGard ? 0 : Numbers().TotalDamage());
    if (Numbers().MpRecover >= 0) return {};
    return BattleLine("drain_concentration", {{"target", Target().GetCharacterName()}, {"cp", -Numbers().MpRecover}});
}

Routine ActionShow::Summon() {
    const EnemyRows randomPickList = actor.EnemyRow ? SummonPickList(*actor.EnemyRow) : EnemyRows{};
    if (randomPickList.empty()) co_return;

    int summonCounter = Truncate(action.skill->m_Value_1);
    const Slots& slots = battle->Field.Enemies;
    for (int place = 0; place < std::ssize(slots) && summonCounter > 0; ++place) {
        FighterSlot& slot = *slots[place];
        if (slot.IsAlive()) continue;
        AudioSystem::PlaySe("QAV_SE_171");
        slot.SetData(*DrawEvenly(randomPickList), place, battle->Field.isIkuseiMode);
        slot.Property->isSummoned = true;
        ShowEffect(std::string(Trim(action.skill->Effect_Name)), slot);
        --summonCounter;
        co_await Announce(BattleLine("monster_appear", {{"monster", slot.GetCharacterName()}}));
    }
    allowShowSkillEffect = false;
}

// ---- a miss

Routine ActionShow::ShowMiss() {
    awards->ForMiss(*result, action.actionType);
    if (Numbers().SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS) {
        const bool guarded = Target().Property->HasEffect([](const SkillState& effect) { return effect.BadStateGard; });
        co_await Announce(guarded ? LineBy("badstatus_resst", Target()) : LineAbout("badstatus_failed", Target()));
    } else {
        ForgetFaintOfMissedBlade(*result);
        Say(BattleLine(action.UsesSkill(SKILL_BEHAVIOR_INSTANT_KILL) ? "instant_kill_failed" : "attack_failed"));
        co_await battle->Pause();
    }
    co_await ShowHpCost();
    AudioSystem::PlaySe("J7_SE_201");
    co_await CheckBaria();  // a miss uses it up too
}

// ---- after either

Routine ActionShow::CheckBaria() {
    if (!std::exchange(Victim().Property->VarietySkillActive, false)) co_return;
    Victim().Property->RemoveStatus(STATUS_EFFECT_KIND_ID_BARIA);
    co_await Announce(StatusLine("strong_badstatus_clear", Victim(), STATUS_EFFECT_KIND_ID_BARIA));
}

Routine ActionShow::ShowHpCost() {
    if (Numbers().SkillHpCost < 1) co_return;
    if (action.UsesSkill(SKILL_BEHAVIOR_MOROHA_ATK)) {
        action.Fighter().skipCheckHp = false;
        Say(BattleLine("morohazashi_damage"));
        co_await battle->Pause();
    }
    RefreshActor();
    actor.DoDamageAnimation();
    co_await Announce(DamageLine(actor, Numbers().SkillHpCost));
}

Routine ActionShow::ShowEffectiveness() {
    if (!Numbers().haveDamage() || !Target().EnemyRow || action.actionType == ActionType::INCLINATIONSKILL) co_return;
    const auto& resistances = Target().EnemyRow->m_Attribute_Resistance;
    const auto listed = resistances.find(Numbers().SkillBase.m_Attribute);
    if (listed == resistances.end()) co_return;

    const float rate = listed->second;
    if (rate > 1 && result->isWeakAttackAndKizetsu && result->TargetNewProperty->IsAlive())
        co_await Announce(StatusLine("badstatus_succeed", Target(), STATUS_EFFECT_KIND_ID_KIZETSU));
    if (rate != 1) Say(BattleLine(rate > 1 ? "battle_batugun" : "battle_imaichi"));
    co_await battle->Pause();
}

void ActionShow::RefreshActor() {
    if (!std::exchange(hasUpdatedStatus, true)) actor.UpdateStatus(result->HostNewProperty.get());
}

void ActionShow::RefreshFighters() {
    actor.ShowAction(false);
    RefreshActor();
    if (!actor.IsAlive()) battle->RemoveCharacter(actor);

    // A result from before a summons tells of the one who stood there then.
    FighterSlot& target = Target();
    if (!target.Property->isSummoned) target.UpdateStatus(result->TargetNewProperty.get());
    const CharacterSkillBase* skill = action.actionType == ActionType::SKILL ? action.skill : nullptr;
    for (const auto& line : target.Property->CheckIsNeedSkipAction(target.GetCharacterName(), skill)) Say(line);
}

Routine ActionShow::ShowDefeat() {
    FighterSlot& target = Target();
    if (target.Property->isDead) {
        target.DropEffects();
        co_return co_await ShowHelpInVain();
    }
    target.CheckIsDead();
    co_await Announce(LineAbout(target.IsEnemy() ? "beat_monster" : "party_death", target));
    if (target.IsEnemy() && !battle->Field.isIkuseiMode) co_await ShowDrop();
}

// It has come too late for somebody who fell earlier in the round.
Routine ActionShow::ShowHelpInVain() {
    const CharacterSkillBase& skill = Numbers().SkillBase;
    if (skill.m_AIAttribute == SkillAIAttribute::SKILL_AI_ATTRIBUTE_HEAL) {
        Say(HealLine(Target(), action.Fighter().HealingOn(*Target().Property, skill.m_Value_1)));
        co_await battle->Pause();
    }
    co_await Announce(BattleLine("ineffective"));
}

Routine ActionShow::ShowDrop() {
    const std::optional<int> drop = GetFallenItemsList(*Target().EnemyRow);
    if (!drop) co_return;
    battle->Request->GotElements.push_back(*drop);
    co_await battle->Pause();

    if (ElementList::IsCoin(*drop)) {
        const int icon = *drop - ElementList::FirstCoin + 1;
        co_return screen->AddBattleMessage(BattleLine("battle_end_money_get", {{"money", 1}, {"icon", ""}}), icon);
    }
    const ElementList* material = ElementDataManager::Instance->GetElementByID(*drop);
    const std::string name = material ? material->ElementName() : std::to_string(*drop);
    screen->AddBattleMessage(BattleLine("battle_end_item_get", {{"item", name}, {"icon", ""}}), 0);
}

Routine ActionShow::CheckCharacterAttackerAliveMsg() {
    const bool fellByOwnBlade = action.SkillNameHas("MOROHAZASHI") && !actor.IsAlive() && &Target() != &actor;
    if (!fellByOwnBlade || actor.IsEnemy() || action.Fighter().ForceRandomAction) co_return;
    actor.CheckIsDead();
    co_await Announce(LineAbout("party_death", actor));
}

Routine ActionShow::Announce(std::string line) {
    Say(line);
    co_await Seconds(ReadingSeconds);
}

void ActionShow::ShowEffect(const std::string& name, const FighterSlot& slot) const {
    if (name.empty()) return;
    TraceCombat("Spawn Effect => {}", name);
    screen->ShowEffect(name, slot);
}
