// A small plate in an inclination's ink, with its sign and its name.
#pragma once

#include "engine/objects/component.h"
#include "engine/objects/math.h"
#include "game/characters/stats/qav_ikusei_enums.h"

class Image;
class Sprite;
class Text;

class InclinationTag : public Component {
public:
    // By inclination.
    std::vector<std::shared_ptr<Sprite>> TypeBackgrounds, TypeMiniIcons;
    std::vector<Color> TypeInks;

    Ref<Image> TypeBackground, CardTypeIcon;
    Ref<Text> CardTypeName;

    void Show(QavIkuseiEnums::InclinationType inclination);
};
