// The vocabulary of a training run. Numbers and names are fixed: saves store the first, tables and rules read both.
#pragma once

#include <cstdint>

#include "engine/objects/type_name.h"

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

// Each level of a skill has an id of its own, from SKILL_ID_name_LV1 = base + 1 to SKILL_ID_name_LV10 = base + 10. Rules
// recognise skills by parts of these names. Tables may also hold numbers without a name.
#define TEN_LEVELS(name, base)                                                                                \
    SKILL_ID_##name##_LV1 = base + 1, SKILL_ID_##name##_LV2, SKILL_ID_##name##_LV3, SKILL_ID_##name##_LV4,    \
    SKILL_ID_##name##_LV5, SKILL_ID_##name##_LV6, SKILL_ID_##name##_LV7, SKILL_ID_##name##_LV8,               \
    SKILL_ID_##name##_LV9, SKILL_ID_##name##_LV10
enum class SkillId : int32_t {
    SKILL_ID_NONE = 0,
    TEN_LEVELS(SEIKENDUKI, 0),
    TEN_LEVELS(SAMIDAREKEN, 10),
    TEN_LEVELS(MOROHAZASHI, 20),
    TEN_LEVELS(ANSATSU, 30),
    TEN_LEVELS(HAYABUSAGERI, 40),
    TEN_LEVELS(MUJINGIRI, 50),
    TEN_LEVELS(SIPPUKEN, 60),
    TEN_LEVELS(NETSUITAME, 70),
    TEN_LEVELS(MIGAWARI, 80),
    TEN_LEVELS(CHOBOUGYO, 90),
    TEN_LEVELS(JIBAKU, 100),
    TEN_LEVELS(HYOSUITOUKETU, 120),
    TEN_LEVELS(HYOSUITOUKETU_ZEN, 130),
    TEN_LEVELS(SODENMAHI, 140),
    TEN_LEVELS(SODENMAHI_ZEN, 150),
    TEN_LEVELS(GYAKURYUHUNSHA, 160),
    TEN_LEVELS(GYAKURYUHUNSHA_ZEN, 170),
    TEN_LEVELS(JOTAIUCHIKESHI, 180),
    TEN_LEVELS(SHUCHUKYUSHU, 190),
    TEN_LEVELS(KYOSEIRAKUTAN, 200),
    TEN_LEVELS(KYOSEIMOUDOKU, 210),
    TEN_LEVELS(KYOSEIKYOMU, 220),
    TEN_LEVELS(KYOSEIMETSUBUSHI, 230),
    TEN_LEVELS(KYOSEIKONRAN, 240),
    TEN_LEVELS(KYOSEIENJU, 250),
    TEN_LEVELS(KYOSEISUIMIN, 260),
    TEN_LEVELS(HATSUGENCHIRYO, 280),
    TEN_LEVELS(TOKONCHUNYU, 290),
    TEN_LEVELS(IJHOCHIRYO, 300),
    TEN_LEVELS(KYOSEIKOHUN, 310),
    TEN_LEVELS(HYOSAIBOHEKI, 320),
    TEN_LEVELS(RAIGEKIBOHEKI, 330),
    TEN_LEVELS(SIPPUBOUHEKI, 340),
    TEN_LEVELS(WANRYOKUZOZO, 350),
    TEN_LEVELS(TAIRYOKUZOZO, 360),
    TEN_LEVELS(KENNOZOZO, 370),
    TEN_LEVELS(SOSOZOZO, 380),
    TEN_LEVELS(NINTAIZOZO, 390),
    TEN_LEVELS(KOUNZOZO, 400),
    TEN_LEVELS(ZENRYOKUZOZO, 410),
    TEN_LEVELS(ZENRYOKUGENGEN, 420),
    TEN_LEVELS(TARIKIHONGAN, 430),
    TEN_LEVELS(KOGEKIIRYOKU_UP, 440),
    TEN_LEVELS(CRITICALIRYOKU_UP, 450),
    TEN_LEVELS(SKILLKOGEKIIRYOKU_UP, 460),
    TEN_LEVELS(ICE_IRYOKU_UP, 470),
    TEN_LEVELS(THUNDER_IRYOKU_UP, 480),
    TEN_LEVELS(WIND_IRYOKU_UP, 490),
    TEN_LEVELS(ISEI_UP, 500),
    TEN_LEVELS(BOGYO_UP, 510),
    TEN_LEVELS(IJOTAISEI_UP, 520),
    TEN_LEVELS(KAKUSEI_UP, 530),
    TEN_LEVELS(DROP_UP, 540),
    TEN_LEVELS(MAHOHANSYA, 550),
    TEN_LEVELS(HYOSUIGIRI, 560),
    TEN_LEVELS(SODENGIRI, 570),
    TEN_LEVELS(GYAKURYUGIRI, 580),
    TEN_LEVELS(HYOSUITOUKETU_SYOU, 590),
    TEN_LEVELS(SODENMAHI_SYOU, 600),
    TEN_LEVELS(GYAKURYUHUNSHA_SYOU, 610),
    TEN_LEVELS(ZEN_ZOKUSE_BOHEKI, 620),
    TEN_LEVELS(ZEN_ZOKUSE_IRYOKU_UP, 630),
    SKILL_ID__LAST = 641,
    SKILL_ID_MAX = 641,
};
#undef TEN_LEVELS

// ---- Cards

