/*
 * Checks that a run and the finished characters survive being stored, loaded, damaged or written
 * by a game that knows other ids. PlayAWhile fills a run with something in most parts of the save,
 * DoSave writes it as parallel lists of keys and texts, and ChangePart swaps one of those texts
 * before the run is loaded again. A separate entry names the current run and another lists the
 * finished characters. Unknown entries are kept for the next save, while unreadable ones are
 * copied aside under a name ending in ".damaged".
 */
#include "core/json.h"
#include "engine/services/paths.h"
#include "game/characters/stats/card_id.h"
#include "game/training/record/finished_character.h"
#include "save/save_combie.h"
#include "tests/game/training/record/player_fixture.h"

class CharacterSavesTest : public PlayerFixture {
protected:
    // Has to match the character that PlayAWhile begins, id 5 with rarity R, as both are part of
    // the name.
    static constexpr auto RunEntry = "ingame/character/ikusei_card_rarity_r_5.dat";

    static void PlayAWhile() {
        Begin(5, R);
        CharacterIkuseiData& trainee = Trainee();
        trainee.CurrentHp = 7;
        trainee.Property.BaseProperty.m_exp = 40;
        trainee.LearnedSkills.SetNewLeranedSkills({Skill(3)});
        trainee.CardBag.AddCard(Card::IKUSEI_CARD_ShinsennaSake);
        trainee.CardBag.AddCard(Card::IKUSEI_CARD_Masubai);
        trainee.CardBag.AddCard(Card::IKUSEI_CARD_Masubai);
        // Uses one of two copies, so the save holds both an effect that is running and a copy that
        // is blocked by it.
        trainee.CardBag.UseCard(Card::IKUSEI_CARD_Masubai);
        // The last two go into the same list, deliberately not in ascending order; the save is
        // expected to sort them.
        for (const int id : {2, 19, 17}) trainee.EquipmentInfo.SetEquipment(Equipment(id));
        trainee.EventLog.AddEvent(IkuseiEventData::EventLog(CharacterBaseProperty{.m_str = 9}));
        trainee.CharacterIkuseiPresent.SetUpPresentList({8, -1});
        trainee.AttachWakuwakuEffect("MaxProperty_999");
        trainee.FinishIkuseiMission("ikusei_mission_boss1");
        QAVCoinManager::SetDataByEnum(FragmentType::Blue, 12);
    }

    static void ChangePart(const std::string& key, const std::string& text) {
        auto record = FromJson<SaveCombie>(Store::ReadTextFromMemory(RunEntry));
        // Keys and texts belong together by position. A key that is not found gives the index just
        // past the end, where at() throws instead of changing another part.
        record.SaveDatas.at(std::ranges::find(record.SaveKeys, key) - record.SaveKeys.begin()) = text;
        Store::StockTextInMemory(RunEntry, ToJson(record));
    }
};

TEST_F(CharacterSavesTest, ARunIsStoredInItsFixedForm) {
    PlayAWhile();
    Trainee().DoSave(true);

    const auto record = FromJson<SaveCombie>(Store::ReadTextFromMemory(RunEntry));
    // Order and spelling of the keys are part of the format, so renaming a member must not change
    // them.
    EXPECT_EQ(record.SaveKeys,
              (std::vector<std::string>{"CharacterInfo", "Property", "LearnedSkills", "CardBag", "EquipmentInfo",
                                        "NpcLog", "CardLog", "EventLog", "InclinationSkill", "CharacterWakuwakuEffect",
                                        "CharacterGlintPieceEffect", "CharacterIkuseiPresent", "HappenProbability",
                                        "VsTavenrokVictory", "MirelRecord", "CurrentHp", "QAVGameMaster",
                                        "IkuseiCoinData", "missionLog"}));
    auto parts = record.MakeData();
    // The used Masubai is gone; the fish still has its 15 turns and the remaining Masubai has 1.
    EXPECT_EQ(parts["CardBag"], R"({"Cards":[40,19],"EffectTimes":[15,1]})");
    EXPECT_EQ(parts["CardLog"], R"({"totalUsedCard":[19],"totalEffectTime":[1],"IsDoubleEffect":true})");
    EXPECT_EQ(parts["EquipmentInfo"],
              R"({"Weapon":2,"HeadGear":-1,"Armor":-1,"Shoes":-1,"Accessory":-1,"Jimki":[17,19]})");
    EXPECT_EQ(parts["CharacterGlintPieceEffect"], R"({"GlintpieceAmount":0,"CoinAndExpPower":1.0,"StartCoin":0})");
    EXPECT_EQ(Store::ReadTextFromMemory("CurrentIkuseiCharacter.dat"), "ikusei_card_rarity_r_5");
}

