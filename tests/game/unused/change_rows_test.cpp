/*
 * Checks rows that show a value and what it would become. Each row is given labels of its own,
 * filled with data and read back as one string, so hidden parts show up as missing text.
 */
#include "game/unused/change_rows.h"

#include <gtest/gtest.h>

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/world.h"

class ChangeRowTest : public testing::Test {
protected:
    ~ChangeRowTest() override { World::Clear(); }

    static Ref<Text> Label() { return Object::Create("Label")->Add<Text>(); }
    template <class Row>
    static Row& Make() {
        Row& row = *Object::Create("Row")->Add<Row>();
        // The list holds pointers to the row's references, so each one is really set and not a
        // copy of it.
        for (auto* label : {&row.Current, &row.Arrow, &row.Become}) *label = Label();
        return row;
    }
    static std::string Read(const ChangeRow& row) {
        return row.Current->Content + row.Arrow->Content + row.Become->Content;
    }
};

TEST_F(ChangeRowTest, ShowsWhatAValueWouldBecome) {
    auto& row = Make<TrainingCharacterProperty>();
    row.Title = Label();
    // A value that stays the same is shown alone, without an arrow.
    const struct {
        int become;
        const char* reads;
        bool isGreen;
    } cases[] = {{12, "10>12", true}, {10, "10", false}, {-1, "10>-1", false}};
    for (const auto& c : cases) {
        row.FillData({"Strength", 10, c.become});
        EXPECT_EQ(Read(row), c.reads);
        // Compares green with red, so the exact shade may change.
        EXPECT_EQ(row.Become->Color.g > row.Become->Color.r, c.isGreen) << c.reads;
    }
    EXPECT_EQ(row.Title->Content, "Strength");
}

TEST_F(ChangeRowTest, AFragmentHasItsColor) {
    auto& row = Make<TalentFragment>();
    row.Fragment = row.GetObject().Add<Image>();
    row.FillData({{0, 0, 1, 1}, 3, 1});
    EXPECT_EQ(Read(row), "3>1");
    EXPECT_EQ(row.Fragment->Color, (Color{0, 0, 1, 1}));
}
