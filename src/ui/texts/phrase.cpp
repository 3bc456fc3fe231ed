/*
 * Fetches a text by group and key, puts values in place of its "${name}" blanks, and warns about a
 * blank that is left over.
 */
#include "ui/texts/phrase.h"

#include "core/util/text.h"

std::string FillIn(std::string text, std::initializer_list<Blank> blanks) {
    // Each blank works on the result of the one before, so a value that itself contains a later
    // blank's "${name}" gets filled in too.
    for (const Blank& blank : blanks) text = Replace(std::move(text), "${" + blank.name + "}", blank.value);
    return text;
}

std::string Phrase(LanguageDataGroup group, const std::string& key, std::initializer_list<Blank> blanks) {
    std::string text = FillIn(CommonTextManager::GetLanguageDataByGroupAndKey(group, key), blanks);
    if (const size_t left = text.find("${"); left != text.npos) {
        // Skips the "${" and cuts at the brace: "${masu_name} stops" is reported as "masu_name".
        const std::string blank = text.substr(left + 2);
        CommonTextManager::WarnOnce(
            fmt::format("nothing fills in \"{}\" in the text {}", blank.substr(0, blank.find('}')), key));
    }
    return text;
}

std::string Phrase(const std::string& key, std::initializer_list<Blank> blanks) {
    return Phrase(LanguageDataGroup::IkuseiAll, key, blanks);
}
