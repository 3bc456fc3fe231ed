/*
 * Swaps the page on screen, opens and closes the modals above it, and decides which controls may
 * take input. A page change is a routine that waits for its turn in a queue, fades, removes the
 * old page, creates the new one under PageRoot and updates the history. Only then does it release
 * the queue and run the arrival hooks. Modals don't queue: they load side by side and become
 * children of PageTop, whose order tells which lies on top. Curtains and input covering are worked
 * out from those two layers whenever they are asked for.
 */
#include "ui/pages/browser.h"

#include "content/cache/resource_cache.h"
#include "core/util/promise_ex.h"
#include "core/util/undo.h"
#include "core/util/util.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/screen.h"
#include "engine/objects/world.h"
#include "engine/ui/event_system.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/curtains.h"
#include "ui/pages/screen_locker.h"
#include "ui/pages/simple_guide_controller.h"

DESCRIBE(Browser) {
    c.Base<Component>();
    c.Static("FadeSpeed", &Browser::FadeSpeed);
    c.Field("Listener", &Browser::Listener);
    c.Field("PageRoot", &Browser::PageRoot);
    c.Field("PageTop", &Browser::PageTop);
    c.Field("Fader", &Browser::Fader);
    c.Field("UiCamera", &Browser::UiCamera);
    c.Field("NewUiCamera", &Browser::NewUiCamera);
}

namespace {

// A child of the layer that has no Modal component blocks nothing.
bool Blocks(const Object* modalObject) {
    const auto modal = modalObject->Get<Modal>();
    return modal && !modal->LetsInputThrough;
}

// It still waits for its pictures, and nobody presses what can't be seen.
bool IsUnseen(const Object& modalObject) {
    const auto group = modalObject.Get<CanvasGroup>();
    return group && group->IsAwaited() && !Screen::IsHeadless();
}

// What no scene makes known is looked for in the pack, whose error alone would only tell of a missing file.
Promise<Ref<Object>> CreateScreen(const std::string& name) {
    // The caller gets this promise rather than the cache's own, so that a failure reaches it with
    // the reworded message.
    const Promise<Ref<Object>> screen;
    ResourceCache::Create(name)
        .Then(nullptr, [screen](const Ref<Object>& object) { screen.Resolve(object); })
        .Catch(nullptr, [screen](std::exception_ptr error) {
            screen.Reject("no screen of that name is known to the navigator: " + MessageOf(error));
        });
    return screen;
}

}  // namespace

// Each page change calls the listener without a check, so the object in Listener must carry an
// IPageListener.
void Browser::OnFirstWake() {
    listener = Listener->Get<IPageListener>().Get();
    Fader->GetObject().SetActive(true);
    UiCamera->GetObject().SurviveSceneLoads();
}

void Browser::OnStart() {
    // The callback goes through Instance at each call instead of holding this, so once the
    // navigator is gone it covers nothing.
    if (!EventSystem::Instance) return;
    EventSystem::Instance->Covers = {nullptr,
                                     [](const Object& object) { return Instance && Instance->Covers(object); }};
}

// ---- pages

Promise<> Browser::GoTo(const std::string& address, PageOptionPtr option) {
    if (!option) option = std::make_shared<PageOption>();
    // The option object itself goes into the history, and a later way back hands the same one to
    // the page again.
    option->Uri = PageAddress::Parse(address);
    Log::Info("ページを移動 {}", option->Uri.ToString());
    Promise<> done;
    Instance->StartRoutine(Instance->Change(option, {}, done));
    return done;
}

// Takes the same queue as GoTo, but Exchange then keeps the page: it only gains a history entry
// and hears OnChangeState.
void Browser::PushState(const std::string& address, PageOptionPtr option) {
    if (!option) option = std::make_shared<PageOption>();
    option->IsPushState = true;
    GoTo(address, option);
}

