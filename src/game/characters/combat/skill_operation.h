// What a skill does is a text in its table: parts between slashes, taken in order. docs/battles.md lists them all.
//
//     Request_FULLHP/1.5Return_Int=Set_Str_Power/EffectTimes=4
//
// A text is read once into steps. The names that they may use, and what each does, stand in skill_steps.cpp.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/characters/combat/combat_terms.h"

class SkillCalculate;

struct SkillStep {
    using Action = void (*)(SkillCalculate& action, const SkillStep& step);
    using Condition = bool (*)(SkillCalculate& action, const SkillStep& step);

    std::string text;
    Action action = nullptr;
    Condition condition = nullptr;  // when it fails, the rest of the operation is left out
    float value = 0;
    float share = 0;  // of the HP, where a step takes some
    int number = 0;   // turns, a percentage, a kind
    bool unreadable = false;
};

class SkillOperation {
public:
    // The text with "<value1>" and "<value2>" filled in. It stays as long as the program runs.
    static const SkillOperation& Of(const std::string& text, float value1 = 0, float value2 = 0);
    explicit SkillOperation(std::string text);

    // A step that names nothing does nothing. One whose number can't be read is an error when its turn comes.
    void DoCalculateResult(SkillCalculate& action) const;

    const std::string& Text() const { return text; }
    int HitCount() const;  // the whole number that it begins with; an error without one
    const std::string& Complaint() const { return complaint; }  // about the first such step; the builder refuses it

private:
    SkillStep ReadPart(std::string_view part, bool isAlone);
    SkillStep CheckMethod(std::string_view part);
    SkillStep ReadChance(std::string_view part);
    SkillStep ReadScaled(std::string_view part);
    SkillStep ReadValue(std::string_view part);
    SkillStep ReadNamed(std::string_view part);
    template <class T>
    T Number(std::string_view written, SkillStep& step);
    void Complain(std::string what);

    std::string text;
    std::vector<SkillStep> steps;
    std::optional<int> hitCount;
    std::string complaint;
};

// The status that a text such as "Return_Int=Set_POISON" gives.
StatusEffectKind FindStatusEffectKind(std::string_view operation);
