#include "game/battle/flow/action_show.h"

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "core/util/weighted_draw.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/spoils.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/characters/combat/combat_log.h"
#include "game/training/record/character_ikusei_data.h"

using enum SkillBehaviorType;
using enum StatusEffectKind;
using enum QavIkuseiEnums::EffectRemove;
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

ActionShow::ActionShow(BattleSystem& battle, BattleMessage chosen)
    : battle(battle), action(std::move(chosen)), actor(action.Actor()) {}

ShowSteps ActionShow::Open() {
    ShowSteps steps;
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    TraceCombat("Action Character Name :{} |  actionType:{}", actor.GetCharacterName(), EnumName(action.actionType));
    if (action.actionType == ActionType::DONOTHING) {
        if (action.Fighter().ForceRandomAction && action.Fighter().SkipAction) Announce(LineBy("do_nothing", actor));
        return steps;
    }
    actor.ShowAction(true);
    WorkOut();
    if (HasResults()) Announce(OpeningLine());
    Pause();
    return steps;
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

ShowSteps ActionShow::TellNextResult() {
    ShowSteps steps;
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    BattleProperty& fighter = action.Fighter();
    if (fighter.SkipAction) {
        TraceCombat("行動中止 が{}", actor.GetCharacterName());
        resultList.clear();
    } else if (action.actionType == ActionType::SKILL && fighter.NoSkill) {
        Announce(LineBy("curse", actor));
        resultList.clear();
    } else if (std::exchange(fighter.SkillCancle, false)) {
        Announce(LineBy("shortage_concentration", actor));
        resultList.clear();
    } else {
        result = std::move(resultList.front());
        resultList.erase(resultList.begin());
        ShowResult();
        Pause();
    }
    return steps;
}

void ActionShow::ShowResult() {
    const ActionType type = result.HostNewProperty->isKakusei ? ActionType::KAKUSEI : action.actionType;
    awards->ForHelp();
    if (battle.Field.isIkuseiMode) {
        CheckIkuseiMission(result);
    } else {
        CheckBattleMission(result, type, battle.Request->hierarchyID, battle.MissionRecord);
    }
    if (type == ActionType::KAKUSEI || action.actionType == ActionType::KAKUSEI) return ShowKakusei();

    (result.Landed() ? ShowHit() : ShowMiss());
    RefreshFighters();
    if (!Target().IsAlive()) ShowDefeat();
    if (Target().Property->SkipAction || !Target().IsAlive()) battle.RemoveCharacter(Target());
    CheckCharacterAttackerAliveMsg();
}

ShowSteps ActionShow::Close() {
    ShowSteps steps;
    if (action.actionType == ActionType::DONOTHING) return steps;
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    actor.ShowAction(false);
    for (const Slots& side : {battle.Field.Party, battle.Field.Enemies}) {
        for (FighterSlot* slot : side) {
            if (slot->IsFallen()) slot->CheckIsDead();
        }
    }
    Pause();
    return steps;
}

// ---- the awakening

void ActionShow::ShowKakusei() {
    const int level = action.Fighter().KakuseiLevel();
    if (level >= 1) {
        Sound("J7_SE_227");
        Add({.kind = ShowStep::CutIn, .slot = &actor, .value = level - 1});
    }
    Say(LineBy("kakusei", actor));
    RefreshActor();
}

// ---- a hit

void ActionShow::ShowHit() {
    awards->ForHit(result, action.actionType);
    (action.actionType == ActionType::ATTACK ? ShowNormalHit() : ShowSkillHit());
    CheckBaria();
    if (Numbers().SkillHpCost >= 1) Pause();
    ShowHpCost();
    ShowEffectiveness();
}

void ActionShow::ShowNormalHit() {
    if (result.isCriticalDamage) {
        Say(BattleLine("critical_attack"));
        Pause();
    }
    const Blow blow = BlowOf(actor, result.isCriticalDamage);
    Sound(blow.sound);
    Target().DoDamageAnimation();
    ShowEffect(blow.effect, Target());
    Say(DamageLine(Target(), Numbers().ElementGard ? 0 : Numbers().TotalDamage()));
}

void ActionShow::ShowSkillHit() {
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Variety)
        ShowVarietyPart();
    const std::string sound(Trim(action.skill->Se_Name));
    if (allowShowSkillEffect && sound.size() >= 2) Sound(sound);

    if (IsReflected(result)) ShowReflection();
    const bool givesBadStatus = Numbers().SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS;
    if (Numbers().haveDamage() || givesBadStatus) Victim().DoDamageAnimation();

    if (!Numbers().haveDamage() && action.SkillNameHas("TARIKIHONGAN")) Summon();
    if (allowShowSkillEffect) ShowSkillEffect();
    Say(SkillHitLine());
}

