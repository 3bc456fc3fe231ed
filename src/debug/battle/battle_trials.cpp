// Battles for played scripts, from any screen. Members are of level 20 and know a few skills.
//
//     battle GROUP [MEMBERS]   one of the board: the trainee, or that many members. With the word "anyway" also of a
//                              group that the tables lack, which the game must refuse
//     tower LEVEL [MEMBERS]    one of the menu, with its waves and missions
//     status enemy|member KIND the first of that side gets it: "status enemy POISON"
//     gauge POINTS             every member's awakening gauge
//     autoplay                 the open battle plays itself
//
// These fight many, in a hurry, outside a run. At their end they say so in the log, and the object "TrialsDone" comes.
//
//     every_row                each level of each skill, each status and each enemy
//     marathon COUNT           automatic battles of all kinds
//     climb FROM TO [STEP [MEMBERS]]   the first who have finished, in the best that the bag has, automatically on
//                              these floors; logs wins and stars
//     interruptions FRAMES     the same battle again and again, disturbed and given up that many frames later each time
#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "core/util/weighted_draw.h"
#include "debug/battle/battle_commands.h"
#include "debug/menu/script_arguments.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/flow/fight.h"
#include "game/battle/menu/qav_battle_confirm_modal.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/party/outfitting.h"
#include "game/battle/rules/battle_request.h"
#include "game/battle/rules/commands.h"
#include "game/battle/rules/targeting.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/characters/stats/skill_id.h"
#include "game/gacha/machines/trophy_and_coin_reward_modal.h"
#include "game/training/record/finished_character.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"

using enum SkillId;
using Request = std::shared_ptr<BattleData>;
using Hand = std::function<void(BattleSystem&)>;  // plays once a frame

// Gives fewer members when fewer have finished, and none when nobody has; the climb command
// refuses an empty party.
PartyMembers FinishedParty(size_t members) {
    PartyMembers party;
    for (const SaveName& name : CharacterSaves::Finished()) {
        // Asked before loading, so no save is read beyond the number wanted.
        if (party.size() == members) break;
        party.push_back(LoadFinishedCharacter(name));
        // Members are dressed one after the other, and the party handed over already holds those
        // dressed before. The order of the saves therefore decides who is served first.
        Outfitting::SetBestEquipment(*party.back(), party, BattleRecords().EquipmentBag);
    }
    return party;
}

