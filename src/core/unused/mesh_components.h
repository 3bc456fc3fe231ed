// Small parts for objects of the world: their colour, order, outline, and how they stand to the camera.
#pragma once

#include "engine/draw/renderer.h"
#include "engine/objects/component.h"

// Colours all meshes of a tree: once a frame and, on a camera, again just before that draws.
class ColorChanger : public Component {
public:
    const ::Color& Color() const { return color; }
    void SetColor(const ::Color& value);
    void OnStart() override;
    void OnFrame() override { Paint(); }

private:
    friend void Describe(Class<ColorChanger>&);

    void Paint();

    ::Color color;
    bool dirty = true;
};

// Gives the meshes of a tree their place in the order of drawing, where scenes come from bundles.
class MeshRenderSortReseter : public Component {
public:
    bool IncludeChilds = true;
    int sortOrder = 0;

    void OnStart() override;
};

// Shows a mesh by its edges.
class WireframeMesh : public Component {
public:
    int MeshMode = 0;  // 0: the edges of its pairs of triangles; 1: its corners already go by pairs

    void OnStart() override;
    static std::vector<int> EdgesOf(const std::vector<int>& triangles);
};

// Faces every camera that draws it.
class SimpleBillboard : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    Ref<Renderer> renderer;
    ListenerId before = 0, after = 0;
    Vector3 rotation{0};  // its own
};
