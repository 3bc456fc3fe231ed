/*
 * Looks up texts by group and key and keeps track of the language they are shown in. DataProcess
 * fills one table for each sheet, then loads the stored language and picks its font. Lookups turn
 * a group into a table's index through textTables, and the language into an index among the three
 * texts of a key. Whatever changes the language through SaveLanguageSetting must call
 * CheckCurrentUsedLanguage afterwards, because saving leaves the font alone.
 */
#include "ui/texts/common_text_manager.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/draw/font.h"
#include "engine/input/input.h"
#include "engine/services/log.h"
#include "save/damaged_entry.h"
#include "save/simple_save_text_file.h"

DESCRIBE(LanguageFontSetting) {
    c.Field("Language", &LanguageFontSetting::targetLanguage);
    c.Field("Font", &LanguageFontSetting::mainFontAsset);
    c.Field("LineSpace", &LanguageFontSetting::lineSpace);
    c.Field("CharacterSpace", &LanguageFontSetting::characterSpace);
}
DESCRIBE(CommonTextManager) {
    CommonTextManager::DescribeBase(c);
    c.Field("UseAbleLanguageList", &CommonTextManager::UseAbleLanguageList);
    c.Field("AllLanguageFontSettings", &CommonTextManager::AllLanguageFontSettings);
    c.Field("OtherFontSettings", &CommonTextManager::OtherFontSettings);
}

namespace {

struct TextTable {
    LanguageDataGroup group;  // whose texts it holds
    bool lineBreaks = false;  // "\n" in them is one
};

constexpr auto CardLines = static_cast<LanguageDataGroup>(-1);  // no group has these

// In the sheet's order.
constexpr auto textTables = [] {
    using enum LanguageDataGroup;
    // An entry's position here is the index of its table, so entries and sheets must be moved
    // together. It is not the enum's value: IkuseiAll is 8 there but 10 here, because the card
    // lines and CharaWakuCardInfo stand before it.
    return std::to_array<TextTable>({
        {CharacterName},
        {CharacterNameShort},
        {CharacterInfo, true},
        {Battle, true},
        {BattleBadstatus},
        {SkillName},
        {SkillInfo, true},
        {Status},
        {CardLines},
        {CharaWakuCardInfo},
        {IkuseiAll, true},
        {IkuseiCard, true},
        {IkuseiPresent},
        {IkuseiEquip},
        {BattleItemCreation, true},
        {BattleItemName},
        {OutGameAll, true},
        {Purchase, true},
        {EnemyName},
        {Material},
        {BattleItemInfo, true},
        {MirelFollower},
        {Event},
        {GamePad},
        {WakuCardRightMark, true},
    });
}();

size_t PlaceOf(LanguageDataGroup group) {
    return static_cast<size_t>(std::ranges::find(textTables, group, &TextTable::group) - textTables.begin());
}

std::string WithLineBreaks(const std::string& text) { return Replace(text, "\\n", "\n"); }

}  // namespace

std::string CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup group, const std::string& key,
                                                            LanguageKey language) {
    const size_t place = PlaceOf(group);
    if (key.empty() || place == textTables.size()) return "";
    const Table& texts = Instance->tables[place];
    // Without a mouse this starts as not found, so the plain key is tried next, just as for a key
    // that has no mouse version.
    auto found = Input::HasMouse() ? texts.find(key + ForMouse) : texts.end();
    if (found == texts.end()) found = texts.find(key);
    if (found == texts.end()) {
        WarnOnce(fmt::format("there is no text {} in the group {}", key, EnumName(group)));
        return key;
    }
    const std::string& text = found->second[static_cast<size_t>(language)];
    return textTables[place].lineBreaks ? WithLineBreaks(text) : text;
}

bool CommonTextManager::HasText(LanguageDataGroup group, const std::string& key) {
    // Asks for exactly this key, not for its mouse version. A group outside textTables would make
    // at() throw.
    return Instance->tables.at(PlaceOf(group)).contains(key);
}

void CommonTextManager::WarnOnce(const std::string& mistake) {
    if (Instance->mistakes.insert(mistake).second) Log::Warning(mistake);
}

std::string CommonTextManager::GetCharaSerif(const std::string& name, int cardRarity) {
    // Rarities 0 to 3 become N, R, S and U, so rarity 2 looks for the name with _S behind it. Any
    // other number makes at() throw.
    const std::string key = name + "_" + std::string("NRSU").at(static_cast<size_t>(cardRarity));
    const Table& lines = Instance->tables[PlaceOf(CardLines)];
    const auto found = lines.find(key);
    if (found == lines.end()) {
        WarnOnce(fmt::format("there is no card line {}", key));
        return key;
    }
    return WithLineBreaks(found->second[static_cast<size_t>(CurrentUseLanguage)]);
}

// On her U card Vesper goes as the lamp's first apprentice, and the card plays along.
static constexpr const char *disguised = "Vesper", *disguise = "Runa";

