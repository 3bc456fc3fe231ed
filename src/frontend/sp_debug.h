// Requests to the story library: start one of its modes, jump to a scene, fill or empty its own progress.
#pragma once

#include <memory>

#include "messages/scene_jump.h"

class SpDebug {
public:
    using Mode = Msg::Progress::Types::ePROGRESS;

    // The jump is also remembered as the developers' screen's last address, there without its subscene.
    static void GotoScene(int chapter, int scene, int subscene, bool stopPreparation, bool stopClueshotSelect);
    static void GotoOmake(Mode mode, std::shared_ptr<Msg::DebugSceneJumpRequest> defaultRequest = nullptr);
    static void GotoGallery(Mode mode);

    static void SaveDataFullOpen();
    static void SaveDataSupplyMax();
    static void SaveDataSupplyZero();
};
