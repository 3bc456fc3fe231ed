/*
 * Copies its two tables into static members of AudioTypeVoice and VoiceManager when it wakes,
 * replacing whatever those held before.
 */
#include "audio/voice_tables.h"

#include "audio/audio_type.h"
#include "audio/voice_manager.h"
#include "engine/objects/type.h"

DESCRIBE(VoiceTables) {
    c.Base<Component>();
    c.Field("OtherTakes", &VoiceTables::OtherTakes);
    c.Field("QuietSpeakers", &VoiceTables::QuietSpeakers);
}

void VoiceTables::OnWake() {
    AudioTypeVoice::tavenrokVoiceHashMap = OtherTakes;
    VoiceManager::verySmallVoices = {QuietSpeakers.begin(), QuietSpeakers.end()};
}
