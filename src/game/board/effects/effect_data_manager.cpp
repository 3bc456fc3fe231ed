/*
 * Turns the rows of the effect sheet into ParticleData, stored by id, with a second index from
 * name to id. DataProcess empties both before it reads, so a reload keeps no old rows. A lookup by
 * id throws when nothing is found, while one by name returns null for the caller to check.
 */
#include "game/board/effects/effect_data_manager.h"

#include "content/sheets/sheet_reading.h"
#include "engine/services/log.h"

DESCRIBE(EffectDataManager) { EffectDataManager::DescribeBase(c); }

using EffectData::ParticleData;

namespace {

// An empty life time cell becomes -1, which GetLifeTime replaces by the playing time of the
// picture's frames: a grid of 4 by 4 at 30 FPS gives 16 / 30, about 0.53 seconds.
ParticleData ReadParticle(const SheetRow& row) {
    const auto scale = [&](size_t cell) { return row.Has(cell) ? row.Place(cell) : Vector3(1); };
    return {
        .Id = row.Int(0),
        .Name = TrimmedCell(row, 1),
        .MaterialName = TrimmedCell(row, 2),
        .TextureName = TrimmedCell(row, 3),
        .LifeTime = row.Float(4, ParticleData::AsLongAsItsFrames),
        .FPS = row.Float(5, 30),
        .Grid_X = row.Int(6, 0),
        .Grid_Y = row.Int(7, 0),
        .Scale_Transform = scale(8),
        .Scale_Particle = scale(9),
        .Prototype = row.Int(10, 0),
        .SubParticleIdList = TrimmedCell(row, 11).empty() ? std::vector<int>() : NumbersInCell(row, 11),
    };
}

}  // namespace

void EffectDataManager::DataProcess(const std::vector<SheetTable>& tables) {
    ParticleDataDictionary = {};
    ParticleDataNameToIntCache.clear();
    ReadTables(tables, {[this](const SheetTable& table) { setUpEffectData(table); }});
}

void EffectDataManager::setUpEffectData(const SheetTable& table) {
    const auto rows = FilledRows(table, 1);
    for (const SheetRow& row : rows) {
        const int id = row.Int(0);
        ParticleDataDictionary.Add(id, ReadParticle(row), row);
        // The first row with a name keeps it. A later one is logged and can be found only by its
        // id.
        if (!ParticleDataNameToIntCache.try_emplace(row.Text(1), id).second) Log::Info("Error Data ={}", id);
    }
    // A second pass, because a row may name parts that stand further down the table.
    for (const SheetRow& row : rows) {
        for (const int id : GetParticleDataByParticleId(row.Int(0)).SubParticleIdList) {
            if (!ParticleDataDictionary.Find(id)) row.Fail(11, "ids of this table");
        }
    }
}

const ParticleData& EffectDataManager::GetParticleDataByParticleId(int id) const {
    const ParticleData* data = ParticleDataDictionary.Find(id);
    if (!data) throw std::out_of_range("there is no effect " + std::to_string(id));
    return *data;
}

const ParticleData* EffectDataManager::GetParticleDataByParticleName(const std::string& name) const {
    const auto id = ParticleDataNameToIntCache.find(name);
    return id == ParticleDataNameToIntCache.end() ? nullptr : ParticleDataDictionary.Find(id->second);
}
