/*
 * Builds small scenes of images, text, sprites, meshes and cameras, draws them through the engine
 * and compares single pixels with colours known beforehand. To test a change, a test alters the
 * same objects and shoots again; what was added earlier stays in the world and still lies
 * underneath. One test compares whole pictures instead, and the last one checks writing and
 * reading PNG without a scene.
 */
#include "drawing_fixture.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/mask.h"
#include "engine/draw/mesh_renderer.h"
#include "engine/draw/sprite_renderer.h"
#include "engine/draw/text.h"
#include "square_font.h"

TEST_F(Drawing, LaterSiblingsLieOnTop) {
    // More of a kind than are compared at once, so that joining pieces is tested as well.
    const auto other = std::make_shared<Material>(Shader::Find("Transparent"));
    // The two kinds take turns and overlap from x = -10 to 20. Joining them must not draw the last
    // green before the last red, or At(15, 0) would show red.
    for (int i = 0; i < 600; ++i) {
        Make({0, 0}, {40, 40}, red);
        Make({10, 0}, {40, 40}, green).Material = other;
    }
    Make({0, 0}, {10, 10}, blue);
    Make({60, 0}, {10, 10}, green).Material = other;
    Make({60, 0}, {4, 4}, red);
    Shoot();
    EXPECT_EQ(At(-18, 0), "900");
    EXPECT_EQ(At(15, 0), "090");
    EXPECT_EQ(At(0, 0), "009");
    EXPECT_EQ(At(60, 0), "900");
    EXPECT_EQ(At(63, 0), "090");
    EXPECT_EQ(At(-50, 0), "000");
}

TEST_F(Drawing, GroupsFadeAndMasksCut) {
    Object& group = Make({-50, 0}, {20, 20}, red).GetObject();
    group.Add<CanvasGroup>()->Alpha = 0.5f;

    Object& window = Make({0, 0}, {20, 20}, Color::Clear()).GetObject();
    // Without ByPicture the rectangle cuts, however clear its image is: of the child, 60 wide,
    // only x = -10 to 10 is left.
    window.Add<Mask>();
    Make({0, 0}, {60, 10}, green, &window);

    // A picture whose right half is clear, with a second mask inside.
    Picture half{2, 1, 4, {255, 255, 255, 255, 255, 255, 255, 0}};
    Image& shape = Make({60, 0}, {40, 40}, Color::Clear());
    shape.Sprite = Sprite::Of(Texture::FromFile(WritePng(half)));
    shape.Sprite->Texture->Filter = Texture::Filters::Point;
    // Here the sprite's own pixels cut, not the image's clear colour. The image covers x = 40 to
    // 80 and its left half is opaque, so children show from 40 to 60 only.
    shape.GetObject().Add<Mask>()->ByPicture = true;
    Make({0, 0}, {80, 20}, blue, &shape.GetObject());
    Image& inner = Make({0, -10}, {80, 20}, Color::Clear(), &shape.GetObject());
    // It has no sprite, so its whole rectangle lets through, y = -20 to 0, but still only within
    // the outer mask. The red child, 80 high, is therefore seen at (50, -15) and not at (50, 15)
    // or (70, -15).
    inner.GetObject().Add<Mask>()->ByPicture = true;
    Make({0, 0}, {80, 80}, red, &inner.GetObject());
    Make({60, 0}, {4, 4}, green);  // after the masks

    Shoot();
    EXPECT_EQ(At(-50, 0), "400");
    EXPECT_EQ(At(0, 0), "090");
    EXPECT_EQ(At(15, 0), "000");
    EXPECT_EQ(At(50, 5), "009");
    EXPECT_EQ(At(70, 5), "000");
    EXPECT_EQ(At(50, -15), "900");
    EXPECT_EQ(At(50, 15), "000");
    EXPECT_EQ(At(70, -15), "000");
    // x = 61 is in the clear half of the mask, so this green would be missing if the mask still
    // cut after its children.
    EXPECT_EQ(At(61, 0), "090");
}

