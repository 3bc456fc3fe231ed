#include "engine/draw/painting.h"

#include <algorithm>
#include <deque>

#include "engine/draw/gl.h"
#include "engine/draw/screen.h"
#include "engine/draw/texture.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(Painting) { c.Static("Way", &Painting::Way); }

namespace {

Rect whole;  // picture
bool inParts = false;

// ---- what has changed

class Fields {
public:
    void Begin(glm::ivec2 pixels) {
        count = (pixels + side - 1) / side;
        looks.assign(static_cast<size_t>(count.x) * count.y, 0);
    }
    void Add(const Rect& pixels, Fingerprint look) {
        const Rect shown = Common(whole, pixels);  // in this order a place that is no number is everywhere
        if (shown.width <= 0 || shown.height <= 0) return;
        const glm::ivec2 low = glm::ivec2(shown.x, shown.y) / side;
        const glm::ivec2 high = (glm::ivec2(shown.XMax(), shown.YMax()) - 1) / side;
        for (int y = low.y; y <= high.y; ++y) {
            for (int x = low.x; x <= high.x; ++x) At(x, y) = Chain(At(x, y), look);
        }
    }
    // The pixels around all fields that differ.
    Rect Changes(Fields& last) {
        glm::ivec2 low = count, high(0);
        if (last.count != count) return whole;
        for (int y = 0; y < count.y; ++y) {
            for (int x = 0; x < count.x; ++x) {
                if (At(x, y) == last.At(x, y)) continue;
                low = glm::min(low, {x, y});
                high = glm::max(high, {x + 1, y + 1});
            }
        }
        if (high.x == 0) return {};
        const Vector2 from = low * side, size = (high - low) * side;
        return Common({from.x, from.y, size.x, size.y}, whole);
    }

private:
    static constexpr int side = 32;

    Fingerprint& At(int x, int y) { return looks[static_cast<size_t>(y) * count.x + x]; }

    glm::ivec2 count{0};
    std::vector<Fingerprint> looks;
};

Fields fields, lastFields;

// ---- what stands still at the beginning

// The picture as it is after some of its calls. In memory a window's rows run from the top down, unlike a texture's:
// when they keep their order there, they are copied in a twentieth of the time.
class Beginning {
public:
    Fingerprint Look() const { return look; }

    void Keep(Fingerprint newLook) {
        const bool ofWindow = Screen::GlFramebuffer() == 0;
        if (!copy || copy->Size() != whole.Size() || isUpsideDown != ofWindow) {
            copy = Texture::ToDrawInto(int(whole.width), int(whole.height), {.likeWindow = ofWindow});
            isUpsideDown = ofWindow;
        }
        Copy(Screen::GlFramebuffer(), copy->GlFramebuffer());
        look = glGetError() == GL_NO_ERROR ? newLook : 0;  // a window's depth may have another form
    }
    void PutBack() const { Copy(copy->GlFramebuffer(), Screen::GlFramebuffer()); }

private:
    void Copy(unsigned from, unsigned to) const {
        const int width = int(whole.width), height = int(whole.height);
        glBindFramebuffer(GL_READ_FRAMEBUFFER, from);
        glBindFramebuffer(GL_DRAW_FRAMEBUFFER, to);
        glBlitFramebuffer(0, 0, width, height, 0, isUpsideDown ? height : 0, width, isUpsideDown ? 0 : height,
                          GL_COLOR_BUFFER_BIT | GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT, GL_NEAREST);
        glBindFramebuffer(GL_FRAMEBUFFER, Screen::GlFramebuffer());
    }

    Fingerprint look = 0;
    std::shared_ptr<Texture> copy;
    bool isUpsideDown = false;
};

Beginning beginning;

// ---- drawing

// A clearing or a list.
struct Layer {
    GLbitfield clears = 0;
    Color background;
    Rect pixels;
    DrawList list;

