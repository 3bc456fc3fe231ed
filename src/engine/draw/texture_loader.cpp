/*
 * Decodes picture files on three threads and hands the results to a fourth, whose context shares
 * its textures with the main one. Each load is a pair of tasks joined by a future: decoding gives
 * the versions, arriving uploads them and fulfils what Begin returned. The lists of waiting and
 * coming loads are shared under one mutex. Start has to come before Begin for any of this; without
 * the threads, a load runs on whichever thread asks for its result.
 */
#include "engine/draw/texture_loader.h"

#include <SDL.h>

#include <algorithm>
#include <deque>
#include <mutex>
#include <optional>
#include <vector>

#include "engine/draw/gl.h"
#include "engine/objects/time.h"
#include "engine/services/jobs.h"
#include "engine/services/workers.h"

namespace {

constexpr GLenum bgra = 0x80E1;      // of an extension that software has
constexpr size_t smallestLevel = 3;  // an eighth: atlases keep their pictures only so far apart

// The next smaller version: each pixel is the mean of four.
Picture Halved(const Picture& whole) {
    // An odd last column or row is left out: 5 wide becomes 2, from columns 0 to 3. Where a side
    // is only 1, the step to the neighbor is 0, so the pixel is averaged with itself instead of
    // reading past the end.
    Picture half{std::max(whole.width / 2, 1), std::max(whole.height / 2, 1), whole.channels, {}};
    ResizePixels(half.pixels, size_t(half.width) * half.height * half.channels);
    const int right = whole.width > 1 ? whole.channels : 0;
    const size_t up = whole.height > 1 ? size_t(whole.width) * whole.channels : 0;
    std::uint8_t* to = half.pixels.data();
    for (int y = 0; y < half.height; ++y) {
        const std::uint8_t* from = whole.pixels.data() + 2 * y * up;
        for (int x = 0; x < half.width; ++x, from += 2 * right) {
            // Adding 2 rounds to the nearest: 1, 2, 2 and 2 give 9 / 4 = 2, where plain division
            // would give 1.
            for (int i = 0; i < half.channels; ++i) {
                *to++ = (from[i] + from[i + right] + from[i + up] + from[i + right + up] + 2) / 4;
            }
        }
    }
    return half;
}

// The picture, and the smaller ones that it is drawn from where it is shown smaller than it is.
std::vector<Picture> Versions(const AssetBytes& file, bool hasMipmaps) {
    std::vector<Picture> versions{ReadPicture(file.view)};
    // Before the loop, so that the smaller versions are made from the changed colors.
    SpreadColors(versions[0]);
    // At most four versions: 1024 by 256 gives also 512 by 128, 256 by 64 and 128 by 32. A small
    // picture stops sooner, at 1 by 1.
    while (hasMipmaps && versions.size() <= smallestLevel) {
        const Picture& last = versions.back();
        if (std::max(last.width, last.height) == 1) break;
        versions.push_back(Halved(last));
    }
    return versions;
}

// While one context uploads or makes smaller versions, the driver lets no other draw. So the pixels come ready-made,
// and in small portions.
void UploadInStrips(const Picture& picture, int level) {
    constexpr int rowsAtOnce = 64;
    const size_t rowBytes = size_t(picture.width) * picture.channels;
    // Rows are packed without gaps. By default a gray row of 5 bytes would be taken for 8.
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    // Goes to the texture bound at the moment. 150 rows go as 64, 64 and 22.
    for (int row = 0; row < picture.height; row += rowsAtOnce) {
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, row, picture.width, std::min(rowsAtOnce, picture.height - row),
                        picture.channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, &picture.pixels[row * rowBytes]);
    }
}

// What a frame lacks is decoded before what will only be shown soon. The device gets each picture as it is ready.
class Worker {
public:
    using Arrivals = std::vector<std::shared_future<void>>;

    Worker(SDL_Window* window, SDL_GLContext context) : window(window), context(context) {}
    ~Worker() {
        decoders.reset();  // they give the device its tasks
        // Its thread has the context current and lets go of it at its end; only then can the
        // context be deleted, and after it the window.
        device.reset();
        SDL_GL_DeleteContext(context);
        SDL_DestroyWindow(window);
    }

