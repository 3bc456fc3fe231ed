/*
 * Carries the state that squares share: kind, neighbours, look and island. SetInit and later
 * changes of kind both pass through ReplaceMasuType, which rebuilds the behaviour that GetMasuType
 * reads. Neighbours refer to each other, so walking can go either way. When another class takes
 * over a square, GetReplaceData collects the old links and SetReplaceData turns the neighbours
 * towards the newcomer; this has to happen while the old data is at hand.
 */
#include "game/board/squares/masu.h"

#include <algorithm>

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/space/collider.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/squares/masu_class_registry.h"
#include "game/board/squares/shop_masu_trigger.h"
#include "game/characters/stats/masu_type.h"

DESCRIBE(Masu) {
    c.Base<Component>();
    c.Field("autoShowSelf", &Masu::autoShowSelf);
}

MasuBehaviorBase::MasuBehaviorBase(MasuType newType, std::string newDescript)
    : masuType(newType), descript(std::move(newDescript)) {
    if (descript.size() < 2) descript = fmt::format("#Masu Type : {} Masu", EnumName(newType));
}

void MasuBehaviorBase::descriptSelf() const { Log::Info(descript); }

Routine Masu::BlockAction() { co_await NextFrame(); }

void Masu::doCheckBlockBehaviorInfo() const {
    if (BlockBehavior) BlockBehavior->descriptSelf();
}

void Masu::doCheckBloackMasuSe() const {
    const auto token = KindToken(GetMasuType());
    if (token.starts_with("Ability") || token == "Level" || token == "Treasure") AudioSystem::PlaySe("QAV_SE_030");
}

// ---- the kind

void Masu::SetInit(MasuType targetInitType) {
    if (isInit) return;
    if (targetInitType != MasuType::Road && !Get<BoxCollider>()) GetObject().Add<BoxCollider>();
    meshRenderer = Get<MeshRenderer>();
    // The first flag keeps DoAwake from running during set-up, the second leaves the material
    // alone.
    ReplaceMasuType(targetInitType, true, false);
    AddShopMasuCollider();
    pos = GetPosition();
}

// A kind without a class is logged and goes no further: the behaviour stays as it was and isInit
// is not set, so SetInit can be tried again.
void Masu::ReplaceMasuType(MasuType targetInitType, bool callFromInti, bool updateMaterial) {
    masuType = targetInitType;
    if (!MasuClassRegistry::ClassOf(masuType)) {
        Log::Warning(" Masu Type Init Failed ! Fall type =>{}", EnumName(masuType));
        return;
    }
    init(MasuBehaviorBase(masuType), BlockBase(BlockType::Masu));
    if (!callFromInti) DoAwake();
    if (autoShowSelf) doCheckBlockBehaviorInfo();
    if (updateMaterial) SetMaterial(MasuSelecter::Instance->GetMasuMaterial(masuType));
    isInit = true;
}

bool Masu::IsRoad() const { return GetMasuType() == MasuType::Road; }

// Adds a child object for the camera's ray to find. The number within the kind serves as the
// island, once as a number and once as text for the shop's address.
void Masu::AddShopMasuCollider() {
    if (!CompareMasuTypeByString("EquipmentShop")) return;
    const auto trigger = Object::Create("shopShortCutTrigger", &GetObject())->Add<ShopMasuTrigger>();
    trigger->SettingIslandData(KindIndex(masuType));
    trigger->island = std::to_string(trigger->islandID);
    if (const auto master = QAVGameMaster::Instance) master->ShopColliders.push_back(trigger);
}

// ---- neighbours

Ref<Masu>& Masu::LinkTo(GoDirection dir) {
    // Returns a reference, so that callers can set the link as well as read it. Whatever is not
    // up, down or left ends at the right-hand path.
    switch (dir) {
        case GoDirection::Up: return upPath;
        case GoDirection::Down: return downPath;
        case GoDirection::Left: return leftPath;
        default: return rightPath;
    }
}

