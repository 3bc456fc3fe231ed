// Components that give the rectangles below them places and sizes. All are worked out once a frame, after everything
// else has moved, until nothing changes any more.
#pragma once

#include "engine/objects/math.h"
#include "engine/objects/object.h"

struct Padding {
    float Left = 0, Right = 0, Top = 0, Bottom = 0;

    Vector2 Size() const { return {Left + Right, Top + Bottom}; }
};

// What a child asks of the layout above it.
class LayoutElement final : public Component {
public:
    Vector2 PreferredSize{-1};  // negative: as large as it is
    float Flexible = 0;         // its share of the room that a row or column has left
    bool IgnoreLayout = false;
};

class LayoutGroup : public Component {
public:
    ::Padding Padding;
    Vector2 Alignment{0, 1};  // of the children in the room that is left: 0 left or bottom, 1 right or top

    virtual Vector2 PreferredSize() const = 0;
    virtual void Place() = 0;

    static void UpdateAll();

    void OnEnable() override;
    void OnDisable() override;

protected:
    std::vector<Object*> Items() const;  // active rectangles that take part, in order
    Vector2 Room() const;                // inside the padding
    // Sets a child's rectangle; the place is its upper left corner, from that of the group, y down.
    void Put(Object& item, Vector2 place, Vector2 size) const;
};

// Children in one line.
class LineLayout : public LayoutGroup {
public:
    float Spacing = 0;
    bool Stretch = false;  // the children fill the group across the line

    Vector2 PreferredSize() const override;
    void Place() override;

protected:
    explicit LineLayout(int axis) : axis(axis) {}

private:
    struct Item {
        Object* object;
        Vector2 size;
        float flexible;
    };
    struct Measure {
        std::vector<Item> items;
        float length = 0, across = 0, flexible = 0;
    };
    Measure MeasureItems() const;

    const int axis;  // 0 a row, 1 a column
};

class RowLayout : public LineLayout {
public:
    RowLayout() : LineLayout(0) {}
};

class ColumnLayout : public LineLayout {
public:
    ColumnLayout() : LineLayout(1) {}
};

// Children of one size, row by row.
class GridLayout : public LayoutGroup {
public:
    Vector2 CellSize{100};
    Vector2 Spacing{0};
    int Columns = 0;  // 0: as many as fit

    Vector2 PreferredSize() const override;
    void Place() override;

private:
    int ColumnCount() const;
};

// Makes the rectangle as large as its layout group or its text needs.
class ContentFitter : public Component {
public:
    bool Width = false, Height = true;

    void Fit();

    void OnEnable() override;
    void OnDisable() override;
};
