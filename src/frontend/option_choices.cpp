/*
 * Keeps the chosen languages, voice, resolution and frame rate as pending values, apart from the
 * settings in force. ReadLanguages fills the languages and the voice, clicks and the gamepad
 * change them, and RenderChoices makes the controls match. ApplyChoices passes all but the text
 * language on to the game, and StockChoices puts them into the option store. SetMaxResolution has
 * to come before RenderChoices because it shortens the list that is searched there, and
 * ApplyChoices before StockChoices, which reads the voice back from the audio system.
 */
#include "frontend/option_choices.h"

#include <algorithm>

#include "audio/audio_type.h"
#include "core/cam_scaler.h"
#include "core/debug_log.h"
#include "engine/ui/event_trigger.h"
#include "input/pad_links.h"
#include "save/prefs_formatter.h"
#include "save/qav_option_data_manager.h"

DESCRIBE(OptionChoices::ResolutionBtn) {
    c.Field("btn", &OptionChoices::ResolutionBtn::btn);
    c.Field("resolutionValue", &OptionChoices::ResolutionBtn::resolutionValue);
}
DESCRIBE(OptionChoices::FrameRateBtn) {
    c.Field("btn", &OptionChoices::FrameRateBtn::btn);
    c.Field("frameRateValue", &OptionChoices::FrameRateBtn::frameRateValue);
}
DESCRIBE(OptionChoices) {
    c.Field("SGPC", &OptionChoices::SGPC);
    c.Field("ReSetBtn", &OptionChoices::ReSetBtn);
    c.Field("ApplyingBtn", &OptionChoices::ApplyingBtn);
    c.Field("SelectableBtnList", &OptionChoices::SelectableBtnList);
    c.Field("LanguageText", &OptionChoices::LanguageText);
    c.Field("TavenrokLanguageText", &OptionChoices::TavenrokLanguageText);
    c.Field("tavenrokVoiceBtnJ56", &OptionChoices::tavenrokVoiceBtnJ56);
    c.Field("tavenrokVoiceBtnJ7", &OptionChoices::tavenrokVoiceBtnJ7);
    c.Field("DisallowChangeVoiceBtn", &OptionChoices::DisallowChangeVoiceBtn);
    c.Field("resolutionBtns", &OptionChoices::resolutionBtns);
    c.Field("frameRateBtns", &OptionChoices::frameRateBtns);
    c.Field("LightUpColor", &OptionChoices::LightUpColor);
    c.Field("LightCloseColor", &OptionChoices::LightCloseColor);
    c.Operation("FocusOnSetting", &OptionChoices::FocusOnSetting);
    c.Operation("NextTextLanguage", &OptionChoices::NextTextLanguage);
    c.Operation("NextVoiceLanguage", &OptionChoices::NextVoiceLanguage);
    c.Operation("J7TavenrokVoice", &OptionChoices::J7TavenrokVoice);
    c.Operation("J56TavenrokVoice", &OptionChoices::J56TavenrokVoice);
    c.Operation("OnChangeResolutionBtnClick", &OptionChoices::OnChangeResolutionBtnClick);
    c.Operation("OnChangeFrameRateBtnClick", &OptionChoices::OnChangeFrameRateBtnClick);
}

namespace {

using VoiceLangs = AudioSystem::VoiceLangs;

const std::vector<LanguageKey>& OfferedLanguages() { return CommonTextManager::Instance->UseAbleLanguageList; }

template <class Choice>
void ShowOnly(const std::vector<Choice>& choices, const Choice* shown) {
    // Entries are told apart by address, so the shown one must be an element of this very list,
    // not a copy. Null hides them all.
    for (const Choice& choice : choices) choice.btn->GetObject().SetActive(&choice == shown);
}

// A click steps down the list, and from its first entry, or when none is seen, to the last.
template <class Choice>
const Choice& StepDown(const std::vector<Choice>& choices) {
    // No index is kept: the active button is the state. With three choices, clicks lead from place
    // 2 to 1, to 0 and back to 2. The list must not be empty, since its last entry is the
    // fallback.
    const auto seen = std::ranges::find_if(choices, [](auto& c) { return c.btn->GetObject().ActiveSelf(); });
    const Choice& next = seen == choices.begin() || seen == choices.end() ? choices.back() : *(seen - 1);
    ShowOnly(choices, &next);
    return next;
}

}  // namespace