    std::future<TextureLoader::Result> Add(AssetBytes file, DeviceTexture::Look look) {
        // Taken before the file is moved away. The address is the key by which Hurry finds the
        // load, and it stays valid because the decoding task owns the bytes.
        const char* const bytes = file.view.data();
        std::packaged_task<std::vector<Picture>()> decode(
            [file = std::move(file), look] { return Versions(file, look.hasMipmaps); });
        // Runs after its decoding, so get() doesn't hold up the device's thread. An error from
        // decoding is raised here again and so reaches the caller's future.
        std::packaged_task<TextureLoader::Result()> upload([decoded = decode.get_future(), look]() mutable {
            auto loaded = std::make_unique<DeviceTexture>(decoded.get(), look);
            glFinish();  // the other context sees only what is done
            return loaded;
        });
        auto result = upload.get_future();
        // Wrapped once more, so that waiting for an arrival needs neither the result nor its type.
        // The result's future has to be fetched before the move.
        Workers::Task arrive(std::move(upload));
        const std::lock_guard lock(mutex);
        ForgetArrived();
        coming.push_back(arrive.get_future().share());
        waiting.push_back({bytes, false, std::move(decode), std::move(arrive)});
        // One task for each load, but not bound to it: DecodeNext picks the load when it runs. As
        // the load is listed first, there is one left for every task.
        decoders->Add(Workers::Task([this] { DecodeNext(); }));
        return result;
    }
    void Hurry(const AssetBytes& file) {
        const std::lock_guard lock(mutex);
        const auto found = std::ranges::find(waiting, file.view.data(), &Load::bytes);
        // One that isn't found is already being decoded or done, and can't be hurried.
        if (found != waiting.end()) found->isMissed = true;
    }
    Arrivals Coming() {
        const std::lock_guard lock(mutex);
        ForgetArrived();
        return coming;
    }

private:
    struct Load {
        const char* bytes;  // of the file
        bool isMissed;      // in a frame that was drawn
        std::packaged_task<std::vector<Picture>()> decode;
        Workers::Task arrive;
    };

    void DecodeNext() {
        std::unique_lock lock(mutex);
        // The oldest missed load goes first, else the oldest of all: with A, B and C waiting and C
        // missed, the order is C, A, B.
        auto next = std::ranges::find(waiting, true, &Load::isMissed);
        if (next == waiting.end()) next = waiting.begin();
        Load load = std::move(*next);
        waiting.erase(next);
        // Decoding takes long; under the lock it would hold up Add and Hurry, which frames call.
        lock.unlock();
        load.decode();
        // Also after a failed decoding, whose error is kept in the future and travels on with this
        // task.
        device->Add(std::move(load.arrive));
    }
    void ForgetArrived() {
        using namespace std::chrono_literals;
        std::erase_if(coming, [](const auto& one) { return one.wait_for(0s) == std::future_status::ready; });
    }

    SDL_Window* const window;  // never shown; a context needs one
    const SDL_GLContext context;
    std::mutex mutex;
    std::deque<Load> waiting;
    Arrivals coming;
    std::optional<Workers> decoders{std::in_place, 3};  // more would take too much from the frames drawn meanwhile
    // A context is current on one thread only, so this thread takes it for itself. These come last
    // among the members, so everything their tasks use exists before them.
    std::optional<Workers> device{std::in_place, 1, [this] { SDL_GL_MakeCurrent(window, context); },
                                  [this] { SDL_GL_MakeCurrent(window, nullptr); }};
};

std::unique_ptr<Worker> worker;

unsigned NewTexture() {
    GLuint name = 0;
    glGenTextures(1, &name);
    return name;
}

}  // namespace

