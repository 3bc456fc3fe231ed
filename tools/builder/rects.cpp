/*
 * Translates the layout words of an object into anchors, pivot, position and size relative to its
 * parent. ReadHold first decides for each axis whether it follows the parent or is held at a
 * point; this decides which of `size` and `margin` are allowed and how they are counted. Axis 0 is
 * x and axis 1 is y, upwards.
 */
#include "rects.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/objects/value.h"

namespace {

// In each direction it either follows the parent or is held at one point of it.
struct Hold {
    bool stretched[2] = {};
    float anchor[2] = {0.5f, 0.5f};
};

// `stretch` counts only for axes that no other word names, in whatever order they stand: "stretch
// top" follows the parent in x and is held at 1 in y. "top" alone stays centred in x.
Hold ReadHold(const Node& rect) {
    static const struct {
        std::string_view name;
        int axis;
        float anchor;
    } words[] = {{"left", 0, 0},   {"center", 0, 0.5f}, {"right", 0, 1},
                 {"bottom", 1, 0}, {"middle", 1, 0.5f}, {"top", 1, 1}};
    Hold hold;
    bool named[2] = {}, stretch = false;
    for (std::string_view rest = rect.Text(); !rest.empty();) {
        const auto word = rest.substr(0, rest.find(' '));
        rest.remove_prefix(std::min(rest.size(), word.size() + 1));
        const auto known = std::ranges::find_if(words, [&](const auto& w) { return w.name == word; });
        if (word == "stretch") {
            stretch = true;
        } else if (known != std::end(words)) {
            hold.anchor[known->axis] = known->anchor;
            named[known->axis] = true;
        } else {
            throw Fault(rect.place,
                        fmt::format("a rect is stretch, left, center, right, bottom, middle or top, not {}", word));
        }
    }
    for (int axis = 0; axis < 2; ++axis) hold.stretched[axis] = stretch && !named[axis];
    return hold;
}

// One number may stand for all.
std::vector<float> ReadNumbers(const Node& node, size_t count) {
    // A list has to have exactly `count` numbers, while a single number is repeated.
    std::vector<float> numbers;
    if (node.kind == Node::Kind::Scalar) numbers.assign(count, static_cast<float>(node.ToData().Number()));
    for (const Node& item : node.items) numbers.push_back(static_cast<float>(item.ToData().Number()));
    if (numbers.size() != count) throw Fault(node.place, fmt::format("expected {} numbers", count));
    return numbers;
}

Vector2 ReadPair(const Node* node, Vector2 standard) {
    if (!node) return standard;
    const auto numbers = ReadNumbers(*node, 2);
    return {numbers[0], numbers[1]};
}

// With one stretched axis the single number lands in both, and ReadRect then overwrites the
// stretched one.
Vector2 ReadSize(const Node& node, const Hold& hold, Vector2 standard) {
    if (hold.stretched[0] && hold.stretched[1]) throw Fault(node.place, "it is as large as its parent: give a margin");
    if (!hold.stretched[0] && !hold.stretched[1]) return ReadPair(&node, standard);
    if (node.kind != Node::Kind::Scalar) throw Fault(node.place, "one direction follows the parent: give one number");
    return ReadPair(&node, standard);
}

}  // namespace

Data::Map ReadRect(const Node& object, const Sprite* picture) {
    const Node *rect = object.Find("rect"), *place = object.Find("at"), *extent = object.Find("size");
    Hold hold;
    if (rect) {
        hold = ReadHold(*rect);
    } else if (!place && !extent) {
        // An object with none of the three words fills its parent.
        hold.stretched[0] = hold.stretched[1] = true;
    }

    // The pivot comes from the word `pivot`, else from a picture whose pivot is off centre, else
    // from the anchor, so that an object held at the right also ends there.
    Vector2 pivot(hold.anchor[0], hold.anchor[1]), size(100);
    if (picture) {
        size = picture->CanvasSize();
        if (picture->Pivot != Vector2(0.5f)) pivot = picture->Pivot;
    }
    pivot = ReadPair(object.Find("pivot"), pivot);
    if (extent) size = ReadSize(*extent, hold, size);
    Vector2 at = ReadPair(place, Vector2(0));

    std::vector<float> margin(4);  // left, bottom, right, top
    if (const Node* node = object.Find("margin")) {
        if (!hold.stretched[0] && !hold.stretched[1]) throw Fault(node->place, "only a stretched rect has a margin");
        margin = ReadNumbers(*node, 4);
    }
    Vector2 anchorMin(hold.anchor[0], hold.anchor[1]), anchorMax = anchorMin;
    for (int axis = 0; axis < 2; ++axis) {
        if (!hold.stretched[axis]) continue;
        // The order of the margins puts the far side two places behind the near one.
        const float before = margin[axis], behind = margin[axis + 2];
        anchorMin[axis] = 0;
        anchorMax[axis] = 1;
        size[axis] = -(before + behind);
        // The size is the difference to the parent. Margins of 10 and 30 with a pivot of 0.5 give
        // a size of -40 and a shift of 10 * 0.5 - 30 * 0.5 = -10: in a parent of 200 the rect runs
        // from 10 to 170, and its middle, 90, is 10 before the parent's.
        at[axis] += before * (1 - pivot[axis]) - behind * pivot[axis];
    }
    return {{"IsRect", true},         {"AnchorMin", ToData(anchorMin)}, {"AnchorMax", ToData(anchorMax)},
            {"Pivot", ToData(pivot)}, {"AnchoredPosition", ToData(at)}, {"SizeDelta", ToData(size)}};
}