TEST_F(CharacterSavesTest, ARunGoesOnAfterARestart) {
    PlayAWhile();
    run.remainTurn_ = 37;
    Trainee().DoSave(true);
    const std::string stored = Store::ReadTextFromMemory(RunEntry);
    const CharacterBaseProperty stats = Trainee().GetFullProperty(true);

    // Reads the store from its file again, so anything that DoSave had not written out would be
    // lost here. Coins and trainee are then replaced, so that nothing left in memory can stand in
    // for the save.
    Store::ReadSaveData();
    QAVCoinManager::ClearIkuseiData();
    QAVUserData::Instance->IkuseiData = std::make_shared<CharacterIkuseiData>();
    ASSERT_TRUE(Trainee().DoLoadAll(true));

    EXPECT_EQ(Trainee().GetFullProperty(true), stats);
    EXPECT_EQ(Trainee().InGameData->LeftTurn, 37);
    EXPECT_EQ(Trainee().MissionProgress, 2);
    EXPECT_EQ(Trainee().CardBag.CardBag.back()->CardType, QavIkuseiEnums::CardType::IKUSEI_CARD_UNUSEABLE_SELLABLE);
    Trainee().DoSave(true);
    // Storing what was just loaded gives the same text, so repeated loading and saving does not
    // let a run drift.
    EXPECT_EQ(Store::ReadTextFromMemory(RunEntry), stored);
}

// Their saves lack what was added later: see "A value in the save" in docs/adding.md.
TEST_F(CharacterSavesTest, ThePlayersOfTheFirstVersionKeepTheirApprentices) {
    constexpr auto anew = std::filesystem::copy_options::overwrite_existing;
    // The file has to be in place before ReadSaveData, which takes its content from there.
    std::filesystem::copy(TESTS_FOLDER "/save/QavSaveData.dat", Paths::Persistent(), anew);
    Store::ReadSaveData();
    EXPECT_TRUE(LoadFinishedCharacter({1, N}));
    ASSERT_TRUE(Trainee().DoLoadAll(true));
    EXPECT_EQ(Trainee().InGameData->LeftTurn, 42);
    EXPECT_FALSE(Trainee().EventLog.EventLogs.empty());
}

TEST_F(CharacterSavesTest, WhatOnlyAnotherVersionKnowsIsPassedOverAndKeptForIt) {
    PlayAWhile();
    Trainee().DoSave(true);
    ChangePart("LearnedSkills", R"({"LearnedSkills":[9999,3]})");
    // Cards 16 and 900 are unknown. There are fewer times than cards: the 5 belongs to card 16 and
    // the others count as 0, also after the known card has moved to the front.
    ChangePart("CardBag", R"({"Cards":[16,3,900],"EffectTimes":[5]})");
    ChangePart("EquipmentInfo", R"({"Weapon":99,"HeadGear":-1,"Armor":6,"Shoes":-1,"Accessory":-1,"Jimki":[99,17]})");
    ChangePart("NpcLog", R"({"totalGotNpcGiftLog":[500,2,3],"totalGotNpcRarityLog":[0,9]})");
    // Three keys but only two values, and two of the keys name no mission.
    ChangePart("missionLog", R"({"keys":["ikusei_mission_jinki1","nonsense","x"],"values":[false,true]})");
    ChangePart("QAVGameMaster", R"({"LastMapName":"Moon","LastStopMasuUid":4,"NpcMasuIdDictionary":[12,40,7]})");
    ChangePart("CurrentHp", "-1");

    CharacterIkuseiData loaded;
    ASSERT_TRUE(loaded.DoLoadAll(true));
    EXPECT_EQ(loaded.LearnedSkills.LeranedSkills.size(), 1u);
    EXPECT_EQ(loaded.LearnedSkills.CreateSaveData(), R"({"LearnedSkills":[3,9999]})");
    EXPECT_EQ(loaded.CardBag.CardBag.size(), 1u);
    EXPECT_EQ(loaded.CardBag.CreateSaveData(), R"({"Cards":[3,16,900],"EffectTimes":[0,5,0]})");
    EXPECT_TRUE(loaded.EquipmentInfo.Weapon->IsEmpty());
    EXPECT_EQ(loaded.EquipmentInfo.Armor->m_ID, 6);
    EXPECT_EQ(loaded.EquipmentInfo.CreateSaveData(),
              R"({"Weapon":99,"HeadGear":-1,"Armor":6,"Shoes":-1,"Accessory":-1,"Jimki":[17,99]})");
    // The 9 is out of range and the third value is absent; both become 0, so the list again has
    // one entry per person.
    EXPECT_EQ(loaded.NpcLog.totalGotNpcRarity, (std::vector{0, 0, 0}));
    EXPECT_NO_THROW(loaded.GetNpcGitfProperty());
    EXPECT_EQ(loaded.InGameData->LastMapName, "MainMap");
    // The stop belonged to the unknown map, so it is dropped with it.
    EXPECT_EQ(loaded.InGameData->LastStopMasuUid, -1);
    // Cut to the first two entries.
    EXPECT_EQ(loaded.InGameData->NpcMasuIdDictionary, (std::vector{12, 40}));
    // A negative value is replaced by full health.
    EXPECT_EQ(loaded.CurrentHp, loaded.MaxHp());
    loaded.DoSave(true);
    // The unknown mission has to be stored again, not merely tolerated while loading.
    EXPECT_NE(Store::ReadTextFromMemory(RunEntry).find("nonsense"), std::string::npos);
}

