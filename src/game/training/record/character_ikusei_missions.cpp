// The missions of a run, which lead the player from island to island.
#include <algorithm>

#include "engine/services/log.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/training/record/last_door.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "ui/texts/common_text_manager.h"

namespace {

using Mission = std::pair<std::string, bool>;

// MissionProgress takes this value when no mission is left, and GetNowMissionData answers it with
// a null pointer. Callers of that method therefore have to expect null.
constexpr int AllDone = -1;
constexpr int Grivvels = 5;

// Throws for an id without a table row. LoadRunParts keeps such ids out of missionLog, since
// otherwise SetMissionProgress could fail on them.
int NumberOf(const Mission& mission) {
    const auto* row = MissionDataManager::Instance->GetIkuseiMissionDataByID(mission.first);
    if (!row) throw std::runtime_error("there is no mission " + mission.first);
    return row->No;
}

// The bug world's missions are done one after the other.
int FirstOpen(const std::vector<Mission>& log) {
    // The first gap counts: with the first and third missions done, the progress is still the
    // number of the second.
    const auto open = std::ranges::find(log, false, &Mission::second);
    return open == log.end() ? AllDone : NumberOf(*open);
}

// The others may be skipped.
int AfterLastDone(const std::vector<Mission>& log) {
    // Searching from the back ignores gaps. If the mission with No 3 is the last one done, the
    // result is 4, even when earlier ones are still open.
    const auto done = std::ranges::find(log.rbegin(), log.rend(), true, &Mission::second);
    if (done == log.rend()) return 0;
    // A finished last entry ends the whole list, whatever was skipped before it. This relies on
    // the log standing in the order of the numbers.
    return done == log.rbegin() ? AllDone : NumberOf(*done) + 1;
}

}  // namespace

void CharacterIkuseiData::InitializeMissionLog() {
    const MissionDataManager& missions = *MissionDataManager::Instance;
    const auto ids = InBugWorld() ? missions.GetBugWorldIkuseiMissionID() : missions.GetNormalIkuseiMissionID();
    // Checked before the two clears, so that this failure leaves the old log as it was.
    if (ids.empty()) throw std::runtime_error("a run needs missions");
    missionLog.clear();
    foreignMissions.clear();
    for (const std::string& id : ids) missionLog.emplace_back(id, false);
    SetMissionProgress();
}

// Worked out afresh from the log instead of counted up, so finishing a mission twice does no harm.
// It has to follow each change of missionLog.
void CharacterIkuseiData::SetMissionProgress() {
    MissionProgress = InBugWorld() ? FirstOpen(missionLog) : AfterLastDone(missionLog);
}

void CharacterIkuseiData::FinishIkuseiMission(std::string_view id) {
    const auto mission = std::ranges::find(missionLog, id, &Mission::first);
    // Missions in foreignMissions are not searched, so finishing one of them changes nothing.
    if (mission == missionLog.end()) {
        Log::Info("知らないミッションID:{}", id);
        return;
    }
    mission->second = true;
    SetMissionProgress();
}

// An id that is not in the log counts as unfinished here, while IsFinishedMission counts it as
// finished.
bool CharacterIkuseiData::HasFinishedMission(std::string_view id) const {
    return std::ranges::any_of(missionLog,
                               [&](const Mission& mission) { return mission.first == id && mission.second; });
}

bool CharacterIkuseiData::IsFinishedMission(std::string_view id) const {
    const auto mission = std::ranges::find(missionLog, id, &Mission::first);
    if (mission != missionLog.end()) return mission->second;
    Log::Info("知らないミッション : {}", id);
    // A mission that the run does not have must not hold it up: isKillAllGrivvel skips over
    // missing boss missions this way.
    return true;
}

bool CharacterIkuseiData::isKillAllGrivvel() const {
    for (int island = 1; island <= Grivvels; island++) {
        if (!IsFinishedMission(fmt::format("ikusei_mission_boss{}", island))) return false;
    }
    return true;
}

std::string CharacterIkuseiData::GetIkuseiMissionName() const {
    const auto* mission = GetNowMissionData();
    if (!mission) return "";
    if (mission->MissionID == "ikusei_mission_iseki") {
        // The name of this mission stays empty until the last door's condition holds. The board is
        // checked first because it is dereferenced right after.
        if (!RunState::Current || !IsLastDoorMissionNamed(*this, *RunState::Current)) return "";
    }
    return CommonTextManager::GetLanguageDataByGroupAndKey(LanguageDataGroup::IkuseiAll, mission->NameKey);
}

const MissionTable::IkuseiMissionDataList* CharacterIkuseiData::GetNowMissionData() const {
    if (MissionProgress == AllDone) return nullptr;  // the board asks in every frame, and the table would log it
    return MissionDataManager::Instance->GetProgressMissionData(MissionProgress);
}

int CharacterIkuseiData::GetNowHap005Money() const {
    const auto* mission = GetNowMissionData();
    return mission ? mission->Hap005Money : 0;
}
