/*
 * Sorts statuses and skills for the battle rules. One table gives each status its nature and text
 * key, and the lookups by status read it through Find. Skills are told apart by parts of their
 * enum names, so renaming a skill id can change which rules apply to it.
 */
#include "game/characters/combat/combat_terms.h"

#include <algorithm>

#include "game/characters/stats/skill_id.h"

using enum StatusEffectKind;

namespace {

enum Nature { Neither, Bad, Good };

struct Status {
    StatusEffectKind kind;
    Nature nature;
    std::string_view nameKey;
};

// NONE must stay in the first row, which Find returns for an unknown kind. The other rows may
// stand in any order.
constexpr Status statuses[] = {
    {STATUS_EFFECT_KIND_ID_NONE, Neither, ""},
    {STATUS_EFFECT_KIND_ID_POISON, Bad, "NAME_001"},
    {STATUS_EFFECT_KIND_ID_KYOMU, Bad, "NAME_002"},
    {STATUS_EFFECT_KIND_ID_SLEEP, Bad, "NAME_003"},
    {STATUS_EFFECT_KIND_ID_BLIND, Bad, "NAME_004"},
    {STATUS_EFFECT_KIND_ID_CONFUSE, Bad, "NAME_005"},
    {STATUS_EFFECT_KIND_ID_CURSE, Bad, "NAME_006"},
    {STATUS_EFFECT_KIND_ID_RAKUTAN, Bad, "NAME_007"},
    {STATUS_EFFECT_KIND_ID_SOKUSHI, Bad, ""},
    {STATUS_EFFECT_KIND_ID_ABILITYDOWN, Bad, ""},
    {STATUS_EFFECT_KIND_ID_ALL_DOWN, Bad, "NAME_008"},
    {STATUS_EFFECT_KIND_ID_EXCITE, Good, "NAME_009"},
    {STATUS_EFFECT_KIND_ID_STR_UP, Good, "NAME_010"},
    {STATUS_EFFECT_KIND_ID_VIT_UP, Good, "NAME_011"},
    {STATUS_EFFECT_KIND_ID_INT_UP, Good, "NAME_012"},
    {STATUS_EFFECT_KIND_ID_END_UP, Good, "NAME_013"},
    {STATUS_EFFECT_KIND_ID_AGL_UP, Good, "NAME_014"},
    {STATUS_EFFECT_KIND_ID_LCK_UP, Good, "NAME_015"},
    {STATUS_EFFECT_KIND_ID_ALL_UP, Good, "NAME_016"},
    {STATUS_EFFECT_KIND_ID_KIZETSU, Neither, "NAME_017"},
    {STATUS_EFFECT_KIND_ID_MAHOHANSYA, Good, "NAME_019"},
    {STATUS_EFFECT_KIND_ID_KAKUSEI, Neither, ""},
    {STATUS_EFFECT_KIND_ID_BARIA, Neither, "NAME_020"},
};
// A new kind that raises STATUS_EFFECT_KIND_ID_MAX stops the build until it gets a row.
static_assert(std::size(statuses) == static_cast<size_t>(STATUS_EFFECT_KIND_ID_MAX), "each status has a row here");

const Status& Find(StatusEffectKind kind) {
    const auto status = std::ranges::find(statuses, kind, &Status::kind);
    return status == std::end(statuses) ? statuses[0] : *status;
}

}  // namespace

bool IsBadStatus(StatusEffectKind kind) { return Find(kind).nature == Bad; }
bool IsGoodStatus(StatusEffectKind kind) { return Find(kind).nature == Good; }
std::string_view StatusNameKey(StatusEffectKind kind) { return Find(kind).nameKey; }

std::string_view StatusWord(StatusEffectKind kind) {
    constexpr std::string_view prefix = "STATUS_EFFECT_KIND_ID_";
    const std::string_view name = EnumName(kind);
    // substr throws when it starts beyond the end, so a shorter name yields an empty word instead.
    return name.substr(std::min(prefix.size(), name.size()));
}

bool SkillNameHas(SkillId id, std::string_view part) { return EnumName(id).find(part) != std::string_view::npos; }

std::string_view SkillFamily(SkillId id) {
    constexpr std::string_view prefix = "SKILL_ID_";
    std::string_view name = EnumName(id);
    name.remove_prefix(std::min(prefix.size(), name.size()));
    // Without a further underscore, find gives npos and the whole rest is the family.
    return name.substr(0, name.find('_'));
}

int Truncate(float value) {
    constexpr float limit = 2147483520.0f;  // the largest float below 2^31
    // Converting a float that int cannot hold is undefined, so the clamp comes first: 1e10 becomes
    // 2147483520.
    return static_cast<int>(std::clamp(value, -limit, limit));
}
