/*
 * Builds a fresh request for each push, raises the one flag chosen by a pointer to member, and
 * hands it to the outbox.
 */
#include "input/unused/scene_buttons.h"

#include "core/outbox.h"

static void Send(bool Msg::ControlPadRequest::*button) {
    auto request = std::make_shared<Msg::ControlPadRequest>();
    (*request).*button = true;
    Outbox::Send(request);
}

void SceneButtons::PushReturnRequest() { Send(&Msg::ControlPadRequest::PadReturn); }
void SceneButtons::PushLeftRequest() { Send(&Msg::ControlPadRequest::PadLeft); }
void SceneButtons::PushRightRequest() { Send(&Msg::ControlPadRequest::PadRight); }
