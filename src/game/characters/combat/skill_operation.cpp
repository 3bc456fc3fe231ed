/*
 * Turns the text of an operation into steps and runs them on a SkillCalculate. Of keeps one parsed
 * operation for each text and pair of values; the constructor splits the text at the slashes, and
 * ReadPart and its helpers match each part to a function of SkillSteps. Reading does not throw for
 * a part it can't make out: the first problem is kept as the complaint, and a bad number also
 * marks its step. DoCalculateResult throws when it reaches a marked step, and ends early at a
 * condition that fails.
 */
#include "game/characters/combat/skill_operation.h"

#include <deque>
#include <unordered_map>

#include "core/util/text.h"
#include "game/characters/combat/combat_log.h"
#include "game/characters/combat/skill_steps.h"

namespace {

bool Has(std::string_view text, std::string_view part) { return text.find(part) != text.npos; }
// Without the mark both helpers return the whole text: find gives npos, which substr takes as "to
// the end", and rfind's npos plus 1 wraps to 0.
std::string_view Before(std::string_view text, char mark) { return text.substr(0, text.find(mark)); }
std::string_view AfterLast(std::string_view text, char mark) { return text.substr(text.rfind(mark) + 1); }

// From "1.5Return_Int=Set_Str_Power" this takes "Str_Power", and LeadingNumber takes "1.5".
std::string NameOf(std::string_view part) { return Replace(std::string(AfterLast(part, '=')), "Set_", ""); }
std::string WithoutReturn(std::string_view text) { return Replace(std::string(text), "Return_Int", ""); }
std::string LeadingNumber(std::string_view part) { return WithoutReturn(Before(part, '=')); }

std::string FilledIn(const std::string& text, float value1, float value2) {
    return Replace(Replace(text, "<value1>", fmt::format("{}", value1)), "<value2>", fmt::format("{}", value2));
}

}  // namespace

const SkillOperation& SkillOperation::Of(const std::string& text, float value1, float value2) {
    struct Level {
        float value1, value2;
        SkillOperation operation;
    };
    // A deque keeps references to its elements valid when it grows at the end, and the map does
    // not move its values on a rehash. Callers hold on to these references, so a vector would not
    // do.
    static std::unordered_map<std::string, std::deque<Level>> known;

    std::deque<Level>& levels = known[text];
    for (const Level& level : levels) {
        if (level.value1 == value1 && level.value2 == value2) return level.operation;
    }
    levels.push_back({value1, value2, SkillOperation(FilledIn(text, value1, value2))});
    return levels.back().operation;
}

SkillOperation::SkillOperation(std::string written) : text(std::move(written)) {
    if (text.empty()) return;
    // Cut at the first '=' of the whole text: "3Return_Int=..." gives 3, while a text that opens
    // with a request gives no number. That is no error until HitCount is asked.
    hitCount = ParseNumber<int>(LeadingNumber(text));
    const auto parts = Split(text, "/");
    for (const std::string_view part : parts) {
        // A part that stands alone is not read as a request, a weak attack or a hit count, as
        // there is nothing behind it to govern.
        steps.push_back(ReadPart(part, parts.size() == 1));
        steps.back().text = part;
    }
}

void SkillOperation::DoCalculateResult(SkillCalculate& action) const {
    if (!text.empty()) TraceCombat("{}", text);
    for (const SkillStep& step : steps) {
        if (steps.size() > 1) TraceCombat("{}", step.text);
        // Checked in turn, so a bad number behind a failed condition is never reached.
        if (step.unreadable) throw std::runtime_error(fmt::format("the operation {} can't be read", step.text));
        if (step.condition && !step.condition(action, step)) return;
        if (step.action) step.action(action, step);
    }
}

int SkillOperation::HitCount() const {
    if (!hitCount) throw std::runtime_error(fmt::format("the operation {} does not begin with its hits", text));
    return *hitCount;
}

