/*
 * Sizes and places rectangles by rows, columns, grids and the needs of their content. Enabled
 * groups and fitters register themselves, and UpdateAll runs them from the deepest up, in repeated
 * passes. Groups measure their items and set each one through Put; fitters resize their own
 * object. Both write through Assign, which notes in a shared flag whether another pass is needed.
 */
#include "engine/ui/layout.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/text.h"
#include "engine/objects/type.h"

DESCRIBE(Padding) {
    c.Field("Left", &Padding::Left);
    c.Field("Right", &Padding::Right);
    c.Field("Top", &Padding::Top);
    c.Field("Bottom", &Padding::Bottom);
}

DESCRIBE(LayoutElement) {
    c.Base<Component>();
    c.Field("PreferredSize", &LayoutElement::PreferredSize);
    c.Field("Flexible", &LayoutElement::Flexible);
    c.Field("IgnoreLayout", &LayoutElement::IgnoreLayout);
}

DESCRIBE(LayoutGroup) {
    c.Base<Component>();
    c.Field("Padding", &LayoutGroup::Padding);
    c.Field("Alignment", &LayoutGroup::Alignment);
}

DESCRIBE(LineLayout) {
    c.Base<LayoutGroup>();
    c.Field("Spacing", &LineLayout::Spacing);
    c.Field("Stretch", &LineLayout::Stretch);
}

DESCRIBE(RowLayout) { c.Base<LineLayout>(); }
DESCRIBE(ColumnLayout) { c.Base<LineLayout>(); }

DESCRIBE(GridLayout) {
    c.Base<LayoutGroup>();
    c.Field("CellSize", &GridLayout::CellSize);
    c.Field("Spacing", &GridLayout::Spacing);
    c.Field("Columns", &GridLayout::Columns);
}

DESCRIBE(ContentFitter) {
    c.Base<Component>();
    c.Field("Width", &ContentFitter::Width);
    c.Field("Height", &ContentFitter::Height);
}

namespace {

// A group or a fitter, with how deep its object stands.
struct Part {
    int depth;
    LayoutGroup* group;
    ContentFitter* fitter;
};
std::vector<LayoutGroup*> enabledGroups;
std::vector<ContentFitter*> enabledFitters;

bool changed = false;  // by the present pass

int DepthOf(const Object& object) {
    int depth = 0;
    for (Ref<Object> at = object.Parent(); at; at = at->Parent()) ++depth;
    return depth;
}

// Differences under a hundredth of a unit do not count, or rounding alone could keep the passes
// going.
void Assign(Vector2& to, Vector2 value) {
    if (glm::distance(to, value) < 0.01f) return;
    to = value;
    changed = true;
}

}  // namespace

void LayoutGroup::OnEnable() { enabledGroups.push_back(this); }
void LayoutGroup::OnDisable() { std::erase(enabledGroups, this); }
void ContentFitter::OnEnable() { enabledFitters.push_back(this); }
void ContentFitter::OnDisable() { std::erase(enabledFitters, this); }

// Inner rectangles first, because outer ones depend on their sizes. Where an inner one depends on the outer, as wrapped
// text does on the width that it is given, the next pass settles it.
void LayoutGroup::UpdateAll() {
    // Depths are worked out anew each time, so an object that got another parent is sorted
    // rightly.
    std::vector<Part> parts;
    for (LayoutGroup* group : enabledGroups) parts.push_back({DepthOf(group->GetObject()), group, nullptr});
    for (ContentFitter* fitter : enabledFitters) parts.push_back({DepthOf(fitter->GetObject()), nullptr, fitter});
    std::sort(parts.begin(), parts.end(), [](const Part& a, const Part& b) { return a.depth > b.depth; });
    changed = true;
    // A settled layout costs one pass. The limit of five ends a layout whose parts keep changing
    // each other's sizes; it goes on from there at the next call.
    for (int pass = 0; changed && pass < 5; ++pass) {
        changed = false;
        for (const Part& part : parts) part.group ? part.group->Place() : part.fitter->Fit();
    }
}

std::vector<Object*> LayoutGroup::Items() const {
    std::vector<Object*> items;
    for (Object* child : GetObject().PeekChildren()) {
        if (!child->ActiveSelf() || !child->IsRect) continue;
        const auto element = child->Get<LayoutElement>();
        if (!element || !element->IgnoreLayout) items.push_back(child);
    }
    return items;
}

// This turns negative when the padding is larger than the group, so callers that need a size have
// to clamp it.
Vector2 LayoutGroup::Room() const { return GetObject().LocalRect().Size() - Padding.Size(); }

void LayoutGroup::Put(Object& item, Vector2 place, Vector2 size) const {
    // With both anchors on the group's upper left corner, SizeDelta is the size itself and the
    // position counts from that corner.
    item.AnchorMin = item.AnchorMax = Vector2(0, 1);
    Assign(item.SizeDelta, size);
    const Vector2 corner(Padding.Left + place.x, -Padding.Top - place.y);
    // The position is that of the pivot, with y up. An item of 100 by 40 with its pivot in the
    // middle, at place 0, 0 under a padding of 10 left and 5 on top, gets 10 + 50 and -5 - 20, so
    // 60, -25.
    Assign(item.AnchoredPosition, corner + size * Vector2(item.Pivot.x, item.Pivot.y - 1));
}

