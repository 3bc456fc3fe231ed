#include "engine/draw/gl.h"

#include <mutex>
#include <utility>
#include <vector>

namespace {
std::mutex mutex;
std::vector<std::pair<Gl::Kind, GLuint>> pending;
}  // namespace

void Gl::DeleteLater(Kind kind, GLuint name) {
    if (name == 0) return;
    const std::lock_guard lock(mutex);
    pending.emplace_back(kind, name);
}

void Gl::DeletePending() {
    const std::lock_guard lock(mutex);
    for (const auto& [kind, name] : pending) {
        switch (kind) {
            case Kind::Texture: glDeleteTextures(1, &name); break;
            case Kind::Framebuffer: glDeleteFramebuffers(1, &name); break;
            case Kind::Renderbuffer: glDeleteRenderbuffers(1, &name); break;
            case Kind::Buffer: glDeleteBuffers(1, &name); break;
        }
    }
    pending.clear();
}
