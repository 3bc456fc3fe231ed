/*
 * Lends a debug routine the stage of the stories and clears up after it. Open hands the routine a
 * shared pointer, the routine asks IsLeft as it goes, and the destructor runs when the last owner
 * lets go. The static flag, set by the constructor and cleared by the destructor, keeps a second
 * stage from opening.
 */
#include "debug/stories/borrowed_stage.h"

#include "content/cache/resource_cache.h"
#include "core/debug_log.h"
#include "core/util/promise_ex.h"
#include "engine/input/input.h"
#include "engine/ui/button.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "native/render/cameras/camera_post_effect_manager.h"
#include "native/render/recorded_list.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/browser.h"

void BorrowedStage::Open(Routine (*show)(std::shared_ptr<BorrowedStage> stage)) {
    const bool isFree = GameManager::HasInstance() && GameManager::Instance->IsInitialized() && !isBorrowed &&
                        !QavEventDramaView::IsRunEvent && !Browser::AnyModal();
    if (!isFree) return DebugLog::Put("This opens only on a page of the game with nothing over it.");
    const auto stage = std::make_shared<BorrowedStage>();
    // The button goes with the stage, and must not keep it.
    stage->AddView("LeaveStage")->Get<Button>()->OnClick.Add(nullptr, [weak = std::weak_ptr(stage)] {
        if (const auto open = weak.lock()) open->isLeft = true;
    });
    // Once Open returns, the routine's own copy of the pointer keeps the stage alive.
    PromiseEx::Worker().StartRoutine(show(stage));
}

BorrowedStage::BorrowedStage() { isBorrowed = true; }

BorrowedStage::~BorrowedStage() {
    isBorrowed = false;
    for (const auto& view : views) Destroy(view);
    if (!GameManager::HasInstance() || QavEventDramaView::IsRunEvent) return;  // the program ends, or a story took over
    CameraPostEffectManager::RemoveAll();
    for (const auto& frame : RecordedList::Read("nothing").frames) {
        for (const auto& message : frame) RecordedList::HandOver(message);
    }
}

Ref<Object> BorrowedStage::AddView(const std::string& name) {
    const auto created = ResourceCache::Create(name);
    // If this throws within Open, the stage dies with its only owner, and the destructor frees the
    // flag again.
    if (!created.Value()) throw std::runtime_error("There is no view " + name);
    const auto view = views.emplace_back(*created.Value());
    view->SetParent(AppBrowser::Instance->ViewHolder);
    // Each new view goes before the earlier ones, so the leave button, added first, stays behind
    // them all in the order.
    view->SetSiblingIndex(0);
    view->SetActive(true);
    return view;
}

// The button's flag stays set once pressed, but the keys are read as they are now, so a routine
// has to ask in every frame.
bool BorrowedStage::IsLeft() const {
    return isLeft || Input::BackPressed() || Input::ButtonDown("B00") || QavEventDramaView::IsRunEvent;
}
