// The sample's story library has no casino. This plays its part for one round, so that the views can be seen at work:
// it sends them frames, and reads the pad as the library would get it.
#include "audio/audio_system.h"
#include "core/debug_command.h"
#include "debug/stories/borrowed_stage.h"
#include "engine/objects/time.h"
#include "game/game_manager.h"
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

using Keys = Msg::UpdateFrameData::Types;

struct Step {
    Msg::UpdateFrame frame;
    bool passesByItself = false;  // else the round is given up when nobody answers
};

std::array<Step, 4> StepsOfRound() {
    std::array<Step, 4> steps;
    auto& [title, odds, roll, result] = steps;
    title.frame.Monolith.CasinoTitle.Mode = Msg::CasinoTitle::Types::EStatusWait;
    odds.frame.Monolith.CasinoOdds.Mode = Msg::CasinoOdds::Types::EStatusStart;
    roll.frame.Monolith.CasinoResult.Mode = Msg::CasinoResult::Types::EStatusAnimeWait;
    roll.frame.CasinoWindow.FlashAnim.Label = "fl_stop";
    roll.passesByItself = true;
    result.frame.Monolith.CasinoResult.Mode = Msg::CasinoResult::Types::EStatusWait;
    result.frame.CasinoWindow.FlashAnim.Label = "fl_in_1";
    result.frame.CasinoWindow.Text.Codes = Msg::CodesOf(Phrase(LanguageDataGroup::OutGameAll, "casino_won"));
    return steps;
}

Routine PlayRound(std::shared_ptr<BorrowedStage> stage) {
    std::vector<Ref<IGameView>> views;
    for (const char* name : {"CasinoResultView", "CasinoOddsView", "CasinoTitleView"}) {
        views.push_back(stage->AddView(name)->Get<IGameView>());
    }
    const std::array<Step, 4> steps = StepsOfRound();
    std::int32_t held = ~0;  // the press that chose the command does not count
    for (const Step& step : steps) {
        bool confirmed = false;
        for (const double end = Time::Now() + (step.passesByItself ? 2 : 20); Time::Now() < end && !confirmed;) {
            for (const auto& view : views) view->UpdateView(step.frame);
            co_await NextFrame();
            if (stage->IsLeft()) co_return;
            const std::int32_t pad = GameManager::Instance->CreateUpdateFrameData()->PadData;
            confirmed = pad & ~std::exchange(held, pad) & 1 << Keys::SpPadKeyidxButton2;
        }
        if (confirmed) AudioSystem::Common_DecideSe();
        if (!confirmed && !step.passesByItself) co_return;
    }
}

const DebugCommand casino("Casino", [] { BorrowedStage::Open(PlayRound); });

}  // namespace
