/*
 * Splits a number into decimal digits and gives each place its digit's picture; digits that find
 * no place are dropped.
 */
#include "ui/widgets/image_number.h"

#include "engine/draw/image.h"
#include "engine/objects/type.h"

DESCRIBE(ImageNumber) {
    c.Base<Component>();
    c.Field("HideZero", &ImageNumber::HideZero);
    c.Field("Images", &ImageNumber::Images);
    c.Field("NumberImages", &ImageNumber::NumberImages);
    c.Operation("SetNumber", &ImageNumber::SetNumber);
}

void ImageNumber::SetNumber(int num) {
    bool units = true;
    for (auto place = Images.rbegin(); place != Images.rend(); ++place, num /= 10, units = false) {
        (*place)->SetSwitchedOn(num > 0 || units || !HideZero);
        (*place)->Sprite = NumberImages.at(static_cast<size_t>(num % 10));
    }
}

void ImageNumber::SetImageNumberAll(int num) {
    for (size_t place = 0; place < Images.size(); ++place, num /= 10) {
        if (HideZero && place > 0) Images[place]->GetObject().SetActive(num % 10 > 0);
        Images[place]->Sprite = NumberImages.at(static_cast<size_t>(num % 10));
    }
}
