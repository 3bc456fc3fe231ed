// Texts in the languages of the game: tables, credits, help, and the choice of the language itself.
#include <gtest/gtest.h>

#include "core/game_setting.h"
#include "engine/objects/world.h"
#include "save/simple_save_text_file.h"
#include "tests/caught_log.h"
#include "ui/texts/credit_common_text_manager.h"
#include "ui/texts/help_common_text_manager.h"
#include "ui/texts/phrase.h"
#include "ui/unused/text_marker.h"

#include "ui/texts/font_looks.h"

namespace {

// Feeds sheets to the text managers as plain strings and asks for texts through their static
// methods. The tables are static too and would outlive the manager object, so they are cleared
// after each test along with the world.
class TextsTest : public testing::Test {
protected:
    void TearDown() override {
        World::Clear();
        CommonTextManager::ClearAllData();
    }

    template <class T>
    static T& Make(const std::vector<std::string>& tables) {
        // Created inactive, so that SkipDownload is set before the manager wakes; the tables then
        // come from DataProcess alone. Their place in the list decides which group they fill.
        T& manager = *Object::Create("Texts", nullptr, false)->Add<T>();
        manager.SkipDownload = true;
        manager.GetObject().SetActive(true);
        std::vector<SheetTable> sheet;
        for (const auto& text : tables) sheet.push_back({.file = "sheet", .text = text});
        manager.DataProcess(sheet);
        return manager;
    }
};

TEST_F(TextsTest, ByGroupAndKeyInTheCurrentLanguage) {
    // The position is the group: 0 holds names, 2 descriptions and 10 the general texts, so eleven
    // tables are needed even though most stay empty. A row is the key, then Japanese, English and
    // Chinese.
    std::vector<std::string> tables(11);
    tables[0] = "Runa,ルナ,Runa,露娜";
    // Quotes keep commas inside one cell. After C++ unescaping the cell holds two backslashes and
    // an n, which must come out as a single line break.
    tables[2] = "Runa,\"灯台\\\\nの子\",\"Keeps, and loses, things\",x";
    tables[10] = "yes,はい,Yes,是\n";
    Make<CommonTextManager>(tables);
    CommonTextManager::CurrentUseLanguage = LanguageKey::US;
    const auto text = [](LanguageDataGroup group, const char* key) {
        return CommonTextManager::GetLanguageDataByGroupAndKey(group, key);
    };
    EXPECT_EQ(text(LanguageDataGroup::CharacterName, "Runa"), "Runa");
    EXPECT_EQ(text(LanguageDataGroup::CharacterInfo, "Runa"), "Keeps, and loses, things");
    EXPECT_EQ(text(LanguageDataGroup::IkuseiAll, "yes"), "Yes");
    // A key without a text is shown itself, so a gap stays visible on screen; an empty key gives
    // an empty text.
    EXPECT_EQ(text(LanguageDataGroup::IkuseiAll, "nothing"), "nothing");
    EXPECT_EQ(text(LanguageDataGroup::IkuseiAll, ""), "");
    // A language passed in goes before the current one, which is English at this point.
    EXPECT_EQ(CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::IkuseiAll, "yes", LanguageKey::ZH),
              "是");
    CommonTextManager::CurrentUseLanguage = LanguageKey::JP;
    EXPECT_EQ(text(LanguageDataGroup::CharacterInfo, "Runa"), "灯台\nの子");
}

TEST_F(TextsTest, WhatAnAuthorForgotIsToldOnce) {
    std::vector<std::string> tables(11);
    tables[10] = "price,${coin}枚で${ware},${coin} coins for ${ware},${coin}枚換${ware}";
    Make<CommonTextManager>(tables);
    CaughtLog log;
    // The second round asks for the same things again and must add no warning to the three of the
    // first.
    for (int i = 0; i < 2; ++i) {
        EXPECT_EQ(Phrase("prize"), "prize");
        // The value is called "coins" but the text asks for coin, so that place stays as written
        // while ware is filled in.
        EXPECT_EQ(Phrase("price", {{"coins", 3}, {"ware", "灯"}}), "${coin}枚で灯");
        // Only the warning matters here, so the returned line is dropped.
        CommonTextManager::GetCharaSerif("Runa", 3);
    }
    EXPECT_EQ(log.Take(), (CaughtLog::Lines{"warning: there is no text prize in the group IkuseiAll",
                                            "warning: nothing fills in \"coin\" in the text price",
                                            "warning: there is no card line Runa_U"}));
}

