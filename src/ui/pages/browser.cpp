#include "ui/pages/browser.h"

#include "content/cache/resource_cache.h"
#include "core/util/promise_ex.h"
#include "core/util/util.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas_group.h"
#include "engine/ui/event_system.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/screen_locker.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(Browser) {
    c.Base<Component>();
    c.Field("Listener", &Browser::Listener);
    c.Field("PageRoot", &Browser::PageRoot);
    c.Field("PageTop", &Browser::PageTop);
    c.Field("Fader", &Browser::Fader);
    c.Field("UiCamera", &Browser::UiCamera);
    c.Field("NewUiCamera", &Browser::NewUiCamera);
}

void Browser::OnFirstWake() {
    listener = Listener->Get<IPageListener>().Get();
    Fader->GetObject().SetActive(true);
    UiCamera->GetObject().SurviveSceneLoads();
}

// ---- pages

Promise<> Browser::GoTo(const std::string& address, PageOptionPtr option) {
    if (!option) option = std::make_shared<PageOption>();
    option->Uri = PageAddress::Parse(address);
    Log::Info("ページを移動 {}", option->Uri.ToString());
    Promise<> done;
    const auto& history = Instance->history;
    Instance->StartRoutine(Instance->Change(history.empty() ? nullptr : history.back(), option, false, {}, done));
    return done;
}

void Browser::PushState(const std::string& address, PageOptionPtr option) {
    if (!option) option = std::make_shared<PageOption>();
    option->IsPushState = true;
    GoTo(address, option);
}

Promise<bool> Browser::Back(std::any result) {
    const auto& history = Instance->history;
    if (history.size() < 2) return Promise<bool>::Resolved(false);
    const PageOptionPtr left = history.back(), entered = history[history.size() - 2];
    Log::Info("ページを移動(Back) {}", entered->Uri.ToString());
    const auto page = Instance->GetCurrentWindow();
    if (page && !page->OnBackKeyPushed(left)) return Promise<bool>::Resolved(false);
    Promise<> done;
    PromiseEx::Worker().StartRoutine(Instance->Change(entered, left, true, std::move(result), done));
    return done.Then(nullptr, [] { return true; });
}

void Browser::BackToPage(const std::string& path) {
    Instance->RemoveHistorySincePath(path);
    Back();
}

void Browser::RemoveHistorySincePath(const std::string& path) {
    const std::string_view wanted = path.starts_with('/') ? std::string_view(path).substr(1) : path;
    while (history.size() >= 3) {
        const auto before = history.end() - 2;
        Log::Info("/{}", (*before)->Uri.path);
        if ((*before)->Uri.path == wanted) return;
        history.erase(before);
    }
}

Ref<Page> Browser::GetCurrentWindow() const { return currentPage ? currentPage->Get<Page>() : nullptr; }

// One change at a time: the lock that it holds keeps the player from starting another one.
Routine Browser::Change(PageOptionPtr prev, PageOptionPtr post, bool isBack, std::any result, Promise<> done) {
    ScreenLocker::Lock();
    changing = true;
    std::exception_ptr error;
    try {
        co_await ChangeSteps(prev, post, isBack, std::move(result));
    } catch (...) {
        error = std::current_exception();
    }
    if (!error) {
        done.Resolve();
        co_return;
    }
    Log::Error("the page {} can't be shown: {}", (isBack ? prev : post)->Uri.page, MessageOf(error));
    if (currentPage && !currentPage->ActiveSelf()) Destroy(std::exchange(currentPage, nullptr));
    if (std::exchange(changing, false)) {
        if (post->Fade) FadeIn(post->FadeDuration);  // it holds the screen lock, too
        ScreenLocker::Unlock();
    }
    done.Reject(error);
}

