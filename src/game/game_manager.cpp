/*
 * Runs the exchange with the story library and what hangs on it. Init prepares the resource
 * tables, opens the link and loads the views; after that OnFrame sends the player's input while a
 * story runs and lets the link update. Frames that come back reach UpdateFrame through a message
 * processor, and go on to AppBrowser and the loaded views. `unicom` is the state they share: null
 * means no link, and OnFrame and WriteMessage test it first, because LoseLink and UnicomDispose
 * clear it while the game goes on.
 */
#include "game/game_manager.h"

#include <malloc.h>

#include "audio/video_manager.h"
#include "content/cache/pkg_resource_manager.h"
#include "content/fs/file_system.h"
#include "core/debug_command.h"
#include "core/game_setting.h"
#include "core/outbox.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/objects/optional.h"
#include "engine/objects/time.h"
#include "engine/services/paths.h"
#include "game/training/routines/qav_event_drama_view.h"
#include "input/hid.h"
#include "input/pointer_controls.h"
#include "input/touch_area.h"
#include "messages/link.h"
#include "native/link/message_processor.h"
#include "native/link/unicom_memory.h"
#include "native/link/unicom_tcp.h"
#include "native/link/zarvin3win.h"
#include "native/render/text/font_manager.h"
#include "ui/pages/browser.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(GameManager) {
    c.Base<Component>();
    c.Field("TouchArea", &GameManager::TouchArea);
    c.Field("Joystick", &GameManager::Joystick);
    Optional(c, "ObjectFolder", &GameManager::ObjectFolder);
    c.Static("LogEnabled", &GameManager::LogEnabled);
    c.Static("ShowFrameApi", &GameManager::ShowFrameApi);
    c.Static("MemoryUsageLogEnabled", &GameManager::MemoryUsageLogEnabled);
    c.Static("ForceFrameSkip", &GameManager::ForceFrameSkip);
    c.Static("ForceEditorClose", &GameManager::ForceEditorClose);
    c.Order(Step::Frame, -100);  // before the touch areas wipe what the pointer did
}

void GameManager::OnFirstWake() {
    Time::SetTargetFrameRate(60);
    Outbox::Carrier = WriteMessage;
    // The views reach both controls through statics of IGameView. They are copied here once, so a
    // later change of the two fields does not get through to them.
    IGameView::touchArea_ = TouchArea;
    IGameView::joystick_ = Joystick;
    SelectNo = -1;
    Browser::IsStoryShown = [] { return QavEventDramaView::IsRunEvent && !QavEventDramaView::IsPaused; };
    if (ObjectFolder) ObjectFolder->SurviveSceneLoads();
    onQuit = Application::OnQuit.Add(this, [this] {
        // `_Exit` ends the process on the spot, without destructors or exit handlers, so the
        // link's Dispose is skipped as well.
        if (GameSetting::KvNativeEnabled && ForceEditorClose) std::_Exit(0);
        UnicomDispose();
    });
    onPause = Application::OnPause.Add(this, [](bool pause) {
        // Comes before the test for the library, because videos have to rest in a game without
        // stories too.
        if (VideoManager::HasInstance()) VideoManager::Instance->Rest(pause);
        if (!GameSetting::KvNativeEnabled) return;
        Log::Info("OnApplicationPause: pause = {0}", pause ? "True" : "False");
        Zarvin3Win::OnApplicationPause(pause);
    });
}

void GameManager::OnDestroy() {
    // Only the manager in use takes the carrier away. A second one that is destroyed must not cut
    // off the messages of the first.
    if (Instance == this) Outbox::Carrier = nullptr;
    Application::OnQuit.Remove(onQuit);
    Application::OnPause.Remove(onPause);
    // Nothing but the link's own destructor runs here. After UnicomDispose the pointer is null
    // already.
    unicom = nullptr;
    SerializedTovixSingleton<GameManager>::OnDestroy();
}

