// Who appears in the stories. An entry of their list is `ID NUMBER [DROP]`, with the name below it.
#pragma once

#include <map>

#include "story/source.h"

namespace Story {

struct Person {
    std::string id;  // as stories write it
    int number = 0;  // as the game knows them
    float drop = 0;  // how much lower than most they carry their head
    Texts name;
};

using People = std::map<std::string, Person, std::less<>>;

// With "main" for the trainee, who is the one with the lowest number until `CastTrainee` says otherwise.
People ReadPeople(std::string_view text, const std::string& file);

// Nobody meets themselves: a trainee who has another part in the story gets a stand-in, as does an unknown one.
void CastTrainee(People& people, int number, const std::vector<Entry>& story);

}  // namespace Story
