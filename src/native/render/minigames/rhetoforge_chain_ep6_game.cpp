/*
 * Shows the chain from recorded lists, each message naming the pieces to draw by number. doRender
 * makes the whole set of pieces when there is none, hides them all, then places, shapes and shows
 * the listed ones. The pieces and their one material live from the first open message until
 * OnClose, after which the next open message makes them anew.
 */
#include "native/render/minigames/rhetoforge_chain_ep6_game.h"

#include "engine/draw/shader_sources.h"
#include "engine/objects/type.h"
#include "native/render/library_values.h"
#include "native/render/minigames/minigame_pieces.h"
#include "native/render/placing.h"
#include "native/render/recorded_list.h"

DESCRIBE(RhetoforgeChainEp6Game) {
    c.Base<Component>();
    c.Static("Enabled", &RhetoforgeChainEp6Game::Enabled);
    c.Static("LogEnabled", &RhetoforgeChainEp6Game::LogEnabled);
    c.Field("objectPlaces", &RhetoforgeChainEp6Game::objectPlaces);
    c.Field("material", &RhetoforgeChainEp6Game::material);
}

static const RecordedList::Receiver<RhetoforgeChainEp6Game, Msg::RhetoforgeChainEp6Info> chains;

// The second coordinates choose a part of the picture that lies on the piece like a gleam.
static const KnownShader chainPiece({"ChainPiece", 3000, R"(
uniform sampler2D _MainTex;
vec4 Pixel() {
    vec4 piece = texture(_MainTex, pixelUv) * pixelColor, gleam = texture(_MainTex, pixelUv2);
    return vec4(mix(piece.rgb, gleam.rgb, gleam.a), piece.a);
}
)"});

namespace {

constexpr size_t pieceCount = 32;

// Positions and Uv are not resized here: the piece's mesh must already have its four corners.
void Shape(const Msg::RhetoforgeChainEp6Info::Types::RhetoforgeChainEp6DrawInfo& piece, Mesh& mesh) {
    mesh.Changed();
    mesh.Uv2.resize(4);
    mesh.Colors.resize(4);
    // Each corner takes three numbers of Pos and four of Uv, the first two for the piece and the
    // others for the gleam. Corner 1 reads Uv 4 to 7. Of the colours only every second one counts:
    // 1, 3, 5 and 7.
    for (int k = 0; k < 4; ++k) {
        At(mesh.Positions, k) = {At(piece.Pos, 3 * k), At(piece.Pos, 3 * k + 1), At(piece.Pos, 3 * k + 2)};
        At(mesh.Uv, k) = {At(piece.Uv, 4 * k), At(piece.Uv, 4 * k + 1)};
        At(mesh.Uv2, k) = {At(piece.Uv, 4 * k + 2), At(piece.Uv, 4 * k + 3)};
        At(mesh.Colors, k) = ColorParse(At(piece.Color, 2 * k + 1));
    }
}

}  // namespace

void RhetoforgeChainEp6Game::doRender(const Msg::RhetoforgeChainEp6Info& chain) {
    if (IsGameClosed(chain.State)) return OnClose();
    if (cache_.empty()) MakePieces();
    // Hiding all of them first keeps a piece from lingering once the list no longer names it.
    for (const auto& piece : cache_) piece->GetObject().SetActive(false);
    for (const auto& listed : chain.Draw) {
        // The number comes from the message, so At has to check that it is one of 0 to 31.
        MeshRenderer& piece = *At(cache_, listed.No);
        Object& object = piece.GetObject();
        StandAt(object, MatrixOf(listed.Matrix));
        Shape(listed, piece.OwnMesh());
        cache_material_->Set("_MainTex", LoadTextture(listed.QltPath, listed.FilePath, LogEnabled));
        object.SetActive(true);
    }
}

void RhetoforgeChainEp6Game::MakePieces() {
    // Pictures are set on a copy, so that the material given to the component stays as it was.
    cache_material_ = material->Clone();
    while (cache_.size() < pieceCount) {
        cache_.push_back(MakePiece(objectPlaces, TagModel, LayerModelFront, {cache_material_}));
    }
}

void RhetoforgeChainEp6Game::OnClose() {
    DestroyPieces(cache_);
    cache_material_ = nullptr;
}
