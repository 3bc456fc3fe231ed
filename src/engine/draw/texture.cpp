/*
 * Brings pictures to the device from three sources: files, pixels set at run time, and drawing. A
 * file's bytes are kept by OnLoad, decoded from Prepare on, and taken by Fetch or Await;
 * ReleaseIdle drops the device's copy again, after which the next Fetch starts over from the
 * bytes. Pixels set at run time stay in memory and go up in OnDevice once they have changed.
 * Textures to draw into get their storage and framebuffers at first use. ReleaseIdle has to run
 * after each picture, because it also renews the patience that Await spends.
 */
#include "engine/draw/texture.h"

#include <algorithm>
#include <mutex>
#include <vector>

#include "engine/draw/gl.h"
#include "engine/draw/screen.h"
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

// Nine color pictures of 2048 by 2048 with smaller versions just fit: each counts 22,369,621
// bytes, together 201,326,589 of 201,326,592.
constexpr size_t roomForFiles = 192 << 20;        // bytes on the device, beyond which idle ones go
constexpr std::uint64_t idleAfter = 120;          // frames
constexpr std::chrono::milliseconds patience(6);  // for all the textures of one picture together

std::uint64_t lastRelease = 0;
std::optional<std::chrono::steady_clock::time_point> patienceEnds;  // in this picture

// Those from files that are on the device, or on their way.
struct Loaded {
    std::mutex mutex;  // assets may go on any thread
    std::vector<Texture*> textures;
};
Loaded& TheLoaded() {
    static Loaded& loaded = *new Loaded();  // some textures go after everything else
    return loaded;
}

// One transparent pixel stands in for whatever isn't ready. The first call makes it on the device,
// so it needs a current context.
const std::shared_ptr<DeviceTexture>& ClearTexture() {
    static const Picture pixel{1, 1, 4, {0, 0, 0, 0}};
    static const auto& clear = *new auto(std::make_shared<DeviceTexture>(std::span(&pixel, 1), DeviceTexture::Look{}));
    return clear;  // for good
}

GLuint BindNewFramebuffer() {
    GLuint name = 0;
    glGenFramebuffers(1, &name);
    glBindFramebuffer(GL_FRAMEBUFFER, name);
    return name;
}

// Attaches to the framebuffer bound at the moment. Color and depth both pass through the same
// limit, so their sample counts agree, without which the framebuffer would be incomplete: 8 asked
// of a device that offers 4 gives 4 for both. One sample becomes 0, plain storage.
GLuint AttachNewRenderbuffer(GLenum attachment, GLenum format, int samples, int width, int height) {
    GLuint name = 0;
    GLint most = 0;
    glGetIntegerv(GL_MAX_SAMPLES, &most);
    glGenRenderbuffers(1, &name);
    glBindRenderbuffer(GL_RENDERBUFFER, name);
    glRenderbufferStorageMultisample(GL_RENDERBUFFER, samples > 1 ? std::min(samples, most) : 0, format, width, height);
    glFramebufferRenderbuffer(GL_FRAMEBUFFER, attachment, GL_RENDERBUFFER, name);
    return name;
}

}  // namespace

struct Texture::File {
    AssetBytes bytes;
    // Valid from Prepare until Take, whose get() uses it up.
    std::future<TextureLoader::Result> coming;
    std::vector<std::uint8_t> alpha;  // read when it is first asked for
};

// What is drawn into goes to buffers of the device.
struct Texture::Target {
    const Surface surface;
    GLuint framebuffer = 0, depth = 0;
    GLuint sampledFramebuffer = 0, sampledColor = 0;  // only with several samples

    ~Target() {
        Gl::DeleteLater(Gl::Kind::Framebuffer, framebuffer);
        Gl::DeleteLater(Gl::Kind::Framebuffer, sampledFramebuffer);
        Gl::DeleteLater(Gl::Kind::Renderbuffer, depth);
        Gl::DeleteLater(Gl::Kind::Renderbuffer, sampledColor);
    }

    void MakeFramebuffers(const Texture& of) {
        const Gl::KeptTarget kept;
        framebuffer = BindNewFramebuffer();
        glFramebufferTexture2D(GL_FRAMEBUFFER, GL_COLOR_ATTACHMENT0, GL_TEXTURE_2D, of.device->name, 0);
        // With several samples the second framebuffer stays bound, so the depth buffer below goes
        // to the one that is drawn into. The first then has color only, which is enough for
        // GlResolved.
        if (surface.samples > 1) {
            sampledFramebuffer = BindNewFramebuffer();
            const GLenum format = surface.shortColor ? GL_RGB565 : GL_RGBA8;
            sampledColor = AttachNewRenderbuffer(GL_COLOR_ATTACHMENT0, format, surface.samples, of.width, of.height);
        }
        if (!surface.hasDepth) return;
        depth = AttachNewRenderbuffer(GL_DEPTH_STENCIL_ATTACHMENT, GL_DEPTH24_STENCIL8, surface.samples, of.width,
                                      of.height);
    }
};

