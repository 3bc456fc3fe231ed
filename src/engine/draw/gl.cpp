/*
 * Queues GL names for deletion, sets viewport and scissor from rectangles of floats, reads pixels
 * back and restores the drawing target. DeleteLater only adds to a list under a mutex, while
 * DeletePending makes the GL calls and so needs the thread that has the context. Rectangles all go
 * through Whole, so equal ones land on the same pixels.
 */
#include "engine/draw/gl.h"

#include <algorithm>
#include <chrono>
#include <mutex>
#include <utility>
#include <vector>

namespace {

std::mutex mutex;
auto& pending = *new std::vector<std::pair<Gl::Kind, GLuint>>;  // some textures go after everything else

// Sizes below zero become 0, since GL refuses negative ones with an error.
glm::ivec4 Whole(const Rect& pixels) {
    return glm::round(Vector4(pixels.x, pixels.y, std::max(pixels.width, 0.0f), std::max(pixels.height, 0.0f)));
}

}  // namespace

void Gl::DeleteLater(Kind kind, GLuint name) {
    // GL gives no object the name 0; it stands here for something that was not created.
    if (name == 0) return;
    const std::lock_guard lock(mutex);
    pending.emplace_back(kind, name);
}

void Gl::DeletePending() {
    using Clock = std::chrono::steady_clock;
    const std::lock_guard lock(mutex);
    // A large texture takes a millisecond, and with a screen go many: each frame has time for a few.
    const auto end = Clock::now() + std::chrono::milliseconds(1);
    // The newest go first and the rest wait for the next call. The clock is read before each
    // deletion, so a slow one can overrun the limit. The pop comes after the switch, which still
    // refers to the last entry.
    for (; !pending.empty() && Clock::now() < end; pending.pop_back()) {
        const auto& [kind, name] = pending.back();
        switch (kind) {
            case Kind::Texture: glDeleteTextures(1, &name); break;
            case Kind::Framebuffer: glDeleteFramebuffers(1, &name); break;
            case Kind::Renderbuffer: glDeleteRenderbuffers(1, &name); break;
            case Kind::Buffer: glDeleteBuffers(1, &name); break;
        }
    }
}

void Gl::SetViewport(const Rect& pixels) {
    const glm::ivec4 whole = Whole(pixels);
    glViewport(whole.x, whole.y, whole.z, whole.w);
}

void Gl::SetScissor(const Rect& pixels) {
    const glm::ivec4 whole = Whole(pixels);
    glEnable(GL_SCISSOR_TEST);
    glScissor(whole.x, whole.y, whole.z, whole.w);
}

Picture Gl::ReadPixels(const Rect& pixels) {
    const glm::ivec4 whole = Whole(pixels);
    // With four bytes to a pixel, rows fit GL's default alignment without padding. The first row
    // is the lowest.
    Picture picture{whole.z, whole.w, 4, std::vector<std::uint8_t>(static_cast<size_t>(whole.z) * whole.w * 4)};
    glReadPixels(whole.x, whole.y, whole.z, whole.w, GL_RGBA, GL_UNSIGNED_BYTE, picture.pixels.data());
    return picture;
}

// Only the framebuffer and the viewport are kept, not the scissor.
Gl::KeptTarget::KeptTarget() {
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &framebuffer);
    glGetIntegerv(GL_VIEWPORT, viewport);
}

Gl::KeptTarget::~KeptTarget() {
    glBindFramebuffer(GL_FRAMEBUFFER, static_cast<GLuint>(framebuffer));
    glViewport(viewport[0], viewport[1], viewport[2], viewport[3]);
}
