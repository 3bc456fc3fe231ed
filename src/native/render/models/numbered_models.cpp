/*
 * Keeps models that are addressed by number, in two stages: LoadModel files a template under a
 * file number, and GmoLoad makes a sleeping copy of it under a model number. Each DrawFrame then
 * places, paints and wakes the models that it shows and puts the others to sleep, until GmoUnload
 * destroys them. A file must therefore be loaded before its models, and a model before the first
 * frame that shows it. The messages come in through ResvMessage, and the two maps of files and
 * models are all that links the steps.
 */
#include "native/render/models/numbered_models.h"

#include "content/cache/pkg_resource_manager.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/template.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/link/game_extension.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/models/model_manager.h"
#include "native/render/placing.h"
#include "native/render/recorded_list.h"
#include "ui/motion/animation_ex.h"

DESCRIBE(GmoInfo) { c.Base<Component>(); }
DESCRIBE(NumberedModels) {
    c.Base<Component>();
    c.Field("UnlitColorShader", &NumberedModels::UnlitColorShader);
}

static const RecordedList::Receiver<NumberedModels, Msg::LoadModel> files;
static const RecordedList::Receiver<NumberedModels, Msg::GmoLoad> loads;
static const RecordedList::Receiver<NumberedModels, Msg::GmoUnload> unloads;
static const RecordedList::Receiver<NumberedModels, Msg::DrawFrame> frames;

namespace {

using namespace Msg::GameExtension;
using Frame = Msg::DrawFrame::Types;
using Address = PkgResourceManager::AddressInfo;

// The index is the number that HitColorNo returns, so the order must stay: {255, 0, 255} is 8,
// {255, 32, 0} is 9 and the last is 17.
constexpr Vector3 gHsCharaColor[] = {
    {255, 0, 0},   {255, 0, 32},   {255, 0, 64},   {255, 0, 96},   {255, 0, 128},  {255, 0, 160},
    {255, 0, 192}, {255, 0, 224},  {255, 0, 255},  {255, 32, 0},   {255, 32, 32},  {255, 32, 64},
    {255, 32, 96}, {255, 32, 128}, {255, 32, 160}, {255, 32, 192}, {255, 32, 224}, {255, 64, 0},
};

// An address inside a pack brings its own object; that of a whole pack stands for its first one.
std::optional<PkgObject> ObjectAt(const Address& address) {
    if (address.Kind == PkgResourceManager::AddressKind::PackedContent) return address.PkgObject;
    return At(address.AsPack().pkgObjectList, 0);
}

void SetUpClips(const Object& model, const std::shared_ptr<Clip>& extra) {
    const auto player = model.GetInChildren<ClipPlayer>(true);
    if (!player) return;
    const auto own = player->Clips.empty() ? nullptr : player->Clips.front();
    // The own clip keeps slot 0 even when it is null, so the extra one is at 1, where
    // GmoAnimeEndGet looks for it. Without an extra clip there is no holder.
    if (extra) player->GetObject().Add<AnimationClipHolder>()->Clips = {own, extra};
    // Takes effect because the copy has not been awake yet: a looping clip starts with the first
    // frame that shows the model, one that runs once does not.
    if (own) player->PlayOnWake = own->Loop;
}

void AddCollider(const Object& model) {
    for (const auto& renderer : model.GetAll<MeshRenderer>(true, true)) {
        renderer->GetObject().Add<MeshCollider>()->Mesh = renderer->Mesh;
    }
}

// One that faces the camera may still roll and pitch.
void Place(Object& model, const Frame::GmoInfo& entry) {
    // Positions shrink to a tenth and scales grow tenfold after the conversion, so a converted
    // scale of 0.1 gives 1.
    model.Position = ToTarselVector3(entry.Pos) * 0.1f;
    model.Scale = ToRawVector3(entry.Scale) * 10.0f;
    // With other kinds of rotation the model keeps the one that it has.
    if (entry.RotType != Frame::Billboard && entry.RotType != Frame::Billboard2) return;
    const Vector3 camera = At(CameraManager::Instance->Camera3D, 0)->GetObject().WorldPosition();
    entry.RotType == Frame::Billboard ? TurnTowards(model, camera) : LookAt(model, camera);
    // Multiplied from the right, the tilt goes round the model's own axes after the turn. Y stays
    // 0, since the camera decides that angle.
    model.SetWorldRotation(model.WorldRotation() * FromEuler({entry.Rot.X, 0, -entry.Rot.Z}));
}

}  // namespace

