// The cabinet's display: the places on its shelves, which draw what is offered. It comes with a scene of its own.
#pragma once

#include "engine/objects/object.h"
#include "game/gacha/collection/reward_type.h"

class CanvasGroup;
class Image;
class Sprite;
class UIPlayable;

struct UiData {
    std::string uId;  // sprite id
    RewardType Rarity = RewardType::REWARD_CARD_N;
    int WakuId = -1;
    bool isUnlock = true;
};

class SlantedUiItem : public Component {
public:
    Ref<::UIPlayable> UIPlayable;
    Ref<Object> Cursor;
    Ref<CanvasGroup> CharaCanvasGroup;  // fades the picture

    virtual void InitImage(const UiData& data) {}
    void InitAni(bool isUnlock);
    void HidePicture();
};

class SlantedCharacterUiItem : public SlantedUiItem {
public:
    Ref<Image> CharacterImg, BackgroundImg;
    std::vector<std::shared_ptr<Sprite>> WakuBgSprites, WrBgSprites;  // by inclination

    void InitImage(const UiData& data) override;
    void SetFrameBackground(const UiData& data);
    void Tint(bool isUnlock);
};

class SlantedUiCatcher : public Component {
public:
    std::vector<Ref<SlantedCharacterUiItem>> TopThreeUiItems;  // R, S, U
    std::vector<Ref<SlantedCharacterUiItem>> WakuCardUiItems;  // the rare frame last

    void HidePictures();
    void InitCharacter();  // no cursor anywhere
};
