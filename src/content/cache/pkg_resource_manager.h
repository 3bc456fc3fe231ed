// Serves the story library with files. It reads them itself, but tells the game of each: for its archives the game
// loads the bundles with the same pictures and models, which its renderers then find here by the library's names.
#pragma once

#include "content/cache/pkg_object.h"
#include "content/cache/resource_cache.h"

class Texture;

namespace Msg {
struct FileAccessList;
}

class PkgResourceManager : public SerializedTovixSingleton<PkgResourceManager> {
public:
    static inline bool LogEnabled = false, LogEnabledForTexture = false, LogEnabledForModel = false;
    static inline bool AddressLogEnabled = false;

    enum class AddressKind { File, PackedContent };
    enum class AddressStatus { Initialized, Loading, Ready, Released };

    // What lies at an address in the library's memory: one of its files, or one thing in a file that is a pack.
    struct AddressInfo {
        std::int64_t Address = 0;
        AddressKind Kind = AddressKind::File;
        AddressStatus Status = AddressStatus::Initialized;
        ResourceCache::Entry Resource;  // none for scripts and fonts
        ResourceCache::Reference Held;
        std::shared_ptr<::Asset> Asset;

        // of a file
        std::string FilePath;
        int FileNo = 1;

        // of packed content
        std::shared_ptr<const AddressInfo> ParentPack;
        int PackIndex = -1;
        std::optional<::PkgObject> PkgObject;

        const PkgObjectData& AsPack() const;                    // an error unless it is a pack, and ready
        std::shared_ptr<::Asset> AssetAt(int packIndex) const;  // -1 is its own; none beyond the pack's ends
        std::string ToString() const;
    };

    // For sprites without a picture of their own.
    std::shared_ptr<Texture> DummySpriteTexture, DummyTextTexture, DummyBlackSpriteTexture;

    void ResvMessage(const Msg::FileAccessList& list);
    static void SendReceive(const std::string& path);  // tells the library that the file is ready

    // What the content says about archives.
    void SetXqcDependencies();
    void SetXqcIgnore();
    void SetFbxList();

    std::shared_ptr<Texture> GetTexture(const std::string& qltPath, const std::string& filePath) const;
    const Object* GetModel(const std::string& modelfilename) const;  // to be copied

    // The table of addresses. The library of today announces none, so nothing fills it. A new entry takes the
    // place of those with its address or its file number.
    Promise<> AddFile(std::int64_t address, int fileNo, const std::string& filePath);  // resolves when it is ready
    void AddPackedContent(std::int64_t address, std::int64_t packAddress, int packIndex);
    void RemoveAddress(std::int64_t address);

    std::shared_ptr<const AddressInfo> FindByAddress(std::int64_t address, bool throwIfNotFound) const;
    std::shared_ptr<const AddressInfo> FindByFileNo(int fileNo) const;
    std::vector<std::string> GetAddressInfoList() const;  // a line for each file

    // Its value is none, with an error in the log, when what lies there is no T.
    template <class T>
    static ResourceCache::RcObject<T> LoadAsset(const AddressInfo& info, int packIndex = -1) {
        auto asset = std::dynamic_pointer_cast<T>(info.AssetAt(packIndex));
        if (!asset) Log::Error("LoadAsset idx {0} in {1} not found", packIndex, info.ToString());
        return {info.Held, std::move(asset)};
    }
    template <class T>
    ResourceCache::RcObject<T> LoadAsset(std::int64_t address, int packIndex = -1) const {
        return LoadAsset<T>(*FindByAddress(address, true), packIndex);
    }

    void OnFirstWake() override;

private:
    struct Held {
        Promise<> ready;
        ResourceCache::Reference bundle;
        std::vector<std::string> names;  // of what it has brought
    };

    void OpenFile(const std::string& path);
    void CloseFile(const std::string& path);
    bool NeedsBundles(const std::string& path) const;
    std::vector<std::string> ArchivesOf(const std::string& path) const;
    Promise<> OpenBundle(const std::string& bundle, const std::string& archive);
    void TakeModel(const ResourceCache::Entry& entry, const std::string& archive, Held& held);
    void TakeTextures(const ResourceCache::Entry& entry, const std::string& archive, Held& held);
    void CloseBundle(const std::string& bundle);
    void Enter(const std::shared_ptr<AddressInfo>& info);

    std::map<std::string, std::shared_ptr<Held>> bundles;  // each is held once, however many files need it
    std::map<std::string, std::shared_ptr<Texture>> textures;
    std::map<std::string, const Object*> models;
    std::map<std::string, std::vector<std::string>> xqcDependency, nestXqcDependency;
    std::set<std::string> xqcIgnore, fbxList;
    std::map<std::int64_t, std::shared_ptr<AddressInfo>> addressTable;
    std::map<int, std::shared_ptr<AddressInfo>> fileNoTable;
};
