// The story library names the animation that a part of its screen should play, in every frame. These parts of a view
// play the state of that name, once for each change.
#pragma once

#include "ui/motion/ui_playable.h"
#include "ui/views/base_game_view.h"

class FlashEmulator : public KinetorEx, public IGameUpdate {
public:
    Ref<::UIPlayable> UIPlayable;
    bool chopNumber_ = false;  // "fl_in_2" plays "fl_in"
    bool NotOutputMissingLabelWarning = false;
    bool logEnabled_ = false;

    const std::string& CurrentLabel() const { return currentLabel; }  // the last one played

    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual const Msg::FlashAnim* getFlash(const Msg::UpdateFrame& frame) const = 0;  // of this part, or none
    virtual std::string getLabel(const Msg::UpdateFrame& frame) const;                // empty: it plays on
    static std::string chopNumber(const std::string& label);

private:
    bool canPlay(const std::string& label);

    std::string currentLabel;
};
