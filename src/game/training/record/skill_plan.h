// The levels of skills that the player means to buy, and what they cost. Nothing is paid until all are learned at once.
#pragma once

#include <memory>
#include <vector>

#include "game/characters/skills/qav_character_skill.h"

class CharacterIkuseiData;

struct FragmentCost {
    int RedCost = 0, BlueCost = 0, GreenCost = 0;

    void Add(const CharacterSkillBase& level);
    bool IsAffordable() const;
    bool operator==(const FragmentCost&) const = default;
};

int SkillLimitOf(const CharacterIkuseiData& character);  // how many different skills its card's rarity allows

// A skill is named by its group: the id that its levels share.
class SkillPlan {
public:
    static constexpr int TopLevel = 10;
    enum class Raising { Done, AtTop, TooDear };

    explicit SkillPlan(std::shared_ptr<CharacterIkuseiData> character) : character(std::move(character)) {}

    static const CharacterSkillBase* LevelOf(int group, int level);  // none for 0 and beyond the top
    int LearnedLevel(int group) const;
    int PlannedLevel(int group) const;  // the learned one, where nothing is planned
    bool IsEmpty() const { return levels.empty(); }
    FragmentCost Cost() const;

    Raising Raise(int group, bool beyondMeans = false);
    bool Lower(int group);  // false at the learned level
    void Drop(int group);

    std::vector<SkillNamePack> NewSkills() const;  // each at its highest planned level
    std::vector<SkillNamePack> AllSkills() const;  // these, then the other learned ones
    bool IsOverLimit() const;
    void GiveUp(int group);  // at once, also when it is learned, and without a refund

    void Learn();  // pays, and leaves the plan empty

private:
    std::shared_ptr<CharacterIkuseiData> character;
    std::vector<const CharacterSkillBase*> levels;  // in the order of planning
};
