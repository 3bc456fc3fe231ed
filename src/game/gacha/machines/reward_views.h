// A card or a present as the results, the large view and the performances show it.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/gacha/collection/reward_type.h"

class ImageNumber;

// The picture of a card on its mat, with the tag of its rarity.
class QavGachaMachineRewardResultsThumbnailCardTemp : public Component {
public:
    using Sprites = std::vector<std::shared_ptr<Sprite>>;

    Ref<Image> CharacterImage, BackgroundImage, RarityImage;
    Ref<Text> RarityText;
    Sprites CharaNormalBg, WakuBg, WakuRirityBg;  // mats of N cards, frames and rare frames, by inclination
    Sprites CharaBg;                              // mats by rarity
    Sprites RaritySprites;                        // by kind
    std::vector<Color> RarityInks;

    void SetImageByRewardRarity(const QavVending::Reward& card);

    static std::shared_ptr<Sprite> ArtOf(const QavVending::Reward& card);  // read once, then kept
};

// A card with all its words. Labels that a template lacks are left out.
class QavGachaCardImage : public Component {
public:
    Ref<QavGachaMachineRewardResultsThumbnailCardTemp> Card;
    Ref<Image> TypeIcon;
    std::vector<std::shared_ptr<Sprite>> IconTypeList;  // by inclination
    Ref<Text> NameText, InfoText, LineText, WakuMarkText;

    void Initialize(const QavVending::Reward& card);
};

class QavGachaPresentImage : public Component {
public:
    Ref<Image> PresentImage;
    bool ShowInfo = true;
    Ref<Object> Info;  // these three may be absent
    Ref<Text> NameText, DescriptionText;

    void Initialize(const QavVending::Reward& present);
};

// No screen has this panel.
class PresnetDetailWindow : public Component {
public:
    Ref<Text> NameText, DescriptionText;
    Ref<ImageNumber> OwnedCount;

    void SetDetailOfPresent(int id);
};

// Shows the one of the two views that fits the reward, and fills it.
void ShowReward(const QavVending::Reward& reward, QavGachaCardImage& card, QavGachaPresentImage& present);

// What is not owned is a black shape. Cards are printed all over, so that takes a picture of the figure alone.
Color TintOfCard(bool owned);