TEST_F(CharacterSavesTest, ADamagedRunIsKeptAsideAndCostsOnlyItself) {
    Finish(7, N);
    const std::pair<const char*, const char*> damages[] = {
        {"EventLog", R"({"_eHp":[)"},
        {"LearnedSkills", R"({"LearnedSkills":[3,)"},
        {"missionLog", R"({"keys":["ikusei_mission_boss1","ikusei_mission_boss1"],"values":[false,true]})"},
    };
    const std::string copy = std::string(RunEntry) + ".damaged";
    for (const auto& [part, text] : damages) {
        SCOPED_TRACE(part);
        PlayAWhile();
        Trainee().DoSave(true);
        ChangePart(part, text);
        const std::string damaged = Store::ReadTextFromMemory(RunEntry);

        CharacterIkuseiData loaded;
        EXPECT_FALSE(loaded.DoLoadAll(true));
        // After a failed load the object is left without a character, not half filled.
        EXPECT_EQ(loaded.CharacterInfo.m_ID, -1);
        EXPECT_EQ(Store::ReadTextFromMemory(copy), damaged);
        EXPECT_EQ(Store::ReadTextFromMemory(RunEntry), damaged) << "a version that can read it goes on";
        // Otherwise the copy from this round could satisfy the check in the next one.
        Store::DeleteStockText(copy);
    }
    // The finished character stored at the start was not touched by any of the failed loads.
    EXPECT_EQ(CharacterSaves::FinishedLevel({7, N}), 1);
}

TEST_F(CharacterSavesTest, TheRunOfAnUnknownApprenticeIsNotOfferedButKept) {
    constexpr auto entry = "CurrentIkuseiCharacter.dat";
    Store::StockTextInMemory(entry, "ikusei_card_rarity_u_900");
    // The load runs only because the first check was false, so this line proves both.
    EXPECT_FALSE(CharacterSaves::IsRunInProgress() || CharacterIkuseiData().DoLoadAll(true));
    EXPECT_EQ(Store::ReadTextFromMemory(entry), "ikusei_card_rarity_u_900");
}

TEST_F(CharacterSavesTest, AFinishedCharacterKeepsItsGrowthButNotItsEquipment) {
    PlayAWhile();
    Trainee().DoSave(true);
    // Taken without equipment but with presents and events, which are the growth that has to
    // remain.
    const int strength = Trainee().GetFullPropertyWithoutEquipment().m_str;
    QAVUserData::Instance->SaveEndIkuseiData(true);
    Store::ReadSaveData();

    EXPECT_FALSE(CharacterSaves::IsRunInProgress());
    EXPECT_FALSE(Store::CheckStockTextExists(RunEntry));
    EXPECT_EQ(QAVCoinManager::GetDataByEnum(FragmentType::Blue), 0);
    const auto kept = Trainee().DoLoadOldIkuseiData();
    ASSERT_TRUE(kept);
    // This sum includes equipment, so it equals the earlier value only if nothing is worn any
    // more.
    EXPECT_EQ(kept->GetFullProperty(true).m_str, strength);
    EXPECT_TRUE(kept->EquipmentInfo.Jinki.empty());
}

