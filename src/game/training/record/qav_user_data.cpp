/*
 * Keeps the player's identity, the run in training and the state of the bug world in step with
 * preferences and the save store. A run ends through SaveEndIkuseiData, which may keep the
 * character, and then ClearIkuseiData, which wipes the run's data, forgets the stored run and
 * writes the store last. The bug world's data is one JSON entry of its own, loaded and saved apart
 * from the run.
 */
#include "game/training/record/qav_user_data.h"

#include "audio/audio_system.h"
#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/preferences.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/events/event_manager.h"
#include "save/prefs_formatter.h"
#include "save/qav_coin_manager.h"
#include "save/read_entry.h"
#include "save/simple_save_text_file.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <set>

DESCRIBE(QAVUserData) { c.Base<Component>(); }

using BugWorldData = QAVUserData::BugWorldData;
DESCRIBE(BugWorldData) {
    c.Field("FinalBUGWorldMode", &BugWorldData::FinalBUGWorldMode);
    c.Field("LastState", &BugWorldData::LastState);
    c.Field("BugWorldMuteBGMState", &BugWorldData::BugWorldMuteBGMState);
    c.Field("BugWorldMuteSEState", &BugWorldData::BugWorldMuteSEState);
}

namespace {

constexpr auto BugWorldEntry = "FinalBUGWorldMode.dat";

// Builds a random version 4 UUID in lower-case hex, grouped 8-4-4-4-12.
std::string RandomGuid() {
    uint8_t bytes[16];
    // RAND_bytes reports success only with 1. Failing here is better than handing out an identity
    // made of unset bytes.
    if (RAND_bytes(bytes, sizeof bytes) != 1) throw std::runtime_error("No random source");
    // The high half of byte 6 becomes the version, 4, and the top two bits of byte 8 become 10:
    // 0xAB turns into 0x4B, and 0xFF into 0xBF.
    bytes[6] = (bytes[6] & 0x0F) | 0x40;
    bytes[8] = (bytes[8] & 0x3F) | 0x80;
    std::string text;
    for (size_t i = 0; i < sizeof bytes; i++) {
        if (i == 4 || i == 6 || i == 8 || i == 10) text += '-';
        text += fmt::format("{:02x}", bytes[i]);
    }
    return text;
}

// It may be another character's than the one that is about to begin.
void ForgetStoredRun() {
    Preferences::Delete("CurrentIkuseiCharacter");
    Preferences::Delete("IkuseiBattleSpeed");
    PlayerSlot::Flush();
    // The name has to be read before CurrentEntry is deleted, because the key of the run's own
    // entry is made from it.
    const std::string name = SimpleSaveTextFile::ReadTextFromMemory(CharacterSaves::CurrentEntry);
    SimpleSaveTextFile::DeleteStockText(CharacterSaves::RunEntry(name));
    SimpleSaveTextFile::DeleteStockText(CharacterSaves::CurrentEntry);
    SimpleSaveTextFile::DeleteDir(CharacterSaves::RunFolder, SimpleDirRoot::PersistentDataPath);
}

}  // namespace

void QAVUserData::OnFirstWake() {
    // The identity is made once and then read back from preferences, so later starts keep the same
    // one.
    if (!Preferences::Has("UID")) Preferences::SetText("UID", RandomGuid());
    UID = Preferences::Text("UID");
}

void QAVUserData::StartNewIkuseiCharacter(int characterId, QavIkuseiEnums::CardRarity cardRarity) {
    BattleData.LoadAllData();
    IkuseiData->SetIkuseiCharacter(characterId, cardRarity);
    IkuseiData->InitializeMissionLog();
}

void QAVUserData::ClearIkuseiData() {
    IkuseiData->CurrentHp = -1;
    QAVCoinManager::ClearIkuseiData();
    IkuseiData->DeleteData(true);
    ForgetStoredRun();

    EventManager::Instance->ResetAllEventsSaveData(false);
    EventManager::Instance->ResetAllHappenProbabilities();
    EventManager::Instance->VsTavenrokVictory = false;
    IkuseiData->CheckWakuwakuEffect();
    IkuseiData->CheckGlintpieceEffect();
    // Comes last, so that the one write covers the removals and resets above.
    SimpleSaveTextFile::StoreSaveData();
}

// The order matters: equipment and timed effects are taken off before DoSave, so the finished
// character is kept without them, and the clearing comes after it because it wipes the record
// being saved. A run in the bug world is not saved here, whatever the caller asks.
void QAVUserData::SaveEndIkuseiData(bool doSaveWithNewData) {
    IkuseiData->MirelRecorder.CheckIkuseiMirel(true);
    IkuseiData->EquipmentInfo = {};
    IkuseiData->CardLog.ClearAllEffectTime();
    if (doSaveWithNewData && !bugWorldData.FinalBUGWorldMode) IkuseiData->DoSave(false);
    ClearIkuseiData();
}

void QAVUserData::ClearAllCharacterData() {
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        // Each character may have entries under several rarities, so each pairing is deleted.
        for (const auto rarity : AllRarities) CharacterSaves::DeleteEntries({character->m_ID, rarity});
    }
    ClearBaseData();
    SimpleSaveTextFile::DeleteStockText(CharacterSaves::FinishedListEntry);
}

// The list holds "ikusei_card_rarity_u_12|…". The last two characters tell the characters apart.
int QAVUserData::GetFragmentOfDawns() {
    // The set holds views into this text rather than copies, so it must stay alive until the count
    // is taken.
    const std::string finished = SimpleSaveTextFile::ReadTextFromMemory(CharacterSaves::FinishedListEntry);
    std::set<std::string_view> characters;
    for (const auto name : Split(finished, "|")) {
        // The length check drops the empty pieces around separators and keeps the subtraction from
        // wrapping. Names ending in 12, 12 and 07 count as 2.
        if (name.size() >= 3 && !Trim(name).empty()) characters.insert(name.substr(name.size() - 2));
    }
    return static_cast<int>(characters.size());
}

// The mode follows from the state, so change both through here: None and Finished both switch it
// off. Only memory changes; DoSaveData makes it last.
void BugWorldData::ChangeState(BugWorldState state) {
    LastState = state;
    FinalBUGWorldMode = state == BugWorldState::OnBugWorld;
}

void BugWorldData::DoSaveData() const {
    SimpleSaveTextFile::StockTextInMemory(BugWorldEntry, ToJson(*this));
    SimpleSaveTextFile::StoreSaveData();
}

void BugWorldData::DoLoadData() {
    if (SimpleSaveTextFile::ReadTextFromMemory(BugWorldEntry).empty()) return DoSaveData();
    // The assignment happens only after parsing succeeds. A damaged entry that raises a runtime
    // error therefore leaves the present values in place, and ReadEntry removes it, so the next
    // load stores whatever is held then.
    ReadEntry(BugWorldEntry, [this](const std::string& text) { *this = FromJson<BugWorldData>(text); });
}

void BugWorldData::SetAudioMuteState(bool mute) {
    AudioSystem::Instance->MuteBGM = AudioSystem::Instance->MuteSE = mute;
}

void BugWorldData::ChangeBugWorldAudioMuteState(int state) {
    SetBGMState(state);
    SetSEState(state);
}

void BugWorldData::SetBGMState(int state) {
    BugWorldMuteBGMState = state;
    AudioSystem::Instance->MuteBGM = state != 0;
}

void BugWorldData::SetSEState(int state) {
    BugWorldMuteSEState = state;
    AudioSystem::Instance->MuteSE = state != 0;
}
