#include "engine/draw/texture.h"

#include <algorithm>
#include <mutex>

#include "engine/draw/gl.h"
#include "engine/draw/screen.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(Texture) {
    c.Base<Asset>();
    c.Field("Filter", &Texture::Filter);
    c.Field("Wrap", &Texture::Wrap);
    c.Field("Mipmaps", &Texture::Mipmaps);
}

namespace {

constexpr int smallestLevel = 3;  // an eighth: atlases keep their pictures only so far apart

// Textures that came with content and were not uploaded yet.
struct Fresh {
    std::mutex mutex;
    std::vector<Texture*> textures;
};
Fresh& TheFresh() {
    static Fresh& fresh = *new Fresh();  // some textures go after everything else
    return fresh;
}

}  // namespace

Texture::~Texture() {
    {
        const std::lock_guard lock(TheFresh().mutex);
        std::erase(TheFresh().textures, this);
    }
    Gl::DeleteLater(Gl::Kind::Texture, texture);
    Gl::DeleteLater(Gl::Kind::Framebuffer, framebuffer);
    Gl::DeleteLater(Gl::Kind::Renderbuffer, depth);
}

std::shared_ptr<Texture> Texture::FromFile(std::string bytes, std::string name) {
    auto made = std::make_shared<Texture>();
    made->Name = std::move(name);
    const auto keep = std::make_shared<const std::string>(std::move(bytes));
    made->OnLoad({*keep, keep});
    return made;
}

std::shared_ptr<Texture> Texture::FromPixels(int width, int height, std::span<const std::uint8_t> pixels,
                                             Formats format) {
    auto made = std::make_shared<Texture>();
    made->SetPixels(width, height, pixels, format);
    return made;
}

std::shared_ptr<Texture> Texture::ToDrawInto(int width, int height) {
    auto made = std::make_shared<Texture>();
    made->width = width;
    made->height = height;
    made->isTarget = true;
    return made;
}

void Texture::OnLoad(AssetBytes bytes) {
    source = std::move(bytes);
    const PictureSize size = ReadPictureSize(source.view);
    width = size.width;
    height = size.height;
    if (Screen::IsHeadless()) return;  // it may never be drawn
    Decode();
    const std::lock_guard lock(TheFresh().mutex);
    TheFresh().textures.push_back(this);
}

void Texture::UploadNext() {
    auto& [mutex, textures] = TheFresh();
    const std::lock_guard lock(mutex);  // none may go meanwhile
    while (!textures.empty()) {
        Texture& next = *textures.back();
        textures.pop_back();
        if (!next.picture.pixels.empty()) return next.Upload();
    }
}

void Texture::Decode() {
    picture = ReadPicture(source.view);
    SpreadColors(picture);
}

void Texture::SetPixels(int newWidth, int newHeight, std::span<const std::uint8_t> pixels, Formats format) {
    width = newWidth;
    height = newHeight;
    source = {};
    parts.clear();
    picture = {width, height, static_cast<int>(format), {pixels.begin(), pixels.end()}};
    picture.pixels.resize(static_cast<size_t>(width) * height * picture.channels);
}

void Texture::SetPart(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels) {
    const int channels = static_cast<int>(pixels.size() / (static_cast<size_t>(partWidth) * partHeight));
    parts.push_back({x, y, {partWidth, partHeight, channels, {pixels.begin(), pixels.end()}}});
}

float Texture::AlphaAt(int x, int y) const {
    if (source.view.empty() || x < 0 || y < 0 || x >= width || y >= height) return 1;
    if (alpha.empty()) {
        const Picture whole = ReadPicture(source.view);
        alpha.resize(static_cast<size_t>(width) * height, 255);
        if (whole.channels == 4) {
            for (size_t i = 0; i < alpha.size(); ++i) alpha[i] = whole.pixels[i * 4 + 3];
        }
    }
    return static_cast<float>(alpha[static_cast<size_t>(y) * width + x]) / 255;
}

void Texture::Upload() {
    if (texture == 0) glGenTextures(1, &texture);
    glBindTexture(GL_TEXTURE_2D, texture);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    if (!picture.pixels.empty() || isTarget) {
        const GLint wrap = Wrap == Wraps::Repeat ? GL_REPEAT : GL_CLAMP_TO_EDGE;
        hasMipmaps = Mipmaps && !source.view.empty();
        // Before any pixels: it tells how much room they need.
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAX_LEVEL, hasMipmaps ? smallestLevel : 0);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MAG_FILTER, Filter == Filters::Smooth ? GL_LINEAR : GL_NEAREST);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_S, wrap);
        glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_WRAP_T, wrap);
        SetShrunk(isShrunk);
    }
    if (isTarget) glTexImage2D(GL_TEXTURE_2D, 0, GL_RGBA8, width, height, 0, GL_RGBA, GL_UNSIGNED_BYTE, nullptr);
    if (!picture.pixels.empty()) {
        const bool gray = picture.channels == 1;
        glTexImage2D(GL_TEXTURE_2D, 0, gray ? GL_R8 : GL_RGBA8, width, height, 0, gray ? GL_RED : GL_RGBA,
                     GL_UNSIGNED_BYTE, picture.pixels.data());
        if (gray) {
            glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_G, GL_RED);
            glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_SWIZZLE_B, GL_RED);
        }
        if (hasMipmaps) glGenerateMipmap(GL_TEXTURE_2D);
    }
    for (const auto& part : parts) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.picture.width, part.picture.height,
                        part.picture.channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, part.picture.pixels.data());
    }
    picture = {};
    parts = {};
}

void Texture::SetShrunk(bool shrunk) {
    const bool smooth = Filter == Filters::Smooth;
    const GLint filter = hasMipmaps && shrunk ? (smooth ? GL_LINEAR_MIPMAP_LINEAR : GL_NEAREST_MIPMAP_NEAREST)
                         : smooth             ? GL_LINEAR
                                              : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    isShrunk = shrunk;
}

void Texture::Bind(bool shrunk) {
    if (texture == 0 && picture.pixels.empty() && !source.view.empty()) {
        try {
            Decode();
        } catch (const std::exception& error) {
            Log::Error("{}: {}", Name, error.what());
            SetPixels(1, 1, {});
        }
    }
    if (!picture.pixels.empty() || !parts.empty() || (isTarget && texture == 0)) Upload();
    glBindTexture(GL_TEXTURE_2D, texture);
    if (hasMipmaps && shrunk != isShrunk) SetShrunk(shrunk);
}

unsigned Texture::GlFramebuffer() {
    if (texture == 0) Upload();
    if (framebuffer != 0) return framebuffer;
    glGenRenderbuffers(1, &depth);
    glBindRenderbuffer(GL_RENDERBUFFER, depth);
    glRenderbufferStorage(GL_RENDERBUFFER, GL_DEPTH24_STENCIL8, width, height);
    glGenFramebuffers(1, &framebuffer);
    glBindFramebuffer(GL_FRAMEBUFFER, framebuffer);
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, texture, 0);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, GL_DEPTH_STENCIL_ATTACHMENT, GL_RENDERBUFFER, depth);
    return framebuffer;
}

void Texture::CopyPicture(const Rect& pixels) {
    GLint current = 0;
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    const GLuint from = static_cast<GLuint>(current), to = GlFramebuffer();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    const glm::ivec2 low(glm::round(Vector2(pixels.x, pixels.y)));
    glBlitFramebuffer(low.x, low.y, low.x + width, low.y + height, 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, from);
}
