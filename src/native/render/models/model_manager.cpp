/*
 * Brings the stage in line with each list of models that arrives: what the list names is fetched
 * from the cache or made, then placed and shown, and the rest is hidden. Begin clears the marks of
 * the cached models, Show sets them again entry by entry, and End hides those left without one, so
 * the three have to run in that order. Things to look into can be mere boxes tied to a part of a
 * room, whose model must be in the cache first. The characters and observed places gathered on the
 * way answer questions until the next list.
 */
#include "native/render/models/model_manager.h"

#include "content/cache/pkg_resource_manager.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/link/game_extension.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/list_checks.h"
#include "native/render/models/model_motions.h"
#include "native/render/models/touch_material_render.h"
#include "native/render/placing.h"
#include "ui/motion/ui_playable.h"

DESCRIBE(ModelManager) {
    c.Base<Component>();
    c.Static("Enabled", &ModelManager::Enabled);
    c.Static("LogEnabled", &ModelManager::LogEnabled);
    c.Field("ObjectPlaces", &ModelManager::ObjectPlaces);
    c.Field("ObjSpotlight", &ModelManager::ObjSpotlight);
    c.Field("ConcentrationParticle", &ModelManager::ConcentrationParticle);
    c.Field("ConcentrationMaterial", &ModelManager::ConcentrationMaterial);
    c.Field("PickCamera", &ModelManager::PickCamera);
    c.Order(Step::Frame, 1);  // people turn to where the camera is in this frame
}

static const ModelManager::Receiver modelLists;

