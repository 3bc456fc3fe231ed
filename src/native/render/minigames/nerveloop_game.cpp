/*
 * Draws a driving game from messages. doRender sets the cameras by the state, fills a pool of
 * hidden originals, and then brings track, models, car, particles and hexagons up to date. Models
 * are copies of pooled originals, which their records name only by hash, so the pool has to be
 * filled first. Objects are kept by Uuid between messages, and a list changes them instead of
 * building them anew. A check that fails throws, and the steps after it are left out for that
 * message. The closed state destroys what was built.
 */
#include "native/render/minigames/nerveloop_game.h"

#include <set>

#include "content/cache/pkg_resource_manager.h"
#include "core/util/util.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/library_values.h"
#include "native/render/minigames/minigame_pieces.h"

DESCRIBE(NerveloopGame) {
    c.Base<Component>();
    c.Field("objectPlaces", &NerveloopGame::objectPlaces);
    c.Field("modelData", &NerveloopGame::modelData);
    c.Field("road_material", &NerveloopGame::road_material);
    c.Field("ground_material", &NerveloopGame::ground_material);
    c.Field("model_material", &NerveloopGame::model_material);
    c.Field("particle1_material", &NerveloopGame::particle1_material);
    c.Field("hexagon_material", &NerveloopGame::hexagon_material);
    c.Static("Enabled", &NerveloopGame::Enabled);
    c.Static("LogEnabled", &NerveloopGame::LogEnabled);
}

namespace {

const NerveloopGame::Receiver games;

using Info = Msg::NerveloopInfo::Types;

enum State { Hidden = 0, Preparing = 1, Driving = 2, Closed = 99 };
// The numbers follow each other from 1, which lets ModelPool test for a known type by the first
// and the last.
enum PoolType { EmptyType = 1, TextureType, ModelType };

constexpr const char* textureQuadName = "ModelType.Texture";
constexpr const char* driverName = "zinnik";  // the library switches the driver's parts, but does not move them
constexpr int carOrder = 10;
constexpr size_t mostModels = 2048, mostHexagonGroups = 64;  // each of these may have many corners

void SetOrder(const Object& model, int order) {
    for (const auto& mesh : model.GetAll<MeshRenderer>(true)) mesh->SortingOrder = order;
}

// Lets `show` make or change the object of each record. Those that the list does not name go, also when it fails.
template <class Record>
void ShowByUuid(const std::vector<Record>& records, std::map<std::string, Ref<Object>>& objects, const auto& show) {
    // The set holds views of the records' own strings, so the records must not change while it is
    // in use.
    std::set<std::string_view> listed;
    for (const Record& record : records) listed.insert(record.Uuid);
    // What is no longer listed goes before anything is shown, because `show` may throw and end the
    // list there.
    std::erase_if(objects, [&](const auto& entry) {
        if (listed.contains(entry.first)) return false;
        DestroyNow(entry.second.Get());
        return true;
    });
    // A new Uuid gets an empty reference, which `show` has to fill. When two records share a Uuid,
    // the second changes the object that the first one made.
    for (const Record& record : records) show(record, objects[record.Uuid]);
}

// The map is emptied as well, so that no key leads to a destroyed object and the next message
// builds anew.
void DestroyAll(auto& objects) {
    for (const auto& [key, object] : objects) DestroyNow(object.Get());
    objects.clear();
}

// The library counts a picture's rows from the top: the corners above and below exchange theirs.
void ShapeParticle(Mesh& mesh, const Info::NerveloopInfoParticle& particle, bool hasSecondTexture) {
    // A corner is its place followed by one or two pairs of texture coordinates. A flat one takes
    // 2 + 2 = 4 numbers, one in space with two textures 3 + 4 = 7, which makes 28 for the quad.
    const int ofPlace = particle.Is_3d ? 3 : 2, ofCorner = ofPlace + (hasSecondTexture ? 4 : 2);
    // The remainder wraps the corner for the exchange of rows: for corner 3, k + 2 is 5 and reads
    // corner 1. A list that is too short raises an error through At.
    const auto number = [&](int corner, int i) { return At(particle.Posuv, corner % 4 * ofCorner + i); };
    mesh.Uv2.assign(4, Vector2(0));
    for (int k = 0; k < 4; ++k) {
        At(mesh.Positions, k) = particle.Is_3d ? Vector3(number(k, 0), number(k, 1), number(k, 2))
                                               : Vector3(CanvasPoint(number(k, 0), number(k, 1)), 0);
        // With one texture, corner 0 takes the height of corner 2 and the other way round. With
        // two, each corner keeps its own.
        At(mesh.Uv, k) = {number(k, ofPlace), number(hasSecondTexture ? k : k + 2, ofPlace + 1)};
        if (hasSecondTexture) At(mesh.Uv2, k) = {number(k, ofPlace + 2), number(k, ofPlace + 3)};
    }
    mesh.Changed();
}

// A cell is its middle and six corners around it.
void ShapeHexagons(Mesh& mesh, const std::vector<float>& numbers) {
    // Of the 32 numbers of a cell, the first 7 * 4 = 28 are read: x, y and the two texture
    // coordinates of each corner.
    constexpr size_t cells = 64, numbersOfCell = 32, cornersOfCell = 7;
    // This reads the last number needed, 63 * 32 + 28 - 1 = 2043, because the pointer below goes
    // through the list unchecked. It stands before Clear, so a list that is too short leaves the
    // mesh as it was.
    At(numbers, (cells - 1) * numbersOfCell + 4 * cornersOfCell - 1);
    mesh.Clear();
    mesh.Parts.resize(1);
    for (size_t cell = 0; cell < cells; ++cell) {
        const auto middle = static_cast<int>(mesh.Positions.size());
        // Six triangles share the middle, number 0, and each adds two neighbours on the rim. The
        // numbers count from the cell's own middle: the second cell starts at 7, so its first
        // triangle is 9, 7, 8.
        for (const int corner : {2, 0, 1, 3, 0, 2, 4, 0, 3, 5, 0, 4, 6, 0, 5, 1, 0, 6}) {
            mesh.Parts[0].Indices.push_back(middle + corner);
        }
        for (size_t corner = 0; corner < cornersOfCell; ++corner) {
            const float* at = &numbers[cell * numbersOfCell + 4 * corner];
            mesh.Positions.emplace_back(CanvasPoint(at[0], at[1]), 0);
            mesh.Uv.emplace_back(at[2], at[3]);
        }
    }
    mesh.Changed();
}

}  // namespace

