/*
 * Fills the tuning values from the table GameParameter through reflection. A row's first cell is
 * looked up among the described fields, the field's own type picks the conversion, and the result
 * is written straight into the object. Loading starts from the defaults each time, so the outcome
 * depends on the table alone and not on what was loaded before. A bad cell ends the load with an
 * error that names its place, and the rows above it have then already taken effect.
 */
#include "content/sheets/game_main_parameter.h"

#include <cmath>
#include <set>

#include "content/sheets/data_parameter_converter.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

// Only fields listed here can be set from the table. A new member without a line here keeps its
// default, and its row merely draws a warning.
DESCRIBE(GameMainParameter) {
// One spelling serves as both the member and the name to look up, so a row must repeat it to the
// letter, as in GameCameraScrollSpeed_Contorller.
#define PARAMETER(name) c.Field(#name, &GameMainParameter::name)
    PARAMETER(GameTotalTurn);
    PARAMETER(DefaultCharacterId);
    PARAMETER(NpcSpawnAmount);
    PARAMETER(CharacterMaxLevel);
    PARAMETER(CardBagMaxStacks);
    PARAMETER(CharacterLearnSkillLimitByRarity);
    PARAMETER(CardPropertyupByRank);
    PARAMETER(CharacterMoveSpeedMin);
    PARAMETER(MoveOverChangeToMid);
    PARAMETER(CharacterMoveSpeedMidWithTime);
    PARAMETER(CharacterMoveSpeedMid);
    PARAMETER(MoveOverChangeToMax);
    PARAMETER(CharacterMoveSpeedMaxWithTime);
    PARAMETER(CharacterMoveSpeedMax);
    PARAMETER(Option_HighMoveSpeed);
    PARAMETER(GoDirectionHighOffsetWhenOnStairs);
    PARAMETER(Anim_CharacterIdleSpeed);
    PARAMETER(Anim_CharacterMovingSpeed);
    PARAMETER(Anim_CharacterHappySpeed);
    PARAMETER(Anim_CharacterSadSpeed);
    PARAMETER(AllowCreatePlayerFootPrint);
    PARAMETER(GameCameraScrollSpeed);
    PARAMETER(GameCameraGamePadScrollSpeed);
    PARAMETER(GameCameraScrollSpeed_Contorller);
    PARAMETER(GameCameraScrollDumpDuration);
    PARAMETER(GameCameraScrollDumpPower);
    PARAMETER(GameCameraScrollDumpSpeed);
    PARAMETER(GameCameraScrollDumpMaxSpeed);
    PARAMETER(GameCameraScrollDumpWaitTime);
    PARAMETER(GameCameraScrollMiniDumpDistance);
    PARAMETER(GameCameraScrollDirection);
    PARAMETER(CameraSwitchNormalDuration);
    PARAMETER(CameraSwitchMovingDuration);
    PARAMETER(CameraZoomMin);
    PARAMETER(CameraZoomMax);
    PARAMETER(CameraZoomStep);
    PARAMETER(CameraZoomChangeSpeed);
    PARAMETER(CameraZoomPreFrameChangeValue);
    PARAMETER(AfterThrowZoomOutHight);
    PARAMETER(AfterThrowZoomOutSpeed);
    PARAMETER(CameraMoveHorizontalLimit);
    PARAMETER(CameraMoveVerticalLimit);
    PARAMETER(AllowCameraMoveAtThrowDice);
    PARAMETER(MoveClickDistance);
    PARAMETER(NormalCameraPosition);
    PARAMETER(NormalCameraRotation);
    PARAMETER(Dungeon_01_CameraPosition);
    PARAMETER(Dungeon_01_CameraRotation);
    PARAMETER(Dungeon_02_CameraPosition);
    PARAMETER(Dungeon_02_CameraRotation);
    PARAMETER(Dungeon_03_CameraPosition);
    PARAMETER(Dungeon_03_CameraRotation);
    PARAMETER(CustomCamera_CameraPosition);
    PARAMETER(CustomCamera_CameraRotation);
    PARAMETER(AttackAccuracyRateBase);
    PARAMETER(InclinationSkill_Sports);
    PARAMETER(InclinationSkill_Intelligence);
    PARAMETER(InclinationSkill_Variety);
    PARAMETER(InclinationType_Sports_Base_Probability);
    PARAMETER(InclinationType_Sports_Increase_Probability);
    PARAMETER(InclinationType_Intelligence_Base_Probability);
    PARAMETER(InclinationType_Intelligence_Increase_Probability);
    PARAMETER(InclinationType_Variety_Base_Probability);
    PARAMETER(InclinationType_Variety_Increase_Probability);
    PARAMETER(InclinationType_Variety_GetCardAmount);
#undef PARAMETER
}

// Holds the defaults from the header until a table is read.
GameMainParameter GameMainParameter::Instance;

namespace {

using Converter = DataParameterConverter;

// The converter knows only what it expected; this adds file, line and column by way of Fail. A
// missing cell raises SheetError, which isn't an invalid_argument and so passes through untouched.
template <class Read>
auto Cell(const SheetRow& row, size_t cell, const Read& read) {
    try {
        return read(row.At(cell));
    } catch (const std::invalid_argument& expected) {
        row.Fail(cell, expected.what());
    }
}

// Into the field, if it is of this type.
template <class T>
bool Take(const SheetRow& row, const Field& field, GameMainParameter& parameters) {
    // Types are compared by the address of their descriptor. This has to come before the cast
    // below, which trusts that the field really is a T.
    if (field.type != &ValueType::Of<T>()) return false;
    const auto type = Cell(row, 1, Converter::GetTypeByString);
    // The current value serves as the default, so a row whose type number matches no DataType
    // leaves the field as it was.
    T& value = *static_cast<T*>(field.In(&parameters));
    value = Cell(row, 2, [&](std::string_view text) { return Converter::ConverType(type, text, value); });
    return true;
}

// The fold stops at the first type that takes the field. A described field of a type missing from
// the list in DoDataInit raises logic_error as soon as a row names it.
template <class... Types>
void TakeAs(const SheetRow& row, const Field& field, GameMainParameter& parameters) {
    if (!(Take<Types>(row, field, parameters) || ...)) throw std::logic_error(field.name + " has no type of a table");
}

}  // namespace

void GameMainParameter::DoDataInit(const SheetTable& table) {
    *this = {};
    const Type& type = Type::Of<GameMainParameter>();
    std::set<std::string_view> done;
    for (const SheetRow& row : table.Rows(1)) {
        const Field* field = type.FindField(row.At(0));
        if (!field) Log::Warning("{}, line {}: there is no parameter {}", row.file, row.line, row.At(0));
        // The first row of a name counts; later ones are passed over without being converted. The
        // set holds views of the cells, which last as long as the loop.
        if (!field || !done.insert(row.At(0)).second) continue;
        TakeAs<bool, int, float, std::string, Vector3, std::vector<int>, std::vector<float>>(row, *field, *this);
    }
    // The sign of a limit doesn't matter in the table: -300 and 300 both give 300.
    CameraMoveHorizontalLimit = std::abs(CameraMoveHorizontalLimit);
    CameraMoveVerticalLimit = std::abs(CameraMoveVerticalLimit);
}
