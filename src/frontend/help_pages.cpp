/*
 * Gives the help modals a common way in and out, and fills those with texts and credits. A page
 * opens with its pad locked and builds its content in ShowContent; the content has to end in
 * FadeIn, which unlocks the pad when the fade is over. LastSelect then decides where DoBack leads.
 */
#include "frontend/help_pages.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/app_browser.h"
#include "ui/texts/credit_common_text_manager.h"
#include "ui/widgets/simple_scroll_controller.h"

DESCRIBE(HelpPage) {
    c.Base<Modal>();
    c.Field("BackButton", &HelpPage::BackButton);
    c.Field("SGPC", &HelpPage::SGPC);
    c.Operation("DoBack", &HelpPage::DoBack);
}
DESCRIBE(HelpTexts) {
    c.Base<HelpPage>();
    c.Field("TextObj", &HelpTexts::TextObj);
    c.Field("SSC", &HelpTexts::SSC);
    c.Field("TargetHelp", &HelpTexts::TargetHelp);
}
DESCRIBE(HelpIkusei) { c.Base<HelpTexts>(); }
DESCRIBE(HelpBattle) { c.Base<HelpTexts>(); }
DESCRIBE(HelpVending) { c.Base<HelpTexts>(); }
DESCRIBE(HelpAsk) { c.Base<HelpPage>(); }
DESCRIBE(HelpCopyRight) { c.Base<HelpPage>(); }
DESCRIBE(HelpPolicy) { c.Base<HelpPage>(); }
DESCRIBE(HelpCredit) {
    c.Base<HelpPage>();
    c.Field("CasterButton", &HelpCredit::CasterButton);
    c.Field("StaffButton", &HelpCredit::StaffButton);
    c.Field("HandbookButton", &HelpCredit::HandbookButton);
    c.Field("Tab", &HelpCredit::Tab);
    c.Field("TextObj", &HelpCredit::TextObj);
    c.Field("SSC", &HelpCredit::SSC);
    c.Operation("ChangeToCaster", &HelpCredit::ChangeToCaster);
    c.Operation("ChangeToStaff", &HelpCredit::ChangeToStaff);
    c.Operation("OpenHandbook", &HelpCredit::OpenHandbook);
}

// ---- all pages

void HelpPage::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = true;
    LastSelect = option->GetIntParam("LastSelect");
    // Goes through the button's own event, so pad and pointer leave by the same path.
    SGPC->Cancel_ButtonDownAction = {this, [this] { BackButton->OnClick.Raise(); }};
    SGPC->LockGamePadInput();
    ShowContent();
}

void HelpPage::FadeIn() {
    Browser::FadeIn(1).Then(this, [this] { SGPC->UnlockGamePadInput(0.15f); });
}

void HelpPage::DoBack() {
    AudioSystem::Common_CancelSe();
    // Locked before the fade starts, so the pad cannot go back a second time while it runs.
    SGPC->LockGamePadInputAndClearSelect(true);
    Browser::FadeOut(1).Then(this, [this] {
        Close();
        AppBrowser::Instance->HideCurtain();
        // -1 means there is no entry to return to, and the screen just fades in again. Any other
        // value opens the help list, 2 for example as QavHelp?LastSelect=2.
        if (LastSelect != -1) {
            Browser::ShowModal(fmt::format("QavHelp?LastSelect={}", LastSelect));
        } else {
            Browser::FadeIn(1);
        }
    });
}

// ---- rows of texts

static std::vector<std::string> KeysOf(HelpLanguageDataGroup help) {
    if (help == HelpLanguageDataGroup::BattleHelp) return HelpCommonTextManager::GetAllBattleHelpDicKeys();
    if (help == HelpLanguageDataGroup::IkuseiHelp) return HelpCommonTextManager::GetAllIkuseiHelpKeys();
    // Any group but the two above gets these keys, so a new one needs its own line.
    return HelpCommonTextManager::GetAllKoubaibuHelpDicKeys();
}

Routine HelpTexts::ShowTexts() {
    // The fade waits for the last row, and with it the pad; at 0.1 s a key, 20 keys take about 2
    // seconds.
    co_await StartRoutine(CreateText());
    FadeIn();
}

Routine HelpTexts::CreateText() {
    for (const std::string& key : KeysOf(TargetHelp)) {
        co_await Seconds(0.1);
        const std::string words(Trim(HelpCommonTextManager::GetLanguageDataByGroupAndKey(TargetHelp, key)));
        Log::Info("{}", words);
        TextObj->LoadOrCreate().GetInChildren<Text>()->SetText(words);
    }
    SSC->Init();
}

// ---- credits

void HelpCredit::ShowContent() {
    // Show keeps the open tab in the sign of Scale.x, 1 for the cast and -1 for the staff, so this
    // raises the button of the other one.
    const auto otherTab = [this] { (Tab->Scale.x == 1 ? StaffButton : CasterButton)->OnClick.Raise(); };
    SGPC->LS_ButtonAction = SGPC->RS_ButtonAction = {this, otherTab};
    const bool isFromMenu = LastSelect == -1;  // else the way back leads to the handbook
    HandbookButton->GetObject().SetActive(isFromMenu);
    if (isFromMenu) SGPC->Up_ButtonDownAction = {this, [this] { OpenHandbook(); }};
    text = TextObj->LoadOrCreate().GetInChildren<Text>();
    ChangeToCaster();
    SSC->Init();
    FadeIn();
}

void HelpCredit::OpenHandbook() {
    // No longer -1, so DoBack closes this page and opens QavHelp instead of fading back in.
    LastSelect = 0;
    DoBack();
}

void HelpCredit::Show(bool cast) {
    CasterButton->Interactable = !cast;
    StaffButton->Interactable = cast;
    Tab->Scale.x = cast ? 1 : -1;
    const bool japanese = CommonTextManager::CurrentUseLanguage == LanguageKey::JP;
    const LanguageKey language = japanese ? LanguageKey::JP : LanguageKey::US;
    const std::string& names =
        cast ? CreditCommonTextManager::getCaster(language) : CreditCommonTextManager::getStaff(language);
    text->SetText(names + "\n\n");
    // 99 line breaks in names make 100 lines, so a step is 0.01 and a jump 0.03; the two breaks
    // added above are not counted.
    SSC->PerUpOrDownButtonMoveValue = 1 / static_cast<float>(std::ranges::count(names, '\n') + 1);  // a line
    SSC->OnePageJumpValue = 3 * SSC->PerUpOrDownButtonMoveValue;
    SSC->ResetDefauleScrollValue();
}
