// The options. Volumes follow the rows at once; everything else takes effect when the modal is left or the changes are
// applied. Another text language needs a new start.
//
// "?SimpleMode=true" is for a running training run: there the languages and what follows them stay as they are.
#pragma once

#include "core/util/timer.h"
#include "engine/draw/canvas_group.h"
#include "engine/sound/sound.h"
#include "frontend/option_choices.h"
#include "frontend/option_words.h"
#include "ui/pages/page.h"

class GridLayout;
class QavOptionPanelButton;

class QavOption : public Modal, public OptionChoices {
public:
    static inline Ref<QavOption> Instance;  // the one opened last

    enum class AutoBattleTypeEnum { Off, BossOnly, On, Count };
    enum class IkuseiMoveSpeedTypeEnum { Normal, High, Count };

    // The rows: music, effects, voice, text speed, auto battle, pawn speed, and whatever else the template has; on a
    // second page for touch: text language, voice language, mascot's voice, resolution, frame rate.
    std::vector<Ref<Image>> BGMLvLight, SELvLight, VoiceLvLight, TextSpeedLvLight;
    Ref<Text> AutoBattleText;
    Ref<Image> ikuseiMoveSpeedNormal, ikuseiMoveSpeedHigh;  // lamps
    Ref<CanvasGroup> Operations;                            // holds all controls
    Ref<GridLayout> OperationContainerGroup;                // the rows
    std::vector<Ref<Object>> Page1Operations, Page2Operations;
    Ref<Object> Tabs, Tab1, Tab2;  // the tabs of both pages; each covers the title of a page that is not shown
    Ref<Object> HarbourNote, HarbourNoteForPad;                       // why the second page can't be changed now
    std::vector<float> longPressTimeCurve{0.4f, 0.25f, 0.15f, 0.1f};  // seconds before each step; the last goes on

    // `target` is "BGM", "SE", "Voice" or "TextSpeed".
    void IncreaseLongPressStart(std::string target) { StartRoutine(LongPress(std::move(target), 1)); }
    void DecreaseLongPressStart(std::string target) { StartRoutine(LongPress(std::move(target), -1)); }
    void LongPressEnd() { isLongPressing = false; }
    void PanelAdd(const std::string& target);  // one level, and not with touch. No control calls these two
    void PanelDecrease(const std::string& target);
    void OnPanelOperationBtnClick(const QavOptionPanelButton& light);
    void NextAutoBattle(int offset) { AutoBattleText->Get<OptionWords>()->Next(offset); }
    AutoBattleTypeEnum AutoBattleType() const;
    void SetIkuseiMoveSpeedNormal() { SetMoveSpeed(IkuseiMoveSpeedTypeEnum::Normal); }
    void SetIkuseiMoveSpeedHigh() { SetMoveSpeed(IkuseiMoveSpeedTypeEnum::High); }
    void OnTabClick(int page);

    void GoToQavMenu();  // closes
    void ApplySetting(bool close) { StartRoutine(ApplySettingProcess(close)); }
    void Initiallizing() { StartRoutine(InitProcess()); }  // back to the defaults

    // Volumes have nine levels, of which the fifth has the given volume.
    static float VolumeOf(int level, float middle);
    static int LevelOf(float volume, float middle);

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    struct LevelRow;
    static const LevelRow* FindRow(std::string_view target);

    std::vector<Ref<OptionWords>> RowsWithWords() const;
    void SetPanelParameter();
    void RenderSettingPanel();
    void RenderLights(const LevelRow& row);
    void AdjustLvPanel(std::string_view target, int by);
    Routine LongPress(std::string target, int by);
    void PlayVoiceSample();
    void SetMoveSpeed(IkuseiMoveSpeedTypeEnum speed);
    void RenderMoveSpeed();
    void GamePadAdjustPanel(int offset) override;
    void SettingPanelMode();

    Routine ApplySettingProcess(bool close);
    Routine Apply();
    Routine AskForRestart();
    Routine InitProcess();
    Routine ResetIfWanted();
    void SaveSettingData() const;

    int BGMLv = 0, SELv = 0, VoiceLv = 0, TextSpeedLv = 0;
    IkuseiMoveSpeedTypeEnum IkuseiMoveSpeedType = IkuseiMoveSpeedTypeEnum::Normal;
    bool isSimpleMode = false;
    bool isLongPressing = false;
    Timer longPress;
    Ref<AudioSource> voiceTmpSource;  // of the sample
};
