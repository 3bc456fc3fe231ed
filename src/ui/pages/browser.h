// The navigator of the whole interface. Screens are opened by address; each is a template named like its class.
#pragma once

#include "core/util/singleton.h"
#include "ui/pages/fader.h"
#include "ui/pages/page.h"

class Camera;
class CanvasGroup;

class Browser : public TovixSingleton<Browser> {
public:
    // Hears of page changes.
    class IPageListener {
    public:
        virtual ~IPageListener() = default;
        virtual void BeforeChange(PageOptionPtr option) = 0;
        virtual Routine AfterLoadPage(PageOptionPtr option) { return {}; }
        virtual Routine AfterActivate(PageOptionPtr option) { return {}; }
    };

    static inline float FadeSpeed = 1;  // every fade's duration is divided by it
    static inline bool SkipCheckCurtain = false;
    static inline std::function<bool()> IsStoryShown = [] { return false; };  // it then has its own curtain

    Ref<Object> Listener;
    Ref<Object> PageRoot;  // parent of the current page
    Ref<Object> PageTop;   // parent of the open modals, the topmost last
    Ref<::Fader> Fader;
    Ref<Camera> UiCamera;
    Ref<Camera> NewUiCamera;

    // Pages. One change runs at a time; the next waits for it. The promises resolve after the change's last step. When
    // a page can't be shown, the one before it comes again.
    static Promise<> GoTo(const std::string& address, PageOptionPtr option = nullptr);
    static void PushState(const std::string& address, PageOptionPtr option = nullptr);
    static Promise<bool> Back(std::any result = {});  // false when there is nothing to go back to, or the page refuses
    static void BackToPage(const std::string& path);
    void RemoveHistorySincePath(const std::string& path);
    const std::vector<PageOptionPtr>& GetHistory() const { return history; }
    Ref<Page> GetCurrentWindow() const;
    static bool ExistPage(std::string_view name);
    static bool IsChangingPage();

    // Modals. The promise resolves with the modal's result when it closes.
    static Promise<std::any> ShowModal(const std::string& address, ModalOptionPtr option = nullptr);
    template <class T>
    static Promise<T> ShowModal(const std::string& address, ModalOptionPtr option = nullptr) {
        return ShowModal(address, std::move(option)).Then(nullptr, [](const std::any& result) {
            return std::any_cast<T>(result);
        });
    }
    // Resolves when the modal has left the screen: with its result, or with an empty or new one when it had none.
    static Promise<std::any> ShowModalUntilGone(const std::string& address, std::any param = {});
    template <class T>
    static Promise<T> ShowModalUntilGone(const std::string& address, std::any param = {}) {
        return ShowModalUntilGone(address, std::move(param)).Then(nullptr, [](const std::any& result) {
            return result.has_value() ? std::any_cast<T>(result) : T();
        });
    }
    static Promise<std::any> ShowBeforeModal();  // the one before the last, once more. Nothing calls it
    static void CloseModal(const std::string& address, ModalOptionPtr option = nullptr);  // all of that name
    static void CloseHighestModal(const std::string& address, ModalOptionPtr option = nullptr);
    static bool ExistModal(std::string_view name);
    static bool AnyModal() { return !Instance->PageTop->PeekChildren().empty(); }

    static void CheckCurtain();                         // shows the curtain that belongs to the topmost screen
    static void CheckCurtain(const std::string& name);  // that of a row in the table of curtains

    static void ShowPageRoot() { SetPageRoot(1, true); }
    static void HidePageRoot() { SetPageRoot(0, false); }
    // A modal keeps pointer and gamepad from all that lies below it, until the first of these says otherwise.
    static void EnablePageRootRayCast();
    static void DisablePageRootRayCast();

    static Promise<> FadeOut(float duration, Color color = Color::Clear());
    static Promise<> FadeIn(float duration);
    static void SetFaderParent(const Ref<Object>& parent);
    static void SetUiCameraRenderFirst();
    static void ResetUiCameraRenderingOrder();

    static void StoreLastSelectedStagent();
    static void RestoreLastSelectedStagent();

    void OnFirstWake() override;
    void OnStart() override;

private:
    struct Turn {};  // of a page change; held until the next one may begin

    Routine Change(PageOptionPtr target, std::any result, Promise<> done);  // without a target: back
    Routine WaitFor(std::shared_ptr<Turn> turn);
    bool HasCome(const std::shared_ptr<Turn>& turn);
    Routine Exchange(PageOptionPtr entered);
    Routine LeavePage();
    Routine EnterPage(PageOptionPtr option);
    Routine Arrive(PageOptionPtr option);
    static Promise<Ref<Modal>> CreateModal(const std::string& address, ModalOptionPtr option);
    static Ref<Modal> OpenModal(Object& object, const ModalOptionPtr& option);
    Routine RestoreAfter(Ref<Object> modal, Ref<Object> selected);
    Routine CheckCurtainAfterCloseModal(std::string name);
    bool Covers(const Object& object) const;
    static void CloseModals(const std::string& address, ModalOptionPtr option, bool onlyHighest);
    static bool ShowCurtain(const std::string& name);  // false when the table lacks it
    static void SetPageRoot(float alpha, bool takesInput);

    IPageListener* listener = nullptr;
    std::vector<PageOptionPtr> history;  // the last one belongs to the page on screen
    ModalOptionPtr lastModal, modalBefore;
    std::vector<std::weak_ptr<Turn>> changes;  // in the order in which they were asked for
    int modalsComing = 0;                      // their templates load
    Ref<Object> currentPage;
    Ref<Object> lastSelected;
};

// A fade to a covered screen that can't stay for ever: when the routine that holds it ends early, the screen clears.
class ScreenFade {
public:
    ScreenFade() = default;
    ScreenFade(const ScreenFade&) = delete;
    ~ScreenFade();

    Promise<> Out(float duration, Color color = Color::Clear());
    Promise<> In(float duration);
    void HandOver() { isOut = false; }  // another screen will clear it

private:
    bool isOut = false;
};
