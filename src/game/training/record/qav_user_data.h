// The player's record: who the player is, and where they stand in the bug world. All of it are entries of the save
// store.
#pragma once

#include "core/util/singleton.h"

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
    bool StoryBattle = false;  // the battle belongs to a story and ends in its own way

    void CheckDataAndLoad() { bugWorldData.DoLoadData(); }
    static int GetFragmentOfDawns();  // one for each character that has finished a run, whatever its cards' rarity

    void OnFirstWake() override;
};