// With a history of A, B the page left is B and the one entered is A. The current page may refuse
// through OnBackKeyPushed before anything is queued. The two options taken here serve the log and
// that question; Change looks up its target again when its turn comes.
Promise<bool> Browser::Back(std::any result) {
    const auto& history = Instance->history;
    if (history.size() < 2) return Promise<bool>::Resolved(false);
    const PageOptionPtr left = history.back(), entered = history[history.size() - 2];
    Log::Info("ページを移動(Back) {}", entered->Uri.ToString());
    const auto page = Instance->GetCurrentWindow();
    if (page && !page->OnBackKeyPushed(left)) return Promise<bool>::Resolved(false);
    Promise<> done;
    PromiseEx::Worker().StartRoutine(Instance->Change(nullptr, std::move(result), done));
    return done.Then(nullptr, [] { return true; });
}

// Back leads to the last entry but one, so all that lies between the wanted page and the current
// one is cut out first.
void Browser::BackToPage(const std::string& path) {
    Instance->RemoveHistorySincePath(path);
    Back();
}

// Erases the entry before the last until the wanted path stands there. With Home, List, Detail,
// Edit and "/List", Detail goes and List, Edit remain behind Home. The last entry is never
// touched, as it belongs to the page on screen. If the path isn't found, the first and the last
// entry are left.
void Browser::RemoveHistorySincePath(const std::string& path) {
    // The paths in the history are compared without a leading slash.
    const std::string_view wanted = path.starts_with('/') ? std::string_view(path).substr(1) : path;
    while (history.size() >= 3) {
        const auto before = history.end() - 2;
        Log::Info("/{}", (*before)->Uri.path);
        if ((*before)->Uri.path == wanted) return;
        history.erase(before);
    }
}

Ref<Page> Browser::GetCurrentWindow() const { return currentPage ? currentPage->Get<Page>() : nullptr; }

// Changes that still wait in the queue count too. One that has reached its arrival hooks doesn't,
// since it has given up its turn.
bool Browser::IsChangingPage() {
    return std::ranges::any_of(Instance->changes, [](const auto& change) { return !change.expired(); });
}

bool Browser::HasCome(const std::shared_ptr<Turn>& turn) {
    // A change that ended in any way has dropped its Turn, so its entry expires and needs no
    // explicit removal. The caller holds its own turn, which keeps the list from being empty at
    // front().
    std::erase_if(changes, [](const auto& change) { return change.expired(); });
    return changes.front().lock() == turn;
}

Routine Browser::WaitFor(std::shared_ptr<Turn> turn) {
    co_await Until([this, turn] { return HasCome(turn); });
    co_await NextFrame();  // what the change before it has destroyed is gone by then
}

Routine Browser::Change(PageOptionPtr target, std::any result, Promise<> done) {
    // Taken before the wait, so input is locked while the change is still queued. It is optional
    // so that it can be released before the routine ends.
    std::optional<ScreenLock> lock(std::in_place);
    auto turn = std::make_shared<Turn>();
    changes.push_back(turn);
    while (!HasCome(turn)) co_await StartRoutine(WaitFor(turn));

    // The change before this one may have left nothing to go back to.
    const PageOptionPtr entered = target ? target : history.size() >= 2 ? history[history.size() - 2] : nullptr;
    std::exception_ptr failure;
    // On a way back with fewer than two entries nothing is exchanged, and the promise still
    // resolves.
    if (entered) {
        entered->IsBack = !target;
        // Cleared on the way forward, since the same option may still carry the result of an
        // earlier return.
        entered->BackResult = entered->IsBack ? std::move(result) : std::any();
        // Tells whether a second attempt starts from the same state. A pushed state that fails
        // after its entry was added leaves the history longer, and trying again would add the
        // entry twice.
        const auto before = history;
        for (int attempt = 0; attempt < 2; ++attempt) {  // what went wrong may have passed
            if (failure) Log::Error("the page {} is tried again: {}", entered->Uri.page, MessageOf(failure));
            failure = nullptr;
            try {
                co_await Exchange(entered);
            } catch (...) {
                failure = std::current_exception();
            }
            if (!failure || history != before) break;
        }
    }
    // Lock and turn go before the arrival hooks run. A hook that awaits another GoTo would
    // otherwise wait for ever, because that change can't begin while this turn is held.
    lock.reset();
    turn.reset();

    // The next change may begin now: what fails from here on leaves the screen alone.
    try {
        // Sends a failed exchange into the same handler as a failed arrival, so the promise is
        // rejected in one place. The failure is only ever set when there is a page to enter.
        if (failure) std::rethrow_exception(failure);
        if (entered) co_await Arrive(entered);
        done.Resolve();
    } catch (...) {
        Log::Error("the page {} can't be shown: {}", entered->Uri.page, MessageOf(std::current_exception()));
        done.Reject(std::current_exception());
    }
    // Reached when the old page is gone and the new one failed. With the history A, B and a failed
    // C, B is taken off and entered anew, which adds it again. If B fails as well, A is next; the
    // history shrinks each time, so this ends. A change that already waits makes it needless.
    if (!currentPage && !history.empty() && !IsChangingPage()) {  // the one before it comes again
        const PageOptionPtr left = history.back();
        left->IsPushState = false;  // there is no page any more whose state it could be
        history.pop_back();
        StartRoutine(Change(left, {}, {}));
    }
}

