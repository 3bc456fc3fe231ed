// Sorts the blocks of the map that is shown into rows, and reads them together with the map's grid. For the authors of
// maps it can also write an empty grid that fits the scene.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/object.h"

class PoolBehaviour;
class SheetTable;

// Maps once came from a tile editor. Nothing reads or fills this any more.
struct MapData {
    struct MapLayer {
        int id = 0;
        std::string name, type;
        int height = 0, width = 0;
        float x = 0, y = 0;
        std::vector<int> data;
    };
    struct Tileset {
        int firstgid = 0;
        std::string source;
    };

    int tileheight = 0, tilewidth = 0, height = 0, width = 0;
    std::vector<MapLayer> layers;
    std::vector<Tileset> tilesets;
};

class MapDataConverter : public Component {
public:
    struct KeyedBlock {
        Ref<Object> block;
        std::string key;  // of the table MapTileList
    };

    bool AllowConverterData = false;  // writes the grid, and marks each block with a copy of `CheckObj`
    Ref<PoolBehaviour> CheckObj;
    std::string OutPutFilePath, FileName = "OutPut.csv";

    std::vector<Ref<Object>> AllBlocks;
    std::vector<std::vector<Ref<Object>>> Main2DCSVData;  // by rising z, and in a row by rising x
    float MinX = 0, MaxX = 0;

    Routine GetAllBlocksInit();
    // In the order in which squares are numbered: z rising, x falling. Without a grid the keys are left to chance.
    std::vector<KeyedBlock> ReadGrid(const SheetTable* grid) const;
    std::string GridText() const;

private:
    void Print2dData();
};
