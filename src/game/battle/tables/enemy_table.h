// The rows of the enemy sheet.
#pragma once

#include <array>
#include <map>
#include <vector>

#include "game/characters/skills/qav_character_skill.h"
#include "game/characters/stats/character_base_property.h"

// An enemy as the battle screen takes it. `CharacterPictures::OfEnemy` has its picture.
struct BattleUiEnemyData {
    int id = 0;
    int spriteId = 0;
    bool isNPC = false;      // a rival, who looks like their pawn
    bool withdraws = false;  // when beaten; a beast of the board or the tower goes back to fog
    std::string Name;
    std::string LanguageKey;  // empty for a rival
    CharacterBaseProperty newProperty;
    std::vector<SkillNamePack> newUsableSkillList;
};

namespace EnemyTable {

// One enemy, of the menu's battles or of the board's.
struct EnemyList {
    int m_ID = 0;
    std::string name, memo;
    QavIkuseiEnums::EnemyRole m_role{};
    int Exp = 0, FallenG = 0;  // what it is worth on the board: experience and coins
    int spriteID = 0;
    std::vector<int> summonIds;  // -1 alone: it calls nobody
    std::string nameKey;
    CharacterBaseProperty property;  // its current HP is 0
    std::map<QavIkuseiEnums::SkillAttribute, float> m_Attribute_Resistance;
    std::map<QavIkuseiEnums::StatusEffectKind, float> m_Effect_Status_Resistance;
    std::vector<QavIkuseiEnums::SkillId> m_Skills;
    // What it drops, and the chance in percent: materials in the menu, training equipment on the board.
    std::vector<std::pair<int, int>> ElementFallenRateDictionary;

    void SetParameter(const std::array<int, 9>& param);  // HP, CP, CP recovery and the six stats
    BattleUiEnemyData GetBattleUiData(bool isNPC) const;
};

// An older form of it. Nothing builds one.
struct IkuseiEnemyList {
    int m_ID = 0;
    std::string m_name;
    QavIkuseiEnums::EnemyRole m_role{};
    CharacterBaseProperty property;
    std::map<QavIkuseiEnums::SkillAttribute, float> m_Attribute_Resistance;
    std::map<QavIkuseiEnums::StatusEffectKind, float> m_Effect_Status_Resistance;
    std::vector<QavIkuseiEnums::SkillId> m_Skills;
    int Exp = 0, Money = 0;

    void SetParameter(const std::array<int, 9>& param);
    BattleUiEnemyData GetBattleUiData() const;  // without a picture
};

// Somebody who comes when an enemy calls for help.
struct SummonList {
    int Id = 0;
    int InGame_MonsterId = -1, OutGame_MonsterId = -1;  // of the board, of the menu
    std::string monster_name;
    float probability = 0;
};

// One battle of the board.
struct BattleTable {
    int Id = 0;
    std::string MasuName, Type;  // notes for authors
    std::vector<int> PickEnemyList;
    int GroupId = 0;
    std::string BattleScene;  // the background
};

}  // namespace EnemyTable
