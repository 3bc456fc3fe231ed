/*
 * Turns the blocks of a map into squares according to a table of kinds, links them to their
 * neighbours, and later finds or replaces them. The table's rows are first copied into a lookup by
 * kind name, without which no block can be given a kind. Each square added is filed by its z for
 * linking, and those that are not roads also get a number, a material and a place in their
 * island's list. Linking comes after the last block, because it compares whole rows. A replacement
 * has to swap the reference in these lists, and in the loader and the player, before the old
 * square goes.
 */
#include "game/board/islands/masu_selecter.h"

#include <fmt/ranges.h>

#include <algorithm>

#include "content/sheets/data_manager.h"
#include "core/util/text.h"
#include "engine/draw/material.h"
#include "engine/draw/mesh.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/masu_class_registry.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

using QavIkuseiEnums::MainIslands;

namespace {

// Measured on the ground plane; height is ignored. Squares one unit apart are neighbours, and so
// is an offset of 0.5 and 1 (about 1.12), but a diagonal of 1 and 1 (about 1.41) is too far.
bool AreNeighbours(const Masu& a, const Masu& b) {
    constexpr float reach = 1.15f;
    return glm::length(Vector2(a.pos.x - b.pos.x, a.pos.z - b.pos.z)) <= reach;
}

// Takes the first match in the order of the list, not the nearest, and gives null if none is in
// reach.
Ref<Masu> NeighbourAmong(const Masu& square, const MasuSelecter::Squares& others) {
    const auto found = std::ranges::find_if(others, [&](const auto& other) { return AreNeighbours(square, *other); });
    return found == others.end() ? nullptr : *found;
}

// In the bug world nobody is there.
bool IsDeserted(MasuType kind) {
    return (kind == MasuType::Event_1 || kind == MasuType::Friend_1) && QAVUserData::Instance && InBugWorld();
}

// The square on which a continued run left off is known by its number.
void ClaimIfLastStop(Masu& square) {
    const auto master = QAVGameMaster::Instance;
    const auto loader = MapDataLoader::Instance;
    if (!master || !loader || !master->QAV_INGAME_SAVE_DATA) return;
    InGameSaveData& saved = *master->QAV_INGAME_SAVE_DATA;
    // The number alone is not enough, since numbering starts again at 0 whenever the map data is
    // cleared; the map's name has to match too.
    if (saved.LastStopMasuUid != square.uId || saved.LastMapName != EnumName(loader->CurrentMapName)) return;
    // The save is used up here, so a later build does not claim the square again. No numbered
    // square can match -1, as numbers start at 0.
    saved.LastStopMasuUid = -1;
    saved.LastMapName.clear();
    loader->StartMasu = loader->LoadDataStartMasu = &square;
}

}  // namespace

DESCRIBE(MasuSelecter::MasuConvertData) {
    using Row = MasuSelecter::MasuConvertData;
    c.Field("Key", &Row::Key);
    c.Field("ReturnType", &Row::ReturnType);
    c.Field("MaterialName", &Row::MaterialName);
    c.Field("MasuName", &Row::MasuName);
    c.Field("Value", &Row::Value);
    c.Field("AllowSetNpc", &Row::AllowSetNpc);
}

DESCRIBE(MasuSelecter) {
    c.Base<Component>();
    c.Field("MasuMaterials", &MasuSelecter::MasuMaterials);
    c.Field("MasuShapes", &MasuSelecter::MasuShapes);
    c.Field("MasuConvertList", &MasuSelecter::MasuConvertList);
    c.Field("useLocalData", &MasuSelecter::useLocalData);
}

void MasuSelecter::OnWake() {
    Instance = this;
    // Otherwise the lookup stays uninitialised until InitMasuSelecter brings the table, and
    // CheckMasuType answers null until then.
    if (useLocalData || !DataManager::Instance) CopyConvertRows();
}

// ---- the kinds