TEST_F(Drawing, PicturesThatAreNotThereAreClear) {
    const std::string whole = WritePng({8, 8, 4, std::vector<std::uint8_t>(8 * 8 * 4, 255)});
    const struct {
        const char* what;
        std::shared_ptr<Texture> texture;
    } cases[] = {
        {"a damaged file", Texture::FromFile(whole.substr(0, whole.size() - 24), "damaged")},
        {"no size yet", std::make_shared<Texture>()},
    };
    for (const auto& c : cases) {
        SCOPED_TRACE(c.what);
        Make({0, 0}, {40, 40}, red);
        const auto sprite = Make({0, 0}, {40, 40}, Color::White()).Sprite = Sprite::Of(c.texture);
        sprite->Rect = {0, 0, 8, 8};
        // The sprite claims to be solid all over. With no pixels behind it that claim must not
        // count, or the red below could be left out.
        sprite->SolidParts = {sprite->Rect};
        Shoot();
        EXPECT_EQ(At(0, 0), "900");
        EXPECT_FALSE(c.texture->IsReady());
        EXPECT_EQ(c.texture->AlphaAt(2, 2), 1) << "it still takes the pointer";
    }
}

TEST_F(Drawing, APictureChangesInPart) {
    const auto texture = Texture::FromPixels(2, 1, std::vector<std::uint8_t>{255, 0, 0, 255, 255, 0, 0, 255});
    texture->Filter = Texture::Filters::Point;
    Make({0, 0}, {40, 40}, Color::White()).Sprite = Sprite::Of(texture);
    Shoot();
    EXPECT_EQ(At(10, 0), "900");
    // The shot before has already used the texture, so the change has to reach one in use. Pixel 1
    // is the right half of the image, x = 0 to 20.
    texture->SetPart(1, 0, 1, 1, std::vector<std::uint8_t>{0, 255, 0, 255});
    Shoot();
    EXPECT_EQ(At(-10, 0), "900");
    EXPECT_EQ(At(10, 0), "090");
    texture->SetPixels(1, 1, std::vector<std::uint8_t>{0, 0, 255, 255});
    Shoot();
    EXPECT_EQ(At(-10, 0), "009");
}

TEST_F(Drawing, NineSlicesKeepTheirBorders) {
    // Five pixels: red, three green, blue.
    Picture bar{5, 1, 4, {255, 0, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 255, 0, 0, 255, 255}};
    Image& image = Make({0, 0}, {100, 10}, Color::White());
    image.Sprite = Sprite::Of(Texture::FromFile(WritePng(bar)));
    image.Sprite->Texture->Filter = Texture::Filters::Point;
    image.Type = Image::Types::Sliced;
    // One pixel on the left and one on the right keep their width. The image spans -50 to 50, so
    // red is only at -50, blue only at 49, and green stretches between them.
    image.Sprite->Border = {1, 0, 1, 0};
    Shoot();
    EXPECT_EQ(At(-50, 0), "900");
    EXPECT_EQ(At(-48, 0), "090");
    EXPECT_EQ(At(48, 0), "090");
    EXPECT_EQ(At(49, 0), "009");

    // Tiles repeat the whole picture, borders too: red at -50, green up to -47, blue at -46 and
    // red again at -45.
    image.Type = Image::Types::Tiled;
    Shoot();
    EXPECT_EQ(At(-50, 0), "900");
    EXPECT_EQ(At(-46, 0), "009");
    EXPECT_EQ(At(-45, 0), "900");

    image.Type = Image::Types::Filled;
    // Filled stretches all five pixels to 20 each, without borders, and then shows the left half:
    // red up to -30, then green up to 0, where it is cut off.
    image.FillAmount = 0.5f;
    Shoot();
    EXPECT_EQ(At(-45, 0), "900");
    EXPECT_EQ(At(-5, 0), "090");
    EXPECT_EQ(At(5, 0), "000");
}

