// Whole battles behind a screen that only takes notes.
#include "audio/audio_system.h"
#include "engine/services/preferences.h"
#include "game/battle/flow/battle_system.h"
#include "game/battle/rules/targeting.h"
#include "game/characters/stats/card_id.h"
#include "save/qav_option_data_manager.h"
#include "tests/game/characters/combat/combat_fixture.h"
#include "tests/ui/ui_fixture.h"
#include "ui/dialogs/yes_no_dialogue_modal.h"

using States = BattleSystemStates;

// Answers the battle's questions from plain fields and notes what it is told to show. What shows
// something goes through Try first, so a call that fails leaves no note. The queries and DOCLOSE
// do not, which means that closing cannot fail and is counted even in the tests with errors.
class NotingScreen : public Component, public BattleScreen {
public:
    Lines log, effects;
    std::vector<int> banners, cutIns;
    Slots targets;
    bool hasDialog = false;
    int closings = 0;
    int callsUntilError = -1;  // of those that show something

    // Loading takes 0.2 seconds of game time, so the battle has to wait for it as it would for a
    // real screen.
    bool IsLoadEnd() const override { return Time::Now() > loadedAt; }
    bool IsDialogOpen() const override { return hasDialog; }
    bool IsEncounterOpen() const override { return false; }
    void ShowWaveBanner(int wave) override { Try(), banners.push_back(wave); }
    bool IsWaveBannerOpen() const override { return false; }
    void PlayIn() override { Try(); }
    void ShowOptionType(BattleOptionType, bool) override { Try(); }
    void ShowSpeed(int) override { Try(); }
    void PrepareCommands(const FighterSlot&) override { Try(); }
    void OfferCommands(bool) override { Try(); }
    void ConnandGroupPlayOut() override { Try(); }
    void CloseSkillList() override { Try(); }
    void ShowKakuseiChosen(bool) override { Try(); }
    void PrepareKakuseiCutIn(const CharacterIkuseiData&, int) override { Try(); }
    void ShowTargets(const Slots& candidates) override { Try(), targets = candidates; }
    void HideTargets() override { Try(), targets.clear(); }
    void OnCommandGiven() override { Try(); }
    void AddBattleMessage(const std::string& text, int) override {
        Try();
        // Empty texts are left out, so the tests can compare the log line by line.
        if (!text.empty()) log.push_back(text);
    }
    void ClearBattleLogMessage(bool) override { Try(); }
    void ShowBattleLog(bool) override { Try(); }
    // An effect on one fighter is noted by the fighter's name and one on an area by the name of
    // the group, which keeps the two apart in one list.
    void ShowEffect(const std::string&, const FighterSlot& target) override {
        Try(), effects.push_back(target.GetBattleName());
    }
    void ShowAreaEffect(const std::string&, TargetGroup group) override {
        Try(), effects.emplace_back(EnumName(group));
    }
    // An empty routine gives the battle nothing to wait for.
    Routine ShowKakuseiCutIn(std::shared_ptr<CharacterIkuseiData>, int strength) override {
        Try(), cutIns.push_back(strength);
        return {};
    }
    void StopInput() override { Try(); }
    Routine DoHideBattleModal() override { return Try(), Routine(); }
    std::shared_ptr<Sprite> JinkiCutIn(int) const override { return nullptr; }
    void DOCLOSE(bool) override { ++closings; }

private:
    // Counts down and throws on the call that finds 0. Set to 2, it lets two calls pass, throws on
    // the third and is then negative, so later calls pass again. The starting value of -1 never
    // gets to 0.
    void Try() {
        if (callsUntilError-- == 0) throw std::runtime_error("the screen fails once");
    }

    double loadedAt = Time::Now() + 0.2;
};
DESCRIBE(NotingScreen) { c.Base<Component>(); }

// Stands in for every dialog, and is gone in the next frame.
class PassingDialog : public Modal {
public:
    // Static, because a dialog is gone before a test can look at it. It has to be cleared between
    // battles that are compared.
    static inline Lines shown;

