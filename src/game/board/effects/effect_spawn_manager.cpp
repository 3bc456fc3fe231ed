/*
 * Builds effects from table rows and pooled templates, and keeps the materials and textures they
 * need in caches by name. DoInit fills the caches and decides whether textures come from the
 * fields or from bundles. With bundles, LoadEffects must finish before SpawnEffect, which only
 * looks in the cache and never loads. SpawnEffect then sets up a template with all its parts,
 * places it, turns it on and has it destroyed after its longest part.
 */
#include "game/board/effects/effect_spawn_manager.h"

#include "content/cache/pool_behaviour.h"
#include "content/cache/resource_cache.h"
#include "core/game_setting.h"
#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/space/particle_system.h"
#include "engine/space/particle_views.h"
#include "game/board/effects/effect_data_manager.h"
#include "ui/texts/common_text_manager.h"

DESCRIBE(EffectSpawnManager) {
    c.Base<Component>();
    c.Field("AllEffectParticlePrototype", &EffectSpawnManager::AllEffectParticlePrototype);
    c.Field("AllEffectMaterials", &EffectSpawnManager::AllEffectMaterials);
    c.Field("AllEffectTextures", &EffectSpawnManager::AllEffectTextures);
    c.Field("InGameNormalEffects", &EffectSpawnManager::InGameNormalEffects);
}

using EffectData::ParticleData;

namespace {

const EffectDataManager& Table() { return *EffectDataManager::Instance; }

// A picture with words in it has "JP" in its name, and twins for the other languages.
std::string InCurrentLanguage(std::string name) {
    const std::string_view code = EnumName(CommonTextManager::CurrentUseLanguage);
    // The search goes on behind the replaced letters. If the code is itself "JP", searching again
    // from the same place would never end.
    for (size_t at = name.find("JP"); at != name.npos; at = name.find("JP", at + 2)) name.replace(at, 2, code);
    return name;
}

// Loading and releasing both build the path here, so that they name the same bundle.
std::string BundleOf(const std::string& texture) { return "all/minigame/rsc/effect/" + ToLower(texture); }

// Goes depth first, a parent before its children. This order decides which id of SubParticleIdList
// belongs to which object, so rearranging a template's children changes their effects.
void AddDescendants(const Object& object, std::vector<Ref<Object>>& all) {
    for (const auto& child : object.Children()) {
        all.push_back(child);
        AddDescendants(*child, all);
    }
}

}  // namespace

void EffectSpawnManager::DoInit() {
    EffectSpawnManager& self = *Instance;
    for (const auto& material : self.AllEffectMaterials) self.effectMaterialCache[material->Name] = material;
    // Empty slots go first, so that a list of nothing but empty slots counts as empty below and
    // switches to bundles.
    std::erase(self.AllEffectTextures, nullptr);
    if (self.AllEffectTextures.empty()) GameSetting::UseEffectAbFile = true;
    // With bundles the cache must start empty: LoadTexture takes a name found there as loaded.
    if (GameSetting::UseEffectAbFile) self.AllEffectTextures.clear();
    for (const auto& texture : self.AllEffectTextures) self.effectTextureCache[texture->Name] = texture;
    // The key is the name of the pool's object, which callers of SpawnInNormalEffect pass as the
    // effect name.
    for (const auto& pool : self.InGameNormalEffects) self.InGameNormalEffectCache[pool->GetObject().Name] = pool;
}

// ---- effects of the table

void EffectSpawnManager::SpawnEffect(const std::string& effectName, Vector2 position, bool useUITransform,
                                     const Ref<Object>& partentTransform) {
    const ParticleData* data = Table().GetParticleDataByParticleName(effectName);
    if (!data) return Log::Warning("Not found Target Effect => {}", effectName);
    // A Prototype beyond the list throws here. A negative one does too, since the cast makes it a
    // huge index.
    Object& effect = Instance->AllEffectParticlePrototype.at(static_cast<size_t>(data->Prototype))->LoadOrCreate();
    const float lifetime = Instance->SetUpEffect(effect, *data);
    if (useUITransform) {
        effect.AnchoredPosition = position;
    } else {
        effect.SetWorldPosition(Vector3(position, 0));
    }
    if (partentTransform) effect.SetParent(partentTransform, true);
    // Turned on only now, after SetUpEffect had switched it off, so that it is first active with
    // its settings and place complete.
    effect.SetActive(true);
    Destroy(&effect, lifetime);
}

// Tells how long it lasts with all its parts.
float EffectSpawnManager::SetUpEffect(Object& effect, const ParticleData& data) const {
    SetUpParticle(effect, data);
    // Only the top object takes Scale_Transform. The parts get just the particle scale of their
    // own rows.
    effect.Scale = data.Scale_Transform;
    // With sub-emitters, the parts are counted from the end of the main effect. A main time of 1
    // second and a part of 0.5 then last 1.5 seconds together; without sub-emitters they last 1.
    const float partsBegin = effect.Get<ParticleSystem>()->SubEmitters.empty() ? 0 : data.GetLifeTime();
    float lifetime = data.GetLifeTime();
    std::vector<Ref<Object>> parts;
    AddDescendants(effect, parts);
    // Ids and objects are paired by position. Whichever are left over on the longer side are
    // ignored, and such objects stay as the template has them.
    for (size_t i = 0; i < std::min(parts.size(), data.SubParticleIdList.size()); ++i) {
        const ParticleData& part = Table().GetParticleDataByParticleId(data.SubParticleIdList[i]);
        SetUpParticle(*parts[i], part);
        parts[i]->SetActive(true);
        lifetime = std::max(lifetime, partsBegin + part.GetLifeTime());
    }
    return lifetime;
}

