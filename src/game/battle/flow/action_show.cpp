/*
 * Works out one fighter's action and writes what the player is to see of it as a list of steps,
 * which is then played. PlayAction sets the order: Open decides the whole action and its results,
 * TellNextResult takes one result at a time, and Close tidies up; the steps of each are played
 * before the next is called. The telling methods also change the battle itself, by refreshing
 * figures, removing fighters or noting spoils, so the fighters are ahead of the screen while steps
 * play. They share the current result, and all write through FighterSlot::script, which is set
 * only during those three calls.
 */
#include "game/battle/flow/action_show.h"

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "core/util/text.h"
#include "core/util/weighted_draw.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/missions.h"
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

// Without character data, or where the weapon names nothing, the defaults of Blow stay. A critical
// blow has its own effect, and the weapon then only decides between two sounds: "QAV_SE_144" turns
// into "QAV_SE_145", any other into "QAV_SE_147".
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

// Decides the wording of the opening line only, "use_skill" or "attack_skill".
bool IsUsedRatherThanAttackedWith(const CharacterSkillBase& skill) {
    static constexpr SkillBehaviorType peaceful[] = {SKILL_BEHAVIOR_NETSUITAME, SKILL_BEHAVIOR_MIGAWARI,
                                                     SKILL_BEHAVIOR_CHOBOUGYO, SKILL_BEHAVIOR_JOTAIUCHIKESHI,
                                                     SKILL_BEHAVIOR_SHUCHUKYUSHU};
    return skill.m_SystemType == QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_VARIETY ||
           std::ranges::find(peaceful, skill.m_BehaviorType) != std::end(peaceful);
}

Blank Of(const FighterSlot& target) { return {"target", target.GetCharacterName()}; }
Blank By(const FighterSlot& attacker) { return {"attacker", attacker.GetCharacterName()}; }
Blank Named(const CharacterSkillBase& skill) { return {"skill", SkillName(skill.m_skillName)}; }
Blank Named(StatusEffectKind kind) { return {"badstatus", StatusName(kind)}; }

}  // namespace

// The actor is taken from the member, since the parameter has been moved away by then; action must
// therefore be declared before actor.
ActionShow::ActionShow(BattleSystem& battle, BattleMessage chosen)
    : battle(battle), action(std::move(chosen)), actor(action.Actor()) {}

ShowSteps ActionShow::Open() {
    ShowSteps steps;
    // Add writes to this list through the pointer, so it must be set before the first step.
    // Declared after the list, the guard is undone before the list goes.
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    TraceCombat("Action Character Name :{} |  actionType:{}", actor.GetCharacterName(), EnumName(action.actionType));
    // Returns before WorkOut, so there are no results and awards stays unset. Close returns early
    // for the same type, as ShowAction was never switched on.
    if (action.actionType == ActionType::DONOTHING) {
        if (action.Fighter().ForceRandomAction && action.Fighter().SkipAction) Announce("do_nothing", {By(actor)});
        return steps;
    }
    actor.ShowAction(true);
    WorkOut();
    // An action that failed in WorkOut has no results; it is not announced, and PlayAction goes
    // straight on to Close.
    if (HasResults()) TellOpening();
    Pause();
    return steps;
}

// A skill that the tables have got wrong costs its user the action, not the player the battle.
void ActionShow::WorkOut() {
    try {
        if (actor.IsEnemy()) EnemyAttackAction(action);
        // If this throws, nothing is assigned and the list stays empty.
        resultList = action.DoAction();
    } catch (const std::exception& error) {
        Log::Error("{}: {}", actor.GetBattleName(), error.what());
    }
    // Read before the flag is cleared below. Cut-ins count from 0 and levels from 1, so level 2
    // prepares cut-in 1, the same number TellKakusei later shows.
    const int awakening = action.Fighter().isKakusei ? action.Fighter().KakuseiLevel() : 0;
    if (awakening > 0 && actor.Data && battle.battleModal) {
        battle.battleModal->PrepareKakuseiCutIn(*actor.Data, awakening - 1);
    }
    // Cleared on the live fighter, so the awakening isn't taken for a new one next time;
    // TellResult goes by the flag in the result's own copy.
    action.Fighter().isKakusei = false;
    awards.emplace(action, resultList);
}

