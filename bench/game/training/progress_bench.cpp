// Storing a turn of a player who has finished every character at every rarity. Wanted: less than 15 ms without the
// flush to the disk, so the files lie in memory.
#include <benchmark/benchmark.h>
#include <unistd.h>

#include "bench/content/sample_sheets.h"
#include "engine/services/paths.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "save/qav_coin_manager.h"
#include "save/simple_save_text_file.h"

namespace {

class BoardlessRun : public RunState {
public:
    BoardlessRun() { BeginRun(); }
    std::string CreateSaveData() override { return StoredState().ToJson(); }
    void UseCard(QavIkuseiEnums::Card) override {}
};

// With presents every level leaves an event in the log, and so does every other turn.
void LiveThroughARun(CharacterIkuseiData& character) {
    for (int event = 0; event < 125; event++) {
        character.EventLog.AddEvent(IkuseiEventData::EventLog(CharacterBaseProperty{.m_hp = 2, .m_str = event % 20}));
    }
    character.CardLog.totalUsedCard.resize(30);
}

}  // namespace

static void StoreATurnBeside248Characters(benchmark::State& state) {
    const std::filesystem::path folder = "/dev/shm/progress_bench_" + std::to_string(getpid());
    std::filesystem::create_directory(folder);
    Paths::SetPersistent(folder);
    LoadSheetManagers();
    SimpleSaveTextFile::ReadSaveData();
    QAVCoinManager::DoInit();
    if (!FillSheets()) return state.SkipWithError("the sheets did not load");

    const BoardlessRun run;
    LiveThroughARun(Trainee());
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        for (const auto rarity : AllRarities) {
            Trainee().SetIkuseiCharacter(character->m_ID, rarity);
            Trainee().DoSave(false);
        }
    }
    for (auto _ : state) {
        Trainee().CurrentHp++;
        Trainee().DoSave(true);
    }
    state.counters["bytes"] = static_cast<double>(std::filesystem::file_size(folder / "QavSaveData.dat"));
    std::filesystem::remove_all(folder);
}
BENCHMARK(StoreATurnBeside248Characters)->Unit(benchmark::kMillisecond);
