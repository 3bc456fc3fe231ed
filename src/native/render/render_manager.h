// The base of all that draws one kind of the story library's lists. The link hands lists over as they come; once a
// frame the newest is drawn, and none twice.
//
//     class SpriteManager : public RenderManager<SpriteManager, Msg::SpriteList> { … doRender … };
//
//     DESCRIBE(SpriteManager) { c.Base<Component>(); c.Static("Enabled", &SpriteManager::Enabled); }
//     static const SpriteManager::Receiver spriteLists;
#pragma once

#include "core/util/singleton.h"
#include "native/link/message_processor.h"
#include "native/render/list_checks.h"

template <class Renderer, class List>
class RenderManager : public SerializedTovixSingleton<Renderer> {
public:
    static inline bool Enabled = true;

    // The list's processing step. Without the renderer the list is dropped.
    struct Receiver : MessageProcessor<List> {
        Receiver()
            : MessageProcessor<List>([](const std::shared_ptr<const List>& list) {
                  if (Renderer::Instance) Renderer::Instance->ResvMessage(list);
              }) {}
    };

    void ResvMessage(std::shared_ptr<const List> list) {
        if (Enabled) message = std::move(list);
    }

    void OnFrame() override {
        if (message == prevMessage) return;
        const auto list = prevMessage = message;
        DrawChecked(*list, [&] { doRender(*list); });
    }

protected:
    // All floats of the list are finite. An exception ends the list, with one line in the log.
    virtual void doRender(const List& list) = 0;

    std::shared_ptr<const List> message, prevMessage;
};