void GameManager::Init(bool restart) {
    // `initialized` is false only until the first Init has come to its end, so a restart does not
    // read the tables again. They are set before LoadView, which creates its objects through the
    // same ResourceCache.
    if (GameSetting::EnableDownload && !initialized) {
        ResourceCache::SetDependencies(Game::ReadAllText(*RogueFileSystem::Instance, "static/dependency.txt"));
        PkgResourceManager::Instance->SetXqcDependencies();
        PkgResourceManager::Instance->SetXqcIgnore();
        PkgResourceManager::Instance->SetFbxList();
    }
    if (GameSetting::KvNativeEnabled) OpenLink();
    if (!restart) {
        for (const std::string& name : GameViewList) LoadView(name);
    }
    const LanguageKey language = CommonTextManager::CurrentUseLanguage;
    GameSetting::Lang = GameSetting::TextLang = LanguageKeyToLangType(language);
    if (FontManager::Instance) FontManager::Instance->SetProFont(GameSetting::Lang);
    QavEventDramaView::ChangeEventLangDramaRequest(QavEventDramaView::WrapToEngineLangEnum(language));
    // Set last: OnFrame exchanges nothing before this. If a view cannot be loaded, LoadView throws
    // and the flag stays false.
    initialized = true;
}

// In this process, or in another one that serves a port of this machine.
void GameManager::OpenLink() {
    std::string library = GameSetting::StoryLibrary;
    if (library.empty()) library = Paths::Shipped().parent_path() / "libstory.so";
    if (library == "tcp") {
        unicom = std::make_unique<UnicomTcp>();
    } else {
        unicom = std::make_unique<UnicomMemory>(library);
    }
    try {
        // A library that does not start costs the stories, not the game. Only a runtime_error is
        // handled so; another exception leaves Init. During the first Init no view of GameViewList
        // is loaded yet, so the empty frame from LoseLink matters to the views on a restart.
        unicom->Start();
    } catch (const std::runtime_error& error) {
        Log::Error("{} The game goes on without stories.", error.what());
        LoseLink();
    }
}

// The link goes first, so that whatever the views write in answer to the empty frame is dropped
// instead of reaching a library that has ended. With the setting off, a later Restart opens no
// link until something turns it on again.
void GameManager::LoseLink() {
    unicom = nullptr;
    GameSetting::KvNativeEnabled = false;
    UpdateFrame(Msg::UpdateFrame());  // all screens of the library are gone
    // Its files may be spoilt. Without these marks the next start writes them all again.
    std::error_code ignored;
    // The overload with an error code does not throw. A mark that is not there is fine, and a
    // failure here must not hide the error that led to LoseLink.
    for (const char* mark : {"zrj7_data_version", "zrj7_data_hash"}) {
        std::filesystem::remove(Paths::Persistent() / mark, ignored);
    }
}

void GameManager::LoadView(const std::string& name) {
    // The name is the key in `gameViews`, and GetGameView looks there for the name of the type. A
    // view must therefore be loaded under the name of its class.
    if (gameViews.contains(name)) return;
    const auto created = ResourceCache::Create(name);
    const auto view = created.Value() ? *created.Value() : nullptr;
    if (!view) throw std::runtime_error("cannot load GameView " + name);
    view->SetParent(AppBrowser::Instance->ViewHolder.Get());
    view->Position = Vector3(0);
    view->AnchoredPosition = Vector2(0);
    view->SetActive(true);
    gameViews[name] = view;
    gameViewList.push_back(view->Get<IGameView>().Get());
    // A hidden view is registered like the others and still gets each frame, so it is up to date
    // when something shows it.
    if (!GameSetting::TouchEnabled) view->SetActive(false);
}

void GameManager::Restart() {
    UnicomDispose();
    Init(true);
}

void GameManager::UnicomDispose() {
    if (!unicom) return;
    Log::Info("Send ApplicationQuit");
    // The member is null from here on, before Dispose runs. A message written during Dispose is
    // dropped, and a second UnicomDispose returns at once.
    const auto link = std::move(unicom);
    link->Dispose();
}

