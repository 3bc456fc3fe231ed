/*
 * Waits on an animator by checking it once a frame, and exposes the two operations by which clips
 * report their start and end.
 */
#include "ui/unused/animator_ex.h"

DESCRIBE(AnimatorExtension) {
    c.Base<Component>();
    c.Operation("PlayAnimation", &AnimatorExtension::PlayAnimation);
    c.Operation("OnFinishAnimation", &AnimatorExtension::OnFinishAnimation);
}

// The first loop waits until a state that is already current has been left, the second until it is
// entered.
Routine AnimatorEx::WaitState(Ref<Animator> animator, std::string name) {
    while (IsState(animator, name)) co_await NextFrame();
    while (!IsState(animator, name)) co_await NextFrame();
}

Routine AnimatorEx::WaitTag(Ref<Animator> animator, std::string name) {
    while (IsTag(animator, name)) co_await NextFrame();
    while (!IsTag(animator, name)) co_await NextFrame();
}

Routine AnimatorEx::WaitEnd(Ref<Animator> animator) {
    do {
        co_await NextFrame();
    } while (!IsEnd(animator));
}
