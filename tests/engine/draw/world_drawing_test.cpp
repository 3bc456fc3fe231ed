/*
 * Builds small scenes, draws them and compares single pixels with what the order, state and
 * shaders of the things in them must give. A test places a camera and squares in the world, Shoot
 * draws them, and At reads a pixel as three digits for red, green and blue, so that pure red is
 * "900". Squares nearer to the camera have the smaller z. Event listeners and image passes are
 * hooked onto the camera or a renderer before the picture is taken. The sprite outline and the
 * bytes of a mesh are checked without drawing.
 */
#include "drawing_fixture.h"
#include "engine/draw/image_pass.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/raw_image.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/objects/type.h"

// Multiplies the picture so far by its colour, by filtering it through the "Mesh" shader. Several
// on one camera show by their product whether each received the result of the one before.
class Tinting : public ImagePass {
public:
    Color color;

    void OnImage(Camera& camera) override {
        Material material(Shader::Find("Mesh"));
        material.Set("_Color", color);
        camera.Filter(material);
    }
};
DESCRIBE(Tinting) { c.Base<ImagePass>(); }

namespace {

std::shared_ptr<Material> Made(const char* shader, int queue = -1, RenderState state = {}) {
    auto material = std::make_shared<Material>(Shader::Find(shader));
    material->Queue = queue;
    material->State = state;
    return material;
}

// 20 by 20, with its front to the camera.
MeshRenderer& Square(Vector3 at, Color color, std::shared_ptr<Material> material = nullptr) {
    const auto object = Object::Create("Square");
    object->Position = at;
    MeshRenderer& renderer = *object->Add<MeshRenderer>();
    renderer.Mesh = std::make_shared<Mesh>();
    renderer.Mesh->Positions = {{-10, -10, 0}, {-10, 10, 0}, {10, 10, 0}, {10, -10, 0}};
    renderer.Mesh->Uv = {{0, 0}, {0, 1}, {1, 1}, {1, 0}};
    renderer.Mesh->Colors.assign(4, color);
    // Seen from the camera, which looks towards greater z, the corners of both triangles run
    // clockwise. That makes this side the front, and the culling tests depend on it.
    renderer.Mesh->Parts = {{{0, 1, 2, 0, 2, 3}}};
    // Without a material the list holds one empty entry, and the square is still drawn in the
    // colours of its corners.
    renderer.Materials = {std::move(material)};
    return renderer;
}

std::shared_ptr<Texture> HalfClear() {
    // The left pixel is solid white, the right one white but wholly clear. Point filtering keeps
    // the border between them sharp, so tests can probe close to it.
    const std::uint8_t pixels[] = {255, 255, 255, 255, 255, 255, 255, 0};
    auto texture = Texture::FromPixels(2, 1, pixels);
    texture->Filter = Texture::Filters::Point;
    return texture;
}

}  // namespace

TEST_F(Drawing, TransparentThingsGoFromFarToNearWithinTheirQueue) {
    MakeCamera();
    // The near square is made first, so drawing in the order of creation would leave the far green
    // one on top.
    Square({-30, 0, 0}, red, Made("Transparent"));
    Square({-30, 0, 5}, green, Made("Transparent"));
    // Here the queue outweighs the distance: the green square is farther away but comes after the
    // red one, and covers it.
    Square({30, 0, 5}, green, Made("Transparent", 3001));
    Square({30, 0, 0}, red, Made("Transparent"));
    Shoot();
    EXPECT_EQ(At(-30, 0), "900");
    EXPECT_EQ(At(30, 0), "090");
}

TEST_F(Drawing, ALaterQueueIsNotBatchedIntoAnEarlierPlace) {
    MakeCamera();
    const auto plain = Made("Flat");
    // Red and blue share a material and could go into one batch. Drawn together at the red one's
    // place, blue would come before green and be covered by it.
    Square({-50, 0, 0}, red, plain);
    Square({0, 0, 0}, green, Made("Mesh", 2001));
    Square({0, 0, 0}, blue, plain).SortingOrder = 1;  // in one plane, the later wins
    Shoot();
    EXPECT_EQ(At(0, 0), "009");
}