// After a failure the screen is clear, perhaps without a page, and the history is as before.
Routine Browser::Exchange(PageOptionPtr entered) {
    // Copied before anything is changed, so that the handler below can put it back.
    const auto before = history;
    const PageOptionPtr left = history.empty() ? nullptr : history.back();
    // Also on the way back, the looks of the change are those of the page that was entered with it.
    const PageOptionPtr looks = entered->IsBack ? left : entered;
    const auto leaving = GetCurrentWindow();  // it is there until the end of the frame in which it goes
    try {
        if (looks->Fade) co_await FadeOut(looks->FadeDuration, looks->FadeColor);
        if (entered->DelayTime > 0) co_await Seconds(entered->DelayTime);
        ScreenLocker::UnlockAll();

        // A pushed state keeps its page in both directions: on the way back, looks is the option
        // that was pushed.
        if (!looks->IsPushState) co_await LeavePage();
        // Going back drops the entry of the page left, which makes the entered one the last. Going
        // forward appends, and after ClearHistory the new entry is the only one, so Back then
        // finds nothing.
        if (entered->IsBack) {
            history.pop_back();
        } else {
            if (entered->ClearHistory) history.clear();
            history.push_back(entered);
        }
        listener->BeforeChange(entered);
        if (leaving) leaving->OnSaveState(left);
        if (!looks->IsPushState) {
            co_await EnterPage(entered);
        } else if (leaving) {
            leaving->OnChangeState(entered);
        }
    } catch (...) {
        // A page other than the one at the start is the new one, only half set up, and it is
        // destroyed. If the failure came before the old page was left, that page stays.
        if (GetCurrentWindow() != leaving) Destroy(std::exchange(currentPage, nullptr));
        if (!currentPage) history = before;
        // A handler can't contain co_await, so this fade runs on by itself while the error travels
        // up to Change.
        FadeIn(looks->FadeDuration);
        throw;
    }
    // With NoFadein the cover stays, and input stays locked, until somebody else fades in.
    if (looks->Fade && !looks->NoFadein) co_await FadeIn(looks->FadeDuration);
}

Routine Browser::LeavePage() {
    if (!currentPage) co_return;
    const auto page = Util::GetComponentSafe<Page>(*currentPage);
    // The page may take its time here, for instance to play a closing animation, and it is
    // destroyed only after that.
    co_await page->OnDeactivatePage();
    Guarded(*page, [&] { page->OnFinishPage(); });
    // The member is cleared at once, so from here on GetCurrentWindow returns null although the
    // object lives until the end of the frame.
    Destroy(std::exchange(currentPage, nullptr));
}