// The names are data: the third part chooses the card's class, the last may be its parameter.
enum class Card : int32_t {
    IKUSEI_CARD_Susumu_0,
    IKUSEI_CARD_Susumu_1,
    IKUSEI_CARD_Susumu_2,
    IKUSEI_CARD_Susumu_3,
    IKUSEI_CARD_Susumu_4,
    IKUSEI_CARD_Susumu_5,
    IKUSEI_CARD_Susumu_6,
    IKUSEI_CARD_Susumu_30,
    IKUSEI_CARD_BaisokuSusumu_2,
    IKUSEI_CARD_BaisokuSusumu_3,
    IKUSEI_CARD_BaisokuSusumu_4,
    IKUSEI_CARD_BaisokuSusumu_5,
    IKUSEI_CARD_Lumen,
    IKUSEI_CARD_Deai,
    IKUSEI_CARD_Sayonara,
    IKUSEI_CARD_Takatobi,
    IKUSEI_CARD_Koosucyenji,
    IKUSEI_CARD_Maasuku,
    IKUSEI_CARD_Seikou,
    IKUSEI_CARD_Masubai,
    IKUSEI_CARD_Fuukatsu,
    IKUSEI_CARD_Syoopueidou,
    IKUSEI_CARD_Okanemochi,
    IKUSEI_CARD_ShimaDensou_1,
    IKUSEI_CARD_ShimaDensou_0,
    IKUSEI_CARD_ShimaDensou_2,
    IKUSEI_CARD_ShimaDensou_3,
    IKUSEI_CARD_ShimaDensou_4,
    IKUSEI_CARD_ShimaDensou_5,
    IKUSEI_CARD_Dokodemo,
    IKUSEI_CARD_Mokudekichi,
    IKUSEI_CARD_Propertyup_STR,
    IKUSEI_CARD_Propertyup_VIT,
    IKUSEI_CARD_Propertyup_INT,
    IKUSEI_CARD_Propertyup_END,
    IKUSEI_CARD_Propertyup_AGI,
    IKUSEI_CARD_Propertyup_LCK,
    IKUSEI_CARD_PropertyupTmp_STR_1,
    IKUSEI_CARD_PropertyupTmp_VIT_1,
    IKUSEI_CARD_HpRecover,
    IKUSEI_CARD_ShinsennaSake,
    IKUSEI_CARD_KusaatanaSake,
    IKUSEI_CARD_Hatasicho,
    IKUSEI_CARD_COUNTER,
};

enum class CardType : int32_t {
    IKUSEI_CARD_NONE,  // an empty card
    IKUSEI_CARD_USEABLE,  // can be played, sold and thrown away
    IKUSEI_CARD_USEABLE_TIMEEND,
    IKUSEI_CARD_UNUSEABLE_SELLABLE,  // can be sold and thrown away
    IKUSEI_CARD_UNUSEABLE,  // stays in the bag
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

// The kind of a square. The part before "_" chooses its class; the number names an island, a building or a list.
// clang-format off
enum class MasuType : int32_t {
    None,
    Start_1, Start_2, Start_3,
    Entrance_1, Entrance_2, Entrance_3, Entrance_4, Entrance_5,
    Road,
    Level_1, Level_2, Level_3, Level_4, Level_5,
    Ability, AbilityDouble, Event_1, Friend_1,
    BattleZako_1, BattleZako_2, BattleZako_3, BattleZako_4, BattleZako_5, BattleZako_6, BattleZako_7, BattleZako_8,
    BattleZako_9, BattleZako_10,
    BattleKyouteki_1, BattleKyouteki_2, BattleKyouteki_3, BattleKyouteki_4, BattleKyouteki_5, BattleKyouteki_6,
    BattleKyouteki_7, BattleKyouteki_8, BattleKyouteki_9, BattleKyouteki_10,
    BattleBoss_1, BattleBoss_2, BattleBoss_3, BattleBoss_4, BattleBoss_5,
    BattleBoss_10, BattleBoss_20, BattleBoss_30, BattleBoss_40, BattleBoss_50, BattleBoss_60,
    Treasure_1, Treasure_2, Treasure_3, Treasure_4, Treasure_5, Treasure_6, Treasure_7, Treasure_8, Treasure_9,
    Treasure_10, Treasure_11, Treasure_12, Treasure_13, Treasure_14,
    RandomTreasure_1, RandomTreasure_2, RandomTreasure_3, RandomTreasure_4, RandomTreasure_5, RandomTreasure_6,
    RandomTreasure_7, RandomTreasure_8, RandomTreasure_9, RandomTreasure_10, RandomTreasure_11, RandomTreasure_12,
    RandomTreasure_13,
    FreeCard_1, FreeCard_2, FreeCard_3, FreeCard_4, FreeCard_5, FreeCard_6, FreeCard_7, FreeCard_8, FreeCard_9,
    FreeCard_10, FreeCard_11, FreeCard_12, FreeCard_13, FreeCard_14, FreeCard_15, FreeCard_16, FreeCard_17, FreeCard_18,
    CardShop_1,
    EquipmentShop_0, EquipmentShop_1, EquipmentShop_2, EquipmentShop_3, EquipmentShop_4, EquipmentShop_5,
    BattleZako_100, BattleZako_101, BattleZako_102, BattleZako_103, BattleZako_104,
    BattleKyouteki_101, BattleKyouteki_102, BattleKyouteki_103, BattleKyouteki_104, BattleKyouteki_105,
    Unknow,
};
// clang-format on

// A step on the board. Right leads to smaller x, Up to smaller z.
enum class GoDirection : int32_t { None, Up, Down, Left, Right };

template <>
struct EnumRange<QavIkuseiEnums::SkillId> {
    static constexpr int First = 0, Last = static_cast<int>(QavIkuseiEnums::SkillId::SKILL_ID_MAX);
};
