/*
 * Checks how a board is built from the blocks of a scene, a grid of keys and a table of kinds. A
 * test draws its board as text; the fixture turns the drawing into tagged blocks, the converter
 * pairs them with keys, and the builder makes squares of them, then links and numbers them. Blocks
 * are named by column and line, so 2x3 is the third of the fourth line. Warnings are caught in a
 * list, since much of what a board lacks is reported and does not stop the building.
 */
#include <gtest/gtest.h>

#include "content/sheets/sheet.h"
#include "core/util/text.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "engine/space/collider.h"
#include "game/board/islands/map_data_converter.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/squares/level_masu.h"
#include "game/board/squares/shop_masu_trigger.h"
#include "game/characters/stats/masu_type.h"

namespace {

// The odd rows are here on purpose: blanks around cells, a second Level_1, a material that does
// not exist, and a row behind Unknow, which ends the table.
constexpr const char* kinds = R"(Key,MasuType,MaterialName,AllowSetNpc,MasuName,Value
0,None,,false,,
1,Road,,false,,
2,Level_1, level , true ,masu_level,
3,Level_1,boss,false,second,
4,BattleBoss_10,boss,false,masu_grivvel, 3
5,EquipmentShop_4,missing,false,masu_shop,
6,Unknow,,,,
7,Ability,level,true,masu_ability,)";

class BoardBuilding : public testing::Test {
protected:
    BoardBuilding() {
        // Materials and shapes belong together by index, so the boss material goes with the second
        // shape.
        for (const char* name : {"level", "boss"}) {
            builder.MasuMaterials.emplace_back(std::make_shared<Material>())->Name = name;
            builder.MasuShapes.push_back(std::make_shared<Mesh>());
        }
        builder.InitMasuSelecter(std::string(kinds));
    }
    ~BoardBuilding() override {
        World::Clear();
        // The sink holds a pointer to this fixture and must not outlive it.
        Log::SetSink(formerSink);
    }

    // As seen on the screen: a line for each z, and x falls to the right. 'o' is a square and '+' a road.
    void PlaceBlocks(std::string_view drawing) {
        float z = 0;
        for (const auto line : Split(drawing, "\n")) {
            for (size_t column = 0; column < line.size(); ++column) {
                // A blank leaves a hole: no block is made, but the column still counts.
                if (line[column] == ' ') continue;
                const auto block = Object::Create(fmt::format("{}x{}", column, z), group);
                block->Tag = line[column] == '+' ? "Road" : "Masu";
                block->Position = {-float(column), 0, z};
                block->Add<MeshRenderer>();
            }
            ++z;
        }
        // The converter gathers the blocks of the scene, so this comes after all of them are
        // placed.
        converter.StartRoutine(converter.GetAllBlocksInit());
    }
    std::vector<std::string> KeysFrom(std::string grid) const {
        const SheetTable table{.text = std::move(grid)};
        std::vector<std::string> keys;
        for (const auto& block : converter.ReadGrid(&table)) keys.push_back(block.key);
        return keys;
    }
    // Squares that `others` doesn't name are level squares.
    void Build(const std::map<std::string, std::string>& others = {}) {
        // The order matters: the old map goes first, then the blocks get their kinds, and once all
        // are there they can be linked and numbered.
        builder.ClearMapData();
        // Without a grid the keys come from the tags of the blocks, which is enough to tell a road
        // from a square.
        for (const auto& [block, key] : converter.ReadGrid(nullptr)) {
            const auto other = others.find(block->Name);
            builder.AddMasuTypeByKey(*block, other != others.end() ? other->second : key == "Road" ? key : "Level_1");
        }
        builder.SetPath();
        builder.ResetAllMasuList();
    }
    Ref<Masu> At(std::string_view name) const { return group->Find(name)->Get<Masu>(); }

    // Declared before the sink, which writes into it.
    std::vector<std::string> warnings;
    const Log::Sink formerSink = Log::SetSink([this](Log::Level level, std::string_view line) {
        if (level != Log::Level::Info) warnings.emplace_back(line);
    });
    // The squares belong to island 3 by the name of the object above them.
    const Ref<Object> group = Object::Create("Squares", Object::Create("Island03"));
    MasuSelecter& builder = *Object::Create("Builder")->Add<MasuSelecter>();
    MapDataConverter& converter = *builder.GetObject().Add<MapDataConverter>();
};

