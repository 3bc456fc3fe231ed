/*
 * Builds the window for a piece of equipment and asks the player whether to take it. The window
 * compares the trainee's value before and after; OfferEquipment repeats it until the player takes
 * the piece or declines it.
 */
#include "game/training/routines/equipment_offer.h"

#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/wearing.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

using IkuseiEquipmentList::EquipmenetList;
using QavIkuseiEnums::EquipmentType;

ShopYesNoDialogueOption EquipmentWindow(const EquipmenetList& equipment, std::string message) {
    ShopYesNoDialogueOption window;
    window.UseBackGround = true;
    window.Message = std::move(message);
    window.ItemName = Phrase(LanguageDataGroup::IkuseiEquip, equipment.languageKey);
    window.ItemImageSprite = IkuseiEquipmenetDataManager::Instance->PictureOf(equipment.m_ID);
    // A trial from 40 to 55 shows those two numbers. Without a trial result there is nothing to
    // compare, and the description is shown instead.
    if (const auto trial = TryOn(equipment)) {
        const bool isWeapon = equipment.EquipmentType == EquipmentType::Equipment_TYPE_WEAPON;
        window.ChangeStatus = Phrase(isWeapon ? "msg_buy_atk" : "msg_buy_def");
        window.OriStatusValue = trial->before;
        window.NewStatusValue = trial->after;
    } else {
        window.ItemDescription = Phrase(LanguageDataGroup::IkuseiEquip, "info_" + equipment.languageKey);
    }
    return window;
}

Routine OfferEquipment(EquipmenetList equipment, std::string question, std::function<void()> take) {
    // A window closed without an answer counts as a no, since the answer is compared with true.
    // `take` runs at most once.
    while (co_await Question(EquipmentWindow(equipment, question)) == true) {
        if (!IsWeakerThanWorn(equipment)) co_return take();
        if (co_await Question(Phrase("msg_shop_paradown"), {.UseBackGround = true}) == true) co_return take();
    }
}
