// Lends the screen to the story library and tells it the player's input, for as long as its driving game runs.
#pragma once

#include <optional>

#include "core/util/for_now.h"
#include "game/training/routines/lent_screen.h"
#include "ui/views/base_game_view.h"

class NerveloopView : public BaseGameView<Msg::Nerveloop::Types::Mode> {
private:
    using Mode = Msg::Nerveloop::Types::Mode;

    Mode getMode(const Msg::UpdateFrame& mes) override { return mes.Nerveloop.Mode; }
    void beforeProcess(const Msg::UpdateFrame& mes) override;
    void onActive(const Msg::UpdateFrame& mes) override;
    void process(Mode mode, const Msg::UpdateFrame& mes) override;

    std::optional<LentScreen> screen;
    std::optional<ForNow<Mergeable<std::function<void()>>>> backButton;
};
