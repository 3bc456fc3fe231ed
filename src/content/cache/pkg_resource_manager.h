// Serves the story library with files. It reads them itself, but tells the game of each: for its archives the game
// loads the bundles with the same pictures and models, which its renderers then find here by the library's names.
#pragma once

#include "content/cache/resource_cache.h"

class Texture;

namespace Msg {
struct FileAccessList;
}

class PkgResourceManager : public SerializedTovixSingleton<PkgResourceManager> {
public:
    static inline bool LogEnabled = false, LogEnabledForTexture = false, LogEnabledForModel = false;

    // For sprites without a picture of their own.
    std::shared_ptr<Texture> DummySpriteTexture, DummyTextTexture, DummyBlackSpriteTexture;

    void ResvMessage(const Msg::FileAccessList& list);

    // What the content says about archives.
    void SetXqcDependencies();
    void SetXqcIgnore();
    void SetFbxList();

    std::shared_ptr<Texture> GetTexture(const std::string& qltPath, const std::string& filePath) const;
    const Object* GetModel(const std::string& modelfilename) const;  // to be copied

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

    std::map<std::string, std::shared_ptr<Held>> bundles;  // each is held once, however many files need it
    std::map<std::string, std::shared_ptr<Texture>> textures;
    std::map<std::string, const Object*> models;
    std::map<std::string, std::vector<std::string>> xqcDependency, nestXqcDependency;
    std::set<std::string> xqcIgnore, fbxList;
};
