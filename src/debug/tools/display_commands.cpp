// Commands about the picture and the program as a whole: resolution, frame rate, screenshots, and what makes the
// unseen visible.
#include "core/cam_scaler.h"
#include "core/debug_command.h"
#include "core/util/promise_ex.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/frame_rate_counter.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/paths.h"
#include "native/render/sprites/sprite_manager.h"
#include "save/file_system_wrapper.h"
#include "ui/views/debug_aids.h"

// Whatever can hurry through itself. Nothing does.
class IAutoSkip {
public:
    virtual ~IAutoSkip() = default;
    virtual void AutoSkip() = 0;
};

namespace {

namespace fs = std::filesystem;
using Choices = std::vector<DebugMenu::Choice>;

// ---- resolution and frame rate

constexpr int FullHeight = -1;

// FullHeight becomes the device's own height before the comparison, so FULL cannot be refused. On
// a device of 1080 lines, both 1080 and FULL pass 0 to the screen, 720 passes 720, and 1440 is
// logged as too high and changes nothing.
void SetHeight(int wanted) {
    const int most = CamScaler::DeviceHeight();
    const int height = wanted == FullHeight ? most : wanted;
    if (height > most) {
        DebugLog::Put("元の解像度{0}より高い {1}p は設定できません", most, height);
        return Log::Error("元の解像度より高い {0}p は設定できません", height);
    }
    Screen::SetHeight(height == most ? 0 : height);  // the highest goes with the window
    DebugLog::Put("解像度を {0}x{1} に設定しました", Screen::Height(), Screen::Width());
}

// Logs the request now and carries it out after a delay. The target is logged before it is
// resolved, so FULL appears as -1 here. The number is captured by value because this call has
// returned by the time SetHeight runs.
void SetHeightSoon(int wanted) {
    DebugLog::Put("解像度変更 ori:{0} target:{1}", CamScaler::CurrentScreenInfo->OriginalHeight, wanted);
    PromiseEx::Delay(1).Then(nullptr, [wanted] { SetHeight(wanted); });
}

void ChangeResolution() {
    Choices choices;
    // Heights above the device's are listed too; SetHeight turns them down once they are chosen.
    for (const int height : {360, 480, 540, 720, 960, 1080, FullHeight}) {
        choices.push_back({height == FullHeight ? "FULL" : fmt::format("{}p", height),
                           OnlyIf(HasContent, [height] { SetHeightSoon(height); })});
    }
    DebugMenu::OpenTree("解像度変更", std::move(choices));
}

void SetFrameRate(int rate) {
    Time::SetTargetFrameRate(rate);
    DebugLog::Put("{0}FPS に設定しました", rate);
}

void ChangeFps() {
    Choices choices;
    for (const int rate : {20, 30, 60}) choices.push_back({fmt::format("{}FPS", rate), [rate] { SetFrameRate(rate); }});
    DebugMenu::OpenTree("FPS変更", std::move(choices));
}

// The second label is only text: its number comes from Screen::Height(), which SetHeight also
// logs, so the two can be compared after a change.
void TellResolution() {
    DebugLog::Put("今の解像度:{0}", CamScaler::CurrentScreenInfo->OriginalHeight);
    DebugLog::Put("Screen.currentResolution.height : {0}", Screen::Height());
}

void TdTest() {
    DebugMenu::OpenTree("TDテスト", {DebugMenu::PageChoice("DllExit", "DllExit"),
                                     {"解像度変更", ChangeResolution},
                                     {"FPS変更", ChangeFps},
                                     {"今の解像度", TellResolution}});
}

void ShowFps() {
    if (!Able(FrameRateCounter::Instance, "there is no frame counter")) return;
    Object& counter = FrameRateCounter::Instance->GetObject();
    // The counter's own flag is flipped, whatever the state of the objects above it.
    counter.SetActive(!counter.ActiveSelf());
}

// ---- screenshots

Routine Capture(fs::path file) {
    fs::create_directories(file.parent_path());
    // An old picture would pass the check at the end even if this capture had failed. Removing a
    // file that isn't there is no error.
    fs::remove(file);
    Screen::Capture(file);
    for (int frames = 0; frames < 2; ++frames) co_await NextFrame();  // this frame may have been drawn already
    // A file that exists but has no bytes yet counts as not written.
    if (fs::exists(file) && !fs::is_empty(file)) co_return DebugLog::Put("Save ScreenShot: {}", file.string());
    Log::Error("the screenshot {} was not written", file.string());
}

void SaveScreenShot() {
    const fs::path name = "Assets/Scenes/Dummy/Images/Screenshot.png";
    // This has to come before the routine starts, since Capture deletes whatever has that name.
    if (!Able(FileSystemWrapper::Holds(name), "the screenshot's place is a link")) return;
    PromiseEx::Worker().StartRoutine(Capture(Paths::Persistent() / name));
}

// ---- the unseen

template <class Interface>
void TellAll(void (Interface::*operation)()) {
    // The interface is deduced from the pointer to its method, so &ITouchable::ShowCollision looks
    // for ITouchable. For that, the method must be declared in the interface itself: one inherited
    // from a base would deduce the base. With no object found, nothing happens.
    for (const auto& each : World::FindAll<Interface>(true)) (*each.*operation)();
}

void ToggleSpriteReuse() {
    if (Able(SpriteManager::Instance, "nothing draws the library's sprites")) SpriteManager::Instance->OptimizeToggle();
}

const DebugCommand commands[] = {
    {"TdTest", TdTest},
    {"ChangeResolution", ChangeResolution},
    {"ChangeFps", ChangeFps},
    {"ShowFps", ShowFps},
    {"SaveScreenShot", SaveScreenShot},
    {"ShowRaycast", [] { TellAll(&ITouchable::ShowCollision); }},
    {"EnableLogging", [] { TellAll(&ILogger::EnableLogging); }},
    {"AutoSkip", [] { TellAll(&IAutoSkip::AutoSkip); }},
    {"SpriteManagerOptimizeToggle", ToggleSpriteReuse},
};

}  // namespace
