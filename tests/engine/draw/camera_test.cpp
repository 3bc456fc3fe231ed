/*
 * Turns world points into screen points and back with perspective and orthographic cameras, and
 * asks which boxes reach into a view. Screen points carry the distance from the camera as z, which
 * is what makes the way back possible. The tests clear the world at their end, as the main camera
 * is found among its objects.
 */
#include "engine/draw/camera.h"

#include <gtest/gtest.h>

#include "engine/objects/world.h"

namespace {

void ExpectNear(Vector3 a, Vector3 b) {
    EXPECT_NEAR(a.x, b.x, 0.01f);
    EXPECT_NEAR(a.y, b.y, 0.01f);
    EXPECT_NEAR(a.z, b.z, 0.01f);
}

}  // namespace

TEST(Camera, ConvertsPointsBothWays) {
    Object& object = *Object::Create("Camera");
    object.Tag = "MainCamera";
    Camera& camera = *object.Add<Camera>();
    EXPECT_EQ(Camera::Main(), &camera);
    object.Position = {0, 0, -10};

    // 90 degrees see as far up as ahead.
    camera.FieldOfView = 90;
    ExpectNear(camera.WorldToScreen({0, 0, 0}), {960, 540, 10});
    ExpectNear(camera.WorldToScreen({0, 10, 0}), {960, 1080, 10});
    // Ten units ahead, half the height of 540 pixels spans ten units, so ten to the right is 960 +
    // 540.
    ExpectNear(camera.WorldToScreen({10, 0, 0}), {1500, 540, 10});
    camera.Viewport = {0.5f, 0, 0.5f, 1};
    // The view fills the right half of the screen, whose centre is 960 + 480.
    ExpectNear(camera.WorldToScreen({0, 0, 0}), {1440, 540, 10});

    object.Rotation = {30, 40, 5};
    for (const bool orthographic : {false, true}) {
        camera.Orthographic = orthographic;
        const Vector3 point(1300, 200, 7), place = camera.ScreenToWorld(point);
        ExpectNear(camera.WorldToScreen(place), point);
        const Ray ray = camera.ScreenRay(point);
        // The cross product is zero only if the place lies along the ray.
        ExpectNear(glm::cross(glm::normalize(place - ray.origin), ray.direction), Vector3(0));
    }
    World::Clear();
}

TEST(Camera, SeesWhatReachesIntoItsView) {
    Camera& camera = *Object::Create("Camera")->Add<Camera>();
    camera.Orthographic = true;
    // The upper edge of the view lies between 4 and 6: a box that starts at 4 reaches in, one at 6
    // doesn't. A box around everything counts as seen, one with NAN doesn't.
    const struct {
        Bounds bounds;
        bool seen;
    } cases[] = {
        {{{-1, -1, 5}, {1, 1, 6}}, true},        {{{-1, 4, 5}, {1, 9, 6}}, true},
        {{{-1, 6, 5}, {1, 9, 6}}, false},        {{{-1, -1, -6}, {1, 1, -5}}, false},
        {{{-99, -99, -99}, {99, 99, 99}}, true}, {{{-1, -1, NAN}, {1, 1, 6}}, false},
    };
    for (const auto& c : cases) EXPECT_EQ(camera.Sees(c.bounds), c.seen);
    World::Clear();
}
