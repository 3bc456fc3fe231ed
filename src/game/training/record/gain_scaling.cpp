/*
 * Combines a square's magnification, a present's boost and the double card into one set of
 * factors. Each factory pairs the caller's magnification with its own kind of present, and the
 * result multiplies either a single number or a whole set of gains.
 */
#include "game/training/record/gain_scaling.h"

#include "game/training/events/event_property_data.h"
#include "game/training/record/character_ikusei_data.h"

GainFactors GainFactors::OfEventSquare(const CharacterIkuseiData& character, float magnification) {
    return {magnification, character.CharacterIkuseiPresent.EventBoost, character.CardLog.IsDoubleEffect};
}

GainFactors GainFactors::OfFriendSquare(const CharacterIkuseiData& character, float magnification) {
    return {magnification, character.CharacterIkuseiPresent.FriendBoost, character.CardLog.IsDoubleEffect};
}

float GainFactors::Product() const {
    float product = magnification;
    if (presentBoost > 0) product *= presentBoost;
    return doubled ? product * 2 : product;
}

// Fractions are lost between factors, so this can give less than Product: a gain of 5 with 1.5 and
// 1.5 goes 7, then 10, while 5 * 2.25 is 11.
EventPropertyData GainFactors::Scale(EventPropertyData gain) const {
    gain.Multiply(magnification);
    if (presentBoost > 0) gain.Multiply(presentBoost);
    if (doubled) gain.Multiply(2);
    return gain;
}
