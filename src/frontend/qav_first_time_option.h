// The page of the first start: languages, the mascot's voice and the picture, before anything else runs. Later starts
// pass it by.
#pragma once

#include "frontend/option_choices.h"
#include "ui/pages/page.h"

class QavFirstTimeOption : public Page, public OptionChoices {
public:
    Ref<Object> MainPanelRectTransform;  // the sheet with the rows: text language, voice language, voice, and for touch
                                         // resolution and frame rate

    void ApplySetting(bool goTitlePage);
    void Initiallizing();  // back to the defaults
    Routine ShowSettingMessage(bool playSe);
    void restartGame();  // all that is on the screen takes the current language anew. No control calls it

    void OnActivatePage(PageOptionPtr option) override;

private:
    void GoToNextRow();
    void ShowTextLanguage() override;
    void SetPanelParameter();
    void SaveSettingData() const;
};
