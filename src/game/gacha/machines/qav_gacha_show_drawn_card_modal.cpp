/*
 * Shows one reward large and, for an S card, its full picture in a second modal. Activation keeps
 * the reward, sets up the buttons from its rarity and the query, and lets ShowReward fill the card
 * or the present view. The two further screens are awaited under a pad lock, and the hints are
 * asked for again after each, which has an effect for S cards alone. When the first modal is
 * destroyed, it lets the card pictures go.
 */
#include "game/gacha/machines/qav_gacha_show_drawn_card_modal.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavGachaShowDrawnCardModal) {
    c.Base<Modal>();
    c.Field("CardImage", &QavGachaShowDrawnCardModal::CardImage);
    c.Field("PresentImage", &QavGachaShowDrawnCardModal::PresentImage);
    c.Field("FullScreenButton", &QavGachaShowDrawnCardModal::FullScreenButton);
    c.Field("ShowWakuButton", &QavGachaShowDrawnCardModal::ShowWakuButton);
    c.Field("ShowSwimSuitButton", &QavGachaShowDrawnCardModal::ShowSwimSuitButton);
    c.Field("SGPC", &QavGachaShowDrawnCardModal::SGPC);
    c.Operation("OnCheck", &QavGachaShowDrawnCardModal::OnCheck);
    c.Operation("OnShowWakuBtnClick", &QavGachaShowDrawnCardModal::OnShowWakuBtnClick);
    c.Operation("OnShowSwimSuitBtnClick", &QavGachaShowDrawnCardModal::OnShowSwimSuitBtnClick);
}
DESCRIBE(QavGachaShowSwimDetailModal) {
    c.Base<Modal>();
    c.Field("Picture", &QavGachaShowSwimDetailModal::Picture);
    c.Field("FullScreenButton", &QavGachaShowSwimDetailModal::FullScreenButton);
    c.Field("SGPC", &QavGachaShowSwimDetailModal::SGPC);
    c.Operation("OnBack", &QavGachaShowSwimDetailModal::OnBack);
}

// Both arguments are taken by value, since the routine is suspended while the modal is open and
// references could outlive what they point to.
Routine ShowDrawnCard(std::string query, QavVending::Reward card) {
    co_await Browser::ShowModalUntilGone("QavGachaShowDrawnCardModal?" + query, card);
    AudioSystem::Common_MenuCloseSe();
}

void QavGachaShowDrawnCardModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    // Kept as a copy because the buttons and the hints read it long after activation.
    reward = std::any_cast<QavVending::Reward>(option->Param);
    ShowWakuButton->GetObject().SetActive(option->GetBoolParam("ShowWakuBtn"));
    // This button is for touch alone; with a pad the same picture opens through the Left action
    // bound below.
    ShowSwimSuitButton->GetObject().SetActive(GameSetting::IsTouchMode() && IsS());
    if (option->GetBoolParam("ShowCardSE", true)) AudioSystem::PlaySe("J7_SE_167");
    ShowReward(reward, *CardImage, *PresentImage);

    SGPC->BindDefaultButtonAndAutoSelect(FullScreenButton);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnCheck(); }};
    SGPC->Left_ButtonDownAction = {this, [this] { StartRoutine(OnShowSwimSuitBtnClick()); }};
    if (IsS()) return;
    // Other rewards have nothing to hint at, so the hints are hidden now and their next showing is
    // skipped too.
    SimpleGuideController::HideGuide();
    SimpleGuideController::SkipShowGuideOnce();
}

// The hints are there for the large picture, which only S cards have.
void QavGachaShowDrawnCardModal::ShowGuide() const {
    if (IsS()) SimpleGuideController::ShowGudieByPageOrModalChange("QavGachaShowDrawnCardModal");
}

Routine QavGachaShowDrawnCardModal::OnShowWakuBtnClick() {
    // The lock needs a name: it must live across the await until the routine ends, and a temporary
    // would be gone at once.
    const PadLock pad(SGPC);
    AudioSystem::Common_WindowOpenSe();
    co_await Browser::ShowModalUntilGone(fmt::format("IkuseiWakuwakuEffectModal?Id={}", reward.RewardID));
    AudioSystem::Common_MenuCloseSe();
    ShowGuide();
}

Routine QavGachaShowDrawnCardModal::OnShowSwimSuitBtnClick() {
    // Left is bound for every reward, so this test keeps presents and other cards from opening the
    // picture. It comes before the lock and before RewardID is looked up as a character.
    if (!IsS()) co_return SimpleGuideController::HideGuide();
    const PadLock pad(SGPC);
    const QavGachaShowSwimDetailModal::SwimDetailParam picture{
        CharacterDataManager::Instance->GetCharacterById(reward.RewardID).SpriteId, reward.isUnlock};
    co_await Browser::ShowModalUntilGone("QavGachaShowSwimDetailModal", picture);
    ShowGuide();
}

// What another screen still shows stays with that screen.
void QavGachaShowDrawnCardModal::OnDestroy() {
    Log::Info("Clear character sprite");
    CharacterPictures::ForgetCards();
}

void QavGachaShowSwimDetailModal::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    AudioSystem::Common_MenuOpenSe();
    const auto& shown = std::any_cast<const SwimDetailParam&>(option->Param);
    // A card not yet owned gives the character's bust instead of the large art, and the tint below
    // blackens it, so the real picture is not given away.
    const auto picture = shown.IsUnlock ? CharacterPictures::LargeSCard(shown.SpriteId)
                                        : CharacterPictures::GetCharacterSelectRankUBustupSpriteById(shown.SpriteId);
    // When no picture is found, the sprite already in the widget stays, though it is still tinted.
    if (picture) Picture->Sprite = picture;
    Picture->Color = TintOfCard(shown.IsUnlock);
    SGPC->BindDefaultButtonAndAutoSelect(FullScreenButton, 0.2f);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBack(); }};
}

void QavGachaShowSwimDetailModal::OnBack() {
    AudioSystem::Common_MenuCloseSe();
    Close();
}
