/*
 * Connects shop squares to their pages. The equipment shop waits until its page is gone, while the
 * card shop opens MasuModal with the square's name and moves on after a frame.
 */
#include "game/board/squares/shop_masu.h"

#include <fmt/format.h>

#include "engine/draw/text.h"
#include "game/board/islands/masu_selecter.h"
#include "game/training/routines/record_routines.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/browser.h"
#include "ui/pages/prepare_screen.h"
#include "ui/texts/phrase.h"

DESCRIBE(EquipmentShopMasu) { c.Base<Masu>(); }
DESCRIBE(CardShopMasu) { c.Base<Masu>(); }

DESCRIBE(MasuModal) {
    c.Base<Modal>();
    c.Field("Title", &MasuModal::Title);
    c.Field("SGPC", &MasuModal::SGPC);
    c.Operation("CloseModal", &MasuModal::CloseModal);
}

void EquipmentShopMasu::PrepareAction() { PrepareScreen("IkuseEquipmentShopModal"); }

Routine EquipmentShopMasu::BlockAction() {
    co_await Browser::ShowModalUntilGone(fmt::format("IkuseEquipmentShopModal?island={}", KindIndex(GetMasuType())));
    // Comes after the shop has closed, when the cards are settled.
    co_await CheckCardbackpack();
}

Routine CardShopMasu::BlockAction() {
    const auto* kind = MasuSelecter::Instance->GetMasuDataByMasuType(GetMasuType());
    // The name becomes part of an address, so it is escaped: a bare "&" would start another
    // parameter. A kind without data gives an empty name.
    Browser::ShowModal("MasuModal?data=" + EscapeForAddress(kind ? Phrase(kind->MasuName) : ""));
    co_await NextFrame();
}

void MasuModal::OnActivateWidget(ModalOptionPtr option) {
    const std::string data = option->GetStringParam("data");
    // Normally the data is only the name that fills the sentence's "masuname".
    Title->SetText(option->GetBoolParam("RplaceMessage") ? data : Phrase("msg_masu_modal", {{"masuname", data}}));
    SGPC->Enter_ButtonDownAction = {this, [this] { CloseModal(); }};
}

void MasuModal::CloseModal() {
    ModalResult = 1;
    Close();
}
