// A trained character in the save store: one text for each of its parts, each written by that part.
#include <algorithm>

#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "save/qav_coin_manager.h"
#include "save/read_entry.h"
#include "save/save_combie.h"
#include "save/save_records.h"
#include "save/simple_save_text_file.h"

using CharacterSaves::CurrentEntry;
using CharacterSaves::FinishedEntry;
using CharacterSaves::RunEntry;

// Splits a stored character into its parts once, so that the loaders can fetch them by key in the
// order they need. Asking for a missing part throws a DataError that names it; a part that may be
// absent has to be tested with Has first, as LoadCurrentHp does.
class CharacterIkuseiData::StoredParts {
public:
    explicit StoredParts(const std::string& json) : texts(FromJson<SaveCombie>(json).MakeData()) {}

    bool Has(const std::string& key) const { return texts.contains(key); }
    const std::string& operator[](const std::string& key) const {
        if (!Has(key)) throw DataError("the stored character lacks " + key);
        return texts.at(key);
    }

private:
    std::map<std::string, std::string> texts;
};

SaveName CharacterIkuseiData::GetSaveName() const { return {CharacterInfo.m_ID, CharacterInfo.CardRarity}; }

// ---- Saving

std::string CharacterIkuseiData::CreateSaveData(bool isIkusei) const {
    SaveCombie record;  // its keys have a fixed order
    const auto add = [&](const char* key, std::string text) {
        // Keys and texts are two lists matched by position, so both have to grow together.
        record.SaveKeys.emplace_back(key);
        record.SaveDatas.push_back(std::move(text));
    };
    add("CharacterInfo", CharacterInfo.CreateSaveData());
    add("Property", Property.CreateSaveData());
    add("LearnedSkills", LearnedSkills.CreateSaveData());
    add("CardBag", CardBag.CreateSaveData());
    add("EquipmentInfo", EquipmentInfo.CreateSaveData());
    add("NpcLog", NpcLog.CreateSaveData());
    add("CardLog", CardLog.CreateSaveData());
    add("EventLog", EventLog.CreateSaveData());
    add("InclinationSkill", InclinationSkill.CreateSaveData());
    add("CharacterWakuwakuEffect", CharacterWakuwakuEffect.CreateSaveData());
    add("CharacterGlintPieceEffect", CharacterGlintPieceEffect.CreateSaveData());
    add("CharacterIkuseiPresent", CharacterIkuseiPresent.CreateSaveData());
    // The next two parts belong to the EventManager and not to this object: the save holds
    // whatever it has at this moment. LoadEventChances puts them back.
    add("HappenProbability", EventManager::Instance->GetHappenProbabilitiesSavedata());
    add("VsTavenrokVictory", EventManager::Instance->GetVsTavenrokVictory());
    add("MirelRecord", MirelRecorder.CreateSaveData());
    add("CurrentHp", std::to_string(CurrentHp));
    // A finished character ends here. LoadRun would throw on such a text, because LoadRunParts
    // asks for the board and the missions.
    if (!isIkusei) return ToJson(record);

    RunState* const board = RunState::Current;  // a new run has none yet
    // Without this check, a run under way could be saved with an empty board text, which would
    // replace the board in its entry.
    if (!board && CharacterSaves::IsRunInProgress()) throw std::logic_error("a run under way is saved from its board");
    SimpleJsonConverter missions;
    // Both logs go into one list, so missions that the tables do not know survive loading and
    // saving. LoadRunParts separates them again.
    for (const auto* log : {&missionLog, &foreignMissions}) {
        for (const auto& [id, done] : *log) {
            missions.keys.push_back(id);
            missions.values.push_back(done);
        }
    }
    // An empty text stands for "no board yet"; LoadRunParts then leaves InGameData alone.
    add("QAVGameMaster", board ? board->CreateSaveData() : "");
    add("IkuseiCoinData", IkuseiCoinData().SetToJson());
    add("missionLog", ToJson(missions));
    return ToJson(record);
}