void ActionShow::TellOpening() {
    if (action.actionType == ActionType::INCLINATIONSKILL)
        return Announce("use_skill", {By(actor), {"skill", InclinationSkillName(actor.Inclination)}});
    // Only past this line is the skill certain to be there to be read.
    if (action.actionType != ActionType::SKILL) return Announce("attack_normal", {By(actor)});
    const char* key = IsUsedRatherThanAttackedWith(*action.skill) ? "use_skill" : "attack_skill";
    Announce(key, {By(actor), Named(*action.skill)});
}

// Must only be called while there are results, since it takes the first without looking.
ShowSteps ActionShow::TellNextResult() {
    ShowSteps steps;
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    // Asked before each result, so that a fighter stopped in the middle of a series doesn't finish
    // it. Emptying the list ends the loop in PlayAction; the steps returned may still hold the
    // line that gives the reason.
    if (CheckIsStopped()) {
        resultList.clear();
        return steps;
    }
    // Moved into the member, because the telling methods below read it from there.
    result = std::move(resultList.front());
    resultList.erase(resultList.begin());
    TellResult();
    Pause();
    return steps;
}

// A fighter who skips the action is stopped without a line. A curse stops skills only and stays in
// force, whereas SkillCancle is used up by being read; under a curse it is not even read and waits
// for later.
bool ActionShow::CheckIsStopped() {
    BattleProperty& fighter = action.Fighter();
    if (fighter.SkipAction) {
        TraceCombat("行動中止 が{}", actor.GetCharacterName());
        return true;
    }
    const bool isCursed = action.actionType == ActionType::SKILL && fighter.NoSkill;
    if (!isCursed && !std::exchange(fighter.SkillCancle, false)) return false;
    Announce(isCursed ? "curse" : "shortage_concentration", {By(actor)});
    return true;
}

void ActionShow::TellResult() {
    // The missions are told of an awakening even if the action itself is of another type.
    const ActionType type = result.HostNewProperty->isKakusei ? ActionType::KAKUSEI : action.actionType;
    awards->ForHelp();
    if (battle.Field.isIkuseiMode) {
        CheckIkuseiMission(result);
    } else {
        CheckBattleMission(result, type, battle.Request->hierarchyID, battle.MissionRecord);
    }
    // An awakening ends here: it has neither hit nor miss, and no target is refreshed.
    if (type == ActionType::KAKUSEI || action.actionType == ActionType::KAKUSEI) return TellKakusei();

    result.Landed() ? TellHit() : TellMiss();
    // Has to come before the questions below, which ask the live target whether it is alive; the
    // result's figures reach it only here.
    RefreshFighters();
    if (!Target().IsAlive()) TellDefeat();
    if (Target().Property->SkipAction || !Target().IsAlive()) battle.RemoveCharacter(Target());
    CheckCharacterAttackerAliveMsg();
}

ShowSteps ActionShow::Close() {
    ShowSteps steps;
    if (action.actionType == ActionType::DONOTHING) return steps;
    const ForNow writing(nullptr, FighterSlot::script, &steps);
    actor.ShowAction(false);
    // The lists are copied for the loop, but they hold pointers, so the real fighters are asked:
    // both sides, not just this action's targets.
    for (const Slots& side : {battle.Field.Party, battle.Field.Enemies}) {
        for (FighterSlot* slot : side) {
            if (slot->IsFallen()) slot->CheckIsDead();
        }
    }
    Pause();
    return steps;
}

// ---- the awakening

