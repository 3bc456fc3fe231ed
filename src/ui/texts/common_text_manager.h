// Every text of the game's own screens, by group and key, in the current language; and which language that is.
#pragma once

#include <array>
#include <set>
#include <unordered_map>

#include "content/sheets/data_convert_base.h"
#include "core/master.h"
#include "save/save_records.h"

class Font;

enum class LanguageDataGroup {
    CharacterName,
    CharacterNameShort,
    CharacterInfo,
    Battle,
    BattleBadstatus,
    SkillName,
    SkillInfo,
    Status,
    IkuseiAll,
    IkuseiCard,
    IkuseiPresent,
    IkuseiEquip,
    BattleItemCreation,
    BattleItemName,
    OutGameAll,
    Purchase,
    EnemyName,
    Material,
    BattleItemInfo,
    MirelFollower,
    Event,
    GamePad,
    WakuCardRightMark,
    CharaWakuCardInfo,
};

struct LanguageFontSetting {
    LanguageKey targetLanguage = LanguageKey::JP;
    std::shared_ptr<Font> mainFontAsset;
    float lineSpace = 0;
    float characterSpace = 0;
};

class CommonTextManager : public DataConvertBase<CommonTextManager> {
public:
    static constexpr const char* SaveDataName = "GameLanaguage.dat";
    static inline LanguageKey CurrentUseLanguage = LanguageKey::JP;
    static inline LanguageSaveData languageSaveData;

    std::vector<LanguageKey> UseAbleLanguageList{LanguageKey::JP, LanguageKey::ZH};  // what the player may choose
    std::vector<LanguageFontSetting> AllLanguageFontSettings;                        // in the order of the languages
    std::vector<LanguageFontSetting> OtherFontSettings;
    LanguageFontSetting CurrentFontSetting;

    // Texts that speak of tapping have another one for whoever has a mouse, under their key with this behind it.
    static constexpr const char* ForMouse = "_mouse";

    // A missing key shows itself, and is a warning.
    static std::string GetLanguageDataByGroupAndKey(LanguageDataGroup group, const std::string& key,
                                                    LanguageKey language = CurrentUseLanguage);
    static bool HasText(LanguageDataGroup group, const std::string& key);
    static std::string GetCharaSerif(const std::string& name, int cardRarity);
    static std::string GetCharaInfo(const std::string& name, int cardRarity);
    static std::string GetCharacterNameByCheck(const std::string& name);

    static void SaveLanguageSetting(LanguageKey language);
    static void SaveInitializeLanguageSetting(LanguageKey language);
    void LoadLanguageSetting();
    void CheckCurrentUsedLanguage();  // the font follows the language
    void CheckLocationId();           // which languages this region offers
    static void ClearAllData();

    static void WarnOnce(const std::string& mistake);  // screens ask for the same text again and again

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    using Texts = std::array<std::string, 3>;  // by language
    using Table = std::unordered_map<std::string, Texts>;

    static void Store();

    std::array<Table, 25> tables;  // in the sheet's order
    std::set<std::string> mistakes;
};
