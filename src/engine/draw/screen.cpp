#include "engine/draw/screen.h"

#include <SDL.h>

#include <algorithm>
#include <fstream>
#include <stdexcept>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/gl.h"
#include "engine/draw/picture.h"
#include "engine/draw/texture.h"
#include "engine/objects/time.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

namespace {
std::vector<std::filesystem::path> captures;
SDL_GLContext context = nullptr;
std::shared_ptr<Texture> own;  // the picture, when it is not drawn straight into the window
}  // namespace

void Screen::Start(const Options& options) {
    windowWidth = options.width;
    windowHeight = options.height;
    headless = options.headless;
    fullScreen = options.fullScreen && !headless;
    title = options.title;
    if (!headless) Open();
    Measure();
    World::Hook(World::Moment::Begin, Begin);
    World::Hook(World::Moment::Draw, Draw);
    World::Hook(World::Moment::Present, Present);
}

void Screen::Open() {
    const auto check = [](bool worked) {
        if (!worked) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    };
    if (headless) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    SDL_DisplayMode display;
    if (fullScreen && SDL_GetDesktopDisplayMode(0, &display) == 0) windowWidth = display.w, windowHeight = display.h;
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                         (fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, windowWidth, windowHeight,
                              flags);
    check(window);
    context = SDL_GL_CreateContext(window);
    check(context);
    SetVerticalSync(true);
}

void Screen::Stop() {
    own = nullptr;
    if (context) SDL_GL_DeleteContext(context);
    if (window) SDL_DestroyWindow(window);
    context = nullptr;
    window = nullptr;
}

void Screen::Measure() {
    int newWidth = 0, newHeight = 0;
    if (window && !headless) SDL_GL_GetDrawableSize(window, &newWidth, &newHeight);
    if (newWidth > 0 && newHeight > 0) windowWidth = newWidth, windowHeight = newHeight;  // a hidden one may have none
    height = chosenHeight > 0 ? std::min(chosenHeight, windowHeight) : windowHeight;
    width = std::max(windowWidth * height / windowHeight, 1);
}

void Screen::SetHeight(int newHeight) {
    chosenHeight = newHeight;
    Measure();
}

void Screen::SetWindowSize(int newWidth, int newHeight) {
    windowWidth = newWidth;
    windowHeight = newHeight;
    if (window && !headless) SDL_SetWindowSize(window, newWidth, newHeight);
    Measure();
}

void Screen::SetVerticalSync(bool on) {
    if (window) SDL_GL_SetSwapInterval(on && !headless && !Time::IsVirtual());
}

void Screen::Capture(const std::filesystem::path& file) {
    captures.push_back(file);
    needed = true;
}

unsigned Screen::GlFramebuffer() { return own ? own->GlFramebuffer() : 0; }

void Screen::Begin() {
    Measure();
    Canvas::FitAll();
}

void Screen::Draw() {
    if (!NeedsPicture()) return;
    needed = false;
    if (!window) Open();
    if (!headless && width == windowWidth && height == windowHeight) {
        own = nullptr;
    } else if (!own || own->Size() != Size()) {
        own = Texture::ToDrawInto(width, height);
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
    glViewport(0, 0, width, height);
    glClearColor(0, 0, 0, 1);
    glClear(GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT);
    std::vector<Camera*> cameras = Camera::Enabled();  // what they call may switch some off
    std::sort(cameras.begin(), cameras.end(),
              [](auto* a, auto* b) { return std::pair(a->Depth, a->Id()) < std::pair(b->Depth, b->Id()); });
    for (Camera* camera : cameras) {
        if (camera->IsEnabled()) Guarded(*camera, [&] { camera->Draw(); });
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
    glViewport(0, 0, width, height);
    Canvas::DrawAll(nullptr);
    drawn = true;
}

void Screen::Present() {
    Gl::DeletePending();
    if (!std::exchange(drawn, false)) return;
    glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
    if (!captures.empty()) {
        Picture picture{width, height, 4, std::vector<std::uint8_t>(static_cast<size_t>(width) * height * 4)};
        glReadPixels(0, 0, width, height, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
        const std::string png = WritePng(picture);
        for (const auto& file : std::exchange(captures, {})) {
            std::ofstream stream(file, std::ios::binary);
            stream.write(png.data(), static_cast<std::streamsize>(png.size()));
            if (!stream) Log::Error("can't write {}", file.string());
        }
    }
    if (headless) return;
    if (own) {
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, width, height, 0, 0, windowWidth, windowHeight, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    SDL_GL_SwapWindow(window);
    Texture::UploadNext();
}