void NerveloopGame::doRender(const Msg::NerveloopInfo& mes) {
    Object& camera = CameraManager::Instance->Camera3Dminigame->GetObject();
    // Both states switch the camera off and put it back, but a hidden game keeps its objects and
    // can go on with them. Only the closed one destroys them.
    if (mes.State == Hidden || mes.State == Closed) {
        camera.SetActive(false);
        camera.Position = Vector3(0);
        if (mes.State == Closed) OnClose();
        return;
    }
    // The camera is only put back to its start here. The drawing below still runs, so pool, track
    // and car can be loaded before the drive begins.
    if (mes.State == Preparing) camera.Position = camera.Rotation = Vector3(0);
    if (mes.State == Driving) {
        camera.SetActive(true);
        CameraManager::Instance->Camera2DBg->GetObject().SetActive(true);
        camera.Position = {mes.Camera.PositionX, mes.Camera.PositionY, mes.Camera.PositionZ};
        camera.Rotation = {mes.Camera.DirectionX, mes.Camera.DirectionY, mes.Camera.DirectionZ};
    }

    const NerveloopTrack::Setting setting{objectPlaces, modelData, road_material, ground_material, LogEnabled};
    // This has to come before ModelDraw, or a hash not yet pooled would be given a plain quad for
    // good.
    ModelPool(mes.Pool);
    track.RoadDraw(mes.Road, setting);
    track.GroundDraw(mes.Ground, setting);
    // An empty list leaves the models of the last message in place. Particles and hexagons differ:
    // their empty lists destroy what was there.
    if (!mes.Model.empty()) ModelDraw(mes.Model);
    DrawPlayer(mes.Player);
    ParticleDraw(mes.Particle);
    HexagonDraw(mes.Hexagon);
}

void NerveloopGame::OnClose() {
    track.Close();
    DestroyAll(cachePoolModel_);
    DestroyAll(cacheModel_);
    DestroyAll(cacheParticle_);
    DestroyAll(cacheHexagon_);
    // LoadCar adds to this list, so nodes of the old car would otherwise stay in front of those of
    // the next. The shadow is a child of the car and needs no step of its own.
    playerCarNode.clear();
    DestroyNow(playerCar.Get());
}

// ---- what models are copied from

void NerveloopGame::ModelPool(const std::vector<Info::NerveloopInfoPool>& pool) {
    for (const auto& entry : pool) {
        // The first entry for a hash stays until the game closes. A later one is passed over, even
        // with another path, and so is an unknown type.
        if (entry.Type < EmptyType || entry.Type > ModelType || cachePoolModel_.contains(entry.Hash)) continue;
        // The check comes before the new entry: with 2048 in the pool, the next one throws and the
        // pool stays as it is.
        Counted(std::ssize(cachePoolModel_) + 1, "kinds of models", mostModels);
        if (entry.Type == EmptyType) cachePoolModel_[entry.Hash] = MakeEmpty();
        if (entry.Type == TextureType) cachePoolModel_[entry.Hash] = MakeTextureQuad();
        if (entry.Type == ModelType) cachePoolModel_[entry.Hash] = MakeModel(entry.FilePath);
    }
}

