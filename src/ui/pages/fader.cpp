/*
 * Moves the opacity of a full-screen board towards a target, a step each frame, and holds one
 * input lock while the board is in use. FadeOut and FadeIn only set target and speed; OnFrame does
 * the work and pauses at full cover while textures load. The returned promises watch for opacity
 * and target to become equal.
 */
#include "ui/pages/fader.h"

#include <algorithm>

#include "core/util/promise_ex.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/image.h"
#include "engine/draw/texture_loader.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "ui/pages/browser.h"
#include "ui/pages/screen_locker.h"

DESCRIBE(Fader) {
    c.Base<Component>();
    c.Field("Board", &Fader::Board);
}

Promise<> Fader::FadeOut(float duration, Color color) {
    Board->Color = color == Color::Clear() ? Color::Black() : color.WithAlpha(1);
    alphaTo = 1;
    // Opacity per second: 0.5 seconds give 2. The lower bound avoids a division by zero.
    speed = 1 / std::max(duration, 0.001f);
    // Repeated fade-outs share one lock, so a single unlock suffices.
    if (!std::exchange(locking, true)) ScreenLocker::Lock();
    return WhenDone();
}

Promise<> Fader::FadeIn(float duration) {
    alphaTo = 0;
    speed = 1 / std::max(duration, 0.001f);
    // If the board is already clear, no fade runs and OnFrame returns early, so the lock must be
    // released here.
    UnlockWhenClear();
    return WhenDone();
}

void Fader::SetFader(Color color, float to) {
    Board->Color = color.WithAlpha(1);
    // Equal values end a running fade, so its waiters go on too.
    alphaTo = alpha = to;
    Apply();
    UnlockWhenClear();
}

void Fader::UnlockWhenClear() {
    if (alpha == 0 && std::exchange(locking, false)) ScreenLocker::Unlock();
}

void Fader::OnFrame() {
    if (!IsFading()) return;
    // The cover lifts when all that it hides is on the device, or after a second, the harbour's five.
    const int patience = Browser::ExistPage("QavMenu") ? 5 : 1;
    // At full opacity a running fade can only be one that clears. The waiting time grows only
    // while textures are pending.
    if (alpha == 1 && !TextureLoader::IsIdle() && (held += Time::UnscaledDelta()) < patience) return;
    held = 0;
    const float step = speed * Time::Delta();
    // Clamped to the target, so the exact comparisons with 0 and 1 hold. At speed 2 and 0.1
    // seconds a frame, each step is 0.2.
    alpha = alpha < alphaTo ? std::min(alpha + step, alphaTo) : std::max(alpha - step, alphaTo);
    Apply();
    UnlockWhenClear();
}

// Whoever fades goes on in any case: nothing can be done behind the cover.
Promise<> Fader::WhenDone() {
    // A destroyed fader also counts as done.
    return PromiseEx::WaitUntil([fader = Ref(this)] { return !fader || !fader->IsFading(); })
        .Catch(this, [](std::exception_ptr error) { Log::Error("while the screen fades: {}", MessageOf(error)); });
}

void Fader::Apply() {
    const auto group = Util::GetComponentSafe<CanvasGroup>(GetObject());
    group->Alpha = alpha;
    group->BlocksRaycasts = alpha > 0;
}
