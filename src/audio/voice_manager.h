// Voices whose recordings are quieter than the others.
#pragma once

#include <set>
#include <string>

class VoiceManager {
public:
    static inline std::set<std::string, std::less<>> verySmallVoices;  // by character; they come with the voices

    static float GetVoiceMultiplier(const std::string& voice);  // of a line such as "vic_runa_001"
};