SkillStep SkillOperation::ReadPart(std::string_view part, bool isAlone) {
    SkillStep step;
    if (!isAlone && Has(part, "Request")) {
        if (AfterLast(part, '_') == "FULLHP") step.condition = SkillSteps::IsAtFullHp;
        if (!step.condition) Complain(fmt::format("{} asks for nothing", part));
    } else if (!isAlone && Has(part, "WeakAttack")) {
        // The number stands behind the first '=': "WeakAttack=30" gives 30.
        const std::string_view behind = Has(part, "=") ? part.substr(part.find('=') + 1) : "";
        step.condition = SkillSteps::RollFaint;
        step.value = Number<float>(LeadingNumber(behind), step);
    } else if (!isAlone && Has(part, "AttackTimes")) {
        // The count was already read by the constructor, so the step stays empty and does nothing
        // when run.
        if (!hitCount) Complain(fmt::format("{} must stand first, with a whole number", part));
    } else if (Has(part, "EffectTime")) {
        step.action = SkillSteps::SetTurns;
        step.number = Number<int>(AfterLast(part, '='), step);
    } else {
        return CheckMethod(part);
    }
    return step;
}

SkillStep SkillOperation::CheckMethod(std::string_view part) {
    SkillStep step;
    // The order matters. A chance is written with an 'x' too and would otherwise be read as
    // scaled, and the bare "R" comes last because any "Return_Int" contains one.
    if (Has(part, "Return_Bool")) {
        step = ReadChance(part);
    } else if (part.starts_with('R')) {
        step = ReadNamed(part);
    } else if (Has(part, "x")) {
        step = ReadScaled(part);
    } else if (Has(part, "R")) {
        step = ReadValue(part);
    }
    if (!step.action) {
        Complain(fmt::format("\"{}\" names nothing", part));
        // An unknown name behind a chance still gets an action, with its percentage kept; other
        // unknown names leave the step without one.
        if (Has(part, "Return_Bool")) step.action = SkillSteps::RollInVain;
    }
    return step;
}

SkillStep SkillOperation::ReadChance(std::string_view part) {
    SkillStep step{.action = SkillSteps::FindChance(NameOf(part))};
    // "30xReturn_Bool=Set_POISON" gives 30 and the name "POISON". Without an 'x' the whole part is
    // tried as a number.
    step.number = Number<int>(Before(part, 'x'), step);
    return step;
}

SkillStep SkillOperation::ReadScaled(std::string_view part) {
    const auto pieces = Split(part, "x");
    SkillStep step{.action = SkillSteps::FindScaled(pieces.front())};
    step.value = Number<float>(LeadingNumber(pieces.back()), step);
    // For HP the second piece is the share and the last the value: "Hpx0.5x2Return_Int" gives 0.5
    // and 2. With two pieces both come from the same one.
    if (pieces.front() == "SelfHp" || pieces.front() == "Hp") step.share = Number<float>(pieces[1], step);
    return step;
}

SkillStep SkillOperation::ReadValue(std::string_view part) {
    SkillStep step{.action = SkillSteps::FindValue(NameOf(part))};
    step.value = Number<float>(LeadingNumber(part), step);
    return step;
}

SkillStep SkillOperation::ReadNamed(std::string_view part) {
    // Statuses are tried before removals, so a name found in both gives the status. If nothing
    // fits, the null action makes CheckMethod complain.
    if (const StatusEffectKind kind = FindStatusEffectKind(part); kind != StatusEffectKind{})
        return {.action = SkillSteps::GiveStatus, .number = static_cast<int>(kind)};
    const std::string name = NameOf(part);
    if (const auto removal = EnumValue<QavIkuseiEnums::EffectRemove>(name))
        return {.action = SkillSteps::AskForRemoval, .number = static_cast<int>(*removal)};
    return {.action = name == "CallHelp" ? SkillSteps::CallHelp : nullptr};
}

template <class T>
T SkillOperation::Number(std::string_view written, SkillStep& step) {
    if (const auto number = ParseNumber<T>(written)) return *number;
    // The 0 returned below is never used as a real value, because the mark makes DoCalculateResult
    // throw first.
    step.unreadable = true;
    Complain(fmt::format("\"{}\" is no {}", written, std::is_integral_v<T> ? "whole number" : "number"));
    return 0;
}

void SkillOperation::Complain(std::string what) {
    // Later complaints are dropped, so the text names the first trouble.
    if (complaint.empty()) complaint = std::move(what);
}

StatusEffectKind FindStatusEffectKind(std::string_view operation) {
    if (!operation.starts_with('R')) return {};
    const std::string name = NameOf(operation);
    // Tries each value up to and including the maximum. No match returns the zero value, so
    // ReadNamed can't tell a match on 0 from none.
    for (int value = 0; value <= static_cast<int>(StatusEffectKind::STATUS_EFFECT_KIND_ID_MAX); ++value) {
        const auto kind = static_cast<StatusEffectKind>(value);
        if (StatusWord(kind) == name) return kind;
    }
    return {};
}
