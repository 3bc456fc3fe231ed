/*
 * Keeps one shared entry for each bundle or screen template in use, under its name in lower case.
 * GetBundle makes a missing entry and requests its load, OnFrame starts queued loads a few at a
 * time, and OnLoaded tells whoever waits. References count the users of an entry, among them the
 * bundles that depend on it, and the releases other than the forced one take just what nobody
 * references. The dependencies and LocalPathFromFile have to be set before the first bundle is
 * asked for.
 */
#include "content/cache/resource_cache.h"

#include "core/game_setting.h"
#include "core/util/promise_ex.h"
#include "core/util/text.h"
#include "engine/objects/template.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"

DESCRIBE(ResourceCache) {
    c.Base<Component>();
    c.Static("ReleaseDelay", &ResourceCache::ReleaseDelay);
    c.Static("Extension", &ResourceCache::Extension);
    c.Static("OverridePlatformDir", &ResourceCache::OverridePlatformDir);
    c.Static("RefCountLogEnabled", &ResourceCache::RefCountLogEnabled);
    c.Static("EnableLoadDirect", &ResourceCache::EnableLoadDirect);
}
DESCRIBE(ResourceRefcountBehaviour) { c.Base<Component>(); }

namespace {

constexpr int mostLoads = 10;  // at the same time

std::string WithoutExtension(std::string name) { return Replace(std::move(name), ResourceCache::Extension, ""); }

}  // namespace

// Until the load is through, and again after Dispose, there is no bundle: lookups then give null
// and LoadAllAssets an empty list.
class ResourceCache::AssetBundleResource : public Resource {
public:
    FileInfo file;

    Promise<> Load() {  // resolves however it goes
        // The captured self keeps the entry alive until the load ends, even if a forced release
        // drops it from the map meanwhile.
        return Bundle::Load(file.Path, file.Position, file.Size, Name)
            .Then(nullptr,
                  [this, self = shared_from_this()](const std::shared_ptr<Bundle>& loaded) {
                      bundle = loaded;
                      IsLoaded = true;
                      // Gives back the reference that Request took; the failure path below does
                      // the same.
                      DecRef();
                      const float delay = DelayEmurationFunc ? DelayEmurationFunc(Name) : 0;
                      if (delay <= 0) return OnLoaded.Resolve();
                      // This promise isn't returned, so Load resolves at once and its slot is free
                      // for another bundle while OnLoaded still waits.
                      PromiseEx::Delay(delay).Then(nullptr, [self] { self->OnLoaded.Resolve(); });
                  })
            .Catch(nullptr, [this, self = shared_from_this()](std::exception_ptr error) {
                DecRef();
                // The error goes to those who wait for OnLoaded and isn't thrown on, so that
                // OnFrame still learns that the load is over.
                OnLoaded.Reject(error);
            });
    }

    std::vector<std::shared_ptr<Asset>> LoadAllAssets() override {
        return bundle ? bundle->All() : std::vector<std::shared_ptr<Asset>>();
    }
    const Object* FindTemplate(const std::string& name) override {
        const auto found = LoadAsset<Template>(name);
        return found ? &found->Original() : nullptr;
    }
    void Dispose() override {
        bundle = nullptr;
        // Clearing also breaks rings of bundles that need each other and would keep each other in
        // memory. During a load the references stay, and go with the entry itself.
        if (IsLoaded) needs.clear();
    }

    std::vector<Reference> needs;  // bundles that this one depends on

protected:
    std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) override {
        // Each lookup starts the idle time anew that the timed releases measure.
        LastLoadTime = Time::Now();
        return bundle ? bundle->Find(kind, name) : nullptr;
    }

private:
    std::shared_ptr<Bundle> bundle;
};

class ResourceCache::PreloadResource : public Resource {
public:
    Ref<Object> Obj;

    std::vector<std::shared_ptr<Asset>> LoadAllAssets() override { throw std::logic_error("a template has no assets"); }
    // The name isn't compared, as the entry holds a single template.
    const Object* FindTemplate(const std::string&) override {
        LastLoadTime = Time::Now();
        return Obj.Get();
    }
    void Dispose() override {
        if (!Obj) return;
        // Name keeps the object's spelling, while the key is in lower case. The map's pointer goes
        // here, so the caller must hold the entry itself during the call.
        preloaded.erase(ToLower(Name));
        Destroy(Obj);
        Obj = nullptr;
    }

protected:
    std::shared_ptr<Asset> FindAsset(std::string_view, const std::string&) override { return nullptr; }
};

// ---- references

void ResourceCache::Resource::IncRef() {
    ++RefCount;
    if (RefCountLogEnabled) Log::Info("Increment RefCount {} to {}", Name, RefCount);
}

// Reaching 0 frees nothing: the entry stays, and can be used again, until one of the releases
// takes it.
void ResourceCache::Resource::DecRef() {
    --RefCount;
    if (RefCountLogEnabled) Log::Info("Decrement RefCount {} to {}", Name, RefCount);
}

