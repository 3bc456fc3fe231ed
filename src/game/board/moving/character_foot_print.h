// Leaves a pale likeness of a token on the square where its walk began.
#pragma once

#include <memory>

#include "engine/objects/object.h"

class BoardToken;
class Masu;
class Material;

class CharacterFootPrint : public Component {
public:
    std::shared_ptr<Material> FrontMaterial, BackMaterial;  // shared by all footprints

    void BindNewCharacter(const Ref<Object>& object) { characterObj = object; }
    void CreateFootPrint(const Ref<Masu>& square, const BoardToken& pawn);
    void ClearAllFootPrints();
    void DestoryLastFootPrint();

    std::vector<Ref<Object>> footprints;  // each below its square

private:
    Ref<Object> characterObj;
};
