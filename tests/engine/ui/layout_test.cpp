// Where layout components put what stands below them.
#include "engine/ui/layout.h"

#include "screen_fixture.h"

// Builds small trees of rectangles with layout components, lets a frame pass and compares where
// the children ended up. Item makes a child at {7, 7}, a place that no expectation contains, so a
// child that the layout has skipped shows. In measures a child from its parent's lower left
// corner, which lets the expected numbers be added up from padding, spacing and sizes.
class LayoutTest : public ScreenFixture {
protected:
    Object& Item(Object& parent, Vector2 size) { return Place(*Object::Create("Item", &parent), {7, 7}, size); }
    // The lower left corner and the size, in the parent's space from its lower left corner.
    static Rect In(const Object& object) {
        // LocalRect counts from an object's own pivot, and the position is that of the pivot. For
        // a parent 500 wide with its pivot in the middle, a child 100 wide at -190 gives -190 - 50
        // + 250 = 10.
        const Rect rect = object.LocalRect(), around = object.Parent()->LocalRect();
        const Vector3 place = object.LocalPosition();
        return {place.x + rect.x - around.x, place.y + rect.y - around.y, rect.width, rect.height};
    }
};

TEST_F(LayoutTest, ARowSharesItsRoom) {
    Object& object = Place(*Object::Create("Row", &root), {0, 0}, {500, 100});
    auto& row = *object.Add<RowLayout>();
    row.Padding = {.Left = 10, .Top = 20};
    row.Spacing = 5;
    Object &first = Item(object, {100, 30}), &hidden = Item(object, {100, 30}), &last = Item(object, {50, 40});
    hidden.SetActive(false);
    Frames();
    EXPECT_EQ(In(first), Rect({10, 50, 100, 30}));
    // The hidden item takes neither room nor spacing: 10 + 100 + 5 = 115. From the top, 100 - 20 -
    // 40 leaves 40 below it.
    EXPECT_EQ(In(last), Rect({115, 40, 50, 40}));
    row.Alignment = {1, 0};
    row.Stretch = true;
    Frames();
    // Aligned to the right, the last item starts at 500 - 50. Stretched, it fills the height
    // without the padding, 100 - 20 = 80.
    EXPECT_EQ(In(last), Rect({450, 0, 50, 80}));
    first.Add<LayoutElement>()->Flexible = 1;
    Frames();
    // The flexible item takes all the room that is left: 500 - 10 - 5 - 50 = 435.
    EXPECT_EQ(In(first), Rect({10, 0, 435, 80}));
}

TEST_F(LayoutTest, APanelGrowsWithWhatItHolds) {
    Object& panel = Place(*Object::Create("Panel", &root), {0, 0}, {300, 10});
    panel.Add<ColumnLayout>()->Stretch = true;
    panel.Add<ContentFitter>();
    Object& lines = Item(panel, {10, 10});
    lines.Add<ColumnLayout>()->Spacing = 10;
    lines.Add<ContentFitter>();
    Object& line = Item(lines, {100, 40});
    Item(lines, {100, 40});
    Frames();
    // Two lines of 40 and a gap of 10 make 90. The inner column has to be measured before the
    // panel can take its height. The width isn't fitted and stays 300.
    EXPECT_EQ(panel.SizeDelta, Vector2(300, 90)) << "all levels in one frame";
    EXPECT_EQ(In(lines), Rect({0, 0, 300, 90}));
    line.SetActive(false);
    Frames();
    EXPECT_EQ(panel.SizeDelta, Vector2(300, 40));
}

TEST_F(LayoutTest, AGridBreaksIntoRows) {
    Object& object = Place(*Object::Create("Grid", &root), {0, 0}, {330, 500});
    auto& grid = *object.Add<GridLayout>();
    grid.CellSize = {100, 50};
    grid.Spacing = {15, 5};
    object.Add<ContentFitter>();
    std::vector<Object*> items;
    for (int i = 0; i < 4; ++i) items.push_back(&Item(object, {1, 1}));
    Frames();
    EXPECT_EQ(object.SizeDelta.y, 2 * 50 + 5);
    // Three cells and two gaps fill the 330 exactly, so the fourth item begins a second row. The
    // third is at 2 * (100 + 15) = 230, and 50 + 5 above the bottom.
    EXPECT_EQ(In(*items[2]), Rect({230, 55, 100, 50}));
    EXPECT_EQ(In(*items[3]), Rect({0, 0, 100, 50}));
    grid.CellSize.y = 80;  // touch layouts do this at run time
    Frames();
    EXPECT_EQ(In(*items[3]), Rect({0, 0, 100, 80}));
}
