// The picture of each training card. They come and go with the board's scene.
#pragma once

#include "engine/objects/object.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Sprite;

class CardPictures : public Component {
public:
    static inline Ref<CardPictures> Instance;

    std::vector<std::shared_ptr<Sprite>> Sprites;  // by the card's number

    void OnWake() override { Instance = this; }
};

std::shared_ptr<Sprite> CardPicture(QavIkuseiEnums::Card card);  // none outside a run
