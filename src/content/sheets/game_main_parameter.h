// The numbers that tune the board, its camera, the pawn and a few rules of battle and training. Each may have a row in
// the table GameParameter under its own name; the values here hold for those without one.
#pragma once

#include <array>
#include <string>
#include <vector>

#include "content/sheets/sheet.h"

class GameMainParameter {
public:
    static GameMainParameter Instance;

    // the run
    int GameTotalTurn = 50;
    int DefaultCharacterId = 1;
    int NpcSpawnAmount = 2;
    int CharacterMaxLevel = 100;
    int CardBagMaxStacks = 5;
    std::vector<int> CharacterLearnSkillLimitByRarity = {2, 3, 4, 5, 99};
    std::vector<int> CardPropertyupByRank = {2, 4, 6, 10};

    // the pawn
    float CharacterMoveSpeedMin = 0.2f;  // seconds a step
    int MoveOverChangeToMid = 5;
    int CharacterMoveSpeedMidWithTime = 2;
    float CharacterMoveSpeedMid = 0.1f;
    int MoveOverChangeToMax = 11;
    int CharacterMoveSpeedMaxWithTime = 3;
    float CharacterMoveSpeedMax = 0.05f;
    float Option_HighMoveSpeed = 3;  // the time scale of the fast walk
    float GoDirectionHighOffsetWhenOnStairs = 0.5f;
    float Anim_CharacterIdleSpeed = 1;
    float Anim_CharacterMovingSpeed = 6.5f;
    float Anim_CharacterHappySpeed = 1;
    float Anim_CharacterSadSpeed = 1;
    bool AllowCreatePlayerFootPrint = true;

    // the board's camera
    float GameCameraScrollSpeed = 10;
    float GameCameraGamePadScrollSpeed = 0.4f;
    float GameCameraScrollSpeed_Contorller = 4;
    float GameCameraScrollDumpDuration = 0.35f;
    int GameCameraScrollDumpPower = 100;
    float GameCameraScrollDumpSpeed = 0.9f;
    float GameCameraScrollDumpMaxSpeed = 2.5f;
    float GameCameraScrollDumpWaitTime = 0.1f;
    float GameCameraScrollMiniDumpDistance = 0;
    Vector3 GameCameraScrollDirection{-1, 1, -1};
    float CameraSwitchNormalDuration = 0.5f;
    float CameraSwitchMovingDuration = 0.25f;
    float CameraZoomMin = 5;
    float CameraZoomMax = 30;
    std::vector<float> CameraZoomStep = {5, 14, 23, 32, 45, 50};
    float CameraZoomChangeSpeed = 10;
    float CameraZoomPreFrameChangeValue = 5;
    float AfterThrowZoomOutHight = 20;
    float AfterThrowZoomOutSpeed = 0.1f;
    float CameraMoveHorizontalLimit = 300;
    float CameraMoveVerticalLimit = 300;
    bool AllowCameraMoveAtThrowDice = true;
    float MoveClickDistance = 100;  // pixels; a press that moves farther is no tap
    Vector3 NormalCameraPosition{-4.12f, 7, 17}, NormalCameraRotation{0.16f, 0, -0.09f};
    Vector3 Dungeon_01_CameraPosition{-4.12f, 12, 17}, Dungeon_01_CameraRotation{0.16f, 0, -0.09f};
    Vector3 Dungeon_02_CameraPosition{-4.12f, 12, 17}, Dungeon_02_CameraRotation{0.16f, 0, -0.09f};
    Vector3 Dungeon_03_CameraPosition{-4.12f, 12, 17}, Dungeon_03_CameraRotation{0.16f, 0, -0.09f};
    Vector3 CustomCamera_CameraPosition{-4.12f, 12, 17}, CustomCamera_CameraRotation{0.16f, 0, -0.09f};

    // battles
    int AttackAccuracyRateBase = 100;
    std::string InclinationSkill_Sports = "1.5Return_Int=Set_Str_Power/1.5Return_Int=Set_Vit_Up/EffectTimes=4";
    std::string InclinationSkill_Intelligence = "Normalx2Return_Int=Set_NormalDamage";
    std::string InclinationSkill_Variety = "30Return_Int=Set_HpRecover";
    // Percent; the increase is added after each roll that failed.
    int InclinationType_Sports_Base_Probability = 20, InclinationType_Sports_Increase_Probability = 10;
    int InclinationType_Intelligence_Base_Probability = 20, InclinationType_Intelligence_Increase_Probability = 10;
    int InclinationType_Variety_Base_Probability = 25, InclinationType_Variety_Increase_Probability = 10;
    int InclinationType_Variety_GetCardAmount = 1;

    // By the number of the camera setting: outside, three for buildings, and the developers' own.
    std::array<Vector3, 5> CameraPositionSettings() const {
        return {NormalCameraPosition, Dungeon_01_CameraPosition, Dungeon_02_CameraPosition, Dungeon_03_CameraPosition,
                CustomCamera_CameraPosition};
    }
    std::array<Vector3, 5> CameraRotationSettings() const {
        return {NormalCameraRotation, Dungeon_01_CameraRotation, Dungeon_02_CameraRotation, Dungeon_03_CameraRotation,
                CustomCamera_CameraRotation};
    }

    void DoDataInit(const SheetTable& table);  // rows: the name, the type of the value, the value
};
