// The sound service, with bundles in a folder of the test's own.
#pragma once

#include <gtest/gtest.h>

#include <cstring>
#include <fstream>

#include "audio/audio_system.h"
#include "content/cache/resource_cache.h"
#include "core/util/text.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/jobs.h"
#include "engine/services/log.h"
#include "save/qav_option_data_manager.h"
#include "tests/temp_folder.h"

// A second of silence.
inline std::string Wave() {
    // One channel with two bytes a sample: 8000 samples make 16000 bytes.
    constexpr std::uint32_t rate = 8000, size = rate * 2;
    // The dots hold the places of the numbers, which are filled in below. The header has 44 bytes.
    std::string bytes = "RIFF....WAVEfmt " + std::string(20, '.') + "data....";
    // Writes as many bytes as the value's type has, so the types below matter: a field of two
    // bytes needs a uint16_t or it spills into the next.
    const auto put = [&](size_t at, auto value) { std::memcpy(&bytes[at], &value, sizeof value); };
    // The first size leaves out the eight bytes before its end: 44 + 16000 - 8 is size + 36.
    put(4, size + 36), put(16, 16u), put(20, std::uint16_t{1}), put(22, std::uint16_t{1}), put(24, rate);
    put(28, rate * 2), put(32, std::uint16_t{2}), put(34, std::uint16_t{16}), put(40, size);
    return bytes + std::string(size, '\0');
}

class AudioFixture : public testing::Test {
protected:
    void SetUp() override {
        Time::UseVirtualClock(0.05);
        StartSound();
        Object::Create("cache")->Add<ResourceCache>();
        // Refers to this test's folder, so TearDown has to take it back before the fixture goes.
        ResourceCache::LocalPathFromFile = [this](const std::string& file) -> ResourceCache::FileInfo {
            if (!std::filesystem::exists(folder / file)) throw std::runtime_error("Cannot find resource " + file);
            return {folder / file};
        };
        QAVOptionDataManager::IsInitFinished = true;
        Object& object = *Object::Create("sound");
        audio = object.Add<AudioSystem>();
        audio->Bgm = Object::Create("music", &object)->Add<AudioSource>();
        audio->aroundBgm = Object::Create("ambient", &object)->Add<AudioSource>();
        audio->Bgm->Loop = audio->aroundBgm->Loop = true;
        for (const char* name : {"QAV_BGM_000", "QAV_BGM_001", "QAV_SE_001", "QAV_SE_003", "QAV_SE_022"}) {
            AddSound(AudioSystem::NormalAssetbundlePathConvert(name));
        }
        // Keeps errors for the test to look at and drops all other lines. The former sink is put
        // back in TearDown, since this one refers to the fixture.
        formerSink = Log::SetSink([this](Log::Level level, std::string_view line) {
            if (level == Log::Level::Error) errors.emplace_back(line);
        });
        Frames(1);
    }
    void TearDown() override {
        // First, while sink and path are still in place, so errors logged as the objects go are
        // gathered too.
        World::Clear();
        Log::SetSink(formerSink);
        ResourceCache::LocalPathFromFile = nullptr;
    }
    void AddSound(const std::string& bundle) const {
        // The slash binds before the +=, so the ending is added to the whole path.
        const std::filesystem::path path = folder / ToLower(bundle) += ".ab";
        std::filesystem::create_directories(path.parent_path());
        const std::string name = ResourceCache::AssetName(bundle);
        // The stream is a temporary and closes with this statement, so the bundle is complete when
        // the method returns.
        std::ofstream(path, std::ios::binary) << WriteBundle({{"Sound", name, Data::Map(), Wave()}});
    }
    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }
    static std::string Playing(const Ref<AudioSource>& source) {
        // The clip is asked for only while the source plays; otherwise the name is empty.
        return source->IsPlaying() ? source->Clip()->Name : "";
    }
    std::vector<std::string> Effects() const {
        std::vector<std::string> playing;
        // Silent sources keep their place as empty names, so a position in the result is one in
        // GameSe.
        for (const auto& source : audio->GameSe) playing.push_back(Playing(source));
        return playing;
    }

    const TempFolder folder;
    Ref<AudioSystem> audio;
    std::vector<std::string> errors;
    Log::Sink formerSink;
    using Names = std::vector<std::string>;
};
