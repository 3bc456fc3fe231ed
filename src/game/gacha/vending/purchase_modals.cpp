/*
 * Asks for a bundle's size, asks for consent to a purchase, and reports the outcome, each in a
 * modal of its own. The caller waits on a promise while the modal fills itself in
 * OnActivateWidget, presets ModalResult to the answer for "no", and lets its handlers change that
 * before PlayClose. Backing out therefore needs no answer of its own. The confirmation also does
 * the granting, so its true means that the items have already been handed over, not merely agreed
 * to.
 */
#include "game/gacha/vending/purchase_modals.h"

#include <fmt/ranges.h>

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "input/pad_links.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavVendingPurchaseCountSelectOption) {
    c.Base<Component>();
    c.Field("OptionText", &QavVendingPurchaseCountSelectOption::OptionText);
    c.Operation("OnClick", &QavVendingPurchaseCountSelectOption::OnClick);
}
DESCRIBE(QavVendingPurchaseCountSelectModal) {
    c.Base<CharacterModal>();
    c.Field("OptionBase", &QavVendingPurchaseCountSelectModal::OptionBase);
    c.Operation("OnButtonSelect", &QavVendingPurchaseCountSelectModal::OnButtonSelect);
    c.Operation("OnBack", &QavVendingPurchaseCountSelectModal::OnBack);
}
DESCRIBE(QavVendingPurchaseConfirmationModal) {
    c.Base<CharacterModal>();
    c.Field("ItemBase", &QavVendingPurchaseConfirmationModal::ItemBase);
    c.Field("OkBtn", &QavVendingPurchaseConfirmationModal::OkBtn);
    c.Field("MessageText", &QavVendingPurchaseConfirmationModal::MessageText);
    c.Operation("OnOk", &QavVendingPurchaseConfirmationModal::OnOk);
    c.Operation("OnBack", &QavVendingPurchaseConfirmationModal::OnBack);
    c.Operation("OnPlaySelectingSE", &QavVendingPurchaseConfirmationModal::OnPlaySelectingSE);
}
DESCRIBE(QavVendingPurchaseResultModal) {
    c.Base<CharacterModal>();
    c.Field("Message", &QavVendingPurchaseResultModal::Message);
    c.Operation("OnOk", &QavVendingPurchaseResultModal::OnOk);
}

namespace {

constexpr float SelectSeconds = 0.2f;

// Builds the text in one of three ways: a foreign message goes out untouched, a single purchase
// puts its Message into the phrase as the goods, and a bundle puts in its item names, one on each
// line. For a bundle, Message is ignored.
std::string ResultText(const PurchaseResultParam& result) {
    if (result.IsUseOtherMsg) return result.Message;
    const std::string goods = result.PurchaseMode == PurchaseMode::Common
                                  ? result.Message
                                  : fmt::format("{}", fmt::join(NamesWithRarity(result.SelectingItem), "\n"));
    return Phrase(LanguageDataGroup::Purchase, "buy_result", {{"goods", goods}});
}

}  // namespace

// ---- the bundle's size

Promise<UnifiedPattern> AskForBundle() {
    return Browser::ShowModalUntilGone<UnifiedPattern>("QavVendingPurchaseCountSelectModal");
}

// The option looks for its modal among its parents, so its object has to sit somewhere beneath the
// modal. Pattern was set when the modal built its list.
void QavVendingPurchaseCountSelectOption::OnClick() {
    GetObject().GetInParents<QavVendingPurchaseCountSelectModal>()->OnOptionSelect(Pattern);
}

void QavVendingPurchaseCountSelectModal::OnActivateWidget(ModalOptionPtr option) {
    AudioSystem::Common_MenuOpenSe();
    // Preset so that OnBack, which leaves ModalResult alone, answers with no bundle.
    ModalResult = UnifiedPattern::None;

    std::vector<Ref<Button>> quantityList;
    // Offers only sizes that the missing cards can fill: with 4 missing there is one button, for
    // three cards. The collection is counted again here, apart from the caller's own check before
    // opening.
    for (const auto size : BundlesWithin(Collection().GetRemainUnlockCardCount())) {
        Object& object = OptionBase->LoadOrCreate();
        quantityList.push_back(object.Get<Button>());
        // Named after the button has been added, so the numbers start at 1: "Option:1",
        // "Option:2".
        object.Name = fmt::format("Option:{}", quantityList.size());
        const auto choice = object.Get<QavVendingPurchaseCountSelectOption>();
        choice->Pattern = size;
        choice->OptionText->SetText(
            Phrase(LanguageDataGroup::Purchase, "cabinet_size", {{"quantity", BundleCount(size)}}));
    }
    PadLinks::Column(PadLinks::Of(quantityList));
    // front() on an empty list is undefined, hence the check; with no options, only the cancel
    // button is bound.
    if (!quantityList.empty()) SGPC->BindDefaultButtonAndAutoSelect(quantityList.front(), SelectSeconds);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBack(); }};
}