void MasuSelecter::InitMasuSelecter(const SheetTable& table) {
    const auto rows = table.Rows(1);
    // An empty table leaves the present rows alone, and does not mark the selecter as initialised
    // either.
    if (rows.empty()) return;
    MasuConvertList.clear();
    for (SheetRow row : rows) {
        // Such a row ends the reading: those after it are dropped as well, not just this one.
        if (row.At(1).find("Unknow") != std::string_view::npos) break;
        // Trimming starts at the third cell; the key and the kind are read as they stand.
        for (size_t cell = 2; cell < row.cells.size(); ++cell) row.cells[cell] = Trim(row.cells[cell]);
        MasuConvertList.push_back({.Key = row.Text(0),
                                   .ReturnType = row.Enum<MasuType>(1),
                                   .MaterialName = row.Text(2),
                                   .MasuName = row.Text(4),
                                   .Value = row.Text(5),
                                   .AllowSetNpc = row.Bool(3)});
    }
    CopyConvertRows();
}

void MasuSelecter::InitMasuSelecter(std::string text) {
    InitMasuSelecter(SheetTable{.name = "MapTileList", .file = "MapTileList", .text = std::move(text)});
}

void MasuSelecter::CopyConvertRows() {
    // `emplace` keeps an entry that is already there. Of two rows with the same kind the first
    // counts, and rows copied in OnWake outlast those of a table read later.
    for (const MasuConvertData& row : MasuConvertList) cacheConvertDictionary.emplace(EnumName(row.ReturnType), row);
    isInit = true;
}

void MasuSelecter::AddNewConvertData(std::string key, MasuType returnType) {
    cacheConvertDictionary.emplace(EnumName(returnType), MasuConvertData{std::move(key), returnType});
}

const MasuSelecter::MasuConvertData* MasuSelecter::CheckMasuType(MasuType key) const {
    if (!isInit) {
        Log::Error("Masu Selecter Need To Init");
        return nullptr;
    }
    const auto found = cacheConvertDictionary.find(EnumName(key));
    // Points into the map, whose entries stay put when others are added.
    return found == cacheConvertDictionary.end() ? nullptr : &found->second;
}

// Searches the row list rather than the lookup, so it works before initialisation. The pointer is
// void once a table is read again.
const MasuSelecter::MasuConvertData* MasuSelecter::GetMasuDataByMasuType(MasuType keyName) const {
    const auto found = std::ranges::find(MasuConvertList, keyName, &MasuConvertData::ReturnType);
    return found == MasuConvertList.end() ? nullptr : &*found;
}

std::shared_ptr<Material> MasuSelecter::GetMasuMaterial(MasuType type) const {
    const MasuConvertData* row = CheckMasuType(type);
    // A deserted square takes the variant of its material: "Stone" in the row would become
    // "Stone_G".
    const std::string name = row ? row->MaterialName + (IsDeserted(type) ? "_G" : "") : "";
    const auto found = std::ranges::find(MasuMaterials, name, &Material::Name);
    if (found != MasuMaterials.end()) return *found;
    Log::Warning("指定のマテリアルが見つからないので0番のマテリアルを指定する");
    return MasuMaterials.empty() ? nullptr : MasuMaterials.front();
}

std::shared_ptr<Mesh> MasuSelecter::ShapeOf(const Material& material) const {
    const auto found = std::ranges::find(MasuMaterials, material.Name, &Material::Name);
    // An unknown material gives the index one past the last material, which leads to null as long
    // as there are no more shapes than materials.
    const auto index = static_cast<size_t>(found - MasuMaterials.begin());
    return index < MasuShapes.size() ? MasuShapes[index] : nullptr;
}

// ---- building a map

void MasuSelecter::ClearMapData() {
    // Starting again at 0 gives the same blocks, added in the same order, the same numbers. Saved
    // square numbers rely on that.
    masuUidCounter = 0;
    moveableMasuList.clear();
    allIslandMasuList.clear();
}

void MasuSelecter::AddMasuTypeByKey(Object& block, MasuType kind) { AddMasuTypeByKey(block, EnumName(kind)); }

