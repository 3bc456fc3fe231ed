// Who made the game: a list of the cast and one of the staff, each as one text per language.
#pragma once

#include "ui/texts/common_text_manager.h"

class CreditCommonTextManager : public DataConvertBase<CreditCommonTextManager> {
public:
    static const std::string& getCaster(LanguageKey language = CommonTextManager::CurrentUseLanguage);
    static const std::string& getStaff(LanguageKey language = CommonTextManager::CurrentUseLanguage);

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    using Texts = std::array<std::string, 3>;  // by language
    static Texts ReadList(const SheetTable& table);

    Texts caster, staff;
};
