#pragma once

#include "native/render/views/flash_emulator.h"
#include "ui/unused/mode_machine.h"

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
