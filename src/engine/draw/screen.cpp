#include "engine/draw/screen.h"

#include <SDL.h>
#include <dlfcn.h>

#include <algorithm>
#include <array>
#include <chrono>
#include <cstdlib>
#include <fstream>
#include <stdexcept>
#include <thread>
#include <vector>

#include "engine/draw/camera.h"
#include "engine/draw/canvas.h"
#include "engine/draw/fill_display.h"
#include "engine/draw/gl.h"
#include "engine/draw/material.h"
#include "engine/draw/pace.h"
#include "engine/draw/painting.h"
#include "engine/draw/picture.h"
#include "engine/draw/texture.h"
#include "engine/draw/texture_loader.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/objects/world.h"
#include "engine/services/log.h"

DESCRIBE(Screen) { c.Static("Samples", &Screen::Samples); }

namespace {

std::vector<std::filesystem::path> captures;
SDL_GLContext context = nullptr;
std::shared_ptr<Texture> own;  // the picture, when it is not drawn straight into the window
glm::ivec2 openedSize;         // of the window
glm::ivec2 formerSize;         // before it was full-screen
int drawnSamples = 1;          // of each pixel
Rect changes;                  // the part that differs from the last picture
bool isWindowLost = false;     // it may no longer have the last picture
bool wasWindowLost = false;    // the same, one picture earlier

bool HasDisplay() {
    const std::string_view driver = SDL_GetCurrentVideoDriver();
    return driver != "offscreen" && driver != "dummy";
}

// Without a display, SDL takes a driver that shows nothing. That is right only where somebody asked for it.
bool IsDriverAskedFor() {
    const char* const asked = SDL_GetHint(SDL_HINT_VIDEODRIVER);
    return asked && std::string_view(asked) == SDL_GetCurrentVideoDriver();
}

// When an X display goes away, its library calls exit while it holds its locks, and the threads that exit waits for may
// wait for those. So the program ends at once; what was stored last is whole.
void EndWithTheDisplay() {
    using Handler = int (*)(void* display);
    void* const x11 = dlopen("libX11.so.6", RTLD_LAZY | RTLD_NOLOAD);
    void* const setHandler = x11 ? dlsym(x11, "XSetIOErrorHandler") : nullptr;
    if (!setHandler) return;
    reinterpret_cast<Handler (*)(Handler)>(setHandler)([](void*) -> int {
        Log::Error("the display is gone");
        std::_Exit(1);
    });
}

// Hidden, covered or resized, the window may have lost its picture.
int HearWindow(void*, SDL_Event* event) {
    if (event->type == SDL_WINDOWEVENT) isWindowLost = true;
    return 0;  // which means nothing
}

bool HasGraphicsCard() {
    const std::string_view renderer = reinterpret_cast<const char*>(glGetString(GL_RENDERER));
    return std::ranges::none_of(std::array{"llvmpipe", "softpipe", "SwiftShader"},
                                [&](const char* software) { return renderer.find(software) != renderer.npos; });
}

// The window keeps its shape, and leaves room for its frame.
void FitToDisplay(int& width, int& height) {
    SDL_Rect room;
    if (SDL_GetDisplayUsableBounds(0, &room) != 0) return;
    constexpr int frame = 64;
    const double scale = std::min({1.0, double(room.w) / width, double(room.h - frame) / height});
    width = static_cast<int>(std::lround(width * scale));
    height = static_cast<int>(std::lround(height * scale));
}

std::vector<Ref<Camera>> CamerasInTurn() {
    std::vector<Ref<Camera>> cameras(Camera::Enabled().begin(), Camera::Enabled().end());
    std::ranges::sort(cameras, {}, [](const auto& camera) { return std::pair(camera->Depth, camera->Id()); });
    return cameras;
}

void TakeTurns(const std::vector<Ref<Camera>>& cameras, bool overCanvases, bool isDrawn) {
    for (const auto& camera : cameras) {
        // What an earlier one called may have switched it off.
        if (!camera || !camera->IsEnabled() || camera->OverCanvases != overCanvases) continue;
        const Pin pin(camera.Get());
        Guarded(*camera, [&] { camera->TakeTurn(isDrawn); });
    }
}

void StoreCaptures(Picture shot) {
    for (size_t i = 3; i < shot.pixels.size(); i += 4) shot.pixels[i] = 255;  // a window shows no alpha
    const std::string png = WritePng(shot);
    for (const auto& file : std::exchange(captures, {})) {
        std::ofstream stream(file, std::ios::binary);
        stream.write(png.data(), static_cast<std::streamsize>(png.size()));
        if (!stream) Log::Error("can't write {}", file.string());
    }
}

}  // namespace

