/*
 * Reads the list of people into a map by their ids and keeps a copy of one of them under "main".
 * ReadPeople casts a first one, and CastTrainee can replace the copy for each story without
 * changing the listed people.
 */
#include "story/people.h"

#include <algorithm>

namespace Story {
namespace {

constexpr auto trainee = "main";

}  // namespace

People ReadPeople(std::string_view text, const std::string& file) {
    People people;
    for (const Entry& entry : ReadEntries(text, file)) {
        const auto& words = entry.words;
        const int number = words.size() == 2 || words.size() == 3 ? ReadNumber<int>(words[1]).value_or(0) : 0;
        // A missing drop is 0, but one that can't be read is refused.
        const auto drop = words.size() == 3 ? ReadNumber<int>(words[2]) : 0;
        if (number < 1 || !drop || !entry.HasTexts()) {
            throw SourceError(file, entry.line, "a person has a name, a number and texts");
        }
        const Person person{words[0], number, static_cast<float>(*drop), entry.texts};
        if (person.id == trainee || !people.emplace(person.id, person).second) {
            throw SourceError(file, entry.line, "the name " + person.id + " is taken");
        }
    }
    CastTrainee(people, 0, {});
    return people;
}

void CastTrainee(People& people, int number, const std::vector<Entry>& story) {
    const auto hasPart = [&](const Person& person) {
        return std::ranges::any_of(
            story, [&](const Entry& entry) { return entry.words.size() > 1 && entry.words[1] == person.id; });
    };
    // The wanted number comes first, then the lowest: of 1, 4 and 7 with 4 wanted, 4 wins, or 1 if
    // 4 has a part.
    const auto rank = [&](const Person& person) { return std::pair(person.number != number, person.number); };
    const Person* best = nullptr;
    for (const auto& [id, person] : people) {
        if (id != trainee && (!best || rank(person) < rank(*best)) && !hasPart(person)) best = &person;
    }
    // If everybody has a part, the former "main" stays.
    if (best) people[trainee] = *best;
}

}  // namespace Story