    void OnActivateWidget(ModalOptionPtr option) override {
        // The cast gives null for options of another type. A yes-no dialog is noted by its message
        // and any other by its page, hence lists such as "CutInModal", "msg_obtain_fragment".
        const auto* notice = std::any_cast<YesNoDialogueOption>(&option->Param);
        shown.push_back(notice ? notice->Message : option->Uri.page);
        ModalResult = true;
    }
    // The browser knows the dialog by its page, while the object made from the template bears
    // "(Clone)" after it.
    void OnFrame() override { Browser::CloseModal(Replace(GetObject().Name, "(Clone)", "")); }
};
DESCRIBE(PassingDialog) { c.Base<Modal>(); }

class BattleFlowTest : public CombatFixture {
protected:
    // A second fixture as a member, which brings the interface along without a second base class.
    struct Interface : UiFixture {
        Interface() {
            for (const char* name : {"YesNoDialogueModal", "CutInModal", "CharacterStatusChangeModal"})
                AddTemplate<PassingDialog>(nullptr, name);
        }
        // The test framework leaves this pure virtual, and without a body the struct could not be
        // a member.
        void TestBody() override {}
    };

    // It does 1 with each hit.
    static constexpr Stats Harmless{.m_hp = 900, .m_lck = 900};

    BattleFlowTest() {
        AudioSystem::UseAssetboundleFile = false;
        const auto sound = Object::Create("Sound");
        sound->Add<AudioSystem>()->Bgm = sound->Add<AudioSource>();
        MirelManager::Instance().InitMirelData();
        QAVOptionDataManager::SetInt("AutoSystemSetting", 0);
        // The list is static and still holds the dialogs of the test before.
        PassingDialog::shown.clear();
    }
    // Puts back static state and the stored battle speed, which would otherwise reach into tests
    // that run later.
    ~BattleFlowTest() override {
        AudioSystem::UseAssetboundleFile = true;
        Browser::SkipCheckCurtain = false;
        Preferences::Delete("OutGameBattleSpeed");
    }

    // Can be called several times in a test. The battle before is destroyed first, and screen and
    // battle then point to the new ones, so logs and counters start afresh.
    void Open(BattleData request) {
        if (battle) DestroyNow(&battle->GetObject());
        const auto object = Object::Create("Battle");
        screen = object->Add<NotingScreen>();
        battle = object->Add<BattleSystem>();
        const auto make = [&](size_t count) {
            Slots made(count);
            // The field keeps pointers to these slots. A deque does not move its elements when it
            // grows at the end, which a vector would.
            for (FighterSlot*& slot : made) slot = &places.emplace_back();
            return made;
        };
        // Has to be counted before the request is moved away in the call below.
        const Slots party = make(request.Party().size());
        // The enemies get three places whatever their number, which is why the tests find empty
        // ones among them.
        battle->Begin(screen, std::make_shared<BattleData>(std::move(request)), party, make(3));
    }
    void OpenInMenu(PartyMembers party, EnemyRows enemies) {
        Open({.EnemyDatas = std::move(enemies), .BattleAllieDatas = std::move(party)});
        AwaitCommand();
    }
    // Battles with the trainee of the user data. It returns before the first command is asked for,
    // so a test that wants to change a fighter has to call AwaitCommand first.
    void OpenOnBoard(EnemyRows enemies, bool doubled = false) {
        Open({.IkuseiEnemyDatas = enemies,
              .IkuseiAllieDatas = {QAVUserData::Instance->IkuseiData},
              .isDoubleResult = doubled});
    }