void ActionShow::TellKakusei() {
    const int level = action.Fighter().KakuseiLevel();
    // At level 0 there is no cut-in to show, only the line.
    if (level >= 1) {
        PlaySound("J7_SE_227");
        Add({.kind = ShowStep::CutIn, .slot = &actor, .value = level - 1});
    }
    Say("kakusei", {By(actor)});
    RefreshActor();
}

// ---- a hit

void ActionShow::TellHit() {
    awards->ForHit(result, action.actionType);
    action.actionType == ActionType::ATTACK ? TellNormalHit() : TellSkillHit();
    CheckBaria();
    // The pause parts the damage dealt from the user's own loss and is needed only if TellHpCost
    // is going to tell one.
    if (Numbers().SkillHpCost >= 1) Pause();
    TellHpCost();
    TellEffectiveness();
}

void ActionShow::TellNormalHit() {
    if (result.isCriticalDamage) {
        Say("critical_attack");
        Pause();
    }
    const Blow blow = BlowOf(actor, result.isCriticalDamage);
    PlaySound(blow.sound);
    Target().DoDamageAnimation();
    ShowEffect(blow.effect, &Target());
    TellDamage();
}

void ActionShow::TellSkillHit() {
    const CharacterSkillBase& skill = Numbers().SkillBase;
    if (skill.m_SkillID != action.skill->m_SkillID) return TellSkillNumbers();  // the heal that follows the barrier
    // This inclination skill puts the barrier on its user before its effect and numbers are told.
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Variety) {
        actor.AddNewStatus(STATUS_EFFECT_KIND_ID_BARIA);
        Say("badstatus_succeed", {Of(actor), Named(STATUS_EFFECT_KIND_ID_BARIA)});
        Pause();
    }
    const std::string sound(Trim(action.skill->Se_Name));
    // A name of fewer than two characters counts as none. After an effect for all, the flag keeps
    // the sound from being repeated for each further target.
    if (allowShowSkillEffect && sound.size() >= 2) PlaySound(sound);
    if (IsReflected(result)) TellReflection();
    // A bad status shakes its victim even without damage.
    if (Numbers().haveDamage() || skill.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS)
        Victim().DoDamageAnimation();
    if (allowShowSkillEffect) TellSkillEffect();
    TellSkillNumbers();
}

void ActionShow::TellReflection() {
    PlaySound("QAV_SE_142");
    Announce("battle_hansha", {Named(*action.skill)});
    RefreshActor();
    Say(result.HostNewProperty->CheckIsNeedSkipAction(actor.GetCharacterName(), action.skill));
}

void ActionShow::TellSkillEffect() {
    // If nobody can be called, the skill goes on and shows its effect like any other.
    if (action.SkillNameHas("TARIKIHONGAN") && Summon()) return;
    std::string effect(Trim(action.skill->Effect_Name));
    if (action.actionType == ActionType::INCLINATIONSKILL && actor.Inclination == InclinationType::Intelligence) {
        PlaySound("QAV_SE_176");
        effect = "effect_053";
    }
    TraceCombat("Effect=>{}", effect);
    const bool isDispel = action.UsesSkill(SKILL_BEHAVIOR_JOTAIUCHIKESHI);
    if (isDispel || action.UsesSkill(SKILL_BEHAVIOR_RECOVERY)) {
        isDispel ? TellDispel() : TellCure();
        // Dispels and cures leave allowShowSkillEffect alone, so with several targets each gets
        // the effect and a line of its own.
        return ShowEffect(effect, &Target());
    }
    const bool isForAll = action.actionType == ActionType::SKILL && TargetsAll(*action.skill);
    // One effect covers the whole group. With three targets the first result shows it, and the
    // second and third bring only their numbers.
    allowShowSkillEffect = !isForAll;
    if (!action.SkillNameHas("JIBAKU")) return ShowEffect(effect, isForAll ? nullptr : &Target());
    // Here the effect belongs on the user, who is shaken too, rather than on the target.
    ShowEffect(effect, &actor);
    actor.DoDamageAnimation();
}

