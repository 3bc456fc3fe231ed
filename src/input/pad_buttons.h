// Buttons on the screen that press the virtual pad. Their clicks are bound to OnClick.
#pragma once

#include "core/util/singleton.h"

class Kettei : public KinetorEx {
public:
    void OnClick();
};

class PushReturn : public KinetorEx {
public:
    void OnClick();
};

class PushCancel : public KinetorEx {
public:
    void OnClick();
};

class PushSquare : public KinetorEx {
public:
    void OnClick();
};
