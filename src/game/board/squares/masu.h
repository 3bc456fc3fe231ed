// A square of the board: its kind, its number, its neighbours and who stands on it. What happens on a stop is the
// business of the classes that derive from it; masu_class_registry.h tells how one is added.
#pragma once

#include <memory>

#include "game/board/map/masu_kinds.h"
#include "game/board/squares/block.h"

class Material;
class MeshRenderer;
namespace IkuseiNPCList {
struct NPCList;
}

class MasuBehaviorBase {
public:
    // A description of less than two characters gives way to the usual one.
    explicit MasuBehaviorBase(MasuType newType, std::string newDescript = "");

    void descriptSelf() const;
    MasuType getType() const { return masuType; }
    const std::string& GetDescript() const { return descript; }

private:
    MasuType masuType;
    std::string descript;
};

class Masu : public Block<MasuBehaviorBase> {
public:
    // What a square hands on to the one that takes its place.
    struct ReplaceData {
        int uId = -1;
        Vector3 pos{0};
        int islandID = -1;
        Ref<MeshRenderer> meshRenderer;
        Ref<Masu> upPath, downPath, leftPath, rightPath;
    };

    int uId = -1;  // its number on this map; roads have none
    MasuType masuType{};
    bool autoShowSelf = false;  // every change of kind is logged
    bool forceStop = false;     // a road that forks
    Ref<Object> HintMark;
    Ref<Masu> upPath, downPath, leftPath, rightPath;
    const IkuseiNPCList::NPCList* NPCdata = nullptr;  // who stands here
    Vector3 pos{0};
    int islandID = -1;  // none in buildings

    // The pawn awaits this on a stop, so the routine outlives a square that is replaced meanwhile.
    virtual Routine BlockAction();
    virtual void PrepareAction() {}  // the pawn sets out for this square: what it will show can be loaded meanwhile
    void doCheckBlockBehaviorInfo() const;
    void doCheckBloackMasuSe() const;  // the sound of stopping here

    void SetInit(MasuType targetInitType);  // only the first call counts
    // Changes the kind and keeps the class. MasuSelecter::ReplaceMasu changes both.
    void ReplaceMasuType(MasuType targetInitType, bool callFromInti, bool updateMaterial);
    MasuType GetMasuType() const { return BlockBehavior ? BlockBehavior->getType() : MasuType{}; }
    bool CompareMasuTypeByString(std::string_view token) const { return KindToken(GetMasuType()) == token; }
    bool IsRoad() const;

    Ref<Masu> getFrowardMasu(GoDirection lastGoDirection) const;  // the neighbour, road or not
    Ref<Masu> GetDirectionMasu(GoDirection dir) const;            // the first square that way which is no road
    // Makes them neighbours, unless this square has one that way. The other keeps one that it has.
    void Link(GoDirection dir, const Ref<Masu>& neighbour);
    void doCheckIsNeedForceStop();

    void SetNPCData(const IkuseiNPCList::NPCList* npc) { NPCdata = npc; }
    const IkuseiNPCList::NPCList* GetNPCData() const { return NPCdata; }
    void SendNPCDataToNextMasu(const Ref<Masu>& goalMasu);

    // The block takes the shape that goes with the material.
    void SetMaterial(std::shared_ptr<Material> material);
    void UpdateMaterial();

    int SetIslandID();  // from the name of the object two above: "Island03"
    int GetIslandID() const { return islandID; }

    ReplaceData GetReplaceData() const;
    void SetReplaceData(const ReplaceData& data);
    void DestorySelf();  // the component; the object stays

    void AddShopMasuCollider();

private:
    Ref<Masu>& LinkTo(GoDirection dir);

    bool isInit = false;
    Ref<MeshRenderer> meshRenderer;
};
