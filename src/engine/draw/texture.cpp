#include "engine/draw/texture.h"

#include <algorithm>
#include <mutex>

#include "engine/draw/gl.h"
#include "engine/draw/texture_loader.h"
#include "engine/objects/time.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(Texture) {
    c.Base<Asset>();
    c.Field("Filter", &Texture::Filter);
    c.Field("Wrap", &Texture::Wrap);
    c.Field("Mipmaps", &Texture::Mipmaps);
}

namespace {

constexpr size_t roomForFiles = 192 << 20;  // bytes on the device, beyond which idle ones go
constexpr std::uint64_t idleAfter = 120;    // frames
constexpr std::chrono::milliseconds patience(6);  // for all the textures of one picture together

std::uint64_t lastRelease = 0;
std::optional<std::chrono::steady_clock::time_point> patienceEnds;  // in this picture

// Textures from files that are on the device.
struct Loaded {
    std::mutex mutex;  // assets may go on any thread
    std::vector<Texture*> textures;
};
Loaded& TheLoaded() {
    static Loaded& loaded = *new Loaded();  // some textures go after everything else
    return loaded;
}

DeviceTexture::Look LookOf(const Texture& texture, bool hasMipmaps) {
    return {texture.Filter == Texture::Filters::Smooth, texture.Wrap == Texture::Wraps::Repeat, hasMipmaps};
}

unsigned ClearTexture() {
    static const auto& clear = *new DeviceTexture({1, 1, 4, {0, 0, 0, 0}}, {});
    return clear.name;
}

GLuint BindNewFramebuffer() {
    GLuint name = 0;
    glGenFramebuffers(1, &name);
    glBindFramebuffer(GL_FRAMEBUFFER, name);
    return name;
}

GLuint AttachNewRenderbuffer(GLenum attachment, GLenum format, int samples, int width, int height) {
    GLuint name = 0;
    glGenRenderbuffers(1, &name);
    glBindRenderbuffer(GL_RENDERBUFFER, name);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? samples : 0, format, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, name);
    return name;
}

}  // namespace

Texture::Texture() = default;

Texture::~Texture() {
    {
        const std::lock_guard lock(TheLoaded().mutex);
        std::erase(TheLoaded().textures, this);
    }
    Gl::DeleteLater(Gl::Kind::Framebuffer, framebuffer);
    Gl::DeleteLater(Gl::Kind::Framebuffer, sampledFramebuffer);
    Gl::DeleteLater(Gl::Kind::Renderbuffer, depth);
    Gl::DeleteLater(Gl::Kind::Renderbuffer, sampledColor);
}

std::shared_ptr<Texture> Texture::FromFile(std::string bytes, std::string name) {
    auto made = std::make_shared<Texture>();
    made->Name = std::move(name);
    const auto keep = std::make_shared<const std::string>(std::move(bytes));
    made->OnLoad({*keep, keep});
    made->Prepare();
    return made;
}

std::shared_ptr<Texture> Texture::FromPixels(int width, int height, std::span<const std::uint8_t> pixels,
                                             Formats format) {
    auto made = std::make_shared<Texture>();
    made->SetPixels(width, height, pixels, format);
    return made;
}

std::shared_ptr<Texture> Texture::ToDrawInto(int width, int height) { return ToDrawInto(width, height, {}); }

std::shared_ptr<Texture> Texture::ToDrawInto(int width, int height, Surface surface) {
    auto made = std::make_shared<Texture>();
    made->surface = surface;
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
}

void Texture::Prepare() {
    if (TextureLoader::IsRunning() && !source.view.empty() && !device && !loading.valid()) BeginLoad();
}

void Texture::BeginLoad() {
    hasMipmaps = Mipmaps;
    const auto look = LookOf(*this, hasMipmaps);
    loading = TextureLoader::IsRunning() ? TextureLoader::Begin(source, look)
                                         : std::async(std::launch::deferred, TextureLoader::LoadHere, source, look);
}

