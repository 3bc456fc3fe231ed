// The table of effects: for each its picture, its time, and the template that shows it.
#pragma once

#include <map>

#include "content/sheets/data_convert_base.h"
#include "content/sheets/keyed_rows.h"

namespace EffectData {

struct ParticleData {
    static constexpr float AsLongAsItsFrames = -1;

    int Id = 0;
    std::string Name, MaterialName;
    std::string TextureName;  // empty: the template keeps its own picture
    float LifeTime = 0;       // seconds
    float FPS = 30;
    int Grid_X = 0, Grid_Y = 0;  // columns and rows of the picture
    Vector3 Scale_Transform{1}, Scale_Particle{1};
    int Prototype = 0;                   // which of the spawner's templates
    std::vector<int> SubParticleIdList;  // the rows for the objects below the template

    float GetLifeTime() const { return LifeTime == AsLongAsItsFrames ? float(Grid_X * Grid_Y) / FPS : LifeTime; }
};

}  // namespace EffectData

class EffectDataManager : public DataConvertBase<EffectDataManager> {
public:
    KeyedRows<int, EffectData::ParticleData> ParticleDataDictionary;

    const EffectData::ParticleData& GetParticleDataByParticleId(int id) const;  // an unknown one is an error
    const EffectData::ParticleData* GetParticleDataByParticleName(const std::string& name) const;

    void DataProcess(const std::vector<SheetTable>& tables) override;

private:
    void setUpEffectData(const SheetTable& table);

    std::map<std::string, int> ParticleDataNameToIntCache;
};