std::string_view OptionChoices::NameOf(LanguageKey language) {
    // Whatever is neither ZH nor US gets the Japanese name.
    return language == LanguageKey::ZH ? "繁體中文" : language == LanguageKey::US ? "English" : "日本語";
}

std::string_view OptionChoices::NameOf(VoiceLangs language) {
    return language == VoiceLangs::En ? "English" : "日本語";
}

// ---- rows

void OptionChoices::BindRows(Component& screen, size_t own) {
    // GamePadAdjustPanel subtracts this later to find out which of the shared rows has the focus.
    ownRows = own;
    for (const auto& button : {ReSetBtn, ApplyingBtn}) BindSound(screen, button);
    for (size_t i = 0; i < SelectableBtnList.size(); ++i) BindRow(screen, i);
    SGPC->Axis_ButtonAction = {&screen, [this](Vector2 axis) {
                                   // A tilt of half or less changes nothing, and only the sign of
                                   // a stronger one counts, so each call moves by one step.
                                   if (std::abs(axis.x) > 0.5f) GamePadAdjustPanel(axis.x > 0 ? 1 : -1);
                               }};

    const size_t forAll = own + RowsOfWords;
    // With no rows of its own a screen keeps places 0 to 2 on a gamepad, and those from 3 on are
    // hidden.
    for (size_t i = forAll; i < SelectableBtnList.size() && !GameSetting::IsTouchMode(); ++i) {
        SelectableBtnList[i]->GetObject().SetActive(false);
    }
    // Without English texts there is no choice of voices' languages either.
    const bool english = std::ranges::find(OfferedLanguages(), LanguageKey::US) != OfferedLanguages().end();
    // The row for the voices' language is the second of the shared ones. It has to be hidden
    // before LinkRows runs, which leaves out inactive rows.
    if (!english) SelectableBtnList[own + 1]->GetObject().SetActive(false);
    LinkRows(forAll);
}

void OptionChoices::LinkRows(size_t count) {
    PadLinks::Controls way = PadLinks::Of(std::span(SelectableBtnList).first(count));
    // Otherwise the gamepad could move the focus to a row that nobody sees.
    std::erase_if(way, [](const auto& row) { return !row->GetObject().ActiveSelf(); });
    way.push_back(ApplyingBtn);
    PadLinks::Column(way);
    // The reset button is not part of the column, so it borrows the way up from its neighbour,
    // which Column has just set.
    ReSetBtn->UpLink = ApplyingBtn->UpLink;
}

void OptionChoices::GamePadAdjustPanel(int offset) {
    // FocusIndex counts all rows from 1. With two own rows, focus 4 gives 2, the voices' language.
    // No focus, or a row of the screen itself, matches no case and changes nothing.
    switch (FocusIndex - static_cast<int>(ownRows)) {
        case 1: return NextTextLanguage(offset);
        case 2: return NextVoiceLanguage(offset);
        case 3: return AdjustVoice(offset);
    }
}

void OptionChoices::BindSound(Component& screen, const Ref<Button>& button) {
    const auto trigger = button ? button->Get<EventTrigger>() : nullptr;
    if (!trigger) return;
    trigger->Add(TriggerKind::Select, &screen, [this] {
        // The exchange stands first so that the first selection uses up the flag even in touch
        // mode. The flag is shared by all rows and buttons, so only one selection per object is
        // silenced.
        if (!std::exchange(isFirstSelection, false) && !GameSetting::IsTouchMode())
            AudioSystem::DefaultCursorSelectSe();
    });
}

void OptionChoices::BindRow(Component& screen, size_t index) {
    const Ref<Button>& row = SelectableBtnList[index];
    const auto trigger = row ? row->Get<EventTrigger>() : nullptr;
    if (!trigger) return;
    BindSound(screen, row);
    // The closure holds its own Ref to the row, as the handlers below run long after this method's
    // reference is gone.
    const auto show = [row](const char* state) {
        const auto looks = row->Get<UIPlayable>();
        if (looks && !GameSetting::IsTouchMode()) looks->Play(state);
    };
    trigger->Add(TriggerKind::Select, &screen, [this, index, show] {
        // Shifted by one because 0 means that no row has the focus.
        FocusOnSetting(static_cast<int>(index) + 1);
        show("fl_wait_on");
    });
    trigger->Add(TriggerKind::Deselect, &screen, [this, show] {
        FocusOnSetting(0);  // left and right belong to the buttons below now
        show("fl_wait");
    });
}