    // Asks the condition before each frame, so a condition may also act, as a player would. After
    // 20000 frames it fails with a list of what is still waiting, but that ends only this
    // function: the test goes on.
    template <class Condition>
    static void RunUntil(Condition holds) {
        for (int frame = 0; frame < 20000; ++frame) {
            if (holds()) return;
            World::Frame();
        }
        FAIL() << "it never came: " << testing::PrintToString(RoutineQueue::Waiting());
    }
    void AwaitCommand() {
        // The closing counts too, since after the blow that ends the battle no command is asked
        // for any more.
        RunUntil([&] { return battle->IsAllowSelectCommandAction() || screen->closings; });
    }
    void PlayToTheEnd() {
        // Chooses AUTO again before each frame, and it is the count after the comma that decides.
        RunUntil([&] { return battle->ChangeOptionType(BattleOptionType::AUTO), screen->closings; });
    }
    // Gives one command and plays on to the next question or to the end. SKILL_ID_NONE stands for
    // the normal attack. Without a target the first one on offer is taken, and a command that
    // needs no choice skips that step.
    void Command(SkillId id, FighterSlot* target = nullptr) {
        id == SKILL_ID_NONE ? battle->SetSelectedNormalAttack() : battle->SetSelectedSkill(Row(id));
        if (battle->IsChoosingTarget()) battle->SetTarget(target ? *target : *screen->targets.at(0));
        AwaitCommand();
    }

    FighterSlot& MemberAt(int position) { return *battle->Field.Party.at(position); }
    FighterSlot& EnemyAt(int position) { return *battle->Field.Enemies.at(position); }
    int Commanded() { return battle->CurrentActionData->Actor().Position; }
    long Count(const std::string& line) { return std::ranges::count(screen->log, line); }

    // Grows with each battle and is never cut, so slots of earlier battles stay valid too.
    std::deque<FighterSlot> places;
    Interface interface;
    Ref<NotingScreen> screen;
    Ref<BattleSystem> battle;
};

TEST_F(BattleFlowTest, MembersAreCommandedInTurnAndCanStepBack) {
    OpenInMenu({Record(), Record(), Record(), Record()}, {&EnemyRow(Harmless), &EnemyRow(Harmless)});
    EXPECT_FALSE(battle->ActionStepBack());
    battle->SetSelectedNormalAttack();
    // Two enemies in three places stand at the outer ones, 0 and 2.
    EXPECT_EQ(screen->targets, (Slots{&EnemyAt(0), &EnemyAt(2)}));
    // A target that is not on offer must change nothing: the choice is still open and can be taken
    // back.
    battle->SetTarget(MemberAt(1));  // not offered
    battle->BackToCommand();
    EXPECT_TRUE(screen->targets.empty());

    Command(SKILL_ID_NONE);
    Command(SKILL_ID_NONE);
    // Two commands given and two taken back lead to the first member again, as the loop then
    // checks.
    EXPECT_TRUE(battle->ActionStepBack() && battle->ActionStepBack());
    for (int member = 0; member < 4; ++member) {
        EXPECT_EQ(Commanded(), member);
        Command(SKILL_ID_NONE, &EnemyAt(2));
    }
    EXPECT_EQ(battle->TurnCounter, 1);
    // The commands that were taken back were aimed at this enemy. It is unhurt because only the
    // later ones, aimed at place 2, were carried out.
    EXPECT_TRUE(EnemyAt(0).Property->IsAtFullHp());
    // Four members and two enemies, one blow each in a single turn.
    EXPECT_EQ(Count("attack_normal"), 6);
    EXPECT_GE(MemberAt(0).Property->battle_property.m_kakusei, 15);
}

