// Brings pictures from their files to the graphics device. For a large one that takes several frames' time, so it is
// done on a thread with a drawing context of its own.
#pragma once

#include <future>

#include "engine/draw/picture.h"
#include "engine/objects/asset.h"
#include "engine/objects/promise.h"

struct SDL_Window;

// A texture of the device. It goes with this record, on whatever thread.
struct DeviceTexture {
    struct Look {
        bool smooth = true, repeats = false, hasMipmaps = false, shortColor = false;
    };

    // In the calling thread's context. Without pixels it is only room to draw into.
    DeviceTexture(const Picture& picture, Look look);
    DeviceTexture(const DeviceTexture&) = delete;
    ~DeviceTexture();

    unsigned name = 0;
    const size_t bytes;
};

class TextureLoader {
public:
    using Result = std::unique_ptr<DeviceTexture>;

    // While the window's context is current. Where the device has no second context, the loader never runs.
    static void Start(SDL_Window* window);
    static void Stop();
    static bool IsRunning();

    static std::future<Result> Begin(AssetBytes file, DeviceTexture::Look look);  // any thread
    static Result LoadHere(const AssetBytes& file, DeviceTexture::Look look);

    // When all that was begun so far is on the device; at once where the loader does not run.
    static Promise<> CaughtUp();
};
