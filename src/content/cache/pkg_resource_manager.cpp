/*
 * Turns the story library's messages about opened and closed files into loads and releases of
 * bundles, and keeps the textures and models they bring under the library's names. An opened path
 * is mapped to its archives and these to their bundles, and the library gets its answer once the
 * loads are through; a close walks the same lists to undo it. The lists therefore have to be read
 * before the first message and stay unchanged while files are open. The renderers' lookups read
 * the maps that the loads have filled.
 */
#include "content/cache/pkg_resource_manager.h"

#include <algorithm>
#include <regex>

#include "content/fs/file_system.h"
#include "core/outbox.h"
#include "core/util/text.h"
#include "engine/draw/texture.h"
#include "engine/draw/texture_loader.h"
#include "engine/services/log.h"
#include "messages/media.h"
#include "native/link/message_processor.h"

DESCRIBE(PkgResourceManager) {
    c.Base<Component>();
    c.Static("LogEnabled", &PkgResourceManager::LogEnabled);
    c.Static("LogEnabledForTexture", &PkgResourceManager::LogEnabledForTexture);
    c.Static("LogEnabledForModel", &PkgResourceManager::LogEnabledForModel);
    c.Static("AddressLogEnabled", &PkgResourceManager::AddressLogEnabled);
}

// Instance is looked up when a message arrives, not here, because this object may be made before
// the component exists. The component must be there by the first message.
static const MessageProcessor<Msg::FileAccessList> files([](const auto& list) {
    PkgResourceManager::Instance->ResvMessage(*list);
});

namespace {

template <class... Args>
void LogTraffic(fmt::format_string<Args...> format, Args&&... args) {
    if (PkgResourceManager::LogEnabled) Log::Info(format, std::forward<Args>(args)...);
}

// "a/b/c.xqc" goes by the key "a/b/c", and is called "c".
std::string KeyOf(const std::string& path) { return path.substr(0, path.find('.')); }
// Without a slash, rfind gives npos and npos + 1 wraps to 0, so the whole string is taken. The cut
// is at the last dot, while KeyOf cuts at the first: "a/c.d.xqc" is called "c.d" but has the key
// "a/c".
std::string NameOf(const std::string& path) {
    const std::string name = path.substr(path.rfind('/') + 1);
    return name.substr(0, name.rfind('.'));
}

std::vector<std::string> ReadList(const char* file) {
    std::vector<std::string> lines;
    const std::string text = Game::ReadAllText(*RogueFileSystem::Instance, file);
    for (const std::string_view line : Split(text, "\n")) {
        if (!Trim(line).empty()) lines.emplace_back(Trim(line));
    }
    return lines;
}

// Lines of the form KEY=NAME,NAME
void ReadDependencies(const char* file, std::map<std::string, std::vector<std::string>>& dependencies) {
    for (const std::string& line : ReadList(file)) {
        const auto equals = line.find('=');
        if (equals == line.npos) throw std::runtime_error(fmt::format("{}: there is no = in \"{}\"", file, line));
        const auto [entry, isNew] = dependencies.try_emplace(line.substr(0, equals));
        if (!isNew) throw std::runtime_error("Xqc Dependency Contains Key:`" + entry->first + "`");
        for (const auto name : Split(Trim(std::string_view(line).substr(equals + 1)), ","))
            entry->second.emplace_back(name);
    }
}

std::shared_ptr<Texture> MakePlain(std::uint8_t brightness, std::uint8_t alpha) {
    std::vector<std::uint8_t> pixels(32 * 32 * 4, brightness);
    // Every fourth byte is alpha: indices 3, 7 and so on up to 4095 of the 4096 bytes.
    for (size_t i = 3; i < pixels.size(); i += 4) pixels[i] = alpha;
    auto texture = Texture::FromPixels(32, 32, pixels);
    texture->Filter = Texture::Filters::Point;
    texture->Mipmaps = false;
    return texture;
}

}  // namespace

// The arguments are brightness and alpha, which gives opaque white, fully clear and opaque black.
void PkgResourceManager::OnFirstWake() {
    DummySpriteTexture = MakePlain(255, 255);
    DummyTextTexture = MakePlain(0, 0);
    DummyBlackSpriteTexture = MakePlain(0, 255);
}

// To be called once: a second reading would meet its own keys and throw as for a duplicate.
void PkgResourceManager::SetXqcDependencies() {
    ReadDependencies("map/xqc_dependency.txt", xqcDependency);
    ReadDependencies("map/nest_xqc_dependency.txt", nestXqcDependency);
    LogTraffic("XqcDepend: {0}", xqcDependency.size());
    LogTraffic("NestXqcDepend: {0}", nestXqcDependency.size());
}