namespace {

using Entry = ModelManager::Entry;

// The switch saves the formatting alone: the arguments are worked out by the caller either way.
template <class... Args>
void Trace(fmt::format_string<Args...> format, Args&&... args) {
    if (ModelManager::LogEnabled) Log::Info(format, std::forward<Args>(args)...);
}

// The number counts for objects alone: two things with equal paths are two models, such as
// "room/|desk:4" and "room/|desk:5", while any other entries with equal paths share one model, and
// the later one places it. Animate builds the same form by hand, so both must change together.
std::string KeyOf(const Entry& entry) {
    const std::string key = entry.QltPath + "/" + entry.FilePath;
    return entry.Object ? fmt::format("{}:{}", key, entry.ModelNo) : key;
}

// A path with "chara" in it stands for a row of a table, counted from 0: row 2 is "0301_rush" for
// the suits and "0303_move_front" for the robot. Any other path is itself the name of the state,
// and the result then points into the entry, which must outlive it.
std::string_view StateOf(const Entry& entry) {
    if (!Mentions(entry.FilePath, "chara")) return entry.FilePath;
    if (Mentions(entry.QltPath, "stand_007_20")) return At(vashki_motion_table, entry.ModelNo);
    return At(brontel_motion_table, entry.ModelNo);
}

// Runs at each listing, so whatever Show changes afterwards (the place at a part, the turn to a
// camera, the scale in concentration) is undone by the next list and has to be applied again.
void Place(Object& model, const Entry& entry) {
    using Msg::GameExtension::ToRawVector3;
    model.Position = ToRawVector3(entry.Position);
    model.Rotation = ToRawVector3(entry.Rotation);
    model.Scale = ToRawVector3(entry.Scale);
    model.SetActive(true);
}

// ---- cameras

// The lowest three bits are the cameras that see the model. The second four name the one that it faces, unless only one
// sees it.
std::optional<int> LayerFor(int cameraBit) {
    // Sorted by the mask less one, so the order must stay: 3 (cameras 0 and 1) takes the third
    // layer, 5 (cameras 0 and 2) the fifth.
    constexpr int layers[] = {LayerModelChara0,  LayerModelChara1,  LayerModelChara01, LayerModelChara2,
                              LayerModelChara02, LayerModelChara12, LayerModelChara012};
    // The fourth bit is kept so that masks from 8 up fail the test as 0 does; the model then stays
    // on the layer that it had.
    const int seers = cameraBit & 15;
    return seers >= 1 && seers <= 7 ? std::optional(layers[seers - 1]) : std::nullopt;
}

// A single seer is halved to its number: 1, 2 and 4 give 0, 1 and 2. With 0x23 cameras 0 and 1 see
// the model, and the upper four bits name camera 2. A named number above 2 falls back to camera 0.
int FacedCamera(int cameraBit) {
    const int seers = cameraBit & 15, named = cameraBit >> 4 & 15;
    if (seers == 1 || seers == 2 || seers == 4) return seers / 2;
    return named < 3 ? named : 0;
}

Camera& Camera3D(int number) { return *At(CameraManager::Instance->Camera3D, number); }

// ---- shapes for rays

void AddBody(Object& model, const Entry& entry) {
    // The tests read the model's name, which Adopt has set to the key just before.
    constexpr std::string_view suits[] = {"stand_035", "stand_036", "stand_037", "stand_038", "stand_039"};
    if (std::ranges::any_of(suits, [&](std::string_view suit) { return Mentions(model.Name, suit); })) {
        const auto middle = model.Find("model/middle");
        if (!middle) return;
        const auto capsule = middle->Add<CapsuleCollider>();
        capsule->Radius = 1.5f;
        capsule->Height = 5;
        capsule->Center = {0, 2.8f, 0};
    } else if (Mentions(model.Name, "stand") && entry.ModelNo >= 60 && entry.ModelNo <= 89) {
        // Only the name grows; the key in the cache stays as it was. FindHost looks for a part of
        // the name, and so still finds the model.
        model.Name += fmt::format(":{}", entry.ModelNo);
        if (const auto body = model.Find("model/body")) body->Add<CapsuleCollider>();
    }
}

// Show, StandAtPart, Paint and HideUnlisted use the info without asking whether there is one, so
// no model may enter the cache without it.
void AddInfo(Object& object, const Entry& entry) {
    const auto info = object.Add<ModelInfo>();
    info->ModelNo = entry.ModelNo;
    info->IsCollision = entry.Collision;
    info->IsReaction = entry.Reaction;
}

// A mesh answers with the number of the first proxy that stood for it.
void MakeTouchable(const Object& part, const Entry& entry) {
    for (const auto& renderer : part.GetAll<MeshRenderer>(true, true)) {
        Object& object = renderer->GetObject();
        // A mesh that has a collider is left alone, which is how the first proxy keeps it when a
        // second one links to the same part.
        if (object.Get<MeshCollider>()) continue;
        // A convex shape would close the openings of these, and rays could no longer pass through
        // to what lies behind.
        const bool isHollow = object.Name == "floor7" || object.Name == "window16" || object.Name == "grass134" ||
                              Mentions(part.Name, "cusp_00");
        const Ref<MeshCollider> collider = isHollow ? object.Add<MeshCollider>() : object.Add<ConvexMeshCollider>();
        collider->Mesh = renderer->Mesh;
        AddInfo(object, entry);
    }
}

// The path of the part reads "|child|grandchild".
void Link(Object& proxy, const Object& host, const Entry& entry) {
    // "|desk|drawer" becomes "/desk/drawer" and loses its first stroke. The empty path is sorted
    // out beforehand, as substr(1) would throw on it.
    const auto part = entry.FilePath.empty() ? nullptr : host.Find(Replace(entry.FilePath, "|", "/").substr(1));
    if (!part) return;
    proxy.Get<ModelInfo>()->SetupLinkObject(*part, entry.Type);
    // From here the meshes of the part answer in place of the box. With a scale of 0 in X or Y
    // they are not made touchable here either; a proxy whose part was not found keeps its box.
    proxy.Get<BoxCollider>()->SetSwitchedOn(false);
    if (entry.Scale.X != 0 && entry.Scale.Y != 0) MakeTouchable(*part, entry);
}

// One that has no place of its own stands at its part, unless that follows it.
void StandAtPart(Object& model, const Entry& entry) {
    // Has to follow Place, which writes the listed position, and Link, which finds the part.
    const ModelInfo& info = *model.Get<ModelInfo>();
    if (entry.Position.X == 0 && info.LinkObject && !info.DragsPart()) {
        model.SetWorldPosition(info.LinkObject->WorldPosition());
    }
}

// ---- colours

bool IsSameColor(Color a, Color b) {
    // The limit is on the squared distance, so colours count as equal within 0.00001. One step of
    // a byte is about 0.004 and well above that.
    const Vector4 difference(a.r - b.r, a.g - b.g, a.b - b.b, a.a - b.a);
    return glm::dot(difference, difference) < 1e-10f;
}

// A third of white leaves the figure as it is.
void Paint(const Object& model, const Entry& entry) {
    // A channel of 85 gives 85 / 255 * 3 = 1, and brighter ones go beyond 1. The alpha of the
    // parsed colour is dropped for the fade.
    const Color mainColor = (ColorParse(entry.Color) * Color{3, 3, 3, 1}).WithAlpha(entry.FadeNormal);
    ModelInfo& info = *model.Get<ModelInfo>();
    // The exchange stands first so that the new pick colour is stored whatever the second test
    // says. The main colour is stored only when it is painted, so a fade in tiny steps adds up
    // until it passes the limit.
    if (std::exchange(info.offColor, entry.OffscrColor) == entry.OffscrColor && IsSameColor(mainColor, info.mainColor))
        return;
    info.mainColor = mainColor;
    for (const auto& renderer : RenderersOf(model)) {
        SetIfKnown(*renderer, ModelValues::OffColor, ColorParse(entry.OffscrColor));
        SetIfKnown(*renderer, ModelValues::MainColor, mainColor);
    }
}

}  // namespace

