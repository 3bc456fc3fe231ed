#include "ui/texts/phrase.h"

#include "core/util/text.h"

std::string FillIn(std::string text, std::initializer_list<Blank> blanks) {
    for (const Blank& blank : blanks) text = Replace(std::move(text), "${" + blank.name + "}", blank.value);
    return text;
}

std::string Phrase(LanguageDataGroup group, const std::string& key, std::initializer_list<Blank> blanks) {
    return FillIn(CommonTextManager::GetLanguageDataByGroupAndKey(group, key), blanks);
}

std::string Phrase(const std::string& key, std::initializer_list<Blank> blanks) {
    return Phrase(LanguageDataGroup::IkuseiAll, key, blanks);
}