void GameManager::WriteMessage(std::shared_ptr<const Msg::Message> message) {
    // Null is refused even without a link, so a wrong caller shows up in a game without stories
    // too.
    if (!message) throw std::invalid_argument("WriteMessage cant send null message");
    if (HasInstance() && Instance->unicom) Instance->unicom->WriteMessage(std::move(message));
}

// Both processors are built at program start, before there is a manager. Their functions look up
// Instance only when a message comes, so a manager must exist by then.
static const MessageProcessor<Msg::UpdateFrame> screens([](const auto& frame) {
    GameManager::Instance->UpdateFrame(*frame);
});
static const MessageProcessor<Msg::FrameInfo> frameMarks([](const auto& frame) {
    GameManager::Instance->FrameInfo(frame->Type == Msg::FrameInfo::Types::FrameStart, frame->Name);
});

void GameManager::UpdateFrame(const Msg::UpdateFrame& frame) {
    if (AppBrowser::HasInstance()) AppBrowser::Instance->GameUpdate(frame);
    // Has to stay before the loop: LoadView appends to `gameViewList`, which would make the loop's
    // iterators invalid, and the new view gets this very frame. Later frames find the view there
    // and LoadView returns at once.
    if (frame.Nerveloop.Mode != Msg::Nerveloop::Types::EStatusBoot) LoadView("NerveloopView");  // few ever see it
    for (IGameView* view : gameViewList) view->UpdateView(frame);
}

void GameManager::FrameInfo(bool isFrameStart, const std::string& name) {
    if (isFrameStart && ShowFrameApi) Log::Info("[FrameInfo]{0}", name);
}

Master::LangType GameManager::LanguageKeyToLangType(LanguageKey key) {
    // The cast takes the number over as it is, so both enums must keep the same order up to ZH. A
    // language added to one has to be added to the other at the same place.
    if (key > LanguageKey::ZH) throw std::invalid_argument("LangType Not found.");
    return static_cast<Master::LangType>(key);
}

void GameManager::ReleaseUnusedAssetDelay() {
    Log::Info("Release all imediate");
    ResourceCache::ReleaseAll(30);
}

void GameManager::releaseMemory() {
    // `lastReleaseAt` starts at 0, so nothing is released while the clock is below 600. After a
    // release at 700 the next one can come at 1300.
    if (Time::Now() < lastReleaseAt + 600) return;
    lastReleaseAt = Time::Now();
    ResourceCache::ReleaseAll();
}

int GameManager::getProcessFrameCount(double now, double& lastTime, int maxProcessFrame) {
    constexpr double secondPerFrame = 1 / 60.0;
    const double due = std::nearbyint((now - lastTime) / secondPerFrame);
    // After 0.034 s two frames are due: `lastTime` moves by 1/30 s and the remaining 0.0007 s
    // count towards the next call. After 0.1 s six are due; with a maximum of 3 the result is 3
    // and `lastTime` jumps to `now`. When none is due, `lastTime` stays and the result is still 1.
    lastTime = due <= maxProcessFrame ? lastTime + due * secondPerFrame : now;
    // Stands after the step of `lastTime`, so the clock keeps pace while frames are forced and no
    // backlog waits when the switch goes off.
    if (ForceFrameSkip) return 2;
    return static_cast<int>(std::max(std::min<double>(due, maxProcessFrame), 1.0));
}

// ---- every frame

void GameManager::OnFrame() {
    if (MemoryUsageLogEnabled && Time::Now() >= lastMemoryUsageLogAt + 10) LogMemory();
    if (GameSetting::DebugSpeedUpEnabled) StepDebugTimeScale();
    if (!initialized) return;
    if (unicom) Exchange();
    // `unicom` is tested again because Exchange may just have lost the link, and LogTraffic uses
    // it unchecked.
    if (LogEnabled && unicom && Time::Real() >= lastReceiveLogAt + 1) LogTraffic();
    // Both flags are requests for one run: `exchange` clears them as it reads them. One set before
    // Init waits until the game is initialized.
    if (std::exchange(GameSetting::ILoggerEnabled, false)) DebugCommand::Run("EnableLogging");
    if (std::exchange(GameSetting::ITouchableEnabled, false)) DebugCommand::Run("ShowRaycast");
}

