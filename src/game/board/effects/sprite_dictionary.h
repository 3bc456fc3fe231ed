// Which cells of a pawn's sheet make up each of its motions.
#pragma once

#include <map>
#include <memory>
#include <vector>

#include "engine/objects/math.h"

class Texture;

enum class CharacterAnimactionStates { Non, Idle, MovingUp, MovingDown, MovingLeft, MovingRight, Happy, Sad };

class SpriteDictionary {
public:
    explicit SpriteDictionary(std::shared_ptr<Texture> sheet) : _source(std::move(sheet)) {}
    virtual ~SpriteDictionary() = default;

    bool isInit = false;

    virtual void CreateSprite() = 0;
    // The lower left corners of its cells, from 0 to 1 in the sheet.
    const std::vector<Vector2>& GetTexture2DsByAnimationState(CharacterAnimactionStates state) const {
        return texture2dDictionary.at(state);
    }

protected:
    std::map<CharacterAnimactionStates, std::vector<Vector2>> texture2dDictionary;
    std::shared_ptr<Texture> _source;
};

class Sprite4_x_4 : public SpriteDictionary {
public:
    using SpriteDictionary::SpriteDictionary;

    void CreateSprite() override;
};
