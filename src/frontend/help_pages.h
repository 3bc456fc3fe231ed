// The pages of the help. Each remembers by "?LastSelect=" which button of the help opened it, or with -1 that it was a
// screen outside, and goes back there. That screen waits and then takes its gamepad again.
#pragma once

#include "content/cache/pool_behaviour.h"
#include "engine/draw/text.h"
#include "engine/ui/button.h"
#include "ui/pages/page.h"
#include "ui/texts/help_common_text_manager.h"

class SimpleGamePadCatcher;
class SimpleScrollController;

class HelpPage : public Modal {
public:
    Ref<Button> BackButton;
    Ref<SimpleGamePadCatcher> SGPC;

    void DoBack();

    void OnActivateWidget(ModalOptionPtr option) override;

protected:
    virtual void ShowContent() { FadeIn(); }
    void FadeIn();

    int LastSelect = 0;
};

// A page with rows of texts.
class HelpTexts : public HelpPage {
public:
    Ref<PoolBehaviour> TextObj;  // the row
    Ref<SimpleScrollController> SSC;
    HelpLanguageDataGroup TargetHelp = HelpLanguageDataGroup::IkuseiHelp;

protected:
    void ShowContent() override { StartRoutine(ShowTexts()); }

private:
    Routine ShowTexts();
    Routine CreateText();
};

class HelpIkusei : public HelpTexts {};
class HelpBattle : public HelpTexts {};
class HelpVending : public HelpTexts {};

// What a template says: inquiries, rights, policy.
class HelpAsk : public HelpPage {};
class HelpCopyRight : public HelpPage {};
class HelpPolicy : public HelpPage {};

// Cast and staff.
class HelpCredit : public HelpPage {
public:
    Ref<Button> CasterButton, StaffButton;
    Ref<Button> HandbookButton;  // to the other pages, when the main menu opened this one
    Ref<Object> Tab;             // its horizontal scale tells what is shown: 1 cast, -1 staff
    Ref<PoolBehaviour> TextObj;
    Ref<SimpleScrollController> SSC;

    void ChangeToCaster() { Show(true); }
    void ChangeToStaff() { Show(false); }
    void OpenHandbook();

protected:
    void ShowContent() override;

private:
    void Show(bool cast);

    Ref<Text> text;
};
