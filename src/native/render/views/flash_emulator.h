// The story library names the animation that a part of its screen should play, in every frame. These parts of a view
// play the state of that name, once for each change.
#pragma once

#include "ui/motion/ui_playable.h"
#include "ui/views/base_game_view.h"
#include "ui/views/mode_machine.h"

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

// ---- nothing derives from these four yet

// One item of a list, named as in "Item:3". The label is meant for the selected one.
class ListItemFlash : public FlashEmulator {
public:
    std::string UnSelectedState = "fl_off_wait";

protected:
    virtual int getSelectedId(const Msg::UpdateFrame& frame) const = 0;  // from 0
    std::string getLabel(const Msg::UpdateFrame& frame) const override;
};

// Of a screen that has to be loaded first. Subclasses give the label themselves.
class SaibanFlash : public FlashEmulator {
public:
    void UpdateGame(const Msg::UpdateFrame& frame) override;

protected:
    virtual bool isLoadEnd(const Msg::UpdateFrame& frame) const = 0;
    const Msg::FlashAnim* getFlash(const Msg::UpdateFrame& frame) const override { return nullptr; }
};

class GalleryFlash : public FlashEmulator {
public:
    bool isPlaying = false;  // set by subclasses

    void OnFinished() { isPlaying = false; }  // bound to the ends of its states
};

// Comes and goes with its modes, whatever the labels say.
template <class TMode>
class FlashEmulatorOld : public ModeMachine<TMode> {
public:
    Ref<::UIPlayable> UIPlayable;

protected:
    void In() { UIPlayable->Play("fl_in"); }
    void Out() { UIPlayable->Play("fl_out"); }
};
