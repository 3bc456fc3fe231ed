// What the drawing sources need of OpenGL ES.
#pragma once

#include <GLES3/gl3.h>

namespace Gl {

enum class Kind { Texture, Framebuffer, Renderbuffer, Buffer };

// Assets may go on any thread; what they had drawn with goes on the main thread, at the end of a frame.
void DeleteLater(Kind kind, GLuint name);
void DeletePending();

}  // namespace Gl
