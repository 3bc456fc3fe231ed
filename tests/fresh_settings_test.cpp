// Every test begins as in a program that a new player has just started, whatever the tests before it did: without
// objects, with the first settings and an empty data folder. So they pass in any order, and can be shared out among
// processes.
#include <gtest/gtest.h>

#include "audio/audio_system.h"
#include "content/cache/resource_cache.h"
#include "content/fs/file_system.h"
#include "core/cam_scaler.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/paths.h"
#include "engine/services/random.h"
#include "input/hid.h"
#include "save/prefs_formatter.h"
#include "save/qav_option_data_manager.h"
#include "tests/temp_folder.h"
#include "ui/texts/common_text_manager.h"

namespace {

class FreshSettings : public testing::EmptyTestEventListener {
    void OnTestProgramStart(const testing::UnitTest&) override {
        for (const Type* type : Type::All()) {
            for (const StaticField& setting : type->statics) Keep(setting);
        }
        Keep(AudioSystem::VoiceLang);
        Keep(CamScaler::CurrentScreenInfo);
        Keep(CamScaler::DefaultScreenInfo);
        Keep(CommonTextManager::CurrentUseLanguage);
        Keep(Hid::Enabled);
        Keep(HidController::HidInput);
        Keep(ResourceCache::LocalPathFromFile);
        Keep(RogueFileSystem::Instance);
    }

    void OnTestStart(const testing::TestInfo&) override {
        player.emplace();
        Paths::SetPersistent(player->path);
        Random::SetSeed(static_cast<std::uint32_t>(testing::UnitTest::GetInstance()->random_seed()));
    }

    void OnTestEnd(const testing::TestInfo&) override {
        World::Clear();
        Time::UseVirtualClock(1);
        World::Frame();  // ends what is still under way
        Time::UseVirtualClock(0);
        Time::SetScale(1);
        Input::Reset();
        for (const auto& restore : kept) restore();
        Paths::SetShipped(shipped);
        PrefsFormatter::EndOk();
        CommonTextManager::ClearAllData();
        QAVOptionDataManager::ClearAllData();
        QAVOptionDataManager::LoadDataFile();
    }

    template <class T>
    void Keep(T& setting) {
        kept.emplace_back([&setting, value = setting] { setting = value; });
    }
    void Keep(const StaticField& setting) {
        const std::shared_ptr<void> value = setting.type->make();
        setting.type->copy(value.get(), setting.address);
        kept.emplace_back([&setting, value] { setting.type->copy(setting.address, value.get()); });
    }

    std::vector<std::function<void()>> kept;
    std::optional<TempFolder> player;
    const std::filesystem::path shipped = Paths::Shipped();
};

const bool listening = (testing::UnitTest::GetInstance()->listeners().Append(new FreshSettings), true);

}  // namespace