void ModelManager::OnStart() { CameraManager::Instance->touchMaterialRender_ = PickCamera; }

void ModelManager::doRender(const Msg::ModelList& list) {
    // An empty list changes nothing: the models stay as they stand, HitCheck answers from the list
    // before, and a wish to clear the cache waits.
    if (list.Models.empty()) return;
    Counted(std::ssize(list.Models), "entries", MostEntries);
    Begin();
    for (const Entry& entry : list.Models) {
        CheckName(entry.QltPath);
        CheckName(entry.FilePath);
        // Such an entry does not mark its model as listed. The model needs an entry of its own to
        // stay visible, and on its first appearance that one must come earlier in the list.
        if (Mentions(entry.QltPath, "ANIM")) {
            Animate(entry);
            continue;
        }
        // An invisible character is kept for HitCheck, but without Show it gets no mark, and End
        // may hide it.
        if (entry.Chara) modelInfoList.push_back(entry);
        if (entry.Visible) Show(entry);
    }
    End();
}

void ModelManager::Begin() {
    // Nothing is hidden yet, so a model that is named again stays awake from one list to the next.
    for (auto& [key, cached] : cacheModel_) cached.isListed = false;
    modelInfoList.clear();
    ObsInfoList.clear();
    if (!objectSpotlight) {
        objectSpotlight = Copy(*ObjSpotlight, ObjectPlaces);
        Util::SetLayer(*objectSpotlight, LayerModelFront, true);
    }
    objectSpotlight->SetActive(false);
    objectSpotlight->SetParent(ObjectPlaces);  // else it would share the layer, colour and fate of who stood in it
}

// "ANIM_room" plays a state of the model "room".
void ModelManager::Animate(const Entry& entry) const {
    constexpr size_t prefix = 5;
    Trace("[ModelManager]Play Animation:{}/{}", entry.QltPath, entry.FilePath);
    // The four letters "ANIM" alone pass the test in doRender, and substr(5) would throw on them.
    if (entry.QltPath.size() < prefix) return;
    const std::string_view name = StateOf(entry);
    const auto target = cacheModel_.find(entry.QltPath.substr(prefix) + "/model");
    const auto playable = target == cacheModel_.end() ? nullptr : target->second.model->Get<UIPlayable>();
    // Lists repeat their entries, and a state that is already current must run on instead of
    // starting afresh each time.
    if (!playable || playable->IsCurrent(name) || !playable->Find(name)) return;
    playable->Play(playable->Find(name));
    Trace("[ModelManager]Play:{}", name);
}

