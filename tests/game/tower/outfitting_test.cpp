// Dressing, sorting and crafting.
#include "game/battle/party/outfitting.h"

#include "tests/game/training/record/player_fixture.h"

using namespace Outfitting;

// The fixture loads the records once the garden's data is ready. The ids below are rows of the
// equipment table, and Recipe follows the pointer without a check, so only ids from the table may
// be used.
class OutfittingTest : public PlayerFixture {
protected:
    static constexpr int Knife = 1, Hood = 2, Harpoon = 6, Ring = 10, Edge = 11;

    OutfittingTest() {
        MirelManager::Instance().InitMirelData();
        records.LoadAllData();
    }

    static const BattleEquipmentList& Recipe(int id) {
        return *IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentByID(id);
    }
    static std::vector<Item> Bag(const std::vector<int>& ids) {
        std::vector<Item> bag;
        for (const int id : ids) bag.push_back(Recipe(id).GetSimpleEquipment());
        return bag;
    }
    static std::vector<int> Ids(const std::vector<Item>& bag) {
        std::vector<int> ids;
        for (const Item& item : bag) ids.push_back(item->m_ID);
        return ids;
    }
    Member Join(int character) {
        const auto member = std::make_shared<CharacterIkuseiData>();
        member->SetIkuseiCharacter(character, N);
        member->Property.BaseProperty.AddAllPropertyWithoutHpCp(100);
        records.AddMemberToParty(records.lastSelectPartyIndex, member);
        return member;
    }
    // A material that is short gets the full count on top of what is there, so some may be left
    // over after crafting.
    void GiveMaterialsFor(int id) {
        for (const auto& [material, count] : Recipe(id).createElementList) {
            if (records.GetElementCount(material) < count) records.AddElement(material, count);
        }
    }

    CharacterBattleData& records = BattleRecords();
};

TEST_F(OutfittingTest, TheBestEquipmentLeavesOthersTheirOwn) {
    const Member first = Join(1), second = Join(2);
    const auto bag = Bag({Edge, Harpoon, Knife, Hood});
    // The edge is the first choice in the bag, but it is worn by another member, so the second has
    // to take the harpoon.
    first->EquipmentInfo.SetEquipment(bag[0]);

    SetBestEquipment(*second, records.GetLastSelectParty(), bag);
    EXPECT_EQ(second->EquipmentInfo.Weapon, bag[1]);
    EXPECT_EQ(second->EquipmentInfo.HeadGear, bag[3]);

    SetBestEquipment(*first, records.GetLastSelectParty(), bag);  // only the knife is free, and it is worse
    EXPECT_EQ(first->EquipmentInfo.Weapon, bag[0]);
    // The hood went to the second member. An empty place holds an empty item rather than null.
    EXPECT_TRUE(first->EquipmentInfo.HeadGear->IsEmpty());
}

TEST_F(OutfittingTest, SortingAlwaysMovesSomethingIfItCan) {
    const struct {
        BagOrder order;
        // The third bag already lies in decreasing order, so sorting it that way would change
        // nothing and the direction turns at once. Equal items and an empty bag cannot move either
        // way.
        std::vector<int> bag, once, twice;
    } cases[] = {
        {BagOrder::ById, {6, 1, 10}, {10, 6, 1}, {1, 6, 10}},
        {BagOrder::ByBonus, {10, 1, 6, 2}, {6, 10, 2, 1}, {1, 2, 10, 6}},
        {BagOrder::ById, {10, 6, 1}, {1, 6, 10}, {10, 6, 1}},
        {BagOrder::ByBonus, {1, 1}, {1, 1}, {1, 1}},
        {BagOrder::ById, {}, {}, {}},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::PrintToString(c.bag));
        auto bag = Bag(c.bag);
        // The direction is kept between the two calls, and the second call goes the other way.
        bool decreasing = true;
        ReSortEquipmentList(bag, c.order, decreasing);
        EXPECT_EQ(Ids(bag), c.once);
        ReSortEquipmentList(bag, c.order, decreasing);
        EXPECT_EQ(Ids(bag), c.twice);
    }
}

TEST_F(OutfittingTest, NothingIsSpentWhenOneMaterialIsShort) {
    GiveMaterialsFor(Ring);
    // The elements suffice but one coin is too few. Create must therefore check the whole recipe
    // before it takes anything.
    QAVCoinManager::SetDataByEnum(CoinType::Tavenrok, 1);
    const auto before = records.ElementBag;
    EXPECT_FALSE(Create(Recipe(Ring)));
    EXPECT_EQ(records.ElementBag, before);
    EXPECT_TRUE(records.EquipmentBag.empty());
}

TEST_F(OutfittingTest, AWornMaterialIsGoneAfterARestartAndTheItemIsThere) {
    Finish(1, N);
    records.AddEquipment(Recipe(Knife).GetSimpleEquipment());
    Join(1)->EquipmentInfo.SetEquipment(records.EquipmentBag[0]);
    // The worn knife is saved first, so the file would bring it back if crafting did not save the
    // party as well.
    records.SavePartyData();

    constexpr int knifeAsMaterial = 100;
    // The recipe is a copy, so the table keeps its own materials for other tests.
    BattleEquipmentList recipe = Recipe(Harpoon);
    recipe.createElementList = {{knifeAsMaterial, 1}};
    ASSERT_TRUE(Create(recipe));
    // Writing the file, reading it and loading the records again leaves nothing that lived only in
    // memory.
    Store::StoreSaveData();
    Store::ReadSaveData();
    records.LoadAllData();
    EXPECT_EQ(Ids(records.EquipmentBag), std::vector{Harpoon});
    EXPECT_TRUE(records.ElementBag.empty());
    EXPECT_TRUE(records.GetLastSelectParty().at(0)->EquipmentInfo.Weapon->IsEmpty());
    // A member still pointing to the used knife would show up here as a complaint during loading.
    EXPECT_EQ(complaints, std::vector<std::string>{});
}

TEST_F(OutfittingTest, EachKindCountsOnceForTheGarden) {
    // The entry says that the hood was crafted before. Two knives then count as one new kind and
    // the hood as none, so progress is 1. The unreadable part is dropped when the entry is written
    // again.
    Store::StockTextInMemory(CraftedEntry, "2,rubbish,");
    for (const int id : {Knife, Knife, Hood}) {
        GiveMaterialsFor(id);
        ASSERT_TRUE(Create(Recipe(id)));
    }
    EXPECT_EQ(MirelManager::Instance().GetMirelProgress(MirelType::CraftedEquipment), 1);
    EXPECT_EQ(Store::ReadTextFromMemory(CraftedEntry), "2,1,");
}
