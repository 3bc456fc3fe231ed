/*
 * Keeps options in two maps, one for integers and one for floats, and stores both as "key:value"
 * lines in which the form of the number tells the type. The setters write the whole entry to the
 * in-memory store unless told not to. During a ForOneBattle that writing is switched off, and its
 * end reads the entry again.
 */
#include "save/qav_option_data_manager.h"

#include "audio/audio_system.h"  // upwards: a reset reaches the volumes
#include "core/cam_scaler.h"
#include "core/util/text.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "game/training/routines/qav_event_drama_view.h"  // upwards: and the speed of the texts
#include "save/simple_save_text_file.h"

#include <fmt/format.h>

namespace {

constexpr auto EntryName = "optionData.dat";

// Floats are stored a little lower: 1 becomes 0.999, whose point tells it from an integer.
constexpr float StoredLower = 0.001f;

}  // namespace

void QAVOptionDataManager::DoInit() {
    LoadDataFile();
    // Set last, so that whoever waits for it finds the stored options.
    IsInitFinished = true;
}

int32_t QAVOptionDataManager::GetInt(const std::string& dataKey, int32_t defaultValue) {
    const auto found = intData.find(dataKey);
    return found == intData.end() ? defaultValue : found->second;
}

float QAVOptionDataManager::GetFloat(const std::string& dataKey, float defaultValue) {
    const auto found = floatData.find(dataKey);
    return found == floatData.end() ? defaultValue : found->second;
}

void QAVOptionDataManager::SetInt(const std::string& dataKey, int32_t value, bool saveFile) {
    intData[dataKey] = value;
    // Leaves the key in one map only; otherwise both lines would be written and the later one
    // would win on loading.
    floatData.erase(dataKey);
    if (saveFile) SaveDataFile();
}

void QAVOptionDataManager::SetFloat(const std::string& dataKey, float value, bool saveFile) {
    floatData[dataKey] = value;
    intData.erase(dataKey);
    if (saveFile) SaveDataFile();
}

QAVOptionDataManager::ForOneBattle::~ForOneBattle() {
    storesNothing = false;
    // Replaces everything set in the meantime with the entry. Only one such object should live at
    // a time, because the flag is a plain bool and the first to end clears it.
    LoadDataFile();
}

void QAVOptionDataManager::SaveDataFile() {
    if (storesNothing) return;
    std::string text;
    for (const auto& [key, value] : intData) text += fmt::format("{}:{}\n", key, value);
    // Seven significant digits keep the small difference: 1 is written as 0.999 and 0.5 as 0.499.
    for (const auto& [key, value] : floatData) text += fmt::format("{}:{:.7g}\n", key, value - StoredLower);
    SimpleSaveTextFile::StockTextInMemory(EntryName, std::move(text));
}

void QAVOptionDataManager::LoadDataFile() {
    intData.clear();
    floatData.clear();
    const auto text = SimpleSaveTextFile::ReadTextFromMemory(EntryName);
    for (const auto line : Split(text, "\n")) {
        const auto parts = Split(line, ":");
        // Passes over the blank end of the text and lines without a key or value.
        if (parts.size() < 2 || parts[0].empty()) continue;
        const std::string key(parts[0]);
        // The integer is tried first: "1" is one, while "0.999" fails here and becomes the float 1
        // again. Neither call saves, since that would replace the entry with a half-read table.
        if (const auto integer = ParseNumber<int32_t>(parts[1]))
            SetInt(key, *integer, false);
        else if (const auto number = ParseNumber<float>(parts[1]))
            SetFloat(key, *number + StoredLower, false);
    }
}

void QAVOptionDataManager::ResetAllData() {
    // Without an audio system there are no volumes to reset.
    if (AudioSystem::Instance) AudioSystem::ResetVolumeToDefault();
    QavEventDramaView::ResetTextSpeed();
    // The options are set without saving, so that the entry is written once at the end.
    SetInt("AutoSystemSetting", 1, false);
    SetInt("TextSpeed", QavEventDramaView::DefaultTextSpeed, false);
    SetInt("IkuseiMoveSpeed", 0, false);
    SetInt("LastIkuseiBattleAutoSystemSetting", 1, false);

    // As on the first page: phones draw less.
    const bool isWide = static_cast<float>(Screen::Width()) / static_cast<float>(Screen::Height()) >= 1.7777778f;
    const auto& atStart = CamScaler::DefaultScreenInfo;
    // Prefers the height noted at the start, as the present one may already be scaled down.
    const int own = atStart ? atStart->OriginalHeight : Screen::Height();
    // A screen of 2400 x 1080 without a mouse is wide and at least 720 high, so it gets 720. With
    // a mouse it keeps 1080, and a wide one of 600 keeps 600.
    const bool isHighest = Input::HasMouse() || !isWide || own < 720;
    SetInt("Resolution", isHighest ? own : 720, false);
    SetInt("FPS", Input::HasMouse() ? 60 : 30, false);
    SetInt("HighestResolution", isHighest, false);
    SaveDataFile();
}

void QAVOptionDataManager::ClearAllData() { SimpleSaveTextFile::DeleteStockText(EntryName); }
