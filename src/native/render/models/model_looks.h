// The materials of models: their colours, their pictures in other languages, and the look of concentration.
#pragma once

#include <memory>
#include <unordered_map>
#include <vector>

#include "engine/objects/object.h"

class Material;
class Renderer;

// Numbers of the values that the models' shaders read.
struct ModelValues {
    static const int Picture, MainColor;
    static const int OffColor;  // in which a figure is drawn for the pick camera
    static const int ColorMap;  // global: 1 while that one draws
    static const int Shadow;
};

std::vector<Ref<Renderer>> RenderersOf(const Object& model);  // hidden ones too

// On the renderer's own first material, unless that knows no such value.
void SetIfKnown(Renderer& renderer, int id, Color color);

// Of a copy whose template is called "id…": takes the pictures of the same names from the text language's bundle.
void localizeModel(const Object& model);

// Dresses a room in copies of one material, each with the picture that it replaces, and undresses it again. What can
// still be looked into keeps its own, and so stands out.
class ConcentrationLook {
public:
    void PutOn(const Object& model, const Material& look);
    void TakeOff(const Object& model);
    void Forget(const Object& model);  // before it is destroyed

private:
    struct Wardrobe {
        std::vector<std::shared_ptr<Material>> own, concentrated;
    };

    std::unordered_map<Ref<Renderer>, Wardrobe> wardrobes;
};
