// Shows the driving game that the story library plays: its track, the things beside and on it, the player's car, and
// what flies about.
#pragma once

#include <map>

#include "native/render/minigames/nerveloop_track.h"
#include "native/render/render_manager.h"

class NerveloopGame : public RenderManager<NerveloopGame, Msg::NerveloopInfo> {
public:
    static inline bool LogEnabled = false;

    Ref<Object> objectPlaces;
    std::shared_ptr<NerveloopModelData> modelData;
    std::shared_ptr<Material> road_material, ground_material, model_material, particle1_material, hexagon_material;

private:
    using Info = Msg::NerveloopInfo::Types;
    using ObjectsByUuid = std::map<std::string, Ref<Object>>;

    void doRender(const Msg::NerveloopInfo& mes) override;
    void OnClose();

    void ModelPool(const std::vector<Info::NerveloopInfoPool>& pool);
    const Object& Pooled(std::int32_t hash);  // a picture that stands, for a hash that no pool entry has named
    Ref<Object> MakeTextureQuad() const;
    Ref<Object> MakeEmpty() const;
    Ref<Object> MakeModel(const std::string& filePath) const;
    Ref<Object> CopyOntoTrack(const Object& original) const;

    void ModelDraw(const std::vector<Info::NerveloopInfoModel>& models);
    void DrawPlayer(const Info::NerveloopInfoPlayerCar& player);
    void LoadCar(const std::string& filePath);
    void DrawShadow(const Info::NerveloopInfoPlayerCar& player);
    void ParticleDraw(const std::vector<Info::NerveloopInfoParticle>& particles);
    void HexagonDraw(const std::vector<Info::NerveloopInfoParticleHexagon>& groups);

    NerveloopTrack track;
    std::map<std::int32_t, Ref<Object>> cachePoolModel_;  // only to be copied
    ObjectsByUuid cacheModel_, cacheParticle_, cacheHexagon_;
    Ref<Object> playerCar, playerCarShadow;
    std::vector<Ref<Object>> playerCarNode;  // what the library may switch and move
};