TEST_F(Drawing, ALargeMeshShownSmallIsSmooth) {
    MakeCamera();
    Picture stripes{256, 256, 4, {}};
    // The width is even, so odd and even pixels form whole columns, black and white by turns. The
    // next loop makes all of them opaque.
    for (int i = 0; i < 256 * 256; ++i) stripes.pixels.insert(stripes.pixels.end(), 4, i % 2 ? 255 : 0);
    for (size_t i = 3; i < stripes.pixels.size(); i += 4) stripes.pixels[i] = 255;
    const auto material = Made("Mesh");
    const auto texture = Texture::FromFile(WritePng(stripes));
    texture->Mipmaps = true;
    material->Set("_MainTex", texture);
    // The added corners belong to no triangle. They change nothing in the picture and only make
    // the mesh large by its count.
    Square({0, 0, 0}, Color::White(), material).Mesh->Positions.resize(300);
    Shoot();
    // Some 13 columns fall on each unit, as 256 / 20 = 12.8. Reading a single one would give "000"
    // or "999", while their mean is half of 9, cut down to 4.
    for (int x = -5; x < 5; ++x) EXPECT_EQ(At(x, 0), "444") << x;
}

TEST_F(Drawing, EachMaterialHasItsOwnState) {
    using enum Blending::Usual;
    const struct {
        const char* what;
        RenderState state;
        float z;
        const char* shown;
    } cases[] = {
        {"added", {.Blend = Blending::Of(Add)}, -1, "999"},
        {"multiplied", {.Blend = Blending::Of(Multiply)}, -1, "090"},
        {"behind", {}, 1, "990"},
        {"through", {.DepthTest = Comparison::Always}, 1, "099"},
        {"culled", {.Cull = Culling::Front}, -1, "990"},
        {"red only", {.ColorMask = 1}, -1, "090"},
        {"where the stencil is set", {.Stencil = StencilRule{1, Comparison::Equal}}, -1, "099"},
        {"where it is not", {.Stencil = StencilRule{1, Comparison::NotEqual}}, -1, "990"},
    };
    // A cyan square meets a yellow one at z 0. Added they give white, and multiplied only green is
    // left. With the mask at red alone, cyan's missing red is written over the yellow and leaves
    // green. The yellow square also writes 1 into the stencil, so the rule Equal lets cyan through
    // and NotEqual keeps it out.
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        World::Clear();
        MakeCamera();
        const StencilRule marks{.Reference = 1, .Pass = StencilRule::Change::Replace};
        Square({0, 0, 0}, {1, 1, 0, 1}, Made("Flat", -1, {.Stencil = marks}));
        // It has the same shader and depth as the square under test, so only the render state
        // keeps the two apart.
        Square({50, 0, c.z}, red, Made("Transparent"));  // which it must not be drawn together with
        Square({0, 0, c.z}, {0, 1, 1, 1}, Made("Transparent", -1, c.state));
        Shoot();
        EXPECT_EQ(At(0, 0), c.shown);
    }
}

TEST_F(Drawing, FlatMeshesShowTheirFrontsAlsoInAMirror) {
    MakeCamera();
    Square({-30, 0, 0}, red).GetObject().Rotation.y = 180;
    // A negative scale turns the corners the other way round on the screen. The side that is
    // culled has to change with it, or this square would vanish like the turned one.
    Square({30, 0, 0}, red).GetObject().Scale.x = -1;
    Shoot();
    EXPECT_EQ(At(-30, 0), "000");
    EXPECT_EQ(At(30, 0), "900");
}

TEST_F(Drawing, ACutoutHidesOnlyWhatIsBehindItsSolidPart) {
    MakeCamera();
    const auto cutout = Made("Cutout");
    cutout->Set("_MainTex", HalfClear());
    // The left half is solid and hides the green square behind it. The clear half must leave no
    // depth either, or green would be missing at x 5, where nothing else is seen.
    Square({0, 0, 0}, red, cutout);
    Square({0, 0, 5}, green, Made("Transparent"));
    Shoot();
    EXPECT_EQ(At(-5, 0), "900");
    EXPECT_EQ(At(5, 0), "090");
}

