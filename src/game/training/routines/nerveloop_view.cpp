#include "game/training/routines/nerveloop_view.h"

#include "game/game_manager.h"

DESCRIBE(NerveloopView) { c.Base<Component>(); }

void NerveloopView::beforeProcess(const Msg::UpdateFrame& mes) {
    gameViewState_.Active = mes.Nerveloop.Mode != Mode::EStatusBoot;
    if (gameViewState_.Active) return;
    backButton.reset();
    screen.reset();
}

// What the hidden page says of the back button would count more than a view's word.
void NerveloopView::onActive(const Msg::UpdateFrame&) {
    screen.emplace();
    backButton.emplace(AppBrowser::Instance, AppBrowser::Instance->GetStatByTopLevel().ShowBackButton,
                       std::function<void()>(AppBrowser::DefaultBackAction));
}

void NerveloopView::process(Mode, const Msg::UpdateFrame&) {
    GameManager::WriteMessage(GameManager::Instance->CreateUpdateFrameData());
}