void EffectSpawnManager::SetUpParticle(Object& target, const ParticleData& data) const {
    // Leaves the object off; the caller turns it on again.
    target.SetActive(false);
    ParticleSystem& system = *target.Get<ParticleSystem>();
    system.StartLifetime = data.GetLifeTime();
    system.SizeMultiplier = data.Scale_Particle;
    if (system.UsesTiles) {
        system.TilesX = data.Grid_X;
        system.TilesY = data.Grid_Y;
    }
    // Without a picture of its own the row's MaterialName is not looked up either.
    if (data.TextureName.empty()) return;

    const std::string textureName = InCurrentLanguage(data.TextureName);
    const auto material = effectMaterialCache.find(data.MaterialName);
    const auto texture = effectTextureCache.find(textureName);
    // The count is the size of the cache that was searched, so 0 shows that nothing had been put
    // there at all. The effect still plays, with the template's own picture.
    const auto report = [&](size_t count, const std::string& missing) {
        Log::Error("Count:{0} EffectID:{1} MaterialName:{2}", count, data.Id, missing);
    };
    if (material == effectMaterialCache.end()) return report(effectMaterialCache.size(), data.MaterialName);
    if (texture == effectTextureCache.end()) return report(effectTextureCache.size(), textureName);
    Log::Info("{}", textureName);
    ParticleGraphic& graphic = *target.Get<ParticleGraphic>();
    graphic.Material = material->second;
    // The picture is set through OwnMaterial, after the cached material is in place, because rows
    // with different pictures may name the same material.
    graphic.OwnMaterial().Set("_MainTex", texture->second);
}

void EffectSpawnManager::SpawnEffectByList(std::vector<std::string> effectNames) {
    Instance->StartRoutine(AutoEffect(std::move(effectNames)));
}

// The names are taken by value: the routine lives on across its waits, when a caller's list may be
// gone.
Routine EffectSpawnManager::AutoEffect(std::vector<std::string> effectNames) {
    std::erase(effectNames, "All");
    for (const std::string& name : effectNames) {
        SpawnEffect(name, Vector2(0), true);
        // Waits for the main effect's time without its parts, so the next one can begin while
        // parts still play. An unknown name has been warned of by SpawnEffect and costs no wait.
        if (const ParticleData* data = Table().GetParticleDataByParticleName(name))
            co_await Seconds(data->GetLifeTime());
    }
}

// ---- the board's effects

Ref<Object> EffectSpawnManager::SpawnInNormalEffect(const std::string& effectName, Vector3 position,
                                                    const Ref<Object>& parent, bool isLocal) {
    const auto pool = Instance->InGameNormalEffectCache.find(effectName);
    if (pool == Instance->InGameNormalEffectCache.end()) return nullptr;
    Object& effect = pool->second->LoadOrCreate(parent);
    // Placed after the parent is given, so a local position counts from that parent.
    isLocal ? effect.SetLocalPosition(position) : effect.SetWorldPosition(position);
    return &effect;
}

// ---- pictures

Promise<> EffectSpawnManager::LoadTexture(const std::string& textureName) {
    const std::string name = InCurrentLanguage(textureName);
    const auto known = Instance->effectTextureCache.find(name);
    if (known != Instance->effectTextureCache.end()) known->second->Prepare();
    // An empty name, as of a row that keeps its template's picture, has nothing to load and counts
    // as done.
    if (name.empty() || known != Instance->effectTextureCache.end()) return Promise<>::Resolved();
    Log::Info("{}", BundleOf(name));
    return ResourceCache::LoadBundle(BundleOf(name)).Then(Instance, [name](const ResourceCache::Entry& bundle) {
        auto texture = bundle->LoadAsset<Texture>(name);
        // Failing here keeps a null texture out of the cache, where later calls would take it for
        // a loaded one.
        if (!texture) throw std::runtime_error("there is no texture " + name + " in its bundle");
        Log::Info("Loaded =>{}", name);
        Instance->effectTextureCache[name] = std::move(texture);
    });
}

Routine EffectSpawnManager::LoadTempEffectTextureFromAbFile(Promise<bool> promise, std::string effectTextureName) {
    co_await LoadTexture(effectTextureName)
        .Then(nullptr, [promise] { promise.Resolve(true); })
        .Catch(nullptr, [promise, name = InCurrentLanguage(effectTextureName)](std::exception_ptr failure) {
            Log::Info("Load Reject =>{}", name);
            promise.Reject(failure);
        });
}

Routine EffectSpawnManager::LoadEffects(std::vector<std::string> effectNames) {
    // Without bundles, DoInit has already put the textures in the cache.
    if (!GameSetting::UseEffectAbFile) co_return;
    std::vector<Promise<>> loads;
    for (const std::string& name : effectNames) {
        const ParticleData* data = Table().GetParticleDataByParticleName(name);
        if (!data) continue;
        loads.push_back(LoadTexture(data->TextureName));
        for (const int id : data->SubParticleIdList) {
            loads.push_back(LoadTexture(Table().GetParticleDataByParticleId(id).TextureName));
        }
    }
    // All loads were started above, so waiting in turn takes about as long as the slowest, not the
    // sum.
    for (const Promise<>& load : loads) co_await load;
}

void EffectSpawnManager::ClearHoldTextures() {
    // The field holds shared pointers of its own, so emptying the cache alone would keep these
    // textures alive.
    Instance->AllEffectTextures.clear();
    ReleaseAllCacheTextures();
}

void EffectSpawnManager::ReleaseAllCacheTextures() {
    // The cache is emptied before the bundles are released. Its keys already carry the language
    // code, so BundleOf gives the paths that were loaded, even if the language has changed since.
    for (const auto& [name, texture] : std::exchange(Instance->effectTextureCache, {})) {
        ResourceCache::Release(BundleOf(name));
    }
}
