/*
 * Places colliders, cameras and particle systems in a world and compares what they do with numbers
 * worked out by hand. The fixture adds a fixed clock to the drawing one, so a count of frames
 * stands for an exact time. Rays and camera bodies are asked directly, while blends and particles
 * need frames to pass. Particles are also checked by the colours they draw.
 */
#include <gtest/gtest.h>

#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/space/camera_blender.h"
#include "engine/space/collider.h"
#include "engine/space/particle_system.h"
#include "engine/space/particle_views.h"
#include "tests/engine/draw/drawing_fixture.h"

namespace {

class Space : public Drawing {
protected:
    void SetUp() override {
        Drawing::SetUp();
        // A frame is 0.02 seconds, so 50 of them make one; TearDown sets the clock's step back to
        // 0.
        Time::UseVirtualClock(0.02);
    }
    void TearDown() override {
        Drawing::TearDown();
        Time::UseVirtualClock(0);
    }
    static void Pass(int frames) {
        while (frames-- > 0) World::Frame();
    }
    template <class T>
    static T& Placed(Vector3 at, const Ref<Object>& parent = nullptr) {
        const auto object = Object::Create("Thing", parent);
        // The object is moved before the component is added, so the component begins at its place.
        object->Position = at;
        return *object->Add<T>();
    }
};

}  // namespace

TEST_F(Space, RaysEnterShapesWhereTheyStand) {
    BoxCollider& box = Placed<BoxCollider>({0, 0, 10});
    // Scaled along x and then turned by 90 degrees, the box reaches from 8 to 12 along z but only
    // 0.5 to each side in x. A ray at 0.6 would hit it if the turn were ignored.
    box.GetObject().Scale = {4, 1, 1};
    box.GetObject().Rotation.y = 90;
    Placed<CapsuleCollider>({10, 0, 10}).Height = 3;
    const auto mesh = Placed<MeshCollider>({20, 0, 10}).Mesh = std::make_shared<Mesh>();
    // The collider already has this mesh, so it has to look at the corners when a ray is cast, not
    // when the mesh is set.
    mesh->Positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
    mesh->Parts = {{{0, 1, 2}}};

    // A hundred units long on purpose: distances must come out in units of the world, 8 and not
    // 0.08.
    const Vector3 forward(0, 0, 100), down(0, -1, 0);
    const struct {
        const char* what;
        Ray ray;
        float distance;  // -1 for none
    } cases[] = {
        {"the turned box", {{0, 0, 0}, forward}, 8},
        {"beside it", {{0.6f, 0, 0}, forward}, -1},
        {"from inside", {{0, 0, 10}, forward}, -1},
        {"away from it", {{0, 0, 0}, -forward}, -1},
        {"the capsule's side", {{10, 0.9f, 0}, forward}, 9.5f},
        {"its cap", {{10, 5, 10}, down}, 3.5f},
        {"past its rounded edge", {{10.45f, 1.45f, 0}, forward}, -1},
        {"a triangle", {{20.2f, 0.2f, 0}, forward}, 10},
        {"its back", {{20.2f, 0.2f, 12}, -forward}, 2},
        {"past it", {{20.8f, 0.8f, 0}, forward}, -1},
    };
    // The capsule's upper cap is centred at height 1 with radius 0.5. The ray past its edge is
    // 0.45 off both ways, about 0.64 from that centre, so it misses although a box around the
    // capsule would be hit. The triangle ends where x + y = 1, so 0.2 and 0.2 hit while 0.8 and
    // 0.8 miss.
    for (const auto& c : cases) {
        const auto hit = Raycast(c.ray);
        EXPECT_NEAR(hit ? hit->distance : -1, c.distance, 0.001f) << c.what;
    }
}

TEST_F(Space, TheNearestEnabledColliderInTheLayersIsHit) {
    BoxCollider &far = Placed<BoxCollider>({0, 0, 9}), &near = Placed<BoxCollider>({0, 0, 5});
    far.GetObject().Layer = 3;
    const Ray ray{{0, 0, 0}, {0, 0, 1}};
    EXPECT_EQ(Raycast(ray)->collider, &near);
    EXPECT_EQ(Raycast(ray, EndlessRay, 1 << 3)->collider, &far);
    near.GetObject().SetActive(false);
    EXPECT_EQ(Raycast(ray)->collider, &far);
    // The far box begins at 8.5, just beyond a ray of length 8.
    EXPECT_FALSE(Raycast(ray, 8));
}