ResourceCache::Reference::Reference(Entry to) : entry(std::move(to)) {
    if (entry) entry->IncRef();
}

ResourceCache::Reference::~Reference() {
    if (entry) entry->DecRef();
}

// An object has one holder for all its references, and each call adds one, even for an entry that
// it already holds.
void ResourceCache::Hold(Object& owner, Reference reference) {
    auto holder = owner.Get<ResourceRefcountBehaviour>();
    if (!holder) holder = owner.Add<ResourceRefcountBehaviour>();
    holder->References.push_back(std::move(reference));
}

// ---- loading

void ResourceCache::Init() {
    Object& holder = *Object::Create("PreloadResourceHolder");
    // The registered templates hang below this object and have to outlast the scene they came
    // from.
    holder.SurviveSceneLoads();
    preloadHolder = &holder;
}

void ResourceCache::SetDependencies(const std::string& text) {
    for (const std::string_view raw : Split(text, "\n")) {
        const std::string_view line = Trim(raw);
        if (line.empty()) continue;
        const auto sides = Split(line, "=");
        if (sides.size() < 2) {
            Log::Error("static/dependency.txt: expected bundle=bundle,bundle, found {}", line);
            continue;
        }
        std::vector<std::string> names;
        for (const std::string_view name : Split(sides[1], ",")) names.emplace_back(name);
        // Request looks for the entry's name in lower case with its extension, so a line should
        // read like "a.ab=b.ab,c.ab". A later line for the same bundle replaces the earlier one.
        dependencies[std::string(sides[0])] = std::move(names);
    }
}

std::string ResourceCache::PlatformDir() {
    if (!OverridePlatformDir.empty()) return OverridePlatformDir;
    switch (GameSetting::CurrentPlatformCache) {
        case RunPlatform::WindowsPlayer:
        case RunPlatform::WindowsEditor: return "StandaloneWindows";
        case RunPlatform::IPhone: return "iOS";
        case RunPlatform::Android: return "Android";
    }
    throw std::runtime_error("unknown platform");
}

ResourceCache::Entry ResourceCache::GetBundle(const std::string& anyCase) {
    const std::string name = ToLower(anyCase);
    auto& all = Instance->loadedResources;
    if (!all.contains(name)) {
        // A registered template goes before a bundle of the same name, and nothing is loaded for
        // it.
        const auto ready = preloaded.find(name);
        if (ready != preloaded.end()) {
            all[name] = ready->second;
        } else {
            const auto made = std::make_shared<AssetBundleResource>();
            made->Name = name;
            all[name] = made;  // before its dependencies, which may lead back to it
            Request(made);
        }
        static std::uint64_t lastOrder = 0;
        // Numbered after Request, which has by then numbered the bundles it needs: if a needs b, b
        // gets 1 and a gets 2.
        all[name]->Order = ++lastOrder;
    }
    const Entry entry = all[name];
    entry->LastLoadTime = Time::Now();
    return entry;
}

void ResourceCache::Request(const std::shared_ptr<AssetBundleResource>& entry) {
    const std::string file = entry->Name + Extension;
    Log::Info("Load FileName:{}", file);
    try {
        entry->file = LocalPathFromFile(file);
    } catch (...) {
        // The failed entry stays in the map without a reference, so later calls get the same error
        // until a release removes it.
        entry->OnLoaded.Reject(std::current_exception());
        return;
    }
    entry->FileSize = entry->file.Size;
    entry->IncRef();  // while it loads

    // A copy, since the additional names are appended to it.
    std::vector<std::string> needs = dependencies[file];
    if (GetAdditionalDependency) {
        for (std::string& more : GetAdditionalDependency(file)) needs.push_back(std::move(more));
    }
    // The needed bundles enter the queue before this one, but nothing here waits for them:
    // OnLoaded speaks for this bundle alone. The references keep them from the timed releases as
    // long as this entry needs them.
    for (const std::string& need : needs) entry->needs.emplace_back(GetBundle(WithoutExtension(need)));
    Instance->queue.push_back(entry);
}

void ResourceCache::OnFrame() {
    // With 12 bundles queued and none loading, ten start now and two wait until a slot is free.
    while (!queue.empty() && loading < mostLoads) {
        ++loading;
        const auto next = std::move(queue.front());
        queue.pop_front();
        next->Load().Then(this, [this] { --loading; });
    }
}

bool ResourceCache::IsExistBundle(const std::string& name) {
    const auto found = Instance->loadedResources.find(ToLower(name));
    // False for a bundle that still loads or has failed, and for a template, whose IsLoaded isn't
    // set.
    return found != Instance->loadedResources.end() && found->second && found->second->IsLoaded;
}