TEST_F(BattleFlowTest, NobodyIsAskedWhoSleepsOrIsConfused) {
    Open({.EnemyDatas = {&EnemyRow(Harmless)}, .BattleAllieDatas = {Record(Harmless), Record(Harmless)}});
    Put(*MemberAt(0).Property, STATUS_EFFECT_KIND_ID_KIZETSU, 3);
    Put(*MemberAt(1).Property, STATUS_EFFECT_KIND_ID_CONFUSE, 1);
    Put(*MemberAt(1).Property, STATUS_EFFECT_KIND_ID_KIZETSU, 0);
    AwaitCommand();
    // In turn 0 the first member is out and the second confused, so it passes without a question.
    // In turn 1 the confusion is over and the second member is asked.
    EXPECT_EQ(std::pair(battle->TurnCounter, Commanded()), std::pair(1, 1));
    Put(*MemberAt(1).Property, STATUS_EFFECT_KIND_ID_KIZETSU, 4);
    Command(SKILL_ID_NONE);
    // The second member is out again, and the 3 of the first cover the turns 0, 1 and 2. So the
    // next question comes in turn 3, to the first member.
    EXPECT_EQ(std::pair(battle->TurnCounter, Commanded()), std::pair(3, 0));
}

TEST_F(BattleFlowTest, EachResultReachesItsOwnSlot) {
    const Stats awake{.m_hp = 77, .m_kakusei = 100, .m_int = 10, .m_agi = 9, .m_lck = 900};
    OpenInMenu({Record(awake, {SKILL_ID_HYOSUITOUKETU_ZEN_LV10})},
               {&EnemyRow({.m_hp = 100}), &EnemyRow({.m_hp = 200}), &EnemyRow({.m_hp = 300})});
    battle->SetSelectedKakusei();
    Command(SKILL_ID_HYOSUITOUKETU_ZEN_LV10);

    for (int i = 0; i < 3; ++i) {
        // The three maxima differ, so a result written to the wrong slot would show here, even
        // where the damage is much the same.
        EXPECT_EQ(EnemyAt(i).Property->battle_property.m_hp, 100 * (i + 1));
        EXPECT_NEAR(EnemyAt(i).Property->CurrentHp(), 100 * (i + 1) - 32, 2);
    }
    EXPECT_EQ(screen->cutIns, std::vector{1});
    EXPECT_EQ(screen->effects.at(0), "ENEMY");
    // The second effect already belongs to another action, so the one on the area came once for
    // the three enemies.
    EXPECT_EQ(screen->effects.at(1), "PLAYER_0");
    EXPECT_EQ(Lines(screen->log.begin(), screen->log.begin() + 3), (Lines{"attack_skill", "kakusei", "damage"}));
}

