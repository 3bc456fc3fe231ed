/*
 * Moves a content rectangle behind its parent, by dragging, flinging, wheel or scrollbar. Drag
 * callbacks move the content at once and add up the way; Update, run for each enabled view, turns
 * that into a speed, lets the content glide after release and brings the scrollbar into step.
 * Everything except a set position goes through MoveBy, which keeps the content within its ends.
 */
#include "engine/ui/scroll_view.h"

#include <algorithm>
#include <cmath>

#include "engine/draw/canvas.h"
#include "engine/input/input.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/ui/event_system.h"

DESCRIBE(ScrollView) {
    c.Base<Component>();
    c.Field("Content", &ScrollView::Content);
    Optional(c, "Scrollbar", &ScrollView::Scrollbar);
    c.Field("Horizontal", &ScrollView::Horizontal);
    c.Field("Vertical", &ScrollView::Vertical);
    c.Field("Inertia", &ScrollView::Inertia);
    c.Field("DecelerationRate", &ScrollView::DecelerationRate);
    c.Operation("SetVerticalPosition", &ScrollView::SetVerticalPosition);
}

namespace {

constexpr float wheelStep = 120;  // units a notch

std::vector<ScrollView*> enabledViews;

// The nearest view above the hit area has to be this one, so of nested views just the inner one
// takes the wheel.
bool IsUnderMouse(const ScrollView& view) {
    const Pointer* mouse = EventSystem::Instance ? EventSystem::Instance->GetPointer() : nullptr;
    return mouse && mouse->Hit && mouse->Hit->GetInParents<ScrollView>() == &view;
}

// The object's rectangle in its parent's units, with its scale applied but no rotation. A left
// edge at -50 with scale 2 and position 10 comes out at -90.
Rect InParent(const Object& object) {
    const Rect rect = object.LocalRect();
    const Vector2 corner = Vector2(object.LocalPosition()) + Vector2(rect.x, rect.y) * Vector2(object.Scale);
    const Vector2 size = rect.Size() * Vector2(object.Scale);
    return {corner.x, corner.y, size.x, size.y};
}

}  // namespace

void ScrollView::OnEnable() { enabledViews.push_back(this); }

void ScrollView::OnDisable() {
    std::erase(enabledViews, this);
    // A drag still recorded here would make OnDragStart refuse the next one.
    draggedBy.reset();
    Velocity = Vector2(0);
}

Vector2 ScrollView::Hidden() const {
    if (!Content || !Content->Parent()) return Vector2(0);
    return glm::max(InParent(*Content).Size() - Content->Parent()->LocalRect().Size(), 0.0f);
}

Vector2 ScrollView::Scrolled() const {
    if (!Content || !Content->Parent()) return Vector2(0);
    const Rect content = InParent(*Content), view = Content->Parent()->LocalRect();
    // Content that ends 100 above the top of the view is scrolled down by 100. If 300 are hidden,
    // VerticalPosition is then 1 - 100 / 300, about 0.67.
    return {view.x - content.x, content.YMax() - view.YMax()};
}

float ScrollView::VerticalPosition() const {
    const float hidden = Hidden().y;
    return hidden > 0 ? 1 - Clamp01(Scrolled().y / hidden) : 1;
}

void ScrollView::SetVerticalPosition(float position) {
    // Moving the content up scrolls down, so the missing part of the scroll is added to y.
    if (Content) Content->AnchoredPosition.y += (1 - Clamp01(position)) * Hidden().y - Scrolled().y;
}

void ScrollView::ShowRow(size_t row, size_t rows) {
    // Row 5 of 11 gives 0.5. A single row has nowhere to scroll, and would divide by zero.
    if (rows > 1) SetVerticalPosition(1 - static_cast<float>(row) / static_cast<float>(rows - 1));
}

