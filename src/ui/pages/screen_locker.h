// Decides whether the interface takes input: a counted lock, barriers that catch every click, and the back key.
#pragma once

#include <map>

#include "core/util/singleton.h"
#include "engine/objects/math.h"
#include "engine/objects/promise.h"

class CanvasGroup;

class ScreenLocker : public TovixSingleton<ScreenLocker> {
public:
    // What a barrier's content may want to hear of.
    class IModalEventHandler {
    public:
        virtual ~IModalEventHandler() = default;
        virtual void OnModalOpen() = 0;
        virtual void OnModalClose() = 0;
        virtual void OnModalBackKeyPushed() = 0;
    };

    struct Option {
        Color FilterColor = Color::Clear();
        bool ShowBackButton = false;       // the chrome offers it, and a click beside the content closes
        Ref<Object> PlacementPlannedSite;  // where the content stands in the world; none: the centre
        Ref<CanvasGroup> RestoredObject;   // not interactable while the barrier is open

        static Option None() { return {}; }  // an invisible barrier
        static Option Modal() { return {.FilterColor = {0, 0, 0, 0.75f}}; }
    };

    struct ModalInfo {
        ScreenLocker::Option Option;
        Ref<Object> Obj;     // the barrier
        Ref<Object> Target;  // its content
        Promise<> OnClose;
        Ref<Object> BackupSelectedObject;
    };

    static inline bool LogEnabled = false;
    Ref<Object> WindowTop;  // parent of barriers

    static void Lock();
    static void Unlock();

    static Promise<> Modal(const Ref<Object>& target, std::optional<Option> option = {});
    static void Unmodal(const Ref<Object>& target = nullptr);  // closes the top barrier
    static void UnlockAll();                                   // takes all barriers down without a word

    static Promise<> WaitForTap();  // nothing else takes input until then. Nothing calls it

    // The newest one hears the back key. The number serves to take it away again, which nothing does.
    static int PushBackKeyHandler(std::function<void()> handler);
    static void PopBackKeyHandler(int handler);

    bool IsLocked() const { return lockCount > 0 || (!modals.empty() && !modals.back().Target); }
    bool HasModal() const { return !modals.empty() && modals.back().Target; }
    bool IsShowBackButton() const { return HasModal() && modals.back().Option.ShowBackButton; }
    bool Covers(const Object& object) const;  // a barrier is up, and this is not its content
    int ModelCount() const { return static_cast<int>(modals.size()); }

    void OnFrame() override;

private:
    static void SwitchInput(bool on);

    int lockCount = 0;  // not clamped: each unlock belongs to a lock
    std::vector<ModalInfo> modals;
    std::map<int, std::function<void()>> backKeyHandlers;
    int handlersPushed = 0;
};

// The content of a barrier that goes at the first tap.
class TapToGoOn : public Component {
public:
    void Close() { ScreenLocker::Unmodal(&GetObject()); }
};

// No screen takes input while it lives.
class ScreenLock {
public:
    ScreenLock() { ScreenLocker::Lock(); }
    ScreenLock(const ScreenLock&) = delete;
    ~ScreenLock() {
        if (ScreenLocker::HasInstance()) ScreenLocker::Unlock();
    }
};

// Locks the screen until the promise is settled, either way.
template <class T>
Promise<T> WithScreenLock(Promise<T> promise) {
    ScreenLocker::Lock();
    return promise.Finally(nullptr, [] { ScreenLocker::Unlock(); });
}