TEST_F(BattleFlowTest, SkillsTellWhatTheyDid) {
    const struct {
        SkillId skill;
        // Runs after the battle has opened, when the slots it changes are filled.
        std::function<void()> before;
        Lines lines;
    } cases[] = {
        {SKILL_ID_HATSUGENCHIRYO_LV1, [] {}, {"use_skill", "heal"}},
        {SKILL_ID_IJHOCHIRYO_LV1, [] {}, {"use_skill", "ineffective"}},
        {SKILL_ID_IJHOCHIRYO_LV1,
         [&] { Put(*MemberAt(0).Property, STATUS_EFFECT_KIND_ID_BLIND); },
         {"use_skill", "recovery_badstatus"}},
        {SKILL_ID_JOTAIUCHIKESHI_LV1,
         [&] { Put(*EnemyAt(1).Property, STATUS_EFFECT_KIND_ID_EXCITE); },
         {"use_skill", "strong_badstatus_uchikeshi"}},
        {SKILL_ID_SHUCHUKYUSHU_LV1, [] {}, {"use_skill", "drain_concentration"}},
        {SKILL_ID_MOROHAZASHI_LV1, [] {}, {"attack_skill", "damage", "morohazashi_damage", "damage"}},
        {SKILL_ID_MOROHAZASHI_LV1,
         [&] { MemberAt(0).Property->battle_property.SetCurrentHp(1); },
         {"attack_skill", "damage", "morohazashi_damage", "damage", "party_death"}},
        {SKILL_ID_HAYABUSAGERI_LV10,
         [&] { EnemyAt(1).Property->battle_property.SetCurrentHp(100); },
         {"attack_skill", "damage", "damage", "beat_monster", "battle_end_win"}},
        {SKILL_ID_KYOSEISUIMIN_LV1, [] {}, {"attack_skill", "badstatus_succeed", "sleep"}},
        {SKILL_ID_SODENMAHI_LV1,
         [&] { Put(*EnemyAt(1).Property, {.EffectTime = 1, .Mahohansya = true}); },
         {"attack_skill", "battle_hansha", "damage"}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(EnumName(c.skill));
        Stats quick = Plain;
        // Lets the member act before the enemy, so the log begins with the lines of the skill.
        quick.m_agi = 9;
        auto& enemy = EnemyRow(Harmless);
        enemy.ElementFallenRateDictionary = {};
        OpenInMenu({Record(quick, {c.skill})}, {&enemy});
        c.before();
        Command(c.skill);
        // Only the beginning is compared, since the enemy's turn follows. A log that is too short
        // gets filled up with empty lines, which never match.
        screen->log.resize(c.lines.size());
        EXPECT_EQ(screen->log, c.lines);
    }
}

TEST_F(BattleFlowTest, AHealComesTooLateForTheFallenAndARevivalInTime) {
    const auto healer = Record(Harmless, {SKILL_ID_HATSUGENCHIRYO_LV1, SKILL_ID_TOKONCHUNYU_LV1});
    // The second member is quicker, so it has already felled itself when the healing that was
    // ordered first arrives.
    OpenInMenu({healer, Record({.m_hp = 100, .m_cp = 9, .m_agi = 9}, {SKILL_ID_JIBAKU_LV1})}, {&EnemyRow(Harmless)});
    battle->SetSelectedSkill(Row(SKILL_ID_TOKONCHUNYU_LV1));
    EXPECT_FALSE(battle->IsChoosingTarget());  // nobody has fallen
    MemberAt(0).Property->battle_property.m_cp = 20;
    Command(SKILL_ID_HATSUGENCHIRYO_LV1, &MemberAt(1));
    Command(SKILL_ID_JIBAKU_LV1);
    EXPECT_EQ(Count("ineffective"), 1);
    EXPECT_TRUE(MemberAt(1).Property->isDead);

    Command(SKILL_ID_TOKONCHUNYU_LV1);
    // The HP and the mark of death are kept apart, and a revival has to put both right.
    EXPECT_TRUE(MemberAt(1).IsAlive() && !MemberAt(1).Property->isDead);
}

TEST_F(BattleFlowTest, ASummonsFillsEmptyPlacesOnly) {
    Read<EnemyAIDataManager>({"title\nids,7,8\n-\n1,440,,1\n2,440,,1"});
    Stats rich = Harmless;
    // Enough to pay for the skill in each turn, so a second summons could fail only for want of a
    // place.
    rich.m_cp = rich.m_cpRecover = 20;
    auto &lonely = EnemyRow(rich, {SKILL_ID_TARIKIHONGAN_LV10}, 7), &caller = EnemyRow(rich, lonely.m_Skills, 8);
    // Only this row names whom to summon; the other enemy has the same skill and no list.
    caller.summonIds = {2};
    OpenInMenu({Record(Harmless)}, {&lonely, &caller});
    Command(SKILL_ID_NONE);
    Command(SKILL_ID_NONE);
    // Two turns were played. In the first the middle place was filled, and in the second none was
    // left.
    EXPECT_EQ(Count("monster_appear"), 1);
    const int called = EnemyDataManager::Instance->GetSummonListsByIds(caller.summonIds).at(0)->OutGame_MonsterId;
    EXPECT_EQ(std::vector({EnemyAt(0).EnemyId(), EnemyAt(1).EnemyId(), EnemyAt(2).EnemyId()}),
              std::vector({7, called, 8}));
}

TEST_F(BattleFlowTest, WavesFollowEachOtherAndTheirDropsArePaid) {
    auto& enemy = EnemyRow({.m_hp = 1});
    enemy.ElementFallenRateDictionary = {{3, 100}};
    Open({.BattleWaveEnemyDatas = {{1, {&enemy}}, {2, {&enemy, &enemy}}},
          .hierarchyID = 1,
          .BattleAllieDatas = {Record()}});
    PlayToTheEnd();
    EXPECT_TRUE(battle->Result.IsBattleWin);
    EXPECT_EQ(screen->banners, (std::vector{1, 2}));
    // The single member fells one enemy in a turn: one turn for the first wave and two for the
    // second.
    EXPECT_EQ(battle->MissionRecord.TurnCount, 3);
    // One certain drop from each of the three enemies, over both waves.
    EXPECT_EQ(BattleRecords().GetElementCount(3), 3);
}

TEST_F(BattleFlowTest, ADialogHoldsTheBattleUp) {
    OpenInMenu({Record()}, {&EnemyRow(Harmless)});
    screen->hasDialog = true;
    // AUTO has a choice to make now, but it must wait until the dialog is gone.
    battle->ChangeOptionType(BattleOptionType::AUTO);
    for (int frame = 0; frame < 100; ++frame) World::Frame();
    EXPECT_EQ(screen->log, Lines{});
    screen->hasDialog = false;
    RunUntil([&] { return battle->TurnCounter == 1; });
    // One entry for the member and one for the enemy.
    EXPECT_EQ(battle->TurnActionLogQueue.size(), 2u);  // the delayed choice has not chosen again
}

// Poison deals the last blow, in the checks at the end of the turn.
TEST_F(BattleFlowTest, EndsOnceAndPaysOnceWhateverIsPressedAtWhateverFrame) {
    auto& enemy = EnemyRow({.m_hp = 150, .m_lck = 900});
    auto& frail = EnemyRow({.m_hp = 1});
    enemy.ElementFallenRateDictionary = {};
    frail.ElementFallenRateDictionary = {{3, 100}};
    const std::function<void()> presses[] = {
        [&] { battle->GiveUp(), battle->GiveUp(); },
        [&] { battle->ChangeOptionType(BattleOptionType::MANUAL), battle->SetSelectedNormalAttack(); },
        [&] { battle->ChangeBattleSpeed(-1), battle->ActionStepBack(), battle->BackToCommand(); },
        [&] { battle->DebugWin(); },
    };
    int escapes = 0, frame = 0;
    // Fights the same battle over and over, with the press one frame later each time, until a
    // press comes after the screen has closed. The last press in the list decides when to stop, as
    // it sets wasOver last.
    for (bool wasOver = false; !wasOver; ++frame) {
        for (const auto& press : presses) {
            SCOPED_TRACE(fmt::format("frame {}, press {}", frame, &press - presses));
            // With the same seed and speed the battle runs alike up to the press, so that frame n
            // means the same moment for each press.
            Random::SetSeed(1);
            Preferences::SetInteger("OutGameBattleSpeed", 2);
            const int before = BattleRecords().GetElementCount(3);
            Open({.BattleWaveEnemyDatas = {{1, {&frail}}, {2, {&enemy}}}, .BattleAllieDatas = {Record()}});
            int left = frame;
            RunUntil([&] {
                if (left-- == 0) wasOver = screen->closings, press();
                // Left at -1 means that the press came just now. AUTO is left out this one time,
                // or it would at once undo a press such as MANUAL.
                if (left != -1) battle->ChangeOptionType(BattleOptionType::AUTO);
                // Poisons the enemy of the second wave whenever it has no effect on it. At 99 a
                // turn, its 150 HP are gone after two turns at the latest.
                if (battle->waveIndex == 2 && EnemyAt(1).IsAlive() && EnemyAt(1).Property->Effects().empty())
                    Put(*EnemyAt(1).Property, STATUS_EFFECT_KIND_ID_POISON).property_for_Calculate.m_currentHp = -99;
                // Goes on until the press has happened too, which is how a press on a closed
                // battle gets tried.
                return left < 0 && screen->closings;
            });
            // Time for a second closing or payment to show itself.
            for (int i = 0; i < 20; ++i) World::Frame();

            const int paid = BattleRecords().GetElementCount(3) - before;
            ASSERT_EQ(screen->closings, 1);
            // The battle is either won or fled from, never both and never neither.
            ASSERT_NE(battle->Result.IsBattleWin, battle->IsBattleEscape);
            // Giving up pays nothing, even when the first wave has already dropped its element.
            ASSERT_EQ(paid, battle->Result.IsBattleWin ? std::ssize(battle->Request->GotElements) : 0);
            ASSERT_LE(paid, 1);
            ASSERT_EQ(Time::Scale(), 1);
            escapes += battle->IsBattleEscape;
        }
    }
    // Makes sure that giving up really worked at many frames and was not just ignored.
    EXPECT_GT(escapes, 40);
}

TEST_F(BattleFlowTest, GoesOnAndEndsWhateverFailsOnce) {
    auto& enemy = EnemyRow({.m_hp = 1});
    enemy.ElementFallenRateDictionary = {};
    const std::function<void()> players[] = {
        [&] { battle->ChangeOptionType(BattleOptionType::AUTO); },
        [&] {
            battle->SetSelectedNormalAttack();
            if (!screen->targets.empty()) battle->SetTarget(*screen->targets.front());
        },
    };
    for (const auto& play : players) {
        // Lets the first call fail, then the second and so on. It stops when a battle ends with
        // the counter still at 0 or above, which means that no call was left to fail. With 50
        // calls in a battle, the last round is call 50.
        for (int call = 0, left = -1; left < 0; ++call) {
            SCOPED_TRACE(fmt::format("player {}, call {}", &play - players, call));
            Open({.BattleWaveEnemyDatas = {{1, {&enemy}}, {2, {&enemy}}}, .BattleAllieDatas = {Record(), Record()}});
            // Set after Open, so the count starts with the calls that follow it.
            screen->callsUntilError = call;
            RunUntil([&] {
                // An error may strike within the player's own press and must not end the test.
                // Those that strike during a frame are left to the battle.
                try {
                    play();
                } catch (const std::runtime_error&) {  // as for any press
                }
                return screen->closings > 0;
            });
            ASSERT_EQ(screen->closings, 1);
            ASSERT_TRUE(battle->Result.IsBattleWin);
            ASSERT_EQ(battle->waveIndex, 2);
            left = screen->callsUntilError;
        }
    }
}

TEST_F(BattleFlowTest, AWinOnTheBoardPaysBeforeTheScreenCloses) {
    auto& boss = EnemyRow({.m_hp = 1}, {}, 1003);
    boss.Exp = 130, boss.FallenG = 40;
    boss.ElementFallenRateDictionary = {{17, 100}, {1, 100}};
    OpenOnBoard({&boss}, true);
    // Stops as soon as the screen closes, so what is checked below was paid by then.
    PlayToTheEnd();
    EXPECT_EQ(PassingDialog::shown,
              (Lines{"CutInModal", "msg_obtain_fragment", "battle_end_ikusei", "CharacterStatusChangeModal"}));
    // The result is doubled: 40 coins become 80, and 130 experience become 260, of which 60 are
    // left over at level 3.
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(CoinType::Ikusei), 80);
    EXPECT_EQ(Trainee().Property.BaseProperty.m_Lv, 3);
    EXPECT_EQ(Trainee().Property.BaseProperty.m_exp, 60);

    // A special weapon that it has already does not stand in the way of other drops.
    PassingDialog::shown.clear();
    // Without experience the dialog about the changed status stays away.
    boss.Exp = 0;
    boss.ElementFallenRateDictionary = {{17, 100}, {2, 100}};
    OpenOnBoard({&boss});
    PlayToTheEnd();
    EXPECT_EQ(PassingDialog::shown, (Lines{"msg_obtain_fragment", "battle_end_ikusei"}));
    EXPECT_EQ(Trainee().EquipmentInfo.Jinki.size(), 1u);
    EXPECT_EQ(Trainee().EquipmentInfo.Weapon->m_ID, 2);
}

