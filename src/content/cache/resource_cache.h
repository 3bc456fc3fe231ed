// The one place where bundles are loaded, shared and released, and where the templates of screens wait to be copied.
//
// A path names a bundle, and by its last part the asset in it: "all/sound/bgm/QAV_BGM_000". A bundle stays in memory
// while somebody holds a reference; unreferenced ones go with the timed releases.
#pragma once

#include <deque>
#include <map>
#include <set>

#include "core/util/singleton.h"
#include "engine/objects/asset.h"
#include "engine/objects/bundle.h"
#include "engine/objects/promise.h"

class ResourceCache : public TovixSingleton<ResourceCache> {
public:
    // An entry: a bundle, or the template of a screen.
    class Resource : public std::enable_shared_from_this<Resource> {
    public:
        virtual ~Resource() = default;

        std::string Name;
        int RefCount = 0;  // below 1 counts as unreferenced
        bool IsLoaded = false;
        size_t FileSize = 0;  // of a bundle
        double LastLoadTime = 0;
        std::uint64_t Order = 0;  // of loading; what it needs comes before it
        Promise<> OnLoaded;

        // None when the bundle lacks it.
        template <class T>
        std::shared_ptr<T> LoadAsset(const std::string& name) {
            return std::dynamic_pointer_cast<T>(FindAsset(TypeName<T>(), name));
        }
        virtual std::vector<std::shared_ptr<Asset>> LoadAllAssets() = 0;
        virtual const Object* FindTemplate(const std::string& name) = 0;
        virtual void Dispose() = 0;
        void IncRef();
        void DecRef();

    protected:
        virtual std::shared_ptr<Asset> FindAsset(std::string_view kind, const std::string& name) = 0;
    };
    using Entry = std::shared_ptr<Resource>;

    // One reference to an entry, given back with the object that holds it.
    class Reference {
    public:
        Reference() = default;
        explicit Reference(Entry entry);
        Reference(const Reference& o) : Reference(o.entry) {}
        Reference(Reference&& o) noexcept : entry(std::move(o.entry)) {}
        ~Reference();
        Reference& operator=(Reference o) noexcept {
            std::swap(entry, o.entry);
            return *this;
        }

    private:
        Entry entry;
    };

    // Where a bundle's file lies: on its own, or inside a pack.
    struct FileInfo {
        std::string Path;
        size_t Position = 0, Size = 0;
    };

    static inline float ReleaseDelay = 10;
    static inline std::string Extension = ".ab";
    static inline std::string OverridePlatformDir;
    static inline bool RefCountLogEnabled = false;
    static inline bool EnableLoadDirect = true;  // the story library is told of it

    static inline std::function<FileInfo(const std::string& file)> LocalPathFromFile;  // raises an error when missing
    static inline std::function<std::vector<std::string>(const std::string& file)> GetAdditionalDependency;
    // Seconds by which a bundle is to seem slower than it is. Nothing sets it.
    static inline std::function<float(const std::string& name)> DelayEmurationFunc;

    static void Init();  // before templates are registered
    static void SetDependencies(const std::string& text);
    static std::string PlatformDir();

    static Entry GetBundle(const std::string& name);
    static Promise<Entry> LoadBundle(const std::string& name) {
        const Entry entry = GetBundle(name);
        // The entry lives while it loads; held here, it would keep itself.
        return entry->OnLoaded.Then(nullptr, [entry = std::weak_ptr(entry)] { return entry.lock(); });
    }
    static bool IsExistBundle(const std::string& name);
    static std::vector<Entry> LoadedResources();  // the bundles, also those that still load, in the order of loading
    static size_t TaskQueueCount() { return Instance->queue.size(); }  // loads that have not begun

    // A new instance of a template. It keeps the bundle while it lives. Of a preloaded one it comes within the call.
    static Promise<Ref<Object>> Create(const std::string& path);
    template <class T>
    static Promise<Ref<T>> CreateAsComponent(const std::string& path) {
        return Create(path).Then(nullptr, [](const Ref<Object>& object) { return object->Get<T>(); });
    }