void ScrollView::MoveBy(Vector2 way) {
    if (!Content) return;
    const Vector2 hidden = Hidden(), scrolled = Scrolled();
    // The way is that of the content, with y up: to the right it uncovers more on the left, and
    // upwards it hides more at the top.
    const Vector2 wanted(scrolled.x - way.x, scrolled.y + way.y);
    const Vector2 next = glm::clamp(wanted, Vector2(0), hidden);
    // The clamp applies even to a way of zero, so content that lies outside its ends is pulled
    // back.
    if (Horizontal) Content->AnchoredPosition.x -= next.x - scrolled.x;
    if (Vertical) Content->AnchoredPosition.y += next.y - scrolled.y;
    // Speed ends where the content met its end, so it does not go on pushing there.
    if (!Horizontal || next.x != wanted.x) Velocity.x = 0;
    if (!Vertical || next.y != wanted.y) Velocity.y = 0;
}

// ---- dragging

void ScrollView::OnGrab(const Pointer& pointer) {
    if (pointer.IsLeft()) Velocity = Vector2(0);
}

void ScrollView::OnDragStart(const Pointer& pointer) {
    if (!pointer.IsLeft() || draggedBy) return;
    draggedBy = pointer.Id;
    dragged = Vector2(0);  // the last drag may have ended in the midst of a movement
}

void ScrollView::OnDrag(const Pointer& pointer) {
    if (draggedBy != pointer.Id || !Content || !Content->Parent()) return;
    // Both points are converted by the present transform, so their difference is the pointer's
    // movement in the units of the parent.
    const auto before = Canvas::ScreenToLocal(*Content->Parent(), pointer.Position - pointer.Delta);
    const auto now = Canvas::ScreenToLocal(*Content->Parent(), pointer.Position);
    if (!before || !now) return;
    dragged += *now - *before;
    MoveBy(*now - *before);
}

void ScrollView::OnDragEnd(const Pointer& pointer) {
    if (draggedBy == pointer.Id) draggedBy.reset();
}

// ---- each frame

void ScrollView::UpdateAll() {
    for (ScrollView* view : enabledViews) view->Update();
}

void ScrollView::Update() {
    const float seconds = Time::UnscaledDelta();
    // A scrollbar that somebody has moved leads.
    if (Scrollbar && Scrollbar->Value() != shownValue) {
        // The value differs from what this view last wrote, so it came from elsewhere.
        SetVerticalPosition(Scrollbar->Value());
        Velocity.y = 0;
    }
    if (Input::Wheel() != 0 && IsUnderMouse(*this)) {
        const float way = Input::Wheel() * wheelStep;
        // A positive wheel scrolls towards the top, or towards the left where the view is not
        // vertical.
        MoveBy(Vertical ? Vector2(0, -way) : Vector2(way, 0));
        Velocity = Vector2(0);
    }
    if (draggedBy) {
        // The speed of the last few frames, so that a finger that rests before it lets go flings nothing.
        if (seconds > 0) Velocity = glm::mix(Velocity, dragged / seconds, std::min(seconds * 10, 1.0f));
        // Cleared each frame, so a frame without movement mixes in a speed of zero. At 60 frames a
        // second the weight is 10 / 60, a sixth of the way to the latest speed.
        dragged = Vector2(0);
    } else if (Inertia) {
        MoveBy(Velocity * seconds);
        // The power makes the slowing independent of the frame rate: at 0.135 a second, about 0.37
        // of the speed is left after half of one.
        Velocity *= std::pow(DecelerationRate, seconds);
        // The decay alone would only creep towards zero.
        if (glm::length(Velocity) < 1) Velocity = Vector2(0);
    } else {
        Velocity = Vector2(0);
        MoveBy(Velocity);  // the content may have shrunk
    }
    if (!Scrollbar) return;
    const float hidden = Hidden().y, height = Content ? InParent(*Content).height : 0;
    // Content 500 high in a view of 200 hides 300, so the size is 1 - 300 / 500 = 0.4.
    Scrollbar->SetSize(height > 0 ? 1 - hidden / height : 1);
    Scrollbar->SetValueSilently(VerticalPosition());
    // Read back after the scrollbar's own clamping, so that the next Update does not take this
    // write for somebody's move.
    shownValue = Scrollbar->Value();
}
