// Small examples of what all screens may use: a state machine, settings, clicks and a movie. The scene "Examples" leads
// to each.
#include "boot/boot_movie.h"
#include "core/debug_command.h"
#include "core/debug_log.h"
#include "core/util/state_machine.h"
#include "debug/scenes/test_scene.h"
#include "engine/input/input.h"
#include "engine/services/paths.h"
#include "input/hid.h"

// ---- from one to the next

class LoadExamples : public Component {
public:
    void LoadExample(std::string level) { TestScene::Open(level); }
};

DESCRIBE(LoadExamples) {
    c.Base<Component>();
    c.Operation("LoadExample", &LoadExamples::LoadExample);
}

// A place to try a compression. It has none at present.
class TestCompression : public Component {};

DESCRIBE(TestCompression) { c.Base<Component>(); }

// ---- a state machine: each value names the class of its state. The last has none, so the machine stays in C.

enum class StateExampleStates {
    StateExampleInitialize,
    StateExampleStateA,
    StateExampleStateB,
    StateExampleStateC,
    StateExampleEnd,
};

class StateExample;
class StateExampleSystem : public BaseStateSystem<StateExampleSystem, StateExampleStates> {};
class StateExampleState : public BaseState<StateExample, StateExampleStates> {};

class StateExample : public Component {
public:
    Ref<StateExampleState> state_;

    void OnStart() override {
        state_->Initial(this, StateExampleSystem::Instance->stateManager, state_);
        state_->StateSetter::ChangeState("StateExampleStateA");
    }
    void OnFrame() override {
        if (state_) state_->UpdateState();
    }
};

class StateExampleInitialize : public State {
public:
    void PreUpdate(StateSetter&) override { DebugLog::Put("State Start"); }
};

class StateExampleStateA : public State {
public:
    void PreUpdate(StateSetter& holder) override {
        DebugLog::Put("State A");
        holder.ChangeState("StateExampleStateB");
    }
};

class StateExampleStateB : public State {
public:
    void PreUpdate(StateSetter& holder) override {
        DebugLog::Put("State B");
        holder.ChangeState("StateExampleStateC");
    }
};

class StateExampleStateC : public State {
public:
    void PreUpdate(StateSetter& holder) override {
        DebugLog::Put("State C");
        holder.ChangeState("StateExampleEnd");
    }
};

DESCRIBE(StateExample) {
    c.Base<Component>();
    c.Field("state_", &StateExample::state_);
}
DESCRIBE(StateExampleSystem) { c.Base<Component>(); }
DESCRIBE(StateExampleState) { c.Base<StateSetter>(); }
DESCRIBE(StateExampleInitialize) { c.Base<State>(); }
DESCRIBE(StateExampleStateA) { c.Base<State>(); }
DESCRIBE(StateExampleStateB) { c.Base<State>(); }
DESCRIBE(StateExampleStateC) { c.Base<State>(); }

// ---- settings of each kind, to try the configuration on: --set ConfTest.IntTest=7

struct ConfTest {
    static inline std::int32_t IntTest = 0;
    static inline std::int64_t Int64Test = 0;
    static inline std::string StringTest;
    static inline bool BoolTest = false;
    static inline float FloatTest = 0;
    static inline double DoubleTest = 0;
};

DESCRIBE(ConfTest) {
    c.Static("IntTest", &ConfTest::IntTest);
    c.Static("Int64Test", &ConfTest::Int64Test);
    c.Static("StringTest", &ConfTest::StringTest);
    c.Static("BoolTest", &ConfTest::BoolTest);
    c.Static("FloatTest", &ConfTest::FloatTest);
    c.Static("DoubleTest", &ConfTest::DoubleTest);
}

static const DebugCommand tellSettings("ConfTest", [] {
    DebugLog::Put("ConfTest: {} {} \"{}\" {} {} {}", ConfTest::IntTest, ConfTest::Int64Test, ConfTest::StringTest,
                  ConfTest::BoolTest, ConfTest::FloatTest, ConfTest::DoubleTest);
});

// ---- clicks, with the keyboard read as sticks and direction pad

class AppUiManagerTestScene : public Component {
public:
    void OnButtonClick(Ref<Object> target) { DebugLog::Put("Click {}", target->Name); }

    void OnWake() override { usedKeyboard = std::exchange(HidController::UseKeyboard, true); }
    void OnDestroy() override { HidController::UseKeyboard = usedKeyboard; }  // the game needs its buttons back

private:
    bool usedKeyboard = false;
};

DESCRIBE(AppUiManagerTestScene) {
    c.Base<Component>();
    c.Operation("OnButtonClick", &AppUiManagerTestScene::OnButtonClick);
}

// ---- a movie, at any key

class AppVideoPlayerDemo : public Component {
public:
    Ref<AppVideoPlayer> VideoPlayer;

    void OnPlayButtonClick() {
        DebugLog::Put("Play movie.mp4");
        VideoPlayer->StartPlay((Paths::Shipped() / "movie.mp4").string());
    }
    void OnFrame() override {
        const bool isPressed = Input::KeyDown(Input::FirstHeldKey()) || Input::MouseDown() || Hid::AnyDown();
        if (isPressed && !VideoPlayer->IsPlaying()) OnPlayButtonClick();
    }
};

DESCRIBE(AppVideoPlayerDemo) {
    c.Base<Component>();
    c.Field("VideoPlayer", &AppVideoPlayerDemo::VideoPlayer);
    c.Operation("OnPlayButtonClick", &AppVideoPlayerDemo::OnPlayButtonClick);
}