TEST_F(TextsTest, TheLanguageIsRemembered) {
    const struct {
        const char* stored;
        LanguageKey language;
    } cases[] = {
        {R"({"InitializeLanguage":0,"CurrentUseLanguage":2})", LanguageKey::ZH},
        {"2", LanguageKey::ZH},  // as older versions stored it
        {R"({"InitializeLanguage":0,"CurrentUseLanguage":7})", GameSetting::PlatformSystemLanguageKey()},
        {"broken", GameSetting::PlatformSystemLanguageKey()},
    };
    auto& texts = Make<CommonTextManager>({});
    for (const auto& c : cases) {
        SCOPED_TRACE(c.stored);
        SimpleSaveTextFile::StockTextInMemory(CommonTextManager::SaveDataName, c.stored);
        // The second start reads whatever the first one left in the store, so a bare number or a
        // broken text has to lead to the same language again.
        for (int start = 0; start < 2; ++start) {
            // Reset before loading, so that a result left over from the previous round cannot pass
            // for a loaded one.
            CommonTextManager::CurrentUseLanguage = LanguageKey::JP;
            texts.LoadLanguageSetting();
            EXPECT_EQ(CommonTextManager::CurrentUseLanguage, c.language);
        }
    }
}

TEST_F(TextsTest, CreditsAreOneTextPerLanguage) {
    const std::string header = "name,…\n";
    // After the key come four groups of three cells: Japanese, English, Chinese and phone. Each
    // group is heading, name and something extra.
    const std::string cast = header +
                             "a,役,,,Bell,Tavenrok,,钟,,,Phone,,\n"   // a heading hides the name
                             "b,,ルナ,,,Runa,,,,,,,\n"                // a name alone is indented
                             "c,,,,,,\"with a <comma>lamp\",,,,,,\n"  // only something extra
                             "d,,,,,,,,,,,,\n"                        // a blank line
                             "e,終,,完,End<dotcomma>,,now,,,,,,\n"
                             "f,,,,,,,,,,,,";
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    Make<CreditCommonTextManager>({cast, header + "a,絵,,,Art,,,画,,,,,"});
    // Row c has only an extra, so its line begins with the separating comma. In row e "End.,"
    // meets the empty name and "now", which gives "End.,,now". The blank line d stays, while the
    // blank row f at the end is dropped.
    EXPECT_EQ(CreditCommonTextManager::getCaster(LanguageKey::US), "Bell\n Runa\n,with a ,lamp\n\nEnd.,,now");
    // Without an argument the Japanese cells are used. Row c has none of them, so it becomes a
    // second blank line.
    EXPECT_EQ(CreditCommonTextManager::getCaster(), "役\n ルナ\n\n\n終,完");
    EXPECT_EQ(CreditCommonTextManager::getStaff(LanguageKey::ZH), "画");

    GameSetting::CurrentPlatformCache = RunPlatform::IPhone;
    Make<CreditCommonTextManager>({cast});
    // On this platform the fourth group replaces that of the language asked for. Only row a has
    // anything in it, and the blank rest is cut off.
    EXPECT_EQ(CreditCommonTextManager::getCaster(LanguageKey::US), "Phone");
}

