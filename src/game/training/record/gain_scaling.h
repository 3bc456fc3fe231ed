// What an event gives grows with the card's rarity, with a present and with the double card.
#pragma once

class CharacterIkuseiData;
struct EventPropertyData;

struct GainFactors {
    float magnification = 1;  // of the square
    float presentBoost = 0;   // counts when above 0
    bool doubled = false;

    static GainFactors OfEventSquare(const CharacterIkuseiData& character, float magnification);
    static GainFactors OfFriendSquare(const CharacterIkuseiData& character, float magnification);

    float Product() const;                                  // for a gain that is rounded down once
    EventPropertyData Scale(EventPropertyData gain) const;  // rounds down after each factor
};