void ModelManager::Show(const Entry& entry) {
    const std::string key = KeyOf(entry);
    Ref<Object> model;
    if (const auto cached = cacheModel_.find(key); cached != cacheModel_.end()) {
        model = cached->second.model;
        cached->second.isListed = true;
        if (Mentions(entry.QltPath, "135_lab_pelsa") && entry.FilePath == "model") KinkoModel = model;
        Place(*model, entry);
    } else {
        if (LogEnabled) Log::Warning("Not Found Target KeyHash ={} | Name ={}", std::hash<std::string>()(key), key);
        model = Make(entry, key);
    }
    // Without its archive or its host there is no model yet, and the entry is passed over.
    if (!model) return;
    StandAtPart(*model, entry);

    if (const auto layer = LayerFor(entry.CameraBit)) Util::SetLayer(*model, *layer, true);
    ModelInfo& info = *model->Get<ModelInfo>();
    info.IsConcentration = entry.Concentration;
    // Replaces the listed scale, which Place sets again with the next list.
    if (entry.Concentration) model->Scale = Vector3(1);
    // HideUnlisted may have put the part to sleep along with the proxy, and Place wakes only the
    // proxy.
    if (info.LinkObject) info.LinkObject->SetActive(true);

    if (entry.Chara) ShowCharacter(*model, entry);
    if (entry.Object && entry.Collision && !entry.Reaction) {
        Observe(ObservationInfo::Thing, SelectNoOfThing(entry.ModelNo), model->WorldPosition());
    }
    if (!entry.Chara && !entry.Object) ShowBackground(*model, entry);
}

void ModelManager::ShowCharacter(Object& model, const Entry& entry) {
    constexpr Vector3 toTheChest(0, 1.25f, 0);
    if (entry.Billboard) TurnTowards(model, Camera3D(FacedCamera(entry.CameraBit)).GetObject().WorldPosition());
    Observe(ObservationInfo::Character, entry.ModelNo, model.WorldPosition() + toTheChest);
    if (entry.OffscrColor != 0 && entry.Collision) Paint(model, entry);
    if (!entry.Spotlight) return;
    // There is one light for all: of several characters with a spotlight, the last in the list has
    // it.
    objectSpotlight->SetParent(&model);
    objectSpotlight->Position = Vector3(0);
    objectSpotlight->Scale = Vector3(1);
    objectSpotlight->Rotation = {0, 270, 0};
    objectSpotlight->SetActive(true);
}

// The mode is that of the whole stage: of several backgrounds only the first changes its look.
void ModelManager::ShowBackground(const Object& model, const Entry& entry) {
    if (std::exchange(nowConcentrationMode, entry.Concentration) == entry.Concentration) return;
    entry.Concentration ? concentration.PutOn(model, *ConcentrationMaterial) : concentration.TakeOff(model);
}

// Measured by camera 0, whichever cameras see the model, and after the model has got its final
// place.
void ModelManager::Observe(int type, int no, Vector3 place) {
    const Vector3 seen = Camera3D(0).WorldToScreen(place);
    ObsInfoList.push_back({.id = no, .type = type, .no = no, .x = seen.x, .y = seen.y});
}

void ModelManager::End() {
    // With a wait of 2, two lists leave all standing and the third hides again.
    if (ObservationChangeWait != 0) {
        --ObservationChangeWait;
    } else {
        HideUnlisted();
    }
    // Comes after the hiding, because DestroyHidden spares what is still active. During a wait it
    // thus takes only what was hidden earlier, and the wish is used up all the same.
    if (std::exchange(cacheClearFlag, false)) DestroyHidden();
}

void ModelManager::HideUnlisted() {
    for (const auto& [key, cached] : cacheModel_) {
        if (cached.isListed) continue;
        cached.model->SetActive(false);
        // The part belongs to the room and not to the proxy, so it does not vanish with it.
        if (const auto part = cached.model->Get<ModelInfo>()->LinkObject) part->SetActive(false);
    }
}

// ---- the cache

