// Connects the game with its story library: opens the link, hands over the player's input once a frame while a story
// plays, and passes the library's screen state to the furniture and the views that follow it.
#pragma once

#include <map>

#include "core/master.h"
#include "core/util/singleton.h"
#include "engine/objects/event.h"
#include "input/virtual_input_manager.h"
#include "native/link/unicom_base.h"
#include "ui/views/game_view.h"

class FloatingJoystick;
class TouchArea;

class GameManager : public SerializedTovixSingleton<GameManager> {
public:
    static inline bool LogEnabled = false;    // traffic, once a second
    static inline bool ShowFrameApi = false;  // each frame mark of the library
    static inline bool MemoryUsageLogEnabled = false;
    static inline bool ForceFrameSkip = false;    // two of the library's frames for each of ours
    static inline bool ForceEditorClose = false;  // with a library in this process, quitting waits for nothing
    static inline const std::vector<std::string> GameViewList = {"QavEventDramaView"};

    Ref<::TouchArea> TouchArea;      // below all screens
    Ref<FloatingJoystick> Joystick;  // while there is one, it is the left stick
    Ref<Object> ObjectFolder;        // what is kept across scene loads
    int& SelectNo = IGameView::SelectNo;

    // Opens the link and loads the views. A restart opens a new link only. Without a library, or when it ends by
    // itself, the game goes on without stories: `GameSetting::KvNativeEnabled` is off then.
    void Init(bool restart);
    void Restart();
    void UnicomDispose();
    bool IsInitialized() const { return initialized; }

    // Travels with the next exchange. Without a link it is dropped.
    static void WriteMessage(std::shared_ptr<const Msg::Message> message);

    void UpdateFrame(const Msg::UpdateFrame& frame);
    void FrameInfo(bool isFrameStart, const std::string& name);
    std::shared_ptr<Msg::UpdateFrameData> CreateUpdateFrameData();

    void LoadView(const std::string& name);  // once; from then on it gets every frame
    const std::vector<IGameView*>& GameViews() const { return gameViewList; }
    template <class T>
    Ref<T> GetGameView() const {
        return gameViews.at(std::string(TypeName<T>()))->template Get<T>();
    }

    static Master::LangType LanguageKeyToLangType(LanguageKey key);
    static void ReleaseUnusedAssetDelay();

    // Nothing calls these two.
    void releaseMemory();  // idle bundles, at most every ten minutes
    // How many of the library's frames are due, one at least. `lastTime` goes on by as many; what is due beyond the
    // maximum is dropped.
    static int getProcessFrameCount(double now, double& lastTime, int maxProcessFrame);

    void OnFirstWake() override;
    void OnFrame() override;
    void OnDestroy() override;

private:
    void OpenLink();
    void LoseLink();
    void Exchange();
    void StepDebugTimeScale();
    void LogTraffic();
    void LogMemory();

    ListenerId onQuit = 0, onPause = 0;
    std::map<std::string, Ref<Object>> gameViews;
    std::vector<IGameView*> gameViewList;  // in the order of loading
    std::unique_ptr<UnicomBase> unicom;
    bool initialized = false;
    bool timescaleChanged = false;
    double lastReceiveLogAt = 0, lastMemoryUsageLogAt = 0, lastReleaseAt = 0;
};