TEST_F(TextsTest, HelpHasPagesInOrder) {
    const std::string header = "key,jp,en,zh\n";
    Make<HelpCommonTextManager>(
        {header +
             "ikusei_help02,a<comma>b,a<comma>b,c\nikusei_help01, x\\ny ,<double-quotation>y<double-quotation>,z\n",
         header + "battle_help01,a,b,c\nbattle_help02,a,b,c\nbattle_help12,a,b,c\nbattle_help03,a,b,c", header});
    const auto help = [](const char* key) {
        return HelpCommonTextManager::GetLanguageDataByGroupAndKey(HelpLanguageDataGroup::IkuseiHelp, key);
    };
    // The order is that of the sheet, not of the numbers: help02 stands first there.
    EXPECT_EQ(HelpCommonTextManager::GetAllIkuseiHelpKeys(),
              (std::vector<std::string>{"ikusei_help02", "ikusei_help01"}));
    // The spaces around the cell are trimmed and the written \n becomes a line break.
    EXPECT_EQ(help("ikusei_help01"), "x\ny");
    // The comma mark is left alone in Japanese, but in English it turns into a comma and a space,
    // as checked below.
    EXPECT_EQ(help("ikusei_help02"), "a<comma>b");
    EXPECT_EQ(help("ikusei_help99"), "ikusei_help99");
    CommonTextManager::CurrentUseLanguage = LanguageKey::US;
    EXPECT_EQ(help("ikusei_help01"), "\"y\"");
    EXPECT_EQ(help("ikusei_help02"), "a, b");

    // Pages 02 and 12 take the same place in the list. Before the platform is set below, 12 is
    // shown and 02 left out; on the Windows player it is the other way round.
    EXPECT_EQ(HelpCommonTextManager::GetAllBattleHelpDicKeys(),
              (std::vector<std::string>{"battle_help01", "battle_help12", "battle_help03"}));
    GameSetting::CurrentPlatformCache = RunPlatform::WindowsPlayer;
    EXPECT_EQ(HelpCommonTextManager::GetAllBattleHelpDicKeys(),
              (std::vector<std::string>{"battle_help01", "battle_help02", "battle_help03"}));
}

TEST_F(TextsTest, MarkersTakeValues) {
    const auto marker = Game::Marker::T("{0} of {1}").Format(3);
    // Format returns a new marker and leaves the old one as it was, so marker still holds one
    // value of two on the next line. With a value missing the whole text stays raw, even the place
    // that could be filled.
    EXPECT_EQ(marker.Format("five").Text(), "3 of five");
    EXPECT_EQ(marker.Text(), "{0} of {1}");  // a value is missing
    EXPECT_EQ(Game::Marker::T("100 {").Text(), "100 {");
}

}  // namespace

TEST(TextMarker, WritesNumbersAsItsPlacesSay) {
    // The values are 7, 1234.5 and "fog". A width of 3 pads on the left and -4 on the right;
    // doubled braces stand for one brace; a number format does nothing to a string; an unknown
    // format leaves its place as written.
    const std::pair<const char*, const char*> cases[] = {
        {"{0:000}", "007"},    {"{0:D2}", "07"},    {"{1:0.##}", "1234.5"},         {"{1:N0}", "1,235"},
        {"{1:F2}", "1234.50"}, {"{0:P0}", "700 %"}, {"{0,3}|{2,-4}|", "  7|fog |"}, {"{{{2:00}}}", "{fog}"},
        {"{0:Q}", "{0:Q}"},
    };
    for (const auto& [text, shown] : cases) EXPECT_EQ(Game::Marker::T(text).Format(7, 1234.5f, "fog").Text(), shown);
}

TEST(FontLooks, ComeFromTagsAndTheirTable) {
    // 99 is the fallback handed in, not a look. The same tag can count with its CLT= prefix and be
    // unknown without it, as cltSTRONG shows.
    const std::pair<const char*, int> cases[] = {
        {"CLT=cltSTRONG", 5}, {"CLT=cltMIND", 26}, {"cltWEAK", 28}, {"cltSTRONG", 99}, {"CLT=other", 99}};
    for (const auto& [tag, look] : cases) EXPECT_EQ(TextManagerUtil::GetFontLook(tag, 99), look) << tag;
}