Routine Browser::EnterPage(PageOptionPtr option) {
    const auto created = CreateScreen(option->Uri.page);
    co_await created;
    // Turns a rejected load into an exception, which is what Exchange handles.
    if (created.IsRejected()) std::rethrow_exception(created.Error());
    // Set before the page's own hooks run: if one of them throws, Exchange finds the new page here
    // and destroys it.
    currentPage = *created.Value();
    currentPage->SetParent(PageRoot.Get());
    currentPage->SetLocalPosition({0, 0, 0});
    // The page loads, starts and receives its state before it is activated below; the listener has
    // its say in between.
    if (const auto page = GetCurrentWindow()) {
        co_await page->OnLoadPage(option);
        page->OnStartPage(option);
        page->OnChangeState(option);
    }
    co_await listener->AfterLoadPage(option);
    currentPage->SetActive(true);
    // Asked for again, as the routine has waited since the last look.
    if (const auto page = GetCurrentWindow()) {
        page->OnActivatePage(option);
        SimpleGuideController::ShowGudieByPageOrModalChange(option->Uri.page);
        CheckCurtain(option->Uri.page);
    }
    PreparePictures(*currentPage);  // also what it hides until later
}

// The turn is already given up, so another change may replace the page during each wait. That is
// why the current page is looked up anew instead of being kept.
Routine Browser::Arrive(PageOptionPtr option) {
    if (const auto page = GetCurrentWindow()) co_await page->AfterActivate(option);
    co_await listener->AfterActivate(option);
    if (const auto page = GetCurrentWindow()) co_await page->OnFinishGoTo(option);
}

// ---- modals

Promise<std::any> Browser::ShowModal(const std::string& address, ModalOptionPtr option) {
    // The promise passes from the opened modal on to its OnClose, which CloseModals resolves only
    // if the modal has set a result.
    return CreateModal(address, std::move(option)).Then(nullptr, [](const Ref<Modal>& modal) {
        return modal->OnClose;
    });
}

Promise<std::any> Browser::ShowModalUntilGone(const std::string& address, std::any param) {
    auto option = std::make_shared<ModalOption>();
    option->Param = std::move(param);
    return CreateModal(address, option).Then(nullptr, [](const Ref<Modal>& modal) {
        // The Ref turns null when the modal is destroyed. OnClose is captured beside it, because
        // by then it can't be read from the modal. An unresolved OnClose gives an empty result.
        return PromiseEx::WaitUntil([modal] { return !modal; }).Then(nullptr, [closed = modal->OnClose] {
            return closed.Value() ? *closed.Value() : std::any();
        });
    });
}

// Showing it makes it the last again: after A and B this opens A, and a further call opens B.
Promise<std::any> Browser::ShowBeforeModal() {
    const ModalOptionPtr option = Instance->modalBefore;
    if (!option) throw std::out_of_range("no modal was shown before the last");
    return ShowModal(option->Uri.ToString(), option);
}

Promise<Ref<Modal>> Browser::CreateModal(const std::string& address, ModalOptionPtr option) {
    if (!option) option = std::make_shared<ModalOption>();
    option->Uri = PageAddress::Parse(address);
    const std::string name = option->Uri.page;
    if (option->CloseWhenShow && Instance->lastModal) CloseModal(Instance->lastModal->Uri.page);
    // Done before the template loads, so a modal that then fails to open still counts as the last.
    Instance->modalBefore = std::exchange(Instance->lastModal, option);
    // From now until the modal stands or has failed, Covers keeps input from the page, so a second
    // press can't act there during the load.
    ++Instance->modalsComing;

    const auto opened = CreateScreen(name).Then(Instance, [option](const Ref<Object>& object) {
        // A modal whose set-up throws is removed at once; left in the layer, it would go on
        // covering the page.
        try {
            return OpenModal(*object, option);
        } catch (...) {
            DestroyNow(object.Get());
            throw;
        }
    });
    // The count falls on success and on failure alike. The log hangs on a branch of its own, and
    // the caller still receives the rejection through the returned promise.
    opened.Finally(Instance, [] { --Instance->modalsComing; }).Catch(Instance, [name](std::exception_ptr error) {
        Log::Error("the modal {} can't be shown: {}", name, MessageOf(error));
    });
    return opened;
}

