// Classes, fields and values by name.
#include "engine/objects/type.h"

#include <gtest/gtest.h>

#include "core/json.h"

// Checks how described classes are read and written by name, using Harbour as the sample. One
// value goes to JSON and back, faulty JSON must name the field and the fault, and a static is set
// through its type. The last test damages the binary form of a Data tree.
enum class Weather { Calm, Fog = 3 };

struct Harbour {
    std::string Name;
    float Depth = 0;
    Weather Today = Weather::Calm;
    std::vector<int> Berths;
    std::vector<std::pair<std::string, float>> Tides;
    // Not described, so it does not appear in the JSON.
    Color Lamp;

    static inline bool Open = false;
};
DESCRIBE(Harbour) {
    c.Field("Name", &Harbour::Name);
    c.Field("Depth", &Harbour::Depth);
    c.Field("Today", &Harbour::Today);
    c.Field("Berths", &Harbour::Berths);
    c.Field("Tides", &Harbour::Tides);
    c.Static("Open", &Harbour::Open);
}

TEST(Type, RecordsBecomeJsonInDeclaredOrderAndBack) {
    const Harbour harbour{"Kelp Quay", 1.5f, Weather::Fog, {2, 1}, {{"z", 1}, {"a", 2}}, {}};
    const std::string json = ToJson(harbour);
    // The enum is written as its number, 3 for Fog. Tides become an object that keeps the order of
    // the pairs, z before a, and a float keeps its decimal point even for 1.0.
    EXPECT_EQ(json, R"({"Name":"Kelp Quay","Depth":1.5,"Today":3,"Berths":[2,1],"Tides":{"z":1.0,"a":2.0}})");
    EXPECT_EQ(ToJson(FromJson<Harbour>(json)), json);
}

TEST(Type, WrongDataNamesFieldAndFault) {
    const struct {
        const char* json;
        const char* fault;
    } cases[] = {
        {R"({"Depth":"deep"})", "Depth: expected a number, found \"deep\""},
        {R"({"Today":"Storm"})", "Today: \"Storm\" is no Weather"},
        {R"({"Berths":[1.5]})", "Berths: expected a whole number, found 1.5"},
        {R"({"Berths":[5000000000]})", "Berths: number out of range"},
    };
    for (const auto& c : cases) {
        try {
            FromJson<Harbour>(c.json);
            ADD_FAILURE() << c.json << " was accepted";
        } catch (const DataError& error) {
            EXPECT_STREQ(error.what(), c.fault);
        }
    }
    // An unknown field is skipped, and a whole number will do for a float.
    EXPECT_EQ(FromJson<Harbour>(R"({"FromAnotherVersion":[1],"Depth":7})").Depth, 7);
    EXPECT_THROW(ParseJson("{"), DataError);
    // Nesting this deep must end in a DataError, not in an exhausted stack.
    EXPECT_THROW(ParseJson(std::string(100000, '[')), DataError);
}

TEST(Type, ClassesAreFoundByNameAndStaticsCanBeSet) {
    const Type* type = Type::FindAnyCase("HARBOUR");
    ASSERT_TRUE(type);
    EXPECT_EQ(Type::Find("HARBOUR"), nullptr);
    ASSERT_EQ(type->statics.size(), 1u);
    // Writes through the address and type kept in the description, without naming the member.
    type->statics[0].type->read(type->statics[0].address, true, Links::None());
    EXPECT_TRUE(Harbour::Open);
    EXPECT_TRUE(Type::New<Harbour>("Harbour"));
}

TEST(DataBytes, SurviveDamage) {
    Data data;
    data.Set("list", Data::List{1, -300, 0.25, "text", true, Data()});
    data.Set("map", Data::Map{{"inner", Data::List{}}});
    const std::string bytes = ToBytes(data);
    EXPECT_EQ(FromBytes(bytes), data);
    for (size_t i = 0; i < bytes.size(); ++i) {
        // Each shorter piece has to be refused, from the empty string at i = 0 on.
        EXPECT_THROW(FromBytes(bytes.substr(0, i)), DataError);
        // Goes through 1, 2, 4 up to 128 and so flips each bit of the byte in turn. The result may
        // be read as other data or throw a DataError, but nothing else.
        for (int flip = 1; flip < 256; flip <<= 1) {
            std::string damaged = bytes;
            damaged[i] = static_cast<char>(damaged[i] ^ flip);
            try {
                FromBytes(damaged);
            } catch (const DataError&) {
            }
        }
    }
}