TEST_F(Drawing, ASpriteFacesTheCameraStandingOnItsFoot) {
    // The camera looks straight down and is turned as well, and the island has a turn of its own;
    // the sprite must stand upright in the picture despite all of them.
    Object& camera = MakeCamera().GetObject();
    camera.Position = {0, 100, 0};
    camera.Rotation = {90, 70, 0};
    const auto island = Object::Create("Island");
    island->Rotation.y = 45;
    island->Scale = Vector3(2);
    const auto tree = Object::Create("Tree", island)->Add<SpriteRenderer>();
    tree->Sprite = Sprite::Of(HalfClear(), {0.5f, 0});
    // The island's scale makes this 20. The texture is twice as wide as high, so the sprite covers
    // x from -20 to 20 and y from 0 to 20, with its foot at the middle. Only its left half is
    // solid, so the probes lie inside it, above it, below it and in the clear half.
    tree->Height = 10;
    tree->FacesCamera = true;
    Shoot();
    EXPECT_EQ(At(-18, 18), "999");
    EXPECT_EQ(At(-18, 22), "000");
    EXPECT_EQ(At(-18, -2), "000");
    EXPECT_EQ(At(2, 18), "000");
}

TEST(Sprite, ItsOutlineLeavesOutTheClearCorners) {
    Sprite sprite;
    sprite.Rect = {0, 0, 40, 40};
    sprite.SolidParts = {{10, 0, 20, 40}};
    sprite.OtherParts = {{0, 0, 40, 10}};
    const auto& outline = sprite.Outline();
    // The points are fractions of the rectangle. The solid part reaches the top from x 10 to 30,
    // so the upper corners can be cut slantwise, on the left from (0, 30) to (10, 40), which is
    // (0, 0.75) to (0.25, 1). The strip below reaches both lower corners, so these stay.
    EXPECT_EQ(outline, (std::vector<Vector2>{{0, 0.75f}, {0.25f, 1}, {0.75f, 1}, {1, 0.75f}, {1, 0}, {0, 0}}));
}

TEST_F(Drawing, ListenersMayChangeAnyRendererBeforeItIsDrawn) {
    MakeCamera();
    MeshRenderer& first = Square({-30, 0, 0}, Color::White(), Made("Flat"));
    const Ref<MeshRenderer> doomed = &Square({30, 0, 0}, red);
    // The listener runs while the frame is being prepared, so the renderer it destroys may already
    // be due for drawing. The Ref becomes empty with its target, and another call destroys
    // nothing.
    first.BeforeDraw.Add(nullptr, [&](Camera&) {
        first.OwnMaterial().Set("_Color", green);
        if (doomed) DestroyNow(&doomed->GetObject());
    });
    Shoot();
    EXPECT_EQ(At(-30, 0), "090");
    EXPECT_EQ(At(30, 0), "000");
}

TEST_F(Drawing, CallbacksComeInFramesThatNobodyLooksAt) {
    Camera& camera = MakeCamera();
    std::string calls;
    const auto note = [&](Event<Camera&>& event, char sign) {
        event.Add(nullptr, [&, sign](Camera&) { calls += sign; });
    };
    note(camera.BeforeDraw, '(');
    note(camera.AfterDraw, ')');
    note(camera.At(Camera::Stage::AfterEverything), 's');
    note(Square({0, 0, 0}, red).BeforeDraw, 'r');
    note(Square({0, 500, 0}, red).BeforeDraw, '!');
    World::Frame();
    // A frame without a picture still calls the camera's and the visible renderer's events, but no
    // stage. The square at y 500 is out of view and is not called. In a drawn frame the last stage
    // comes before AfterDraw.
    EXPECT_EQ(calls, "(r)");
    Shoot();
    EXPECT_EQ(calls, "(r)(rs)");
}