std::vector<std::pair<std::string, ResourceCache::Entry>> ResourceCache::InOrder() {
    const auto& all = Instance->loadedResources;
    // A copy, so that ReleaseWhere can erase from the map while it goes through the list, and the
    // entries live until they are disposed.
    std::vector<std::pair<std::string, Entry>> inOrder(all.begin(), all.end());
    std::ranges::sort(inOrder, {}, [](const auto& named) { return named.second->Order; });
    return inOrder;
}

std::vector<ResourceCache::Entry> ResourceCache::LoadedResources() {
    std::vector<Entry> bundles;
    for (const auto& [name, entry] : InOrder()) {
        if (std::dynamic_pointer_cast<AssetBundleResource>(entry)) bundles.push_back(entry);
    }
    return bundles;
}

void ResourceCache::FailMissing(const std::string& path) {
    Log::Error("ResourceCache: cannot find object '{}' in '{}'", AssetName(path), path);
    throw std::runtime_error("cannot find object " + AssetName(path) + " in " + path);
}

Promise<Ref<Object>> ResourceCache::Create(const std::string& path) {
    return LoadBundle(path).Then(nullptr, [path](const Entry& entry) {
        const Object* original = entry->FindTemplate(AssetName(path));
        if (!original) FailMissing(path);
        Object& instance = *Copy(*original);
        // The reference lies on the new instance, so the bundle stays at least as long as the
        // instance does.
        Hold(instance, Reference(entry));
        return Ref<Object>(&instance);
    });
}

// ---- releasing

void ResourceCache::Release(const std::string& name) {
    auto& all = Instance->loadedResources;
    const auto found = all.find(name);
    if (found == all.end() || found->second->RefCount > 0) return;
    // Erasing drops the map's pointer, so this one keeps the entry alive for Dispose.
    const Entry entry = found->second;
    all.erase(found);
    entry->Dispose();
}

void ResourceCache::ReleaseWhere(double delay, const std::function<bool(const std::string&)>& matches) {
    for (const auto& [name, entry] : InOrder()) {
        const bool idle = Time::Now() >= entry->LastLoadTime + delay;
        // Needed bundles come first in this order, so they outlast the pass that frees their user:
        // if a needs b, the first pass skips b with its count of 1 and disposes a, and the next
        // can take b.
        if (entry->RefCount > 0 || !idle || !matches(entry->Name)) continue;
        Instance->loadedResources.erase(name);
        entry->Dispose();
    }
}

namespace {

bool HasAnyOf(const std::string& name, std::initializer_list<const char*> parts) {
    return std::any_of(parts.begin(), parts.end(), [&](const char* part) { return name.find(part) != name.npos; });
}

}  // namespace

void ResourceCache::ReleaseAll(float forceDelay) {
    // A delay of 0 takes whatever is unreferenced, while a negative one stands for ReleaseDelay.
    // Names with one of these parts are spared however long they were idle.
    ReleaseWhere(forceDelay >= 0 ? forceDelay : ReleaseDelay, [](const std::string& name) {
        return !HasAnyOf(name, {"commmon", "2dscenes", "3dscenes", "bgm"});
    });
}

void ResourceCache::ReleaseAllVoice() {
    ReleaseWhere(0, [](const std::string& name) { return HasAnyOf(name, {"vic_", "bustup_", "bg0"}); });
}

void ResourceCache::ReleaseAllBustup() {
    ReleaseWhere(30, [](const std::string& name) { return HasAnyOf(name, {"minigame/rsc/bg", "bustup_"}); });
}

void ResourceCache::ReleaseAllForce() {
    // Counts are ignored here. The map is emptied before the first Dispose. Templates that were in
    // use are destroyed and no longer registered; those that nobody asked for remain.
    for (const auto& [name, entry] : std::exchange(Instance->loadedResources, {})) entry->Dispose();
}

// ---- templates

bool ResourceCache::RegisterPreloaded(Object& object) {
    const auto discard = [&] {
        object.SetParent(nullptr);
        Destroy(&object);
        return true;
    };
    if (!preloadHolder) {
        Log::Error("ResourceCache not initialized");
        // The object is left as it was, still with its parent.
        return false;
    }
    // Such an object is destroyed, not registered, and the result is still true. The same goes for
    // a second object whose name differs at most in case: the first one stays.
    if (object.Name.starts_with('_')) return discard();
    const std::string key = ToLower(object.Name);
    if (preloaded.contains(key)) {
        Log::Error("Already register {}", object.Name);
        return discard();
    }
    object.SetActive(false);
    object.SetParent(preloadHolder.Get());
    const auto entry = std::make_shared<PreloadResource>();
    entry->Name = object.Name;
    entry->Obj = &object;
    entry->IncRef();  // timed releases leave it alone
    entry->OnLoaded.Resolve();
    preloaded[key] = entry;
    return true;
}

std::vector<std::string> ResourceCache::PreloadedNames() {
    std::vector<std::string> names;
    // The names are spelled as on the objects, but sorted by their keys in lower case.
    for (const auto& [key, entry] : preloaded) names.push_back(entry->Name);
    return names;
}
