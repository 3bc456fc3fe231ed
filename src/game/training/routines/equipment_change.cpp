/*
 * Swaps the worn weapon or armour for one some ranks away and shows what that changed. The new
 * piece is looked up from the worn one; without it, the caller's own routine tells the player so.
 */
#include "game/training/routines/equipment_change.h"

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/record/wearing.h"
#include "game/training/routines/equipment_offer.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

using IkuseiEquipmentList::EquipmenetList;
using QavIkuseiEnums::EquipmentType;

namespace {

// Puts it on the trainee, and gives the window that shows what that has done to attack or defence.
ShopYesNoDialogueOption SetParamChangeDialogueOption(const EquipmenetList& equipment, const std::string& messageKey) {
    // The window must be built before WearFound, because it compares the values of what is worn
    // with those of the new piece.
    ShopYesNoDialogueOption option = EquipmentWindow(equipment, Phrase(messageKey));
    option.OnlyYes = true;
    WearFound(equipment);
    return option;
}

const EquipmenetList* EquipmentOfOtherRank(EquipmentType type, int ranks) {
    const auto worn = Trainee().EquipmentInfo.GetEquipment(type);
    if (!worn || worn->IsEmpty()) return nullptr;
    // Rank 3 with -1 asks for rank 2 of the same type.
    return IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, worn->Rank + ranks);
}

}  // namespace

Routine ChangeEquipmentRank(EquipmentType type, int ranks, std::string changedKey, Routine tellOfNone) {
    const EquipmenetList* other = EquipmentOfOtherRank(type, ranks);
    if (!other) co_return co_await std::move(tellOfNone);
    AudioSystem::Common_MenuOpenSe();
    // Set before the window is built, as building it already puts the equipment on, and held until
    // the player has closed it.
    const ForNow untold(nullptr, RunState::HasUntoldNews, true);
    co_await Question(SetParamChangeDialogueOption(*other, changedKey));
}