void Texture::TakeLoaded() {
    if (!loading.valid()) BeginLoad();
    if (!patienceEnds) patienceEnds = std::chrono::steady_clock::now() + patience;
    if (loading.wait_until(*patienceEnds) == std::future_status::timeout) return;
    try {
        device = loading.get();
        isShrunk = false;
        const std::lock_guard lock(TheLoaded().mutex);
        TheLoaded().textures.push_back(this);
    } catch (const std::exception& error) {
        Log::Error("{}: {}", Name, error.what());
        SetPixels(1, 1, {});
    }
}

void Texture::ReleaseIdle() {
    patienceEnds.reset();
    const std::uint64_t now = Time::Frame();
    if (now < lastRelease + idleAfter) return;
    lastRelease = now;
    auto& [mutex, textures] = TheLoaded();
    const std::lock_guard lock(mutex);
    std::erase_if(textures, [](const Texture* texture) { return texture->source.view.empty(); });
    std::ranges::sort(textures, std::greater(), &Texture::lastDrawn);
    size_t bytes = 0;
    std::erase_if(textures, [&](Texture* texture) {
        bytes += texture->device->bytes;
        if (bytes <= roomForFiles || texture->lastDrawn + idleAfter > now) return false;
        texture->device = nullptr;
        return true;
    });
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

// What was set at run time.
void Texture::Upload() {
    if (!picture.pixels.empty() || !device) {
        if (picture.pixels.empty()) picture = {width, height};
        hasMipmaps = false;
        auto look = LookOf(*this, hasMipmaps);
        look.shortColor = surface.shortColor;
        device = std::make_unique<DeviceTexture>(picture, look);
    }
    glBindTexture(GL_TEXTURE_2D, device->name);
    glPixelStorei(GL_UNPACK_ALIGNMENT, 1);
    for (const auto& part : parts) {
        glTexSubImage2D(GL_TEXTURE_2D, 0, part.x, part.y, part.picture.width, part.picture.height,
                        part.picture.channels == 1 ? GL_RED : GL_RGBA, GL_UNSIGNED_BYTE, part.picture.pixels.data());
    }
    picture = {};
    parts = {};
}

void Texture::SetShrunk(bool shrunk) {
    const bool smooth = Filter == Filters::Smooth;
    // One version at a time: mixing two costs a fifth of the board's frame where no graphics card draws.
    const GLint filter = hasMipmaps && shrunk ? (smooth ? GL_LINEAR_MIPMAP_NEAREST : GL_NEAREST_MIPMAP_NEAREST)
                         : smooth             ? GL_LINEAR
                                              : GL_NEAREST;
    glTexParameteri(GL_TEXTURE_2D, GL_TEXTURE_MIN_FILTER, filter);
    isShrunk = shrunk;
}

void Texture::Bind(bool shrunk) {
    lastDrawn = Time::Frame();
    if (!device && !source.view.empty()) TakeLoaded();
    if (!device && !source.view.empty()) return glBindTexture(GL_TEXTURE_2D, ClearTexture());
    if (!device || !picture.pixels.empty() || !parts.empty()) Upload();
    glBindTexture(GL_TEXTURE_2D, device->name);
    if (hasMipmaps && shrunk != isShrunk) SetShrunk(shrunk);
}

void Texture::MakeFramebuffers() {
    if (!device) Upload();
    const Gl::KeptTarget kept;
    framebuffer = BindNewFramebuffer();
    glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, device->name, 0);
    if (surface.samples > 1) {
        sampledFramebuffer = BindNewFramebuffer();
        const GLenum format = surface.shortColor ? GL_RGB565 : GL_RGBA8;
        sampledColor = AttachNewRenderbuffer(GL_COLOR_ATTACHMENT0, format, surface.samples, width, height);
    }
    if (!surface.hasDepth) return;
    depth = AttachNewRenderbuffer(GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, surface.samples, width, height);
}

unsigned Texture::GlFramebuffer() {
    if (framebuffer == 0) MakeFramebuffers();
    return sampledFramebuffer != 0 ? sampledFramebuffer : framebuffer;
}

unsigned Texture::GlResolved() {
    if (GlFramebuffer() == framebuffer) return framebuffer;
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, sampledFramebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, framebuffer);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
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
