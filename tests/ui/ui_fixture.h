// What every screen stands on, made in code: navigator, furniture, locker, fader, event system and template cache.
#pragma once

#include <gtest/gtest.h>

#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "engine/draw/camera.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/ui/event_system.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/app_browser.h"
#include "ui/pages/screen_locker.h"

using Lines = std::vector<std::string>;

// A clip with a length and a name but no content. OnLoad is called by hand, since no loader does
// it here.
inline std::shared_ptr<Clip> ClipOf(float seconds, std::string name = "") {
    auto clip = std::make_shared<Clip>();
    clip->Name = std::move(name);
    clip->Length = seconds;
    clip->OnLoad({});
    return clip;
}

// Builds the screen below one inactive root, wires the parts to each other and only then switches
// the root on, so that they wake with their references set. Time moves by whole frames that a test
// asks for, never by itself.
class UiFixture : public testing::Test {
protected:
    // A sixteenth is exact in binary, so half a second is exactly eight frames and sums do not
    // drift.
    static constexpr float frame = 0.0625f;  // seconds

    UiFixture() {
        Time::UseVirtualClock(frame);
        Time::SetScale(1);
        Object::Create("Cache")->Add<ResourceCache>();
        ResourceCache::Init();
        // No file can be found: what a test loads has to be registered as a template first, or the
        // lookup throws.
        ResourceCache::LocalPathFromFile = [](const std::string& file) -> ResourceCache::FileInfo {
            throw std::runtime_error("no file " + file);
        };

        ui->IsRect = true;
        ui->SizeDelta = {1908, 1080};
        ui->Add<EventSystem>();
        ui->Add<ScreenLocker>();
        auto& fader = Make<Fader>("Fader", *ui);
        fader.GetObject().Add<CanvasGroup>();
        fader.Board = fader.GetObject().Add<Image>();
        auto& furniture = Make<AppBrowser>("AppBrowser", *ui);
        furniture.BackgroundImage = furniture.GetObject().Add<Image>();
        auto& browser = *ui->Add<Browser>();
        browser.Listener = &furniture.GetObject();
        browser.PageRoot = &Make<CanvasGroup>("PageRoot", *ui).GetObject();
        browser.PageTop = &Make<CanvasGroup>("PageTop", *ui).GetObject();
        browser.Fader = &fader;
        // One camera plays both parts.
        browser.UiCamera = browser.NewUiCamera = &Make<Camera>("UiCamera", *ui);
        ui->SetActive(true);
    }
    ~UiFixture() override {
        for (const std::string& name : ResourceCache::PreloadedNames()) ResourceCache::GetBundle(name);
        // Cache, world, input and pad locks are static and would leak into the next test. The
        // cache is released while its object still exists, before the world is cleared.
        ResourceCache::ReleaseAllForce();
        World::Clear();
        Input::Reset();
        SimpleGamePadCatcher::LOCK_GAMEPAD_INPUT.Clear();
    }

    template <class T>
    static T& Make(const std::string& name, Object& parent) {
        Object& object = *Object::Create(name, &parent);
        object.IsRect = true;
        return *object.Add<T>();
    }

    // A screen named like its class. `build` gives it what a template would.
    template <class T>
    static void AddTemplate(const std::function<void(T&)>& build = nullptr,
                            const std::string& name = std::string(TypeName<T>())) {
        // Inactive, so that the template itself does not wake.
        Object& object = *Object::Create(name, nullptr, false);
        object.IsRect = true;
        T& screen = *object.Add<T>();
        if (build) build(screen);
        // ASSERT_TRUE needs a function that returns void, and a failure leaves this helper only;
        // the calling test runs on.
        ASSERT_TRUE(ResourceCache::RegisterPreloaded(object));
    }

    static void Frames(int count) {
        while (count-- > 0) World::Frame();
    }
    // Rounds down: 0.1 seconds are 1.6 frames, so one is run.
    static void Pass(float seconds) { Frames(static_cast<int>(seconds / frame)); }
    // A frame with the key down and one with it up, so that both changes are noticed and the key
    // can be pressed again.
    static void Press(Key key) {
        Input::InjectKey(key, true);
        Frames(1);
        Input::InjectKey(key, false);
        Frames(1);
    }
    static bool TakesInput() { return EventSystem::Instance->IsEnabled(); }
    static std::vector<std::string> NamesBelow(const Object& object) {
        Lines names;
        for (const auto& child : object.Children()) names.push_back(child->Name);
        return names;
    }

    // Declared last, yet members are initialised before the constructor body runs, so the body can
    // build on it.
    const Ref<Object> ui = Object::Create("Ui", nullptr, false);
};
