// What somebody in front of the screen sees there.
#pragma once

#include <stdexcept>
#include <string>
#include <vector>

#include "engine/objects/object.h"

class Text;

// What was asked for can't be done now.
class NotYet : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

namespace Onlooker {

// An active object by name or path. "Row#2" is the second of that name, "Row#2/Price" a Price below it.
Ref<Object> Find(std::string_view path);
// The same, or for "Browser.Back" the button whose click calls that. NotYet when there is none.
Ref<Object> Need(std::string_view name);

// The pixel on which a player would press: in the middle, or where else something of it is seen. NotYet when it can't
// be pressed.
Vector2 PlaceOf(const Object& object);
Vector2 PlaceOf(std::string_view name);  // of the first of that name that can be pressed

std::vector<Ref<Text>> VisibleLabels();
std::vector<std::string> VisibleWords();  // of those labels, and of the story library's texts
std::string Shown(const Text& label);     // as a player reads it: without tags, in one line

std::string Survey();  // controls, labels and waiting routines, for whoever must find out what went wrong

}  // namespace Onlooker