void CharacterIkuseiData::DoSave(bool isIkusei) {
    const std::string name = GetSaveFileName();
    // Built before anything is stocked, so that an exception in here leaves the entries and the
    // finished list untouched.
    std::string text = CreateSaveData(isIkusei);
    if (!isIkusei) {
        // This branch returns before StoreSaveData, so a finished character is only stocked in
        // memory, and writing the store is left to the caller.
        CharacterSaves::AddToFinished(GetSaveName());
        SimpleSaveTextFile::StockTextInMemory(FinishedEntry(name), std::move(text));
        return;
    }
    // The first save of a run makes it the current one. As no run is in progress until then,
    // CreateSaveData accepts that save without a board.
    if (!CharacterSaves::IsRunInProgress()) SimpleSaveTextFile::StockTextInMemory(CurrentEntry, name);
    Log::Info("Ikusei SAVE:{}", name);
    SimpleSaveTextFile::StockTextInMemory(RunEntry(name), std::move(text));
    Trainee().MirelRecorder.CheckIkuseiMirel(false);
    // Comes last, so that the name and the run stocked above are already in memory when the store
    // is written.
    SimpleSaveTextFile::StoreSaveData();
}

// ---- Loading

bool CharacterIkuseiData::DoLoadAll(bool isIkusei) {
    if (isIkusei) return LoadRun();
    return ReadFinished([this](const StoredParts& parts) {
        // The parts are read into a copy that replaces this character only at the end, so a
        // damaged part leaves it unchanged. The copy starts from this object because a finished
        // save has no missions or board to fill those members with.
        CharacterIkuseiData loaded = *this;
        loaded.LoadOwnParts(parts, false);
        // The stored frame effects are dropped and worked out again. This has to happen before
        // LoadCurrentHp, since MaxHp depends on their stat limit and equipment power.
        loaded.CharacterWakuwakuEffect = {};
        loaded.RefreshWakuwakuEffect();
        loaded.LoadCurrentHp(parts);
        LoadEventChances(parts);
        *this = std::move(loaded);
    });
}

bool CharacterIkuseiData::LoadRun() {
    const auto read = [this](const std::string& text) {
        const StoredParts parts(text);
        // Starts empty, unlike the copy in DoLoadAll, because LoadRunParts appends to the mission
        // logs and would otherwise double them.
        CharacterIkuseiData loaded;
        loaded.LoadOwnParts(parts, true);
        loaded.LoadRunParts(parts);
        loaded.LoadCurrentHp(parts);
        // Coins and event chances live outside the character and cannot be rolled back with it.
        // They are set after its own parts have been read without an exception.
        QAVCoinManager::LoadIkuseiData(parts["IkuseiCoinData"]);
        LoadEventChances(parts);
        *this = std::move(loaded);
    };
    const auto name = CharacterSaves::RunInProgress();
    if (!name) return false;  // the entry stays for the version that knows the apprentice
    return ReadEntry(RunEntry(name->Text()), read);
}

std::shared_ptr<CharacterIkuseiData> CharacterIkuseiData::DoLoadOldIkuseiData() const {
    // Fills a separate object, so this character stays as it is; only its id and rarity are used
    // to find the save. The equipment is read in its training form, the HP are reset instead of
    // loaded, and the EventManager is not touched.
    auto old = std::make_shared<CharacterIkuseiData>();
    const bool found = ReadFinished([&](const StoredParts& parts) {
        old->LoadOwnParts(parts, true);
        old->ResetCurrentHp();
    });
    return found ? old : nullptr;
}

// Needs the id and rarity to be set beforehand, as LoadFinishedCharacter does. A save whose name
// is not in the finished list is not read, even if its entry exists.
bool CharacterIkuseiData::ReadFinished(const std::function<void(const StoredParts&)>& read) const {
    const SaveName name = GetSaveName();
    if (!CharacterSaves::IsFinished(name)) return false;
    const auto readText = [&](const std::string& text) { read(StoredParts(text)); };
    return ReadEntry(FinishedEntry(name.Text()), readText);
}

