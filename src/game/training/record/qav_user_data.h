// The player's record: who the player is, the character in training, what the battles of the menu keep, and where the
// player stands in the bug world. All of it are entries of the save store.
#pragma once

#include "core/util/singleton.h"
#include "game/training/record/character_battle_data.h"
#include "game/training/record/character_ikusei_data.h"

class QAVUserData : public TovixSingleton<QAVUserData> {
public:
    enum class BugWorldState { None, OnBugWorld, Finished };

    struct BugWorldData {
        bool FinalBUGWorldMode = false;  // the player is there just now
        BugWorldState LastState = BugWorldState::None;
        int BugWorldMuteBGMState = 1, BugWorldMuteSEState = 1;  // the switches of the bug world; not 0: silent

        void ChangeState(BugWorldState state);
        void DoSaveData() const;  // writes the save store
        void DoLoadData();        // the first start stores the defaults

        // These silence the sound service; all but the first remember it.
        static void SetAudioMuteState(bool mute);
        void ChangeBugWorldAudioMuteState(int state);
        void SetBGMState(int state);
        void SetSEState(int state);
    };

    std::string UID;
    BugWorldData bugWorldData;
    bool StoryBattle = false;       // the battle belongs to a story and ends in its own way
    bool useContinueStart = false;  // the player has chosen to go on with the stored run
    std::shared_ptr<CharacterIkuseiData> IkuseiData = std::make_shared<CharacterIkuseiData>();
    CharacterBattleData BattleData;

    void CheckDataAndLoad() { bugWorldData.DoLoadData(); }
    static int GetFragmentOfDawns();  // one for each character that has finished a run, whatever its cards' rarity

    // A run begins with the first, when the character is chosen, and the second, when the start is confirmed. The
    // second also ends a run, and writes the store.
    void StartNewIkuseiCharacter(int characterId, QavIkuseiEnums::CardRarity cardRarity);
    void ClearIkuseiData();
    void SaveEndIkuseiData(bool doSaveWithNewData);  // ends the run, keeping its character as a finished one or not
    void ClearBaseData() { IkuseiData->ClearRunParts(); }
    void ClearAllCharacterData();

    void OnFirstWake() override;
};

inline CharacterIkuseiData& Trainee() { return *QAVUserData::Instance->IkuseiData; }
inline CharacterBattleData& BattleRecords() { return QAVUserData::Instance->BattleData; }
inline bool InBugWorld() { return QAVUserData::Instance->bugWorldData.FinalBUGWorldMode; }