Texture::Texture() = default;

Texture::~Texture() {
    // ReleaseIdle walks plain pointers, so a texture has to leave the list, under the lock, before
    // it is gone.
    const std::lock_guard lock(TheLoaded().mutex);
    std::erase(TheLoaded().textures, this);
}

std::shared_ptr<Texture> Texture::FromFile(std::string bytes, std::string name) {
    auto made = std::make_shared<Texture>();
    made->Name = std::move(name);
    // The view points into this shared string, and the bytes carry its owner along, so a decoding
    // under way can outlast the texture.
    const auto keep = std::make_shared<const std::string>(std::move(bytes));
    made->OnLoad({*keep, keep, "picture"});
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
    made->width = width;
    made->height = height;
    made->target.reset(new Target{surface});
    made->state = width > 0 && height > 0 ? State::Ready : State::Absent;
    return made;
}

// ---- from a file

void Texture::OnLoad(AssetBytes bytes) {
    // Only the size is read now, so layouts know it before anything is decoded. If reading raises
    // an error, the texture is left as it was.
    const PictureSize size = ReadPictureSize(bytes.view);
    width = size.width;
    height = size.height;
    file.reset(new File{std::move(bytes), {}, {}});
}

void Texture::Prepare() {
    // Only Absent starts a decoding, so a damaged file isn't tried again and one on its way isn't
    // begun twice. Filter, wrap and mipmaps are read here; changing them later has no effect on
    // what is already coming.
    if (!file || state != State::Absent) return;
    state = State::Coming;
    file->coming = TextureLoader::Begin(file->bytes, {Filter == Filters::Smooth, Wrap == Wraps::Repeat, Mipmaps});
    const std::lock_guard lock(TheLoaded().mutex);
    TheLoaded().textures.push_back(this);
}

bool Texture::Fetch() {
    using namespace std::chrono_literals;
    lastShown = Time::Frame();
    Prepare();
    if (state != State::Coming || !Screen::Window()) return IsReady();  // the first picture opens the device
    // A deferred future, as the loader gives without its threads, reports neither timeout nor
    // ready. It goes to Take, which decodes and uploads right here.
    file->coming.wait_for(0s) == std::future_status::timeout ? TextureLoader::Hurry(file->bytes) : Take();
    return IsReady();
}

bool Texture::Await() {
    // True means that waiting brings nothing more, not that there is a picture: a damaged file
    // also ends here.
    if (Fetch() || state != State::Coming) return true;
    // The first texture that has to wait starts the clock for the others. If it takes 4 of the 6
    // milliseconds, 2 are left for the next; after that only those already done are taken.
    if (!patienceEnds) patienceEnds = std::chrono::steady_clock::now() + patience;
    if (file->coming.wait_until(*patienceEnds) == std::future_status::timeout) return false;
    Take();
    return true;
}

void Texture::Take() {
    try {
        // Errors from decoding are raised again here. Either way the state leaves Coming, so get()
        // isn't called on a used-up future.
        device = file->coming.get();
        state = State::Ready;
    } catch (const std::exception& error) {
        state = State::Damaged;
        Log::Error("{}: {}: {}", file->bytes.origin, Name, error.what());
    }
}

void Texture::ReleaseIdle() {
    // Before the early return below, since every picture gets new patience, while idle textures
    // are looked for only every 120 frames.
    patienceEnds.reset();
    const std::uint64_t now = Time::Frame();
    if (now < lastRelease + idleAfter) return;
    lastRelease = now;
    auto& [mutex, textures] = TheLoaded();
    const std::lock_guard lock(mutex);
    // Also what was prepared and never shown takes room. It has the same time to be of use.
    std::erase_if(textures, [now](Texture* texture) {
        using namespace std::chrono_literals;
        // Deferred loads are not ready in this sense and stay untouched until they are shown.
        if (texture->file && texture->state == State::Coming &&
            texture->file->coming.wait_for(0s) == std::future_status::ready) {
            texture->lastShown = now;
            texture->Take();
        }
        // SetPixels takes the file away, and a damaged one holds nothing on the device; neither
        // needs watching any longer.
        return !texture->file || texture->state == State::Damaged;
    });
    // Latest first, so the room goes to what was shown last. With 100, 80 and 50 MiB the sums are
    // 100, 180 and 230: the third is beyond 192 and goes, if it wasn't shown for 120 frames.
    std::ranges::sort(textures, std::greater(), &Texture::lastShown);
    size_t bytes = 0;
    std::erase_if(textures, [&](Texture* texture) {
        if (texture->device) bytes += texture->device->bytes;
        if (bytes <= roomForFiles || texture->lastShown + idleAfter > now) return false;
        // Only this share is given up; whoever else holds the device's texture keeps it alive.
        texture->device = nullptr;
        texture->state = State::Absent;
        return true;
    });
}