using Keys = std::vector<std::string>;

TEST_F(BoardBuilding, TheGridNamesTheBlocksPastItsHoles) {
    PlaceBlocks("o+o");
    // Cells with an X are holes and use up no block, so three blocks take the three other cells.
    // The bar stands for a road.
    EXPECT_EQ(KeysFrom("X,5,X,|,7"), (Keys{"5", "Road", "7"}));
    // What follows the bar is a note and is cut off, and an X behind a number makes a hole as
    // well.
    EXPECT_EQ(KeysFrom("12|a note,1X,road,,X"), (Keys{"12", "Road", "-"}));
    // The number for the empty cell is drawn, so its range is what can be checked.
    const int random = ParseNumber<int>(KeysFrom(",road,7").front()).value();
    EXPECT_TRUE(random >= 4 && random <= 15) << random;
    EXPECT_TRUE(warnings.empty());

    // Two cells for three blocks give two keys and a warning; the last block gets none.
    EXPECT_EQ(KeysFrom("5,road"), (Keys{"5", "Road"}));
    EXPECT_EQ(warnings.size(), 1u) << "a row that is too short";
}

TEST_F(BoardBuilding, TheConverterDraftsAGridThatFitsTheScene) {
    PlaceBlocks(" oo+\n +");
    // The turn of a block decides its sign: a road turned by 90 degrees is drafted as "-" and an
    // unturned one as "|", while a square gives an empty cell or an E.
    group->Find("2x0")->Rotation.y = group->Find("3x0")->Rotation.y = 90;
    EXPECT_EQ(converter.GridText(), "X,E,,-\nX,|,X,X\n");
}

// The second Level_1 row would give the material boss and the name second.
TEST_F(BoardBuilding, TheFirstRowOfAKindCountsAndUnknowEndsTheTable) {
    const auto* level = builder.CheckMasuType(MasuType::Level_1);
    EXPECT_EQ(level->MaterialName, "level");
    EXPECT_TRUE(level->AllowSetNpc);
    EXPECT_EQ(builder.GetMasuDataByMasuType(MasuType::Level_1)->MasuName, "masu_level");
    EXPECT_EQ(builder.CheckMasuType(MasuType::BattleBoss_10)->Value, "3");
    // Its row stands behind Unknow and is never read.
    EXPECT_EQ(builder.CheckMasuType(MasuType::Ability), nullptr);
    EXPECT_THROW(builder.InitMasuSelecter(std::string("header\n0,Level_9,level,true,name,")), SheetError);
}

TEST_F(BoardBuilding, SquaresAreNumberedInReadingOrderAndLinkedOverRoads) {
    PlaceBlocks("oo o\n+\n++o\no o");
    Build();
    // Roads get -1 and use up no number. The six squares count from 0, line by line, so 2x2 is 3
    // and 2x3 is 5.
    const std::pair<const char*, int> numbers[] = {{"0x0", 0}, {"1x0", 1}, {"3x0", 2}, {"0x1", -1}, {"2x3", 5}};
    for (const auto& [name, number] : numbers) EXPECT_EQ(At(name)->uId, number) << name;
    EXPECT_EQ(builder.GetMasuByuId(3), At("2x2"));
    EXPECT_EQ(builder.GetIslandMasus(QavIkuseiEnums::MainIslands::SHIMA_3).size(), 6u);

    EXPECT_EQ(At("0x0")->rightPath, At("1x0"));
    EXPECT_EQ(At("1x0")->leftPath, At("0x0"));
    EXPECT_FALSE(At("1x0")->rightPath) << "two apart";
    EXPECT_FALSE(At("1x0")->downPath) << "across a corner";
    // One call gives the next block, even if it is a road; the other follows the roads 0x1 and 0x2
    // on to the square 0x3.
    EXPECT_EQ(At("0x0")->getFrowardMasu(GoDirection::Down), At("0x1"));
    EXPECT_EQ(At("0x0")->GetDirectionMasu(GoDirection::Down), At("0x3"));
    // From 2x2 the roads 1x2 and 0x2 lead left, but no square comes after them.
    EXPECT_FALSE(At("2x2")->GetDirectionMasu(GoDirection::Left)) << "the road ends";
    EXPECT_FALSE(At("0x0")->getFrowardMasu(GoDirection::None));

    // Three ways meet at 0x2, so the pawn has to stop there, while 0x1 just leads straight on.
    EXPECT_TRUE(At("0x2")->forceStop);
    EXPECT_FALSE(At("0x1")->forceStop);
    EXPECT_TRUE(At("0x0")->Get<BoxCollider>());
    EXPECT_FALSE(At("0x1")->Get<BoxCollider>());
}

