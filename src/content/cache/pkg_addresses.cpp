// The table of the library's addresses, and the packs behind them.
#include <regex>

#include "content/cache/pkg_resource_manager.h"
#include "content/fs/file_system.h"
#include "core/game_setting.h"
#include "core/util/app_util.h"
#include "core/util/text.h"
#include "engine/animation/clip.h"

DESCRIBE(PkgObject) {
    c.Field("Tag", &PkgObject::Tag);
    c.Field("Obj", &PkgObject::Obj);
    c.Field("AnimationClip", &PkgObject::AnimationClip);
}
DESCRIBE(PkgObjectData) {
    c.Base<Asset>();
    c.Field("pkgObjectList", &PkgObjectData::pkgObjectList);
    c.Field("AdditionalAssets", &PkgObjectData::AdditionalAssets);
}

namespace {

using AddressInfo = PkgResourceManager::AddressInfo;
using AddressKind = PkgResourceManager::AddressKind;
using AddressStatus = PkgResourceManager::AddressStatus;

// Unsigned, so that a negative address shows its bits: -1 gives ffffffffffffffff.
std::string Hex(std::int64_t address) { return fmt::format("{:x}", static_cast<std::uint64_t>(address)); }

void LogAddress(std::string_view what, const AddressInfo& info) {
    if (!PkgResourceManager::AddressLogEnabled) return;
    if (info.Kind == AddressKind::File) {
        Log::Info("AddressLog: {} file addr={}, FNo={}, path={}", what, Hex(info.Address), info.FileNo, info.FilePath);
    } else {
        Log::Info("AddressLog: {} pack addr={}, parent={}, idx={}", what, Hex(info.Address),
                  Hex(info.ParentPack->Address), info.PackIndex);
    }
}

void ExpectReady(const AddressInfo& info) {
    if (info.Status == AddressStatus::Ready) return;
    throw std::runtime_error(
        fmt::format("Invalid address status, expected Ready but {} for {}", EnumName(info.Status), info.ToString()));
}

bool Matches(const std::string& name, const char* pattern) { return std::regex_search(name, std::regex(pattern)); }

std::string InTextLanguage(const std::string& path) {
    static const std::regex langDirPattern("/(jp|us|ch)/");
    // With "us" as the folder, "a/jp/b.pak" becomes "a/us/b.pak". The pattern needs a slash on
    // both sides, so a path that begins with "jp/" keeps that part.
    const std::string folder = fmt::format("/{}/", AppUtil::LangToDir(GameSetting::TextLang));
    const std::string changed = std::regex_replace(path, langDirPattern, folder);
    if (changed != path) Log::Warning("Resource path changed {} => {}", path, changed);
    return changed;
}

// Some icons are there in twice the size as well.
std::string Sharpest(const std::string& name) {
    if (!Matches(name, "(clueshot|cutin)_ic[no]_")) return name;
    const std::string doubled = name + "@2x";
    if (!RogueFileSystem::Instance->Exists(ResourceCache::PlatformDir() + "/" + doubled + ".ab")) return name;
    if (PkgResourceManager::LogEnabled) Log::Info("[LoadTargetFiles] {0} -> {1}", name, doubled);
    return doubled;
}

// The language is changed first, then prefix and endings go. Lower case must come before Sharpest,
// whose pattern is written in it. With "us", "archive:a/jp/Cutin_ico_01.png" gives
// "a/us/cutin_ico_01", or its double size if there is one.
std::string BundleOf(const std::string& filePath) {
    std::string name = InTextLanguage(filePath);
    for (const char* part : {"archive:", ".pak", ".tga", ".png", ".gmo"}) name = Replace(std::move(name), part, "");
    return Sharpest(ToLower(name));
}

// In a bundle a pack stands behind all that it lists.
std::shared_ptr<Asset> MainAssetOf(ResourceCache::Resource& bundle) {
    const auto assets = bundle.LoadAllAssets();
    for (const auto& asset : assets) {
        if (std::dynamic_pointer_cast<PkgObjectData>(asset)) return asset;
    }
    // An empty bundle gives null, and its entry still becomes Ready, without an Asset.
    return assets.empty() ? nullptr : assets.front();
}

// Keeps the bundle and the reference to it in step; RemoveAddress passes null to let go of both.
void Hold(AddressInfo& info, const ResourceCache::Entry& bundle) {
    info.Resource = bundle;
    info.Held = ResourceCache::Reference(bundle);
}

// The library may name the same thing in a pack twice; anything else is its mistake.
void ReportReplacing(const AddressInfo& old, const AddressInfo& next) {
    if (old.Kind == AddressKind::File) return Log::Error("Address already registerd, old={0}", old.ToString());
    // A file has no ParentPack, hence the first test. If an address stands for index 3 of a pack,
    // entering the same again is passed over in silence, but index 4 is reported.
    const bool isSame =
        next.ParentPack && next.ParentPack->Address == old.ParentPack->Address && next.PackIndex == old.PackIndex;
    if (!isSame) Log::Error("Address already registerd, new={0} old={1}", next.ToString(), old.ToString());
}

}  // namespace

// ---- an entry

const PkgObjectData& AddressInfo::AsPack() const {
    ExpectReady(*this);
    // A null Asset fails this cast too, so a Ready entry without one also ends in the error below.
    if (const auto* pack = dynamic_cast<const PkgObjectData*>(Asset.get())) return *pack;
    throw std::runtime_error("Not a pack file, target=" + ToString());
}

