/*
 * Lets the player edit the options on copies and puts them into effect together. SetPanelParameter
 * fills the members from the running systems and the stored data, the controls change members and
 * lights, and Apply carries them back and stores them. Music and effects volumes are the exception
 * and change at once, so that they can be heard. A new text language needs a restart and is asked
 * about at the end of Apply. Both leaving and resetting go through Apply, with the controls held
 * by HandsOff meanwhile.
 */
#include "frontend/qav_option.h"

#include <algorithm>

#include "audio/voice_manager.h"
#include "content/cache/resource_cache.h"
#include "core/cam_scaler.h"
#include "core/game_setting.h"
#include "engine/input/application.h"
#include "engine/ui/layout.h"
#include "frontend/qav_option_panel_button.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hands_off.h"
#include "save/qav_option_data_manager.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(QavOption) {
    c.Base<Modal>();
    c.Base<OptionChoices>();
    c.Field("BGMLvLight", &QavOption::BGMLvLight);
    c.Field("SELvLight", &QavOption::SELvLight);
    c.Field("VoiceLvLight", &QavOption::VoiceLvLight);
    c.Field("TextSpeedLvLight", &QavOption::TextSpeedLvLight);
    c.Field("AutoBattleText", &QavOption::AutoBattleText);
    c.Field("ikuseiMoveSpeedNormal", &QavOption::ikuseiMoveSpeedNormal);
    c.Field("ikuseiMoveSpeedHigh", &QavOption::ikuseiMoveSpeedHigh);
    c.Field("Operations", &QavOption::Operations);
    c.Field("OperationContainerGroup", &QavOption::OperationContainerGroup);
    c.Field("Page1Operations", &QavOption::Page1Operations);
    c.Field("Page2Operations", &QavOption::Page2Operations);
    c.Field("Tabs", &QavOption::Tabs);
    c.Field("Tab1", &QavOption::Tab1);
    c.Field("Tab2", &QavOption::Tab2);
    c.Field("HarbourNote", &QavOption::HarbourNote);
    c.Field("HarbourNoteForPad", &QavOption::HarbourNoteForPad);
    c.Field("longPressTimeCurve", &QavOption::longPressTimeCurve);
    c.Operation("IncreaseLongPressStart", &QavOption::IncreaseLongPressStart);
    c.Operation("DecreaseLongPressStart", &QavOption::DecreaseLongPressStart);
    c.Operation("LongPressEnd", &QavOption::LongPressEnd);
    c.Operation("PanelAdd", &QavOption::PanelAdd);
    c.Operation("PanelDecrease", &QavOption::PanelDecrease);
    c.Operation("NextAutoBattle", &QavOption::NextAutoBattle);
    c.Operation("SetIkuseiMoveSpeedNormal", &QavOption::SetIkuseiMoveSpeedNormal);
    c.Operation("SetIkuseiMoveSpeedHigh", &QavOption::SetIkuseiMoveSpeedHigh);
    c.Operation("OnTabClick", &QavOption::OnTabClick);
    c.Operation("GoToQavMenu", &QavOption::GoToQavMenu);
    c.Operation("ApplySetting", &QavOption::ApplySetting);
    c.Operation("Initiallizing", &QavOption::Initiallizing);
}

// Describes a row by pointers to members, so that the same functions for lights, arrows and long
// presses serve all rows with levels.
struct QavOption::LevelRow {
    std::string_view target;
    int QavOption::*level;
    std::vector<Ref<Image>> QavOption::*lights;
    int lowest;
};

namespace {

constexpr int highestLevel = 8;
// These are the volumes at level 4. Their steps to either side, such as 0.0625 and 0.1875 for
// music, are exact in a float, so LevelOf gets back the level that VolumeOf was given. With a
// middle such as 0.3 its cutting off might lose one.
constexpr float middleMusic = 0.25f, middleEffects = 0.1875f, middleVoice = 0.375f;

std::string TextOf(const std::string& key, LanguageKey language = CommonTextManager::CurrentUseLanguage) {
    return CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::OutGameAll, key, language);
}

void SetMusicVolume(float volume) {
    // The stored values are what SaveSettingData and SetPanelParameter read later, so they have to
    // change along with what is playing.
    AudioSystem::Instance->mainBGMVolume = AudioSystem::Instance->mainAroundBGMVolume = volume;
    AudioSystem::ChangeBgmVolume(volume);
    AudioSystem::ChangeAroundBgmVolume(volume);
}

}  // namespace