void PkgResourceManager::SetXqcIgnore() {
    const auto lines = ReadList("static/xqc_ignore.txt");
    xqcIgnore.insert(lines.begin(), lines.end());
    LogTraffic("XqcIgnore: {0}", xqcIgnore.size());
}

// A bundle in this list is searched for a model when it is opened, any other for textures.
void PkgResourceManager::SetFbxList() {
    const auto lines = ReadList("map/fbx_list.txt");
    fbxList.insert(lines.begin(), lines.end());
    LogTraffic("FbxList: {0}", fbxList.size());
}

// ---- files

void PkgResourceManager::ResvMessage(const Msg::FileAccessList& list) {
    for (const auto& file : list.FileAccesses) {
        // Any mode other than open is taken as a close.
        if (file.FileAccessMode == Msg::FileAccessList::Types::FileAccessOpen) {
            LogTraffic("[FileAccessOpen] `{}`", file.FilePath);
            OpenFile(file.FilePath);
        } else {
            CloseFile(file.FilePath);
        }
    }
}

// OpenFile and CloseFile both ask this, and the answers must agree, or a close would leave bundles
// held. The ignore list is compared with the full path, extension included; the three parts count
// anywhere in the path.
bool PkgResourceManager::NeedsBundles(const std::string& path) const {
    if (!path.ends_with(".xqc") || xqcIgnore.contains(path)) return false;
    constexpr std::string_view own[] = {"trial_font", "pnd_data", "pnd_script"};
    return std::ranges::none_of(own, [&](std::string_view part) { return path.find(part) != path.npos; });
}

// Some files stand for several archives.
std::vector<std::string> PkgResourceManager::ArchivesOf(const std::string& path) const {
    // A nested entry replaces the key: the file's own key is then used only if the entry lists it.
    // The names found here are looked up in xqcDependency as they stand.
    const auto nested = nestXqcDependency.find(KeyOf(path));
    return nested == nestXqcDependency.end() ? std::vector{KeyOf(path)} : nested->second;
}

void PkgResourceManager::OpenFile(const std::string& path) {
    std::vector<Promise<>> loads;
    if (NeedsBundles(path)) {
        LogTraffic("[OpenFile] filePath:`{}`", path);
        for (const std::string& archive : ArchivesOf(path)) {
            const auto needed = xqcDependency.find(archive);
            if (needed == xqcDependency.end()) {
                // An archive without an entry is skipped and the others still load. If none is
                // left, the file is answered like one that needs no bundles.
                if (LogEnabled) Log::Warning("[NotFoundAb] filePath: `{}`", archive);
                continue;
            }
            for (const std::string& bundle : needed->second) loads.push_back(OpenBundle(bundle, archive));
        }
    } else {
        LogTraffic("[OpenFileSkip] filePath:`{}`", path);
    }
    // The library shows a picture as soon as it has the answer, and one that is still being decoded would be clear.
    const Promise<> ready = loads.empty() ? Promise<>::Resolved() : All(loads).Then(this, TextureLoader::CaughtUp);
    ready.Then(this, [path] { SendReceive(path); });
}

// The path goes back exactly as it was asked for, not as a key.
void PkgResourceManager::SendReceive(const std::string& path) {
    auto opened = std::make_shared<Msg::FileAccessList::Types::FileAccessInfo>();
    opened->FileAccessMode = Msg::FileAccessList::Types::FileAccessOpen;
    opened->FilePath = path;
    Outbox::Send(std::move(opened));
}

void PkgResourceManager::CloseFile(const std::string& path) {
    LogTraffic("[CloseFile] filePath:`{}`", path);
    if (!NeedsBundles(path)) return;
    for (const std::string& archive : ArchivesOf(path)) {
        const auto needed = xqcDependency.find(archive);
        if (needed == xqcDependency.end()) continue;
        for (const std::string& bundle : needed->second) CloseBundle(bundle);
    }
}

// ---- bundles

Promise<> PkgResourceManager::OpenBundle(const std::string& bundle, const std::string& archive) {
    LogTraffic("[OpenAb] Path:`{}`", bundle);
    // An open during the load shares the promise silently; the warning is for a bundle that has
    // already settled and was not closed since.
    if (const auto held = bundles.find(bundle); held != bundles.end()) {
        if (held->second->ready.IsSettled()) Log::Warning("cacheData_ unrelese or duplication key. key:`{}`", bundle);
        return held->second->ready;
    }
    const auto load = ResourceCache::LoadBundle(bundle);
    // The callbacks below recognise their own load by this object. A bundle that is closed and
    // opened again meanwhile gets a new Held under the same name.
    const auto held = bundles[bundle] = std::make_shared<Held>();
    load.Then(this,
              [this, held, bundle, archive](const ResourceCache::Entry& entry) {
                  if (const auto now = bundles.find(bundle); now == bundles.end() || now->second != held)
                      return;  // closed meanwhile
                  // From here on the bundle is referenced, so that timed releases pass it by until
                  // CloseBundle drops the Held.
                  held->bundle = ResourceCache::Reference(entry);
                  fbxList.contains(bundle) ? TakeModel(entry, archive, *held) : TakeTextures(entry, archive, *held);
              })
        .Catch(this,
               [this, held, bundle](std::exception_ptr error) {
                   // A failed load leaves the map, so that a later open asks the cache again. An
                   // entry that belongs to a newer load stays.
                   if (const auto now = bundles.find(bundle); now != bundles.end() && now->second == held)
                       bundles.erase(now);
                   std::rethrow_exception(error);
               })
        .Pass(held->ready);
    return held->ready;
}