Routine Browser::ChangeSteps(PageOptionPtr prev, PageOptionPtr post, bool isBack, std::any result) {
    const PageOptionPtr after = isBack ? prev : post, before = isBack ? post : prev;
    after->IsBack = isBack;
    after->BackResult = isBack ? std::move(result) : std::any();

    // Also on the way back, the fade is that of the page that was entered with it.
    if (post->Fade) co_await FadeOut(post->FadeDuration, post->FadeColor);
    if (after->DelayTime > 0) co_await Seconds(after->DelayTime);
    ScreenLocker::UnlockAll();

    if (!post->IsPushState && currentPage) {
        const auto page = Util::GetComponentSafe<Page>(*currentPage);
        co_await page->OnDeactivatePage();
        page->OnFinishPage();
        Destroy(currentPage);
    }
    if (isBack) {
        history.pop_back();
    } else {
        if (after->ClearHistory) history.clear();
        history.push_back(post);
    }
    listener->BeforeChange(after);
    if (const auto page = GetCurrentWindow()) page->OnSaveState(before);

    if (post->IsPushState) {
        if (const auto page = GetCurrentWindow()) page->OnChangeState(after);
    } else {
        const auto created = ResourceCache::Create(after->Uri.page);
        co_await created;
        if (created.IsRejected()) std::rethrow_exception(created.Error());
        currentPage = *created.Value();
        currentPage->SetParent(PageRoot.Get());
        currentPage->SetLocalPosition({0, 0, 0});
        if (const auto page = GetCurrentWindow()) {
            co_await page->OnLoadPage(after);
            page->OnStartPage(after);
            page->OnChangeState(after);
        }
        co_await listener->AfterLoadPage(after);
        currentPage->SetActive(true);
        if (const auto page = GetCurrentWindow()) {
            page->OnActivatePage(after);
            SimpleGuideController::ShowGudieByPageOrModalChange(after->Uri.page);
            CheckCurtain(page->CurtainName());
        }
    }

    if (post->Fade && !post->NoFadein) co_await FadeIn(post->FadeDuration);
    ScreenLocker::Unlock();
    changing = false;
    if (const auto page = GetCurrentWindow()) co_await page->AfterActivate(after);
    co_await listener->AfterActivate(after);
    if (const auto page = GetCurrentWindow()) co_await page->OnFinishGoTo(after);
}

// ---- modals

Promise<std::any> Browser::ShowModal(const std::string& address, ModalOptionPtr option) {
    if (!option) option = std::make_shared<ModalOption>();
    option->Uri = PageAddress::Parse(address);
    const std::string name = option->Uri.page;
    if (option->CloseWhenShow && !Instance->lastModal.empty()) CloseModal(Instance->lastModal);
    Instance->lastModal = name;
    DisablePageRootRayCast();

    const auto closed = ResourceCache::Create(name).Then(Instance, [option](const Ref<Object>& object) {
        try {
            return OpenModal(*object, option);
        } catch (...) {
            Destroy(object);
            throw;
        }
    });
    closed.Catch(Instance, [name](std::exception_ptr error) {
        Log::Error("the modal {} can't be shown: {}", name, MessageOf(error));
        EnablePageRootRayCast();
    });
    return closed;
}

Promise<std::any> Browser::OpenModal(Object& object, const ModalOptionPtr& option) {
    const auto modal = Util::GetComponentSafe<Modal>(object);
    object.SetParent(Instance->PageTop.Get());
    object.SetLocalPosition({0, 0, 0});
    modal->OnStartWidget(option);
    object.SetActive(true);
    modal->OnActivateWidget(option);
    SimpleGuideController::ShowGudieByPageOrModalChange(option->Uri.page);
    CheckCurtain(modal->CurtainName());
    return modal->OnClose;
}

void Browser::CloseModal(const std::string& address, ModalOptionPtr option) { CloseModals(address, option, false); }

void Browser::CloseHighestModal(const std::string& address, ModalOptionPtr option) {
    CloseModals(address, option, true);
}

