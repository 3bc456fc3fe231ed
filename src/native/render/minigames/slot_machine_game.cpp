/*
 * Draws the machine from a list of sprites, where the place in the list decides the materials and
 * the queue. doRender makes pieces until there are enough for the list, and MakeSprite fits out
 * each one once, for its place. Show then gives a sprite its corners, colour and picture at every
 * message. Pieces are kept between messages until the game closes.
 */
#include "native/render/minigames/slot_machine_game.h"

#include "engine/objects/type.h"
#include "native/render/library_values.h"
#include "native/render/minigames/minigame_pieces.h"
#include "native/render/recorded_list.h"

DESCRIBE(SlotMachineGame) {
    c.Base<Component>();
    c.Static("Enabled", &SlotMachineGame::Enabled);
    c.Static("LogEnabled", &SlotMachineGame::LogEnabled);
    c.Field("objectPlaces", &SlotMachineGame::objectPlaces);
    c.Field("material", &SlotMachineGame::material);
    c.Field("reel_material", &SlotMachineGame::reel_material);
    c.Field("reel_mask_material", &SlotMachineGame::reel_mask_material);
    c.Field("reel_symble_material", &SlotMachineGame::reel_symble_material);
}

static const RecordedList::Receiver<SlotMachineGame, Msg::SlotMachineInfo> machines;

namespace {

// Places 15 to 19 are the five windows and 20 to 139 the 120 symbols. Those before and after have
// the plain material.
constexpr size_t firstWindow = 15, firstSymbol = 20, afterSymbols = 140;

// Place 0 gets 1998, places 1 to 14 get 1999, and the windows, symbols and all later ones 2000.
int QueueOf(size_t position) { return position == 0 ? 1998 : position < firstWindow ? 1999 : 2000; }

void Show(const Msg::SlotMachineInfo::Types::SlotMachineSprite& sprite, MeshRenderer& piece) {
    static const int color = ShaderId("_Color"), mainTexture = ShaderId("_MainTex");
    const auto corner = [&](int number) {
        return CanvasPoint(At(sprite.Pos, 2 * number), At(sprite.Pos, 2 * number + 1));
    };
    const std::array corners{corner(0), corner(1), corner(2), corner(3)};
    // The object stands where the diagonals cross, and its corners are kept relative to that
    // point. A rectangle from (0, 0) to (10, 4) on the canvas stands at (5, 2), with its first
    // corner at (-5, -2).
    const auto middle = CrossingOfDiagonals(corners);
    if (middle) piece.GetObject().Position = Vector3(*middle, 0);

    Mesh& mesh = piece.OwnMesh();
    for (size_t i = 0; i < corners.size(); ++i)
        mesh.Positions[i] = Vector3(corners[i] - middle.value_or(Vector2(0)), 0);
    mesh.Changed();
    piece.SortingOrder = sprite.SortOrder;
    piece.OwnMaterial().Set(color, ColorParse(sprite.Color));
    piece.OwnMaterial().Set(mainTexture, LoadTextture(sprite.QltPath, sprite.FilePath));
}

}  // namespace

void SlotMachineGame::doRender(const Msg::SlotMachineInfo& machine) {
    if (IsGameClosed(machine.State)) return OnClose();
    // New pieces are added at the end with the cache's size as their place, so piece and sprite
    // always share one index.
    const size_t count = Counted(std::ssize(machine.Sprite), "sprites");
    while (cache_.size() < count) cache_.push_back(MakeSprite(cache_.size()));
    for (size_t i = 0; i < count; ++i) {
        const auto& sprite = machine.Sprite[i];
        // Show reads eight numbers of Pos, so a sprite without any must be hidden before it gets
        // there.
        const bool isShown = sprite.Enable && !sprite.Pos.empty();
        if (isShown) Show(sprite, *cache_[i]);
        cache_[i]->GetObject().SetActive(isShown);
    }
}

Ref<MeshRenderer> SlotMachineGame::MakeSprite(size_t position) const {
    std::vector materials{material};
    if (position >= firstWindow && position < firstSymbol) materials = {reel_material, reel_mask_material};
    if (position >= firstSymbol && position < afterSymbols) materials = {reel_symble_material};
    const auto sprite = MakePiece(objectPlaces, TagSprite, LayerSprite, std::move(materials));
    // The queue hangs on the place alone, so it is set once here and not at every message.
    sprite->OwnMaterial().Queue = QueueOf(position);
    return sprite;
}

void SlotMachineGame::OnClose() { DestroyPieces(cache_); }
