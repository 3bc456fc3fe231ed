/*
 * Runs the tasks of screens one at a time and keeps input away meanwhile, then hands the screen
 * back. `Begin` starts `Run`, which waits for `WithoutInput` and afterwards calls `OnFree`, so the
 * locks held as locals of `WithoutInput` are gone before the fader and the hints are touched.
 * `isLeaving` and `IsClose` change how that ends: such a screen gets neither a fade-in nor hints.
 */
#include "ui/pages/page.h"

#include "core/util/for_now.h"
#include "core/util/text.h"
#include "engine/draw/canvas_group.h"
#include "engine/objects/type.h"
#include "engine/ui/event_system.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/browser.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(Page) { c.Base<Component>(); }
DESCRIBE(EmptyPage) { c.Base<Page>(); }
DESCRIBE(Modal) {
    c.Base<Component>();
    c.Field("LetsInputThrough", &Modal::LetsInputThrough);
    c.Operation("Close", &Modal::CloseByTemplate);
}

// "TitlePage(Clone)" becomes "TitlePage", the name under which the tables list it.
std::string ScreenName(const Object& screen) { return Replace(screen.Name, "(Clone)", ""); }

void GameScreen::Begin(Routine next) {
    // A task that arrives while another runs is dropped, not queued.
    if (!IsBusy()) task = StartRoutine(Run(std::move(next)));
}

Routine GameScreen::Run(Routine next) {
    co_await StartRoutine(WithoutInput(std::move(next)));
    OnFree();
}

Routine GameScreen::WithoutInput(Routine next) {
    const auto catcher = GetObject().Get<SimpleGamePadCatcher>();
    // Read before the lock is taken, so that it can be put back if what the catcher remembers
    // afterwards lies outside this screen.
    const auto own = catcher->lastSelect;
    PadLock pad(catcher);
    const auto remembered = catcher->lastSelect;  // a screen that has just opened may find that of another one selected
    if (remembered && !remembered->GetObject().IsBelow(GetObject())) catcher->lastSelect = own;
    const auto controls = Controls();
    const ForNow untouchable(controls, controls->BlocksRaycasts, false);
    co_await StartRoutine(std::move(next));
    if (isLeaving) {
        pad.Keep();
    } else if (!IsClose && EventSystem::IsCovered(GetObject())) {  // by what the task has left there
        // Both locks are still in scope here, so the screen stays closed to input until the cover
        // has gone.
        co_await Until([this] { return !EventSystem::IsCovered(GetObject()); });
    }
}

void GameScreen::OnFree() {
    if (isLeaving || IsClose) return;
    const bool isDark = Browser::Instance->Fader->Get<CanvasGroup>()->Alpha > 0;  // where the task has led left it so
    // While a page change is under way the fader is left alone.
    if (isDark && !Browser::IsChangingPage()) Browser::FadeIn(1);
    ShowHints();
}

void GameScreen::ShowHints() const { SimpleGuideController::ShowGudieByPageOrModalChange(HintsName()); }

Ref<CanvasGroup> GameScreen::Controls() const { return GetObject().GetInChildren<CanvasGroup>(); }

Routine Page::OnLoadPage(PageOptionPtr option) { co_await NextFrame(); }

void Modal::Close(ModalOptionPtr option) { Browser::CloseModal(ClassName(), std::move(option)); }

void Modal::CloseHighestModal(ModalOptionPtr option) { Browser::CloseHighestModal(ClassName(), std::move(option)); }

void EmptyPage::OnActivatePage(PageOptionPtr option) { AppBrowser::HideBackButton(); }
