/*
 * Dresses a small plate for one inclination by using the enum value as an index into parallel
 * lists of backgrounds, icons, inks and names.
 */
#include "game/characters/screens/inclination_tag.h"

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "ui/texts/phrase.h"

DESCRIBE(InclinationTag) {
    c.Base<Component>();
    c.Field("TypeBackgrounds", &InclinationTag::TypeBackgrounds);
    c.Field("TypeMiniIcons", &InclinationTag::TypeMiniIcons);
    c.Field("TypeInks", &InclinationTag::TypeInks);
    c.Field("TypeBackground", &InclinationTag::TypeBackground);
    c.Field("CardTypeIcon", &InclinationTag::CardTypeIcon);
    c.Field("CardTypeName", &InclinationTag::CardTypeName);
}

void InclinationTag::Show(QavIkuseiEnums::InclinationType inclination) {
    constexpr std::array types{"", "sports", "intelli", "variety"};
    // The lists must share one order: 2 picks the third entry in each, with the name "intelli". A
    // value past the end makes at() throw.
    const auto type = static_cast<size_t>(inclination);
    TypeBackground->Sprite = TypeBackgrounds.at(type);
    CardTypeIcon->Sprite = TypeMiniIcons.at(type);
    CardTypeName->Color = TypeInks.at(type);
    CardTypeName->SetText(Phrase(types.at(type)));
}
