/*
 * Keeps objects only for the items in or near the visible part of a scrolled list. OnFrame works
 * out the range of indices from the scroll position, has the owner create or delete objects as
 * items enter or leave it, and fits the content's height to all rows. OnWake must have found the
 * owner before that.
 */
#include "ui/widgets/scroll_list_behaviour.h"

#include <algorithm>
#include <cmath>

#include "core/util/util.h"
#include "engine/objects/optional.h"
#include "engine/objects/type.h"

DESCRIBE(ScrollListBehaviour) {
    c.Base<Component>();
    c.Field("Owner", &ScrollListBehaviour::Owner);
    c.Field("ScrollRect", &ScrollListBehaviour::ScrollRect);
    Optional(c, "EmptyText", &ScrollListBehaviour::EmptyText);
    c.Field("MarginTop", &ScrollListBehaviour::MarginTop);
    c.Field("MarginBottom", &ScrollListBehaviour::MarginBottom);
    c.Field("MarginLeft", &ScrollListBehaviour::MarginLeft);
    c.Field("Margin", &ScrollListBehaviour::Margin);
    c.Field("ItemHeight", &ScrollListBehaviour::ItemHeight);
    c.Field("ItemWidth", &ScrollListBehaviour::ItemWidth);
    c.Field("ItemExtent", &ScrollListBehaviour::ItemExtent);
    c.Field("ColumnNum", &ScrollListBehaviour::ColumnNum);
    c.Field("ColumnMargin", &ScrollListBehaviour::ColumnMargin);
}

void ScrollListBehaviour::OnWake() { listOwner_ = Util::GetComponentSafe<IScrollListOwner>(*Owner); }

void ScrollListBehaviour::ClearAllItems() {
    for (ScrollItem& item : items_) {
        if (item.Obj) listOwner_->DeleteItem(item);
        // The item itself stays in the list; a null Obj lets OnFrame create it anew.
        item.Obj = nullptr;
    }
}

void ScrollListBehaviour::RedrawAll() {
    ClearAllItems();
    OnFrame();
}

Vector2 ScrollListBehaviour::GetItemPosition(int index) const {
    const int row = index / ColumnNum, column = index % ColumnNum;
    // A single column is anchored at the middle, so MarginLeft is an offset from there. Several
    // are anchored at the left: with MarginLeft 20, ItemWidth 100 and ColumnMargin 10, column 1
    // has its x at 20 + 50 + 110 = 180.
    const int x = ColumnNum < 2 ? MarginLeft : MarginLeft + ItemWidth / 2 + column * (ItemWidth + ColumnMargin);
    return {x, -(ItemHeight / 2) - MarginTop - (Margin + ItemHeight) * row};
}

// Rounds up, so a row that is partly filled counts: 7 items in 3 columns make 3 rows.
int ScrollListBehaviour::RowCount() const { return (static_cast<int>(items_.size()) + ColumnNum - 1) / ColumnNum; }

void ScrollListBehaviour::OnFrame() {
    Object& content = *ScrollRect->Content;
    const float scrolled = content.AnchoredPosition.y, view = ScrollRect->GetObject().LocalRect().height;
    const float row = static_cast<float>(Margin + ItemHeight), extent = static_cast<float>(ItemExtent);
    const float top = scrolled - static_cast<float>(MarginTop);
    // With rows of 100, an extent of 50, top at 250, a view of 400 and 2 columns, first is 2 * 2 =
    // 4 and end is 7 * 2 = 14, so items 4 to 13 have objects.
    const int first = static_cast<int>(std::floor((top - extent) / row)) * ColumnNum;
    const int end = static_cast<int>(std::ceil((top + view + extent) / row)) * ColumnNum;
    for (ScrollItem& item : items_) {
        const bool near = item.Index >= first && item.Index < end;
        // Items that already are as they should be are left alone, so an object is created once on
        // entering the range.
        if (near == static_cast<bool>(item.Obj)) continue;
        if (!near) {
            listOwner_->DeleteItem(item);
            item.Obj = nullptr;
            continue;
        }
        item.Obj = listOwner_->CreateItem(item);
        item.Obj->SetParent(&content);
        item.Obj->AnchorMin = item.Obj->AnchorMax = {ColumnNum < 2 ? 0.5f : 0, 1};
        item.Obj->AnchoredPosition = GetItemPosition(item.Index);
        item.Obj->SetActive(true);
    }
    if (EmptyText) EmptyText->SetActive(items_.empty());

    // The last row has no Margin after it, hence the subtraction.
    const int rows = MarginTop + MarginBottom + RowCount() * (Margin + ItemHeight) - Margin;
    content.SizeDelta.y = std::max(static_cast<float>(rows), view);
}