// Two straight lines meet at level 4: level 0 is silence, 4 the middle, 8 full volume. For music,
// with a middle of 0.25, level 2 gives 0.125 and level 6 gives 0.625.
float QavOption::VolumeOf(int level, float middle) {
    return middle + static_cast<float>(level - 4) * (level < 4 ? middle : 1 - middle) / 4;
}

// The inverse of VolumeOf, cut off to the level below. For music 0.625 gives 4 + 0.375 / 0.1875 =
// 6, while 0.6 lies between two levels and gives 5.
int QavOption::LevelOf(float volume, float middle) {
    return volume < middle ? static_cast<int>(volume / (middle / 4))
                           : 4 + static_cast<int>((volume - middle) / ((1 - middle) / 4));
}

void QavOption::OnActivateWidget(ModalOptionPtr option) {
    SetMaxResolution();
    AudioSystem::SwitchBgm("QLM_BGM_003", true);
    ModalResult = true;
    Instance = this;
    // The members must be filled before the lights are drawn from them.
    SetPanelParameter();
    RenderSettingPanel();
    BindRows(*this, Page1Operations.size());
    SGPC->Cancel_ButtonDownAction = {this, [this] { GoToQavMenu(); }};
    // Must be known before SettingPanelMode and OnTabClick, which both depend on it.
    isSimpleMode = option->GetBoolParam("SimpleMode");
    SettingPanelMode();
    const bool touch = GameSetting::IsTouchMode();
    // On touch one page is seen at a time, so the longer one decides the height of a row. With
    // pages of 6 and 4 rows and a container 600 high, each row gets 100. Otherwise the rows stand
    // together and are counted together.
    const size_t rows =
        touch ? std::max(Page1Operations.size(), Page2Operations.size()) : Page1Operations.size() + RowsOfWords;
    OperationContainerGroup->CellSize.y =
        OperationContainerGroup->GetObject().LocalRect().height / static_cast<float>(rows);
    Tabs->SetActive(touch);
    HarbourNoteForPad->SetActive(isSimpleMode && !touch);
    // Opens the first page on touch, and returns at once otherwise.
    OnTabClick(1);
}

std::vector<Ref<OptionWords>> QavOption::RowsWithWords() const {
    return Operations->GetObject().GetAll<OptionWords>(true, true);
}

// Only reads, and is the counterpart of Apply. It runs at the opening and again after a reset.
void QavOption::SetPanelParameter() {
    const AudioSystem& sound = *AudioSystem::Instance;
    BGMLv = LevelOf(sound.mainBGMVolume, middleMusic);
    SELv = LevelOf(sound.mainSEVolume, middleEffects);
    VoiceLv = LevelOf(sound.VoiceVolume, middleVoice);
    QavEventDramaView::LoadOptionData();  // without a story library nobody has done so yet
    TextSpeedLv = QavEventDramaView::TextSpeed();
    ReadLanguages();
    for (const auto& row : RowsWithWords()) row->Read();
    IkuseiMoveSpeedType = static_cast<IkuseiMoveSpeedTypeEnum>(QAVOptionDataManager::GetInt("IkuseiMoveSpeed"));
    // In a window with fewer lines than were chosen all of them are drawn, and so it stays when it grows.
    const int own = CamScaler::DeviceHeight(), chosen = QAVOptionDataManager::GetInt("Resolution");
    // With 1440 chosen on a device with 1080 lines, this is true and the value becomes 1080. With
    // 720 chosen, it stays 720 unless the highest was asked for by itself.
    isHighestResolution = QAVOptionDataManager::GetInt("HighestResolution") == 1 || chosen > own;
    nowResolutionValue = isHighestResolution ? own : chosen;
    nowFrameRateValue = Time::TargetFrameRate();
}

// ---- rows with levels

const QavOption::LevelRow* QavOption::FindRow(std::string_view target) {
    // Static, because FindRow returns a pointer into it. An unknown name gives null, which the
    // callers with names from outside check. RenderSettingPanel does not check, so its four names
    // must stay in this table.
    static constexpr LevelRow rows[] = {{"BGM", &QavOption::BGMLv, &QavOption::BGMLvLight, 0},
                                        {"SE", &QavOption::SELv, &QavOption::SELvLight, 0},
                                        {"Voice", &QavOption::VoiceLv, &QavOption::VoiceLvLight, 0},
                                        {"TextSpeed", &QavOption::TextSpeedLv, &QavOption::TextSpeedLvLight, 1}};
    const auto row = std::ranges::find(rows, target, &LevelRow::target);
    return row == std::end(rows) ? nullptr : row;
}

