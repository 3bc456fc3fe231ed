// A list of any length for touch and gamepad. Only the rows near the view exist; the screen fills them as they come.
#pragma once

#include "input/pad_links.h"
#include "ui/widgets/scroll_list_behaviour.h"

class Button;
class PoolBehaviour;
class RowList;

class ListRow : public Component {
public:
    Ref<RowList> List;
    int Index = 0;

    // Bound to its button.
    void OnClick();
    void OnSelect();
    void DeSelect();

    void Pick();
    void UnPick();
    virtual std::vector<Ref<Button>> Buttons() const;  // from left to right; its own, unless it has several
    Ref<Button> ButtonNear(size_t column) const;       // that one if it can be used, else the first that can
};

class RowList : public Component, public ScrollListBehaviour::IScrollListOwner {
public:
    static constexpr int None = -1;

    Ref<PoolBehaviour> Row;
    bool HasOwnSound = false;                 // else the gamepad's cursor has the common one
    OwnedFunction<void(int index)> OnPick;    // by a tap, or by the gamepad's cursor
    OwnedFunction<void(int index)> OnChoose;  // by a tap or the confirm button, after it was picked

    // From the top, with nothing picked.
    template <class RowClass>
    void Show(Owner owner, size_t count, std::function<void(RowClass&)> fillRow) {
        fill = {std::move(owner), [fillRow](ListRow& row) { fillRow(dynamic_cast<RowClass&>(row)); }};
        Reset(count);
    }
    void Refill();  // the same rows, after what they show has changed

    int Count() const;
    int Picked() const { return picked; }
    void Pick(int index);
    Ref<Button> ScrollTo(int index);  // gives the row's first button; none when there is no such row

    template <class RowClass = ListRow>
    Ref<RowClass> At(int index) const {
        const auto row = ObjectAt(index);
        return row ? row->Get<RowClass>() : Ref<RowClass>();
    }

    // Controls from which the gamepad enters the list. It leaves for the first of them that can be used.
    void SetNeighbours(PadLinks::Controls over, PadLinks::Controls under);
    bool IsEnteredAtEnd = false;  // from the controls below

    Ref<Object> CreateItem(const ScrollListBehaviour::ScrollItem& item) override;
    void DeleteItem(const ScrollListBehaviour::ScrollItem& item) override;
    void OnLateStep() override;
    void OnDestroy() override;

private:
    ScrollListBehaviour& Rows() const;
    Ref<Object> ObjectAt(int index) const;
    std::vector<Ref<ListRow>> ExistingRows() const;
    void Reset(size_t count);
    void Link();
    float NearestScrollShowing(int index) const;

    OwnedFunction<void(ListRow&)> fill;
    PadLinks::Controls above, below;
    int picked = None;
    bool needsLinks = false;
};
