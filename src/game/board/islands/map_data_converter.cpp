/*
 * Gathers the blocks tagged as roads and squares into rows by their position, and pairs them with
 * the cells of a grid sheet. GetAllBlocksInit() has to finish first, as ReadGrid() and GridText()
 * both work on the rows and the x range it leaves behind. GridText() goes the other way and writes
 * a grid from the scene, in the same order in which ReadGrid() takes its cells.
 */
#include "game/board/islands/map_data_converter.h"

#include <fmt/ranges.h>

#include <algorithm>
#include <cmath>
#include <map>

#include "content/cache/pool_behaviour.h"
#include "content/sheets/sheet.h"
#include "engine/objects/optional.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"
#include "engine/services/random.h"
#include "save/simple_save_text_file.h"

namespace {

float XOf(const Ref<Object>& block) { return block->WorldPosition().x; }

std::string RandomKey() { return std::to_string(Random::Range(4, 16)); }

// After this, cell number b belongs to block number b of the row: "X,5,,X" becomes "5" and "-".
// Empty cells are filled before the X cells go, or an empty one could move to the front and be
// missed. An empty first cell stays empty, and KeyOf() gives it a random key.
std::vector<std::string_view> WithoutHoles(std::vector<std::string_view> cells) {
    for (size_t i = 1; i < cells.size(); ++i) {
        if (cells[i].empty()) cells[i] = "-";
    }
    std::erase_if(cells, [](std::string_view cell) { return cell.find('X') != cell.npos; });
    return cells;
}

// "12|a" gives "12"; without a bar the whole cell is the key.
std::string KeyOf(std::string_view cell) {
    const std::string_view key = cell.substr(0, cell.find('|'));
    return key.empty() ? RandomKey() : std::string(key);
}

const char* MarkOf(const Object& block) {
    const bool isTurned = block.Rotation.y >= 90;
    if (block.Tag == "Road") return isTurned ? "-" : "|";
    return isTurned ? "" : "E";
}

}  // namespace

DESCRIBE(MapDataConverter) {
    c.Base<Component>();
    c.Field("AllowConverterData", &MapDataConverter::AllowConverterData);
    Optional(c, "CheckObj", &MapDataConverter::CheckObj);
    c.Field("FileName", &MapDataConverter::FileName);
}

Routine MapDataConverter::GetAllBlocksInit() {
    OutPutFilePath = (Paths::Persistent() / "Resources").string();
    AllBlocks = World::FindAllTagged("Road");
    std::ranges::copy(World::FindAllTagged("Masu"), std::back_inserter(AllBlocks));

    std::map<float, std::vector<Ref<Object>>> rows;
    // Rows are keyed by the exact z, so blocks of one row must share it to the last bit.
    for (const auto& block : AllBlocks) rows[block->WorldPosition().z].push_back(block);
    Main2DCSVData.clear();
    // Both start at 0, so the range includes 0 even when the blocks lie at x from 2 to 5.
    MinX = MaxX = 0;
    for (auto& [z, row] : rows) {
        std::ranges::sort(row, {}, XOf);
        MinX = std::min(MinX, XOf(row.front()));
        MaxX = std::max(MaxX, XOf(row.back()));
        // The row is moved out last, after its ends have been read.
        Main2DCSVData.push_back(std::move(row));
    }
    Log::Info(" ===== MIN X = {} , MAX X = {}", MinX, MaxX);
    if (AllowConverterData) Print2dData();
    co_await NextFrame();
}

std::vector<MapDataConverter::KeyedBlock> MapDataConverter::ReadGrid(const SheetTable* grid) const {
    const auto lines = grid ? grid->Rows(0) : std::vector<SheetRow>();
    std::vector<KeyedBlock> blocks;
    for (size_t r = 0; r < Main2DCSVData.size(); ++r) {
        const auto& row = Main2DCSVData[r];
        const auto cells = r < lines.size() ? WithoutHoles(lines[r].cells) : std::vector<std::string_view>();
        for (size_t b = 0; b < row.size(); ++b) {
            // Rows are sorted by rising x, so they are read from the back.
            const Ref<Object>& block = row[row.size() - 1 - b];
            if (block->Tag == "Road") {
                // A road ignores what its cell says but still uses it up, as b counts on.
                blocks.push_back({block, "Road"});
            } else if (lines.empty()) {
                blocks.push_back({block, RandomKey()});
            } else if (b < cells.size()) {
                blocks.push_back({block, KeyOf(cells[b])});
            } else {
                // A block without a cell is left out of the result and so gets no square.
                Log::Error("{}:{}: the grid has no cell for the block {}", grid->file, r + 1, block->Name);
            }
        }
    }
    return blocks;
}

std::string MapDataConverter::GridText() const {
    // With x from 0 to 5 this is 6 columns.
    const auto width = static_cast<size_t>(std::ceil(MaxX) - std::ceil(MinX)) + 1;
    std::string text;
    for (const auto& row : Main2DCSVData) {
        std::vector<std::string_view> cells(width, "X");
        // Column 0 is the highest x: with MaxX 5, a block at 2 goes to column 3. Columns without a
        // block keep their X.
        for (const auto& block : row) cells.at(static_cast<size_t>(MaxX - XOf(block))) = MarkOf(*block);
        text += fmt::format("{}\n", fmt::join(cells, ","));
    }
    return text;
}

void MapDataConverter::Print2dData() {
    if (CheckObj) {
        // Each block gets its own marker, placed at the block's position.
        for (const auto& block : AllBlocks) CheckObj->LoadOrCreate().SetWorldPosition(block->WorldPosition());
    }
    const std::string text = GridText(), rule(42, '=');
    SimpleSaveTextFile::SaveFileBase(OutPutFilePath + "/" + FileName, text, SimpleDirRoot::None);
    Log::Info("{}\n{}{}", rule, text, rule);
}