    size_t CallCount() const { return clears ? 1 : list.CallCount(); }
    Fingerprint LookOfCall(size_t i) const {
        if (!clears) return list.LookOfCall(i);
        return Chain(Chain(FingerprintOf(pixels), FingerprintOf(background)), clears);
    }
    void Draw(const std::optional<Rect>& within, size_t first = 0, size_t last = SIZE_MAX) const {
        if (!clears) return list.Draw(within, first, last);
        Gl::SetScissor(within ? Common(pixels, *within) : pixels);
        glClearColor(background.r, background.g, background.b, background.a);
        glClear(clears);
        glDisable(GL_SCISSOR_TEST);
    }
};
std::deque<Layer> layers;  // which keep their memory
size_t layerCount = 0;     // in this picture
size_t drawnLayers = 0;    // of them
bool wasRead = false;      // before it was complete

Layer& AddLayer() {
    if (layerCount == layers.size()) layers.emplace_back();
    layers[layerCount].clears = 0;
    return layers[layerCount++];
}

// Of pictures that are drawn whole: how each looks after each of its calls.
std::vector<Fingerprint> course, lastCourse;

// Some of the calls that wait, counted from the first of the picture.
void DrawCalls(size_t from, size_t to, size_t waiting) {
    for (size_t i = drawnLayers; i < layerCount; ++i) {
        const size_t next = waiting + layers[i].CallCount();
        if (from < next && waiting < to) {
            layers[i].Draw({}, std::max(from, waiting) - waiting, std::min(to, next) - waiting);
        }
        waiting = next;
    }
}

int timesStill = 0;  // so many pictures in a row have had the same part that stands still

// Whether the part that stands still ends there for the eighth time.
bool IsSettled(size_t still) {
    static size_t last = 0;
    timesStill = std::exchange(last, still) == still ? timesStill + 1 : 1;
    return timesStill == 8;
}

// All that waits, but for what stands still.
void DrawWhole() {
    constexpr size_t worthCopying = 8;  // calls
    const size_t waiting = course.size();
    size_t from = waiting;
    for (size_t i = drawnLayers; i < layerCount; ++i) {
        for (size_t call = 0; call < layers[i].CallCount(); ++call) {
            course.push_back(Chain(course.empty() ? 0 : course.back(), layers[i].LookOfCall(call)));
            if (course.back() == beginning.Look()) from = course.size();
        }
    }
    if (from > waiting) beginning.PutBack();
    const auto still = size_t(std::ranges::mismatch(course, lastCourse).in1 - course.begin());
    if (IsSettled(still) && still >= from + worthCopying) {
        DrawCalls(from, still, waiting);
        beginning.Keep(course[still - 1]);
        from = still;
    }
    DrawCalls(from, course.size(), waiting);
}

void DrawWaiting(const std::optional<Rect>& within) {
    if (inParts && !within) {
        DrawWhole();
    } else {
        for (size_t i = drawnLayers; i < layerCount; ++i) layers[i].Draw(within);
    }
    drawnLayers = layerCount;
}

bool IsElsewhere() {
    GLint target = 0;
    glGetIntegerv(GL_DRAW_FRAMEBUFFER_BINDING, &target);
    return static_cast<GLuint>(target) != Screen::GlFramebuffer();
}

// The picture is complete: is it the same as if all of it had been drawn anew?
void Prove() {
    const auto read = [] {
        const Gl::KeptTarget kept;
        glBindFramebuffer(GL_FRAMEBUFFER, Screen::GlResolved());
        return Gl::ReadPixels(whole);
    };
    const Picture drawn = read();
    for (size_t i = 0; i < layerCount; ++i) layers[i].Draw({});
    const Picture anew = read();
    const auto [one, other] = std::ranges::mismatch(drawn.pixels, anew.pixels);
    if (one == drawn.pixels.end()) return;
    const auto pixel = (one - drawn.pixels.begin()) / 4;
    Log::Error("the picture differs from one that is drawn whole, first at {}, {}", pixel % drawn.width,
               pixel / drawn.width);
}

}  // namespace

void Painting::Begin(Vector2 size, bool newInParts) {
    if (std::exchange(layerCount, 0) > 0) Forget();  // an error has ended the last one
    drawnLayers = 0;
    whole = {0, 0, size.x, size.y};
    inParts = newInParts && Way != Ways::Whole;
    wasRead = false;
    if (!course.empty()) std::swap(course, lastCourse);
    course.clear();
    fields.Begin(size);
}

void Painting::Clear(const Rect& pixels, const std::optional<Color>& background) {
    const GLbitfield what = GL_DEPTH_BUFFER_BIT | GL_STENCIL_BUFFER_BIT | (background ? GL_COLOR_BUFFER_BIT : 0);
    if (IsElsewhere()) {
        DrawWaiting();
        return Layer{what, background.value_or(Color()), pixels, {}}.Draw({});
    }
    // In software that takes its time, so one that follows another becomes a part of it.
    Layer* layer = layerCount > drawnLayers ? &layers[layerCount - 1] : nullptr;
    if (!layer || !layer->clears || layer->pixels != pixels) {
        layer = &AddLayer();
        layer->pixels = pixels;
        layer->background = {};
    }
    layer->clears |= what;
    if (background) layer->background = *background;
    fields.Add(pixels, layer->LookOfCall(0));
}

void Painting::Add(DrawList& list, const DrawList::Target& target) {
    list.Settle(target);
    if (list.HasSolid()) Clear(target.pixels, std::nullopt);  // only the depth would take longer
    if (IsElsewhere()) {
        DrawWaiting();
        list.Draw({});
    } else if (list.CallCount() > 0) {
        list.Trace([](const Rect& pixels, Fingerprint look) { fields.Add(pixels, look); });
        std::swap(AddLayer().list, list);
    }
    list.Clear();
}

void Painting::DrawWaiting() {
    wasRead = true;
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_FRAMEBUFFER, Screen::GlFramebuffer());
    ::DrawWaiting({});
}

Rect Painting::End() {
    const Rect changes = Way == Ways::Whole ? whole : fields.Changes(lastFields);
    const bool isPart = inParts && !wasRead && 2 * changes.width * changes.height < whole.width * whole.height;
    if (wasRead || changes != Rect()) ::DrawWaiting(isPart ? std::optional(changes) : std::nullopt);
    glFlush();  // it is drawn while the frame goes on and waits to be shown
    if (Way == Ways::Both && !wasRead) Prove();
    for (size_t i = 0; i < layerCount; ++i) layers[i].list.Clear();
    layerCount = 0;
    std::swap(fields, lastFields);
    return changes;
}

void Painting::Forget() {
    lastFields = {};
    beginning = {};
    timesStill = 0;
}
