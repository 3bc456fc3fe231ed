// A whole number in digits that are pictures.
#pragma once

#include "engine/objects/object.h"

class Image;
class Sprite;

class ImageNumber : public Component {
public:
    bool HideZero = false;  // places before the first digit stay empty
    // The places, of which the last has the units, and the pictures of 0 to 9
    std::vector<Ref<Image>> Images;
    std::vector<std::shared_ptr<Sprite>> NumberImages;

    void SetNumber(int num);
    // For places of which the first has the units. `HideZero` then hides every nought but that one. Nothing calls it.
    void SetImageNumberAll(int num);

    void Show() { GetObject().SetActive(true); }
    void Hide() { GetObject().SetActive(false); }
};
