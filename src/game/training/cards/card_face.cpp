/*
 * Fills a card's face from its record; name and effect are keys into the IkuseiCard language
 * group, not the words shown.
 */
#include "game/training/cards/card_face.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "game/training/items/card_pictures.h"
#include "game/training/items/ikusei_card_list.h"
#include "ui/texts/phrase.h"

DESCRIBE(CardFace) {
    c.Base<Component>();
    c.Field("Picture", &CardFace::Picture);
    c.Field("Name", &CardFace::Name);
    c.Field("Effect", &CardFace::Effect);
}

// The three references are used without a check, so they must be bound before the first call.
void CardFace::Show(const IkuseiCardList::SimpleCard& card) {
    Picture->Sprite = CardPicture(card.m_ID);
    Name->SetText(Phrase(LanguageDataGroup::IkuseiCard, card.m_ItemName));
    Effect->SetText(Phrase(LanguageDataGroup::IkuseiCard, card.m_EffectDescription));
}
