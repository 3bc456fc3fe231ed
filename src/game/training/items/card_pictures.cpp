/*
 * Finds a card's picture by using its number as the index into the scene's list; a number past the
 * end gives none.
 */
#include "game/training/items/card_pictures.h"

#include "engine/draw/sprite.h"
#include "engine/objects/type.h"

DESCRIBE(CardPictures) {
    c.Base<Component>();
    c.Field("Sprites", &CardPictures::Sprites);
}

std::shared_ptr<Sprite> CardPicture(QavIkuseiEnums::Card card) {
    const auto pictures = CardPictures::Instance;
    const auto number = static_cast<size_t>(card);
    return pictures && number < pictures->Sprites.size() ? pictures->Sprites[number] : nullptr;
}
