// Brings pictures from their files to the graphics device. For a large one that takes several frames' time, so it is
// done on other threads, one of them with a drawing context of its own.
#pragma once

#include <future>
#include <span>

#include "engine/draw/fingerprint.h"
#include "engine/draw/picture.h"
#include "engine/objects/asset.h"
#include "engine/objects/promise.h"

struct SDL_Window;

// A texture of the device. It goes with this record, on whatever thread.
struct DeviceTexture {
    struct Look {
        bool smooth = true, repeats = false, hasMipmaps = false, shortColor = false;
        bool likeWindow = false;  // with the bytes of a pixel in the window's order
    };

    // In the calling thread's context. The first version is the picture, each further one half as large. A picture
    // without pixels is only room to draw into.
    DeviceTexture(std::span<const Picture> versions, Look look);
    DeviceTexture(const DeviceTexture&) = delete;
    ~DeviceTexture();

    void Bind(bool isShrunk);
    bool Replace(const Picture& picture);  // false when it doesn't fit

    const unsigned name;
    const int width, height, channels;
    const size_t bytes;
    Fingerprint look = NewFingerprint();  // another one whenever the pixels change

private:
    const bool smooth, hasVersions;
    bool showsSmaller = false;  // versions
};

class TextureLoader {
public:
    using Result = std::unique_ptr<DeviceTexture>;

    // While the window's context is current. Where the device has no second context, pictures are loaded when the
    // result is asked for.
    static void Start(SDL_Window* window);
    static void Stop();

    static std::future<Result> Begin(AssetBytes file, DeviceTexture::Look look);  // any thread
    static void Hurry(const AssetBytes& file);  // it is missed already, so it goes before what was only prepared

    // Whether all that was begun is on the device. The virtual clock waits for it.
    static bool IsIdle();
    static Promise<> CaughtUp();  // when all that was begun so far is there; at once without a second context
};