TEST_F(BoardBuilding, WhatTheTableLacksLeavesTheRestOfTheBoard) {
    PlaceBlocks("oooo");
    // None gives no square and no warning, Nonsense gives no square but a warning. Neither uses up
    // a number, so the shop is 0 and the last square 1.
    Build({{"0x0", "None"}, {"1x0", "Nonsense"}, {"2x0", "EquipmentShop_4"}});
    EXPECT_FALSE(At("0x0"));
    EXPECT_FALSE(At("1x0"));
    EXPECT_EQ(At("3x0")->uId, 1);
    // The shop's material is not in the list, so the first one is used.
    EXPECT_EQ(At("2x0")->Get<MeshRenderer>()->Materials.front()->Name, "level");
    EXPECT_EQ(warnings, (Keys{"Not Found Target Key Name  ! Input key name =>Nonsense",
                              "指定のマテリアルが見つからないので0番のマテリアルを指定する"}));
}

TEST_F(BoardBuilding, AShopHasOneTriggerHoweverOftenItsMapIsBuilt) {
    PlaceBlocks("oo");
    Build({{"1x0", "EquipmentShop_4"}});
    const auto shop = At("1x0");
    // The second build goes over the same blocks. The square from the first one is still the one
    // listed, and its trigger must not be added twice.
    Build({{"1x0", "EquipmentShop_4"}});
    EXPECT_EQ(builder.GetAllShopMasuList(), MasuSelecter::Squares{shop});
    const auto triggers = group->GetAll<ShopMasuTrigger>(true);
    ASSERT_EQ(triggers.size(), 1u);
    // The 4 comes from the end of EquipmentShop_4.
    EXPECT_EQ(triggers[0]->island, "4");
    EXPECT_EQ(triggers[0]->GetObject().Layer, 21);
}

TEST_F(BoardBuilding, ABeatenBossLeavesItsPlaceToALevelSquare) {
    PlaceBlocks("oo\n +\n o");
    Build({{"1x0", "BattleBoss_10"}});
    const auto boss = At("1x0");
    EXPECT_EQ(boss->Get<MeshRenderer>()->Mesh, builder.MasuShapes[1]);

    // The boss component is replaced on its block, while number, island and place in the list pass
    // on to the new square.
    const auto level = builder.ReplaceMasu(boss, *KindOnceBeaten(boss->GetMasuType()), false);
    EXPECT_FALSE(boss);
    EXPECT_EQ(level, Ref<Masu>(level->Get<LevelMasu>()));
    EXPECT_EQ(level->uId, 1);
    EXPECT_EQ(level->islandID, 3);
    EXPECT_EQ(level->Get<MeshRenderer>()->Mesh, builder.MasuShapes[0]);
    // Neighbours point to the square they were linked with, so their links have to be renewed too,
    // also those that lead over a road. Any left as it was would point to the boss that is gone.
    EXPECT_EQ(At("0x0")->rightPath, level);
    EXPECT_EQ(At("1x2")->GetDirectionMasu(GoDirection::Up), level);
    EXPECT_EQ(level->GetDirectionMasu(GoDirection::Down), At("1x2"));
    EXPECT_EQ(builder.AllMasuList, (MasuSelecter::Squares{At("0x0"), level, At("1x2")}));
}

}  // namespace
