// Shows a part of something larger, which can be dragged and flung. What is in view is the content's parent.
#pragma once

#include <optional>

#include "engine/ui/pointer.h"
#include "engine/ui/scrollbar.h"

class ScrollView : public Component, public IDrag {
public:
    Ref<Object> Content;
    Ref<::Scrollbar> Scrollbar;  // the vertical one; both follow each other
    bool Horizontal = false, Vertical = true;
    bool Inertia = true;
    float DecelerationRate = 0.135f;  // what is left of the speed after a second
    Vector2 Velocity{0};              // of the content, in units a second

    // 1 is the top, 0 the bottom. A list that fits is at its top.
    float VerticalPosition() const;
    void SetVerticalPosition(float position);
    // Of so many rows of one height: the list is then as far down as the row is among them.
    void ShowRow(size_t row, size_t rows);

    void OnGrab(const Pointer& pointer) override;
    void OnDragStart(const Pointer& pointer) override;
    void OnDrag(const Pointer& pointer) override;
    void OnDragEnd(const Pointer& pointer) override;
    void OnEnable() override;
    void OnDisable() override;

    static void UpdateAll();  // after layout

private:
    void Update();
    void MoveBy(Vector2 way);
    Vector2 Hidden() const;    // how much larger the content is than the view
    Vector2 Scrolled() const;  // how much of that lies to the left and above

    std::optional<int> draggedBy;  // one pointer
    Vector2 dragged{0};            // in this frame
    float shownValue = 1;          // what the view last gave the scrollbar
};
