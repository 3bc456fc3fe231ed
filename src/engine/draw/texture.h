// A picture for drawing, from a bundle, from a file, or made at run time; also what a camera may draw into.
//
// A picture from a file is decoded in the background when it is prepared or first drawn, and let go again when others
// need the room. No frame waits long for it: a large one that was not prepared is clear for a few frames.
//
// Rows run from the bottom up, here as in texture coordinates.
#pragma once

#include <cstdint>
#include <future>
#include <span>
#include <vector>

#include "engine/draw/picture.h"
#include "engine/objects/asset.h"
#include "engine/objects/math.h"

struct DeviceTexture;

class Texture : public Asset {
public:
    enum class Filters { Smooth, Point };
    enum class Wraps { Clamp, Repeat };
    enum class Formats { Gray = 1, Color = 4 };  // bytes of a pixel

    // How a texture to draw into keeps its pixels.
    struct Surface {
        bool shortColor = false;  // 16 bits, without alpha
        bool hasDepth = true;     // and a stencil
        int samples = 1;          // for each pixel; more smooth the edges
    };

    Filters Filter = Filters::Smooth;
    Wraps Wrap = Wraps::Clamp;
    bool Mipmaps = true;  // smaller versions, for pictures that are drawn smaller than they are

    Texture();
    Texture(const Texture&) = delete;
    ~Texture() override;

    // From the bytes of a PNG or JPEG file. Raises an error for anything else.
    static std::shared_ptr<Texture> FromFile(std::string bytes, std::string name = {});
    static std::shared_ptr<Texture> FromPixels(int width, int height, std::span<const std::uint8_t> pixels,
                                               Formats format = Formats::Color);
    static std::shared_ptr<Texture> ToDrawInto(int width, int height);  // a camera's target
    static std::shared_ptr<Texture> ToDrawInto(int width, int height, Surface surface);

    int Width() const { return width; }
    int Height() const { return height; }
    Vector2 Size() const { return {width, height}; }

    // Replaces the pixels, for instance by the next frame of a movie. The size may change.
    void SetPixels(int width, int height, std::span<const std::uint8_t> pixels, Formats format = Formats::Color);
    void SetPart(int x, int y, int width, int height, std::span<const std::uint8_t> pixels);
    // From 0 to 1. Pixels that were set at run time count as solid.
    float AlphaAt(int x, int y) const;

    // Of a texture to draw into: takes what is drawn by now where the current camera draws.
    void CopyPicture(const Rect& pixels);

    void OnLoad(AssetBytes bytes) override;
    void Prepare();  // it is about to be shown: decoding begins now

    // For drawing, on the main thread. What is new is uploaded. Only what is shown smaller than it is needs the smaller
    // versions.
    void Bind(bool isShrunk);
    static void ReleaseIdle();  // after each picture that was drawn
    unsigned GlFramebuffer();  // to draw into
    unsigned GlResolved();     // to read from: the samples that were drawn become the texture's pixels

private:
    struct Part {
        int x, y;
        Picture picture;
    };

    void BeginLoad();
    void TakeLoaded();
    void Upload();
    void SetShrunk(bool shrunk);
    void MakeFramebuffers();

    int width = 0, height = 0;
    AssetBytes source;        // of a picture from a file
    Picture picture;          // what is to be uploaded
    std::vector<Part> parts;  // the same for parts
    mutable std::vector<std::uint8_t> alpha;
    bool isTarget = false, hasMipmaps = false, isShrunk = false;
    std::future<std::unique_ptr<DeviceTexture>> loading;
    std::unique_ptr<DeviceTexture> device;
    std::uint64_t lastDrawn = 0;  // the number of that picture
    Surface surface;
    unsigned framebuffer = 0, depth = 0;
    unsigned sampledFramebuffer = 0, sampledColor = 0;  // only with several samples
};