void QavOption::RenderLights(const LevelRow& row) {
    const auto& lights = this->*row.lights;
    // Level 3 switches on the lights 0, 1 and 2 and switches off the rest.
    for (size_t i = 0; i < lights.size(); ++i) SwitchLight(*lights[i], static_cast<int>(i) < this->*row.level);
}

void QavOption::AdjustLvPanel(std::string_view target, int by) {
    const LevelRow* row = FindRow(target);
    if (!row || !Operations->Interactable) return;  // an arrow may be held while the options are stored
    int& level = this->*row->level;
    // At the end of the range the level stays, though the sound still comes: text speed 1 lowered
    // by one remains 1.
    level = std::clamp(level + by, row->lowest, highestLevel);
    RenderLights(*row);
    // The sample takes its volume from the level itself; AudioSystem gets the new voice volume
    // only in Apply. The same goes for the text speed.
    if (target == "Voice") return PlayVoiceSample();
    // Set before the sound below, which lets the player hear the new effects volume.
    if (target == "SE") AudioSystem::Instance->mainSEVolume = VolumeOf(level, middleEffects);
    if (target == "BGM") SetMusicVolume(VolumeOf(level, middleMusic));
    AudioSystem::Common_SelectSe();
}

void QavOption::PanelAdd(const std::string& target) {
    if (!GameSetting::IsTouchMode()) AdjustLvPanel(target, 1);
}

void QavOption::PanelDecrease(const std::string& target) {
    if (!GameSetting::IsTouchMode()) AdjustLvPanel(target, -1);
}

void QavOption::PlayVoiceSample() {
    static const std::string line = "vic_runa_001";
    const auto play = [this](const std::shared_ptr<Sound>& voice) {
        // The voice may finish loading after the options were closed.
        if (IsDestroyed()) return;
        // Made at the first sample and then used again, so that a new sample cuts off the one
        // before.
        if (!voiceTmpSource) voiceTmpSource = GetObject().Add<AudioSource>();
        voiceTmpSource->Stop();
        voiceTmpSource->SetClip(voice);
        // The level is read when the sound has arrived, not when it was asked for, so quick
        // changes end with the latest volume.
        voiceTmpSource->SetVolume(AudioSystem::Instance->defaultV3_VoiceVolume * VolumeOf(VoiceLv, middleVoice) *
                                  VoiceManager::GetVoiceMultiplier(line));
        voiceTmpSource->Play();
    };
    ResourceCache::LoadAndRefCount<Sound>("jp/sound/voice/" + line, &GetObject()).Then(this, play);
}

void QavOption::OnPanelOperationBtnClick(const QavOptionPanelButton& light) {
    const LevelRow* row = FindRow(light.OperationTargte);
    // Turned into a difference so that the limits of AdjustLvPanel apply: at level 5, a click on
    // the light for 3 passes -2.
    if (row) AdjustLvPanel(row->target, light.targetLevel - this->*row->level);
}

// Steps faster and faster while it is held, and once for a short press.
Routine QavOption::LongPress(std::string target, int by) {
    const LevelRow* row = FindRow(target);
    if (!row) co_return;
    // The number of steps to the end of the range: from music level 6 it is 2 upwards and 6
    // downwards.
    const int level = this->*row->level, most = by > 0 ? highestLevel - level : level - row->lowest;
    int steps = 0;
    const auto wait = [&] {
        // After the last value of the curve the pace stays the same. The curve needs at least one
        // value, since the size of an empty one minus one wraps around.
        const auto step = std::min(static_cast<size_t>(steps), longPressTimeCurve.size() - 1);
        longPress.SetTimerWithSeconds("waitTime", longPressTimeCurve[step]);
    };
    isLongPressing = true;
    // The wait for the next frame stands in the loop's head, so that the continue below passes
    // through it too. Otherwise the loop would spin without ever letting go of the frame.
    for (wait(); isLongPressing; co_await NextFrame()) {
        // At the end of the range it only waits for the release, without further sounds.
        if (steps == most || !longPress.IsEndTime("waitTime")) continue;
        // Called before the count goes up, so the first value is used twice. With a curve of 0.5,
        // 0.3, 0.1 the steps come after about 0.5, 1.0, 1.3 and 1.4 seconds.
        wait();
        AdjustLvPanel(target, by);
        ++steps;
    }
    // Released before the first wait was over, or already at the end of the range; then only the
    // sound is left to play.
    if (steps == 0) AdjustLvPanel(target, by);
}

