// Shows what goes on behind the screen: what each layer asks of the furniture, and either the bundles and files that
// are held or which controls would answer.
#pragma once

#include "debug/tools/overlays.h"

class DebugHud : public ToggledOverlay<DebugHud> {
public:
    Ref<Text> ViewListText;
    Ref<Text> FileNameText;  // its parent is the panel of the two lists below
    Ref<Text> AssetListText, PkgResourceListText;
    Ref<Text> RaycastInfoText;  // its parent is the other panel

    static std::string raycastStatus();  // a line for each control and canvas group, but the tools' own

    void OnFrame() override;

private:
    double lastUpdatedAt = 0;  // of the long lists
};
