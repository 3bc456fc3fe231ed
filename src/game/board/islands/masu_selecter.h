// Turns the blocks of a map into numbered, linked squares, and finds squares during the run.
#pragma once

#include <map>
#include <vector>

#include "game/board/squares/masu.h"

class Mesh;
class SheetTable;

// In the bug world nobody waits on such a square, and nothing happens there.
bool IsDeserted(MasuType kind);

class MasuSelecter : public Component {
public:
    using Squares = std::vector<Ref<Masu>>;

    // A row of the table MapTileList.
    struct MasuConvertData {
        std::string Key;
        MasuType ReturnType{};
        std::string MaterialName;
        std::string MasuName;  // a key of the texts IkuseiAll
        std::string Value;     // of battle squares the group of enemies
        bool AllowSetNpc = false;
    };

    static inline Ref<MasuSelecter> Instance;

    std::vector<std::shared_ptr<Material>> MasuMaterials;  // the first stands in for those that are missing
    std::vector<std::shared_ptr<Mesh>> MasuShapes;         // in the same order
    std::vector<MasuConvertData> MasuConvertList;          // until the table takes its place
    bool useLocalData = false;

    Squares AllMasuList;  // as the last of `ResetAllMasuList` and `GetAllMasuList` found them

    void OnWake() override;

    // The kinds.
    void InitMasuSelecter(const SheetTable& table);
    void InitMasuSelecter(std::string text);
    // Nothing calls it.
    void AddNewConvertData(std::string key, MasuType returnType);
    const MasuConvertData* CheckMasuType(MasuType key) const;
    const MasuConvertData* GetMasuDataByMasuType(MasuType keyName) const;
    std::shared_ptr<Material> GetMasuMaterial(MasuType type) const;
    std::shared_ptr<Mesh> ShapeOf(const Material& material) const;

    // Building a map: clear, add block by block, link.
    void ClearMapData();
    void AddMasuTypeByKey(Object& block, std::string_view key);
    void AddMasuTypeByKey(Object& block, MasuType kind);
    void SetPath();

    // The squares of the map that is shown. Roads are in none of these lists.
    Ref<Masu> GetMasuByuId(int uId);
    Squares GetAllMasuList();           // looks through the scene
    const Squares& ResetAllMasuList();  // from the islands, as they were built
    Squares GetAllShopMasuList();
    Squares GetIslandMasus(QavIkuseiEnums::MainIslands island) const;
    Squares GetMasusByDungeon() const;
    std::vector<QavIkuseiEnums::MainIslands> GetUnlockIslands() const;
    Squares GetUnlockIslandMasu() const;

    // Gives the square's object the class of another kind. The old component is gone when the call returns.
    Ref<Masu> ReplaceMasu(Ref<Masu> target, MasuType newType, bool bindToPlayer);

private:
    struct Island {
        int id;
        Squares squares;
    };

    void CopyConvertRows();
    void Number(Masu& square);
    Squares& SquaresOfIsland(int id);

    std::map<std::string, MasuConvertData, std::less<>> cacheConvertDictionary;  // by the kind's name
    std::map<float, Squares> moveableMasuList;                                   // by z, roads too
    std::vector<Island> allIslandMasuList;                                       // in the order of building
    int masuUidCounter = 0;
    bool isInit = false;
};
