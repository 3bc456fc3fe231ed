/*
 * Keeps saved games in a record store on a file in the persistent folder, and asks for an
 * automatic save when the application loses focus. Init must run before DeleteAllSaveDate, which
 * uses the store.
 */
#include "save/cabinet/save_data_manager.h"

#include "core/outbox.h"
#include "engine/input/application.h"
#include "engine/objects/type.h"
#include "engine/services/paths.h"
#include "messages/link.h"
#include "save/cabinet/file_storage.h"

using VelkorCabinet::CabinetKey;

DESCRIBE(SaveDataManager) { c.Base<Component>(); }

static constexpr auto FileName = "savedata.vc";
static const OwnName name(FileName);

int SaveDataManager::KeyGen::ParseSaveDataKey(uint64_t key) {
    uint64_t rest = 0, slot = 0, kind = 0;
    // 40, 16 and 8 make up the whole 64 bits, so the slot lies between 0 and 65535.
    CabinetKey(key, 64).Unstore(40, rest).Unstore(16, slot).Unstore(8, kind);
    if (rest != 0 || kind != KindSaveData) throw std::runtime_error("Not the key of a saved game");
    return static_cast<int>(slot);
}

void SaveDataManager::Init() {
    // A chunk longer than 1048576 bytes makes its commit throw. Compaction waits until the file
    // exceeds both 1024 bytes and eight times its last compacted length.
    cabinet = std::make_unique<VelkorCabinet::Cabinet>(std::make_unique<VelkorCabinet::Cabinet::FileStorage>(
        (Paths::Persistent() / FileName).string(), 1 << 20, 1024, 8.0f, true));
}

void SaveDataManager::DeleteAllSaveDate() {
    for (const auto& record : cabinet->GetPrefixed("S")) cabinet->Delete(record.Key);
    cabinet->Commit();
}

void SaveDataManager::OnFirstWake() {
    onFocus = Application::OnFocus.Add(this, [](bool focused) {
        if (!focused) Outbox::Send(std::make_shared<Msg::AutoSaveRequest>());
    });
}

void SaveDataManager::OnDestroy() {
    // Otherwise the callback would stay registered for a component that is gone.
    Application::OnFocus.Remove(onFocus);
    TovixSingleton::OnDestroy();
}
