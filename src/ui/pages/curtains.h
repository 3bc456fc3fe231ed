// The four pictures around the area of 16:9 for which the screens are laid out.
#pragma once

#include "core/util/singleton.h"
#include "ui/pages/frame_curtains.h"
#include "ui/pages/qav_curtain_data_manager.h"
#include "ui/views/base_game_view.h"

class Image;
class Sprite;

class CurtainManager : public Component, public IGameUpdate {
public:
    std::vector<Ref<Image>> Curtains;  // left, right, top, bottom
    std::vector<std::shared_ptr<Sprite>> CurtainAtlas;

    void UpdateCurtain(const CurtainSettingData& data);  // changes the pictures only
    // For a view of the story library's that holds the curtains among its children. None does.
    void UpdateGame(const Msg::UpdateFrame& frame) override;
    const FrameCurtains& OfLastFrame() const { return ofLastFrame; }

    // For the debug menu.
    void DebugMoveRight() { Move(50); }
    void DebugMoveLeft() { Move(-50); }

private:
    std::shared_ptr<Sprite> Picture(const std::string& name) const;
    void Move(float distance);

    FrameCurtains ofLastFrame;
};

// The layer in which the curtains stand. What must lie over them is put there.
class CurtainView : public TovixSingleton<CurtainView> {
public:
    // For the debug menu.
    void SetRectTransformAsBrowser();
    void ShowSizeData() const;
    void ShowBrowserSizeData() const;
};
