// The vocabulary of a training run. Numbers and names are fixed: saves store the first, tables and rules read both.
#pragma once

#include <cstdint>

// Cards, skills and kinds of squares are added often. Their values stand in card_id.h, skill_id.h and masu_type.h: only
// who names one includes them.

namespace QavIkuseiEnums {

// ---- Characters

enum class InclinationType : int32_t { None, Sports, Intelligence, Variety };

enum class GrowType : int32_t {
    GROW_TYPE_NONE,
    GROW_TYPE_STRENGTH,
    GROW_TYPE_VITALITY,
    GROW_TYPE_AGILITY,
    GROW_TYPE_INTELLIGENCE,
    GROW_TYPE_INT_STR,
    GROW_TYPE_INT_AGL,
    GROW_TYPE_ENDURANCE,
    GROW_TYPE_BALANCE,
    GROW_TYPE_LUCK,
};

enum class CardRarity : int32_t {
    IKUSEI_CARD_RARITY_N,
    IKUSEI_CARD_RARITY_R,
    IKUSEI_CARD_RARITY_S,
    IKUSEI_CARD_RARITY_U,
    IKUSEI_CARD_RARITY_COUNTER,  // how many there are; also "no rarity"
};

// The town that somebody comes from.
enum class ProductTag : int32_t { None, J5, J6, QXT, J7 };

enum class SelectCharacterType : int32_t { SelectCharacter, SelectPresent };

// One of the five parties, or a place in a row of fighters.
enum class PartyIndex : int32_t { PARTY_01, PARTY_02, PARTY_03, PARTY_04, PARTY_05, ENUM_COUNT };

// ---- Skills

enum class SkillInclination : int32_t {
    SKILL_INCLINATION_NONE,
    SKILL_INCLINATION_SPORTS,
    SKILL_INCLINATION_INTELLI,
    SKILL_INCLINATION_VARIETY,
    SKILL_INCLINATION_PASSIVE,
};

enum class SkillAttribute : int32_t {
    SKILL_ATTRIBUTE_NONE,
    SKILL_ATTRIBUTE_PHYSIC,
    SKILL_ATTRIBUTE_ICE,
    SKILL_ATTRIBUTE_THUNDER,
    SKILL_ATTRIBUTE_WIND,
    SKILL_ATTRIBUTE_BAD_STATUS,
    SKILL_ATTRIBUTE_STATUS_CHANGE,
    SKILL_ATTRIBUTE_INSTANT_KILL,
    SKILL_ATTRIBUTE_HEAL,
    SKILL_ATTRIBUTE_RECOVERY,
    SKILL_ATTRIBUTE_REVIVE,
};

enum class SkillAIAttribute : int32_t {
    SKILL_AI_ATTRIBUTE_NONE,
    SKILL_AI_ATTRIBUTE_ATTACK,
    SKILL_AI_ATTRIBUTE_MIGAWARI,
    SKILL_AI_ATTRIBUTE_GUARD,
    SKILL_AI_ATTRIBUTE_UCHIKESHI,
    SKILL_AI_ATTRIBUTE_KYUSHU,
    SKILL_AI_ATTRIBUTE_BADSTATUS,
    SKILL_AI_ATTRIBUTE_HEAL,
    SKILL_AI_ATTRIBUTE_REVIVE,
    SKILL_AI_ATTRIBUTE_RECOVERY,
    SKILL_AI_ATTRIBUTE_ATTACK_ENCHANT,
    SKILL_AI_ATTRIBUTE_DEFENSE_WALL,
    SKILL_AI_ATTRIBUTE_GUARD_ENCHANT,
    SKILL_AI_ATTRIBUTE_JIBAKU,
};

enum class SkillSituation : int32_t {
    SKILL_SITUATION_NONE,
    SKILL_SITUATION_BATTLE,
    SKILL_SITUATION_DUNGEON,
    SKILL_SITUATION_ANY,
};

enum class SkillTarget : int32_t {
    SKILL_TARGET_ENEMY,
    SKILL_TARGET_ENEMY_ALL,
    SKILL_TARGET_FRIEND,
    SKILL_TARGET_FRIEND_ALL,
    SKILL_TARGET_SELF,
};

enum class SkillBehaviorType : int32_t {
    SKILL_BEHAVIOR_NONE,
    SKILL_BEHAVIOR_NORMAL_ATK,
    SKILL_BEHAVIOR_MOROHA_ATK,
    SKILL_BEHAVIOR_INSTANT_KILL,
    SKILL_BEHAVIOR_MULTI_ATK,
    SKILL_BEHAVIOR_MUJINGIRI,
    SKILL_BEHAVIOR_SIPPUKEN,
    SKILL_BEHAVIOR_NETSUITAME,
    SKILL_BEHAVIOR_MIGAWARI,
    SKILL_BEHAVIOR_CHOBOUGYO,
    SKILL_BEHAVIOR_ELEMENTAL_ATK,
    SKILL_BEHAVIOR_JOTAIUCHIKESHI,
    SKILL_BEHAVIOR_SHUCHUKYUSHU,
    SKILL_BEHAVIOR_GRANT_BAD_STATUS,
    SKILL_BEHAVIOR_GRANT_GOOD_STATUS,
    SKILL_BEHAVIOR_HEAL,
    SKILL_BEHAVIOR_REVIVE,
    SKILL_BEHAVIOR_RECOVERY,
    SKILL_BEHAVIOR_ELEMENTAL_GUARD,
    SKILL_BEHAVIOR_NO_ENCOUNT,
    SKILL_BEHAVIOR_NORMAL_ATK_PARAM_UP,
    SKILL_BEHAVIOR_CRITICAL_ATK_PARAM_UP,
    SKILL_BEHAVIOR_SKILL_ATK_PARAM_UP,
    SKILL_BEHAVIOR_ELEMENTAL_ATK_PARAM_UP,
    SKILL_BEHAVIOR_ISEI_UP,
    SKILL_BEHAVIOR_BOGYO_UP,
    SKILL_BEHAVIOR_IJOTAISEI_UP,
    SKILL_BEHAVIOR_KAKUSEI_UP,
    SKILL_BEHAVIOR_DROP_UP,
    SKILL_BEHAVIOR_G_GET_UP,
    SKILL_BEHAVIOR_MIGAWARARE,
};

// Operation texts name these without their prefix.
enum class StatusEffectKind : int32_t {
    STATUS_EFFECT_KIND_ID_NONE,
    STATUS_EFFECT_KIND_ID_POISON,
    STATUS_EFFECT_KIND_ID_KYOMU,
    STATUS_EFFECT_KIND_ID_SLEEP,
    STATUS_EFFECT_KIND_ID_BLIND,
    STATUS_EFFECT_KIND_ID_CONFUSE,
    STATUS_EFFECT_KIND_ID_CURSE,
    STATUS_EFFECT_KIND_ID_RAKUTAN,
    STATUS_EFFECT_KIND_ID_SOKUSHI,
    STATUS_EFFECT_KIND_ID_ABILITYDOWN,
    STATUS_EFFECT_KIND_ID_ALL_DOWN,
    STATUS_EFFECT_KIND_ID_EXCITE,
    STATUS_EFFECT_KIND_ID_STR_UP,
    STATUS_EFFECT_KIND_ID_VIT_UP,
    STATUS_EFFECT_KIND_ID_INT_UP,
    STATUS_EFFECT_KIND_ID_END_UP,
    STATUS_EFFECT_KIND_ID_AGL_UP,
    STATUS_EFFECT_KIND_ID_LCK_UP,
    STATUS_EFFECT_KIND_ID_ALL_UP,
    STATUS_EFFECT_KIND_ID_KIZETSU,
    STATUS_EFFECT_KIND_ID_MAHOHANSYA,
    STATUS_EFFECT_KIND_ID_KAKUSEI,
    STATUS_EFFECT_KIND_ID_BARIA,
    STATUS_EFFECT_KIND_ID_MAX,
};

enum class EffectRemove : int32_t { EFFECT_REMOVE_NONE, EFFECT_REMOVE_GOOD, EFFECT_REMOVE_BAD, EFFECT_REMOVE_ALL };

enum class SkillId : int32_t;

// ---- Cards

enum class Card : int32_t;

enum class CardType : int32_t {
    IKUSEI_CARD_NONE,     // an empty card
    IKUSEI_CARD_USEABLE,  // can be played, sold and thrown away
    IKUSEI_CARD_USEABLE_TIMEEND,
    IKUSEI_CARD_UNUSEABLE_SELLABLE,  // can be sold and thrown away
    IKUSEI_CARD_UNUSEABLE,           // stays in the bag
    IKUSEI_CARD_UNUSEABLE_SELLABLE_CANTHROW,
    IKUSEI_CARD_UNUSEABLE_UNSELLABLE_CANTHROW,
};

// Why a card was spent without being played.
enum class AutoUsedCardType : int32_t {
    CARD_Lumen_Trap,
    CARD_Lumen_Steal,
    CARD_Seikou,
    CARD_Fuukatsu,
    CARD_Lumen_Operation,
    CARD_Lumen_Forging,
};

// The island of a shop.
enum class SellCardLocation : int32_t {
    IKUSEI_SELLCARD_LOCATION_SHIMA_0,
    IKUSEI_SELLCARD_LOCATION_SHIMA_1,
    IKUSEI_SELLCARD_LOCATION_SHIMA_2,
    IKUSEI_SELLCARD_LOCATION_SHIMA_3,
    IKUSEI_SELLCARD_LOCATION_SHIMA_4,
    IKUSEI_SELLCARD_LOCATION_SHIMA_5,
};

enum class GetCardMethod : int32_t {
    IKUSEI_CARDMASU,
    IKUSEI_TREASURECHEST,
    IKUSEI_INCLINATIONSKILL,
    IKUSEI_HAPPENEVENT,
};

// ---- Things

enum class ItemRarity : int32_t { IKUSEI_ITEM_RARITY_NORMAL, IKUSEI_ITEM_RARITY_RARE, IKUSEI_ITEM_RARITY_SUPERRARE };

enum class EquipmentType : int32_t {
    Equipment_TYPE_NONE,
    Equipment_TYPE_WEAPON,
    Equipment_TYPE_HEADGEAR,
    Equipment_TYPE_ARMOR,
    Equipment_TYPE_SHOES,
    Equipment_TYPE_ACCESSORY,
    Equipment_TYPE_JINKI,  // the special weapons, carried beside all else
};

enum class RandomPickerMode : int32_t { Card, Treasure };

enum class TreasureChestRewardType : int32_t { OCoin, Card, Equipment, Trap };

enum class TreasureChestTrapType : int32_t { HpDown, GoldDown, Exp, Battle, EquipmentDown, Sleep };

// ---- The board

enum class MainIslands : int32_t { SHIMA_0, SHIMA_1, SHIMA_2, SHIMA_3, SHIMA_4, SHIMA_5 };

// The last part of a training mission's id, without its number.
enum class MissonType : int32_t { jinki, boss, iseki, hikking, bugboss, sunahama, tavenrokBattle };

// Up to the hidden boss these are also the numbers of the board's battle groups. ZAKO is a common enemy.
enum class EnemyRole : int32_t {
    IKUSEI_ENEMY_ROLE_SHIMA_1_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_1_STRONG_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_1_BOSS,
    IKUSEI_ENEMY_ROLE_SHIMA_1_GRIVVEL,
    IKUSEI_ENEMY_ROLE_SHIMA_2_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_2_STRONG_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_2_BOSS,
    IKUSEI_ENEMY_ROLE_SHIMA_2_GRIVVEL,
    IKUSEI_ENEMY_ROLE_SHIMA_3_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_3_STRONG_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_3_BOSS,
    IKUSEI_ENEMY_ROLE_SHIMA_3_GRIVVEL,
    IKUSEI_ENEMY_ROLE_SHIMA_4_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_4_STRONG_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_4_BOSS,
    IKUSEI_ENEMY_ROLE_SHIMA_4_GRIVVEL,
    IKUSEI_ENEMY_ROLE_SHIMA_LAST_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_LAST_STRONG_ZAKO,
    IKUSEI_ENEMY_ROLE_SHIMA_LAST_BOSS,
    IKUSEI_ENEMY_ROLE_SHIMA_LAST_GRIVVEL,
    IKUSEI_ENEMY_ROLE_HIDDEN_BOSS,
    IKUSEI_ENEMY_ROLE_CHALLENGE_SPORT,
    IKUSEI_ENEMY_ROLE_CHALLENGE_INT,
    IKUSEI_ENEMY_ROLE_CHALLENGE_VARIETY,
    IKUSEI_ENEMY_ROLE_ZINNIK_EVENT,
    IKUSEI_ENEMY_ROLE_VARLO_EVENT,
    IKUSEI_ENEMY_ROLE_CRODEL_EVENT,
    IKUSEI_ENEMY_ROLE_TESSUN_EVENT,
    IKUSEI_ENEMY_ROLE_STORY_EVENT,
    IKUSEI_ENEMY_ROLE_UNKNOWN,
};

}  // namespace QavIkuseiEnums

enum class MasuType : int32_t;

// A step on the board. Right leads to smaller x, Up to smaller z.
enum class GoDirection : int32_t { None, Up, Down, Left, Right };
