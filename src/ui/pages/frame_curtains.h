// Which curtains the story library's own screens want around them.
#pragma once

#include <string>

#include "messages/update_frame.h"

struct FrameCurtains {
    std::string Prefix;  // of the four pictures; empty for black sides
    bool IsSaiban = false, isGiron = false, isRapid = false, isHanron = false;  // trial, debate, rapid one, rebuttal
    bool HasBottom = true;  // an open message window takes its place
};

// A screen of 16:9 shows no curtains.
FrameCurtains CurtainsOf(const Msg::UpdateFrame& frame, bool isWidescreen);
