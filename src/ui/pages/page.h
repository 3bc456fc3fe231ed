// The bases of all screens: pages, one at a time and reached through the history, and modals, stacked over the page.
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/promise.h"
#include "engine/objects/routine.h"
#include "ui/pages/page_option.h"

class CanvasGroup;

using PageOptionPtr = std::shared_ptr<PageOption>;
using ModalOptionPtr = std::shared_ptr<ModalOption>;

std::string ScreenName(const Object& screen);  // that of its template

// What all screens share: they do one thing at a time, and take no input meanwhile.
class GameScreen : public Component {
public:
    bool IsClose = false;  // a close has begun

    // Unless the screen is busy. However the task ends, the player has the screen again as soon as nothing else lies
    // over it.
    void Begin(Routine next);
    virtual bool IsBusy() const { return isLeaving || task.IsRunning(); }

    void ShowHints() const;
    virtual std::string HintsName() const { return ScreenName(GetObject()); }  // their row in the table of hints

protected:
    virtual void OnFree();                      // however the task has ended
    virtual Ref<CanvasGroup> Controls() const;  // that nobody can touch meanwhile

    bool isLeaving = false;  // it plays its way out, and stays busy

private:
    Routine Run(Routine next);
    Routine WithoutInput(Routine next);

    RoutineHandle task;
};

// The steps stand in the order in which the navigator takes them. The first three run on a page that has not woken:
// they may use authored fields only.
class Page : public GameScreen {
public:
    virtual Routine OnLoadPage(PageOptionPtr option);  // waits a frame
    virtual void OnStartPage(PageOptionPtr option) {}
    virtual void OnChangeState(PageOptionPtr option) {}  // alone when only the state changes
    virtual void OnActivatePage(PageOptionPtr option) {}
    virtual Routine AfterActivate(PageOptionPtr option) { return {}; }
    virtual Routine OnFinishGoTo(PageOptionPtr option) { return {}; }

    virtual bool OnBackKeyPushed(PageOptionPtr option) { return true; }  // false refuses to go back
    virtual Routine OnDeactivatePage() { return {}; }
    virtual void OnFinishPage() {}
    virtual void OnSaveState(PageOptionPtr option) {}  // writes into it what going back shall find again
};

class Modal : public GameScreen {
public:
    std::any ModalResult;  // without one the caller's promise stays pending
    Promise<std::any> OnClose;
    // The screens below go on taking input. Authored, or set by `Browser::EnablePageRootRayCast` while it is open.
    bool LetsInputThrough = false;

    virtual std::string CurtainName() const { return ScreenName(GetObject()); }  // its row in the table of curtains

    virtual void OnStartWidget(ModalOptionPtr option) {}  // before it wakes
    virtual void OnActivateWidget(ModalOptionPtr option) {}
    virtual void OnFinishWidget(ModalOptionPtr option) {}

    // Every open modal of this class, or only the topmost.
    void Close(ModalOptionPtr option = nullptr);
    void CloseHighestModal(ModalOptionPtr option = nullptr);
    void CloseByTemplate() { Close(); }  // for clips and buttons
};

// The blank page behind the first question.
class EmptyPage : public Page {
public:
    void OnActivatePage(PageOptionPtr option) override;
};
