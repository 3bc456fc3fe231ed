/*
 * Brings labels, pictures and font sizes into line with the current language, the sell region and
 * the input mode. The text swaper settles the font first, because the spacing is then looked up by
 * the font the label ends up with, and sets the text last. The image swaper goes through its plain
 * list and then its regional one, so a later match replaces an earlier one. Both read
 * CommonTextManager::CurrentUseLanguage when DoUpdate runs, so it has to be called again after a
 * change of language, while the font sizes are set at start alone.
 */
#include "ui/texts/language_swapers.h"

#include <algorithm>

#include "core/game_setting.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"

DESCRIBE(SimpleLanguageSwaper::LanguageFontSettingInfo) {
    using Info = SimpleLanguageSwaper::LanguageFontSettingInfo;
    c.Field("Language", &Info::targetLanguage);
    c.Field("UseCurrentLanaguageMain", &Info::UseCurrentLanaguageMain);
    c.Field("Font", &Info::mainFontAsset);
    c.Field("Material", &Info::fontMaterial);
    c.Field("ForceUseThisSetting", &Info::forceUseThisSetting);
    c.Field("LineSpace", &Info::lineSpace);
    c.Field("CharacterSpace", &Info::characterSpace);
}
DESCRIBE(SimpleLanguageSwaper) {
    c.Base<Component>();
    c.Field("Group", &SimpleLanguageSwaper::languageDataGroup);
    c.Field("Key", &SimpleLanguageSwaper::Key);
    c.Field("SpecialLanguageFontSwapSettings", &SimpleLanguageSwaper::SpecialLanguageFontSwapSettings);
}
DESCRIBE(SimpleImageLanguageSwaper::ImageLanguageInfo) {
    c.Field("Language", &SimpleImageLanguageSwaper::ImageLanguageInfo::targetLanguage);
    c.Field("Sprite", &SimpleImageLanguageSwaper::ImageLanguageInfo::sprite);
}
DESCRIBE(SimpleImageLanguageSwaper::ImageWithSellRegionAndLanguageInfo) {
    using Info = SimpleImageLanguageSwaper::ImageWithSellRegionAndLanguageInfo;
    c.Field("Region", &Info::region);
    c.Field("Language", &Info::targetLanguage);
    c.Field("Sprite", &Info::sprite);
}
DESCRIBE(SimpleImageLanguageSwaper) {
    c.Base<Component>();
    c.Field("LanguageSprites", &SimpleImageLanguageSwaper::languageSprites);
    c.Field("RegionSprites", &SimpleImageLanguageSwaper::imageWithSellRegionAndLanguageInfos);
}
DESCRIBE(SimpleTextFontSizeManager::FontSizePack) {
    c.Field("FontSize", &SimpleTextFontSizeManager::FontSizePack::FontSize);
    c.Field("FontMin", &SimpleTextFontSizeManager::FontSizePack::FontMin);
    c.Field("FontMax", &SimpleTextFontSizeManager::FontSizePack::FontMax);
}
DESCRIBE(SimpleTextFontSizeManager::FontTarget) {
    c.Field("Target", &SimpleTextFontSizeManager::FontTarget::target);
    c.Field("TouchModePack", &SimpleTextFontSizeManager::FontTarget::TouchModePack);
    c.Field("ConsoleModePack", &SimpleTextFontSizeManager::FontTarget::ConsoleModePack);
}
DESCRIBE(SimpleTextFontSizeManager) {
    c.Base<Component>();
    c.Field("Targets", &SimpleTextFontSizeManager::targets);
}

void SimpleLanguageSwaper::DoUpdate() {
    const auto label = Get<Text>();
    // Without a label or before the text manager exists nothing is touched, and the label keeps
    // what it has until the next call.
    if (!label || !CommonTextManager::Instance) return;
    UpdateFont(*label);
    if (!Key.empty()) label->Content = CommonTextManager::GetLanguageDataByGroupAndKey(languageDataGroup, Key);
}

void SimpleLanguageSwaper::UpdateFont(Text& label) const {
    const CommonTextManager& texts = *CommonTextManager::Instance;
    const auto& special = SpecialLanguageFontSwapSettings;
    const auto own = std::find_if(special.begin(), special.end(), [](const LanguageFontSettingInfo& setting) {
        return setting.targetLanguage == CommonTextManager::CurrentUseLanguage;
    });
    // Three cases: with no special settings, or with one for this language that asks for it, the
    // common font is used; with one that doesn't ask, its own font and material; with special
    // settings for other languages only, neither branch runs and the label keeps its font.
    if (special.empty() || (own != special.end() && own->UseCurrentLanaguageMain)) {
        if (texts.CurrentFontSetting.mainFontAsset) label.Font = texts.CurrentFontSetting.mainFontAsset;
    } else if (own != special.end()) {
        if (own->mainFontAsset) label.Font = own->mainFontAsset;
        if (own->fontMaterial) label.Material = own->fontMaterial;
    }
    // Forced spacing has to return here, or the lookup by font below would overwrite it.
    if (own != special.end() && own->forceUseThisSetting) {
        label.LineSpacing = own->lineSpace;
        label.CharacterSpacing = own->characterSpace;
        return;
    }
    // The spacing belongs to the font, not to the language: the first setting with the label's
    // font wins, the main list before the other one. A font found in neither leaves the spacing
    // alone.
    for (const auto* settings : {&texts.AllLanguageFontSettings, &texts.OtherFontSettings}) {
        for (const LanguageFontSetting& setting : *settings) {
            if (setting.mainFontAsset != label.Font) continue;
            label.LineSpacing = setting.lineSpace;
            label.CharacterSpacing = setting.characterSpace;
            return;
        }
    }
}

void SimpleImageLanguageSwaper::DoUpdate() {
    const auto image = Get<Image>();
    if (!image) return;
    const LanguageKey language = CommonTextManager::CurrentUseLanguage;
    for (const auto& info : languageSprites) {
        if (info.targetLanguage == language) image->Sprite = info.sprite;
    }
    // Runs second so that a regional picture overrides the plain one. In the Global region entries
    // of every region count, and the last one for the language stays.
    for (const auto& info : imageWithSellRegionAndLanguageInfos) {
        const bool here = GameSetting::Region == Master::Region::Global || GameSetting::Region == info.region;
        if (info.targetLanguage == language && here) image->Sprite = info.sprite;
    }
}

void SimpleTextFontSizeManager::OnStart() {
    for (const FontTarget& target : targets) {
        const FontSizePack& pack = GameSetting::IsTouchMode() ? target.TouchModePack : target.ConsoleModePack;
        if (pack.FontSize > 0) target.target->Size = pack.FontSize;
        if (pack.FontMin > 0) target.target->MinSize = pack.FontMin;
        if (pack.FontMax > 0) target.target->MaxSize = pack.FontMax;
    }
}
