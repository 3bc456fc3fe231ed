#include "engine/draw/texture_loader.h"

#include <SDL.h>

#include <algorithm>
#include <bit>
#include <condition_variable>
#include <deque>
#include <thread>

#include "engine/draw/gl.h"
#include "engine/services/jobs.h"

namespace {

constexpr int smallestLevel = 3;  // an eighth: atlases keep their pictures only so far apart

// The next smaller version: each pixel is the mean of four.
Picture Halved(const Picture& whole) {
    Picture half{std::max(whole.width / 2, 1), std::max(whole.height / 2, 1), whole.channels, {}};
    half.pixels.reserve(size_t(half.width) * half.height * half.channels);
    const auto at = [&whole](int x, int y) {
        const size_t pixel = size_t(std::min(y, whole.height - 1)) * whole.width + std::min(x, whole.width - 1);
        return &whole.pixels[pixel * whole.channels];
    };
    for (int y = 0; y < half.height * 2; y += 2) {
        for (int x = 0; x < half.width * 2; x += 2) {
            const std::uint8_t *a = at(x, y), *b = at(x + 1, y), *c = at(x, y + 1), *d = at(x + 1, y + 1);
            for (int i = 0; i < half.channels; ++i) half.pixels.push_back((a[i] + b[i] + c[i] + d[i] + 2) / 4);
        }
    }
    return half;
}

// While one context uploads or makes smaller versions, the driver lets no other draw. So the pixels come ready-made,
// and in small portions.
void UploadInStrips(const Picture& picture, int level) {
    constexpr int rowsAtOnce = 64;
    const size_t rowBytes = size_t(picture.width) * picture.channels;
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (int row = 0; row < picture.height; row += rowsAtOnce) {
        glTexSubImage2D(GL_TEXTURE_2D, level, 0, row, picture.width, std::min(rowsAtOnce, picture.height - row),
                        picture.channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, &picture.pixels[row * rowBytes]);
    }
}

class Worker {
public:
    Worker(SDL_Window* window, SDL_GLContext context) : window(window), context(context) {}
    ~Worker() {
        thread.request_stop();
        thread.join();
        SDL_GL_DeleteContext(context);
        SDL_DestroyWindow(window);
    }

    void Add(std::packaged_task<TextureLoader::Result()> task) {
        const std::lock_guard lock(mutex);
        tasks.push_back(std::move(task));
        something.notify_one();
    }

private:
    void Serve(const std::stop_token& stop) {
        SDL_GL_MakeCurrent(window, context);
        std::unique_lock lock(mutex);
        while (something.wait(lock, stop, [this] { return !tasks.empty(); }) && !stop.stop_requested()) {
            auto task = std::move(tasks.front());
            tasks.pop_front();
            lock.unlock();
            task();
            lock.lock();
        }
        SDL_GL_MakeCurrent(window, nullptr);
    }

    SDL_Window* const window;  // never shown; a context needs one
    const SDL_GLContext context;
    std::mutex mutex;
    std::condition_variable_any something;
    std::deque<std::packaged_task<TextureLoader::Result()>> tasks;
    std::jthread thread{[this](const std::stop_token& stop) { Serve(stop); }};
};

std::unique_ptr<Worker> worker;

}  // namespace

DeviceTexture::DeviceTexture(const Picture& picture, Look look)
    : bytes(size_t(picture.width) * picture.height * picture.channels * (look.hasMipmaps ? 4 : 3) / 3) {
    glGenTextures(1, &name);
    glBindTexture(GL_TEXTURE_2D, name);
    const GLint wrap = look.repeats ? GL_REPEAT : GL_CLAMP_TO_EDGE, filter = look.smooth ? GL_LINEAR : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
    const bool gray = picture.channels == 1;
    const int possibleLevels = static_cast<int>(std::bit_width(unsigned(std::max(picture.width, picture.height))));
    const int levels = look.hasMipmaps ? std::min(possibleLevels, smallestLevel + 1) : 1;
    const GLenum format = gray ? GL_R8 : look.shortColor ? GL_RGB565 : GL_RGBA8;
    glTexStorage2D(GL_TEXTURE_2D, levels, format, picture.width, picture.height);
    if (gray) {
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_RED);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_RED);
    }
    if (picture.pixels.empty()) return;
    UploadInStrips(picture, 0);
    Picture smaller;
    for (int level = 1; level < levels; ++level) {
        smaller = Halved(level == 1 ? picture : smaller);
        UploadInStrips(smaller, level);
    }
}

DeviceTexture::~DeviceTexture() { Gl::DeleteLater(Gl::Kind::Texture, name); }

void TextureLoader::Start(SDL_Window* window) {
    SDL_Window* const hidden = SDL_CreateWindow("", 0, 0, 1, 1, SDL_WINDOW_OPENGL | SDL_WINDOW_HIDDEN);
    if (!hidden) return;
    const SDL_GLContext main = SDL_GL_GetCurrentContext();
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
bool TextureLoader::IsRunning() { return worker != nullptr; }

std::future<TextureLoader::Result> TextureLoader::Begin(AssetBytes file, DeviceTexture::Look look) {
    std::packaged_task<Result()> task([file = std::move(file), look] {
        Result loaded = LoadHere(file, look);
        glFinish();  // the other context sees only what is done
        return loaded;
    });
    auto result = task.get_future();
    worker->Add(std::move(task));
    return result;
}

Promise<> TextureLoader::CaughtUp() {
    if (!worker) return Promise<>::Resolved();
    std::packaged_task<Result()> lastInLine([] { return Result(); });
    const auto reached = lastInLine.get_future().share();
    worker->Add(std::move(lastInLine));
    return Jobs::Run([reached] { reached.wait(); });
}

TextureLoader::Result TextureLoader::LoadHere(const AssetBytes& file, DeviceTexture::Look look) {
    Picture picture = ReadPicture(file.view);
    SpreadColors(picture);
    return std::make_unique<DeviceTexture>(picture, look);
}
