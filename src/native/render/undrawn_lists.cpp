// What the story library wants to be drawn and the game can't draw yet. Whoever draws it takes its line from here.
#include "core/missing.h"
#include "messages/media.h"
#include "messages/minigames.h"
#include "messages/models.h"
#include "messages/screen.h"
#include "messages/sprites.h"
#include "native/link/message_processor.h"

namespace {

template <class List>
struct Undrawn : MessageProcessor<List> {
    explicit Undrawn(const char* what) : MessageProcessor<List>([what](const auto&) { Missing(what); }) {}
};

const Undrawn<Msg::Sprite3dList> standing("the story library's sprites in space");
const Undrawn<Msg::ModelList> models("the story library's models");
const Undrawn<Msg::NerveloopInfo> road("the story library's road");

}  // namespace
