// Shows the effects of the table on the screen, as battles do, and lends the board its named ones.
#pragma once

#include <map>

#include "core/util/singleton.h"
#include "engine/objects/promise.h"

class Material;
class PoolBehaviour;
class Texture;
namespace EffectData {
struct ParticleData;
}

class EffectSpawnManager : public TovixSingleton<EffectSpawnManager> {
public:
    std::vector<Ref<PoolBehaviour>> AllEffectParticlePrototype;
    std::vector<std::shared_ptr<Material>> AllEffectMaterials;
    std::vector<std::shared_ptr<Texture>> AllEffectTextures;  // without any, they come from bundles
    std::vector<Ref<PoolBehaviour>> InGameNormalEffects;

    static void DoInit();  // once, at the start

    // It goes by itself. The place is one on the canvas, or with `useUITransform` one beside the template.
    static void SpawnEffect(const std::string& effectName, Vector2 position, bool useUITransform,
                            const Ref<Object>& partentTransform = nullptr);
    static void SpawnEffectByList(std::vector<std::string> effectNames);  // one after the other, in the middle

    // "HappendEvent" or "CharaPower"; none for an unknown name. It is the caller's to destroy.
    static Ref<Object> SpawnInNormalEffect(const std::string& effectName, Vector3 position, const Ref<Object>& parent,
                                           bool isLocal);

    // Pictures from bundles must be there before their effect is shown.
    static Routine LoadTempEffectTextureFromAbFile(Promise<bool> promise, std::string effectTextureName);
    static Routine LoadEffects(std::vector<std::string> effectNames);  // all that they need, side by side
    static void ClearHoldTextures();
    static void ReleaseAllCacheTextures();

private:
    static Routine AutoEffect(std::vector<std::string> effectNames);
    static Promise<> LoadTexture(const std::string& textureName);

    float SetUpEffect(Object& effect, const EffectData::ParticleData& data) const;
    void SetUpParticle(Object& target, const EffectData::ParticleData& data) const;

    std::map<std::string, std::shared_ptr<Material>> effectMaterialCache;
    std::map<std::string, std::shared_ptr<Texture>> effectTextureCache;
    std::map<std::string, Ref<PoolBehaviour>> InGameNormalEffectCache;
};