TEST_F(Drawing, StagesSeeThePictureSoFarAndPassesFollowOneAnother) {
    Camera& camera = MakeCamera();
    Square({0, 0, 0}, blue);
    Square({0, 0, -1}, Color::White(), Made("Transparent"));
    camera.GetObject().Add<Tinting>()->color = {1, 1, 0, 1};
    camera.GetObject().Add<Tinting>()->color = {0, 1, 1, 1};
    // This pass is switched off and must not touch the picture.
    camera.GetObject().Add<Tinting>()->SetSwitchedOn(false);
    using enum Camera::Stage;
    std::shared_ptr<Texture> copies[3];
    camera.At(BeforeTransparent).Add(nullptr, [&](Camera& c) { c.CopyPicture(copies[0]); });
    camera.At(BeforeImagePasses).Add(nullptr, [&](Camera& c) { c.CopyPicture(copies[1]); });
    camera.At(AfterEverything).Add(nullptr, [&](Camera& c) { c.CopyPicture(copies[2]); });
    Shoot();
    EXPECT_EQ(ReadPixel(*copies[0], 100, 50), blue);
    EXPECT_EQ(ReadPixel(*copies[1], 100, 50), Color::White());
    // White times yellow times cyan leaves green. If the second pass started from the unfiltered
    // picture again, the result would be cyan.
    EXPECT_EQ(ReadPixel(*copies[2], 100, 50), green);
    EXPECT_EQ(At(0, 0), "090");
}

TEST_F(Drawing, ACameraOverTheCanvasesFiltersThemToo) {
    Make({0, 0}, {20, 20}, Color::White());
    Camera& camera = MakeCamera();
    camera.OverCanvases = true;
    // Clearing would wipe out the canvases that are drawn before this camera.
    camera.Clear = Camera::Clears::Nothing;
    camera.GetObject().Add<Tinting>()->color = red;
    Shoot();
    EXPECT_EQ(At(0, 0), "900");
}

TEST_F(Drawing, AnAuthoredTargetJoinsACameraAndAnImage) {
    const auto target = std::make_shared<RenderTarget>();
    target->OnLoad({});
    // The object is created inactive, so that the camera has its target and background before it
    // is switched on.
    const auto camera = Object::Create("Camera", nullptr, false)->Add<Camera>();
    camera->DrawsInto = target;
    camera->Background = green;
    camera->GetObject().SetActive(true);
    Make({0, 0}, {20, 20}, red).GetObject().Add<RawImage>()->Target = target;
    Shoot();
    EXPECT_EQ(At(0, 0), "090");
    // The camera's green background fills the target alone; beside the image the screen stays
    // black.
    EXPECT_EQ(At(30, 0), "000");
}

TEST_F(Drawing, FogFadesFarThingsIntoTheBackground) {
    Camera& camera = MakeCamera();
    camera.Orthographic = false;
    camera.Background = blue;
    camera.Fog = true;
    camera.FogStart = 50;
    camera.FogEnd = 150;
    Square({0, 0, 90}, red);
    Shoot();
    // Half red and half blue: the square lies 100 from the camera, midway between the start and
    // the end of the fog.
    EXPECT_EQ(At(0, 0), "404");
    camera.Fog = false;
    Shoot();
    EXPECT_EQ(At(0, 0), "900");
}

TEST(Mesh, ComesBackFromItsBytesUnlessTheyAreCutOff) {
    Mesh mesh;
    mesh.Positions = {{0, 0, 0}, {0, 1, 0}, {1, 0, 0}};
    mesh.Colors = {red, green, blue};
    // The second part consists of lines and has two indices instead of three, so the kind of each
    // part must survive as well.
    mesh.Parts = {{{0, 1, 2}}, {{0, 1}, true}};
    const std::string bytes = mesh.ToBytes();
    Mesh read;
    read.OnLoad({bytes});
    EXPECT_EQ(read.Positions, mesh.Positions);
    EXPECT_EQ(read.Colors, mesh.Colors);
    ASSERT_EQ(read.Parts.size(), 2u);
    EXPECT_TRUE(read.Parts[1].Lines);
    // Even one missing byte must be noticed and not give a mesh with less in it.
    EXPECT_THROW(Mesh().OnLoad({std::string_view(bytes).substr(0, bytes.size() - 1)}), DataError);
}
