/*
 * Converts the growth log of a run to JSON and back, stored as one list for each stat. The
 * `columns` table drives the description, the writing and the reading, so the three cannot
 * disagree about a stat. Position i in the lists belongs to record i of the log.
 */
#include "game/training/events/ikusei_event_data.h"

#include "core/json.h"
#include "game/characters/stats/character_base_property.h"

using IkuseiEventData::SaveEventLogPack;

namespace {

// Ties the stored name of a stat to its list in the pack and its field in GrothTable. The names
// are keys in existing saves, so renaming one breaks the match with them.
const struct {
    const char* name;
    std::vector<int> SaveEventLogPack::*list;
    int GrothTable::*stat;
} columns[] = {
    {"_eHp", &SaveEventLogPack::_eHp, &GrothTable::eHp},
    {"_eCp", &SaveEventLogPack::_eCp, &GrothTable::eCp},
    {"_eCpRecover", &SaveEventLogPack::_eCpRecover, &GrothTable::eCpRecover},
    {"_eStr", &SaveEventLogPack::_eStr, &GrothTable::eStr},
    {"_eVit", &SaveEventLogPack::_eVit, &GrothTable::eVit},
    {"_eInt", &SaveEventLogPack::_eInt, &GrothTable::eInt},
    {"_eEnd", &SaveEventLogPack::_eEnd, &GrothTable::eEnd},
    {"_eAgi", &SaveEventLogPack::_eAgi, &GrothTable::eAgi},
    {"_eLck", &SaveEventLogPack::_eLck, &GrothTable::eLck},
};

}  // namespace

DESCRIBE(SaveEventLogPack) {
    for (const auto& column : columns) c.Field(column.name, column.list);
}

namespace IkuseiEventData {

// The recovery of CP is not taken from the stats and keeps the default of GrothTable.
EventLog::EventLog(const CharacterPropertyBase::CharacterBaseProperty& stats) {
    grothProperty.eHp = stats.m_hp;
    grothProperty.eCp = stats.m_cp;
    grothProperty.eStr = stats.m_str;
    grothProperty.eVit = stats.m_vit;
    grothProperty.eInt = stats.m_int;
    grothProperty.eEnd = stats.m_end;
    grothProperty.eAgi = stats.m_agi;
    grothProperty.eLck = stats.m_lck;
}

std::string SaveEventLogPack::SetToJson(const std::vector<EventLog>& logs) {
    SaveEventLogPack pack;
    for (const EventLog& log : logs) {
        // Each record adds one element to every list, so they stay equally long: records with 5
        // and 7 HP give _eHp as 5, 7.
        for (const auto& column : columns) (pack.*column.list).push_back(log.grothProperty.*column.stat);
    }
    return ToJson(pack);
}

std::string EventLogList::CreateSaveData() const { return SaveEventLogPack::SetToJson(EventLogs); }

void EventLogList::LoadData(const std::string& text) {
    const auto pack = FromJson<SaveEventLogPack>(text);
    // The HP list sets the number of records. A shorter list throws, and the surplus of a longer
    // one is ignored. The result is built apart, so that a throw leaves EventLogs alone.
    std::vector<EventLog> logs(pack._eHp.size(), GrothTable());
    for (const auto& column : columns) {
        const std::vector<int>& values = pack.*column.list;
        if (values.size() < logs.size()) throw DataError(std::string(column.name) + " of the event log is too short");
        for (size_t i = 0; i < logs.size(); ++i) logs[i].grothProperty.*column.stat = values[i];
    }
    EventLogs = std::move(logs);
}

}  // namespace IkuseiEventData