std::shared_ptr<Asset> AddressInfo::AssetAt(int packIndex) const {
    ExpectReady(*this);
    // -1 asks for the entry's own asset; other indices need a pack. With three objects 0 to 2 are
    // found, while 3 or -2 give null rather than an error.
    if (packIndex == -1) return Asset;
    const auto& objects = AsPack().pkgObjectList;
    return packIndex >= 0 && packIndex < std::ssize(objects) ? objects[static_cast<size_t>(packIndex)].Obj : nullptr;
}

std::string AddressInfo::ToString() const {
    if (Kind == AddressKind::File) return fmt::format("File(addr={}, file={}, fno={})", Hex(Address), FilePath, FileNo);
    return fmt::format("Pack(addr={}, idx={}, name={}) in {}", Hex(Address), PackIndex, PkgObject ? PkgObject->Tag : "",
                       ParentPack->ToString());
}

// ---- the table

Promise<> PkgResourceManager::AddFile(std::int64_t address, int fileNo, const std::string& filePath) {
    const auto info = std::make_shared<AddressInfo>();
    info->Address = address;
    info->FileNo = fileNo;
    info->FilePath = filePath;
    // In the table while it still loads: it can be found, but AsPack and AssetAt raise an error
    // until it is Ready.
    Enter(info);

    const std::string bundle = BundleOf(filePath);
    if (Matches(bundle, "script|font")) {  // the library reads these itself
        info->Status = AddressStatus::Ready;
        return Promise<>::Resolved();
    }
    Hold(*info, ResourceCache::GetBundle(bundle));
    info->Status = AddressStatus::Loading;
    // The weak pointer keeps this callback from holding a removed entry alive. If someone else
    // still holds it, its status is Released, and nothing is put into it. Loading is set
    // beforehand because the callback tests for it.
    return info->Resource->OnLoaded.Then(nullptr, [entry = std::weak_ptr(info)] {
        const auto loaded = entry.lock();
        if (!loaded || loaded->Status != AddressStatus::Loading) return;  // removed meanwhile
        loaded->Asset = MainAssetOf(*loaded->Resource);
        loaded->Status = AddressStatus::Ready;
    });
}

void PkgResourceManager::AddPackedContent(std::int64_t address, std::int64_t packAddress, int packIndex) {
    // The pack must be Ready, so its AddFile has to have finished; otherwise an error is raised
    // here or in AsPack, and nothing is entered.
    const auto pack = FindByAddress(packAddress, true);
    const auto& objects = pack->AsPack().pkgObjectList;
    if (packIndex < 0 || packIndex >= std::ssize(objects)) {
        throw std::out_of_range(fmt::format("there is no idx {} in {}", packIndex, pack->ToString()));
    }
    const auto info = std::make_shared<AddressInfo>();
    info->Address = address;
    info->Kind = AddressKind::PackedContent;
    info->ParentPack = pack;
    info->PackIndex = packIndex;
    info->PkgObject = objects[static_cast<size_t>(packIndex)];
    info->Asset = info->PkgObject->Obj;
    info->Status = AddressStatus::Ready;
    // Holds the pack's bundle itself, so that this entry stays usable after the pack's address is
    // removed.
    Hold(*info, pack->Resource);
    Enter(info);
}

// Makes the new entry the sole one for its address and, for a file, for its number. The old ones
// must go before the new one is written, since RemoveAddress erases by the same keys and would
// take out the new entry. If file number 7 stands under address 10 and now comes under 20, address
// 10 is removed.
void PkgResourceManager::Enter(const std::shared_ptr<AddressInfo>& info) {
    LogAddress("Add address", *info);
    if (const auto old = FindByAddress(info->Address, false)) {
        ReportReplacing(*old, *info);
        RemoveAddress(old->Address);
    }
    addressTable[info->Address] = info;
    if (info->Kind != AddressKind::File) return;

    if (const auto old = FindByFileNo(info->FileNo)) {
        Log::Warning("Address already registerd, old={0}", old->ToString());
        RemoveAddress(old->Address);
    }
    fileNoTable[info->FileNo] = info;
}

void PkgResourceManager::RemoveAddress(std::int64_t address) {
    // The extracted node keeps the entry alive to the end of this method, though the table has
    // dropped it. Contents of a removed pack keep their own addresses.
    const auto removed = addressTable.extract(address);
    if (!removed) return Log::Error("Address already removed, addr={0}", Hex(address));
    AddressInfo& info = *removed.mapped();
    LogAddress("FileLoad: remove address", info);
    if (info.Kind == AddressKind::File) fileNoTable.erase(info.FileNo);
    info.Status = AddressStatus::Released;
    info.Asset = nullptr;
    Hold(info, nullptr);
}

// The result shares ownership, so it outlives a RemoveAddress, but is then Released and without an
// Asset.
std::shared_ptr<const AddressInfo> PkgResourceManager::FindByAddress(std::int64_t address, bool throwIfNotFound) const {
    const auto found = addressTable.find(address);
    if (found != addressTable.end()) return found->second;
    if (throwIfNotFound) throw std::runtime_error("AddressInfo not found, addr=" + Hex(address));
    return nullptr;
}

std::shared_ptr<const AddressInfo> PkgResourceManager::FindByFileNo(int fileNo) const {
    const auto found = fileNoTable.find(fileNo);
    return found == fileNoTable.end() ? nullptr : found->second;
}

std::vector<std::string> PkgResourceManager::GetAddressInfoList() const {
    std::vector<std::string> lines;
    // Packed contents don't show up here, as Enter puts files alone into this table.
    for (const auto& [fileNo, info] : fileNoTable) lines.push_back(fmt::format("{0} {1}", fileNo, info->FilePath));
    return lines;
}
