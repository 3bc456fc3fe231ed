// Title, odds and result of the story library's casino. Each of its three games has all three screens; a view shows
// that of the first game which has it up. The game does not load these views: only the debug menu does.
#pragma once

#include "ui/views/base_game_view.h"
#include "ui/views/debug_aids.h"

template <class TMessage>
class CasinoView : public BaseGameViewEx<typename TMessage::Types::Mode, TMessage>, public ILogger {
public:
    static inline bool LogEnabled = false;

    void EnableLogging() override { LogEnabled = this->logEnabled = true; }

protected:
    using Mode = typename TMessage::Types::Mode;

    void ChooseFirstActive(std::initializer_list<TMessage> screens) {
        const auto found = std::ranges::find_if(screens, &TMessage::IsActive);
        this->UpdateFrame = found != screens.end() ? *found : TMessage();
    }

    Mode getMode(const Msg::UpdateFrame& mes) override {
        this->setUpdateFrame(mes);
        return this->UpdateFrame.Mode;
    }
    void beforeProcess(const Msg::UpdateFrame& mes) override {
        this->gameViewState_.Active = this->UpdateFrame.IsActive();
    }
    void onActive(const Msg::UpdateFrame& mes) override {
        this->logEnabled = LogEnabled;
        this->showCurtain();
    }
};

class CasinoTitleView : public CasinoView<Msg::CasinoTitle> {
public:
    static inline bool IsDebugCasino = false;  // it confirms at random, for runs that nobody attends

protected:
    void setUpdateFrame(const Msg::UpdateFrame& mes) override;
    void process(Mode mode, const Msg::UpdateFrame& mes) override;
};

class CasinoOddsView : public CasinoView<Msg::CasinoOdds> {
protected:
    void setUpdateFrame(const Msg::UpdateFrame& mes) override;
    bool backButtonEnabled(const Msg::UpdateFrame& mes) override { return UpdateFrame.IsMain(); }
};

class CasinoResultView : public CasinoView<Msg::CasinoResult> {
protected:
    void setUpdateFrame(const Msg::UpdateFrame& mes) override;
    bool backButtonEnabled(const Msg::UpdateFrame& mes) override { return false; }
    void process(Mode mode, const Msg::UpdateFrame& mes) override;
};
