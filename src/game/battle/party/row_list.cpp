/*
 * Runs a scrolling list whose rows have pooled objects only while the scroll list asks for them,
 * and keeps one picked index that outlives those objects. A tap or the gamepad's cursor reaches a
 * row, which hands its index to the list; the list then changes the look of the old and the new
 * row and tells the screen. CreateItem and DeleteItem merely mark the gamepad's links as stale,
 * and OnLateStep renews them before it scrolls towards the picked row. The fill function must be
 * set before rows are made, as Show does.
 */
#include "game/battle/party/row_list.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/ui/button.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(ListRow) {
    c.Base<Component>();
    c.Operation("OnClick", &ListRow::OnClick);
    c.Operation("OnSelect", &ListRow::OnSelect);
    c.Operation("DeSelect", &ListRow::DeSelect);
}

DESCRIBE(RowList) {
    c.Base<Component>();
    c.Field("Row", &RowList::Row);
}

namespace {

constexpr float FollowShare = 0.3f;  // of its way to the cursor that the list covers in a frame

PadLinks::Controls UsableOf(PadLinks::Controls controls) {
    std::erase_if(controls, [](const auto& control) { return !control->Interactable || !control->IsEnabled(); });
    return controls;
}

Ref<Selectable> FirstUsableOf(const PadLinks::Controls& controls) {
    const auto usable = UsableOf(controls);
    return usable.empty() ? nullptr : usable.front();
}

}  // namespace

// ---- a row

void ListRow::OnClick() {
    // Does nothing when the gamepad's cursor has picked this row already; OnChoose still follows,
    // so choosing works either way.
    List->Pick(Index);
    if (List->OnChoose) List->OnChoose(Index);
}

void ListRow::OnSelect() {
    if (GameSetting::IsTouchMode() || List->Picked() == Index) return;
    if (!List->HasOwnSound) AudioSystem::Common_SelectSe();
    List->Pick(Index);
}

void ListRow::DeSelect() {
    if (!GameSetting::IsTouchMode()) List->Pick(RowList::None);
}

void ListRow::Pick() { Get<UIPlayable>()->Play("fl_wait_on"); }
void ListRow::UnPick() { Get<UIPlayable>()->Play("fl_wait"); }

std::vector<Ref<Button>> ListRow::Buttons() const { return {Get<Button>()}; }

// Link passes the column of a neighbouring row, so the rows of a list need equally many buttons:
// `at` throws beyond the last. If the first of three is disabled, column 0 gives the next usable
// one; null means that none is.
Ref<Button> ListRow::ButtonNear(size_t column) const {
    const auto buttons = Buttons();
    if (buttons.at(column)->Interactable) return buttons[column];
    const auto usable = std::ranges::find_if(buttons, [](const auto& button) { return button->Interactable; });
    return usable == buttons.end() ? nullptr : *usable;
}

// ---- which rows there are

ScrollListBehaviour& RowList::Rows() const { return *Get<ScrollListBehaviour>(); }

int RowList::Count() const { return static_cast<int>(Rows().Items().size()); }

// Null has two meanings: there is no such row, or the row has no object at present.
Ref<Object> RowList::ObjectAt(int index) const {
    return index >= 0 && index < Count() ? Rows().Items()[static_cast<size_t>(index)].Obj : nullptr;
}

std::vector<Ref<ListRow>> RowList::ExistingRows() const {
    std::vector<Ref<ListRow>> rows;
    for (const auto& item : Rows().Items()) {
        if (item.Obj) rows.push_back(item.Obj->Get<ListRow>());
    }
    return rows;
}

void RowList::Reset(size_t count) {
    // Cleared before the items are set, because CreateItem reads it and would show a new row at
    // the old index as picked.
    picked = None;
    Rows().ScrollRect->Velocity = Rows().ScrollRect->Content->AnchoredPosition = Vector2(0);
    Rows().SetItems(std::vector<int>(count));
    // Brings the rows into being now and not a frame later, so that Link finds them.
    Rows().OnFrame();
    Link();
    const ScrollView& view = *Rows().ScrollRect;
    view.Scrollbar->GetObject().SetActive(view.Content->SizeDelta.y > GetObject().LocalRect().height);
}

void RowList::Refill() {
    for (const auto& row : ExistingRows()) fill(*row);
}

