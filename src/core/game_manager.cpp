/*
 * Drives the link to the story library, held in unicom, and carries data both ways. OnFrame
 * updates the link, WriteMessage passes messages to it, UpdateFrame spreads a received frame over
 * the registered views, and CreateUpdateFrameData packs the state of pad and mouse for the
 * library. OnFrame leaves the link alone until Init has run and unicom is set. Restart and
 * quitting both close it through UnicomDispose.
 */
#include "core/game_manager.h"

#include <malloc.h>

#include "content/cache/resource_cache.h"
#include "content/fs/file_system.h"
#include "core/game_setting.h"
#include "core/missing.h"
#include "engine/input/application.h"
#include "engine/input/input.h"
#include "engine/time.h"
#include "input/hid.h"
#include "ui/app_browser.h"
#include "ui/common_text_manager.h"

DESCRIBE(GameManager) {
    c.Base<Component>();
    c.Field("ObjectFolder", &GameManager::ObjectFolder);
    c.Static("LogEnabled", &GameManager::LogEnabled);
    c.Static("ShowFrameApi", &GameManager::ShowFrameApi);
    c.Static("MemoryUsageLogEnabled", &GameManager::MemoryUsageLogEnabled);
    c.Order(Step::Frame, -100);  // before the touch areas wipe what the pointer did
}

void GameManager::OnFirstWake() {
    Time::SetTargetFrameRate(60);
    if (ObjectFolder) ObjectFolder->SurviveSceneLoads();
    Application::OnQuit.Add(this, [this] { UnicomDispose(); });
    Application::OnPause.Add(this, [](bool) {
        if (GameSetting::KvNativeEnabled) Missing("the story library hears of pauses");
    });
}

void GameManager::OnDestroy() {
    unicom = nullptr;
    SerializedTovixSingleton<GameManager>::OnDestroy();
}

void GameManager::Init(bool restart) {
    // With downloads enabled the file system must already exist, because its instance is
    // dereferenced here.
    if (GameSetting::EnableDownload) {
        ResourceCache::SetDependencies(Game::ReadAllText(*RogueFileSystem::Instance, "static/dependency.txt"));
    }
    Missing("the link to the story library and the views that follow it");
    GameSetting::Lang = GameSetting::TextLang = LanguageKeyToLangType(CommonTextManager::CurrentUseLanguage);
    initialized = true;
}

void GameManager::Restart() {
    // The old link is closed before Init runs, while unicom still refers to it.
    UnicomDispose();
    Init(true);
}

void GameManager::UnicomDispose() {
    // Having no link is fine, so Restart and the quit handler can both call this in either order.
    if (!unicom) return;
    Log::Info("Send ApplicationQuit");
    unicom->Dispose();
    unicom = nullptr;
}

void GameManager::WriteMessage(std::shared_ptr<const Msg::Message> message) {
    // A null message is an error even when there is no link. A valid message without an instance
    // or a link is dropped silently.
    if (!message) throw std::invalid_argument("WriteMessage cant send null message");
    if (HasInstance() && Instance->unicom) Instance->unicom->WriteMessage(std::move(message));
}

void GameManager::UpdateFrame(const Msg::UpdateFrame& frame) {
    for (IGameView* view : gameViewList) view->UpdateView(frame);
}

void GameManager::FrameInfo(bool isFrameStart, const std::string& name) {
    if (isFrameStart && ShowFrameApi) Log::Info("[FrameInfo]{0}", name);
}

Master::LangType GameManager::LanguageKeyToLangType(LanguageKey key) {
    if (key > LanguageKey::ZH) throw std::invalid_argument("LangType Not found.");
    // The cast relies on both enumerations numbering the languages alike up to ZH; adding or
    // reordering values in one of them requires the same in the other.
    return static_cast<Master::LangType>(key);
}

void GameManager::ReleaseUnusedAssetDelay() {
    Log::Info("Release all imediate");
    ResourceCache::ReleaseAll(30);
}

// ---- every frame

