// Attack and defence of a character in a run: its best stat and its weapon, and its armour.
#pragma once

class CharacterIkuseiData;

struct FightingFigures {
    int Atk = 0;
    int Def = 0;
    bool IsAtkTmpUp = false;  // a card or the inclination raises it for this turn
    bool IsDefTmpUp = false;
};

FightingFigures PlainFigures(const CharacterIkuseiData& character);   // as shops compare them: without boosts
FightingFigures BoardFigures(const CharacterIkuseiData& character);   // as the board shows them: boosts need the item
FightingFigures BattleFigures(const CharacterIkuseiData& character);  // as it fights
