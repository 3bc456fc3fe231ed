// The four pictures around the area of 16:9 for which the screens are laid out.
#pragma once

#include "core/util/singleton.h"
#include "ui/pages/qav_curtain_data_manager.h"

class Image;
class Sprite;

class CurtainManager : public Component {
public:
    std::vector<Ref<Image>> Curtains;  // one for each side
    std::vector<std::shared_ptr<Sprite>> CurtainAtlas;

    void UpdateCurtain(const CurtainSettingData& data);  // changes the pictures only

    // For the debug menu.
    void DebugMoveRight() { Move(50); }
    void DebugMoveLeft() { Move(-50); }

private:
    void Move(float distance);
};

// The layer in which the curtains stand. What must lie over them is put there.
class CurtainView : public TovixSingleton<CurtainView> {
public:
    // For the debug menu.
    void SetRectTransformAsBrowser();
    void ShowSizeData() const;
    void ShowBrowserSizeData() const;
};