void Screen::Start(const Options& options) {
    windowWidth = options.width;
    windowHeight = options.height;
    headless = options.headless;
    title = options.title;
    if (!headless) Open(options.fullScreen);
    Measure();
}

void Screen::Open(bool fullScreen) {
    const auto check = [](bool worked) {
        if (!worked) throw std::runtime_error(std::string("no window: ") + SDL_GetError());
    };
    if (headless) SDL_SetHintWithPriority(SDL_HINT_VIDEODRIVER, "offscreen", SDL_HINT_OVERRIDE);
    check(SDL_InitSubSystem(SDL_INIT_VIDEO) == 0);
    EndWithTheDisplay();
    SDL_StopTextInput();  // until a text is edited: an input method would take the keys that play
    if (!headless && !HasDisplay() && !IsDriverAskedFor()) {
        throw std::runtime_error("there is no display to open a window on; --headless runs without one");
    }
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_PROFILE_MASK, SDL_GL_CONTEXT_PROFILE_ES);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MAJOR_VERSION, 3);
    SDL_GL_SetAttribute(SDL_GL_CONTEXT_MINOR_VERSION, 0);
    SDL_GL_SetAttribute(SDL_GL_DEPTH_SIZE, 24);
    SDL_GL_SetAttribute(SDL_GL_STENCIL_SIZE, 8);
    if (HasDisplay()) FitToDisplay(windowWidth, windowHeight);
    const Uint32 flags = SDL_WINDOW_OPENGL | SDL_WINDOW_RESIZABLE | SDL_WINDOW_ALLOW_HIGHDPI |
                         (fullScreen ? SDL_WINDOW_FULLSCREEN_DESKTOP : 0);
    openedSize = formerSize = {windowWidth, windowHeight};
    window = SDL_CreateWindow(title.c_str(), SDL_WINDOWPOS_CENTERED, SDL_WINDOWPOS_CENTERED, windowWidth, windowHeight,
                              flags);
    check(window);
    if (fullScreen) FillDisplay(window);
    context = SDL_GL_CreateContext(window);
    check(context);
    if (!headless) TextureLoader::Start(window);
    SDL_AddEventWatch(HearWindow, nullptr);
    SDL_GL_SetSwapInterval(0);  // until the pace is kept
}

