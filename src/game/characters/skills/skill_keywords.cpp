// The words by which the skill sheet names kinds, elements and targets.
#include "content/sheets/sheet_reading.h"
#include "game/characters/skills/skill_data_manager.h"

using namespace QavIkuseiEnums;

// Read from the line of level 1 alone; later levels carry the kind on. The literals must have the
// encoding of the sheet's text, or the Japanese words in this and the following tables would not
// match.
SkillInclination SkillDataManager::GetKindByString(std::string_view word) {
    using enum SkillInclination;
    static constexpr Keyword<SkillInclination> keywords[] = {
        {"スポーツ", SKILL_INCLINATION_SPORTS},
        {"インテリ", SKILL_INCLINATION_INTELLI},
        {"バラエティ", SKILL_INCLINATION_VARIETY},
        {"パッシブ", SKILL_INCLINATION_PASSIVE},
    };
    return ValueOfKeyword(keywords, word);
}

// 異常 and 回復 are elements of their own and also parts of 状態異常回復, so the words have to be told apart
// as wholes: HEAL, BAD_STATUS and RECOVERY are three different values.
SkillAttribute SkillDataManager::GetSkillAttributeByString(std::string_view word) {
    using enum SkillAttribute;
    static constexpr Keyword<SkillAttribute> keywords[] = {
        {"物理", SKILL_ATTRIBUTE_PHYSIC},
        {"氷", SKILL_ATTRIBUTE_ICE},
        {"雷", SKILL_ATTRIBUTE_THUNDER},
        {"風", SKILL_ATTRIBUTE_WIND},
        {"異常", SKILL_ATTRIBUTE_BAD_STATUS},
        {"変化", SKILL_ATTRIBUTE_STATUS_CHANGE},
        {"即死", SKILL_ATTRIBUTE_INSTANT_KILL},
        {"回復", SKILL_ATTRIBUTE_HEAL},
        {"状態異常回復", SKILL_ATTRIBUTE_RECOVERY},
        {"蘇生", SKILL_ATTRIBUTE_REVIVE},
    };
    return ValueOfKeyword(keywords, word);
}

// Some words differ from those for elements although the values correspond: REVIVE is 復活 here and
// 蘇生 there, RECOVERY is 異常回復 here and 状態異常回復 there. The two columns of the sheet cannot share one
// table.
SkillAIAttribute SkillDataManager::GetAIAttributeByString(std::string_view word) {
    using enum SkillAIAttribute;
    static constexpr Keyword<SkillAIAttribute> keywords[] = {
        {"攻撃", SKILL_AI_ATTRIBUTE_ATTACK},
        {"身代わり", SKILL_AI_ATTRIBUTE_MIGAWARI},
        {"防御", SKILL_AI_ATTRIBUTE_GUARD},
        {"打消", SKILL_AI_ATTRIBUTE_UCHIKESHI},
        {"異常", SKILL_AI_ATTRIBUTE_BADSTATUS},
        {"回復", SKILL_AI_ATTRIBUTE_HEAL},
        {"復活", SKILL_AI_ATTRIBUTE_REVIVE},
        {"異常回復", SKILL_AI_ATTRIBUTE_RECOVERY},
        {"攻撃補助", SKILL_AI_ATTRIBUTE_ATTACK_ENCHANT},
        {"防御補助", SKILL_AI_ATTRIBUTE_GUARD_ENCHANT},
        {"自爆", SKILL_AI_ATTRIBUTE_JIBAKU},
    };
    return ValueOfKeyword(keywords, word);
}

// MasterSkill leaves the situation alone, so all levels of a skill have that of level 1.
SkillSituation SkillDataManager::GetSituatuationByString(std::string_view word) {
    using enum SkillSituation;
    static constexpr Keyword<SkillSituation> keywords[] = {
        {"戦闘中", SKILL_SITUATION_BATTLE},
        {"ダンジョン内", SKILL_SITUATION_DUNGEON},
        {"どこでも", SKILL_SITUATION_ANY},
    };
    return ValueOfKeyword(keywords, word);
}

SkillTarget SkillDataManager::GetSkillTargetByString(std::string_view word) {
    using enum SkillTarget;
    // The digits and brackets are full-width; an ASCII 1 or bracket would make a different word.
    static constexpr Keyword<SkillTarget> keywords[] = {
        {"敵１体（任意）", SKILL_TARGET_ENEMY}, {"敵全体", SKILL_TARGET_ENEMY_ALL}, {"味方１人", SKILL_TARGET_FRIEND},
        {"味方全体", SKILL_TARGET_FRIEND_ALL},  {"自分", SKILL_TARGET_SELF},
    };
    // SELF is also the target that ReadSkills starts from. MasterSkill asks only when the cell is
    // filled, so that an empty one keeps the target of level 1 instead of falling back to this.
    return ValueOfKeyword(keywords, word, SKILL_TARGET_SELF);
}

// BeginStatusEffect takes the effect's name from the same cell, so renaming an effect in the sheet
// means changing its word here too.
StatusEffectKind SkillDataManager::GetStatusEffectKindByString(std::string_view word) {
    using enum StatusEffectKind;
    static constexpr Keyword<StatusEffectKind> keywords[] = {
        {"毒", STATUS_EFFECT_KIND_ID_POISON},         {"虚無", STATUS_EFFECT_KIND_ID_KYOMU},
        {"睡眠", STATUS_EFFECT_KIND_ID_SLEEP},        {"目潰し", STATUS_EFFECT_KIND_ID_BLIND},
        {"混乱", STATUS_EFFECT_KIND_ID_CONFUSE},      {"呪い", STATUS_EFFECT_KIND_ID_CURSE},
        {"落胆", STATUS_EFFECT_KIND_ID_RAKUTAN},      {"全ダウン", STATUS_EFFECT_KIND_ID_ALL_DOWN},
        {"興奮", STATUS_EFFECT_KIND_ID_EXCITE},       {"腕力アップ", STATUS_EFFECT_KIND_ID_STR_UP},
        {"体力アップ", STATUS_EFFECT_KIND_ID_VIT_UP}, {"賢さアップ", STATUS_EFFECT_KIND_ID_INT_UP},
        {"忍耐アップ", STATUS_EFFECT_KIND_ID_END_UP}, {"素早さアップ", STATUS_EFFECT_KIND_ID_AGL_UP},
        {"幸運アップ", STATUS_EFFECT_KIND_ID_LCK_UP}, {"全アップ", STATUS_EFFECT_KIND_ID_ALL_UP},
        {"気絶", STATUS_EFFECT_KIND_ID_KIZETSU},      {"魔法反射", STATUS_EFFECT_KIND_ID_MAHOHANSYA},
    };
    return ValueOfKeyword(keywords, word);
}