// ---- rows with choices

QavOption::AutoBattleTypeEnum QavOption::AutoBattleType() const {
    // The row itself keeps the choice, so the order of its words must match the values of the
    // enum.
    return static_cast<AutoBattleTypeEnum>(AutoBattleText->Get<OptionWords>()->Chosen());
}

void QavOption::SetMoveSpeed(IkuseiMoveSpeedTypeEnum speed) {
    AudioSystem::Common_SelectSe();
    IkuseiMoveSpeedType = speed;
    RenderMoveSpeed();
    PlayChosen(*(speed == IkuseiMoveSpeedTypeEnum::High ? ikuseiMoveSpeedHigh : ikuseiMoveSpeedNormal));
}

void QavOption::RenderMoveSpeed() {
    const bool high = IkuseiMoveSpeedType == IkuseiMoveSpeedTypeEnum::High;
    SwitchLight(*ikuseiMoveSpeedHigh, high);
    SwitchLight(*ikuseiMoveSpeedNormal, !high);
}

void QavOption::RenderSettingPanel() {
    for (const char* target : {"BGM", "SE", "Voice", "TextSpeed"}) RenderLights(*FindRow(target));
    RenderMoveSpeed();
    RenderChoices();
}

void QavOption::GamePadAdjustPanel(int offset) {
    // Rows count from 1, so focus 3 means SelectableBtnList[2]. Zero and rows beyond the first
    // page go to OptionChoices, and so does a negative focus, which becomes a huge number here.
    const auto index = static_cast<size_t>(FocusIndex);
    if (index == 0 || index > Page1Operations.size()) return OptionChoices::GamePadAdjustPanel(offset);
    const Object& row = SelectableBtnList[index - 1]->GetObject();
    // The kind of row is told by what lies inside it: words, then lights with a level, and last
    // the two buttons for the speed.
    if (const auto words = row.GetInChildren<OptionWords>()) return words->Next(offset);
    if (const auto lamp = row.GetInChildren<QavOptionPanelButton>())
        return AdjustLvPanel(lamp->OperationTargte, offset);
    if (!ikuseiMoveSpeedNormal->GetObject().IsBelow(row)) return;
    offset < 1 ? SetIkuseiMoveSpeedNormal() : SetIkuseiMoveSpeedHigh();
}

// ---- pages

void QavOption::OnTabClick(int page) {
    // Without touch there are no tabs, and the rows of both pages keep their state.
    if (!GameSetting::IsTouchMode()) return;
    for (const auto& row : Page1Operations) row->SetActive(page == 1);
    for (const auto& row : Page2Operations) row->SetActive(page == 2);
    // The tab of the open page is hidden, the other one shown.
    Tab1->SetActive(page != 1);
    Tab2->SetActive(page != 2);
    HarbourNote->SetActive(isSimpleMode && page == 2);
    SettingPanelMode();
}

void QavOption::SettingPanelMode() {
    if (!isSimpleMode) return;
    LinkRows(Page1Operations.size());
    // Relies on the rows of the first page standing first in the list; everything after them is
    // shut off for pointer and pad.
    for (const auto& row : std::span(SelectableBtnList).subspan(Page1Operations.size())) {
        row->Interactable = false;
        const auto group = row->Get<CanvasGroup>();
        group->Interactable = group->BlocksRaycasts = false;
        row->Get<UIPlayable>()->Play("fl_disable");
    }
}

// ---- taking effect

void QavOption::GoToQavMenu() {
    AudioSystem::Common_CancelSe();
    // Leaving also applies: there is no way out here that drops the changes.
    ApplySetting(true);
}

// What can't be applied keeps nobody here.
Routine QavOption::ApplySettingProcess(bool close) {
    // Held until the routine ends, so nothing can be changed during the storing, the question or
    // the fade.
    const HandsOff busy(SGPC, Operations);
    co_await StartRoutine(Apply());
    // After a yes to the restart the game is already quitting, and no fade is begun.
    if (!close || Application::IsQuitting()) co_return;
    ScreenFade fade;
    co_await fade.Out(1);
    fade.HandOver();  // to whoever opened the options
    Close();
}