void PkgResourceManager::TakeModel(const ResourceCache::Entry& entry, const std::string& archive, Held& held) {
    // Matches the suffix unless a digit or one of the letters a to x follows: "hero_jp" becomes
    // "hero" and "hero_jp_01" becomes "hero_01", but "hero_jpn" stays.
    static const std::regex language("_(jp|zh|us)(?![a-xA-X0-9])");
    const std::string name = NameOf(archive);
    held.names = {name};
    if (models.contains(name)) return;
    const Object* model = entry->FindTemplate(name);
    // The exact name goes first, then the one without its language. If both are missing, null is
    // stored, and GetModel returns null as for an unknown name.
    models[name] = model ? model : entry->FindTemplate(std::regex_replace(name, language, ""));
    LogTraffic("[ResourceCache.LoadBundle] load cache path:`{}` xqc:`{}`", entry->Name, name);
}

void PkgResourceManager::TakeTextures(const ResourceCache::Entry& entry, const std::string& archive, Held& held) {
    const bool isPack = archive.find("xqcpack") != archive.npos;
    for (const auto& asset : entry->LoadAllAssets()) {
        const auto texture = std::dynamic_pointer_cast<Texture>(asset);
        if (!texture) continue;
        texture->Prepare();  // it may have been let go since its bundle was loaded
        // From the archive "a/b/c" the texture "face" gets the name "c/face"; from an archive with
        // "xqcpack" in its path it gets "face/face".
        const std::string name = (isPack ? asset->Name : NameOf(archive)) + "/" + asset->Name;
        // The first texture under a name stays. Only names that were really added go into
        // held.names, so that closing this bundle doesn't remove a texture that another one
        // brought.
        if (textures.emplace(name, texture).second) {
            LogTraffic("[ResourceCache.LoadBundle] load cache (newName) path:`{}` xqc:`{}` name:`{}`", entry->Name,
                       archive, name);
            held.names.push_back(name);
        } else {
            Log::Warning("cacheObjects_ unrelese or duplication key. name:`{}` xqcName:`{}` key:`{}` objkey;`{}`", name,
                         archive, entry->Name, asset->Name);
        }
    }
}

void PkgResourceManager::CloseBundle(const std::string& bundle) {
    LogTraffic("[CloseAb] Path:`{}`", bundle);
    const auto held = bundles.find(bundle);
    // No count of files is kept: the first close lets the bundle go, and a later one finds nothing
    // here.
    if (held == bundles.end()) return;
    for (const std::string& name : held->second->names) {
        LogTraffic("[RemoveCache] {}", name);
        textures.erase(name);
        models.erase(name);
    }
    // This comes last because models holds bare pointers into the bundle, which must not outlast
    // its reference.
    bundles.erase(held);
}

// ---- for the renderers

std::shared_ptr<Texture> PkgResourceManager::GetTexture(const std::string& qltPath, const std::string& filePath) const {
    // These two names count only without a qltPath and in exactly this spelling, as they are
    // compared before the change to lower case.
    if (qltPath.empty() && filePath == "Polygon") return DummySpriteTexture;
    if (qltPath.empty() && filePath == "Mask") return DummyTextTexture;
    // "x/Hero.qlt" with "tex/Face.png" looks for "hero/face". Stored names keep the spelling of
    // archive and asset, so they have to be in lower case to be found.
    const std::string name = ToLower(NameOf(qltPath) + "/" + NameOf(filePath));
    const auto found = textures.find(name);
    if (LogEnabledForTexture) Log::Info("PkgResourceManager.GetTexture: `{0}` `{1}`", name, found != textures.end());
    return found == textures.end() ? nullptr : found->second;
}

const Object* PkgResourceManager::GetModel(const std::string& modelfilename) const {
    const std::string name = ToLower(NameOf(modelfilename));
    const auto found = models.find(name);
    if (LogEnabledForModel)
        Log::Info("GetModel : filename:`{0}` key:`{1}` chache:{2}", modelfilename, name, found != models.end());
    // The pointer belongs to the bundle, so it should not be kept beyond the close of the file.
    return found == models.end() ? nullptr : found->second;
}
