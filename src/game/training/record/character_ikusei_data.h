// One trained character: the trainee of the run, or a finished one in a party. Its stats are summed anew from its parts
// whenever somebody asks.
#pragma once

#include <functional>
#include <memory>
#include <optional>
#include <string>
#include <utility>
#include <vector>

#include "game/board/map/ikusei_npc_list.h"
#include "game/board/map/in_game_save_data.h"
#include "game/characters/skills/character_skill_pack.h"
#include "game/characters/stats/character_bonuses.h"
#include "game/characters/stats/character_list.h"
#include "game/characters/stats/character_simple_property_pack.h"
#include "game/training/achievements/mirel_manager.h"
#include "game/training/events/ikusei_event_data.h"
#include "game/training/items/ikusei_card_list.h"
#include "game/training/items/ikusei_equipment_list.h"
#include "game/training/items/ikusei_inclination_skill.h"
#include "game/training/items/ikusei_present.h"
#include "game/training/record/character_saves.h"
#include "game/training/record/fighting_figures.h"

namespace MissionTable {
struct IkuseiMissionDataList;
}

class CharacterIkuseiData {
public:
    using Stats = CharacterBaseProperty;

    struct CardStatusInfo {
        bool UseTmpATKPowerUp = false;
        bool UseTmpDEFPowerUp = false;
    };

    std::optional<InGameSaveData> InGameData;  // the board as the run was stored; none in a new run
    int CurrentHp = -1;                        // -1: full
    CharacterGrothTable::CharacterList CharacterInfo;
    CharacterPropertyBase::CharacterSimplePropertyPack Property;
    QavCharacterSkill::CharacterSkillPack LearnedSkills;
    IkuseiCardList::CharacterCardPack CardBag;
    IkuseiEquipmentList::EquipmenetPart EquipmentInfo;
    IkuseiNPCList::NpcLog NpcLog;
    IkuseiEventData::EventLogList EventLog;
    IkuseiInclinationSkill InclinationSkill;
    IkuseiCardList::CardLog CardLog;
    WakuwakuEffect CharacterWakuwakuEffect;
    GlintPiece CharacterGlintPieceEffect;
    IkuseiPresent CharacterIkuseiPresent;
    int MissionProgress = 0;  // the number of the current mission; -1 after the last
    MirelManager::IkuseiMirelRecoder MirelRecorder;

    void SetIkuseiCharacter(int characterId, QavIkuseiEnums::CardRarity cardRarity);  // at level 1; the rest stays
    void ClearRunParts();  // all that a run has collected, except stats, missions and achievements
    void TurnCost();       // one turn passes for card log, bag and inclination
    bool IsInclinationActive(QavIkuseiEnums::InclinationType type) const;

    // Saves. `isIkusei` chooses the run's save or the finished character's. Only saving a run writes the store.
    SaveName GetSaveName() const;
    std::string GetSaveFileName() const { return GetSaveName().Text(); }
    void DoSave(bool isIkusei);
    bool DoLoadAll(bool isIkusei);  // false when there is none, or when it is damaged and has been put aside
    std::shared_ptr<CharacterIkuseiData> DoLoadOldIkuseiData() const;  // only to look at; changes nothing else
    void DeleteData(bool isIkusei);
    void DeleteDataBoth(bool skipCheckEndIkuseiCharaData);

    // Stats. `isIkusei` chooses how equipment counts. Without `newMaxProperty` the limit is the frame cards'.
    Stats GetFullProperty(bool isIkusei, int newMaxProperty = -1) const;
    Stats GetFullPropertyWithoutEquipment(int newMaxProperty = -1) const;
    Stats GetFullPropertyWithoutEquipmentAndBaseProperty(int newMaxProperty = -1) const;
    Stats GetFullPropertyWithOutBaseProperty(bool isIkusei, int newMaxProperty = -1) const;
    Stats GetEquipmentProperty(bool isIkusei, float power, int newMaxProperty = -1) const;
    Stats GetCardLogProperty() const;
    Stats GetCardProperty(QavIkuseiEnums::Card card) const;  // of one that raises a stat for good
    Stats GetEventLogProperty() const;
    Stats GetNpcGitfProperty() const;  // in no total: a gift is logged as an event too
    Stats GetBattleValueProperty() const;
    int GetBattleValue() const;
    CardStatusInfo CharacterCardStatusInfo() const;
    FightingFigures GetIkuseiDefAndAtk() const { return PlainFigures(*this); }
    int MaxHp() const;
    void ResetCurrentHp() { CurrentHp = MaxHp(); }

    // Bonuses from outside the run. The two checks leave a run in progress as it is.
    void AttachWakuwakuEffect(std::string_view effect) { CharacterWakuwakuEffect.Attach(effect); }
    void RefreshWakuwakuEffect();
    void CheckWakuwakuEffect();
    void CheckGlintpieceEffect();

    // Missions.
    void InitializeMissionLog();
    void SetMissionProgress();
    void FinishIkuseiMission(std::string_view id);
    bool HasFinishedMission(std::string_view id) const;
    bool IsFinishedMission(std::string_view id) const;  // also one that this run doesn't have
    bool isKillAllGrivvel() const;
    std::string GetIkuseiMissionName() const;  // empty while there is none to tell
    const MissionTable::IkuseiMissionDataList* GetNowMissionData() const;
    int GetNowHap005Money() const;

private:
    class StoredParts;

    std::string CreateSaveData(bool isIkusei) const;
    bool LoadRun();
    bool ReadFinished(const std::function<void(const StoredParts&)>& read) const;
    void LoadOwnParts(const StoredParts& parts, bool trainingEquipment);
    void LoadRunParts(const StoredParts& parts);
    void LoadCurrentHp(const StoredParts& parts);
    static void LoadEventChances(const StoredParts& parts);

    std::vector<std::pair<std::string, bool>> missionLog;  // in the missions' order; true when done
    std::vector<std::pair<std::string, bool>> foreignMissions;  // that only another version knows, kept for that one
};