    // An asset together with a reference to its bundle.
    template <class T>
    struct RcObject {
        Reference Resource;
        std::shared_ptr<T> Value;
    };
    template <class T>
    static Promise<RcObject<T>> Load(const std::string& path) {
        return LoadBundle(path).Then(nullptr, [path](const Entry& entry) {
            auto asset = entry->LoadAsset<T>(AssetName(path));
            if (!asset) FailMissing(path);
            return RcObject<T>{Reference(entry), std::move(asset)};
        });
    }
    // The asset, or none. The owner holds the bundle as long as it lives.
    template <class T>
    static Promise<std::shared_ptr<T>> LoadAndRefCount(const std::string& path, const Ref<Object>& owner) {
        return Load<T>(path).Then(nullptr, [owner](const RcObject<T>& loaded) {
            if (owner) Hold(*owner, loaded.Resource);
            return loaded.Value;
        });
    }

    // Nothing calls the following four.
    // A component of the template itself, not of an instance.
    template <class T>
    static Promise<Ref<T>> LoadAndRefCountAsComponent(const std::string& path, const Ref<Object>& owner) {
        return LoadBundle(path).Then(nullptr, [path, owner](const Entry& entry) {
            const Object* original = entry->FindTemplate(AssetName(path));
            if (!original) FailMissing(path);
            if (owner) Hold(*owner, Reference(entry));
            return original->Get<T>();
        });
    }
    // None when the bundle lacks it.
    template <class T>
    static Promise<std::shared_ptr<T>> LoadOrNull(const std::string& path) {
        return LoadBundle(path).Then(nullptr,
                                     [path](const Entry& entry) { return entry->LoadAsset<T>(AssetName(path)); });
    }
    // None while the bundle is not there; it begins to load then.
    template <class T>
    static std::optional<RcObject<T>> LoadSync(const std::string& path) {
        const auto loaded = Load<T>(path);
        return loaded.Value() ? std::optional(*loaded.Value()) : std::nullopt;
    }
    template <class T>
    static std::shared_ptr<T> LoadSync(const std::string& bundle, const std::string& asset) {  // without a reference
        return GetBundle(bundle)->LoadAsset<T>(asset);
    }

    static void Release(const std::string& name);   // if unreferenced; the name as stored, in lower case
    static void ReleaseAll(float forceDelay = -1);  // what was idle that long; by default `ReleaseDelay`
    static void ReleaseAllBustup();
    static void ReleaseAllVoice();
    static void ReleaseAllForce();

    // Keeps a screen's template for `Create`. The object leaves its parent in any case; false without `Init`.
    static bool RegisterPreloaded(Object& object);
    static std::vector<std::string> PreloadedNames();

    static std::string AssetName(const std::string& path) { return path.substr(path.rfind('/') + 1); }

    void OnFrame() override;

private:
    class AssetBundleResource;
    class PreloadResource;

    static void Request(const std::shared_ptr<AssetBundleResource>& entry);
    static std::vector<std::pair<std::string, Entry>> InOrder();
    static void ReleaseWhere(double delay, const std::function<bool(const std::string&)>& matches);
    static void Hold(Object& owner, Reference reference);
    [[noreturn]] static void FailMissing(const std::string& path);

    std::map<std::string, Entry> loadedResources;
    std::deque<std::shared_ptr<AssetBundleResource>> queue;
    int loading = 0;

    static inline std::map<std::string, Entry> preloaded;
    static inline std::map<std::string, std::vector<std::string>> dependencies;
    static inline Ref<Object> preloadHolder;
};

// Holds references to bundles for as long as its object exists.
class ResourceRefcountBehaviour : public Component {
public:
    std::vector<ResourceCache::Reference> References;

    // In place of all that it held.
    void SetTargetResource(ResourceCache::Entry entry) { References = {ResourceCache::Reference(std::move(entry))}; }
};