float Texture::AlphaAt(int x, int y) const {
    if (!file || state == State::Damaged || x < 0 || y < 0 || x >= width || y >= height) return 1;
    auto& alpha = file->alpha;
    // Reads the file itself, whatever the device has. Should that raise an error, the 255s stay
    // and later calls find all solid. In a picture 10 wide, the pixel at 2, 1 is number 12, its
    // alpha byte 51.
    if (alpha.empty()) {
        alpha.resize(static_cast<size_t>(width) * height, 255);  // first: a damaged file is read only once
        const Picture whole = ReadPicture(file->bytes.view);
        if (whole.channels == 4) {
            for (size_t i = 0; i < alpha.size(); ++i) alpha[i] = whole.pixels[i * 4 + 3];
        }
    }
    return static_cast<float>(alpha[static_cast<size_t>(y) * width + x]) / 255;
}

// ---- made at run time

void Texture::SetPixels(int newWidth, int newHeight, std::span<const std::uint8_t> pixels, Formats format) {
    width = newWidth;
    height = newHeight;
    // From now on it counts as made at run time: ReleaseIdle forgets it, and AlphaAt finds it
    // solid.
    file = nullptr;
    picture.width = width;
    picture.height = height;
    picture.channels = static_cast<int>(format);
    picture.pixels.assign(pixels.begin(), pixels.end());  // a film's always have the same room
    // Too few bytes are filled up with zeros, too many cut off. A size of 0 leaves none, which
    // makes the texture Absent and so clear.
    picture.pixels.resize(static_cast<size_t>(width) * height * picture.channels);
    state = picture.pixels.empty() ? State::Absent : State::Ready;
    isChanged = true;
}

void Texture::SetPart(int x, int y, int partWidth, int partHeight, std::span<const std::uint8_t> pixels) {
    // The part has to lie within the picture, with its rows tightly packed. In a color picture 100
    // wide, the third row of a part at 10, 5 begins at byte (7 * 100 + 10) * 4 = 2840.
    const size_t row = static_cast<size_t>(partWidth) * picture.channels;
    for (int i = 0; i < partHeight; ++i) {
        const size_t to = (static_cast<size_t>(y + i) * width + x) * picture.channels;
        std::ranges::copy(pixels.subspan(i * row, row), picture.pixels.begin() + static_cast<std::ptrdiff_t>(to));
    }
    isChanged = true;
}

void Texture::Upload() {
    isChanged = false;
    // Overwrites in place only while nobody else holds the device's texture, because they are
    // promised the picture as it was. Otherwise, or when the size or format differs, a new one is
    // made.
    if (device && device.use_count() == 1 && device->Replace(picture)) return;
    DeviceTexture::Look look{.smooth = Filter == Filters::Smooth, .repeats = Wrap == Wraps::Repeat};
    look.shortColor = target && target->surface.shortColor;
    look.likeWindow = target && target->surface.likeWindow;
    // Without pixels only storage is made, for drawing into.
    const Picture room{width, height, 4, {}};
    device = std::make_shared<DeviceTexture>(std::span(picture.pixels.empty() ? &room : &picture, 1), look);
}

const std::shared_ptr<DeviceTexture>& Texture::OnDevice() {
    Await();
    if (!IsReady()) return ClearTexture();
    if (!device || isChanged) Upload();
    return device;
}

// ---- to draw into

unsigned Texture::GlFramebuffer() {
    if (!device) Upload();
    // Whoever asks for the framebuffer is about to change the pixels, so the look is renewed as it
    // is after Replace.
    device->look = NewFingerprint();
    if (target->framebuffer == 0) target->MakeFramebuffers(*this);
    return target->sampledFramebuffer != 0 ? target->sampledFramebuffer : target->framebuffer;
}

unsigned Texture::GlResolved() {
    // Asking through GlFramebuffer also makes what is missing. With one sample the two are the
    // same and nothing needs copying.
    if (GlFramebuffer() == target->framebuffer) return target->framebuffer;
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_READ_FRAMEBUFFER, target->sampledFramebuffer);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, target->framebuffer);
    glBlitFramebuffer(0, 0, width, height, 0, 0, width, height, GL_COLOR_BUFFER_BIT, GL_NEAREST);
    return target->framebuffer;
}

void Texture::CopyPicture(const Rect& pixels) {
    GLint current = 0;
    // Asked first, because GlFramebuffer may bind others while making its own.
    glGetIntegerv(GL_FRAMEBUFFER_BINDING, &current);
    const GLuint from = static_cast<GLuint>(current), to = GlFramebuffer();
    glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
    glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
    // Only the corner of the rectangle counts, rounded to whole pixels; the size copied is the
    // texture's own, so nothing is scaled.
    const glm::ivec2 low(glm::round(Vector2(pixels.x, pixels.y)));
    glBlitFramebuffer(low.x, low.y, low.x + width, low.y + height, 0, 0, width, height, GL_COLOR_BUFFER_BIT,
                      GL_NEAREST);
    glBindFramebuffer(GL_FRAMEBUFFER, from);
}
