/*
 * Compares a piece of equipment with what the trainee wears and puts it on. TryOn measures its
 * effect on the trainee's overall figures, while the above and weaker checks compare only the
 * pieces' own worth. WearFound is the one that makes a lasting change.
 */
#include "game/training/record/wearing.h"

#include <algorithm>

#include "game/training/record/qav_user_data.h"

using IkuseiEquipmentList::EquipmenetList;
using enum QavIkuseiEnums::EquipmentType;

namespace {

// A weapon's attack and an armour's defence; the others have only their rank.
float WorthOf(const auto& piece) {
    // The scales differ by type, so only compare pieces of the same type.
    switch (piece.EquipmentType) {
        case Equipment_TYPE_WEAPON: return piece.property.m_str;
        case Equipment_TYPE_ARMOR: return piece.property.m_vit;
        default: return static_cast<float>(piece.Rank);
    }
}

}  // namespace

std::optional<EquipmentTrial> TryOn(const EquipmenetList& equipment) {
    const bool isWeapon = equipment.EquipmentType == Equipment_TYPE_WEAPON;
    if (!isWeapon && equipment.EquipmentType != Equipment_TYPE_ARMOR) return std::nullopt;

    CharacterIkuseiData& trainee = Trainee();
    // This is a copy, and it has to be put back before returning. The figures are computed from
    // what the trainee has on, so the piece is really worn for a moment between the two
    // measurements.
    const auto worn = trainee.EquipmentInfo;
    const FightingFigures before = trainee.GetIkuseiDefAndAtk();
    trainee.EquipmentInfo.SetEquipment(equipment.GetSimpleEquipment());
    const FightingFigures after = trainee.GetIkuseiDefAndAtk();
    trainee.EquipmentInfo = worn;
    return isWeapon ? EquipmentTrial{before.Atk, after.Atk} : EquipmentTrial{before.Def, after.Def};
}

bool IsWorn(const EquipmenetList& equipment) {
    const auto worn = Trainee().EquipmentInfo.GetEquipment(equipment.EquipmentType);
    return worn && worn->m_ID == equipment.m_ID;
}

// Strictly above: a piece of equal worth is neither above nor weaker. Types other than weapon and
// armour are compared by rank here, while IsWeakerThanWorn is false for them.
bool IsAboveWorn(const EquipmenetList& equipment) {
    const auto worn = Trainee().EquipmentInfo.GetEquipment(equipment.EquipmentType);
    return !worn || WorthOf(equipment) > WorthOf(*worn);
}

bool IsWeakerThanWorn(const EquipmenetList& equipment) {
    const auto type = equipment.EquipmentType;
    return (type == Equipment_TYPE_WEAPON || type == Equipment_TYPE_ARMOR) &&
           WorthOf(equipment) < WorthOf(*Trainee().EquipmentInfo.GetEquipment(type));
}

void WearFound(const EquipmenetList& equipment) {
    const bool isSpecial = equipment.EquipmentType == Equipment_TYPE_JINKI;
    CharacterIkuseiData& trainee = Trainee();
    trainee.EquipmentInfo.SetEquipment(equipment.GetSimpleEquipment());
    // MaxHp already reflects the new piece here. If the maximum falls from 130 to 100, a current
    // 120 becomes 100, while 80 stays 80; HP is never raised.
    trainee.CurrentHp = std::min(trainee.CurrentHp, trainee.MaxHp());  // what was worn may have given more
    trainee.MirelRecorder.AddGetTypeMirelRecode(isSpecial ? MirelType::SpecialWeapons : MirelType::EquipmentFound,
                                                equipment.m_ID);
}
