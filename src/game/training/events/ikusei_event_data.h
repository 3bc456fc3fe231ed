// The growth that events, level-ups and rewards have brought in a run. Its sum is part of the trainee's stats.
#pragma once

#include <string>
#include <vector>

#include "game/characters/stats/groth_table.h"

namespace CharacterPropertyBase {
struct CharacterBaseProperty;
}

namespace IkuseiEventData {

struct EventLog {
    EventLog(const GrothTable& growth) : grothProperty(growth) {}
    explicit EventLog(const CharacterPropertyBase::CharacterBaseProperty& stats);

    GrothTable grothProperty;
};

struct EventLogList {
    std::vector<EventLog> EventLogs;

    void AddEvent(const EventLog& log) { EventLogs.push_back(log); }
    std::string CreateSaveData() const;
    void LoadData(const std::string& text);  // a DataError, and no change, for a damaged text
};

// The stored form: a list for each stat, with an element for each record.
struct SaveEventLogPack {
    std::vector<int> _eHp, _eCp, _eCpRecover, _eStr, _eVit, _eInt, _eEnd, _eAgi, _eLck;

    static std::string SetToJson(const std::vector<EventLog>& logs);
};

}  // namespace IkuseiEventData
