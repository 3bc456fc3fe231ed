// Shows the figure of the library's game of catch, at a fixed spot, in the motion that the library names. The link does
// not take its message; recorded lists bring it.
#pragma once

#include "messages/minigames.h"
#include "native/render/render_manager.h"

class UIPlayable;

class CatchGame : public RenderManager<CatchGame, Msg::CatchGameInfo> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> objectPlaces;

    void OnClose();

protected:
    void doRender(const Msg::CatchGameInfo& game) override;

private:
    void LoadModel(const Msg::CatchGameInfo::Types::CatchGameModel& model, int state);
    void Play(const std::string& animation);

    Ref<Object> tavenroModelObject;
    Ref<UIPlayable> tavenroPlayable;  // a model may have none
    std::string playingAnimationName;
};
