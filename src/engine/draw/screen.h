// The window with its picture, or, without a display, the picture alone.
//
// The picture has the window's shape and as many pixels. A lower height may be chosen for it: it is then drawn small
// and shown enlarged. Points on the screen are pixels of the picture; the origin is the lower left corner.
#pragma once

#include <filesystem>
#include <memory>
#include <string>

#include "engine/objects/math.h"

struct SDL_Window;
class Texture;

class Screen {
public:
    struct Options {
        std::string title = "skarnholt";
        int width = 1920, height = 1080;
        bool fullScreen = false;
        bool headless = false;
    };
    // Opens the window. Without this call the screen has its usual size, and only what somebody asks for is drawn.
    static void Start(const Options& options);
    static void Stop();

    // Of the picture.
    static int Width() { return width; }
    static int Height() { return height; }
    static Vector2 Size() { return {width, height}; }
    static Rect SafeArea() { return {0, 0, float(width), float(height)}; }
    static bool IsFullScreen();
    static void SwitchFullScreen();                    // and back to the size from before
    static void SetHeight(int height);                 // of the picture; 0 is the window's own, and it never has more
    static void SetWindowSize(int width, int height);  // in full screen the display keeps its own
    static void SetVerticalSync(bool on) { verticalSync = on; }
    static bool IsHeadless() { return headless; }
    static SDL_Window* Window() { return window; }  // without a display none until the first picture

    // Of each pixel; several smooth the outlines. 0 takes four where a graphics card draws into a window: in software a
    // frame would take half as long again.
    static inline int Samples = 0;

    // Waits until the next picture is due. To be called right before it is shown: so all come evenly, however long each
    // takes to be drawn.
    static void KeepPace();

    // A frame that nobody will look at has no picture: of a hidden window, or without a display, only those have that
    // somebody asked for. The Painting decides how much of one is drawn.
    static bool NeedsPicture() { return needed || !(headless || IsHidden()); }
    static void NeedPicture() { needed = true; }  // of this frame, or of the next when this one is drawn already
    // Stores the next picture that is drawn as PNG, at the end of its frame.
    static void Capture(const std::filesystem::path& file);
    // At the end of a frame: copies its picture, if it has one. The texture is made anew when its size does not fit.
    static bool CopyPicture(std::shared_ptr<Texture>& into);
    static unsigned GlFramebuffer();  // what the picture is drawn into
    static unsigned GlResolved();     // to read it from

    // In each frame, in this order.
    static void Begin();
    static void Draw();
    static void Present();

private:
    static void Open(bool fullScreen = false);
    static void Measure();
    static bool IsHidden();
    static void BeginPicture();

    static inline SDL_Window* window = nullptr;
    static inline std::string title;
    static inline int width = 1920, height = 1080, windowWidth = 1920, windowHeight = 1080;
    static inline int chosenHeight = 0;
    static inline bool headless = true, needed = false, drawn = false;
    static inline bool verticalSync = true;
};