// Gives -1 for a colour that is not in the table. The colour is that of the last frame that showed
// the model.
int GmoInfo::HitColorNo() const {
    const auto found = std::ranges::find_if(gHsCharaColor, [this](Vector3 color) { return SamePlace(color, OffCol); });
    return found == std::end(gHsCharaColor) ? -1 : static_cast<int>(found - gHsCharaColor);
}

void NumberedModels::ResvMessage(const std::shared_ptr<const Msg::Message>& message) {
    // The bare pointer is good only while the caller holds the message. What the handlers return
    // is dropped here, so a failed load shows only in the log.
    DrawChecked(*message, [this, sent = message.get()] {
        if (const auto* file = dynamic_cast<const Msg::LoadModel*>(sent)) LoadModel(file->Address, file->ModelNo);
        if (const auto* load = dynamic_cast<const Msg::GmoLoad*>(sent)) GmoLoad(*load);
        if (const auto* unload = dynamic_cast<const Msg::GmoUnload*>(sent)) GmoUnload(*unload);
        if (const auto* frame = dynamic_cast<const Msg::DrawFrame*>(sent)) DrawModel(*frame);
    });
}

// ---- files and models

Msg::LoadModelResult NumberedModels::LoadModel(std::int64_t address, int fileNo) {
    const auto found = PkgResourceManager::Instance->FindByAddress(address, false);
    const std::string description = found ? found->ToString() : "";
    if (ModelManager::LogEnabled) Log::Info("LoadModel ModelFileNo:{0}", description);
    const auto object = found ? ObjectAt(*found) : std::nullopt;
    if (!object) {
        // A failure does not throw and leaves the list of files alone: a file loaded earlier under
        // this number stays in use.
        Log::Error("Load model failed, obj is null. no:{0}, pack:{1}", fileNo, description);
    } else if (const auto model = std::dynamic_pointer_cast<Template>(object->Obj)) {
        // Replacing a file does not make the list longer, so only a new number is counted. Models
        // made from the old file stay as they are.
        if (!gmoFileList_.contains(fileNo)) Counted(std::ssize(gmoFileList_) + 1, "model files");
        gmoFileList_[fileNo] = {found->Held, fileNo, model, object->AnimationClip};
    } else {
        Log::Error("Load model failed, no:{0}, pack:{1}", fileNo, description);
    }
    return {};
}

Msg::GmoLoadResult NumberedModels::GmoLoad(const Msg::GmoLoad& request) {
    if (ModelManager::LogEnabled) Log::Info("GmoLoad {0} {1}", request.No, request.FileNo);
    if (modelList_.contains(request.No)) {
        Log::Error("Gmo already exists, modelNo={0}", request.No);
        // Goes before the file is looked up, so if that is missing, the number is left without a
        // model.
        Remove(request.No);
    }
    Msg::GmoLoadResult result;
    const auto file = gmoFileList_.find(request.FileNo);
    result.Error = file == gmoFileList_.end();
    if (result.Error) {
        Log::Error("GmoFile not found, FileNo={0}", request.FileNo);
    } else {
        CreateModel(request.No, file->second);
    }
    return result;
}

// It sleeps until a frame draws it.
Ref<GmoInfo> NumberedModels::CreateModel(int modelNo, const GmoFile& file) {
    Counted(std::ssize(modelList_) + 1, "models", ModelManager::MostModels);
    // The wrapper takes the place and scale of each frame, and the copy inside keeps those of its
    // template.
    const auto wrapper = Object::Create(fmt::format("Gmo:{}", modelNo), &GetObject(), false);
    const auto info = modelList_[modelNo] = wrapper->Add<GmoInfo>();
    info->Root = Copy(file.Model->Original(), wrapper);
    info->Root->Name = file.Model->Name;
    // Gathered once for Paint, which goes through it in each frame that shows the model; renderers
    // added later would stay unpainted.
    info->AllModels = RenderersOf(*wrapper);
    SetUpClips(*info->Root, file.Animation);
    AddCollider(*wrapper);
    localizeModel(*info->Root);
    return info;
}

Msg::GmoUnloadResult NumberedModels::GmoUnload(const Msg::GmoUnload& request) {
    Remove(request.No);
    return {};
}

// An unknown number throws before anything is destroyed. The object is reached through the map, so
// the entry goes last.
void NumberedModels::Remove(int modelNo) {
    Destroy(&FindModel(modelNo, true)->GetObject());
    modelList_.erase(modelNo);
}

