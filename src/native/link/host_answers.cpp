// What the story library asks about the program that it runs in.
#include "content/cache/resource_cache.h"  // upwards: the library asks for one of its settings
#include "core/cam_scaler.h"
#include "core/util/app_util.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "messages/link.h"
#include "native/link/message_processor.h"

// The constructor registers the step while static objects are set up; nothing refers to this
// object afterwards.
static const MessageProcessor<Msg::LoadConfig> configuration([](const auto& question) {
    // Only 0 and 1 change the voice language; with another number the setting stays as it was.
    if (question->VoiceLanguage == 0) GameSetting::VoiceLang = Master::LangType::Ja;
    if (question->VoiceLanguage == 1) GameSetting::VoiceLang = Master::LangType::Us;
    // The sizes below come from this measurement, so it has to exist before the library asks.
    // UnicomBase::Dispatch logs the error, and the question then stays without an answer.
    if (!CamScaler::CurrentScreenInfo) throw std::runtime_error("the screen has not been measured yet");
    const auto& screen = *CamScaler::CurrentScreenInfo;

    auto answer = std::make_shared<Msg::LoadConfigResponse>();
    answer->IsAlphaVersion = GameSetting::IsAlphaVersion;
    answer->TouchEnabled = GameSetting::TouchEnabled;
    answer->ScreenWidth = screen.ScreenWidth;
    answer->ScreenHeight = screen.ScreenHeight;
    answer->DeviceScreenWidth = screen.Width;
    answer->DeviceScreenHeight = screen.Height;
    answer->SaveDataFullOpen = GameSetting::SaveDataAllOpen;
    answer->SaveDataPath = Paths::Persistent();
    // Works from the same two sizes as the answer, so that game and library reckon with one
    // screen.
    AppUtil::ReculcScreenOverflow(screen.ScreenWidth, screen.ScreenHeight);
    return answer;
});

static const MessageProcessor<Msg::LoadEnvConfig> environment([](const auto&) {
    auto answer = std::make_shared<Msg::LoadEnvConfigResponse>();
    // The same folder as SaveDataPath above.
    answer->HostPath = Paths::Persistent();
    answer->EnableLoadDirect = ResourceCache::EnableLoadDirect;
    answer->UseNativeDataFromLocal = GameSetting::UseNativeDataFromLocal;
    Log::Info("Send Tarsel Host Env Path: {}", answer->HostPath);
    return answer;
});
