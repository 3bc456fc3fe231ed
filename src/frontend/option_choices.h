// What the questions of the first start and the options have in common: the languages, the mascot's voice, the size and
// rate of the picture, and the rows that hold them.
#pragma once

#include "audio/audio_system.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/motion/ui_playable.h"
#include "ui/texts/common_text_manager.h"

class OptionChoices {
public:
    // The choices of a list lie on each other; the one that is seen counts, and a click shows another one.
    struct ResolutionBtn {
        Ref<Button> btn;
        int resolutionValue = 0;  // height in pixels; the last one's is the device's own
    };
    struct FrameRateBtn {
        Ref<Button> btn;
        int frameRateValue = 0;
    };

    Ref<SimpleGamePadCatcher> SGPC;
    Ref<Button> ReSetBtn, ApplyingBtn;
    std::vector<Ref<Button>> SelectableBtnList;  // the rows, from the top
    Ref<Text> LanguageText, TavenrokLanguageText;
    Ref<Image> tavenrokVoiceBtnJ56, tavenrokVoiceBtnJ7;  // the lamps of the mascot's voices, each with a button
    Ref<Button> DisallowChangeVoiceBtn;                  // lies over them while there is only one
    std::vector<ResolutionBtn> resolutionBtns;
    std::vector<FrameRateBtn> frameRateBtns;
    Color LightUpColor{48 / 255.0f, 195 / 255.0f, 214 / 255.0f, 1};
    Color LightCloseColor{103 / 255.0f, 103 / 255.0f, 103 / 255.0f, 1};

    void FocusOnSetting(int index) { FocusIndex = index; }  // the row that left and right change
    void NextTextLanguage(int offset);
    void NextVoiceLanguage(int offset);
    void J7TavenrokVoice(bool playSe) { ChooseVoice(AudioSystem::TavenrokVoiceTypes::Standard, playSe); }
    void J56TavenrokVoice(bool playSe) { ChooseVoice(AudioSystem::TavenrokVoiceTypes::Alternate, playSe); }
    void OnChangeResolutionBtnClick();
    void OnChangeFrameRateBtnClick();

    static std::string_view NameOf(LanguageKey language);
    static std::string_view NameOf(AudioSystem::VoiceLangs language);

protected:
    virtual ~OptionChoices() = default;
    virtual void GamePadAdjustPanel(int offset);  // changes the row in focus
    virtual void ShowTextLanguage();

    // Behind `own` rows of the screen come those for languages and voices; the rest is only for touch.
    static constexpr size_t RowsOfWords = 3;
    void BindRows(Component& screen, size_t own);
    void LinkRows(size_t count);  // a gamepad's way through the first rows and on to the buttons
    void SetMaxResolution();      // offers what the device can show
    void ReadLanguages();
    void RenderChoices();
    void ApplyChoices();  // the text language takes more
    void StockChoices() const;

    // A control that has an animator keeps it off while its colour tells the state.
    void SwitchLight(Image& light, bool on) const;
    void PlayChosen(Image& light) const;
    void AdjustVoice(int offset);  // by gamepad

    LanguageKey TextLanguage = LanguageKey::JP;
    AudioSystem::VoiceLangs VoiceLanguage = AudioSystem::VoiceLangs::Jp;
    AudioSystem::TavenrokVoiceTypes TavenrokVoiceType = AudioSystem::TavenrokVoiceTypes::Standard;
    int nowResolutionValue = 0, nowFrameRateValue = 0;
    bool isHighestResolution = false;  // the device's own height, whatever that is
    int FocusIndex = 0;                // from 1; 0 is none

private:
    void BindSound(Component& screen, const Ref<Button>& button);
    void BindRow(Component& screen, size_t index);
    void ChooseVoice(AudioSystem::TavenrokVoiceTypes type, bool playSe);
    void LetTavenrokSpeak() const;
    void RenderTavenrokVoicePanel();

    size_t ownRows = 0;
    bool isFirstSelection = true;  // which is silent
};
