/*
 * Follows the text of tables on its way to typed values. Parameters are rows of key, type and
 * value, which are converted to the type that the receiver asks for and land in the fields of
 * GameMainParameter or in a dictionary for each table. The managers choose among the tables they
 * are handed, DataManager by name and MapDataManager by position. The parameters are static, so
 * tests that fill them through a manager set them back at the end.
 */
#include "content/sheets/data_manager.h"

#include <gtest/gtest.h>

#include "content/sheets/data_parameter_converter.h"
#include "content/sheets/game_main_parameter.h"
#include "engine/objects/world.h"
#include "tests/caught_log.h"

namespace {

SheetTable Parameters(const std::string& rows) { return {"GameParameter", "Data/x_0.dat", "Key,Type,Value" + rows}; }

std::string ErrorOf(const std::string& rows) {
    try {
        GameMainParameter().DoDataInit(Parameters(rows));
        return "";
    } catch (const SheetError& error) {
        return error.what();
    }
}

}  // namespace

TEST(GameMainParameter, TakesItsValuesFromTheTable) {
    GameMainParameter read;
    // Not the default, so the check at the end shows that a field without a row is set back and
    // doesn't keep its old value.
    read.CardBagMaxStacks = 9;
    // The table bends the rules on purpose: a key that comes twice, a fraction for a whole number,
    // a negative limit, empty parts between slashes, capitals for a truth value, and a key that
    // nobody knows.
    read.DoDataInit(Parameters(
        "\nGameTotalTurn,Float,30.5\nGameTotalTurn,Integer,7\nCameraMoveHorizontalLimit,Float,-250"
        "\nCameraZoomMax,Integer,40\nCameraZoomStep,FloatArray,10//20/30/\nAllowCreatePlayerFootPrint,Bool,FALSE"
        "\nDungeon_01_CameraPosition,Vector3,1/2/3\nInclinationSkill_Variety,String,x=1/2\nUnknown,Float,1"));
    EXPECT_EQ(read.GameTotalTurn, 30) << "half to even, and the first row counts";
    // The sign is dropped: -250 in the table is a limit of 250.
    EXPECT_EQ(read.CameraMoveHorizontalLimit, 250);
    EXPECT_EQ(read.CameraZoomMax, 40);
    EXPECT_EQ(read.CameraZoomStep, (std::vector<float>{10, 20, 30}));
    EXPECT_FALSE(read.AllowCreatePlayerFootPrint);
    EXPECT_EQ(read.CameraPositionSettings()[1], Vector3(1, 2, 3));
    // A slash separates numbers only in lists and vectors; in a string it stays.
    EXPECT_EQ(read.InclinationSkill_Variety, "x=1/2");
    EXPECT_EQ(read.CardBagMaxStacks, 5) << "without a row";
}

TEST(GameMainParameter, NamesTheFaultyCell) {
    // Names of types must match in case, though truth values need not.
    EXPECT_EQ(ErrorOf("\nGameTotalTurn,integer,5"),
              "Data/x_0.dat, line 2, column 2: expected a known DataType, found \"integer\"");
    EXPECT_EQ(ErrorOf("\nA,Float,1\nGameTotalTurn,Integer,five"),
              "Data/x_0.dat, line 3, column 3: expected a whole number, found \"five\"");
    EXPECT_EQ(ErrorOf("\nCardPropertyupByRank,IntegerArray,1/x"),
              "Data/x_0.dat, line 2, column 3: expected numbers between slashes, found \"1/x\"");
    // In turn: a number too large for the field, a single number for a list, a vector with too few
    // dimensions, and a row that ends after its key.
    EXPECT_NE(ErrorOf("\nGameTotalTurn,Float,1e30"), "");
    EXPECT_NE(ErrorOf("\nCardPropertyupByRank,Float,1"), "");
    EXPECT_NE(ErrorOf("\nNormalCameraPosition,Vector2,1/2"), "");
    EXPECT_NE(ErrorOf("\nGameTotalTurn"), "");
}