Ref<Modal> Browser::OpenModal(Object& object, const ModalOptionPtr& option) {
    const auto modal = Util::GetComponentSafe<Modal>(object);
    // The selection is read before the modal is activated, since the modal may select a control of
    // its own.
    if (EventSystem::Instance)
        Instance->StartRoutine(Instance->RestoreAfter(&object, EventSystem::Instance->Selected()));
    object.SetParent(Instance->PageTop);
    object.SetLocalPosition({0, 0, 0});
    modal->OnStartWidget(option);
    CanvasGroup::ComeWhole(object);
    object.SetActive(true);
    modal->OnActivateWidget(option);
    PreparePictures(object);  // also what its clips show later
    SimpleGuideController::ShowGudieByPageOrModalChange(option->Uri.page);
    CheckCurtain(modal->CurtainName());
    return modal;
}

// The gamepad goes on where it was, unless the screen below has chosen another control by then.
Routine Browser::RestoreAfter(Ref<Object> modal, Ref<Object> selected) {
    // Nothing was selected, so there is nothing to return to.
    if (!selected) co_return;
    co_await Until([modal] { return !modal; });
    // The remembered control may have been destroyed with its page, or may lie under another modal
    // that is still open.
    if (EventSystem::Instance->Selected() || !selected || Covers(*selected)) co_return;
    EventSystem::Instance->Select(selected);
}

void Browser::CloseModal(const std::string& address, ModalOptionPtr option) { CloseModals(address, option, false); }

void Browser::CloseHighestModal(const std::string& address, ModalOptionPtr option) {
    CloseModals(address, option, true);
}

// Names match by substring, so closing "Item" also closes "ItemDetail". The list runs from the
// lowest modal to the topmost and is turned round when only the highest is wanted.
void Browser::CloseModals(const std::string& address, ModalOptionPtr option, bool onlyHighest) {
    if (!option) option = std::make_shared<ModalOption>();
    option->Uri = PageAddress::Parse(address);
    const std::string name = option->Uri.page;
    auto open = Instance->PageTop->Children();
    if (onlyHighest) std::reverse(open.begin(), open.end());
    for (const auto& object : open) {
        const auto modal = object->Get<Modal>();
        // IsClose is set last in this test, so only a modal that matches is marked. One marked
        // before is passed over, because it stays a child until it is destroyed; two calls for the
        // highest in one frame thus close two modals.
        if (object->Name.find(name) == std::string::npos || !modal || std::exchange(modal->IsClose, true)) continue;
        Guarded(*modal, [&] { modal->OnFinishWidget(option); });
        SimpleGuideController::HideGuide();
        // Without a result the promise isn't resolved here; ShowModalUntilGone copes with that by
        // watching the object instead.
        if (modal->ModalResult.has_value()) modal->OnClose.Resolve(modal->ModalResult);
        Destroy(object);
        if (onlyHighest) break;
    }
    Instance->StartRoutine(Instance->CheckCurtainAfterCloseModal(name));
}

namespace {

// Matches part of a name too: "Menu" finds "QavMenu".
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
    // False lets CheckCurtain look further down. A row that hides the curtain still counts as
    // found and ends the search.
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
    // A story comes before all modals, and these before the page. Among the modals the topmost
    // with a row in the table decides.
    if (IsStoryShown()) return CheckCurtain("Event");
    const auto modals = Instance->PageTop->Children();
    for (auto at = modals.rbegin(); at != modals.rend(); ++at) {
        const auto modal = (*at)->Get<Modal>();
        if (modal && ShowCurtain(modal->CurtainName())) return;
    }
    if (Instance->currentPage) ShowCurtain(ScreenName(*Instance->currentPage));
}

