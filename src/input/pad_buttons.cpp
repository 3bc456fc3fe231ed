/*
 * Gives four screen buttons their click handlers through one macro, which registers OnClick and
 * forwards it to the named push method of the shared VirtualInputManager.
 */
#include "input/pad_buttons.h"

#include "engine/objects/type.h"
#include "input/virtual_input_manager.h"

#define PAD_BUTTON(T, press)                 \
    DESCRIBE(T) {                            \
        c.Base<Component>();                 \
        c.Operation("OnClick", &T::OnClick); \
    }                                        \
    void T::OnClick() { VirtualInputManager::Instance().press(); }

PAD_BUTTON(Kettei, PushTriangle)
PAD_BUTTON(PushReturn, PushReturn)
PAD_BUTTON(PushCancel, PushCancel)
PAD_BUTTON(PushSquare, PushSquare)