// The parts that a sprite tells of only save work.
TEST_F(Drawing, SpritesInPartsLookLikeWholeOnes) {
    Make({0, 0}, {120, 60}, green);
    // Solid red, nothing, half of blue, solid blue.
    Picture bar{4, 1, 4, {255, 0, 0, 255, 0, 0, 0, 0, 0, 0, 255, 128, 0, 0, 255, 255}};
    Image& image = Make({0, 0}, {80, 40}, Color::White());
    const auto sprite = image.Sprite = Sprite::Of(Texture::FromFile(WritePng(bar)));
    sprite->Texture->Filter = Texture::Filters::Point;
    sprite->Border = {1, 0, 1, 0};
    Make({0, 0}, {80, 4}, {1, 1, 1, 0.5f});

    // For the filled type the cut falls within the solid blue: 0.9 of 80 is 72, and that pixel
    // spans 60 to 80.
    image.FillAmount = 0.9f;
    const struct {
        Image::Types type;
        float turn, scale, alpha;
    } cases[] = {{Image::Types::Simple, 0, 1, 1},  {Image::Types::Sliced, 0, 1, 1},
                 {Image::Types::Filled, 0, 1, 1},  {Image::Types::Simple, 30, 1, 1},
                 {Image::Types::Simple, 0, -1, 1}, {Image::Types::Sliced, 0, 1, 0.5f}};
    for (const auto& c : cases) {
        SCOPED_TRACE(testing::Message() << int(c.type) << ' ' << c.turn << ' ' << c.scale << ' ' << c.alpha);
        image.Type = c.type;
        image.GetObject().Rotation.z = c.turn;
        image.GetObject().Scale.x = c.scale;
        image.Color.a = c.alpha;
        sprite->SolidParts = sprite->OtherParts = {};
        Shoot();
        const auto whole = picture.pixels;
        // The empty second pixel is in neither list. At alpha 0.5 even the solid parts let the
        // green through and must blend as before.
        sprite->SolidParts = {{0, 0, 1, 1}, {3, 0, 1, 1}};
        sprite->OtherParts = {{2, 0, 1, 1}};
        Shoot();
        EXPECT_TRUE(picture.pixels == whole);
    }
}

TEST_F(Drawing, ACanvasHidesThoseBelowOnlyWhereItIsSolid) {
    Make({0, 0}, {40, 40}, red);
    Object& above = *Object::Create("Above");
    above.Add<Canvas>()->ReferenceSize = {200, 100};
    above.Get<Canvas>()->SortingOrder = 1;
    Image& ground = Make({0, 0}, {200, 100}, blue, &above);
    Make({50, 0}, {10, 10}, green, &above);
    Shoot();
    EXPECT_EQ(At(0, 0), "009");
    EXPECT_EQ(At(50, 0), "090");
    ground.Color.a = 0.5f;
    Shoot();
    EXPECT_EQ(At(0, 0), "404");
    EXPECT_EQ(At(50, 0), "090");
    ground.Color.a = 1;
    ground.GetObject().SizeDelta.x = 50;
    Make({0, 0}, {200, 100}, green).GetObject().SetActive(false);
    Shoot();
    EXPECT_EQ(At(0, 0), "009");
    EXPECT_EQ(At(50, 0), "090");
    EXPECT_EQ(At(-60, 0), "000");
}

TEST_F(Drawing, TextIsDrawnInItsColors) {
    Object& object = Make({0, 0}, {100, 20}, Color::Clear()).GetObject();
    auto& text = *object.Add<Text>();
    text.Font = SquareFont();
    text.Size = 20;
    text.Color = blue;
    // A letter of this font is 10 wide at size 20, so a spans -50 to -40, b goes on to -30, the
    // space to -20 and c to -10. The tags take no room, and blue returns after them.
    text.Content = "a<color=red>b</color> c";
    Shoot();
    EXPECT_EQ(At(-45, 0), "009");
    EXPECT_EQ(At(-35, 0), "900");
    EXPECT_EQ(At(-25, 0), "000");
    EXPECT_EQ(At(-15, 0), "009");
}

