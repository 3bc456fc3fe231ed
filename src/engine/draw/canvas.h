// The root of a user interface. It draws its tree, parents before children, a later sibling on top.
//
// One unit is a pixel on a screen of the reference size. On other screens both directions grow or shrink alike and the
// canvas shows more in one of them. The origin is the centre, y points up. World places of objects on a canvas are
// canvas places.
#pragma once

#include <optional>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/objects/component.h"

class Graphic;

class Canvas : public Component {
public:
    Vector2 ReferenceSize{1908, 1080};
    int SortingOrder = 0;
    // The camera in whose turn it is drawn. Without one it lies over all cameras.
    Ref<::Camera> Camera;

    float Scale() const;  // pixels of one unit
    Vector2 FromScreen(Vector2 pixel) const;
    Vector2 ToScreen(Vector2 point) const;

    static Ref<Canvas> Of(const Object& object);  // the outermost; a canvas inside another is a part of it
    // Between the screen and an object's own space. None when the object turns its edge to the screen.
    static std::optional<Vector2> ScreenToLocal(const Object& object, Vector2 pixel);
    static Vector2 LocalToScreen(const Object& object, Vector2 point);
    // Everything that takes the pointer there, the topmost first: targets that no group or mask hides from it.
    static std::vector<Ref<Graphic>> Under(Vector2 pixel);

    void OnWake() override;
    void OnEnable() override;
    void OnDisable() override;

    // The engine's part of the frame.
    static void FitAll();                         // to the screen, when its size has changed
    static void DrawAll(const ::Camera* camera);  // those in the camera's turn, or, for none, those over all cameras

private:
    void Fit();
    bool IsOutermost() const;
    Rect Pixels() const;  // where it lies on the screen

    static std::vector<Canvas*> Sorted();

    double awaitedUntil = 0;  // a new one is seen when its pictures are there, or by then

    static inline std::vector<Canvas*> enabled;
};
