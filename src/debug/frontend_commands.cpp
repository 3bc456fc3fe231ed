// "help" shows the list of help pages, "help HelpBattle" one of them; "volumes" logs how loud everything
// is, "options" what else the player has set; "bugworld" breaks the main menu as the last chapter does.
#include "audio/audio_system.h"
#include "core/debug_command.h"
#include "frontend/qav_menu.h"
#include "game/training/record/qav_user_data.h"
#include "input/simple_game_pad_catcher.h"
#include "save/qav_option_data_manager.h"
#include "ui/pages/browser.h"

namespace {

const DebugCommand help("help", [](const std::string& page) {
    if (QavMenu::Instance) QavMenu::Instance->SGPC->LockGamePadInputAndClearSelect();
    Browser::FadeOut(1).Then(
        nullptr, [page] { Browser::ShowModal(page.empty() ? "QavHelp?LastSelect=0" : page + "?LastSelect=-1"); });
});

const DebugCommand volumes("volumes", [](const std::string&) {
    const AudioSystem& sound = *AudioSystem::Instance;
    Log::Info("music {:.3f}, effects {:.3f}, voices {:.3f}", sound.mainBGMVolume, sound.mainSEVolume,
              sound.VoiceVolume);
});

const DebugCommand options("options", [](const std::string&) {
    std::string values;
    for (const char* key : {"TextSpeed", "AutoSystemSetting", "IkuseiMoveSpeed", "VoiceLang", "TavenrokVoiceType",
                            "Resolution", "HighestResolution", "FPS"}) {
        values += fmt::format(" {}={}", key, QAVOptionDataManager::GetInt(key, -1));
    }
    Log::Info("options{}", values);
});

const DebugCommand bugWorld("bugworld", [](const std::string&) {
    QAVUserData::Instance->bugWorldData.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    if (QavMenu::Instance) QavMenu::Instance->CheckBugWorldStateAndSetupUi();
});

}  // namespace
