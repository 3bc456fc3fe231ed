// A long list of which only the rows near the view have objects. The screen makes and removes them.
#pragma once

#include <any>

#include "engine/ui/scroll_view.h"

class ScrollListBehaviour : public Component {
public:
    struct ScrollItem {
        int Index = 0;
        std::any Data;
        Ref<Object> Obj;  // while it is near the view
    };
    class IScrollListOwner {
    public:
        virtual ~IScrollListOwner() = default;
        virtual Ref<Object> CreateItem(const ScrollItem& item) = 0;
        virtual void DeleteItem(const ScrollItem& item) = 0;
    };

    Ref<Object> Owner;  // has the component that makes the rows
    Ref<ScrollView> ScrollRect;
    Ref<Object> EmptyText;  // shown while the list is empty; may be left out
    int MarginTop = 0, MarginBottom = 0, MarginLeft = 0;
    int Margin = 0;  // between rows
    int ItemHeight = 200, ItemWidth = 200;
    int ItemExtent = 0;  // how far beyond the view rows keep their objects
    int ColumnNum = 1, ColumnMargin = 0;

    // Any range of values. The rows come in the next frame.
    template <class Range>
    void SetItems(const Range& data) {
        ClearAllItems();
        items_.clear();
        for (const auto& value : data) items_.push_back({static_cast<int>(items_.size()), value, nullptr});
    }
    void RedrawAll();  // after the data has changed
    const std::vector<ScrollItem>& Items() const { return items_; }
    Vector2 GetItemPosition(int index) const;  // from the upper edge of the list

    void OnWake() override;
    void OnFrame() override;

private:
    void ClearAllItems();
    int RowCount() const;

    std::vector<ScrollItem> items_;
    Ref<IScrollListOwner> listOwner_;
};
