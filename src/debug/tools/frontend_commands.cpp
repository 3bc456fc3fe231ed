// "help" shows the list of help pages, "help HelpBattle" one of them; "volumes" logs how loud everything
// is, "options" what else the player has set; "bugworld" breaks the main menu as the last chapter does.
#include "audio/audio_system.h"
#include "core/debug_command.h"
#include "debug/menu/script_arguments.h"
#include "frontend/qav_menu.h"
#include "game/training/record/qav_user_data.h"
#include "save/qav_option_data_manager.h"
#include "ui/pages/browser.h"

namespace {

const ScriptCommand help("help HelpBattle", HasContent, [](Arguments& words) {
    const std::string address = words.AreLeft() ? words.Word() + "?LastSelect=-1" : "QavHelp?LastSelect=0";
    NeedTemplate(address);
    if (QavMenu::Instance) return QavMenu::Instance->Read(address);
    Browser::FadeOut(1).Then(nullptr, [address] { Browser::ShowModal(address); });
});

const DebugCommand volumes("volumes", [] {
    const AudioSystem& sound = *AudioSystem::Instance;
    Log::Info("music {:.3f}, effects {:.3f}, voices {:.3f}", sound.mainBGMVolume, sound.mainSEVolume,
              sound.VoiceVolume);
});

const DebugCommand options("options", [] {
    std::string values;
    for (const char* key : {"TextSpeed", "AutoSystemSetting", "IkuseiMoveSpeed", "VoiceLang", "TavenrokVoiceType",
                            "Resolution", "HighestResolution", "FPS"}) {
        values += fmt::format(" {}={}", key, QAVOptionDataManager::GetInt(key, -1));
    }
    Log::Info("options{}", values);
});

const ScriptCommand bugWorld("bugworld", HasContent, [] {
    QAVUserData::Instance->bugWorldData.ChangeState(QAVUserData::BugWorldState::OnBugWorld);
    if (QavMenu::Instance) QavMenu::Instance->CheckBugWorldStateAndSetupUi();
});

}  // namespace
