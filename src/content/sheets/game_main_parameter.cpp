#include "content/sheets/game_main_parameter.h"

#include <fmt/format.h>

#include <cmath>
#include <set>

#include "core/util/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(GameMainParameter) {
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

GameMainParameter GameMainParameter::Instance;

namespace {

using DataType = GameMainParameter::DataType;

// Numbers between slashes; empty places are passed over.
Data Numbers(const SheetRow& row, std::string_view text) {
    Data::List numbers;
    for (const auto part : Split(text, "/")) {
        if (part.empty()) continue;
        const auto number = ParseNumber<float>(part);
        if (!number) row.Fail(2, "numbers between slashes");
        numbers.emplace_back(double{*number});
    }
    return numbers;
}

Data ValueOf(const SheetRow& row) {
    switch (row.Enum<DataType>(1)) {
        case DataType::Bool: return row.Bool(2);
        case DataType::Float: return double{row.Float(2)};
        case DataType::Integer: return row.Int(2);
        case DataType::String: return row.Text(2);
        case DataType::FloatArray:
        case DataType::IntegerArray:
        case DataType::Vector3:
        case DataType::Vector2: return Numbers(row, row.At(2));
        case DataType::Vector3Array: break;
    }
    Data::List vectors;
    for (const auto vector : Split(row.At(2), "|")) vectors.push_back(Numbers(row, vector));
    return vectors;
}

}  // namespace

void GameMainParameter::DoDataInit(const SheetTable& table) {
    *this = {};
    const Type& type = Type::Of<GameMainParameter>();
    std::set<std::string_view> done;
    for (const SheetRow& row : table.Rows(1)) {
        const Field* field = type.FindField(row.At(0));
        if (!field) Log::Warning("{}, line {}: there is no parameter {}", row.file, row.line, row.At(0));
        if (!field || !done.insert(row.At(0)).second) continue;
        Data value = ValueOf(row);
        const bool wantsWhole = field->type == &ValueType::Of<int>();
        if (wantsWhole && value.IsNumber()) value = std::nearbyint(value.Number());
        try {
            field->type->read(field->In(this), value, Links::None());
        } catch (const DataError& error) {
            row.Fail(2, fmt::format("a value that fits {} ({})", row.At(0), error.what()));
        }
    }
    CameraMoveHorizontalLimit = std::abs(CameraMoveHorizontalLimit);
    CameraMoveVerticalLimit = std::abs(CameraMoveVerticalLimit);
}
