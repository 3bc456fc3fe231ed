// Shows a training card: its picture, its name, and in a few words what it does.
#pragma once

#include "engine/objects/object.h"

class Image;
class Text;
namespace IkuseiCardList {
struct SimpleCard;
}

class CardFace : public Component {
public:
    Ref<Image> Picture;
    Ref<Text> Name, Effect;

    void Show(const IkuseiCardList::SimpleCard& card);
};
