// One row of the garden's list: an achievement, how far it has come, and what it pays.
#pragma once

#include "engine/objects/object.h"
#include "game/training/achievements/mirel_data.h"

class Image;
class QavMirelFollower;
class Sprite;
class Text;

struct MirelPlatformData {
    float CoinFontSize = 36, CoinXPosition = 0, ProgressFontSize = 28, ProgressBarHeight = 24;
};

class QavMirelStagent : public Component {
public:
    std::vector<std::shared_ptr<Sprite>> TrophySprites, CoinSprites;  // by their types
    Ref<Object> UnlockedMark, NewObject;
    Ref<Image> TrophyImage, CoinImage, Background, ProgressFill;
    Ref<Text> CoinText, ProgressText, MirelTextLabel;
    Ref<Object> ProgressObj, CoinObj;
    MirelPlatformData PadData, TouchData;
    Color BGNormalColor, BGHighlightColor, TextNormalColor, TextHighlightColor;

    MirelData Data;
    int ObjIndex = 0;  // on its page

    void Initialize(const Ref<QavMirelFollower>& page, int index);
    void SettingData(const MirelData& entry);
    void Pick() { SetColors(BGHighlightColor, TextHighlightColor); }
    void UnPick() { SetColors(BGNormalColor, TextNormalColor); }

    // Bound to its button.
    void OnClick();
    void OnSelect();
    void OnDeSelect();

private:
    void SetColors(Color ground, Color words);
    void SettingPlatformData(const MirelPlatformData& layout);
    void ShowTrophy();
    void ShowCoins();

    Ref<QavMirelFollower> mirelFollower;
};