namespace {

constexpr int UsualLevel = 20, FullParty = 4;
// The time scale at which the automatic trials run. Bout checks that it is back at 1 afterwards.
constexpr float Hurry = 10;

// ---- who fights

const CharacterSkillBase& Skill(SkillId id) { return SkillDataManager::Instance->GetSkillBySkillId(id); }

// Builds a member from nothing but a character, a level and skills. The skills go straight into
// the list of learned ones, past SetNewLeranedSkills, which RandomMember uses.
std::shared_ptr<CharacterIkuseiData> Member(int characterId, int level, const Skills& skills) {
    auto member = std::make_shared<CharacterIkuseiData>();
    member->SetIkuseiCharacter(characterId, QavIkuseiEnums::CardRarity::IKUSEI_CARD_RARITY_N);
    ApplyLevelUp(*member, {.newLevel = level});
    for (const auto* skill : skills) member->LearnedSkills.LeranedSkills.push_back(skill->GetNamePack());
    return member;
}

// Character ids are 1 to 4, each with its own row of skills: a count of 2 gives characters 1 and
// 2. A count above four gives four, as the table has no more rows.
PartyMembers UsualParty(int count) {
    static constexpr SkillId known[FullParty][3] = {
        {SKILL_ID_SEIKENDUKI_LV3, SKILL_ID_HAYABUSAGERI_LV4, SKILL_ID_CHOBOUGYO_LV2},
        {SKILL_ID_HYOSUITOUKETU_ZEN_LV3, SKILL_ID_SODENMAHI_LV2, SKILL_ID_KYOSEIMOUDOKU_LV5},
        {SKILL_ID_HATSUGENCHIRYO_LV3, SKILL_ID_TOKONCHUNYU_LV1, SKILL_ID_WANRYOKUZOZO_LV2},
        {SKILL_ID_MOROHAZASHI_LV2, SKILL_ID_MIGAWARI_LV3, SKILL_ID_GYAKURYUHUNSHA_LV1},
    };
    PartyMembers party;
    for (int i = 0; i < std::min(count, FullParty); ++i)
        party.push_back(Member(i + 1, UsualLevel, {&Skill(known[i][0]), &Skill(known[i][1]), &Skill(known[i][2])}));
    return party;
}

// The upper end of a range is not drawn, so the level is 1 to 99 and the number of skills 0 to 5.
// The skills are drawn independently, so the same one can come up twice.
std::shared_ptr<CharacterIkuseiData> RandomMember() {
    const auto ids = SkillDataManager::Instance->GetActiveSkillIDList();
    const int id = DrawEvenly(CharacterDataManager::Instance->GetCharacterListDictionary())->m_ID;
    auto member = Member(id, Random::Range(1, 100), {});
    for (int i = Random::Range(0, 6); i > 0; --i)
        member->LearnedSkills.SetNewLeranedSkills({Skill(DrawEvenly(ids)).GetNamePack()});
    return member;
}

Request Against(EnemyRows enemies, PartyMembers party) {
    return std::make_shared<BattleData>(
        BattleData{.EnemyDatas = std::move(enemies), .BattleAllieDatas = std::move(party)});
}

// ---- how they are played

void Require(bool holds, std::string_view what) {
    // Only logs: the trial goes on after a broken rule, so that one run can report several.
    if (!holds) Log::Error("after a battle: {}", what);
}

std::string Music() {
    const auto& clip = AudioSystem::Instance->Bgm->Clip();
    // No clip gives an empty name, which Bout takes to mean that there is nothing to compare.
    return clip ? clip->Name : "";
}

void AcknowledgeResult() {
    const Object& modals = *Browser::Instance->PageTop;
    // The reward goes first, and at most one button is pressed per call. Bout calls this every
    // frame, so the result gets its turn in a later one.
    if (const auto reward = modals.GetInChildren<TrophyAndCoinRewardModal>()) return reward->OKButtonClick();
    if (const auto result = modals.GetInChildren<QavBattleConfirmModal>()) result->BattleResultBtnClick();
}

// Fights it, and checks that all is left as it was.
Routine Bout(Request request, Hand hand, std::shared_ptr<bool> won = nullptr) {
    // Remembered before the fight begins, since the battle may bring music of its own.
    const std::string music = Music();
    const Promise<BattleResultData> ended = Fight(request);
    // One round per frame until the fight's promise settles. The instance is asked for anew each
    // time, as the battle appears some time after the call and may be gone before the promise
    // settles.
    while (!ended.IsSettled()) {
        const Ref<BattleSystem> battle = BattleSystem::Instance;
        // The hand gets the battle only between the arrival of its request and its finish; outside
        // of that there is nothing to play.
        if (battle && battle->Request && !battle->BattleFinished) hand(*battle);
        // Copied in every frame in which the battle exists, because it can't be asked any more
        // after the loop. The last value written is the result.
        if (battle && won) *won = battle->Result.IsBattleWin;
        AcknowledgeResult();
        co_await NextFrame();
    }
    Require(Time::Scale() == 1, "time is still scaled");
    // Waits at least one frame before asking, so that the return of the former music can begin to
    // load; then until the loading is over. Comparing names at once could still see the battle's
    // music.
    do {
        co_await NextFrame();
    } while (AudioSystem::IsLoadingBgmAssetBound);
    Require(!SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT, "the pad is still locked");
    Require(music.empty() || Music() == music, "the music has not come back");
}

void PlayAutomatically(BattleSystem& battle) {
    // Set again every frame, so a change of speed inside the battle doesn't last. The option is
    // changed only when it differs.
    Time::SetScale(Hurry);
    if (battle.CurrentOptionType != BattleOptionType::AUTO) battle.ChangeOptionType(BattleOptionType::AUTO);
}

void PlayToTheEnd(BattleSystem& battle) {
    constexpr int longest = 60;  // healers can last for ever
    // Turn 59 is still played; at 60 the battle is given up, so a trial can't hang on two sides
    // that heal faster than they hurt.
    battle.TurnCounter < longest ? PlayAutomatically(battle) : battle.GiveUp();
}

// Nobody falls, and nobody is short of CP.
void KeepFresh(const Slots& slots) {
    for (FighterSlot* slot : slots) {
        CharacterBaseProperty& stats = slot->Property->battle_property;
        // The maximum is set first because the current HP is derived from it. One point is left
        // missing, so nobody counts as unhurt.
        stats.m_hp = CharacterBaseProperty::StatLimit;
        stats.m_currentHp = stats.m_hp - 1;
        stats.m_cp = stats.GetMaxCp();
    }
}

// Makes a hand that runs every frame but calls the step once a turn, in the player's phase. With 4
// turns the step runs at counters 0, 1, 2 and 3, and at 4 the battle is given up. The counter last
// seen starts at -1 so that turn 0 counts as new, and it lives in the hand, so every call of
// ForTurns needs a fresh battle.
Hand ForTurns(int turns, Hand eachTurn) {
    return [turns, eachTurn, seen = -1](BattleSystem& battle) mutable {
        PlayAutomatically(battle);
        if (!battle.IsIn(BattleSystemStates::BattleSystemPlayerTurn) || seen == battle.TurnCounter) return;
        seen = battle.TurnCounter;
        KeepFresh(battle.Field.Living(TargetGroup::ALLIES));
        KeepFresh(battle.Field.Living(TargetGroup::ENEMY));
        seen < turns ? eachTurn(battle) : battle.GiveUp();
    };
}

// The members take turns with the skills. For a revival the last one falls first.
Hand UseEach(std::shared_ptr<Skills> skills) {
    // The list is shared with the caller, who can see afterwards what was left unused. It is
    // emptied from the back, so the skills are tried in reverse order.
    return [skills](BattleSystem& battle) {
        Time::SetScale(Hurry);
        if (battle.CurrentOptionType != BattleOptionType::MANUAL) battle.ChangeOptionType(BattleOptionType::MANUAL);
        // A skill chosen in an earlier frame may still wait for its target; the first candidate
        // will do.
        if (battle.IsChoosingTarget()) battle.SetTarget(*TargetCandidates(*battle.CurrentActionData).front());
        if (!battle.IsAllowSelectCommandAction()) return;
        // With no skills left, the round is filled up with normal attacks, and the battle is given
        // up once the stack of those who have acted is empty. The last skill thus gets the rest of
        // its round to take effect.
        if (skills->empty() && battle.CharacterActionedStack.empty()) return battle.GiveUp();

        // Before every command, so that neither spent CP nor a fallen fighter keeps the next skill
        // from being tried.
        KeepFresh(battle.Field.Living(TargetGroup::ALLIES));
        KeepFresh(battle.Field.Living(TargetGroup::ENEMY));
        if (skills->empty()) return battle.SetSelectedNormalAttack();
        if (skills->back()->m_BehaviorType == SkillBehaviorType::SKILL_BEHAVIOR_REVIVE) {
            // Must come after KeepFresh, which would fill the HP up again. The member also leaves
            // the queue of those still to act, or a fallen one would be called up for a turn.
            std::erase(battle.CharacterUnActionQueue, battle.Field.Party.back());
            battle.Field.Party.back()->Property->battle_property.SetCurrentHp(0);
        }
        // Asked right before use, with the actor's CP filled up and the revival prepared. A skill
        // that fails is logged and still taken off the list; otherwise the trial would never get
        // past it.
        Require(CanUseSkill(*battle.CurrentActionData, *skills->back()), "a skill could not be used");
        battle.SetSelectedSkill(*skills->back());
        skills->pop_back();
    };
}

void Done(const std::string& summary) {
    Log::Info(summary);
    // The object tells a waiting script that the trial is over, so it comes after the summary is
    // logged.
    Object::Create("TrialsDone");
}

// ---- the trials

Routine TryEveryRow() {
    const auto& table = *EnemyDataManager::Instance;
    const EnemyRows sparring{table.GetEnemyByID(1), table.GetEnemyByID(2)};

    auto active = std::make_shared<Skills>();
    Skills passive;
    // Active skills are used one by one as commands. Passive ones can't be chosen, so the first
    // member carries all of them through the same battle.
    for (const SkillId id : SkillDataManager::Instance->GetActiveSkillIDList()) {
        const bool isPassive = Skill(id).m_SystemType == QavIkuseiEnums::SkillInclination::SKILL_INCLINATION_PASSIVE;
        (isPassive ? passive : *active).push_back(&Skill(id));
    }
    // Counted now, because UseEach empties the active list during the battle.
    const size_t skills = active->size() + passive.size();
    PartyMembers party = UsualParty(FullParty);
    for (const auto* skill : passive) party.front()->LearnedSkills.LeranedSkills.push_back(skill->GetNamePack());
    co_await Bout(Against(sparring, party), UseEach(active));
    // Skills remain if the battle ended before every one had its turn.
    Require(active->empty(), "skills are left");

    for (const StatusEffectKind kind : GivableStatuses()) {
        // A battle of its own for each status, so that they don't mix. It is given in turn 0, to
        // the first member at level 10 and to the first enemy at level 1; turns 1 to 3 let it
        // work, and at 4 the battle is given up.
        co_await Bout(Against(sparring, UsualParty(2)), ForTurns(4, [kind](BattleSystem& battle) {
                          if (battle.TurnCounter > 0) return;
                          GiveStatus(*battle.Field.Party.front(), kind, 10);
                          GiveStatus(*battle.Field.Living(TargetGroup::ENEMY).front(), kind, 1);
                      }));
    }

    // A copy, so adding the board's enemies leaves the table as it was.
    EnemyRows enemies = table.GetEnemyDictionary();
    for (const auto* enemy : table.GetIkuseiEnemyLists()) enemies.push_back(enemy);
    // Each enemy stands alone against one member for six turns. The step does nothing, as playing
    // automatically is the whole test.
    for (const auto* enemy : enemies) co_await Bout(Against({enemy}, UsualParty(1)), ForTurns(6, [](BattleSystem&) {}));
    Done(fmt::format("tried {} skills, {} statuses and {} enemies", skills, GivableStatuses().size(), enemies.size()));
}

// Every other one is of the board, and of those every other one a story's.
Routine RunMarathon(int count) {
    // One past the highest group drawn: the range gives 0 to 20.
    constexpr int boardGroups = 21;
    for (int i = 0; i < count; ++i) {
        // One to four empty places, which the next line fills with random members.
        PartyMembers party(static_cast<size_t>(Random::Range(1, FullParty + 1)));
        std::ranges::generate(party, RandomMember);
        const int level = Random::Range(1, MissionDataManager::Instance->MaxHierarchyID + 1);
        // Built in every round, but an odd round replaces it: 0 is of the tower, 1 of the board, 2
        // of the tower, 3 of the board as a story's, and then it repeats.
        Request request = TowerLevels::BattleOf(level, party);
        if (i % 2 == 1) {
            // A battle of the board is fought by the trainee, so the first member must take that
            // place before the request is built.
            QAVUserData::Instance->IkuseiData = party.front();
            request = BoardBattleOfGroup(Random::Range(0, boardGroups), "J7_BGM_079");
        }
        QAVUserData::Instance->StoryBattle = i % 4 == 3;
        co_await Bout(request, PlayToTheEnd);
        // Takes the flag back, so that it outlives neither this battle nor the marathon, and
        // starts the music again after a story's battle.
        if (std::exchange(QAVUserData::Instance->StoryBattle, false)) AudioSystem::PlayBgm();
    }
    Done(fmt::format("fought {} battles", count));
}

// Both ends count when the step meets them: 1 to 5 by 2 fights floors 1, 3 and 5. With a start
// above the end there is no fight, and the trial is done at once.
Routine Climb(int from, int to, int step, PartyMembers party) {
    const char* dress = BattleRecords().EquipmentBag.empty() ? "plain" : "dressed";
    for (int level = from; level <= to; level += step) {
        const auto won = std::make_shared<bool>(false);
        co_await Bout(TowerLevels::BattleOf(level, party), PlayToTheEnd, won);
        // A line reads like "won dressed_by_4_005": four members on floor 5. The stars are joined
        // without a blank, so 1, 0, 1 shows as 101. The mission record is read after the battle,
        // when its result has been entered.
        Log::Info("climb: {} {}_by_{}_{:03} with battle value {}, stars {:d}", *won ? "won" : "lost", dress,
                  party.size(), level, CharacterBattleData::GetBattleValue(party),
                  fmt::join(BattleRecords().GetBattleMissionRecord(level), ""));
    }
    Done("climbed");
}

// Fights floor 1 again and again and gives up at frame 0, then one spacing later each time, until
// a battle is over before its moment comes. With a spacing of 7 the moments are 0, 7, 14 and so
// on.
Routine Interrupt(int spacing) {
    int count = 0;
    for (bool wasInTime = true; wasInTime; ++count) {
        wasInTime = false;
        const int moment = count * spacing;
        const Request request = TowerLevels::BattleOf(1, UsualParty(2));
        // The flag is captured by reference, which holds because this routine waits for the bout
        // and keeps it alive. The frame count belongs to the hand and counts its calls, so the
        // frames before the battle is ready don't count.
        co_await Bout(request, [&wasInTime, moment, frame = 0](BattleSystem& battle) mutable {
            // Frames left until giving up. After that it is negative, and none of the cases below
            // applies if the hand is called again.
            const int left = moment - frame++;
            if (left == 0) {
                wasInTime = true;
                return battle.GiveUp();
            }
            // The disturbances fall into the last nine frames. With moment 20, frames 0 to 10 play
            // automatically, 11 switches to manual, 15 changes the speed, 17 goes back to
            // automatic and 20 gives up. With moment 7 the switch to manual never comes, as the
            // countdown starts below 9.
            if (left == 5) battle.ChangeBattleSpeed(1);
            if (left == 9) battle.ChangeOptionType(BattleOptionType::MANUAL);
            if (left == 3 || (left > 9 && battle.CurrentOptionType != BattleOptionType::AUTO))
                battle.ChangeOptionType(BattleOptionType::AUTO);
            // Ends ten frames before the moment, so that the change of speed further down the
            // countdown isn't overwritten.
            if (left > 9) Time::SetScale(BattleSystem::SpeedCount);
        });
    }
    // The last battle ended before its moment, so it doesn't count: if 0 and 7 were reached and 14
    // was not, the count is 3 and the log says 2.
    Done(fmt::format("interrupted a battle at {} moments", count - 1));
}

// ---- the commands

void FightAndTell(Request request) {
    Fight(std::move(request)).Then(nullptr, [](const BattleResultData& result) {
        Log::Info("the battle was {}", result.IsBattleWin ? "won" : "lost");
    });
}

const ScriptCommand boardBattle("battle 15 4", HasNoBattle, [](Arguments& words) {
    const bool anyway = words.Have("anyway");
    // The two are read in the order written, group before members, because declarators of one line
    // are evaluated from left to right. No number for the members gives 0, which leaves the fight
    // to the trainee.
    const int group = words.Number(), members = words.NumberOr(0, 1, FullParty);
    Need(anyway || !EnemyDataManager::Instance->GetIkuseiBattleTableListByGroupId(group).empty(),
         fmt::format("there is no battle group {}", group));
    // A trainee with no HP couldn't fight, so the first of the usual party takes the place, before
    // the request is built.
    if (Trainee().Property.BaseProperty.m_hp == 0) QAVUserData::Instance->IkuseiData = UsualParty(1).front();
    const Request request = BoardBattleOfGroup(group, "J7_BGM_079");
    // Replaces the allies that the request came with.
    if (members > 0) request->IkuseiAllieDatas = UsualParty(members);
    FightAndTell(request);
});

const ScriptCommand towerBattle("tower 1 2", HasNoBattle, [](Arguments& words) {
    const int level = ReadFloor(words), members = words.NumberOr(FullParty, 1, FullParty);
    FightAndTell(TowerLevels::BattleOf(level, UsualParty(members)));
});

const ScriptCommand status("status enemy POISON", HasBattle, [](Arguments& words) {
    const std::string side = words.Word();
    Need(side == "enemy" || side == "member", "the sides are enemy and member");
    // The prefix is added to the word, so POISON stands for STATUS_EFFECT_KIND_ID_POISON.
    const auto kind = words.Named<StatusEffectKind>("STATUS_EFFECT_KIND_ID_");
    // The same list as in the debug menu, so what is left out there is refused here too.
    Need(std::ranges::count(GivableStatuses(), kind) > 0, "that status can't be given");
    const Slots living =
        BattleSystem::Instance->Field.Living(side == "enemy" ? TargetGroup::ENEMY : TargetGroup::ALLIES);
    // Needed before taking the first: a side can be empty while its battle is still open.
    Need(!living.empty(), "nobody stands on that side");
    GiveStatus(*living.front(), kind, 1);
});

// Goes over the whole party, the fallen too, and has each slot show its new value.
const ScriptCommand gauge("gauge 100", HasBattle, [](Arguments& words) {
    const int points = words.Number(0, 100);
    BattleSystem& battle = *BattleSystem::Instance;
    for (FighterSlot* member : battle.Field.Party) {
        member->Property->battle_property.m_kakusei = points;
        member->UpdateStatus();
    }
    // Commands already on offer were prepared with the old gauge, so they are prepared again, but
    // only while the player may choose, when there is a current actor to prepare them for.
    if (battle.IsAllowSelectCommandAction()) battle.battleModal->PrepareCommands(battle.CurrentActionData->Actor());
});

const ScriptCommand autoplay("autoplay", HasBattle,
                             [] { BattleSystem::Instance->ChangeOptionType(BattleOptionType::AUTO); });

void Begin(Routine trial) {
    // The sign of an earlier trial is destroyed at once, not at the end of the frame; a script
    // that waits for it would otherwise take the new trial for finished.
    if (const auto former = World::Find("TrialsDone")) DestroyNow(former.Get());
    Browser::Instance->StartRoutine(std::move(trial));
}

const ScriptCommand everyRow("every_row", IsAshore, [] { Begin(TryEveryRow()); });

// At least one battle.
const ScriptCommand marathon("marathon 2", IsAshore, [](Arguments& words) { Begin(RunMarathon(words.Number(1))); });

const ScriptCommand climb("climb 1 5", IsAshore, [](Arguments& words) {
    const int from = ReadFloor(words), to = ReadFloor(words);
    // The step is 1 unless given and never more than the last floor; the party is four unless
    // given.
    const int step = words.NumberOr(1, 1, to), members = words.NumberOr(FullParty, 1, FullParty);
    // Loaded and dressed once, so all floors are fought by the same members with the same
    // equipment.
    const PartyMembers party = FinishedParty(static_cast<size_t>(members));
    Need(!party.empty(), "nobody has finished a run");
    Begin(Climb(from, to, step, party));
});

// The spacing must be at least 1: with 0 every moment would be frame 0, which is reached each
// time, and Interrupt would never end.
const ScriptCommand interruptions("interruptions 7", IsAshore,
                                  [](Arguments& words) { Begin(Interrupt(words.Number(1, 10'000))); });

}  // namespace
