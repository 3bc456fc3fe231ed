/*
 * Rolls whether a character's inclination becomes active and keeps the result for the turn and for
 * the save. Each miss adds to currentProbability, which raises the next roll, and a hit sets it
 * back to 0. CheckActiveProbability overwrites all the fields, so it must run once per turn.
 */
#include "game/training/items/ikusei_inclination_skill.h"

#include "content/sheets/game_main_parameter.h"
#include "core/json.h"
#include "engine/services/random.h"
#include "game/training/record/run_state.h"

using QavIkuseiEnums::InclinationType;

DESCRIBE(IkuseiInclinationSkill) {
    c.Field("lastActiveInclination", &IkuseiInclinationSkill::lastActiveInclination);
    c.Field("isActiveInclination", &IkuseiInclinationSkill::isActiveInclination);
    c.Field("currentProbability", &IkuseiInclinationSkill::currentProbability);
}

namespace {

struct Chance {
    int base = 0;
    int afterMiss = 0;
};

Chance ChanceOf(InclinationType type) {
    const GameMainParameter& p = GameMainParameter::Instance;
    switch (type) {
        case InclinationType::Sports:
            return {p.InclinationType_Sports_Base_Probability, p.InclinationType_Sports_Increase_Probability};
        case InclinationType::Intelligence:
            return {p.InclinationType_Intelligence_Base_Probability,
                    p.InclinationType_Intelligence_Increase_Probability};
        case InclinationType::Variety:
            return {p.InclinationType_Variety_Base_Probability, p.InclinationType_Variety_Increase_Probability};
        case InclinationType::None: break;
    }
    // None has no chance of its own, but what earlier misses have added still counts in its roll.
    return {};
}

}  // namespace

bool IkuseiInclinationSkill::CheckActiveProbability(InclinationType type) {
    const Chance chance = ChanceOf(type);
    // With a base of 10 and 5 per miss, the draw after two misses is compared with 20.
    const bool drawn = Random::Range(0, 101) < chance.base + currentProbability;
    // The switch is used up by this roll, even if sleep then prevents the hit.
    const bool forced = std::exchange(DebugHappenBaseSkill, false);
    const bool asleep = RunState::Current && RunState::Current->IsSleepByTrap();
    const bool hit = (drawn || forced) && !asleep;

    // A roll lost to sleep counts as a miss and raises the chance too.
    currentProbability = hit ? 0 : currentProbability + chance.afterMiss;
    lastActiveInclination = std::exchange(isActiveInclination, hit);
    isGiftDue = hit;
    return hit;
}

std::string IkuseiInclinationSkill::CreateSaveData() const {
    Data record = ToData(*this);
    if (isGiftDue) record.Set("isGiftDue", true);
    return WriteJson(record);
}

void IkuseiInclinationSkill::LoadData(const std::string& text) {
    if (text.empty()) return;
    const Data record = ParseJson(text);
    // A fresh value is filled and then copied over this one, so nothing of the earlier state
    // remains.
    IkuseiInclinationSkill stored;
    FromData(stored, record);
    stored.isGiftDue = record["isGiftDue"] == true;
    *this = stored;
}
