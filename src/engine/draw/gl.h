// What the drawing sources need of OpenGL ES.
#pragma once

#include <GLES3/gl3.h>

#include "engine/draw/picture.h"
#include "engine/objects/math.h"

namespace Gl {

enum class Kind { Texture, Framebuffer, Renderbuffer, Buffer };

// Assets may go on any thread; what they had drawn with goes on the main thread, at the ends of frames.
void DeleteLater(Kind kind, GLuint name);
void DeletePending();

// Of what is being drawn into.
void SetViewport(const Rect& pixels);
void SetScissor(const Rect& pixels);
Picture ReadPixels(const Rect& pixels);

// When this goes, drawing goes on where it went before.
class KeptTarget {
public:
    KeptTarget();
    ~KeptTarget();
    KeptTarget(const KeptTarget&) = delete;

private:
    GLint framebuffer = 0, viewport[4] = {};
};

}  // namespace Gl