void MasuSelecter::AddMasuTypeByKey(Object& block, std::string_view key) {
    // The lookup goes by the name of the kind, not by the row's own `Key`.
    const auto row = cacheConvertDictionary.find(key);
    if (row == cacheConvertDictionary.end()) {
        Log::Warning("Not Found Target Key Name  ! Input key name =>{}", key);
        return;
    }
    const MasuType kind = row->second.ReturnType;
    if (kind == MasuType::None) return;
    const Type* squareClass = MasuClassRegistry::ClassOf(kind);
    if (!squareClass) {
        Log::Warning("Not Found Target Masu Type  ! Fall type =>{}", EnumName(kind));
        return;
    }
    // A block that already carries a square is converted instead of getting a second component.
    // The square is fetched again below, so both ways go on alike.
    if (const auto builtBefore = block.Get<Masu>()) {
        builtBefore->ReplaceMasuType(kind, false, false);
    } else {
        block.Add(*squareClass);
    }
    const auto square = block.Get<Masu>();
    square->SetInit(kind);
    // Roads get no number and join no island, but they are still filed by z below, so that paths
    // can run over them.
    if (kind != MasuType::Road) Number(*square);
    // The key is the exact float: blocks belong to one row only if their z is identical.
    moveableMasuList[square->GetPosition().z].push_back(square);
}

void MasuSelecter::Number(Masu& square) {
    // The number must be set before ClaimIfLastStop, which compares it with the saved one.
    square.uId = masuUidCounter++;
    ClaimIfLastStop(square);
    square.SetMaterial(GetMasuMaterial(square.GetMasuType()));
    SquaresOfIsland(square.SetIslandID()).push_back(&square);
}

MasuSelecter::Squares& MasuSelecter::SquaresOfIsland(int id) {
    const auto found = std::ranges::find(allIslandMasuList, id, &Island::id);
    // An id not seen before gets an empty island. The reference holds only until another island is
    // added, since the vector may move its elements.
    return found != allIslandMasuList.end() ? found->squares : allIslandMasuList.emplace_back(id).squares;
}

// Up leads to the next smaller z, right to the next smaller x.
void MasuSelecter::SetPath() {
    for (auto row = moveableMasuList.begin(); row != moveableMasuList.end(); ++row) {
        Squares& squares = row->second;
        // Once sorted by x, the entries just before and after a square are the only candidates for
        // its sides. With x at 0, 1 and 3, the middle square gets the first as Right, but null as
        // Left, being 2 away.
        std::ranges::sort(squares, {}, [](const auto& square) { return square->pos.x; });
        const auto below = std::next(row);
        for (size_t i = 0; i < squares.size(); ++i) {
            Masu& square = *squares[i];
            if (row != moveableMasuList.begin()) {
                square.Link(GoDirection::Up, NeighbourAmong(square, std::prev(row)->second));
            }
            if (below != moveableMasuList.end()) square.Link(GoDirection::Down, NeighbourAmong(square, below->second));
            if (i > 0) square.Link(GoDirection::Right, NeighbourAmong(square, {squares[i - 1]}));
            if (i + 1 < squares.size()) square.Link(GoDirection::Left, NeighbourAmong(square, {squares[i + 1]}));
            // Comes after the links of this square, so that the check finds them set.
            if (square.IsRoad()) square.doCheckIsNeedForceStop();
        }
    }
}

// ---- finding squares

Ref<Masu> MasuSelecter::GetMasuByuId(int uId) {
    // Walks the whole scene on every call and refills AllMasuList on the way.
    const Squares all = GetAllMasuList();
    const auto found = std::ranges::find(all, uId, [](const auto& square) { return square->uId; });
    return found == all.end() ? nullptr : *found;
}

MasuSelecter::Squares MasuSelecter::GetAllMasuList() {
    AllMasuList.clear();
    for (const auto& block : World::FindAllTagged("Masu")) {
        if (const auto square = block->Get<Masu>()) AllMasuList.push_back(square);
    }
    // Returns a copy, so callers such as GetAllShopMasuList can strike squares out without
    // touching the member.
    return AllMasuList;
}

