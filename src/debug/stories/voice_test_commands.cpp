// Plays any voice cue of the content, in either language, apart from the game's sound service.
#include <set>

#include "audio/audio_system.h"
#include "audio/voice_manager.h"
#include "content/cache/resource_cache.h"
#include "content/fs/file_system.h"
#include "core/debug_command.h"
#include "core/util/text.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/sound/audio_source.h"

namespace {

using Cues = std::set<std::string>;

// The cues of all languages, "vic_runa_001", by their speaker.
std::map<std::string, Cues> CharacterVoices() {
    // Gathers the cues from the file names alone, without loading a bundle. A cue recorded in both
    // languages appears once, because the set drops the second.
    std::map<std::string, Cues> voices;
    for (const std::string& file : RogueFileSystem::Instance->GetFiles()) {
        if (file.find("/sound/voice/vic_") == file.npos || !file.ends_with(ResourceCache::Extension)) continue;
        std::string cue = ResourceCache::AssetName(file);
        // Cuts the extension off the end, which the check above has shown to be there.
        cue.resize(cue.size() - ResourceCache::Extension.size());
        // The speaker is the second part between underscores: "vic_runa_001" splits into "vic",
        // "runa" and "001". The "vic_" in the search above ensures that there is a second part.
        voices[std::string(Split(cue, "_")[1])].insert(cue);
    }
    return voices;
}

void PlayCue(const std::string& lang, const std::string& cue) {
    // The language enters only here, as the first folder of the bundle's path. The cue is copied
    // into the callback, which may run after this function has returned.
    ResourceCache::LoadBundle(lang + "/sound/voice/" + cue).Then(nullptr, [cue](const ResourceCache::Entry& bundle) {
        const Ref<Object> player = Object::Create("VoicePlayer");
        const auto source = player->Add<AudioSource>();
        const auto clip = bundle->LoadAsset<Sound>(cue);
        source->SetClip(clip);
        source->SetVolume(AudioSystem::Instance->defaultV3_VoiceVolume * AudioSystem::Instance->VoiceVolume);
        // Multiplies the volume just set by the cue's own factor. With 0.8 and 0.5 above and a
        // multiplier of 1.5, it goes from 0.4 to 0.6.
        source->SetVolume(source->Volume() * VoiceManager::GetVoiceMultiplier(cue));
        source->Play();
        // The player is kept for the clip's length plus one, so a clip of 3 is not cut off before
        // 4. A missing clip counts as length 0, and the player still goes.
        Destroy(player, (clip ? clip->Length() : 0) + 1);
    });
}

void OpenCues(const std::string& lang, const std::string& character, const Cues& cues) {
    std::vector<DebugMenu::Choice> choices;
    for (const std::string& cue : cues) choices.push_back({cue, [=] { PlayCue(lang, cue); }});
    DebugMenu::OpenTree(character, std::move(choices));
}

void OpenCharacters(const std::string& lang) {
    std::vector<DebugMenu::Choice> choices;
    for (const auto& voice : CharacterVoices()) {
        // The action copies the speaker and the whole set of cues, since the map they come from is
        // gone after the loop.
        choices.push_back({voice.first, [=] { OpenCues(lang, voice.first, voice.second); }});
    }
    DebugMenu::OpenTree("Voice Test " + lang, std::move(choices));
}

void EventVoiceTest() {
    DebugMenu::OpenTree("Voice Test", {{"jp", [] { OpenCharacters("jp"); }}, {"us", [] { OpenCharacters("us"); }}});
}

const DebugCommand voiceTest("EventVoiceTest", OnlyIf(HasContent, EventVoiceTest));

}  // namespace
