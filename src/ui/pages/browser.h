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

    static inline float FadeSpeed = 1;           // every fade's duration is divided by it
    static inline bool SkipCheckCurtain = false;

    Ref<Object> Listener;
    Ref<Object> PageRoot;  // parent of the current page
    Ref<Object> PageTop;   // parent of the open modals, the topmost last
    Ref<::Fader> Fader;
    Ref<Camera> UiCamera;
    Ref<Camera> NewUiCamera;

    // Pages. The promises resolve when the change has run its last step.
    static Promise<> GoTo(const std::string& address, PageOptionPtr option = nullptr);
    static void PushState(const std::string& address, PageOptionPtr option = nullptr);
    static Promise<bool> Back(std::any result = {});  // false when there is nothing to go back to, or the page refuses
    static void BackToPage(const std::string& path);
    void RemoveHistorySincePath(const std::string& path);
    const std::vector<PageOptionPtr>& GetHistory() const { return history; }
    Ref<Page> GetCurrentWindow() const;
    static bool ExistPage(std::string_view name);

    // Modals. The promise resolves with the modal's result when it closes.
    static Promise<std::any> ShowModal(const std::string& address, ModalOptionPtr option = nullptr);
    template <class T>
    static Promise<T> ShowModal(const std::string& address, ModalOptionPtr option = nullptr) {
        return ShowModal(address, std::move(option)).Then(nullptr, [](const std::any& result) {
            return std::any_cast<T>(result);
        });
    }
    static void CloseModal(const std::string& address, ModalOptionPtr option = nullptr);  // all of that name
    static void CloseHighestModal(const std::string& address, ModalOptionPtr option = nullptr);
    static bool ExistModal(std::string_view name);

    static void CheckCurtain();  // shows the curtain that belongs to the topmost screen
    static void CheckCurtain(const std::string& name);  // that of a row in the table of curtains

    static void ShowPageRoot() { SetPageRoot(1, true); }
    static void HidePageRoot() { SetPageRoot(0, false); }
    static void EnablePageRootRayCast() { SetPageRootRayCast(true); }
    static void DisablePageRootRayCast() { SetPageRootRayCast(false); }

    static Promise<> FadeOut(float duration, Color color = Color::Clear());
    static Promise<> FadeIn(float duration);
    static void SetFaderParent(const Ref<Object>& parent);
    static void SetUiCameraRenderFirst();
    static void ResetUiCameraRenderingOrder();

    static void StoreLastSelectedStagent();
    static void RestoreLastSelectedStagent();

    void OnFirstWake() override;

private:
    Routine Change(PageOptionPtr prev, PageOptionPtr post, bool isBack, std::any result, Promise<> done);
    Routine ChangeSteps(PageOptionPtr prev, PageOptionPtr post, bool isBack, std::any result);
    Routine CheckCurtainAfterCloseModal(std::string name);
    static Promise<std::any> OpenModal(Object& object, const ModalOptionPtr& option);
    static void CloseModals(const std::string& address, ModalOptionPtr option, bool onlyHighest);
    static bool ShowCurtain(const std::string& name);  // false when the table lacks it
    static void SetPageRoot(float alpha, bool takesInput);
    static void SetPageRootRayCast(bool blocks);

    IPageListener* listener = nullptr;
    std::vector<PageOptionPtr> history;  // the last one belongs to the page on screen
    std::string lastModal;               // the name of the modal shown last
    bool changing = false;               // a change holds the screen lock
    Ref<Object> currentPage;
    Ref<Object> lastSelected;
};
