// Lets clips and controls play sound effects by name.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/component.h"

class SimpleSEPlayer : public Component {
public:
    std::vector<std::string> RandomSeList;

    void PlaySE(std::string name);
    void ForcePlaySE(std::string name);  // also when effects are muted
    void RandomPlaySeUseSeList();
    void StopSE();  // the last of these
    void PlayDefaulSelectSe();

private:
    std::string target;
};
