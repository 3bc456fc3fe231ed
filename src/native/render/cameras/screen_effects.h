// All that the story library's renderers know of the game: it has named effects over the screen.
#pragma once

#include <string>

#include "engine/objects/entity.h"

class IScreenEffects {
public:
    static inline Ref<IScreenEffects> Current;

    virtual ~IScreenEffects() = default;

    virtual void PlayEffect(const std::string& effectName) = 0;
    virtual void PlayOnce(const std::string& effectName) = 0;
    virtual void StopEffect(const std::string& effectName) = 0;
};