const MasuSelecter::Squares& MasuSelecter::ResetAllMasuList() {
    AllMasuList.clear();
    for (const Island& island : allIslandMasuList) std::ranges::copy(island.squares, std::back_inserter(AllMasuList));
    // A reference to the member, unlike GetAllMasuList: its contents change with the next refill.
    return AllMasuList;
}

MasuSelecter::Squares MasuSelecter::GetAllShopMasuList() {
    Squares shops = GetAllMasuList();
    std::erase_if(shops, [](const auto& square) { return !square->CompareMasuTypeByString("EquipmentShop"); });
    return shops;
}

MasuSelecter::Squares MasuSelecter::GetIslandMasus(MainIslands island) const {
    const auto found = std::ranges::find(allIslandMasuList, static_cast<int>(island), &Island::id);
    // An unknown island gives an empty list and, unlike SquaresOfIsland, is not added.
    return found == allIslandMasuList.end() ? Squares() : found->squares;
}

MasuSelecter::Squares MasuSelecter::GetMasusByDungeon() const {
    // Takes the island whose square was numbered first; squares under other island ids are not
    // included.
    return allIslandMasuList.empty() ? Squares() : allIslandMasuList.front().squares;
}

std::vector<MainIslands> MasuSelecter::GetUnlockIslands() const {
    const auto open = RunState::Current ? RunState::Current->GetUnlockIslands() : std::vector<MainIslands>();
    std::vector<std::string_view> names;
    for (const MainIslands island : open) names.push_back(EnumName(island));
    Log::Info("Unlock Islands = {}", fmt::join(names, ","));
    return open;
}

MasuSelecter::Squares MasuSelecter::GetUnlockIslandMasu() const {
    Squares squares;
    for (const MainIslands island : GetUnlockIslands()) {
        std::ranges::copy(GetIslandMasus(island), std::back_inserter(squares));
    }
    return squares;
}

// ---- a square changes for good

Ref<Masu> MasuSelecter::ReplaceMasu(Ref<Masu> target, MasuType newType, bool bindToPlayer) {
    const Type* squareClass = MasuClassRegistry::ClassOf(newType);
    if (!squareClass) {
        Log::Warning("Not Found Target Masu Type  ! Fall type =>{}", EnumName(newType));
        // The old square comes back unchanged, so the caller has a usable one either way.
        return target;
    }
    // Both components sit on the same object from here until the end, because the old one still
    // has data to hand over.
    const Ref<Masu> fresh = static_cast<Masu*>(target->GetObject().Add(*squareClass).Get());
    Log::Info(R"({{"uId":{},"islandID":{}}})", target->uId, target->islandID);
    fresh->ReplaceMasuType(newType, false, false);
    fresh->SetReplaceData(target->GetReplaceData());
    fresh->UpdateMaterial();
    target->SendNPCDataToNextMasu(fresh);

    // Swaps the reference in place, which keeps the order of the lists: by x in a row, by building
    // order in an island.
    const auto rebind = [&](Ref<Masu>& square) {
        if (square == target) square = fresh;
    };
    std::ranges::for_each(moveableMasuList[fresh->GetPosition().z], rebind);
    // The list is found through the new square's `islandID`, which must equal the old one's by
    // now, or the old reference would stay in its list.
    std::ranges::for_each(SquaresOfIsland(fresh->islandID), rebind);
    // Has to follow the swap, as it copies the island lists.
    ResetAllMasuList();
    if (const auto loader = MapDataLoader::Instance) {
        for (NowActiveNpcInfo& npc : loader->NowActiveNPCList) rebind(npc.currentMasu);
        rebind(loader->StartMasu);
    }
    if (const auto master = QAVGameMaster::Instance; master && master->Player) {
        Ref<Masu>& stop = master->Player->currentStopMasu;
        // With `bindToPlayer` the player's stop moves here even from another square; without it,
        // only if the stop was the replaced square.
        if (bindToPlayer || stop == target) stop = fresh;
    }
    // Last, because the steps above read the old square and compare references with it.
    target->DestorySelf();
    return fresh;
}