void GameManager::OnFrame() {
    if (MemoryUsageLogEnabled && Time::Now() >= lastMemoryUsageLogAt + 10) {
        lastMemoryUsageLogAt = Time::Now();
        // uordblks counts the bytes in use by malloc, and the division turns them into mebibytes:
        // 52428800 is printed as 0050.0.
        Log::Info("MemoryUsageLog: {:06.1f}, mem={:06.1f}", Time::Now(), double(mallinfo2().uordblks) / 1048576);
    }
    // Stands before the early return so that the speed keys work without a link too.
    if (GameSetting::DebugSpeedUpEnabled) StepDebugTimeScale();
    if (!initialized || !unicom) return;
    unicom->OnUpdate();
    if (LogEnabled && Time::Real() >= lastReceiveLogAt + 1) LogTraffic();
}

void GameManager::StepDebugTimeScale() {
    const bool wanted = Input::KeyHeld(Key::H) || Input::KeyHeld(Key::G) || Hid::Hold(PadNameEnum::ButtonZl);
    if (wanted) Time::SetScale(10);
    // Normal speed is restored only on the frame after the keys are let go. Doing it on every
    // frame would overwrite a time scale set elsewhere.
    if (!wanted && timescaleChanged) Time::SetScale(1);
    timescaleChanged = wanted;
}

void GameManager::LogTraffic() {
    lastReceiveLogAt = Time::Real();
    const auto [count, size] = unicom->GetStatistics();
    // The check also keeps the average from dividing by zero when nothing arrived.
    if (count > 0) Log::Info("Receive count={0}, size={1}, avg size={2}", count, size, size / count);
}

// Building the data uses input up: it clears the virtual input and may reset TrialClearOnce. A
// second call in the same frame would therefore not report the same state.
std::shared_ptr<Msg::UpdateFrameData> GameManager::CreateUpdateFrameData() {
    using Pad = Msg::UpdateFrameData::Types;
    auto data = std::make_shared<Msg::UpdateFrameData>();
    auto& keys = VirtualInputManager::Instance();

    std::uint32_t word = 0;
    // Each key owns the bit at its index, so a held key with index 3 adds 8 to the word.
    const auto set = [&](Pad::SpPadKeyIndex key, bool held) { word |= std::uint32_t{held} << key; };
    // Relies on the four indices of a direction group following one another as up, down, left,
    // right.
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
    set(Pad::SpPadKeyidxButton3, Hid::Hold(PadNameEnum::ButtonDown));
    set(Pad::SpPadKeyidxButton4, Hid::Hold(PadNameEnum::ButtonLeft));
    set(Pad::SpPadKeyidxButtonR, Hid::Hold(PadNameEnum::ButtonR));
    set(Pad::SpPadKeyidxTriggerL, Hid::Hold(PadNameEnum::ButtonZl));
    set(Pad::SpPadKeyidxStickLClick, Hid::Hold(PadNameEnum::LeftAxisButton));
    set(Pad::SpPadKeyidxStickRClick, Hid::Hold(PadNameEnum::RightAxisButton));
    set(Pad::SpPadKeyidxStart, Hid::Hold(PadNameEnum::ButtonStart));
    set(Pad::SpPadKeyidxSelect, Hid::Hold(PadNameEnum::ButtonSelect));
    // The word read from the device passes through the virtual input manager, and its result is
    // what gets sent.
    data->PadData = static_cast<std::int32_t>(keys.GameUpdatePad(word));

    // The left stick is the sum of device and virtual input, not limited here. The vertical axes
    // change sign: 0.5 from the device and 0.25 from the virtual pad give -0.75.
    data->PadLeftAxisX = Hid::LeftStick().AxisX() + keys.PadLeftAxisX;
    data->PadLeftAxisY = -Hid::LeftStick().AxisY() - keys.PadLeftAxisY;
    data->PadRightAxisX = Hid::RightStick().AxisX();
    data->PadRightAxisY = -Hid::RightStick().AxisY();
    data->DebugShowStatus = Input::KeyDown(Key::F9);
    data->MouseButtonData = static_cast<std::int32_t>(keys.GameUpdateMouse(0));
    Missing("the pointer in the story library's input");
    data->SelectNo = SelectNo;
    // TrialClearOnce answers for a single call and is then reset. While TrialClear is on, the
    // second operand isn't evaluated, so the single use is kept for later.
    data->AutoAnswer = GameSetting::TrialClear || std::exchange(GameSetting::TrialClearOnce, false);
    // Has to follow all reads of keys above, or the virtual input would be lost before it is sent.
    keys.ClearInputData();
    return data;
}