void QavVendingPurchaseCountSelectModal::OnOptionSelect(UnifiedPattern pattern) {
    // While the modal is busy a press is dropped before it can change the answer or play a sound.
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    ModalResult = pattern;
    PlayClose();
}

void QavVendingPurchaseCountSelectModal::OnButtonSelect() {
    if (!GameSetting::IsTouchMode()) AudioSystem::Common_SelectSe();
}

void QavVendingPurchaseCountSelectModal::OnBack() {
    if (IsBusy()) return;
    AudioSystem::Common_MenuCloseSe();
    PlayClose();
}

// ---- the question

Promise<bool> ConfirmPurchase(UnifiedPattern pattern, const std::vector<PurchaseItemData>& items) {
    // The names are worked out here, before the modal opens. The items travel along too, since
    // granting needs their ids and rarities and not just their labels.
    return Browser::ShowModalUntilGone<bool>("QavVendingPurchaseConfirmationModal",
                                             PurchaseConfirmParam{pattern, NamesWithRarity(items), items});
}

void QavVendingPurchaseConfirmationModal::OnActivateWidget(ModalOptionPtr option) {
    AudioSystem::Common_MenuOpenSe();
    // Stays false unless OnOk gets through, so backing out counts as a refusal.
    ModalResult = false;
    // Throws if the modal is opened with a parameter of any other type. The copy is kept in a
    // member because OnOk needs the items long after this method has returned.
    confirmParam = std::any_cast<PurchaseConfirmParam>(option->Param);

    for (const auto& name : confirmParam.NameList) ItemBase->LoadOrCreate().GetInChildren<Text>(true)->SetText(name);
    const bool isOne = confirmParam.PurchasePattern == UnifiedPattern::One;
    MessageText->SetText(Phrase(LanguageDataGroup::Purchase, isOne ? "cabinet_ask_one" : "cabinet_ask_bundle"));
    SGPC->BindDefaultButtonAndAutoSelect(OkBtn, SelectSeconds);
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnBack(); }};
}

void QavVendingPurchaseConfirmationModal::OnOk() {
    if (IsBusy()) return;
    AudioSystem::Common_DecideSe();
    // Each DoBuy flushes the collection. The whole loop is handed to StoreLater, and a single
    // StoreSaveData follows for all items together.
    SimpleSaveTextFile::StoreLater([this] {
        for (const auto& item : confirmParam.SelectingItem) item.DoBuy();
    });
    SimpleSaveTextFile::StoreSaveData();
    AudioSystem::PlaySe("J7_SE_204");
    // Set after the grants, because the callers take true as proof that the items are owned and go
    // on to redraw the shelves or end the bundle.
    ModalResult = true;
    PlayClose();
}

void QavVendingPurchaseConfirmationModal::OnBack() {
    if (IsBusy()) return;
    AudioSystem::Common_MenuCloseSe();
    PlayClose();
}

void QavVendingPurchaseConfirmationModal::OnPlaySelectingSE() {
    // The first call is silent, as the Ok button is selected automatically on opening and not by
    // the player. The exchange stands first in the condition, so that call uses up the flag in
    // touch mode as well.
    if (std::exchange(skipSeOnceAtFirstIntoModal, false) || GameSetting::IsTouchMode()) return;
    AudioSystem::Common_SelectSe();
}

// ---- the outcome

Promise<> QavVendingPurchaseResultModal::Show(PurchaseResultParam result) {
    return Browser::ShowModalUntilGone("QavVendingPurchaseResultModal", std::move(result)).Then(nullptr, [] {});
}

void QavVendingPurchaseResultModal::OnActivateWidget(ModalOptionPtr option) {
    // Nothing changes this later: the dialog only informs, and Show passes no answer on to its
    // caller.
    ModalResult = false;
    Message->SetText(ResultText(std::any_cast<PurchaseResultParam>(option->Param)));
    // Confirm and cancel both lead to OnOk, since there is nothing to choose.
    SGPC->Enter_ButtonDownAction = {this, [this] { OnOk(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { OnOk(); }};
}

void QavVendingPurchaseResultModal::OnOk() {
    if (IsBusy()) return;
    AudioSystem::J7_DecideSe();
    PlayClose();
}
