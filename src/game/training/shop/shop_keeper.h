// Who stands behind the counter: each island's keeper has a name, things on the wall, and a word for all that happens.
#pragma once

#include <memory>
#include <vector>

#include "engine/objects/component.h"

class Image;
class Sprite;
class Text;
class UIPlayable;

enum class ShopOwner : int32_t { tessun = 0, lumfy = 2, crodel, zinnik, varlo };

// The numbers stand in the keys of the keepers' lines.
// clang-format off
enum class ShopEvent : int32_t {
    EnterShop = 1, TapBuyItem, Buy, TapSoldItem, Sold,
    ClickAttack, DoAttack, AttackSuccess, AttackFail, AttackCancel, OutShop,
};
// clang-format on

class ShopKeeper : public Component {
public:
    struct Looks {
        ShopOwner Owner{};
        std::shared_ptr<Sprite> Calm, Glad, Cross, Sad;
        std::shared_ptr<Sprite> Awning, WallThings;
    };

    std::vector<Looks> AllLooks;
    Ref<Image> TavenrokImg, Awning, WallThings;
    Ref<UIPlayable> Figure;  // hops at every line
    Ref<Text> TavenrokName, TavenrokText;
    Ref<UIPlayable> ShopOwnerDialogUiPlayable;  // the speech box
    Ref<Image> LeftDialogueImg;
    std::shared_ptr<Sprite> BuyModeDialogueSprite, SoldModeDialogueSprite;

    void SetShopOwner(int island);
    void SetLeftDialogueColor(int tabIndex);
    void Say(ShopEvent event);
    void FallSilent();

    void OnLateStep() override;

private:
    const std::shared_ptr<Sprite>& PoseFor(ShopEvent event) const;

    Looks looks;
    std::shared_ptr<Sprite> nextPose;  // until its picture is there, the keeper stays as they are
};