Ref<Masu> Masu::getFrowardMasu(GoDirection lastGoDirection) const {
    // Without this check, a value that is no direction would be answered with the right-hand
    // neighbour.
    if (std::ranges::count(Directions, lastGoDirection) == 0) return nullptr;
    return const_cast<Masu*>(this)->LinkTo(lastGoDirection);
}

Ref<Masu> Masu::GetDirectionMasu(GoDirection dir) const {
    // Keeps to one direction: a road that ends or bends gives null, even if a square lies round
    // the corner.
    Ref<Masu> next = getFrowardMasu(dir);
    while (next && next->IsRoad()) next = next->getFrowardMasu(dir);
    return next;
}

void Masu::Link(GoDirection dir, const Ref<Masu>& neighbour) {
    if (LinkTo(dir) || !neighbour) return;
    LinkTo(dir) = neighbour;
    if (Ref<Masu>& back = neighbour->LinkTo(Reversed(dir)); !back) back = this;
}

void Masu::doCheckIsNeedForceStop() {
    const auto isLinked = [this](GoDirection dir) { return static_cast<bool>(LinkTo(dir)); };
    // A stretch of road, straight or bent, has two links; a third makes a fork. The flag is only
    // ever set here, not cleared.
    if (std::ranges::count_if(Directions, isLinked) > 2) forceStop = true;
}

// Empties this square in the same step, and overwrites whoever was noted on the goal.
void Masu::SendNPCDataToNextMasu(const Ref<Masu>& goalMasu) { goalMasu->NPCdata = std::exchange(NPCdata, nullptr); }

// ---- the look

void Masu::SetMaterial(std::shared_ptr<Material> material) {
    if (!meshRenderer) {
        Log::Warning("{}　MeshRenderが見つからない", GetObject().Name);
        return;
    }
    if (!material) return;
    // The shape is looked up by the material, so this comes before the material is moved away
    // below.
    if (auto shape = MasuSelecter::Instance->ShapeOf(*material)) meshRenderer->Mesh = std::move(shape);
    // Gives front() an element to refer to.
    if (meshRenderer->Materials.empty()) meshRenderer->Materials.emplace_back();
    meshRenderer->Materials.front() = std::move(material);
}

void Masu::UpdateMaterial() {
    Log::Info("{}||{}", GetObject().Name, EnumName(masuType));
    SetMaterial(MasuSelecter::Instance->GetMasuMaterial(masuType));
}

// Where the object two above has no "Island" in its name, or no number remains after it, the
// earlier value stays.
int Masu::SetIslandID() {
    const auto group = GetObject().Parent();
    const auto island = group ? group->Parent() : nullptr;
    if (island && island->Name.find("Island") != std::string::npos) {
        islandID = ParseNumber<int>(Replace(island->Name, "Island", "")).value_or(islandID);
    }
    return islandID;
}

// ---- giving way to another class

Masu::ReplaceData Masu::GetReplaceData() const {
    return {uId, pos, islandID, meshRenderer, upPath, downPath, leftPath, rightPath};
}

// Kind, forceStop, HintMark and NPCdata are not part of the data and must reach the new square
// some other way.
void Masu::SetReplaceData(const ReplaceData& data) {
    uId = data.uId;
    pos = data.pos;
    islandID = data.islandID;
    meshRenderer = data.meshRenderer;
    const auto takeOver = [this](GoDirection dir, const Ref<Masu>& neighbour) {
        if (!neighbour) return;
        LinkTo(dir) = neighbour;
        // Overwrites the neighbour's link, unlike Link: it still points to the square that is
        // leaving.
        neighbour->LinkTo(Reversed(dir)) = this;
    };
    takeOver(GoDirection::Up, data.upPath);
    takeOver(GoDirection::Down, data.downPath);
    takeOver(GoDirection::Left, data.leftPath);
    takeOver(GoDirection::Right, data.rightPath);
}

void Masu::DestorySelf() { DestroyNow(this); }
