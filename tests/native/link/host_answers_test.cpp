// What the library learns about the game, and its values as the engine's.
#include <gtest/gtest.h>

#include "core/cam_scaler.h"
#include "core/game_setting.h"
#include "engine/services/paths.h"
#include "messages/link.h"
#include "native/link/game_extension.h"
#include "native/link/message_processor.h"

namespace {

template <class Answer>
std::shared_ptr<const Answer> Ask(const std::shared_ptr<const Msg::Message>& question) {
    // Looks the processor up by the question's class and runs it directly, without a link. An
    // answer of another type comes back as null, which the callers don't check.
    return std::dynamic_pointer_cast<const Answer>((*MessageProcessors::Find(question->GetClass()))(question));
}

TEST(HostAnswers, TellScreenAndFolders) {
    CamScaler::ResolutionInfo screen{};
    // The two sizes differ, so an answer that took a value from the wrong pair would show.
    screen.ScreenWidth = 1200, screen.ScreenHeight = 540, screen.Width = 2400, screen.Height = 1080;
    CamScaler::CurrentScreenInfo = screen;
    // The order matters: 2 comes after Us was set and must leave it alone, while 1 and 0 each
    // choose a language.
    for (const auto& [asked, kept] :
         {std::pair(1, Master::LangType::Us), {2, Master::LangType::Us}, {0, Master::LangType::Ja}}) {
        auto question = std::make_shared<Msg::LoadConfig>();
        question->VoiceLanguage = asked;
        const auto answer = Ask<Msg::LoadConfigResponse>(question);
        EXPECT_EQ(GameSetting::VoiceLang, kept);
        EXPECT_EQ(answer->ScreenWidth, 1200);
        EXPECT_EQ(answer->DeviceScreenHeight, 1080);
        EXPECT_EQ(answer->SaveDataPath, Paths::Persistent());
    }
    // The screen info is shared by the whole program, so it is cleared again for the tests that
    // follow.
    CamScaler::CurrentScreenInfo.reset();
    EXPECT_EQ(Ask<Msg::LoadEnvConfigResponse>(std::make_shared<Msg::LoadEnvConfig>())->HostPath, Paths::Persistent());
}

TEST(GameExtension, ConvertsPlacesAndColours) {
    using namespace Msg::GameExtension;
    EXPECT_EQ(ToUiPosition(ToVyxVector(Vector2(1920, 0))), Vector2(0));  // before the screen is known
    CamScaler::CurrentScreenInfo = CamScaler::ResolutionInfo{};
    EXPECT_EQ(ToUiPosition(ToVyxVector(Vector2(960, 540))), Vector2(0));
    // The centre (960, 540) is the origin of the UI and y is turned over: 1920 - 960 = 960, and
    // 540 - 0 = 540.
    EXPECT_EQ(ToUiPosition(ToVyxVector(Vector2(1920, 0))), Vector2(960, 540));
    CamScaler::CurrentScreenInfo.reset();

    const auto vector = ToVyxVector(Vector3(1, 2, 3));
    // This conversion mirrors x, the raw one below keeps it.
    EXPECT_EQ(ToTarselVector3(vector), Vector3(-1, 2, 3));
    EXPECT_EQ(ToRawVector3(vector), Vector3(1, 2, 3));
    Msg::VyxColor colour;
    colour.R = colour.A = 255, colour.G = 51;
    // Channels are divided by 255, so 51 becomes 0.2. ToColorVec3 keeps the plain numbers and
    // drops alpha.
    EXPECT_EQ(ToColor(colour), (Color{1, 0.2f, 0, 1}));
    EXPECT_EQ(ToColorVec3(colour), Vector3(255, 51, 0));
}

}  // namespace