void GameManager::Exchange() {
    using Drama = QavEventDramaView;
    // Input goes out only while the story can take it. It is written before OnUpdate so that it
    // travels with this frame's exchange and not with the next.
    if (Drama::IsActive && Drama::IsRunEvent && !Drama::IsPaused && !Drama::IsFading)
        WriteMessage(CreateUpdateFrameData());
    try {
        unicom->OnUpdate();
    } catch (...) {
        // The link is given up before the error goes on to the caller, so the next frame does not
        // update a broken link again.
        LoseLink();
        throw;
    }
    if (unicom->IsFinished()) LoseLink();
}

void GameManager::StepDebugTimeScale() {
    const bool confirms = Input::KeyHeld(Key::H);  // everything, as fast as it comes
    const bool wanted = Hid::Hold(PadNameEnum::ButtonZl) || Input::KeyHeld(Key::G) || confirms;
    if (confirms) HidController::HidInput.Button.Set(HidInputData::DATA_BUTTON::Down, true);
    if (wanted) Time::SetScale(10);
    // The scale goes back to 1 only in the frame in which the keys are let go. Doing it in each
    // frame would overwrite a scale that other code has set.
    if (!wanted && timescaleChanged) Time::SetScale(1);
    timescaleChanged = wanted;
}

void GameManager::LogMemory() {
    lastMemoryUsageLogAt = Time::Now();
    size_t bundles = 0;
    for (const auto& bundle : ResourceCache::LoadedResources()) {
        Log::Info("ResourceAB:{0}:({1})@{2:.1f}", bundle->Name, bundle->RefCount, bundle->LastLoadTime);
        bundles += bundle->FileSize;
    }
    const auto heap = mallinfo2();
    const auto mebibytes = [](size_t bytes) { return static_cast<double>(bytes) / 1048576; };
    // Blocks that malloc maps on their own are not part of `arena` or `uordblks`, so `hblkhd` is
    // added to both. With 48 MiB in use of an arena of 64 and 16 mapped, the log shows
    // mem=0064.0/0080.0. The figure for bundles is the sum of their file sizes.
    Log::Info("MemoryUsageLog: {:06.1f}, mem={:06.1f}/{:06.1f}, ab={:06.1f}", Time::Now(),
              mebibytes(heap.uordblks + heap.hblkhd), mebibytes(heap.arena + heap.hblkhd), mebibytes(bundles));
}

void GameManager::LogTraffic() {
    lastReceiveLogAt = Time::Real();
    const auto [count, size] = unicom->GetStatistics();
    // The test also keeps the average from dividing by zero.
    if (count > 0) Log::Info("Receive count={0}, size={1}, avg size={2}", count, size, size / count);
}