TEST(DataParameterConverter, TakesAndRefuses) {
    using Converter = DataParameterConverter;
    // The type of the default decides what comes out, the named type how the text is read.
    const auto as = [](const char* type, const char* text, auto byDefault) {
        return Converter::ConverType(Converter::GetTypeByString(type), text, byDefault);
    };
    // 3.5 lies between 3 and 4 and goes to the even one, just as 30.5 became 30 above.
    EXPECT_EQ(as("Float", "3.5", 0), 4);
    EXPECT_EQ(as("String", "12", 0), 12);
    // A type can also be given by its number.
    EXPECT_EQ(as("3", "7", 0.0f), 7);
    EXPECT_EQ(as("9", "7", 5), 5) << "no type has this number";
    EXPECT_EQ(as("Integer", "2", false), true);
    EXPECT_EQ(as("IntegerArray", "2//3/", std::vector<int>()), (std::vector{2, 3}));
    // Surplus numbers are ignored, while a vector with too few of them is refused below.
    EXPECT_EQ(as("Vector3", "1/2/3/4", Vector3()), Vector3(1, 2, 3));
    EXPECT_EQ(as("Vector3Array", "1/2/3|4/5/6", std::vector<Vector3>()).at(1), Vector3(4, 5, 6));
    EXPECT_THROW(as("IntegerArray", "1/2.5", std::vector<int>()), std::invalid_argument);
    // A list of fractions is not rounded into whole numbers, unlike a single value.
    EXPECT_THROW(as("FloatArray", "1/2", std::vector<int>()), std::invalid_argument);
    EXPECT_THROW(as("FloatArray", "1/2/3", Vector3()), std::invalid_argument);
    EXPECT_THROW(as("Vector2", "1/", Vector2()), std::invalid_argument);
}

TEST(DataManagers, FindTheirTables) {
    auto& general = *Object::Create("Data")->Add<DataManager>();
    const SheetTable sounds{"AudioRenamer", "Data/x_1.dat", "from,to\na,b"};
    // The parameters are found by the name of their table. Without such a table DataProcess
    // throws, as the last check on this manager shows.
    general.DataProcess({Parameters("\nNpcSpawnAmount,Integer,3"), sounds});
    EXPECT_EQ(GameMainParameter::Instance.NpcSpawnAmount, 3);
    EXPECT_EQ(general.GetDataByKey(MasterSubDataKeys::AudioRenamer)->Rows(1).at(0).Text(1), "b");
    EXPECT_EQ(general.GetDataByKey(MasterSubDataKeys::MapTileList), nullptr);
    EXPECT_THROW(general.DataProcess({sounds}), std::runtime_error);

    auto& maps = *Object::Create("Maps")->Add<MapDataManager>();
    // Maps have no names to go by: the third of exactly six tables is the beach house, and five
    // tables are refused.
    std::vector<SheetTable> grids(6);
    grids[2].text = "X,Start_1\n,,Road,";
    maps.DataProcess(grids);
    EXPECT_EQ(maps.GetDataByKey(MapName::BeachHouse).Rows(0).at(0).Text(1), "Start_1");
    // Empty cells become "-", except in the first column, which stays empty.
    EXPECT_EQ(maps.GetDataByKey(MapName::BeachHouse).Rows(1).at(0).cells,
              (std::vector<std::string_view>{"", "-", "Road", "-"}));
    grids.pop_back();
    EXPECT_THROW(maps.DataProcess(grids), std::runtime_error);
    World::Clear();
    GameMainParameter::Instance = {};
}

TEST(DataManagers, GiveParametersByTableAndKey) {
    using Converter = DataParameterConverter;
    auto& general = *Object::Create("Data")->Add<DataManager>();
    const auto main = Parameters("\nNpcSpawnAmount,Integer,3");
    const auto second = [](const std::string& rows) { return SheetTable{"Mirelfuroa", "x", "Key,Type,Value" + rows}; };
    general.DataProcess({main});
    // A table that never came gives null here, but asking the converter for one of its values
    // throws.
    EXPECT_EQ(general.GetTargetParameterDictionaryByKey("Mirelfuroa"), nullptr);
    EXPECT_THROW(Converter::GetMirelfuroaDataByDataKey("Steps", 0), std::runtime_error);
    EXPECT_THROW(general.DataProcess({main, second("\nSteps,Number,1")}), SheetError);

    // Catches from Info upwards, since the tables are logged below the level of warnings.
    CaughtLog log(Log::Level::Info);
    DataManager::useLog = true;
    general.DataProcess({main, second("\nSteps,Float,3.5\nSteps,Integer,7"), {"AudioRenamer", "y", "from,to\na,"}});
    // The number after the name counts the lines with the heading. The empty cell is already shown
    // as "-".
    EXPECT_EQ(log.Take(), (CaughtLog::Lines{"AudioRenamer  2", "from,to", "a,-"}));
    // Of two rows with the same key the first counts, and its 3.5 is rounded to 4.
    EXPECT_EQ(Converter::GetMirelfuroaDataByDataKey("Steps", 0), 4);
    // The key is in the main table only, so this lookup falls back to the default and the next one
    // finds 3.
    EXPECT_EQ(Converter::GetMirelfuroaDataByDataKey("NpcSpawnAmount", 9), 9);
    EXPECT_EQ(Converter::GetMainGameDataByDataKey("NpcSpawnAmount", 9), 3);
    World::Clear();
    GameMainParameter::Instance = {};
}
