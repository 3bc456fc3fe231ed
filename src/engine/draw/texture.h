// A picture for drawing, from a bundle, from a file, or made at run time; also what a camera may draw into.
//
// A picture from a file is decoded in the background when it is prepared or first shown, and let go again when others
// need the room. No frame waits long for it: until it is ready it is clear.
//
// Rows run from the bottom up, here as in texture coordinates.
#pragma once

#include <cstdint>
#include <memory>
#include <span>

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
        bool likeWindow = false;  // so that the window's picture is copied quickly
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

    // Replaces the pixels, for instance by the next frame of a movie. The size may change; 0 makes it clear.
    void SetPixels(int width, int height, std::span<const std::uint8_t> pixels, Formats format = Formats::Color);
    // Of pixels that were set.
    void SetPart(int x, int y, int width, int height, std::span<const std::uint8_t> pixels);
    // From 0 to 1. Pixels that were set at run time count as solid.
    float AlphaAt(int x, int y) const;

    // Of a texture to draw into: takes what is drawn by now where the current camera draws.
    void CopyPicture(const Rect& pixels);

    void OnLoad(AssetBytes bytes) override;
    // It is about to be shown: decoding begins now. On any thread, before others know the texture.
    void Prepare();

    // For drawing, on the main thread.
    bool IsReady() const { return state == State::Ready; }  // else it is clear, and nothing of it is solid
    bool Fetch();               // it is shown now: whether it is ready. If not, it is on its way
    bool Await();               // the same, with a little patience: false while it is still on its way
    const std::shared_ptr<DeviceTexture>& OnDevice();  // as it is now; whoever keeps it sees no later changes
    static void ReleaseIdle();  // after each picture that was drawn
    unsigned GlFramebuffer();   // to draw into
    unsigned GlResolved();      // to read from: the samples that were drawn become the texture's pixels

private:
    enum class State {
        Absent,   // a file that nobody has asked for, or no size yet
        Coming,   // from the file
        Ready,    // what is drawn is the picture
        Damaged,  // the file can't be read; it stays clear
    };
    struct File;
    struct Target;

    void Take();
    void Upload();

    int width = 0, height = 0;
    State state = State::Absent;
    std::unique_ptr<File> file;
    std::unique_ptr<Target> target;  // of one to draw into
    Picture picture;                 // as it was set at run time
    bool isChanged = false;          // and the device doesn't know yet
    std::shared_ptr<DeviceTexture> device;
    std::uint64_t lastShown = 0;  // the number of that frame
};