// A hash that the pool does not have gets a textured quad, which is kept. The reference is to the
// shared original, so callers copy it.
const Object& NerveloopGame::Pooled(std::int32_t hash) {
    if (!cachePoolModel_.contains(hash)) {
        Counted(std::ssize(cachePoolModel_) + 1, "kinds of models", mostModels);
        cachePoolModel_[hash] = MakeTextureQuad();
    }
    return *cachePoolModel_[hash];
}

Ref<Object> NerveloopGame::MakeEmpty() const { return Object::Create("ModelType.Dummy", objectPlaces, false); }

Ref<Object> NerveloopGame::MakeTextureQuad() const {
    Object& quad = MakePiece(objectPlaces, TagModel, LayerMinigame, {model_material})->GetObject();
    // ModelDraw knows the copies of this quad by the beginning of their name.
    quad.Name = textureQuadName;
    return &quad;
}

Ref<Object> NerveloopGame::MakeModel(const std::string& filePath) const {
    const Object* original = PkgResourceManager::Instance->GetModel(filePath);
    if (!original) {
        if (LogEnabled) Log::Error("[ModelPool] Load Error:`{}`", filePath);
        // The empty object goes into the pool in place of the model, so a path that fails is not
        // loaded again for this hash. Its copies are placed like others but show nothing.
        return MakeEmpty();
    }
    const auto model = CopyOntoTrack(*original);
    // Hidden, because this copy only serves as the original for others; ModelDraw switches on the
    // ones it makes from it.
    model->SetActive(false);
    return model;
}

Ref<Object> NerveloopGame::CopyOntoTrack(const Object& original) const {
    const auto copy = Copy(original, objectPlaces);
    copy->Tag = TagModel;
    // The layer goes to the whole copy with its children, since the cameras choose what they see
    // by layer.
    Util::SetLayer(*copy, LayerMinigame, true);
    return copy;
}

// ---- models

void NerveloopGame::ModelDraw(const std::vector<Info::NerveloopInfoModel>& models) {
    Counted(std::ssize(models), "models", mostModels);
    ShowByUuid(models, cacheModel_, [this](const Info::NerveloopInfoModel& model, Ref<Object>& object) {
        if (object) SetOrder(*object, object->Name.find("selmar_enemy_") != std::string::npos ? carOrder : 0);
        if (!object) object = CopyOntoTrack(Pooled(model.Hash));
        PlaceByMatrix(*object, model.Matrix);
        object->SetActive(true);
        // Models from files keep the materials they came with. Only textured quads take colour and
        // picture from the record.
        if (!object->Name.starts_with(textureQuadName)) return;
        Material& material = object->Get<MeshRenderer>()->OwnMaterial();
        material.Set("_Color", ColorParse(model.Color));
        material.Set("_MainTex", LoadTextture(model.TexQltPath, model.TexFilePath, LogEnabled));
    });
}

// ---- the car

void NerveloopGame::DrawPlayer(const Info::NerveloopInfoPlayerCar& player) {
    // Without a path the message says nothing of the car, and it stays as it was.
    if (player.FilePath.empty()) return;
    // The car is loaded once, and later paths are not looked at while it exists. After a failed
    // load the next message tries again.
    if (!playerCar) LoadCar(player.FilePath);
    if (!playerCar) return;
    playerCar->SetActive(player.Enable);
    if (!player.Enable) return;
    PlaceByMatrix(*playerCar, player.Matrix);
    // Parts are matched to nodes by name alone. All nodes of the same name follow, the last part
    // of a name wins, and a node that no part names keeps its state.
    for (const auto& node : playerCarNode) {
        for (const auto& part : player.Parts) {
            if (part.NodeName != node->Name) continue;
            node->SetActive(part.Enable);
            const bool isOfDriver = part.NodeName.find(driverName) != std::string::npos;
            // A part without a matrix is only switched on or off and stays where it is.
            if (!part.Matrix.empty() && !isOfDriver) PlaceByMatrix(*node, part.Matrix);
        }
    }
    if (player.ShadowScale > 0) DrawShadow(player);
}

void NerveloopGame::LoadCar(const std::string& filePath) {
    const Object* original = PkgResourceManager::Instance->GetModel(filePath);
    if (!original) {
        if (LogEnabled) Log::Error("[DrawPlayer] Load Error:`{}`", filePath);
        return;
    }
    playerCar = CopyOntoTrack(*original);
    SetOrder(*playerCar, carOrder);
    // Only the car's direct children can be switched, and for the driver's node also the children
    // of that. Parts that name anything deeper find no node.
    for (const auto& node : playerCar->Children()) {
        playerCarNode.push_back(node);
        if (node->Name == driverName) std::ranges::copy(node->Children(), std::back_inserter(playerCarNode));
    }
}