// None while its archive is not open; the next list tries again.
Ref<Object> ModelManager::Make(const Entry& entry, const std::string& key) {
    // Things from such files are models themselves, found under the file's path; other things are
    // proxies for a part of a room that already stands.
    const bool isFileOfThings = Mentions(entry.QltPath, "300");
    if (entry.Object && !isFileOfThings) return MakeProxy(entry, key);

    const Object* original = PkgResourceManager::Instance->GetModel(entry.QltPath);
    if (original && entry.Object) original = original->Find(entry.FilePath).Get();
    if (!original) return nullptr;
    MakeRoom();
    const auto model = Copy(*original, ObjectPlaces);
    if (!entry.Object) localizeModel(*model);
    return Adopt(model, entry, key);
}

Ref<Object> ModelManager::MakeProxy(const Entry& entry, const std::string& key) {
    // Asked before making room, so that no model has to go for a proxy that cannot be made.
    if (!FindHost(entry.QltPath)) return nullptr;
    MakeRoom();
    const auto host = FindHost(entry.QltPath);  // it may just have gone
    if (!host) return nullptr;
    const auto proxy = Object::Create(key, ObjectPlaces);
    proxy->Add<BoxCollider>();
    const auto particle = Copy(*ConcentrationParticle, proxy);
    // Adopt adds the info that the next two lines use, and its layer reaches the particle because
    // that already hangs on the proxy. Link also needs the box from above.
    Adopt(proxy, entry, key);
    proxy->Get<ModelInfo>()->ParticleObject = particle;
    Link(*proxy, *host, entry);
    return proxy;
}

// The oldest with such a name.
Ref<Object> ModelManager::FindHost(const std::string& name) const {
    Ref<Object> host;
    for (const auto& [key, cached] : cacheModel_) {
        // Proxies bear the name of their room at the start of their key, so several models can
        // match; the lowest id leads to the room, which was there before them.
        if (Mentions(cached.model->Name, name) && (!host || cached.model->Id() < host->Id())) host = cached.model;
    }
    return host;
}

Ref<Object> ModelManager::Adopt(const Ref<Object>& model, const Entry& entry, const std::string& key) {
    Trace("Cache Add Model:{}->{}:{}", entry.ModelNo, entry.QltPath, entry.FilePath);
    // Marked as listed at once, else MakeRoom could destroy it for a later entry of the same list.
    cacheModel_[key] = {model, true};
    model->Name = key;
    model->Tag = TagModel;
    AddBody(*model, entry);
    AddInfo(*model, entry);
    Util::SetLayer(*model, LayerModelBack, true);
    Place(*model, entry);
    return model;
}

// Hidden models go first, then those that former lists have left standing: they would be hidden only at the end of a
// list, which none would reach any more.
void ModelManager::MakeRoom() {
    // With 512 models, 10 of them hidden, the first pass leaves 502 and is enough. Those that this
    // list has named so far are spared; one that it names only later may go here and is then made
    // anew.
    if (cacheModel_.size() >= MostModels) DestroyHidden();
    if (cacheModel_.size() >= MostModels) {
        HideUnlisted();
        DestroyHidden();
    }
    Counted(std::ssize(cacheModel_) + 1, "models", MostModels);
}

void ModelManager::DestroyHidden() {
    std::erase_if(cacheModel_, [this](const auto& keyed) {
        const Cached& cached = keyed.second;
        if (cached.isListed || cached.model->IsActive()) return false;
        // The look keeps its clothes by renderer, so it has to let go while the model still has
        // them.
        concentration.Forget(*cached.model);
        Destroy(cached.model);
        return true;
    });
}

// ---- questions

bool ModelManager::HitCheck(float red, float green, float blue, int& type, int& no) const {
    for (const Entry& entry : modelInfoList) {
        // Red is in the highest byte: 0xFF200000 reads as 255, 32, 0. The mask removes the sign
        // bits that the shift of a negative number brings in. The first match in the order of the
        // list wins.
        const std::int32_t word = entry.OffscrColor;
        if (!SamePlace(Vector3(word >> 24 & 255, word >> 16 & 255, word >> 8 & 255), {red, green, blue})) continue;
        type = ObservationInfo::Character;
        no = entry.ModelNo;
        return true;
    }
    return false;
}

Ref<UIPlayable> ModelManager::GetKinkoModelAnimation() const {
    return KinkoModel ? KinkoModel->Get<UIPlayable>() : nullptr;
}
