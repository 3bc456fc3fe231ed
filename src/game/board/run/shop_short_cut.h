// While the camera looks at a shop, the run's page offers a look at its wares: a plate to tap, and the pad's left
// button.
#pragma once

#include <any>

#include "engine/objects/object.h"
#include "engine/objects/promise.h"

class SimpleGamePadCatcher;
class UIPlayable;

class ShopShortCut : public Component {
public:
    Ref<Object> ShopShortCutGuide;  // has a canvas group

    void ShowShopShorCut(const std::string& island);
    void CloseShopShortCut();
    bool IsOffered() const { return ShopShortCutGuide->ActiveSelf(); }
    Routine LookFromPage();  // by gamepad, until the wares are closed
    void OnCheckShopBtnClick(Ref<UIPlayable> shopCheckBtnUiPlayable);

    // Keeps the offer out of the way of another screen, and makes it again afterwards if the shop is still in sight.
    void CheckShopShortCutNeedClose();
    void CheckShopShortCutNeedReset();

private:
    Promise<std::any> ShowWares() const;
    Routine LookFromDie(Ref<SimpleGamePadCatcher> diePad);
    Routine LookByTouch(Ref<UIPlayable> button);
    Routine OfferAgain();

    std::string islandShopId;
    bool needResetShopShortCut_ = false;
};
