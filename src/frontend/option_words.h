// An option with a few words to choose from: the label between a row's arrows. The option store keeps the chosen one as
// its place among the words. The options show, store and reset every such row that their template has.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/object.h"

class OptionWords : public Component {
public:
    std::string Key;                 // in the option store
    std::vector<std::string> Words;  // their texts in the group OutGameAll
    int Usual = 0;                   // what is chosen at first, and after a reset

    void Next(int offset);  // from the last to the first and back
    int Chosen() const { return chosen; }

    void Read();
    void Write() const;
    void Reset() const;

private:
    void Choose(int place);

    int chosen = 0;
};