TEST_F(CharacterSavesTest, APartyThatIsLoadedOnTheBoardLeavesTheRunItsChances) {
    Finish(7, N);
    EventManager& events = *EventManager::Instance;
    events.SetVsTavenrokVictory("1");
    // Set after Finish, so that only the load below could change them.
    events.SetHappenProbabilitiesSavedata("61,62,63,64,1");
    const std::string chances = events.GetHappenProbabilitiesSavedata();
    ASSERT_TRUE(LoadFinishedCharacter({7, N}));
    // Loading a party member must not write its own stored chances into the event manager, which
    // belongs to the run on the board.
    EXPECT_EQ(events.GetHappenProbabilitiesSavedata(), chances);
    EXPECT_TRUE(events.VsTavenrokVictory);
}

TEST_F(CharacterSavesTest, TheFinishedListTellsSimilarNamesApart) {
    Finish(12, N);
    // Finishing the same character again must not add a second entry.
    Finish(12, N);
    Begin(1, N);
    // The name ending in n_1 is also the beginning of the one ending in n_12; a plain text search
    // would take character 1 for finished.
    EXPECT_FALSE(Trainee().DoLoadAll(false));

    Finish(1, N);
    EXPECT_EQ(CharacterSaves::Finished(), (std::vector<SaveName>{{12, N}, {1, N}}));
    Trainee().DeleteData(false);
    // For the same reason, deleting character 1 has to leave the entry of 12 whole.
    EXPECT_EQ(Store::ReadTextFromMemory("EndIkuseiChara.dat"), "ikusei_card_rarity_n_12|");

    QAVUserData::Instance->ClearAllCharacterData();
    EXPECT_EQ(QAVUserData::GetFragmentOfDawns(), 0);
    EXPECT_FALSE(Store::CheckStockTextExists("outgame/character/ikusei_card_rarity_n_12.dat"));
}

TEST_F(CharacterSavesTest, NamesThatNobodyCanReadAreKeptAside) {
    const std::string list = "ikusei_card_rarity_n_12|rubbish|ikusei_card_rarity_u_9999|ikusei_card_rarity_n_7";
    Store::StockTextInMemory("EndIkuseiChara.dat", list);
    Store::StockTextInMemory("CurrentIkuseiCharacter.dat", "rubbish");
    CharacterSaves::PutDamagedNamesAside();
    EXPECT_EQ(CharacterSaves::Finished(), (std::vector<SaveName>{{12, N}, {7, N}}));
    // Only "rubbish" is taken out. The unknown id 9999 has a readable name, so it stays in the
    // list although it is not offered.
    EXPECT_EQ(Store::ReadTextFromMemory("EndIkuseiChara.dat"),
              "ikusei_card_rarity_n_12|ikusei_card_rarity_u_9999|ikusei_card_rarity_n_7|");
    // The whole list is copied, not just the name that was removed.
    EXPECT_EQ(Store::ReadTextFromMemory("EndIkuseiChara.dat.damaged"), list);
    EXPECT_FALSE(CharacterSaves::IsRunInProgress());
    EXPECT_EQ(Store::ReadTextFromMemory("CurrentIkuseiCharacter.dat.damaged"), "rubbish");
}

TEST_F(CharacterSavesTest, NobodyComesHomeFromTheBugWorld) {
    // Has to be set before Finish, which decides by it whether the character is kept.
    QAVUserData::Instance->bugWorldData.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    Finish(18, N);
    EXPECT_TRUE(CharacterSaves::Finished().empty());
}

TEST_F(CharacterSavesTest, ANewRunRemovesThatOfAnotherCharacter) {
    PlayAWhile();
    Trainee().DoSave(true);
    Begin(2, N);
    // The entry is named after character 5, so beginning with character 2 would not overwrite it;
    // it has to be deleted.
    EXPECT_FALSE(Store::CheckStockTextExists(RunEntry));
    EXPECT_TRUE(Trainee().CardBag.CardBag.empty());
}
