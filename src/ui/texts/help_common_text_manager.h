// The pages of help about training, battles and the shops.
#pragma once

#include "ui/texts/common_text_manager.h"

enum class HelpLanguageDataGroup { IkuseiHelp, BattleHelp, KoubaibuHelp };

class HelpCommonTextManager : public DataConvertBase<HelpCommonTextManager> {
public:
    // In the current language. A missing key shows itself.
    static std::string GetLanguageDataByGroupAndKey(HelpLanguageDataGroup group, const std::string& key);

    // The pages in their order.
    static std::vector<std::string> GetAllIkuseiHelpKeys();
    static std::vector<std::string> GetAllBattleHelpDicKeys();
    static std::vector<std::string> GetAllKoubaibuHelpDicKeys();

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    struct Page {
        std::string key;
        std::array<std::string, 3> texts;  // by language
    };
    static std::vector<std::string> KeysOf(HelpLanguageDataGroup group);

    std::array<std::vector<Page>, 3> groups;
};