void ActionShow::TellDispel() {
    if (Numbers().skillState->effectRemove != EFFECT_REMOVE_GOOD) return;
    // The removal itself happens here, in the condition, and its outcome picks the line.
    Say(Target().Property->RemoveGood() ? "strong_badstatus_uchikeshi" : "ineffective", {Of(Target())});
}

void ActionShow::TellCure() {
    Pause();
    // The pause above comes in any case, the line only if the skill removes bad states.
    if (Numbers().skillState->effectRemove != EFFECT_REMOVE_BAD) return;
    Say(Target().Property->RemoveAllBadState() ? "recovery_badstatus" : "ineffective", {Of(Target())});
}

void ActionShow::TellSkillNumbers() {
    // Only the first that applies is told: healing, then damage, then drained concentration. The
    // last is stored as a loss, so an MpRecover of -5 is told as 5.
    if (Numbers().HpRecover > 0) return Say("heal", {Of(Target()), {"heal", Numbers().HpRecover}});
    if (Numbers().haveDamage()) return TellDamage();
    if (Numbers().MpRecover < 0) Say("drain_concentration", {Of(Target()), {"cp", -Numbers().MpRecover}});
}

void ActionShow::TellDamage() {
    // A guarded element is told as 0 damage, whatever the total says.
    Say("damage", {Of(Victim()), {"damage", Numbers().ElementGard ? 0 : Numbers().TotalDamage()}});
}

// False when nobody follows the call.
bool ActionShow::Summon() {
    const EnemyRows randomPickList = actor.EnemyRow ? SummonPickList(*actor.EnemyRow) : EnemyRows{};
    if (randomPickList.empty()) return false;

    // Set only once it is certain that there is somebody to call, because otherwise the skill's
    // ordinary effect must still show.
    allowShowSkillEffect = false;
    int summonCounter = Truncate(action.skill->m_Value_1);
    const Slots& slots = battle.Field.Enemies;
    // Fills places from the front and skips the living. With a value of 2 and only the first place
    // alive, the second and third get newcomers. If all are alive nobody comes, yet the call still
    // counts as done.
    for (int place = 0; place < std::ssize(slots) && summonCounter > 0; ++place) {
        FighterSlot& slot = *slots[place];
        if (slot.IsAlive()) continue;
        PlaySound("QAV_SE_171");
        // Each place draws from the full list, so the same enemy can come more than once.
        slot.SetData(*DrawEvenly(randomPickList), place, battle.Field.isIkuseiMode);
        // Remembered for RefreshFighters, which must not give a newcomer the figures of the one
        // who stood there before.
        summoned.push_back(&slot);
        ShowEffect(std::string(Trim(action.skill->Effect_Name)), &slot);
        --summonCounter;
        Announce("monster_appear", {{"monster", slot.GetCharacterName()}});
    }
    return true;
}

// ---- a miss

void ActionShow::TellMiss() {
    awards->ForMiss(result, action.actionType);
    // A bad status tells resistance and plain failure apart. An inclination skill that misses gets
    // no line here, only the cost, sound and barrier below.
    if (Numbers().SkillBase.m_Attribute == SkillAttribute::SKILL_ATTRIBUTE_BAD_STATUS) {
        const bool guarded = Target().Property->HasEffect([](const SkillState& effect) { return effect.BadStateGard; });
        guarded ? Announce("badstatus_resst", {By(Target())}) : Announce("badstatus_failed", {Of(Target())});
    } else if (action.actionType != ActionType::INCLINATIONSKILL) {
        ForgetFaintOfMissedBlade(result);
        Say(action.UsesSkill(SKILL_BEHAVIOR_INSTANT_KILL) ? "instant_kill_failed" : "attack_failed");
        Pause();
    }
    TellHpCost();
    PlaySound("J7_SE_201");
    CheckBaria();  // a miss uses it up too
}

