// The words after a command's name, taken one by one. A word that is wrong, missing or left over is the story's
// mistake.
#pragma once

#include <set>
#include <span>

#include "story/people.h"

namespace Story {

class Arguments {
public:
    Arguments(const Entry& entry, const std::string& file, const People& people)
        : entry(entry), file(file), people(people) {}

    bool IsAtEnd() const { return next == entry.words.size(); }
    bool Takes(std::string_view word);  // if it is the next one

    // `what` names it in a complaint: "a picture".
    std::string Word(std::string_view what);
    size_t OneOf(std::string_view what, std::span<const std::string_view> names);  // its place among them
    float Number(std::string_view what, float least, float most);
    float Seconds(float otherwise);  // may be left out at the end
    uint32_t Ink();                  // by its name, or RRGGBB, or RRGGBBAA
    const Person& Who();
    const Story::Texts& Texts();  // below the command

    // The archive is open from the story's beginning to its end. A folder sample/pack/Android/all/story/NAME is the
    // archive "story/NAME"; map/xqc_dependency.txt may list others.
    std::string Needs(std::string archive);

    [[noreturn]] void Refuse(std::string reason) const;
    void ExpectEnd() const;

    std::set<std::string> Archives;

private:
    const Entry& entry;
    const std::string& file;
    const People& people;
    size_t next = 1;
    bool areTextsTaken = false;
};

}  // namespace Story
