#include "game/training/routines/equipment_change.h"

#include "game/board/run/talent_plan_game.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

using IkuseiEquipmentList::EquipmenetList;
using QavIkuseiEnums::EquipmentType;

ShopYesNoDialogueOption SetParamChangeDialogueOption(const EquipmenetList& equipment, const std::string& messageKey) {
    ShopYesNoDialogueOption option;
    option.Message = Phrase(messageKey);
    option.OnlyYes = true;
    option.ItemName = Phrase(LanguageDataGroup::IkuseiEquip, equipment.languageKey);

    CharacterIkuseiData& trainee = Trainee();
    const FightingFigures before = trainee.GetIkuseiDefAndAtk();
    trainee.EquipmentInfo.SetEquipment(equipment.GetSimpleEquipment());
    trainee.MirelRecorder.AddGetTypeMirelRecode(MirelType::EquipmentFound, equipment.m_ID);
    const FightingFigures after = trainee.GetIkuseiDefAndAtk();

    const bool isWeapon = equipment.EquipmentType == EquipmentType::Equipment_TYPE_WEAPON;
    if (!isWeapon && equipment.EquipmentType != EquipmentType::Equipment_TYPE_ARMOR) return option;
    option.ChangeStatus = Phrase(isWeapon ? "msg_buy_atk" : "msg_buy_def");
    option.OriStatusValue = isWeapon ? before.Atk : before.Def;
    option.NewStatusValue = isWeapon ? after.Atk : after.Def;
    return option;
}

const EquipmenetList* EquipmentOfOtherRank(EquipmentType type, int ranks) {
    const auto worn = Trainee().EquipmentInfo.GetEquipment(type);
    if (!worn || worn->IsEmpty()) return nullptr;
    return IkuseiEquipmenetDataManager::Instance->GetEquipmenetByRank(type, worn->Rank + ranks);
}

Routine ChangeEquipmentRank(EquipmentType type, int ranks, std::string changedKey, std::string unchangedKey) {
    const EquipmenetList* other = EquipmentOfOtherRank(type, ranks);
    if (!other) {
        co_await Question(Phrase(unchangedKey), {.OnlyYes = true});
        co_return;
    }
    co_await Question(SetParamChangeDialogueOption(*other, changedKey));
    if (const auto page = TalentPlanGame::Instance) page->UpdateCharacterStatus();
}
