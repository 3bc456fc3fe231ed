/*
 * Finds quiet speakers by the second part of a line's name: "vic_runa_001" gives 1.5 if "runa" is
 * listed, otherwise 1.
 */
#include "audio/voice_manager.h"

#include "core/util/text.h"
#include "engine/services/log.h"

float VoiceManager::GetVoiceMultiplier(const std::string& voice) {
    const auto parts = Split(voice, "_");
    if (parts.size() < 2) Log::Error("[Voice Multiplier] Voice {} not found.", voice);
    if (parts.size() < 2 || !verySmallVoices.contains(parts[1])) return 1;
    Log::Info("[Voice Multiplier] 1.5f");
    return 1.5f;
}
