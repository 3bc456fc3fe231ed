// What the game must know of the recordings: which lines of the bell have another take, and who speaks too softly.
#pragma once

#include <map>
#include <string>
#include <vector>

#include "engine/objects/component.h"

class VoiceTables : public Component {
public:
    std::map<std::string, std::string> OtherTakes;  // by the line's name
    std::vector<std::string> QuietSpeakers;

    void OnWake() override;
};
