// Which pictures a flat sprite shows. Most have the one that they name; the minigames' shaders take several.
#pragma once

#include <memory>
#include <optional>
#include <string>

#include "engine/draw/material.h"
#include "messages/sprites.h"

using ListedSprite = Msg::SpriteList::Types::SpriteInfo;

struct SpritePicture {
    std::shared_ptr<Texture> texture;  // the sprite's own, or the chief one of several
    bool isFade = false;
    bool isMissing = false;  // it names one that no open archive has, or no camera
};

// Covers what lies behind it, and names no picture of its own for that.
bool IsFade(const ListedSprite& sprite);

// Both put them into the material. With `useDummies` plain ones stand in for those that a minigame lacks.
bool TakesSeveralPictures(const std::string& shaderName);
SpritePicture SetSeveralPictures(const ListedSprite& sprite, const std::string& shaderName, bool useDummies,
                                 Material& material);
SpritePicture SetOnePicture(const ListedSprite& sprite, const std::shared_ptr<Texture>& fade, Material& material);

void SetThreshold(const ListedSprite& sprite, Material& material);

// What the camera sees whose number follows the colon in the sprite's file name. For the first camera that is its last
// capture; none while there is no capture.
std::optional<SpritePicture> CameraPictureOf(const ListedSprite& sprite);

// The catch minigame's wave and spot are not drawn: its ground reads them. Whether the sprite was one of them.
bool PassToCatchGame(const ListedSprite& sprite, const std::shared_ptr<Texture>& texture);
