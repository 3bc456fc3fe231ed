/*
 * Keeps the state of one item on offer and turns it into a look on the display. Offer fills in the
 * reward and detaches the item from the display, and ShowOn later gives it a place there. In
 * between, changes are kept in the flags only. Buying, selecting and moving the cursor all end in
 * PlayLook, which picks the animation, while input events are passed on to the cabinet.
 */
#include "game/gacha/vending/offered_item.h"

#include "engine/objects/type.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/vending/character_vending_machine.h"
#include "game/gacha/vending/qav_vending_machine_modal.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavVendingMachineSimpleReward) {
    c.Base<Component>();
    c.Field("BuyBtn", &QavVendingMachineSimpleReward::BuyBtn);
    c.Operation("OnClick", &QavVendingMachineSimpleReward::OnClick);
    c.Operation("OnSelect", &QavVendingMachineSimpleReward::OnSelect);
    c.Operation("OnDeselect", &QavVendingMachineSimpleReward::OnDeselect);
    c.Operation("UpdateLongTapEvent", &QavVendingMachineSimpleReward::UpdateLongTapEvent);
}
DESCRIBE(QavVendingMachineCharacterRarityBase) { c.Base<QavVendingMachineSimpleReward>(); }
DESCRIBE(QavVendingMachineWakuCardBase) { c.Base<QavVendingMachineSimpleReward>(); }

namespace {

const CharacterList& CharacterOf(const std::string& spriteId) {
    return CharacterDataManager::Instance->GetCharacterBySpriteId(spriteId);
}

}  // namespace

void QavVendingMachineSimpleReward::Offer(const std::string& spriteId, RewardType rarity, int frame) {
    Item = {.uId = spriteId,
            .Name = Phrase(LanguageDataGroup::CharacterName, CharacterOf(spriteId).Name),
            .Rarity = rarity,
            .WakuId = frame};
    // IsOwned is asked of the new Item, so the item has to be filled in first.
    IsUnlock = Item.IsOwned();
    IsSelecting = false;
    // The items are reused, so letting go of the place keeps later changes from being drawn there
    // before ShowOn.
    SlantedUI = nullptr;
}

void QavVendingMachineSimpleReward::ShowOn(const Ref<SlantedCharacterUiItem>& place) {
    SlantedUI = place;
    place->InitImage(GetUiData());
    place->InitAni(IsUnlock);
}

QavVending::Reward QavVendingMachineSimpleReward::AsReward() const {
    return {.isCard = true,
            .Rarity = std::min(Item.Rarity, RewardType::REWARD_WAKU_CARD),  // the viewer knows which frame is rare
            .RewardID = CharacterOf(Item.uId).m_ID,
            .WakuCardID = Item.WakuId,
            .isUnlock = IsUnlock};
}

// Changes only what is seen; nothing is paid or stored here. ShowWhatIsOwned also calls it for
// things that are owned already.
void QavVendingMachineSimpleReward::Buy() {
    IsUnlock = true;
    if (SlantedUI) SlantedUI->Tint(true);
    PlayLook();
}

void QavVendingMachineSimpleReward::Selecting(bool selecting) {
    // Something owned can't be selected, whatever the caller asks for.
    IsSelecting = selecting && !IsUnlock;
    PlayLook();
}

void QavVendingMachineSimpleReward::VisableCursor(bool enable) {
    // The cursor object itself holds this state and PlayLook reads it back, so it is switched
    // first.
    if (SlantedUI) SlantedUI->Cursor->SetActive(enable);
    PlayLook();
}

void QavVendingMachineSimpleReward::PlayLook() {
    if (!SlantedUI) return;
    // Later lines win: owned beats selected, and selected beats the cursor. An item that is all
    // three plays fl_disable.
    const char* look = SlantedUI->Cursor->ActiveSelf() ? "fl_wait_on" : "fl_wait";
    if (IsSelecting) look = "fl_hold";
    if (IsUnlock) look = "fl_disable";
    // Avoids starting a look over when it is already playing.
    if (!SlantedUI->UIPlayable->IsCurrent(look)) SlantedUI->UIPlayable->Play(look);
}

void QavVendingMachineSimpleReward::OnClick() { Cabinet().CharacterVendingMachine->MaskBtnOnClick(this); }
void QavVendingMachineSimpleReward::OnSelect() { Cabinet().CharacterVendingMachine->MaskBtnOnSelect(this); }
void QavVendingMachineSimpleReward::OnDeselect() { Cabinet().CharacterVendingMachine->MaskBtnOnDeselect(this); }
void QavVendingMachineSimpleReward::UpdateLongTapEvent() { Cabinet().UpdateLongTapEvent(this); }

void QavVendingMachineCharacterRarityBase::Initialize(const std::string& spriteId, RewardType rarity) {
    GetObject().Name = "CharaCard_:" + spriteId;
    Offer(spriteId, rarity, -1);
}

void QavVendingMachineWakuCardBase::Initialize(const std::string& spriteId, int frame, int listIndex) {
    GetObject().Name = fmt::format("WakuCard_{}:{}", spriteId, frame);
    const bool isWr = Collection().CheckIsWRCard(spriteId, std::to_string(frame));
    Offer(spriteId, isWr ? RewardType::REWARD_WAKU_CARD_RARITY : RewardType::REWARD_WAKU_CARD, frame);
    // Offer replaces the whole Item, so the place must be set after it. It can differ from the
    // frame number: a rare frame 4 stands at place 9.
    Item.ListIndex = std::to_string(listIndex);
}