// ---- lamps

void OptionChoices::SwitchLight(Image& light, bool on) const {
    if (const auto animator = light.Get<Animator>()) animator->SetSwitchedOn(false);
    light.Color = on ? LightUpColor : LightCloseColor;
}

// Turns the animator on again, which SwitchLight has turned off; without it the animation could
// not play.
void OptionChoices::PlayChosen(Image& light) const {
    const auto looks = light.Get<UIPlayable>();
    looks->animator()->SetSwitchedOn(true);
    looks->Play("fl_ok");
}

// ---- languages and voices

void OptionChoices::ReadLanguages() {
    TextLanguage = CommonTextManager::CurrentUseLanguage;
    VoiceLanguage = AudioSystem::VoiceLang;
    TavenrokVoiceType = AudioSystem::TavenrokVoiceType;
}

void OptionChoices::NextTextLanguage(int offset) {
    AudioSystem::Common_SelectSe();
    const auto& offered = OfferedLanguages();
    const int count = static_cast<int>(offered.size());
    const auto found = std::ranges::find(offered, TextLanguage);
    // A language that is not offered counts as place -1, so a step right leads to the first and a
    // step left to the last. Of three languages, place 2 plus 1 gives 3 and wraps to the first;
    // place 0 minus 1 wraps to the last.
    const int next = (found == offered.end() ? -1 : static_cast<int>(found - offered.begin())) + offset;
    TextLanguage = next >= count ? offered.front() : next < 0 ? offered.back() : offered[static_cast<size_t>(next)];
    ShowTextLanguage();
}

void OptionChoices::ShowTextLanguage() { LanguageText->SetText(std::string(NameOf(TextLanguage))); }

// Whoever chooses a voice wants to hear it.
void OptionChoices::LetTavenrokSpeak() const {
    AudioSystem::Common_SelectSe();
    // Takes the pending language and voice, so the sample is heard before anything is applied.
    AudioSystem::PlayVoice(AudioTypeVoice::TakeOf("vic_tavenrok_001", VoiceLanguage, TavenrokVoiceType), VoiceLanguage);
}

// There are two, so either direction leads to the other one.
void OptionChoices::NextVoiceLanguage(int offset) {
    // English needs a second offered text language; from English the way back to Japanese is
    // always open.
    const bool toEnglish = VoiceLanguage == VoiceLangs::Jp && OfferedLanguages().size() > 1;
    VoiceLanguage = toEnglish ? VoiceLangs::En : VoiceLangs::Jp;
    LetTavenrokSpeak();
    TavenrokLanguageText->SetText(std::string(NameOf(VoiceLanguage)));
    RenderTavenrokVoicePanel();
}

// The panel is drawn first because it switches both lamps' animators off; PlayChosen then turns on
// that of the chosen lamp. The other way round the animation would be cut off at once.
void OptionChoices::ChooseVoice(AudioSystem::TavenrokVoiceTypes type, bool playSe) {
    TavenrokVoiceType = type;
    if (playSe) LetTavenrokSpeak();
    RenderTavenrokVoicePanel();
    PlayChosen(*(type == AudioSystem::TavenrokVoiceTypes::Alternate ? tavenrokVoiceBtnJ56 : tavenrokVoiceBtnJ7));
}

void OptionChoices::AdjustVoice(int offset) {
    if (VoiceLanguage != VoiceLangs::Jp) return AudioSystem::J7_ErrorSe();
    // Left picks the alternate voice and right the standard one, even if it is chosen already.
    offset < 1 ? J56TavenrokVoice(true) : J7TavenrokVoice(true);
}