Routine Browser::CheckCurtainAfterCloseModal(std::string name) {
    // The closed modal is still a child for a while, and an earlier check would choose its curtain
    // again.
    co_await Until([name] { return !ExistModal(name); });
    CheckCurtain();
}

// ---- layers, fades, cameras, selection

void Browser::SetPageRoot(float alpha, bool takesInput) {
    const auto group = Instance->PageRoot->Get<CanvasGroup>();
    group->Alpha = alpha;
    group->Interactable = group->BlocksRaycasts = takesInput;
}

void Browser::EnablePageRootRayCast() {
    // Marks only the modals open now; one opened later blocks again.
    for (const auto& modal : Instance->PageTop->GetAll<Modal>(true)) modal->LetsInputThrough = true;
    Instance->PageRoot->Get<CanvasGroup>()->BlocksRaycasts = true;
}

void Browser::DisablePageRootRayCast() { Instance->PageRoot->Get<CanvasGroup>()->BlocksRaycasts = false; }

// A modal that was closed in this frame still covers: the press that closed it shall not act on what lies below.
bool Browser::Covers(const Object& object) const {
    if (!object.IsBelow(GetObject())) return false;  // the developers' tools
    // The screen locker comes before pages and modals, so it can cover either.
    if (ScreenLocker::HasInstance() && ScreenLocker::Instance->Covers(object)) return true;
    const auto modals = PageTop->PeekChildren();
    if (object.IsBelow(*PageRoot)) return modalsComing > 0 || std::ranges::any_of(modals, Blocks);
    // Only modals later in the order lie above the object's own. With A, B, C open, a control in B
    // is covered if C blocks, whatever A does. An object under neither layer isn't covered.
    const auto own = std::ranges::find_if(modals, [&](const Object* modal) { return object.IsBelow(*modal); });
    if (own != modals.end() && IsUnseen(**own)) return true;
    return own != modals.end() && std::any_of(own + 1, modals.end(), Blocks);
}

Promise<> Browser::FadeOut(float duration, Color color) {
    // With a FadeSpeed of 2, a fade of 0.5 seconds takes 0.25.
    return Instance->Fader->FadeOut(duration / FadeSpeed, color);
}

Promise<> Browser::FadeIn(float duration) {
    if (AppBrowser::HasInstance()) AppBrowser::Instance->SkipCurtainFade();
    return Instance->Fader->FadeIn(duration / FadeSpeed);
}

// Clears the cover at once rather than by a fade, which also releases the input lock that the
// fade-out took.
ScreenFade::~ScreenFade() {
    Undo([this] {
        if (isOut && Browser::HasInstance() && Browser::Instance->Fader)
            Browser::Instance->Fader->SetFader(Color::Black(), 0);
    });
}

Promise<> ScreenFade::Out(float duration, Color color) {
    // Set before the fade begins, so a routine that ends halfway through it is cleaned up after as
    // well.
    isOut = true;
    return Browser::FadeOut(duration, color);
}

Promise<> ScreenFade::In(float duration) {
    // From here the fade-in finishes without this object, so the destructor must not cut it short.
    isOut = false;
    return Browser::FadeIn(duration);
}

void Browser::SetFaderParent(const Ref<Object>& parent) { Instance->Fader->GetObject().SetParent(parent.Get()); }
void Browser::SetUiCameraRenderFirst() { Instance->NewUiCamera->Depth = 0; }
void Browser::ResetUiCameraRenderingOrder() { Instance->NewUiCamera->Depth = 99; }

// There is one slot: storing twice loses the first selection.
void Browser::StoreLastSelectedStagent() {
    if (EventSystem::Instance) Instance->lastSelected = EventSystem::Instance->Selected();
}

void Browser::RestoreLastSelectedStagent() {
    if (EventSystem::Instance) EventSystem::Instance->Select(Instance->lastSelected);
}