TEST_F(BattleFlowTest, ADropReplacesOnlyWhatItSurpasses) {
    constexpr int StripedStick = 0, BoatHook = 2, Harpoon = 4, WatchCap = 12, Souwester = 13, SaltRake = 17;
    auto& enemy = EnemyRow({.m_hp = 1}, {}, 1003);
    Trainee().EquipmentInfo.SetEquipment(Equipment(BoatHook));
    // The cases build on each other, as the trainee keeps what it wears from one battle to the
    // next. A hat of -1 means none. One dialog is the end of the battle, a second tells of a find,
    // and the first rake adds a third.
    const struct {
        int drop, weapon, hat;
        size_t dialogs;
    } cases[] = {
        {StripedStick, BoatHook, -1, 1},    {BoatHook, BoatHook, -1, 1},       {Harpoon, Harpoon, -1, 2},
        {Souwester, Harpoon, Souwester, 2}, {WatchCap, Harpoon, Souwester, 1}, {SaltRake, Harpoon, Souwester, 3},
        {SaltRake, Harpoon, Souwester, 1},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.drop);
        PassingDialog::shown.clear();
        enemy.ElementFallenRateDictionary = {{c.drop, 100}};
        OpenOnBoard({&enemy});
        PlayToTheEnd();
        EXPECT_EQ(Trainee().EquipmentInfo.Weapon->m_ID, c.weapon);
        EXPECT_EQ(Trainee().EquipmentInfo.HeadGear->m_ID, c.hat);
        EXPECT_EQ(PassingDialog::shown.size(), c.dialogs);
    }
    // Only finds that were put on are recorded here: neither the hook it started with nor the
    // rake.
    EXPECT_EQ(Trainee().MirelRecorder.Collected(MirelType::EquipmentFound), (std::vector{Harpoon, Souwester}));
}

