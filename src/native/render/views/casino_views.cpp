/*
 * Feeds the three casino screens and turns touches into the return key. The base class calls
 * setUpdateFrame from getMode, so the chosen screen is in UpdateFrame before its mode is read. The
 * order of the games in each list decides which one wins if several are active; if none is, an
 * empty message takes their place.
 */
#include "native/render/views/casino_views.h"

#include "engine/services/random.h"
#include "input/touch_area.h"

namespace {

template <class TView>
void DescribeView(Class<TView>& c) {
    c.template Base<Component>();
    c.Field("ViewContents", &TView::ViewContents);
    c.Static("LogEnabled", &TView::LogEnabled);
}

}  // namespace

DESCRIBE(CasinoTitleView) { DescribeView(c); }
DESCRIBE(CasinoOddsView) { DescribeView(c); }
DESCRIBE(CasinoResultView) { DescribeView(c); }

void CasinoTitleView::setUpdateFrame(const Msg::UpdateFrame& mes) {
    ChooseFirstActive({mes.SakeNoTukamidori.CasinoTitle, mes.SelmarRun.CasinoTitle, mes.Monolith.CasinoTitle});
}

void CasinoOddsView::setUpdateFrame(const Msg::UpdateFrame& mes) {
    ChooseFirstActive({mes.SakeNoTukamidori.CasinoOdds, mes.SelmarRun.CasinoOdds, mes.Monolith.CasinoOdds});
}

void CasinoResultView::setUpdateFrame(const Msg::UpdateFrame& mes) {
    ChooseFirstActive({mes.SakeNoTukamidori.CasinoResult, mes.SelmarRun.CasinoResult, mes.Monolith.CasinoResult});
}

void CasinoTitleView::process(Mode mode, const Msg::UpdateFrame& mes) {
    // The chance is drawn anew at each call, so about every second one confirms.
    if (IsDebugCasino && Random::Range(0.0f, 1.0f) >= 0.5f) VirtualInputManager::Instance().PushReturn();
}

// A finger that rests hurries the animation, and a tap goes on after it.
void CasinoResultView::process(Mode mode, const Msg::UpdateFrame& mes) {
    using Modes = Msg::CasinoResult::Types;
    if (!touchArea_) return;
    // The two modes exclude each other, so one call pushes return once at most.
    const bool hurries = mode == Modes::EStatusAnimeWait && touchArea_->Pushing;
    const bool goesOn = mode == Modes::EStatusWait && touchArea_->Taped;
    if (hurries || goesOn) VirtualInputManager::Instance().PushReturn();
}