void CharacterIkuseiData::LoadOwnParts(const StoredParts& parts, bool trainingEquipment) {
    // Has to come first: the next line builds Property from the inclination and growth type read
    // here.
    CharacterInfo.LoadData(parts["CharacterInfo"]);
    Property = {CharacterInfo.InclinationType, CharacterInfo.growType};
    Property.LoadData(parts["Property"]);
    LearnedSkills.LoadData(parts["LearnedSkills"]);
    CardBag.LoadData(parts["CardBag"]);
    EquipmentInfo.LoadData(parts["EquipmentInfo"], trainingEquipment);
    NpcLog = {};
    NpcLog.LoadData(parts["NpcLog"]);
    // Takes the bag as an argument, so CardBag has to be loaded before it.
    CardLog.LoadData(parts["CardLog"], CardBag);
    EventLog.LoadData(parts["EventLog"]);
    InclinationSkill.LoadData(parts["InclinationSkill"]);
    CharacterWakuwakuEffect.LoadData(parts["CharacterWakuwakuEffect"]);
    CharacterGlintPieceEffect.LoadData(parts["CharacterGlintPieceEffect"]);
    CharacterIkuseiPresent.LoadData(parts["CharacterIkuseiPresent"]);
}

void CharacterIkuseiData::LoadRunParts(const StoredParts& parts) {
    if (const auto& board = parts["QAVGameMaster"]; !board.empty()) InGameData = InGameSaveData::FromJson(board);
    MirelRecorder.LoadSaveData(parts["MirelRecord"]);

    for (const auto& [id, done] : FromJson<SimpleJsonConverter>(parts["missionLog"]).ToDictionary()) {
        // Unknown missions are kept apart because NumberOf would throw on them, but they are not
        // dropped: CreateSaveData writes them out again.
        const bool isKnown = MissionDataManager::Instance->GetIkuseiMissionDataByID(id);
        if (!isKnown) Log::Warning("The stored run has the unknown mission {}", id);
        (isKnown ? missionLog : foreignMissions).emplace_back(id, done);
    }
    // FirstOpen and AfterLastDone read the log by position. A stored order of 1, 2, 4, 3 becomes
    // 1, 2, 3, 4 here, before the progress is worked out.
    std::ranges::sort(missionLog, {}, [](const auto& mission) {  // one that came back stands at the end
        return MissionDataManager::Instance->GetIkuseiMissionDataByID(mission.first)->No;
    });
    SetMissionProgress();
}

void CharacterIkuseiData::LoadCurrentHp(const StoredParts& parts) {
    // With a maximum of 120, a stored 150 becomes 120, a stored 0 stays 0, and a negative or
    // absent value gives the full 120. A text that is no number leaves CurrentHp as it was. MaxHp
    // sums the other parts, so they have to be loaded by now.
    const auto stored = parts.Has("CurrentHp") ? ParseNumber<int>(parts["CurrentHp"]) : -1;
    if (stored) CurrentHp = *stored < 0 ? MaxHp() : std::min(*stored, MaxHp());
}

void CharacterIkuseiData::LoadEventChances(const StoredParts& parts) {
    if (RunState::Current) return;  // a party is looked at: the voyage on the board goes on with its own
    EventManager::Instance->SetHappenProbabilitiesSavedata(parts["HappenProbability"]);
    EventManager::Instance->SetVsTavenrokVictory(parts["VsTavenrokVictory"]);
}

// ---- Deleting

void CharacterIkuseiData::DeleteData(bool isIkusei) {
    if (isIkusei) {
        SimpleSaveTextFile::DeleteStockText(RunEntry(GetSaveFileName()));
        QAVUserData::Instance->ClearBaseData();
        return;
    }
    // The list and the entry go together, since IsFinished asks only the list.
    CharacterSaves::RemoveFromFinished(GetSaveName());
    SimpleSaveTextFile::DeleteStockText(FinishedEntry(GetSaveFileName()));
}

void CharacterIkuseiData::DeleteDataBoth(bool skipCheckEndIkuseiCharaData) {
    CharacterSaves::DeleteEntries(GetSaveName());
    // When this is skipped, the name stays in the finished list although both entries are gone, so
    // IsFinished still says yes while FinishedLevel gives 0.
    if (!skipCheckEndIkuseiCharaData) CharacterSaves::RemoveFromFinished(GetSaveName());
}
