// How the tower's screens show trained characters: as a face, as a whole party, and with all their numbers.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/stats/character_list.h"
#include "ui/texts/common_text_manager.h"

class CharacterIkuseiData;
class InclinationTag;

std::string NameOf(const CharacterList& character);

// A face on the ground of its inclination.
class MemberFace : public Component {
public:
    Ref<Image> CharacterImg;
    std::vector<std::shared_ptr<Sprite>> TeamMemberBG;  // by inclination; the first is that of an empty place

    void Show(const CharacterList* character);  // or nobody
};

// The selected party: its number, its combat power and, where the template has them, its faces.
class PartyPanel : public Component {
public:
    Ref<Text> TeamPage, BattleValue;
    std::vector<Ref<MemberFace>> TeamMember;

    void ShowTeam();
    void ChangeTeam(int movePage);
};

class CharacterStatusPanel : public Component {
public:
    Ref<Object> Person;  // all that needs somebody to be shown
    Ref<Image> CharacterImg, Background, RareBG, Rare;
    Ref<Text> Name, CharacterTitle, Lv;
    Ref<InclinationTag> Type;
    std::vector<Ref<Text>> parameter;  // HP, combat power, first CP, CP recovery, and the six stats

    std::vector<Color> TypeColors;                     // by inclination
    std::vector<std::shared_ptr<Sprite>> NRareBG;      // the same, for rarity N
    std::vector<std::shared_ptr<Sprite>> OtherRareBG;  // by rarity, from R
    std::vector<std::shared_ptr<Sprite>> RareSprite;   // by rarity

    bool IsBrief = false;  // the short name, and the level as "LV42" in place of "Lv 42"

    void SetPanel(const CharacterIkuseiData* member);  // or nobody

private:
    void SetPortrait(const CharacterList& character);
    void SetProperty(const CharacterIkuseiData& member);

    std::string portraitShown;  // the name of that card's save
};
