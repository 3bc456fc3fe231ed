// Puts the current language on screen without code in each screen: texts, fonts, pictures and sizes.
#pragma once

#include "ui/texts/common_text_manager.h"

class Image;
class Material;
class Sprite;
class Text;

// Gives the label of its object the text of a key, in the font of the current language.
class SimpleLanguageSwaper : public Component {
public:
    struct LanguageFontSettingInfo {
        LanguageKey targetLanguage = LanguageKey::JP;
        bool UseCurrentLanaguageMain = true;  // else the font and material below, where set
        std::shared_ptr<Font> mainFontAsset;
        std::shared_ptr<Material> fontMaterial;
        bool forceUseThisSetting = false;  // the spacing below, too
        float lineSpace = 0;
        float characterSpace = 0;
    };

    LanguageDataGroup languageDataGroup = LanguageDataGroup::OutGameAll;
    std::string Key;  // empty: only the font follows the language
    std::vector<LanguageFontSettingInfo> SpecialLanguageFontSwapSettings;

    void DoUpdate();  // after the language has changed
    void OnStart() override { DoUpdate(); }

private:
    void UpdateFont(Text& label) const;
};

// Gives the image of its object the picture of the current language, or that of the language in this region.
class SimpleImageLanguageSwaper : public Component {
public:
    struct ImageLanguageInfo {
        LanguageKey targetLanguage = LanguageKey::JP;
        std::shared_ptr<Sprite> sprite;
    };
    struct ImageWithSellRegionAndLanguageInfo {
        Master::Region region = Master::Region::Asia;
        LanguageKey targetLanguage = LanguageKey::JP;
        std::shared_ptr<Sprite> sprite;
    };
    std::vector<ImageLanguageInfo> languageSprites;
    std::vector<ImageWithSellRegionAndLanguageInfo> imageWithSellRegionAndLanguageInfos;

    void DoUpdate();
    void OnStart() override { DoUpdate(); }
};

// Font sizes that differ between touch and gamepad layouts. 0 leaves a value as it is.
class SimpleTextFontSizeManager : public Component {
public:
    struct FontSizePack {
        float FontSize = 0, FontMin = 0, FontMax = 0;
    };
    struct FontTarget {
        Ref<Text> target;
        FontSizePack TouchModePack, ConsoleModePack;
    };
    std::vector<FontTarget> targets;

    void OnStart() override;
};