void Screen::Stop() {
    SDL_DelEventWatch(HearWindow, nullptr);
    Painting::Forget();
    own = nullptr;
    TextureLoader::Stop();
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

bool Screen::IsFullScreen() { return window && (SDL_GetWindowFlags(window) & SDL_WINDOW_FULLSCREEN) != 0; }

void Screen::SwitchFullScreen() {
    if (!window) return;
    if (IsFullScreen()) {
        SDL_SetWindowFullscreen(window, 0);
        LeaveDisplay(window, formerSize.x, formerSize.y);
    } else {
        formerSize = {windowWidth, windowHeight};
        SDL_SetWindowFullscreen(window, SDL_WINDOW_FULLSCREEN_DESKTOP);
        FillDisplay(window);
    }
}

void Screen::KeepPace() {
    using Clock = std::chrono::steady_clock;
    using Seconds = std::chrono::duration<double>;
    static Pace pace;
    static int swapInterval = 0;
    static bool isSynced = false;

    SDL_DisplayMode display{};
    if (window) SDL_GetCurrentDisplayMode(std::max(SDL_GetWindowDisplayIndex(window), 0), &display);
    const int rate = display.refresh_rate > 0 ? display.refresh_rate : 60;
    const int refreshes = Pace::Refreshes(rate, Time::TargetFrameRate());
    const int interval = verticalSync && !headless ? refreshes : 0;
    if (std::exchange(swapInterval, interval) != interval) {
        isSynced = SDL_GL_SetSwapInterval(interval) == 0 && interval > 0;
        Log::Info("display: {} Hz, {} for each picture{}", rate, refreshes, isSynced ? "" : ", by the clock");
    }
    // A synchronous display keeps the pace itself; where one only claims to, this still does. As its rate is known as a
    // whole number, the wait is a little shorter, never longer than the true time.
    const double length = refreshes / (rate + (isSynced ? 1.0 : 0.0));
    const double due = pace.NextPicture(Seconds(Clock::now().time_since_epoch()).count(), length);
    std::this_thread::sleep_until(Clock::time_point(std::chrono::duration_cast<Clock::duration>(Seconds(due))));
}

bool Screen::IsHidden() {
    return window && (SDL_GetWindowFlags(window) & (SDL_WINDOW_HIDDEN | SDL_WINDOW_MINIMIZED)) != 0;
}

void Screen::Capture(const std::filesystem::path& file) {
    captures.push_back(file);
    needed = true;
}

unsigned Screen::GlFramebuffer() { return own ? own->GlFramebuffer() : 0; }
unsigned Screen::GlResolved() { return own ? own->GlResolved() : 0; }

void Screen::Begin() {
    Measure();
    Canvas::FitAll();
}

void Screen::Draw() {
    const bool isDrawn = NeedsPicture();
    if (isDrawn) BeginPicture();
    const auto cameras = CamerasInTurn();
    TakeTurns(cameras, false, isDrawn);
    if (isDrawn) {
        glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
        Painting::Clear(SafeArea(), std::nullopt);
        Canvas::DrawAll(nullptr);
    }
    TakeTurns(cameras, true, isDrawn);
    drawn = isDrawn;
    if (!isDrawn) return;
    glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
    changes = Painting::End();
}

void Screen::BeginPicture() {
    if (!window) Open();
    const bool hasCard = HasGraphicsCard();
    const bool isAskedFor = std::exchange(needed, false);
    // The driver learns of a window's new size when it shows a picture, so the next one is whole, too. A graphics card
    // may have handed over what it drew last.
    const bool isLost = std::exchange(isWindowLost, false);
    if (std::exchange(wasWindowLost, isLost) || isLost || (hasCard && isAskedFor)) Painting::Forget();
    const int samples = Samples > 0 ? Samples : !headless && hasCard ? 4 : 1;
    const bool hasOthers = std::exchange(drawnSamples, samples) != samples;
    // A window that no display shows has no room for more than it was opened with.
    const bool hasRoom = !headless && (HasDisplay() || openedSize == glm::ivec2(windowWidth, windowHeight));
    if (hasRoom && samples == 1 && width == windowWidth && height == windowHeight) {
        if (std::exchange(own, nullptr)) Painting::Forget();
    } else if (!own || own->Size() != Size() || hasOthers) {
        own = Texture::ToDrawInto(width, height, {.samples = samples});
        Painting::Forget();
    }
    glBindFramebuffer(GL_FRAMEBUFFER, GlFramebuffer());
    Painting::Begin(Size(), !hasCard && samples == 1);  // the edges of a part would have other samples
    Painting::Clear(SafeArea(), Color::Black());
    Material::Global().Set("_Time", static_cast<float>(Time::Now()));
}

bool Screen::CopyPicture(std::shared_ptr<Texture>& into) {
    if (!drawn) return false;
    glBindFramebuffer(GL_FRAMEBUFFER, GlResolved());
    if (!into || into->Size() != Size()) into = Texture::ToDrawInto(width, height, {.hasDepth = false});
    into->CopyPicture({0, 0, float(width), float(height)});
    return true;
}

void Screen::Present() {
    Gl::DeletePending();
    if (!std::exchange(drawn, false)) return;
    Texture::ReleaseIdle();
    glBindFramebuffer(GL_FRAMEBUFFER, GlResolved());
    if (!captures.empty()) StoreCaptures(Gl::ReadPixels({0, 0, float(width), float(height)}));
    if (headless || changes == Rect()) return;
    if (own) {
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, 0);
        glBlitFramebuffer(0, 0, width, height, 0, 0, windowWidth, windowHeight, GL_COLOR_BUFFER_BIT, GL_LINEAR);
    }
    if (const GLenum error = glGetError()) Log::Error("drawing: error {:#x}", error);
    // While a part was drawn, the window may have got another size, and the rest is gone. The next picture is whole.
    SDL_PumpEvents();
    if (!isWindowLost || own || changes == SafeArea()) SDL_GL_SwapWindow(window);
}
