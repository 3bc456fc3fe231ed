/*
 * Turns the record of a finished battle into results that are shown and stored. CheckMission
 * writes the counts of the end into the record, and the two settling functions only read it, so it
 * has to run before them. SettleTowerLevel goes through CalculateMission, which tests the
 * missions, stores the stars and counts the win. CalculateTougiMissionScore tests no mission and
 * takes only the damage total from the record.
 */
#include "game/battle/rules/missions.h"

#include "game/battle/tables/mission_data_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/texts/phrase.h"

std::string MissionText(const MissionTable::MissionList& mission) {
    const std::string text = Phrase(LanguageDataGroup::OutGameAll, mission.mission_Description);
    return mission.mission_Pow == 0 ? text : MissionDataManager::GetMissionDescription(text, mission.mission_Pow);
}

namespace {

void CountWin(int level) {
    const auto* levelRow = MissionDataManager::Instance->GetBattleNameList(level);
    // A level without a row, or in a group above LastTowerGroup, adds no progress.
    if (!levelRow || levelRow->hierarchy_Group_Id > LastTowerGroup) return;
    const auto* group = MissionDataManager::Instance->GetLevelGroupNameData(levelRow->hierarchy_Group_Id);
    if (group) MirelManager::Instance().AddMirelProgress(MirelType::WinsOnTab(group->tab_Id), 1, false);
}

// Sorts the caller's own list in place and adds one piece per entry, so {5, 2, 5} becomes {2, 5,
// 5} and element 5 is added twice.
void CheckItem(std::vector<int>& gotElements) {
    std::ranges::sort(gotElements);
    for (const int material : gotElements) BattleRecords().AddElement(material, 1);
}

std::vector<MissionMessage> CalculateMission(const BattleData& request, const BattleMissionRecord& record) {
    Log::Info("ミッション計算");
    // Works on a copy: request.MissionDatas keeps the state from before the battle, so each
    // message can carry both the new and the old result.
    const std::vector<BattleMission> after = GetNewBattleMissionLog(request.MissionDatas, record);
    std::vector<MissionMessage> messages;
    CharacterBattleData::Stars stars = BattleRecords().GetBattleMissionRecord(request.hierarchyID);
    // Bounded by the shorter of the two lists. Stars beyond the last mission keep their stored
    // value.
    for (size_t i = 0; i < std::min(after.size(), stars.size()); ++i) {
        messages.push_back({after[i].cleared, request.MissionDatas[i].cleared, MissionText(*after[i].mission)});
        stars[i] = after[i].cleared;
    }
    CountWin(request.hierarchyID);
    QavMirelDataManager::UpdateMirelProgressFile();
    BattleRecords().UpdateBattleMissionRecord(request.hierarchyID, stars);
    return messages;
}

}  // namespace

void CheckMission(BattleMissionRecord& record, const BattleField& field, int turnCounter) {
    using enum QavIkuseiEnums::InclinationType;
    // Goes over the whole party without asking who is still standing, so the fallen are counted
    // too.
    const auto members = [&](auto test) { return static_cast<int>(Those(field.Party, test).size()); };
    const auto inclinedTo = [&](QavIkuseiEnums::InclinationType type) {
        return members([type](const FighterSlot& member) { return member.Inclination == type; });
    };
    // The counter is 0 in the first turn, so a battle that ends with the counter at 2 took 3
    // turns.
    record.TurnCount = turnCounter + 1;
    Log::Info("ターン数記録: {}", record.TurnCount);
    record.SportTypeCharacterCount = inclinedTo(Sports);
    record.IntelligenceCharacterCount = inclinedTo(Intelligence);
    record.VarietyCharacterCount = inclinedTo(Variety);
    // Counts members, not effects: somebody with two bad states adds 1.
    record.CharacterInAbnormalStatusCountWhenClear = members([](const FighterSlot& member) {
        return member.Property->HasEffect([](const SkillState& effect) { return effect.IsBadState(); });
    });
}

bool CheckThisMissionIsClear(const MissionTable::MissionList& mission, const BattleMissionRecord& record) {
    // The thousands of the id are the type and select both the counter and the comparison: 7012 /
    // 1000 is type 7.
    const int type = mission.mission_ID / 1000;
    const int count = record.GetMissionTypeCount(type);
    // Has to come before the comparisons, which would otherwise take the marker for a real count.
    if (count == BattleMissionRecord::NoCounter) return false;
    // Types 7 to 10 ask for at least the power, 11 for more, 12 for exactly as much, 13 for none
    // whatever the power is, and the rest for at most the power. With a power and a count of 3,
    // type 8 is cleared, 11 isn't, 12 is, and so is type 2.
    if (type >= 7 && type <= 10) return count >= mission.mission_Pow;
    if (type == 11) return count > mission.mission_Pow;
    if (type == 12) return count == mission.mission_Pow;
    if (type == 13) return count == 0;
    return count <= mission.mission_Pow;
}

std::vector<BattleMission> GetNewBattleMissionLog(std::vector<BattleMission> before,
                                                  const BattleMissionRecord& record) {
    // A mission that was cleared before isn't tested again, so a worse battle can't take it back.
    for (auto& [mission, cleared] : before) cleared = cleared || CheckThisMissionIsClear(*mission, record);
    return before;
}

BattleConfirmModalOption SettleTowerLevel(BattleData& request, const BattleMissionRecord& record) {
    BattleConfirmModalOption option{ConfirmModalType::TowerResult, request.hierarchyID, true};
    option.missionData.SetItemMessage(request.GotElements);
    CheckItem(request.GotElements);
    option.missionData.missionMessages = CalculateMission(request, record);
    // Only a win at the highest level opens another: with the highest at 50, winning 50 stores 51,
    // while winning 49 again changes nothing.
    if (request.hierarchyID == BattleRecords().HighestBattleLevel)
        BattleRecords().UpdateBattleHighestLevel(request.hierarchyID + 1);
    return option;
}

BattleConfirmModalOption CalculateTougiMissionScore(int level, const BattleMissionRecord& record) {
    MirelManager::Instance().RaiseMirelProgress(MirelType::ArenaDamage, record.TotalDamageValue);
    QavMirelDataManager::UpdateMirelProgressFile();

    const CharacterBattleData::Party& party = BattleRecords().GetLastSelectParty();
    TougiRecordData entry{level, record.TotalDamageValue, CharacterBattleData::GetBattleValue(party)};
    // The ids keep the party's order. Each entry is dereferenced, so the party must not hold an
    // empty place.
    for (const auto& member : party) entry.TeamMemberId.push_back(member->CharacterInfo.m_ID);

    BattleConfirmModalOption option{ConfirmModalType::TougiResult, level, true};
    // The result gets the stored record and the new entry side by side; the entry isn't put into
    // the record here.
    option.tougiTeamRecord = BattleRecords().GetTougiRecord(level);
    option.insertTougiRecord = std::move(entry);
    return option;
}