Ref<GmoInfo> NumberedModels::FindModel(int modelNo, bool throwIfNotFound) const {
    if (const auto found = modelList_.find(modelNo); found != modelList_.end()) return found->second;
    if (throwIfNotFound) throw std::out_of_range(fmt::format("Model not found, model no = {0}", modelNo));
    return nullptr;
}

Msg::GmoAnimeEndGetResult NumberedModels::GmoAnimeEndGet(int modelNo, int srcNo) const {
    constexpr float framesPerSecond = 30;
    const auto holder = FindModel(modelNo, true)->Root->GetInChildren<AnimationClipHolder>(true);
    // A number outside the holder, a missing holder and an empty slot all leave the result as it
    // was made.
    const auto clip = holder && srcNo >= 0 && srcNo < std::ssize(holder->Clips) ? At(holder->Clips, srcNo) : nullptr;
    Msg::GmoAnimeEndGetResult result;
    // A clip of 2.5 seconds gives 75 frames.
    if (clip) result.Frame = Whole(clip->Length * framesPerSecond);
    return result;
}

// ---- frames

void NumberedModels::DrawModel(const Msg::DrawFrame& frame) {
    Counted(std::ssize(frame.Gmos), "entries", ModelManager::MostEntries);
    // The marks decide at the end who is awake, so a model that the frame leaves out, or lists
    // without Disp, falls asleep.
    for (const auto& [number, model] : modelList_) model->Updated = false;
    for (const Entry& entry : frame.Gmos) {
        if (!entry.Disp) continue;
        GmoInfo& model = *FindModel(entry.GmoNo, true);
        Place(model.GetObject(), entry);
        model.GmoNo = entry.GmoNo;
        // Has to be set before Paint, which reads it to tell whether there is a pick colour.
        model.OffCol = Vector3(entry.OffColor.R, entry.OffColor.G, entry.OffColor.B);
        Paint(model, entry);
        model.Updated = true;
        // Stored after Paint, which compares it with the new value and would otherwise never see a
        // change.
        model.CachedShadow = entry.EazyShadow;
    }
    for (const auto& [number, model] : modelList_) model->GetObject().SetActive(model->Updated);
}

void NumberedModels::Paint(GmoInfo& model, const Entry& entry) const {
    constexpr int sortedByPriority = 4;
    constexpr Vector3 noOffColor(0, 0, 255);
    const int layer = GetLayerFromOffscreenType(entry.OffscrType);
    // Pure blue means no pick colour, as does an alpha of 0. The material then keeps the one that
    // it had.
    const bool hasOffColor = entry.OffColor.A != 0 && model.OffCol != noOffColor;
    for (const auto& renderer : model.AllModels) {
        renderer->GetObject().Layer = layer;
        renderer->GetObject().Tag = TagModel;
        // A renderer with an empty list still gets one round, for its first material.
        for (size_t i = 0; i < std::max<size_t>(renderer->Materials.size(), 1); ++i) {
            Material& material = renderer->OwnMaterial(i);
            if (material.Shader != UnlitColorShader) material.Set(ModelValues::MainColor, ToColor(entry.Col));
        }
        if (entry.EazyShadow != model.CachedShadow) {
            renderer->OwnMaterial().Set(ModelValues::Shadow, entry.EazyShadow != 0 ? 1.0f : 0.0f);
        }
        if (!hasOffColor) continue;
        SetIfKnown(*renderer, ModelValues::OffColor, ToColor(entry.OffColor));
        if (entry.OffscrType == sortedByPriority) {
            // A higher priority gives a lower order: 5 becomes -5. The lowest int has no positive
            // counterpart, so it is raised by one before the sign is turned.
            renderer->SortingOrder = -std::max(entry.Pri, -std::numeric_limits<int>::max());
        }
    }
}

// Known are 0 to 4 and 101, of which only 3 and 4 give true; any other number throws.
bool NumberedModels::IsOffscreenType(int offscreenType) {
    if ((offscreenType < 0 || offscreenType > 4) && offscreenType != 101) {
        throw std::invalid_argument(fmt::format("Unkonwn OffscrType {0}", offscreenType));
    }
    return offscreenType == 3 || offscreenType == 4;
}

int NumberedModels::GetLayerFromOffscreenType(int offscreenType) {
    // Called for its exception alone, so that an unknown type does not pass as a known one.
    IsOffscreenType(offscreenType);  // all that are known share a layer
    return LayerModelBack;
}