// First the barrier, with the skill's sound and effect; then the heal, without.
void ActionShow::ShowVarietyPart() {
    if (Numbers().SkillBase.m_SkillID != action.skill->m_SkillID) {
        allowShowSkillEffect = false;
        return;
    }
    actor.AddNewStatus(STATUS_EFFECT_KIND_ID_BARIA);
    Say(StatusLine("badstatus_succeed", actor, STATUS_EFFECT_KIND_ID_BARIA));
    Pause();
}

void ActionShow::ShowReflection() {
    Sound("QAV_SE_142");
    Announce(BattleLine("battle_hansha", {{"skill", SkillName(action.skill->m_skillName)}}));
    RefreshActor();
    for (const auto& line : result.HostNewProperty->CheckIsNeedSkipAction(actor.GetCharacterName(), action.skill))
        Say(line);
}

void ActionShow::ShowSkillEffect() {
    std::string effect(Trim(action.skill->Effect_Name));
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Intelligence) {
        Sound("QAV_SE_176");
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
        if (Numbers().skillState->effectRemove == EFFECT_REMOVE_GOOD)
            Say(LineAbout(target.RemoveGood() ? "strong_badstatus_uchikeshi" : "ineffective", Target()));
        ShowEffect(effect, Target());
    } else if (action.UsesSkill(SKILL_BEHAVIOR_RECOVERY)) {
        Pause();
        if (Numbers().skillState->effectRemove == EFFECT_REMOVE_BAD)
            Say(LineAbout(target.RemoveAllBadState() ? "recovery_badstatus" : "ineffective", Target()));
        ShowEffect(effect, Target());
    } else if (isForAll) {
        if (!effect.empty())
            Add({.kind = ShowStep::Effect, .text = effect, .value = static_cast<int>(action.targetGroup)});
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

void ActionShow::Summon() {
    const EnemyRows randomPickList = actor.EnemyRow ? SummonPickList(*actor.EnemyRow) : EnemyRows{};
    if (randomPickList.empty()) return;

    int summonCounter = Truncate(action.skill->m_Value_1);
    const Slots& slots = battle.Field.Enemies;
    for (int place = 0; place < std::ssize(slots) && summonCounter > 0; ++place) {
        FighterSlot& slot = *slots[place];
        if (slot.IsAlive()) continue;
        Sound("QAV_SE_171");
        slot.SetData(*DrawEvenly(randomPickList), place, battle.Field.isIkuseiMode);
        ShowEffect(std::string(Trim(action.skill->Effect_Name)), slot);
        --summonCounter;
        Announce(BattleLine("monster_appear", {{"monster", slot.GetCharacterName()}}));
    }
    allowShowSkillEffect = false;
}

// ---- a miss

void ActionShow::ShowMiss() {
    awards->ForMiss(result, action.actionType);
    if (Numbers().SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS) {
        const bool guarded = Target().Property->HasEffect([](const SkillState& effect) { return effect.BadStateGard; });
        Announce(guarded ? LineBy("badstatus_resst", Target()) : LineAbout("badstatus_failed", Target()));
    } else {
        ForgetFaintOfMissedBlade(result);
        Say(BattleLine(action.UsesSkill(SKILL_BEHAVIOR_INSTANT_KILL) ? "instant_kill_failed" : "attack_failed"));
        Pause();
    }
    ShowHpCost();
    Sound("J7_SE_201");
    CheckBaria();  // a miss uses it up too
}

// ---- after either

void ActionShow::CheckBaria() {
    if (!std::exchange(Victim().Property->VarietySkillActive, false)) return;
    Victim().Property->RemoveStatus(STATUS_EFFECT_KIND_ID_BARIA);
    Announce(StatusLine("strong_badstatus_clear", Victim(), STATUS_EFFECT_KIND_ID_BARIA));
}

void ActionShow::ShowHpCost() {
    if (Numbers().SkillHpCost < 1) return;
    if (action.UsesSkill(SKILL_BEHAVIOR_MOROHA_ATK)) {
        Say(BattleLine("morohazashi_damage"));
        Pause();
    }
    RefreshActor();
    actor.DoDamageAnimation();
    Announce(DamageLine(actor, Numbers().SkillHpCost));
}

void ActionShow::ShowEffectiveness() {
    if (!Numbers().haveDamage() || !Target().EnemyRow || action.actionType == ActionType::INCLINATIONSKILL) return;
    const auto& resistances = Target().EnemyRow->m_Attribute_Resistance;
    const auto listed = resistances.find(Numbers().SkillBase.m_Attribute);
    if (listed == resistances.end()) return;

    const float rate = listed->second;
    if (rate > 1 && result.isWeakAttackAndKizetsu && result.TargetNewProperty->IsAlive())
        Announce(StatusLine("badstatus_succeed", Target(), STATUS_EFFECT_KIND_ID_KIZETSU));
    if (rate != 1) Say(BattleLine(rate > 1 ? "battle_batugun" : "battle_imaichi"));
    Pause();
}

void ActionShow::RefreshActor() {
    actor.UpdateStatus(result.HostNewProperty.get());
}

void ActionShow::RefreshFighters() {
    actor.ShowAction(false);
    RefreshActor();
    if (!actor.IsAlive()) battle.RemoveCharacter(actor);

    FighterSlot& target = Target();
    target.UpdateStatus(result.TargetNewProperty.get());
    const CharacterSkillBase* skill = action.actionType == ActionType::SKILL ? action.skill : nullptr;
    for (const auto& line : target.Property->CheckIsNeedSkipAction(target.GetCharacterName(), skill)) Say(line);
}

void ActionShow::ShowDefeat() {
    FighterSlot& target = Target();
    if (target.Property->isDead) {
        target.DropEffects();
        return ShowHelpInVain();
    }
    target.CheckIsDead();
    Announce(LineAbout(target.IsEnemy() ? "beat_monster" : "party_death", target));
    if (target.IsEnemy() && !battle.Field.isIkuseiMode) ShowDrop();
}

// It has come too late for somebody who fell earlier in the round.
void ActionShow::ShowHelpInVain() {
    const CharacterSkillBase& skill = Numbers().SkillBase;
    if (skill.m_AIAttribute == SkillAIAttribute::SKILL_AI_ATTRIBUTE_HEAL) {
        Say(HealLine(Target(), action.Fighter().HealingOn(*Target().Property, skill.m_Value_1)));
        Pause();
    }
    Announce(BattleLine("ineffective"));
}

void ActionShow::ShowDrop() {
    const std::optional<int> drop = GetFallenItemsList(*Target().EnemyRow);
    if (!drop) return;
    battle.Request->GotElements.push_back(*drop);
    Pause();

    if (ElementList::IsCoin(*drop)) {
        const int icon = *drop - ElementList::FirstCoin + 1;
        return Say(BattleLine("battle_end_money_get", {{"money", 1}, {"icon", ""}}), icon);
    }
    const ElementList* material = ElementDataManager::Instance->GetElementByID(*drop);
    const std::string name = material ? material->ElementName() : std::to_string(*drop);
    Say(BattleLine("battle_end_item_get", {{"item", name}, {"icon", ""}}), 0);
}

void ActionShow::CheckCharacterAttackerAliveMsg() {
    const bool fellByOwnBlade = action.SkillNameHas("MOROHAZASHI") && !actor.IsAlive() && &Target() != &actor;
    if (!fellByOwnBlade || actor.IsEnemy() || action.Fighter().ForceRandomAction) return;
    actor.CheckIsDead();
    Announce(LineAbout("party_death", actor));
}

void ActionShow::Say(const std::string& line, int icon) {
    if (!line.empty()) Add({.kind = ShowStep::Line, .text = line, .value = icon});
}

void ActionShow::Announce(const std::string& line) {
    Say(line);
    Add({.kind = ShowStep::Read});
}

void ActionShow::ShowEffect(const std::string& name, FighterSlot& slot) {
    if (name.empty()) return;
    TraceCombat("Spawn Effect => {}", name);
    Add({.kind = ShowStep::Effect, .slot = &slot, .text = name});
}

// ---- what is seen of it

namespace {

Routine Show(Ref<BattleSystem> battle, ShowSteps steps) {
    const Ref<BattleScreen> screen = battle->battleModal;
    for (const ShowStep& step : steps) {
        switch (step.kind) {
            case ShowStep::Line: screen->AddBattleMessage(step.text, step.value); break;
            case ShowStep::Sound: AudioSystem::PlaySe(step.text); break;
            case ShowStep::Effect:
                step.slot ? screen->ShowEffect(step.text, *step.slot)
                          : screen->ShowAreaEffect(step.text, static_cast<TargetGroup>(step.value));
                break;
            case ShowStep::CutIn: co_await screen->ShowKakuseiCutIn(step.slot->Data, step.value); break;
            case ShowStep::Read: co_await Seconds(ReadingSeconds); break;
            case ShowStep::Pause: co_await battle->Pause(); break;
            default: step.slot->Perform(step);
        }
    }
}

}  // namespace

Routine PlayAction(Ref<BattleSystem> battle, BattleMessage action) {
    ActionShow show(*battle, std::move(action));
    co_await Show(battle, show.Open());
    while (show.HasResults()) {
        co_await battle->WaitForDialogs();
        co_await Show(battle, show.TellNextResult());
    }
    co_await Show(battle, show.Close());
}