TEST_F(Space, ABlendEndsExactlyOnTheLiveCameraThoughThatMoves) {
    const auto target = Object::Create("Target");
    const auto following = [&](Vector3 offset) -> VirtualCamera& {
        VirtualCamera& camera = Placed<VirtualCamera>({});
        camera.Follow = camera.LookAt = target;
        camera.Body = {.Offset = offset, .Damping = 0.5f};
        return camera;
    };
    CameraBlender& blender = Placed<CameraBlender>({});
    const Object& real = blender.GetObject();
    blender.DefaultBlendTime = 0.2f;
    following({0, 5, 10});
    Pass(1);
    EXPECT_EQ(real.Position, Vector3(0, 5, 10));  // the first is no blend

    VirtualCamera& high = following({0, 10, 10});
    Pass(5);
    // Five of the ten frames of the blend have passed, so the height is halfway from 5 to 10.
    EXPECT_NEAR(real.Position.y, 7.5f, 0.01f);
    EXPECT_FALSE(blender.HasArrivedAt(high));
    // The jump comes in the middle of the blend, so its goal is moving while it runs.
    target->Position.x = 123.456f;
    Pass(6);
    EXPECT_TRUE(blender.HasArrivedAt(high));
    EXPECT_EQ(real.WorldPosition(), high.GetObject().WorldPosition());
    // The blend is over, but the damping still holds the live camera itself back.
    EXPECT_LT(real.Position.x, 100);
    // An offset of 10 up and 10 back looks down at 45 degrees, and this must hold although the
    // target is far ahead.
    EXPECT_NEAR(real.Rotation.x, 45, 0.01f);  // it does not swing while it catches up
    EXPECT_NEAR(std::abs(real.Rotation.y), 180, 0.01f);
    Pass(100);
    EXPECT_EQ(real.Position, target->Position + high.Body.Offset);

    high.GetObject().SetActive(false);
    // With the newer camera gone, the view blends back to the first one, again in ten frames.
    Pass(11);
    EXPECT_EQ(real.Position.y, 5);
}

TEST_F(Space, BodiesPlaceTheirCamera) {
    using enum CameraBody::Kinds;
    const auto target = Object::Create("Target");
    target->Position = {4, 0, 3};
    target->Rotation.y = 180;
    const std::pair<CameraBody::Kinds, Vector3> cases[] = {
        {Shoulder, {4, 1, 5}}, {Framing, {4, 1, 1}},    {HardLock, {4, 0, 3}},
        {Orbital, {2, 1, 3}},  {PathDolly, {4, 1, -2}}, {Offset, {4, 1, 1}},
    };
    // The target stands at (4, 0, 3) and is turned around. Shoulder turns the offset with it, so
    // -2 becomes +2 and z is 5; Framing and Offset leave it unturned, so z is 1. Orbital swings it
    // by the heading of 90 degrees to the side, so x is 2. PathDolly adds it to (4, 0, 0), the
    // point of the path nearest to the target.
    for (const auto& [kind, place] : cases) {
        VirtualCamera& camera = Placed<VirtualCamera>({});
        camera.Follow = target;
        camera.Body = {.Kind = kind, .Offset = {0, 1, -2}, .Heading = 90, .Path = {{0, 0, 0}, {9, 0, 0}}};
        camera.Advance(0);
        EXPECT_LT(glm::distance(camera.Pose().position, place), 0.001f) << int(kind);
    }
}

TEST_F(Space, ParticlesRunThroughTheirSheetAndHandOnWhenTheyEnd) {
    // Created inactive, so nothing is emitted before both systems are set up.
    const auto object = Object::Create("Effect", &Root(), false);
    object->Add<ParticleGraphic>();
    ParticleSystem& first = *object->Add<ParticleSystem>();
    const std::uint8_t tiles[] = {0, 255, 0, 255, 255, 0, 0, 255};  // green below, red above
    first.Sprite = Sprite::Of(Texture::FromPixels(1, 2, tiles));
    // Without smoothing the two tiles keep their pure colours.
    first.Sprite->Texture->Filter = Texture::Filters::Point;
    first.UsesTiles = true;
    first.TilesY = 2;
    first.Size = Vector2(20);
    first.Direction = first.Spread = 0;
    first.Speed = Vector2(50);
    ParticleSystem& second = Placed<ParticleSystem>({}, object);
    second.Burst = 3;
    first.SubEmitters = {&second};
    object->SetActive(true);

    Shoot();
    EXPECT_EQ(At(0, 0), "900");
    Pass(39);
    Shoot();
    EXPECT_EQ(At(0, 0), "000");
    // After about 0.78 seconds at speed 50 the particle has moved some 39 to the right and shows
    // the lower, green tile.
    EXPECT_EQ(At(40, 0), "090");
    // A system used as a sub-emitter waits for its parent's particle, though its object is active.
    EXPECT_EQ(second.Count(), 0u);
    Pass(12);
    EXPECT_FALSE(first.IsAlive());
    EXPECT_EQ(second.Count(), 3u);
    // The burst starts where the first particle ended, about 50 to the right after one second.
    EXPECT_NEAR(second.LocalBounds().max.x, 51, 2);
}