Ref<Object> RowList::CreateItem(const ScrollListBehaviour::ScrollItem& item) {
    Object& object = Row->LoadOrCreate();
    object.Name = fmt::format("Row_{}", item.Index + 1);
    ListRow& row = *object.Get<ListRow>();
    row.List = this;
    row.Index = item.Index;
    // A pooled object may still wear the look of its last use, so both cases are set.
    item.Index == picked ? row.Pick() : row.UnPick();
    fill(row);
    needsLinks = true;
    return &object;
}

void RowList::DeleteItem(const ScrollListBehaviour::ScrollItem& item) {
    Row->Release(*item.Obj);
    needsLinks = true;
}

// The functions keep the memory of the screen, which keeps the list's.
void RowList::OnDestroy() {
    fill = {};
    OnPick = OnChoose = {};
}

// ---- the cursor

void RowList::Pick(int index) {
    if (index == picked) return;
    // The index changes before the looks and OnPick, so a nested Pick of the same index ends at
    // once. A row without an object is passed over here and gets its look in CreateItem.
    if (const auto row = At(std::exchange(picked, index))) row->UnPick();
    if (const auto row = At(index)) row->Pick();
    if (index != None && OnPick) OnPick(index);
}

// With half of the next row, so that the player sees that there is more.
float RowList::NearestScrollShowing(int index) const {
    const Object& content = *Rows().ScrollRect->Content;
    const float view = GetObject().LocalRect().height;
    const float middle = -Rows().GetItemPosition(index).y, room = static_cast<float>(Rows().ItemHeight);
    // With rows of 100, a view of 400 and a row whose middle lies at 650, the scroll may be 350 to
    // 550: from 0 it moves to 350, from 600 back to 550, and from 400 not at all.
    const float nearest = std::min(std::max(content.AnchoredPosition.y, middle + room - view), middle - room);
    return std::clamp(nearest, 0.0f, std::max(content.SizeDelta.y - view, 0.0f));
}

Ref<Button> RowList::ScrollTo(int index) {
    if (index < 0 || index >= Count()) return nullptr;
    Rows().ScrollRect->Content->AnchoredPosition.y = NearestScrollShowing(index);
    Rows().OnFrame();
    return At(index)->ButtonNear(0);
}

// The gamepad's row is never let far from the view: it would lose its object, and the gamepad its cursor.
void RowList::OnLateStep() {
    if (needsLinks) Link();
    if (picked == None || GameSetting::IsTouchMode()) return;
    float& scrolled = Rows().ScrollRect->Content->AnchoredPosition.y;
    const float goal = NearestScrollShowing(picked), lag = static_cast<float>(Rows().ItemHeight);
    // What is left of the way is first cut to one row's height, then shrinks by the share: 500
    // away with rows of 100 becomes 70 in this frame and 49 in the next.
    scrolled = goal + std::clamp(scrolled - goal, -lag, lag) * (1 - FollowShare);
}

void RowList::SetNeighbours(PadLinks::Controls over, PadLinks::Controls under) {
    above = std::move(over);
    below = std::move(under);
    needsLinks = true;
}

void RowList::Link() {
    needsLinks = false;
    const auto rows = ExistingRows();
    // Works on the existing rows alone, so the first and last of them lead out of the list even
    // when more rows lie beyond; the links are renewed as rows come and go.
    for (size_t i = 0; i < rows.size(); ++i) {
        const auto buttons = PadLinks::Of(rows[i]->Buttons());
        for (size_t column = 0; column < buttons.size(); ++column) {
            Selectable& button = *buttons[column];
            button.UpLink = i > 0 ? Ref<Selectable>(rows[i - 1]->ButtonNear(column)) : FirstUsableOf(above);
            button.DownLink =
                i + 1 < rows.size() ? Ref<Selectable>(rows[i + 1]->ButtonNear(column)) : FirstUsableOf(below);
            button.LeftLink = button.RightLink = FirstUsableOf(below);  // a short way out of a long list
        }
        if (buttons.size() > 1) PadLinks::Row(UsableOf(buttons), PadLinks::Ends::Joined);
    }
    const Ref<Selectable> entrance = rows.empty() ? nullptr : rows.front()->ButtonNear(0);
    for (const auto& control : above) control->DownLink = entrance;
    const Ref<Selectable> end = rows.empty() ? nullptr : rows.back()->ButtonNear(0);
    for (const auto& control : below) control->UpLink = IsEnteredAtEnd ? end : entrance;
}
