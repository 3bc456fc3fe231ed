// The bases of all screens: pages, one at a time and reached through the history, and modals, stacked over the page.
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/promise.h"
#include "ui/pages/page_option.h"

using PageOptionPtr = std::shared_ptr<PageOption>;
using ModalOptionPtr = std::shared_ptr<ModalOption>;

std::string ScreenName(const Object& screen);  // that of its template

// The steps stand in the order in which the navigator takes them. The first three run on a page that has not woken:
// they may use authored fields only.
class Page : public Component {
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

class Modal : public Component {
public:
    std::any ModalResult;  // without one the caller's promise stays pending
    bool IsClose = false;  // a close has begun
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