// Needs a current context and at least one version. The size in bytes adds a third for smaller
// versions: 1024 by 1024 in color counts 5,592,405 instead of 4,194,304.
DeviceTexture::DeviceTexture(std::span<const Picture> versions, Look look)
    : name(NewTexture()),
      width(versions[0].width),
      height(versions[0].height),
      channels(versions[0].channels),
      bytes(size_t(width) * height * channels * (versions.size() > 1 ? 4 : 3) / 3),
      smooth(look.smooth),
      hasVersions(versions.size() > 1) {
    glBindTexture(GL_TEXTURE_2D, name);
    const GLint wrap = look.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE, filter = smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    const bool gray = channels == 1;
    const GLenum format = gray ? GL_R8 : look.shortColor ? GL_RGB565 : GL_RGBA8;
    if (look.likeWindow) {
        glTexImage2D(GL_TEXTURE_2D, 0, bgra, width, height, 0, bgra, GL_UNSIGNED_BYTE, nullptr);
    } else {
        // Storage with a fixed number of levels is complete without going down to 1 by 1, so
        // stopping at an eighth is allowed.
        glTexStorage2D(GL_TEXTURE_2D, static_cast<GLsizei>(versions.size()), format, width, height);
    }
    // A single channel would be drawn as red; green and blue read it too, and alpha reads as 1.
    if (gray) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_RED);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_RED);
    }
    if (versions[0].pixels.empty()) return;
    for (size_t i = 0; i < versions.size(); ++i) UploadInStrips(versions[i], static_cast<int>(i));
}

DeviceTexture::~DeviceTexture() { Gl::DeleteLater(Gl::Kind::Texture, name); }

void DeviceTexture::Bind(bool isShrunk) {
    glBindTexture(GL_TEXTURE_2D, name);
    // The filter is kept with the texture, so it is set only when it changes.
    if (!hasVersions || isShrunk == showsSmaller) return;
    // One version at a time: mixing two costs a fifth of the board's frame where no graphics card draws.
    const GLint filter = isShrunk ? (smooth ? GL_LINEAR_MIPMAP_NEAREST : GL_NEAREST_MIPMAP_NEAREST)
                         : smooth ? GL_LINEAR
                                  : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    showsSmaller = isShrunk;
}

bool DeviceTexture::Replace(const Picture& picture) {
    // Storage can't change its size or format, and smaller versions would still show the old
    // picture.
    if (hasVersions || picture.width != width || picture.height != height || picture.channels != channels) return false;
    glBindTexture(GL_TEXTURE_2D, name);
    UploadInStrips(picture, 0);
    look = NewFingerprint();
    return true;
}

void TextureLoader::Start(SDL_Window* window) {
    SDL_Window* const hidden = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    if (!hidden) return;
    const SDL_GLContext main = SDL_GL_GetCurrentContext();
    // Sharing is with the context current now, so the main one has to be current here. Creating
    // the new one makes that current instead, hence the return to the main one before the worker's
    // thread takes the other.
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 1);
    const SDL_GLContext shared = SDL_GL_CreateContext(hidden);
    SDL_GL_SetAttribute(SDL_GL_SHARE_WITH_CURRENT_CONTEXT, 0);
    SDL_GL_MakeCurrent(window, main);
    if (shared) {
        worker = std::make_unique<Worker>(hidden, shared);
    } else {
        SDL_DestroyWindow(hidden);
    }
}

void TextureLoader::Stop() { worker = nullptr; }

std::future<TextureLoader::Result> TextureLoader::Begin(AssetBytes file, DeviceTexture::Look look) {
    if (worker) return worker->Add(std::move(file), look);
    // Nothing runs until the result is asked for, and then on the asking thread, which needs a
    // current context.
    return std::async(std::launch::deferred, [file = std::move(file), look] {
        return std::make_unique<DeviceTexture>(Versions(file, look.hasMipmaps), look);
    });
}

void TextureLoader::Hurry(const AssetBytes& file) {
    if (worker) worker->Hurry(file);
}

bool TextureLoader::IsIdle() {
    if (!worker) return true;
    auto coming = worker->Coming();
    // In virtual time it waits instead of reporting progress, and asks again afterwards, since
    // more may have been added meanwhile.
    for (; Time::IsVirtual() && !coming.empty(); coming = worker->Coming()) {
        for (const auto& one : coming) one.wait();
    }
    return coming.empty();
}

Promise<> TextureLoader::CaughtUp() {
    if (!worker) return Promise<>::Resolved();
    // Covers the loads known at this moment; later ones don't delay the promise.
    return Jobs::Run([coming = worker->Coming()] {
        for (const auto& one : coming) one.wait();
    });
}