TEST_F(Drawing, CamerasPaintOnePictureInOrderOfDepth) {
    const auto white = Sprite::Of(Texture::FromPixels(1, 1, std::vector<std::uint8_t>(4, 255)));
    const auto show = [&](Vector3 at, float size, Color color, int layer) -> SpriteRenderer& {
        Object& object = *Object::Create("Sprite");
        object.Position = at;
        object.Layer = layer;
        auto& renderer = *object.Add<SpriteRenderer>();
        renderer.Sprite = white;
        renderer.Color = color;
        // A sprite of one pixel is 1 / PixelsPerUnit wide, so this scale makes it size units wide.
        object.Scale = Vector3(size * white->PixelsPerUnit);
        return renderer;
    };
    Camera& second = MakeCamera(1);
    // Keeps the colours of the first camera but forgets its depth, so that the green at z = 5
    // isn't hidden by the red at z = 0.
    second.Clear = Camera::Clears::Depth;
    second.Layers = 2;
    Camera& first = MakeCamera(0);
    first.Layers = 1;
    first.Background = {0, 0, 1, 1};
    show({0, 0, 0}, 60, red, 0);
    show({0, 0, 5}, 20, green, 1);  // behind, but of the second camera

    // Within a camera the sorting order counts, then the age.
    auto& below = show({-60, 0, 0}, 20, green, 0);
    show({-60, 0, 0}, 20, red, 0);
    Shoot();
    EXPECT_EQ(At(80, 0), "009");
    EXPECT_EQ(At(25, 0), "900");
    EXPECT_EQ(At(0, 0), "090");
    EXPECT_EQ(At(-60, 0), "900");
    below.SortingOrder = 1;
    Shoot();
    EXPECT_EQ(At(-60, 0), "090");
}

TEST_F(Drawing, NearerMeshesHideWhatLiesBehind) {
    MakeCamera();
    const auto square = [](float z, Color color, size_t corners) {
        auto mesh = std::make_shared<Mesh>();
        mesh->Positions = {{-10, -10, 0}, {10, -10, 0}, {10, 10, 0}, {-10, 10, 0}};
        mesh->Colors.assign(4, color);
        mesh->Parts = {{{0, 2, 1, 0, 3, 2}}};
        // No triangle uses the added corners, so the shape stays the same.
        mesh->Positions.resize(corners);
        Object& object = *Object::Create("Mesh");
        object.Position.z = z;
        object.Add<MeshRenderer>()->Mesh = mesh;
        return &object;
    };
    square(0, red, 4);
    square(5, green, 4)->Position.x = 10;
    square(5, blue, 1000)->Position.x = -10;  // large meshes are drawn another way
    Shoot();
    EXPECT_EQ(At(5, 0), "900");
    EXPECT_EQ(At(15, 0), "090");
    EXPECT_EQ(At(-5, 0), "900");
    EXPECT_EQ(At(-15, 0), "009");
}

TEST_F(Drawing, ACameraMayDrawIntoATexture) {
    Camera& inner = MakeCamera(-1);
    inner.Target = Texture::ToDrawInto(50, 50);
    inner.Background = green;
    Make({0, 0}, {20, 20}, Color::White()).Sprite = Sprite::Of(inner.Target);
    Shoot();
    EXPECT_EQ(At(0, 0), "090");
    EXPECT_EQ(At(30, 0), "000");
}

TEST(Picture, ReadsBackWhatItWrites) {
    for (const int channels : {1, 4}) {
        Picture picture{3, 2, channels, {}};
        // Each byte is different, up to 235 for four channels, so one in the wrong place is
        // noticed.
        for (int i = 0; i < 6 * channels; ++i) picture.pixels.push_back(static_cast<std::uint8_t>(i * 10 + 5));
        const std::string png = WritePng(picture);
        const Picture read = ReadPicture(png);
        EXPECT_EQ(read.channels, channels);
        EXPECT_EQ(read.pixels, picture.pixels);
        EXPECT_THROW(ReadPicture(png.substr(0, png.size() / 2)), std::runtime_error);
    }
    EXPECT_THROW(ReadPicture("\xff\xd8\xff no picture"), std::runtime_error);
    EXPECT_THROW(ReadPicture(""), std::runtime_error);
}
