// What goes with a change of page or with a modal: the address, the caller's argument, and how the change looks.
#pragma once

#include <any>
#include <memory>

#include "engine/objects/math.h"
#include "ui/pages/page_address.h"

class PageOption {
public:
    virtual ~PageOption() = default;

    PageAddress Uri;  // set by the navigator
    std::any Param;   // the caller's argument

    bool ClearHistory = false;
    bool Fade = false;
    float FadeDuration = 1;
    Color FadeColor = Color::Clear();  // clear means black
    bool NoFadein = false;
    float DelayTime = 0;  // after the fade-out
    Color BackgroundColor = Color::Clear();
    bool ShowBackButton = true;

    bool IsPushState = false;  // the page stays and only changes its state
    bool IsBack = false;       // set by the navigator: the page is entered by going back
    std::any BackResult;       // what the page that was left gave to `Browser::Back`

    std::string GetStringParam(const std::string& key, const std::string& byDefault = "") const;
    int GetIntParam(const std::string& key, int byDefault = 0) const;
    float GetFloatParam(const std::string& key, float byDefault = 0) const;
    bool GetBoolParam(const std::string& key, bool byDefault = false) const;

    void ShowBackground() { BackgroundColor = {0, 0, 0, 0.4f}; }
    void ShowBackgroundWithHeader() { BackgroundColor = {0, 0, 0, 0.9f}; }
};

class ModalOption : public PageOption {
public:
    bool CloseWhenShow = false;  // the modal shown last is closed first
};