namespace {

std::uint32_t HeldButtons() {
    using Pad = Msg::UpdateFrameData::Types;
    std::uint32_t word = 0;
    // Each key is the bit of its own index: index 3 held gives 8. An index must stay below 32.
    const auto set = [&](Pad::SpPadKeyIndex key, bool held) { word |= std::uint32_t{held} << key; };
    // Relies on the enum listing up, down, left and right one after the other, from `up` on.
    const auto directions = [&](Pad::SpPadKeyIndex up, const HidInputData::DATA_AXIS& axis) {
        set(up, axis.Up());
        set(Pad::SpPadKeyIndex(up + 1), axis.Down());
        set(Pad::SpPadKeyIndex(up + 2), axis.Left());
        set(Pad::SpPadKeyIndex(up + 3), axis.Right());
    };
    directions(Pad::SpPadKeyidxUp, Hid::Arrow());
    directions(Pad::SpPadKeyidxStickLUp, Hid::LeftStick());
    directions(Pad::SpPadKeyidxStickRUp, Hid::RightStick());
    set(Pad::SpPadKeyidxButton1, Hid::Hold(PadNameEnum::ButtonUp));
    set(Pad::SpPadKeyidxButton2, Hid::Hold(PadNameEnum::ButtonRight));
    const bool holdsEscape = !GameSetting::IsTouchMode() && Input::KeyHeld(Key::Escape);  // else it is the back key
    set(Pad::SpPadKeyidxButton3, Hid::Hold(PadNameEnum::ButtonDown) || holdsEscape);
    set(Pad::SpPadKeyidxButton4, Hid::Hold(PadNameEnum::ButtonLeft));
    set(Pad::SpPadKeyidxButtonR, Hid::Hold(PadNameEnum::ButtonR));
    set(Pad::SpPadKeyidxTriggerL, Hid::Hold(PadNameEnum::ButtonZl));
    set(Pad::SpPadKeyidxStickLClick, Hid::Hold(PadNameEnum::LeftAxisButton));
    set(Pad::SpPadKeyidxStickRClick, Hid::Hold(PadNameEnum::RightAxisButton));
    set(Pad::SpPadKeyidxStart, Hid::Hold(PadNameEnum::ButtonStart));
    set(Pad::SpPadKeyidxSelect, Hid::Hold(PadNameEnum::ButtonSelect));
    return word;
}

// A finger points like a mouse. Beside a stick on the screen it drags.
void TellTouch(Msg::UpdateFrameData& data, const TouchArea& area, bool besideStick) {
    // With no stick shown, the finger gives a position. Beside a stick it gives the way from where
    // it went down, and the position fields keep their defaults.
    if (!besideStick) {
        const Vector2 place = area.CurrentNativeCursorPositon();
        data.MousePosX = place.x;
        data.MousePosY = place.y;
    } else if (area.Pushing && !area.Pushed) {
        const Vector2 way = area.CurrentPosition - area.StartPosition;
        data.MouseMoveX = way.x;
        data.MouseMoveY = way.y;
    }
    data.CameraTouch = area.Pushing;
    if (!area.Pushing) return;
    data.CameraMoveX = area.Velocity().x;
    data.CameraMoveY = -area.Velocity().y;
}

}  // namespace

// Building the data uses up input: it clears what VirtualInputManager has gathered and the request
// for a single automatic answer. Call it only for data that is going to be sent.
std::shared_ptr<Msg::UpdateFrameData> GameManager::CreateUpdateFrameData() {
    auto data = std::make_shared<Msg::UpdateFrameData>();
    auto& keys = VirtualInputManager::Instance();
    const bool hasStick = Joystick && Joystick->GetObject().IsActive();
    data->PadData = static_cast<std::int32_t>(keys.GameUpdatePad(HeldButtons()));
    data->PadLeftAxisX = Hid::LeftStick().AxisX() + keys.PadLeftAxisX;
    data->PadLeftAxisY = -Hid::LeftStick().AxisY() - keys.PadLeftAxisY;
    // Here the stick on the screen replaces the sum of pad and virtual keys, even when it rests at
    // 0. A stick that is shown but not enabled leaves that sum alone, yet still makes the touch
    // area drag.
    if (hasStick && Joystick->IsEnabled()) {
        data->PadLeftAxisX = Joystick->Axis.x;
        data->PadLeftAxisY = -Joystick->Axis.y;
    }
    data->PadRightAxisX = Hid::RightStick().AxisX();
    data->PadRightAxisY = -Hid::RightStick().AxisY();
    data->MouseButtonData = static_cast<std::int32_t>(keys.GameUpdateMouse(0));
    if (TouchArea) TellTouch(*data, *TouchArea, hasStick);
    data->SelectNo = SelectNo;
    data->FrameSeconds = Time::UnscaledDelta();
    data->DebugShowStatus = Input::KeyDown(Key::F9);
    // `exchange` stands first so that the single request is used up even while TrialClear is on.
    // The other way round it would linger and answer once more later.
    data->AutoAnswer = std::exchange(GameSetting::TrialClearOnce, false) || GameSetting::TrialClear;
    // Must come after the last read of `keys`, or this frame's virtual input would be lost.
    keys.ClearInputData();
    return data;
}
