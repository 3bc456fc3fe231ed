// Owns the game's record store, which nothing opens, and asks the story library to save whenever the player turns
// to another window.
#pragma once

#include "core/util/singleton.h"
#include "engine/objects/event.h"
#include "save/cabinet/cabinet.h"

class SaveDataManager : public TovixSingleton<SaveDataManager> {
public:
    // Keys of saved games: kind, slot, zeros.
    struct KeyGen {
        static constexpr uint64_t KindSaveData = 1;

        static VelkorCabinet::CabinetKey SaveDataPrefix() { return VelkorCabinet::CabinetKey().Store(8, KindSaveData); }
        static VelkorCabinet::CabinetKey SaveDataKey(int slot) { return SaveDataPrefix().Store(16, slot); }
        static int ParseSaveDataKey(uint64_t key);
    };

    void Init();
    VelkorCabinet::Cabinet* Cabinet() const { return cabinet.get(); }
    void DeleteAllSaveDate();  // what is stored under names that begin with "S"

    void OnFirstWake() override;

    void OnDestroy() override;

private:
    ListenerId onFocus = 0;
    std::unique_ptr<VelkorCabinet::Cabinet> cabinet;
};
