// Who a character is and how strong: its card, name, inclination, level and stats, without equipment.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"

class CharacterIkuseiData;

class CharacterSheet : public Component {
public:
    struct StatRow {
        Ref<Text> Value;
        Ref<Image> Bar;
    };
    struct InclinationLook {
        std::string Name;  // a text key
        std::shared_ptr<Sprite> Icon;
        Color Plate, OnPlate;  // of its tag, and of the word on it
        Color OnPaper;         // of name and level
    };

    Ref<Image> CardArt;
    Ref<Text> CharacterName;
    Ref<Text> CharacterType;  // the line about it
    Ref<Image> CharacterTypeWindowBase, CharacterTypeIcon;
    Ref<Text> CharacterTypeText;
    Ref<Text> CharacterLv, CharacterHp, CharacterCp;
    Ref<Image> CharacterExp;
    std::vector<StatRow> Stats;          // STR to LCK
    std::vector<InclinationLook> Looks;  // by inclination
    Color BarColor, BestBarColor;

    void Show(const CharacterIkuseiData& character, int statLimit);

    void OnDestroy() override;

private:
    void ShowPerson(const CharacterIkuseiData& character);
};