Routine QavOption::Apply() {
    AudioSystem::Instance->mainSEVolume = VolumeOf(SELv, middleEffects);
    AudioSystem::Instance->VoiceVolume = VolumeOf(VoiceLv, middleVoice);
    SetMusicVolume(VolumeOf(BGMLv, middleMusic));
    QavEventDramaView::SetTextSpeed(TextSpeedLv);
    ApplyChoices();
    // Reads the volumes and the text speed back from the running systems, so it must come after
    // the lines that set them.
    SaveSettingData();
    RenderSettingPanel();
    if (TextLanguage != CommonTextManager::CurrentUseLanguage) co_await AskForRestart();
    // Comes last, so that a language accepted in AskForRestart is stored along with the rest.
    SimpleSaveTextFile::StoreSaveData();
}

// The question is put in the new language, for whoever can't read the old one.
Routine QavOption::AskForRestart() {
    const char* key = GameSetting::IsTouchMode() ? "option_reboot_sp" : "option_reboot";
    if (co_await Question(TextOf(key, TextLanguage), {.UseBackGround = true, .UseSpecificLanguage = TextLanguage}) ==
        true) {
        // Changed before saving, because SaveSettingData stores the language in use and not the
        // chosen one.
        CommonTextManager::CurrentUseLanguage = TextLanguage;
        CommonTextManager::Instance->CheckCurrentUsedLanguage();
        SaveSettingData();
        Application::Quit();
    } else {
        // Takes the choice back, or every later Apply would ask again. The label is set by hand,
        // since the panel was drawn before the question.
        TextLanguage = CommonTextManager::CurrentUseLanguage;
        LanguageText->SetText(std::string(NameOf(TextLanguage)));
    }
}

void QavOption::SaveSettingData() const {
    const AudioSystem& sound = *AudioSystem::Instance;
    QAVOptionDataManager::SetFloat("mainBGMVolume", sound.mainBGMVolume, false);
    QAVOptionDataManager::SetFloat("mainSEVolume", sound.mainSEVolume, false);
    QAVOptionDataManager::SetFloat("VoiceVolume", sound.VoiceVolume, false);
    QAVOptionDataManager::SetInt("TextSpeed", QavEventDramaView::TextSpeed(), false);
    for (const auto& row : RowsWithWords()) row->Write();
    // Off is stored as 0, and any other kind of automatic battle as 1.
    const bool battlesBeginAutomatic = AutoBattleType() != AutoBattleTypeEnum::Off;
    QAVOptionDataManager::SetInt("LastIkuseiBattleAutoSystemSetting", battlesBeginAutomatic, false);
    QAVOptionDataManager::SetInt("IkuseiMoveSpeed", static_cast<int>(IkuseiMoveSpeedType), false);
    CommonTextManager::SaveLanguageSetting(CommonTextManager::CurrentUseLanguage);
    StockChoices();
}

Routine QavOption::InitProcess() {
    {
        // The inner block ends this hold before the guide is shown again.
        const HandsOff busy(SGPC, Operations);
        co_await StartRoutine(ResetIfWanted());
    }
    SimpleGuideController::ShowGudieByPageOrModalChange("QavOption");
}

Routine QavOption::ResetIfWanted() {
    // Anything but a clear yes leaves all as it is.
    if (co_await Question(TextOf("msg_system_default"), {.UseBackGround = true}) != true) co_return;
    // Must come first, because the frame rate below is read from the data just reset.
    QAVOptionDataManager::ResetAllData();
    for (const auto& row : RowsWithWords()) row->Reset();
    QavEventDramaView::ResetTextSpeed();
    GameSetting::SettingFrameRate(QAVOptionDataManager::GetInt("FPS"));
    // In simple mode the voice language, the voice type and the text language are spared, in line
    // with the rows that are shut off there.
    if (!isSimpleMode) {
        AudioSystem::ResetDefaultVoiceLang();
        AudioSystem::TavenrokVoiceType = AudioSystem::TavenrokVoiceTypes::Standard;
    }
    SetPanelParameter();
    // Set after SetPanelParameter, which reads the languages itself. If it differs from the one in
    // use, Apply asks for the restart.
    if (!isSimpleMode) TextLanguage = CommonTextManager::languageSaveData.InitializeLanguage;
    co_await Apply();
}