// ---- rows and columns

// What the items take along the line and across it. A flexible one without a size of its own takes only its share of
// what is left.
LineLayout::Measure LineLayout::MeasureItems() const {
    Measure line;
    const int other = 1 - axis;
    for (Object* item : Items()) {
        Vector2 size = item->LocalRect().Size();
        float flexible = 0;
        if (const auto element = item->Get<LayoutElement>()) {
            flexible = element->Flexible;
            // Its present size still holds the share it got last time. Counted as a need, that
            // would use up the room to be shared out.
            if (flexible > 0) size[axis] = 0;
            // Each axis is overridden by itself, and after the reset above, so a flexible item
            // with a preferred size keeps that as its base and gets its share on top.
            for (int i = 0; i < 2; ++i) {
                if (element->PreferredSize[i] >= 0) size[i] = element->PreferredSize[i];
            }
        }
        if (!line.items.empty()) line.length += Spacing;
        line.items.push_back({item, size, flexible});
        line.length += size[axis];
        line.flexible += flexible;
        line.across = std::max(line.across, size[other]);
    }
    return line;
}

Vector2 LineLayout::PreferredSize() const {
    const Measure line = MeasureItems();
    const Vector2 inner = axis == 0 ? Vector2(line.length, line.across) : Vector2(line.across, line.length);
    return inner + Padding.Size();
}

void LineLayout::Place() {
    // All items are measured before the first is placed, because the shares depend on the total
    // and Put changes the sizes that are measured.
    const Measure line = MeasureItems();
    const Vector2 room = Room(), share(Alignment.x, 1 - Alignment.y);
    const int other = 1 - axis;
    const float left = room[axis] - line.length;
    const bool fills = line.flexible > 0 && left > 0;
    Vector2 place(0);
    // When nothing flexible takes the rest, alignment places the line as a whole. Too long a line
    // makes left negative: at -40 and centred it starts at -20 and sticks out equally at both
    // ends.
    if (!fills) place[axis] = left * share[axis];
    for (auto [item, size, flexible] : line.items) {
        // With 200 left and flexible values of 1 and 3, the items grow by 50 and 150.
        if (fills) size[axis] += left * flexible / line.flexible;
        // The clamp keeps the size from turning negative where the padding exceeds the group.
        if (Stretch) size[other] = std::max(room[other], 0.0f);
        place[other] = (room[other] - size[other]) * share[other];
        Put(*item, place, size);
        place[axis] += size[axis] + Spacing;
    }
}

// ---- grids

int GridLayout::ColumnCount() const {
    if (Columns > 0) return Columns;
    // The last column needs no spacing after it, so one is added to the room: 320 units hold three
    // cells of 100 with spacing 10, as 330 / 110 is 3. The 0.01 keeps rounding from losing a
    // column that just fits, and the lower bound of 1 avoids a division by zero.
    return std::max(1, int((Room().x + Spacing.x + 0.01f) / std::max(CellSize.x + Spacing.x, 1.0f)));
}

Vector2 GridLayout::PreferredSize() const {
    const int items = int(Items().size()), columns = ColumnCount();
    // The division rounds up: 7 items in 3 columns make (7 + 2) / 3 = 3 rows. No items make no
    // rows and no columns.
    const Vector2 cells(std::min(items, columns), (items + columns - 1) / columns);
    // The last cell's spacing is taken off again; without items that would leave a negative size,
    // hence the clamp.
    return glm::max(cells * (CellSize + Spacing) - Spacing, 0.0f) + Padding.Size();
}

void GridLayout::Place() {
    const int columns = ColumnCount();
    // The preferred size includes the padding, so this is what is left inside it. It is negative
    // when the cells overflow, which then spreads by the alignment.
    const Vector2 left = GetObject().LocalRect().Size() - PreferredSize();
    const Vector2 start = left * Vector2(Alignment.x, 1 - Alignment.y);
    int index = 0;
    for (Object* item : Items()) {
        Put(*item, start + Vector2(index % columns, index / columns) * (CellSize + Spacing), CellSize);
        ++index;
    }
}

// ---- fitting

void ContentFitter::Fit() {
    Object& object = GetObject();
    const Vector2 size = object.LocalRect().Size();
    Vector2 wanted = size;
    if (const auto group = Get<LayoutGroup>()) {
        wanted = group->PreferredSize();
    } else if (const auto text = Get<Text>()) {
        // The present width goes in only where the width is to stay as it is.
        wanted = text->PreferredSize(Width ? 0 : size.x);
    }
    // Adding the difference, instead of setting the size, also suits stretched anchors, where
    // SizeDelta is not the size: from 80 to a wanted 120 high, a SizeDelta of -20 becomes 20. The
    // flags multiply as 0 or 1 and leave an axis that is off untouched.
    Assign(object.SizeDelta, object.SizeDelta + (wanted - size) * Vector2(Width, Height));
}