void NerveloopGame::DrawShadow(const Info::NerveloopInfoPlayerCar& player) {
    // The shadow is made when first needed and afterwards only scaled. While its picture is
    // missing nothing is kept, so each message that asks for a shadow tries again.
    if (!playerCarShadow) {
        if (player.ShadowQltPath.empty()) return;
        const auto texture = PkgResourceManager::Instance->GetTexture(player.ShadowQltPath, player.ShadowFilePath);
        if (!texture) return;
        const auto shadow = MakePiece(playerCar, TagModel, LayerMinigame, {model_material});
        shadow->OwnMaterial().Set("_MainTex", texture);
        // The piece's own corners stand on the origin. These lie around it, so the shadow grows
        // evenly to all sides when it is scaled.
        shadow->OwnMesh().Positions = {{-0.5f, -0.5f, 0}, {0.5f, -0.5f, 0}, {-0.5f, 0.5f, 0}, {0.5f, 0.5f, 0}};
        shadow->SortingOrder = carOrder;
        playerCarShadow = &shadow->GetObject();
        playerCarShadow->Name = "nvl_playercar.shadow";
        // The quad stands upright by itself; the turn by 90 degrees lays it flat, a little above
        // the car's origin. As a child of the car it moves along.
        playerCarShadow->Position = {0, 0.05f, 0};
        playerCarShadow->Rotation = {90, 0, 0};
        playerCarShadow->SetActive(true);
    }
    // The scale is relative to the car: a ShadowScale of 2 makes a shadow 3.5 units wide in the
    // car's own measure.
    playerCarShadow->Scale = {player.ShadowScale * 1.75f, player.ShadowScale * 1.75f, 1};
}

// ---- what flies about

void NerveloopGame::ParticleDraw(const std::vector<Info::NerveloopInfoParticle>& particles) {
    Counted(std::ssize(particles), "particles");
    ShowByUuid(particles, cacheParticle_, [this](const Info::NerveloopInfoParticle& particle, Ref<Object>& object) {
        // Tag and layer are chosen only when the object is made, so a Uuid has to keep its Is_3d
        // for as long as it is listed.
        if (!object) {
            const char* tag = particle.Is_3d ? TagModel : TagSprite;
            const int layer = particle.Is_3d ? LayerMinigame : LayerSpriteFront;
            object = &MakePiece(objectPlaces, tag, layer, {particle1_material})->GetObject();
        }
        MeshRenderer& shown = *object->Get<MeshRenderer>();
        // Flat particles never use a second texture, even if the record names one, and their
        // corners are then read as 4 numbers each.
        const bool hasSecondTexture = particle.Is_3d && !particle.Tex_1QltPath.empty();
        Material& material = shown.OwnMaterial();
        material.Set("_Color", ColorParse(particle.Color));
        material.Set("_samp0", LoadTextture(particle.Tex_0QltPath, particle.Tex_0FilePath, LogEnabled));
        const std::string secondArchive = hasSecondTexture ? particle.Tex_1QltPath : "";  // none: plain white
        material.Set("_samp1", LoadTextture(secondArchive, particle.Tex_1FilePath, LogEnabled));
        ShapeParticle(shown.OwnMesh(), particle, hasSecondTexture);
        // A flat particle needs no matrix, as its corners already are points of the canvas.
        if (particle.Is_3d) PlaceByMatrix(*object, particle.Matrix);
        // Switched on last: if the corners or the matrix raise an error, a new particle stays
        // hidden.
        object->SetActive(true);
    });
}

// The cells of a group have one look, so one mesh holds them all.
void NerveloopGame::HexagonDraw(const std::vector<Info::NerveloopInfoParticleHexagon>& groups) {
    Counted(std::ssize(groups), "groups of hexagons", mostHexagonGroups);
    ShowByUuid(groups, cacheHexagon_, [this](const Info::NerveloopInfoParticleHexagon& group, Ref<Object>& object) {
        if (!object) object = &MakePiece(objectPlaces, TagSprite, LayerSpriteFront, {hexagon_material})->GetObject();
        MeshRenderer& shown = *object->Get<MeshRenderer>();
        // Only the last byte of the colour counts here: 0xFFFFFF80 gives an _alpha of 128 / 255,
        // about 0.5.
        shown.OwnMaterial().Set("_alpha", ColorParse(group.Color).a);
        shown.OwnMaterial().Set("_samp0", LoadTextture(group.TexQltPath, group.TexFilePath, LogEnabled));
        // The mesh is built anew for each message, and a group with fewer than 2044 numbers ends
        // the list here.
        ShapeHexagons(shown.OwnMesh(), group.Posuv);
        object->SetActive(true);
    });
}