std::string CommonTextManager::GetCharaInfo(const std::string& name, int cardRarity) {
    const Table& infos = Instance->tables[PlaceOf(LanguageDataGroup::CharacterInfo)];
    std::string key = name;
    if (cardRarity == 3) {
        const auto isOfItsUCard = [&](const auto& info) {
            const auto segments = Split(info.first, "_");
            return segments.size() > 1 && segments.back() == "U" && segments.front() == name;
        };
        // The U text is chosen only if some key begins with this name and ends in U. Otherwise the
        // ordinary text serves, or Runa's if the name is Vesper.
        if (std::ranges::any_of(infos, isOfItsUCard)) {
            key += "_U";
        } else if (name == disguised) {
            key = disguise;
        }
    }
    std::string text = GetLanguageDataByGroupAndKey(LanguageDataGroup::CharacterInfo, key);
    // The lookup has already turned the written breaks of this group into real ones; removing them
    // leaves a single line.
    std::erase(text, '\n');
    return text;
}

std::string CommonTextManager::GetCharacterNameByCheck(const std::string& name) {
    // Setting bit 0x20 turns capitals into small letters, so one range covers both. A name with a
    // digit, a space or a letter beyond ASCII is not looked up and comes back as it is.
    const bool plain =
        std::all_of(name.begin(), name.end(), [](char c) { return (c | 0x20) >= 'a' && (c | 0x20) <= 'z'; });
    if (CurrentUseLanguage == LanguageKey::US || !plain) return name;
    return GetLanguageDataByGroupAndKey(LanguageDataGroup::CharacterName, name);
}

void CommonTextManager::DataProcess(const std::vector<SheetTable>& sheet) {
    tables = {};
    CsvParser parser;
    for (size_t i = 0; i < sheet.size(); ++i) {
        if (i >= tables.size()) throw SheetError(sheet[i].file, 1, 1, "one table more than there are groups of texts");
        parser.Parse(sheet[i].text);
        int line = 0;
        for (auto& row : parser.Rows) {
            ++line;
            if (row.size() < 4)
                throw SheetError(sheet[i].file, line, int(row.size()), "expected a key and three texts");
            // A key that occurs twice in a sheet keeps the texts of its later row. Cells beyond
            // the fourth are ignored.
            tables[i][row[0]] = {std::move(row[1]), std::move(row[2]), std::move(row[3])};
        }
    }
    // The font is chosen by the language, so the language has to be loaded first.
    LoadLanguageSetting();
    CheckCurrentUsedLanguage();
}

// ---- the language

void CommonTextManager::Store() { SimpleSaveTextFile::StockTextInMemory(SaveDataName, languageSaveData.ToJson()); }

void CommonTextManager::SaveLanguageSetting(LanguageKey language) {
    languageSaveData.CurrentUseLanguage = CurrentUseLanguage = language;
    Store();
}

void CommonTextManager::SaveInitializeLanguageSetting(LanguageKey language) {
    // Has to be set before the call below, which stores the whole record.
    languageSaveData.InitializeLanguage = language;
    SaveLanguageSetting(language);
}

// Removes only the stored entry; the language in use and the record in memory stay as they are.
void CommonTextManager::ClearAllData() { SimpleSaveTextFile::DeleteStockText(SaveDataName); }

void CommonTextManager::LoadLanguageSetting() {
    if (AudioSystem::HasInstance()) AudioSystem::Instance->SetDefaultVoiceLang();
    const std::string stored = SimpleSaveTextFile::ReadTextFromMemory(SaveDataName);
    // A stored "1" is such a bare number: it becomes both the initial and the current language,
    // and the entry is rewritten as a full record.
    if (const auto number = ParseNumber<int>(stored); number && *number >= 0 && *number <= 2) {
        SaveInitializeLanguageSetting(static_cast<LanguageKey>(*number));  // as older versions stored it
    } else if (!stored.empty() && languageSaveData.TryLoadJson(stored)) {
        CurrentUseLanguage = languageSaveData.CurrentUseLanguage;
    } else {
        // Has to come before SaveLanguageSetting, which overwrites the entry of the same name. An
        // empty entry leaves nothing to keep.
        if (!stored.empty()) KeepDamagedEntry(SaveDataName, "it names no language");
        languageSaveData.CheckRegionAndReset();
        SaveLanguageSetting(languageSaveData.CurrentUseLanguage);
    }
}

void CommonTextManager::CheckCurrentUsedLanguage() {
    for (const LanguageFontSetting& setting : AllLanguageFontSettings) {
        // Without a setting for the language the former font stays; with several, the last one
        // wins.
        if (setting.targetLanguage == CurrentUseLanguage) CurrentFontSetting = setting;
    }
}

void CommonTextManager::CheckLocationId() {
    switch (GameSetting::Region) {
        case Master::Region::Asia: UseAbleLanguageList = {LanguageKey::JP, LanguageKey::ZH}; break;
        case Master::Region::NorthAmerica:
        case Master::Region::Europe: UseAbleLanguageList = {LanguageKey::US, LanguageKey::JP}; break;
        case Master::Region::Global: UseAbleLanguageList = {LanguageKey::US, LanguageKey::JP, LanguageKey::ZH}; break;
    }
    const auto& offered = UseAbleLanguageList;
    if (std::find(offered.begin(), offered.end(), CurrentUseLanguage) != offered.end()) return;
    // The region's first language replaces one that it does not offer: ZH in Europe becomes US.
    SaveLanguageSetting(offered.front());
    CheckCurrentUsedLanguage();
}
