#include "game/characters/combat/combat_terms.h"

#include <algorithm>

#include "game/characters/stats/skill_id.h"

using enum StatusEffectKind;

bool IsBadStatus(StatusEffectKind kind) {
    return kind >= STATUS_EFFECT_KIND_ID_POISON && kind <= STATUS_EFFECT_KIND_ID_ALL_DOWN;
}

bool IsGoodStatus(StatusEffectKind kind) {
    if (kind == STATUS_EFFECT_KIND_ID_MAHOHANSYA) return true;
    return kind >= STATUS_EFFECT_KIND_ID_EXCITE && kind <= STATUS_EFFECT_KIND_ID_ALL_UP;
}

std::string_view StatusNameKey(StatusEffectKind kind) {
    switch (kind) {
        case STATUS_EFFECT_KIND_ID_POISON: return "NAME_001";
        case STATUS_EFFECT_KIND_ID_KYOMU: return "NAME_002";
        case STATUS_EFFECT_KIND_ID_SLEEP: return "NAME_003";
        case STATUS_EFFECT_KIND_ID_BLIND: return "NAME_004";
        case STATUS_EFFECT_KIND_ID_CONFUSE: return "NAME_005";
        case STATUS_EFFECT_KIND_ID_CURSE: return "NAME_006";
        case STATUS_EFFECT_KIND_ID_RAKUTAN: return "NAME_007";
        case STATUS_EFFECT_KIND_ID_ALL_DOWN: return "NAME_008";
        case STATUS_EFFECT_KIND_ID_EXCITE: return "NAME_009";
        case STATUS_EFFECT_KIND_ID_STR_UP: return "NAME_010";
        case STATUS_EFFECT_KIND_ID_VIT_UP: return "NAME_011";
        case STATUS_EFFECT_KIND_ID_INT_UP: return "NAME_012";
        case STATUS_EFFECT_KIND_ID_END_UP: return "NAME_013";
        case STATUS_EFFECT_KIND_ID_AGL_UP: return "NAME_014";
        case STATUS_EFFECT_KIND_ID_LCK_UP: return "NAME_015";
        case STATUS_EFFECT_KIND_ID_ALL_UP: return "NAME_016";
        case STATUS_EFFECT_KIND_ID_KIZETSU: return "NAME_017";
        case STATUS_EFFECT_KIND_ID_MAHOHANSYA: return "NAME_019";
        case STATUS_EFFECT_KIND_ID_BARIA: return "NAME_020";
        default: return {};
    }
}

std::string_view StatusWord(StatusEffectKind kind) {
    constexpr std::string_view prefix = "STATUS_EFFECT_KIND_ID_";
    const std::string_view name = EnumName(kind);
    return name.substr(std::min(prefix.size(), name.size()));
}

bool SkillNameHas(SkillId id, std::string_view part) { return EnumName(id).find(part) != std::string_view::npos; }

std::string_view SkillFamily(SkillId id) {
    constexpr std::string_view prefix = "SKILL_ID_";
    std::string_view name = EnumName(id);
    name.remove_prefix(std::min(prefix.size(), name.size()));
    return name.substr(0, name.find('_'));
}

int Truncate(float value) {
    constexpr float limit = 2147483520.0f;  // the largest float below 2^31
    return static_cast<int>(std::clamp(value, -limit, limit));
}