// ---- after either

void ActionShow::CheckBaria() {
    // Reading the flag clears it, so each use of the barrier is told once.
    if (!std::exchange(Victim().Property->VarietySkillActive, false)) return;
    Victim().Property->RemoveStatus(STATUS_EFFECT_KIND_ID_BARIA);
    Announce("strong_badstatus_clear", {Of(Victim()), Named(STATUS_EFFECT_KIND_ID_BARIA)});
}

void ActionShow::TellHpCost() {
    if (Numbers().SkillHpCost < 1) return;
    if (action.UsesSkill(SKILL_BEHAVIOR_MOROHA_ATK)) {
        Say("morohazashi_damage");
        Pause();
    }
    // The figures are refreshed ahead of the line, so that the loss shows together with its
    // number.
    RefreshActor();
    actor.DoDamageAnimation();
    Announce("damage", {Of(actor), {"damage", Numbers().SkillHpCost}});
}

void ActionShow::TellEffectiveness() {
    // Resistances stand in the enemy tables, so this has nothing to say about party members.
    if (!Numbers().haveDamage() || !Target().EnemyRow || action.actionType == ActionType::INCLINATIONSKILL) return;
    const auto& resistances = Target().EnemyRow->m_Attribute_Resistance;
    const auto listed = resistances.find(Numbers().SkillBase.m_Attribute);
    if (listed == resistances.end()) return;

    const float rate = listed->second;
    // Told before the remark on the weakness, and only if the target survives this result. With a
    // rate of 1.5 both lines can follow each other.
    if (rate > 1 && result.isWeakAttackAndKizetsu && result.TargetNewProperty->IsAlive())
        Announce("badstatus_succeed", {Of(Target()), Named(STATUS_EFFECT_KIND_ID_KIZETSU)});
    // Above 1 is a weakness, below 1 a resistance: 1.5 gives "battle_batugun", 0.5
    // "battle_imaichi". A listed rate of exactly 1 says nothing and only pauses.
    if (rate != 1 && !IsReflected(result)) Say(rate > 1 ? "battle_batugun" : "battle_imaichi");
    Pause();
}

// Figures that have been shown already show nothing new.
void ActionShow::RefreshActor() { actor.UpdateStatus(result.HostNewProperty.get()); }

void ActionShow::RefreshFighters() {
    actor.ShowAction(false);
    RefreshActor();
    if (!actor.IsAlive()) battle.RemoveCharacter(actor);

    FighterSlot& target = Target();
    const bool isNewcomer = IsAmong(summoned, target);  // in the place of whom the result is about
    // Of a series, only the first hit fell on the live fighter.
    if (!isNewcomer && result.TargetNewProperty->GotDamageValue >= 1) target.Property->isOnDamage = true;
    // A newcomer gets no figures from the result, which still describes the fighter replaced.
    target.UpdateStatus(isNewcomer ? nullptr : result.TargetNewProperty.get());
    // CheckIsNeedSkipAction hears of a skill only for an ordinary one; attacks and inclination
    // skills pass null.
    const CharacterSkillBase* skill = action.actionType == ActionType::SKILL ? action.skill : nullptr;
    Say(target.Property->CheckIsNeedSkipAction(target.GetCharacterName(), skill));
}

void ActionShow::TellDefeat() {
    FighterSlot& target = Target();
    // Already marked as dead by an earlier blow: there is no second line of defeat and no second
    // drop.
    if (target.Property->isDead) {
        target.DropEffects();
        return TellHelpInVain();
    }
    target.CheckIsDead();
    Announce(target.IsEnemy() ? "beat_monster" : "party_death", {Of(target)});
    const bool isInArena = battle.Request->hierarchyID > LastTowerLevel;  // where nothing is to be had
    if (target.IsEnemy() && !battle.Field.isIkuseiMode && !isInArena) TellDrop();
}