TEST_F(BattleFlowTest, AWinnerIsLeftWithOneHp) {
    auto& enemy = EnemyRow({.m_hp = 1});
    enemy.ElementFallenRateDictionary = {};
    OpenOnBoard({&enemy});
    // The fighter can be poisoned only once it stands in its slot.
    AwaitCommand();
    Put(*MemberAt(0).Property, STATUS_EFFECT_KIND_ID_POISON).property_for_Calculate.m_currentHp = -9999;
    PlayToTheEnd();
    // The enemy falls to the blow and the winner to the poison, and that still counts as a win.
    // The HP carried back to the board are then 1 and not 0.
    EXPECT_TRUE(battle->Result.IsBattleWin && MemberAt(0).IsFallen());
    EXPECT_EQ(Trainee().CurrentHp, 1);
}

TEST_F(BattleFlowTest, TheRevivalCardHelpsOnceAndOnlyOnTheBoard) {
    const auto& giant = EnemyRow({.m_hp = 900, .m_str = 5000, .m_agi = 900, .m_lck = 900});
    Trainee().CardBag.AddCard(Card::IKUSEI_CARD_Fuukatsu);
    // The same enemy as on the board, so the place of the battle is what keeps the card from being
    // played.
    Open({.EnemyDatas = {&giant}, .BattleAllieDatas = {Record()}});
    PlayToTheEnd();
    EXPECT_TRUE(run.played.empty());

    OpenOnBoard({&giant});
    PlayToTheEnd();
    EXPECT_EQ(run.played, std::vector{Card::IKUSEI_CARD_Fuukatsu});
    // The trainee falls, is brought back by the card and falls again, this time for good.
    EXPECT_EQ(Count("party_death"), 2);
    EXPECT_EQ(screen->log.back(), "battle_end_lose");
    EXPECT_EQ(Trainee().CurrentHp, 0);
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(CoinType::Ikusei), 0);
}
