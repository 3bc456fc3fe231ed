// The sample's story library has no casino. This plays its part for one round, so that the views can be seen at work:
// it sends them frames, and reads the pad as the library would get it.
#include "audio/audio_system.h"
#include "content/cache/resource_cache.h"
#include "core/debug_command.h"
#include "core/util/for_now.h"
#include "core/util/promise_ex.h"
#include "game/game_manager.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/simple_game_pad_catcher.h"
#include "native/render/views/flash_emulator.h"
#include "ui/texts/phrase.h"
#include "ui/views/view_parts.h"

// The two parts of the casino's window.
class CasinoWindowFlash : public FlashEmulator {
    const Msg::FlashAnim* getFlash(const Msg::UpdateFrame& frame) const override {
        return &frame.CasinoWindow.FlashAnim;
    }
};
class CasinoWindowText : public TextUpdater {
    std::span<const int32_t> GetText(const Msg::UpdateFrame& frame) const override {
        return frame.CasinoWindow.Text.Codes;
    }
};
DESCRIBE(CasinoWindowFlash) { c.Base<FlashEmulator>(); }
DESCRIBE(CasinoWindowText) { c.Base<TextUpdater>(); }

namespace {

// While it lives, the three views stand in the page's place.
class CasinoRound : public SharedOwner {
public:
    static inline bool IsOpen = false;

    CasinoRound();
    ~CasinoRound() override;

    Routine Play();

private:
    using Keys = Msg::UpdateFrameData::Types;
    static constexpr float patience = 20;  // seconds; then the round is given up

    // Sends the frame until confirm or cancel is pressed, or the time is over.
    Routine Show(Msg::UpdateFrame frame, float seconds);
    void UpdateViews(const Msg::UpdateFrame& frame) const;
    static auto& BackButtonOfScreens() { return AppBrowser::Instance->GetStatByTopLevel().ShowBackButton; }

    std::vector<Ref<Object>> views;
    std::int32_t held = ~0;  // the press that chose the command does not count
    bool confirmed = false;
};

CasinoRound::CasinoRound() {
    IsOpen = true;
    Browser::HidePageRoot();
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("casino", true);
}

CasinoRound::~CasinoRound() {
    for (const auto& view : views) Destroy(view);
    SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Set("casino", false);
    if (Browser::HasInstance() && Browser::Instance->PageRoot) Browser::ShowPageRoot();
    IsOpen = false;
}

// The game's own screens keep the back button hidden, and their word counts more than a view's.
void CasinoRound::UpdateViews(const Msg::UpdateFrame& frame) const {
    for (const auto& object : views) {
        IGameView& view = *object->Get<IGameView>();
        view.UpdateView(frame);
        if (view.GetState().Active) BackButtonOfScreens() = view.GetState().State.ShowBackButton;
    }
}

Routine CasinoRound::Show(Msg::UpdateFrame frame, float seconds) {
    confirmed = false;
    for (const double end = Time::Now() + seconds; Time::Now() < end;) {
        UpdateViews(frame);
        co_await NextFrame();
        const std::int32_t pad = GameManager::Instance->CreateUpdateFrameData()->PadData;
        const std::int32_t pressed = pad & ~std::exchange(held, pad);
        confirmed = pressed & 1 << Keys::SpPadKeyidxButton2;
        const bool cancelled = frame.ControlPad.Cancel && (pressed & 1 << Keys::SpPadKeyidxButton3);
        if (!confirmed && !cancelled) continue;
        confirmed ? AudioSystem::Common_DecideSe() : AudioSystem::Common_CancelSe();
        break;
    }
}

Routine CasinoRound::Play() {
    for (const char* name : {"CasinoTitleView", "CasinoOddsView", "CasinoResultView"}) {
        const auto view = co_await ResourceCache::Create(name);
        views.push_back(view.value());
        views.back()->SetParent(AppBrowser::Instance->ViewHolder);
        views.back()->SetActive(true);
    }

    const ForNow lent(AppBrowser::Instance, BackButtonOfScreens(), Inherit());
    Msg::UpdateFrame title, odds, result;
    title.ControlPad.Cancel = odds.ControlPad.Cancel = true;
    title.Monolith.CasinoTitle.Mode = Msg::CasinoTitle::Types::EStatusWait;
    co_await Show(title, patience);
    if (!confirmed) co_return;

    odds.Monolith.CasinoOdds.Mode = Msg::CasinoOdds::Types::EStatusStart;
    co_await Show(odds, patience);
    if (!confirmed) co_return;

    result.Monolith.CasinoResult.Mode = Msg::CasinoResult::Types::EStatusAnimeWait;
    result.CasinoWindow.FlashAnim.Label = "fl_stop";
    co_await Show(result, 2);

    result.Monolith.CasinoResult.Mode = Msg::CasinoResult::Types::EStatusWait;
    result.CasinoWindow.FlashAnim.Label = "fl_in_1";
    result.CasinoWindow.Text.Codes = Msg::CodesOf(Phrase(LanguageDataGroup::OutGameAll, "casino_won"));
    co_await Show(result, patience);
}

const DebugCommand casino("Casino", [] {
    const bool isFree = GameManager::HasInstance() && GameManager::Instance->IsInitialized() && !CasinoRound::IsOpen &&
                        !QavEventDramaView::IsRunEvent && !Browser::AnyModal();
    if (!isFree) return DebugLog::Put("The casino opens only on a page of the game with nothing over it.");
    const auto round = std::make_shared<CasinoRound>();
    PromiseEx::Worker().StartRoutine(round->Play());
});

}  // namespace