// The mascot speaks English with one voice only.
void OptionChoices::RenderTavenrokVoicePanel() {
    // English darkens both lamps but leaves TavenrokVoiceType as it is, so a return to Japanese
    // lights the earlier choice again.
    const bool choice = VoiceLanguage != VoiceLangs::En;
    const bool alternate = TavenrokVoiceType == AudioSystem::TavenrokVoiceTypes::Alternate;
    SwitchLight(*tavenrokVoiceBtnJ56, choice && alternate);
    SwitchLight(*tavenrokVoiceBtnJ7, choice && !alternate);
    DisallowChangeVoiceBtn->GetObject().SetActive(!choice);
    for (const auto& lamp : {tavenrokVoiceBtnJ56, tavenrokVoiceBtnJ7}) {
        lamp->Get<Button>()->Interactable = choice;
        if (const auto name = lamp->GetObject().GetInChildren<Text>()) name->Color.a = choice ? 1 : 0.4f;
    }
}

// ---- the picture

void OptionChoices::SetMaxResolution() {
    if (!GameSetting::IsTouchMode()) return;
    const int own = CamScaler::DeviceHeight();
    // The last entry takes the device's own height and can therefore never be too high, which
    // keeps the list from becoming empty. On a device of 1080, a list of 720, 1440 and the last
    // one is left with 720 and 1080.
    resolutionBtns.back().resolutionValue = own;
    std::erase_if(resolutionBtns, [&](const ResolutionBtn& choice) {
        const bool tooHigh = choice.resolutionValue > own;
        // Hidden here because ShowOnly no longer reaches a button once its entry is erased.
        if (tooHigh) choice.btn->GetObject().SetActive(false);
        return tooHigh;
    });
    DebugLog::Put("max resolution {0}", own);
}

void OptionChoices::OnChangeResolutionBtnClick() {
    AudioSystem::Common_SelectSe();
    const ResolutionBtn& next = StepDown(resolutionBtns);
    nowResolutionValue = next.resolutionValue;
    // Decided by place in the list, not by height, so it also holds where the last entry's value
    // is not the device's.
    isHighestResolution = &next == &resolutionBtns.back();
}

void OptionChoices::OnChangeFrameRateBtnClick() {
    AudioSystem::Common_SelectSe();
    nowFrameRateValue = StepDown(frameRateBtns).frameRateValue;
}

// ---- all together

void OptionChoices::RenderChoices() {
    ShowTextLanguage();
    TavenrokLanguageText->SetText(std::string(NameOf(VoiceLanguage)));
    RenderTavenrokVoicePanel();

    // The search stops before the last entry and returns it when nothing matches, so there is
    // always one to show. A height that is not in the list thus appears as the last choice, while
    // nowResolutionValue stays as it was.
    auto resolution = resolutionBtns.end() - 1;
    if (!isHighestResolution) {
        const auto isChosen = [this](auto& choice) { return choice.resolutionValue == nowResolutionValue; };
        resolution = std::find_if(resolutionBtns.begin(), resolution, isChosen);
    }
    ShowOnly(resolutionBtns, &*resolution);
    const auto frameRate = std::ranges::find(frameRateBtns, nowFrameRateValue, &FrameRateBtn::frameRateValue);
    // An unknown frame rate shows no button at all; the next click then starts from the last
    // entry.
    ShowOnly(frameRateBtns, frameRate == frameRateBtns.end() ? nullptr : &*frameRate);
}

void OptionChoices::ApplyChoices() {
    AudioSystem::VoiceLang = VoiceLanguage;
    PlayerSlot::Flush();
    AudioSystem::TavenrokVoiceType = TavenrokVoiceType;
    GameSetting::SettingResolution(nowResolutionValue);
    GameSetting::SettingFrameRate(nowFrameRateValue);
}

// The last one hands the whole entry over to the stored progress.
void OptionChoices::StockChoices() const {
    // Both voice settings come from the audio system, the picture's from the pending values.
    // Without ApplyChoices before it, the old voice would be stored beside the new resolution.
    QAVOptionDataManager::SetInt("VoiceLang", static_cast<int>(AudioSystem::VoiceLang), false);
    QAVOptionDataManager::SetInt("Resolution", nowResolutionValue, false);
    QAVOptionDataManager::SetInt("HighestResolution", isHighestResolution, false);
    QAVOptionDataManager::SetInt("FPS", nowFrameRateValue, false);
    QAVOptionDataManager::SetInt("TavenrokVoiceType", static_cast<int>(AudioSystem::TavenrokVoiceType), true);
}