// It has come too late for somebody who fell earlier in the round.
void ActionShow::TellHelpInVain() {
    const CharacterSkillBase& skill = Numbers().SkillBase;
    if (skill.m_AIAttribute == SkillAIAttribute::SKILL_AI_ATTRIBUTE_HEAL) {
        // Worked out anew for the line, not taken from the result.
        const int heal = action.Fighter().HealingOn(*Target().Property, skill.m_Value_1);
        Say("heal", {Of(Target()), {"heal", heal}});
        Pause();
    }
    Announce("ineffective");
}

void ActionShow::TellDrop() {
    // Needs an enemy's row, which is why TellDefeat asks for an enemy first.
    const std::optional<int> drop = GetFallenItemsList(*Target().EnemyRow);
    if (!drop) return;
    // Noted before any line is written, so the spoils don't depend on what is shown.
    battle.Request->GotElements.push_back(*drop);
    Pause();

    if (ElementList::IsCoin(*drop)) {
        // Coin icons count from 1: FirstCoin has icon 1, the next coin 2. Materials below pass 0.
        const int icon = *drop - ElementList::FirstCoin + 1;
        return Say("battle_end_money_get", {{"money", 1}, {"icon", ""}}, icon);
    }
    const ElementList* material = ElementDataManager::Instance->GetElementByID(*drop);
    // A material missing from the tables is told by its number instead of a name.
    const std::string name = material ? material->ElementName() : std::to_string(*drop);
    Say("battle_end_item_get", {{"item", name}, {"icon", ""}}, 0);
}

void ActionShow::CheckCharacterAttackerAliveMsg() {
    // If the user was the target too, TellDefeat has already told the fall, so it is left out
    // here.
    const bool fellByOwnBlade = action.SkillNameHas("MOROHAZASHI") && !actor.IsAlive() && &Target() != &actor;
    if (!fellByOwnBlade || actor.IsEnemy() || action.Fighter().ForceRandomAction) return;
    actor.CheckIsDead();
    Announce("party_death", {Of(actor)});
}

// ---- the list

void ActionShow::Add(ShowStep step) { FighterSlot::script->push_back(std::move(step)); }
void ActionShow::Pause() { Add({.kind = ShowStep::Pause}); }
void ActionShow::PlaySound(const std::string& name) { Add({.kind = ShowStep::Sound, .text = name}); }

// Adds the line without time to read it; Announce is the same with a wait of ReadingSeconds after
// it.
void ActionShow::Say(const std::string& key, std::initializer_list<Blank> blanks, int icon) {
    Add({.kind = ShowStep::Line, .text = BattleLine(key, blanks), .value = icon});
}

void ActionShow::Say(const BattleLines& lines) {
    for (const std::string& line : lines) Add({.kind = ShowStep::Line, .text = line, .value = BattleScreen::NoIcon});
}

void ActionShow::Announce(const std::string& key, std::initializer_list<Blank> blanks) {
    Say(key, blanks);
    Add({.kind = ShowStep::Read});
}

void ActionShow::ShowEffect(const std::string& name, FighterSlot* slot) const {
    // Tables may leave the effect empty, and then no step is written.
    if (name.empty()) return;
    TraceCombat("Spawn Effect => {}", name);
    // Without a slot the effect is for an area, and the value carries the target group, which Show
    // turns back.
    Add({.kind = ShowStep::Effect,
         .slot = slot,
         .text = name,
         .value = slot ? 0 : static_cast<int>(action.targetGroup)});
}

// ---- what is seen of it

namespace {

// Takes the steps by value: the callers pass temporaries, and the coroutine needs the list beyond
// its first wait.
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
            // The remaining kinds are left to the fighter's slot, so a step of such a kind must
            // name one.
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
        // The next result is told only after the steps of the last have been played, so
        // CheckIsStopped sees the fighter as he is by then.
        co_await Show(battle, show.TellNextResult());
    }
    co_await Show(battle, show.Close());
}
