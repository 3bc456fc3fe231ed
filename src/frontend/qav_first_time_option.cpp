/*
 * Runs the option page of the first start on top of OptionChoices. Opening it trims and binds the
 * rows, fills in defaults that suit the device and draws them. While the player chooses, labels
 * are shown in the pending text language, but the global language is switched only for moments
 * through Speaking. ApplySetting makes the choices count; with goTitlePage it also switches the
 * language for good, saves everything and moves on to the title page.
 */
#include "frontend/qav_first_time_option.h"

#include "core/cam_scaler.h"
#include "core/game_setting.h"
#include "core/util/undo.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/world.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/language_swapers.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavFirstTimeOption) {
    c.Base<Page>();
    c.Base<OptionChoices>();
    c.Field("MainPanelRectTransform", &QavFirstTimeOption::MainPanelRectTransform);
    c.Operation("ApplySetting", &QavFirstTimeOption::ApplySetting);
    c.Operation("Initiallizing", &QavFirstTimeOption::Initiallizing);
    c.Operation("ShowSettingMessage", &QavFirstTimeOption::ShowSettingMessage);
    c.Operation("restartGame", &QavFirstTimeOption::restartGame);
}

namespace {

constexpr float rowsForAll = 3, rowsForTouch = 5;

// While it lives, what the page shows is in the language that is being chosen. All else takes it with the confirmation.
class Speaking {
public:
    explicit Speaking(LanguageKey language) { Use(language); }
    Speaking(const Speaking&) = delete;
    ~Speaking() {
        // Puts back the language from before, so a Speaking inside another one must end first.
        Undo([this] { Use(before); });
    }

private:
    static void Use(LanguageKey language) {
        CommonTextManager::CurrentUseLanguage = language;
        if (CommonTextManager::Instance) CommonTextManager::Instance->CheckCurrentUsedLanguage();
    }

    // Initialised before the constructor's body runs, so it still catches the old language.
    const LanguageKey before = CommonTextManager::CurrentUseLanguage;
};

}  // namespace

void QavFirstTimeOption::OnActivatePage(PageOptionPtr option) {
    AppBrowser::Instance->SkipCurtainFade();
    // Has to come before RenderChoices, which must search the shortened list.
    SetMaxResolution();
    if (GameSetting::IsTouchMode()) {
        // Touch shows five rows instead of three, so a height of 600 becomes 1000.
        MainPanelRectTransform->SizeDelta.y *= rowsForTouch / rowsForAll;
    } else {
        SGPC->Cancel_ButtonDownAction = {this, [this] { StartRoutine(ShowSettingMessage(true)); }};
        SGPC->Enter_ButtonDownAction = {this, [this] { GoToNextRow(); }};
    }
    BindRows(*this, 0);
    SetPanelParameter();
    RenderChoices();
}

void QavFirstTimeOption::SetPanelParameter() {
    ReadLanguages();
    // Wide screens under a finger are phones, which draw less; 30:17 is a little narrower than 16:9.
    const int own = CamScaler::DeviceHeight();
    // Multiplying crosswise compares the ratio without fractions: 2400x1080 gives 40800 against
    // 32400 and counts as wide, 1600x1200 gives 27200 against 36000 and does not. Without a mouse,
    // a wide screen starts at 720 unless its own height is less.
    isHighestResolution = Input::HasMouse() || Screen::Width() * 17 < Screen::Height() * 30 || own < 720;
    nowResolutionValue = isHighestResolution ? own : 720;
    nowFrameRateValue = Input::HasMouse() ? 60 : 30;
}

// Left and right have chosen; whoever confirms a row is done with it.
void QavFirstTimeOption::GoToNextRow() {
    if (FocusIndex == 0) return;  // on a button, which answers itself
    // FocusIndex starts at 1, the list at 0. The links leave out hidden rows, so this does too.
    if (const auto next = SelectableBtnList.at(static_cast<size_t>(FocusIndex) - 1)->DownLink) next->Select();
}

void QavFirstTimeOption::ShowTextLanguage() {
    OptionChoices::ShowTextLanguage();
    // Lives until the end of the method, so the labels are updated in the pending language. They
    // keep those texts when the global language goes back.
    const Speaking chosen(TextLanguage);
    for (const auto& label : World::FindAll<SimpleLanguageSwaper>()) label->DoUpdate();
}

Routine QavFirstTimeOption::ShowSettingMessage(bool playSe) {
    if (playSe) AudioSystem::J7_CancelSe();
    // Both guards live in the routine's frame, so they last through the wait for the notice and
    // the call of the guide.
    const PadLock pad(SGPC);
    const Speaking chosen(TextLanguage);
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, "first_start"),
                    {.UseBackGround = true, .OnlyYes = true, .UesSizeMockup = YesNoSzieType::X1000_Y360});
    SimpleGuideController::ShowGudieByPageOrModalChange("QavFirstTimeOption");
}

void QavFirstTimeOption::restartGame() {
    for (const auto& picture : World::FindAll<SimpleImageLanguageSwaper>()) picture->DoUpdate();
    for (const auto& label : World::FindAll<SimpleLanguageSwaper>()) label->DoUpdate();
    SGPC->BindDefaultButtonAndAutoSelect(ApplyingBtn, 0.1f);
}

void QavFirstTimeOption::Initiallizing() {
    const auto looks = ReSetBtn->Get<UIPlayable>();
    looks->Play("fl_ok", looks, [looks] { looks->Play(GameSetting::IsTouchMode() ? "fl_wait" : "fl_wait_on"); });
    AudioSystem::ResetVolumeToDefault();
    AudioSystem::ResetDefaultVoiceLang();
    QavEventDramaView::ResetTextSpeed();
    // Reads the voice settings back from the audio system, so it must follow their reset. It also
    // takes the text language in use, which the next line replaces with the platform's.
    SetPanelParameter();
    TextLanguage = GameSetting::PlatformSystemLanguageKey();
    // Applies and draws the defaults without saving them or leaving the page.
    ApplySetting(false);
}

void QavFirstTimeOption::ApplySetting(bool goTitlePage) {
    ApplyChoices();
    RenderChoices();
    if (!goTitlePage) return;
    if (TextLanguage != CommonTextManager::CurrentUseLanguage) {
        // Must precede SaveSettingData, which stores the global language and not the pending one.
        CommonTextManager::CurrentUseLanguage = TextLanguage;
        CommonTextManager::Instance->CheckCurrentUsedLanguage();
    }
    SaveSettingData();
    if (GameSetting::KvNativeEnabled) GameManager::Instance->Init(false);

    const std::string title = "TitlePage?omake=success";
    const auto option = std::make_shared<PageOption>();
    option->Param = title;
    Browser::Instance->Fader->SetFader(Color::Black(), 1);
    Browser::GoTo(title, option);
}

void QavFirstTimeOption::SaveSettingData() const {
    SimpleSaveTextFile::StockTextInMemory("FirstOptionSettings.dat", "1");
    CommonTextManager::SaveInitializeLanguageSetting(CommonTextManager::CurrentUseLanguage);
    // Relies on ApplyChoices having run, as the voice is taken from the audio system.
    StockChoices();
    SimpleSaveTextFile::StoreSaveData();
}