void Browser::CloseModals(const std::string& address, ModalOptionPtr option, bool onlyHighest) {
    if (!option) option = std::make_shared<ModalOption>();
    option->Uri = PageAddress::Parse(address);
    const std::string name = option->Uri.page;
    auto open = Instance->PageTop->Children();
    if (onlyHighest) std::reverse(open.begin(), open.end());
    for (const auto& object : open) {
        const auto modal = object->Get<Modal>();
        if (object->Name.find(name) == std::string::npos || !modal || std::exchange(modal->IsClose, true)) continue;
        modal->OnFinishWidget(option);
        SimpleGuideController::HideGuide();
        if (modal->ModalResult.has_value()) modal->OnClose.Resolve(modal->ModalResult);
        Destroy(object);
        EnablePageRootRayCast();
        if (onlyHighest) break;
    }
    Instance->StartRoutine(Instance->CheckCurtainAfterCloseModal(name));
}

namespace {

bool HasChild(const Object& layer, std::string_view name) {
    return std::ranges::any_of(layer.PeekChildren(),
                       [&](const Object* child) { return child->Name.find(name) != std::string::npos; });
}

}  // namespace

bool Browser::ExistPage(std::string_view name) { return HasChild(*Instance->PageRoot, name); }
bool Browser::ExistModal(std::string_view name) { return HasChild(*Instance->PageTop, name); }

// ---- curtains

bool Browser::ShowCurtain(const std::string& name) {
    const CurtainSettingData* data = QavCurtainDataManager::GetPageOrModalCurtainData(name);
    if (!data) return false;
    AppBrowser::Instance->ShowCurtanByPage(data->Show);
    if (data->Show) AppBrowser::Instance->CurtainManager->UpdateCurtain(*data);
    return true;
}

void Browser::CheckCurtain(const std::string& name) {
    Log::Info("Check Curtain {}", name);
    if (!SkipCheckCurtain) ShowCurtain(name);
}

void Browser::CheckCurtain() {
    Log::Info("Check Curtain");
    if (SkipCheckCurtain) return;
    if (QavEventDramaView::IsRunEvent && !QavEventDramaView::IsPaused) return CheckCurtain("Event");
    const auto& modals = Instance->PageTop->Children();
    for (auto at = modals.rbegin(); at != modals.rend(); ++at) {
        const auto modal = (*at)->Get<Modal>();
        if (modal && ShowCurtain(modal->CurtainName())) return;
    }
    if (const auto page = Instance->GetCurrentWindow()) ShowCurtain(page->CurtainName());
}

Routine Browser::CheckCurtainAfterCloseModal(std::string name) {
    co_await Until([name] { return !ExistModal(name); });
    CheckCurtain();
}

// ---- layers, fades, cameras, selection

void Browser::SetPageRoot(float alpha, bool takesInput) {
    const auto group = Instance->PageRoot->Get<CanvasGroup>();
    group->Alpha = alpha;
    group->Interactable = group->BlocksRaycasts = takesInput;
}

void Browser::SetPageRootRayCast(bool blocks) { Instance->PageRoot->Get<CanvasGroup>()->BlocksRaycasts = blocks; }

Promise<> Browser::FadeOut(float duration, Color color) {
    return Instance->Fader->FadeOut(duration / FadeSpeed, color);
}

Promise<> Browser::FadeIn(float duration) {
    if (AppBrowser::HasInstance()) AppBrowser::Instance->SkipCurtainFade();
    return Instance->Fader->FadeIn(duration / FadeSpeed);
}

void Browser::SetFaderParent(const Ref<Object>& parent) { Instance->Fader->GetObject().SetParent(parent.Get()); }
void Browser::SetUiCameraRenderFirst() { Instance->NewUiCamera->Depth = 0; }
void Browser::ResetUiCameraRenderingOrder() { Instance->NewUiCamera->Depth = 99; }

void Browser::StoreLastSelectedStagent() {
    if (EventSystem::Instance) Instance->lastSelected = EventSystem::Instance->Selected();
}

void Browser::RestoreLastSelectedStagent() {
    if (EventSystem::Instance) EventSystem::Instance->Select(Instance->lastSelected);
}
