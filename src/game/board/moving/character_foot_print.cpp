/*
 * Copies the bound object onto a square, paints the copy with the pale materials in the first idle
 * picture, and remembers it in a list. Footprints are taken away from the newest to the oldest.
 * BindNewCharacter has to come first, or nothing is made.
 */
#include "game/board/moving/character_foot_print.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/objects/type.h"
#include "game/board/moving/board_token.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/squares/masu.h"

DESCRIBE(CharacterFootPrint) {
    c.Base<Component>();
    c.Field("FrontMaterial", &CharacterFootPrint::FrontMaterial);
    c.Field("BackMaterial", &CharacterFootPrint::BackMaterial);
}

void CharacterFootPrint::CreateFootPrint(const Ref<Masu>& square, const BoardToken& pawn) {
    if (!GameMainParameter::Instance.AllowCreatePlayerFootPrint || !characterObj) return;
    const Ref<Object> print = Copy(*characterObj, &square->GetObject());
    print->Name = "FootPrint";
    print->Scale = Vector3(1);
    // Keeps the object's height above the pawn's own position: 1.5 against 1.0 puts the copy 0.5
    // above the square.
    const float lift = characterObj->WorldPosition().y - pawn.GetPosition().y;
    print->SetWorldPosition(square->GetPosition() + Vector3(0, lift, -0.2f));

    const int sheet = ShaderId("_MainTex");
    auto& materials = print->Get<MeshRenderer>()->Materials;
    const std::shared_ptr<Material> pale[] = {FrontMaterial, BackMaterial};
    for (size_t i = 0; i < std::min(materials.size(), std::size(pale)); ++i) {
        // The texture is read before the slot is overwritten below. As the pale materials are
        // shared, this also changes the footprints made earlier.
        pale[i]->Set(sheet, materials[i]->GetTexture(sheet));
        pale[i]->SetScaleOffset(sheet, Vector2(materials[i]->Get(sheet)), pawn.AnimationManager->GetIdleFirst());
        materials[i] = pale[i];
    }
    footprints.push_back(print);
}

void CharacterFootPrint::ClearAllFootPrints() {
    while (!footprints.empty()) DestoryLastFootPrint();
}

void CharacterFootPrint::DestoryLastFootPrint() {
    if (footprints.empty()) return;
    Destroy(footprints.back());
    footprints.pop_back();
}
