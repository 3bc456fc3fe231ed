// One fighter's place in a battle, as far as the rules need it. By itself it shows nothing; the screen's slot is one
// that does.
#pragma once

#include <memory>
#include <optional>
#include <string>
#include <vector>

#include "game/battle/tables/enemy_table.h"
#include "game/characters/combat/battle_property.h"
#include "game/characters/stats/character_bonuses.h"

class CharacterIkuseiData;
class FighterSlot;

// One thing that the player sees or hears of an action, or a wait.
struct ShowStep {
    enum Kinds {
        Line,    // `text`, with the icon `value`
        Sound,   // `text`
        Effect,  // `text`, on the slot; without one on the side `value`
        CutIn,   // of an awakening, in the strength `value`
        Read,    // leaves time for a line
        Pause,   // the usual wait between two things

        // What a slot shows by itself.
        Fighter,  // somebody new, or nobody
        Numbers,  // HP, CP and gauge as they are now. Above 0, `value` rises in place of the HP that were left.
        Fall,     // may come while the last hit is still being shown
        Stand,
        Icon,  // of the status `value`, which may have no picture
        NoIcon,
        Action,  // it acts, or with 0 it has acted
        Damage,
    };
    Kinds kind{};
    FighterSlot* slot = nullptr;
    std::string text;
    int value = 0;

    bool operator==(const ShowStep&) const = default;
};
using ShowSteps = std::vector<ShowStep>;

class FighterSlot {
public:
    std::shared_ptr<BattleProperty> Property;    // none in an empty slot
    std::vector<SkillNamePack> UsableSkillList;  // with the passive ones
    std::vector<StatusEffectKind> statusLog;     // what the slot shows, in the order of arrival
    TurnSet CharacterGroup = TurnSet::ENEMY;
    int Position = 0;           // on its side, from 0
    int TurnCounter = 0;        // an enemy's chooses the line of its table
    bool isIkuseiMode = false;  // the battle is one of the board
    bool isAtIkusei = false;    // and this is a party member

    // Of a party member.
    std::shared_ptr<CharacterIkuseiData> Data;
    WakuwakuEffect Bonuses;
    QavIkuseiEnums::InclinationType Inclination{};
    bool isCanUseInclinationSkill = true;  // once in a battle

    // Of an enemy.
    const EnemyTable::EnemyList* EnemyRow = nullptr;
    std::optional<BattleUiEnemyData> EnemyData;

    FighterSlot() = default;
    FighterSlot(const FighterSlot&) = delete;  // fighters and effects point at it
    virtual ~FighterSlot() = default;

    void SetData(std::shared_ptr<CharacterIkuseiData> member, int position, bool isBoardBattle);
    void SetData(const EnemyTable::EnemyList& enemy, int position, bool isBoardBattle, bool isNPC = false);
    void SetClear();

    bool IsEnemy() const { return CharacterGroup == TurnSet::ENEMY; }
    bool IsAlive() const { return Property && Property->IsAlive(); }
    bool IsFallen() const { return Property && !Property->IsAlive(); }
    int EnemyId() const { return EnemyRow ? EnemyRow->m_ID : -1; }
    bool IsAlwaysConfused() const;
    bool StrikesTwice() const;
    bool HasSpecialWeaponAgainst(const FighterSlot& enemy) const;
    const std::string& GetCharacterName() const { return name; }
    std::string GetBattleName() const;  // "PLAYER_0"

    void UpdateStatus(BattleProperty* newProperty = nullptr);  // takes a result's stats over, and shows them
    // A fall is shown once. The flow calls it, never an animation: the live stats may be ahead of what has been shown.
    void CheckIsDead();

    bool CheckHasStatus(StatusEffectKind kind) const;
    bool AddNewStatus(StatusEffectKind kind);  // false when it is there already
    void removeStatus(StatusEffectKind kind);
    void DropEffects();     // with their icons
    void ClearAllStatus();  // and all that they have led to

    // ---- the look. While a scene of an action is worked out, it is written down, to be shown in its time.
    static inline ShowSteps* script = nullptr;
    virtual void Perform(const ShowStep& step) {}
    void ShowAction(bool acting) { Show(ShowStep::Action, acting); }
    void DoDamageAnimation() { Show(ShowStep::Damage); }

    virtual void SetAction(bool selectAble, bool skipUpDown) {}  // raises the member whose command is asked for
    virtual void ShowKakuseiNote(const std::string& text) {}     // for developers
    virtual void SetKakuseiNoteVisible(bool visible) {}

private:
    void Show(ShowStep::Kinds kind, int value = 0);

    std::string name;
    std::vector<int> fearedBy;  // the enemies that its special weapons were made for
};

using Slots = std::vector<FighterSlot*>;
