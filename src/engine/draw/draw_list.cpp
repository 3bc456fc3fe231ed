/*
 * Turns quads, shapes and meshes into pieces, sorts the pieces into batches and draws a batch with
 * one call. The adding methods append to common lists of corners and indices, and whatever changes
 * the state closes the open piece first. Settle then gives layers their depths, joins pieces that
 * draw alike and stores in the batches what the device must be told, after which Trace and Draw
 * just read. Batches point into the list of pieces, so nothing may be added between Settle and
 * Clear, and a list must be cleared before it is settled again.
 */
#include "engine/draw/draw_list.h"

#include <algorithm>
#include <cstddef>

#include "engine/draw/gl.h"
#include "engine/services/log.h"

struct DeviceMesh {
    GLuint corners = 0, indices = 0;
    const Fingerprint look = NewFingerprint();

    ~DeviceMesh() {
        Gl::DeleteLater(Gl::Kind::Buffer, corners);
        Gl::DeleteLater(Gl::Kind::Buffer, indices);
    }
};

namespace {

constexpr size_t smallMesh = 256;     // corners; larger ones are drawn from buffers of their own
constexpr size_t mostCompared = 300;  // pieces of one batch that a new piece is compared with
constexpr size_t farthestBatch = 64;
// Stands for the bounds of a large mesh, whose extent in the list's space isn't worked out, so
// that it overlaps whatever it is compared with.
constexpr Rect everywhere{-1e9f, -1e9f, 2e9f, 2e9f};

bool Overlap(const Rect& a, const Rect& b) {
    return a.x < b.XMax() && b.x < a.XMax() && a.y < b.YMax() && b.y < a.YMax();
}

Rect Around(const Rect& a, const Rect& b) {
    const float x = std::min(a.x, b.x), y = std::min(a.y, b.y);
    return {x, y, std::max(a.XMax(), b.XMax()) - x, std::max(a.YMax(), b.YMax()) - y};
}

// The attribute pointers refer to the buffer that is bound when they are set, so the binding comes
// first and they are set anew for each pair.
void UseBuffers(GLuint corners, GLuint indices) {
    glBindBuffer(GL_ARRAY_BUFFER, corners);
    glBindBuffer(GL_ELEMENT_ARRAY_BUFFER, indices);
    const auto attribute = [](GLuint index, GLint count, GLenum type, size_t offset) {
        glEnableVertexAttribArray(index);
        glVertexAttribPointer(index, count, type, type == GL_UNSIGNED_BYTE, sizeof(Corner),
                              reinterpret_cast<const void*>(offset));
    };
    attribute(0, 3, GL_FLOAT, offsetof(Corner, position));
    attribute(1, 2, GL_FLOAT, offsetof(Corner, uv));
    attribute(2, 2, GL_FLOAT, offsetof(Corner, uv2));
    attribute(3, 4, GL_UNSIGNED_BYTE, offsetof(Corner, color));
}

template <class T>
void Fill(GLenum kind, const std::vector<T>& values, GLenum usage) {
    glBufferData(kind, static_cast<GLsizeiptr>(values.size() * sizeof(T)), values.data(), usage);
}

// The buffers that all lists share, one after the other.
void UseSharedBuffers() {
    static const auto buffers = [] {
        std::pair<GLuint, GLuint> made;
        glGenBuffers(1, &made.first);
        glGenBuffers(1, &made.second);
        return made;
    }();
    UseBuffers(buffers.first, buffers.second);
}

Corner CornerOf(const Mesh& mesh, size_t i) {
    Corner corner{mesh.Positions[i]};
    if (i < mesh.Uv.size()) corner.uv = mesh.Uv[i];
    if (i < mesh.Uv2.size()) corner.uv2 = mesh.Uv2[i];
    if (i < mesh.Colors.size()) corner.color = PackColor(mesh.Colors[i]);
    return corner;
}

// Of a rectangle on a canvas, as far as it lies in the picture.
Rect PixelsOf(const Rect& rect, const DrawList::Target& target) {
    const auto pixelAt = [&target](Vector2 corner) {
        // There is no division by w, which suits a transform that keeps it at 1. In a picture 800
        // wide from 0, a corner at -0.5 lands on pixel 200.
        const Vector2 share =
            (glm::clamp(Vector2(target.transform * Vector4(corner, 0, 1)), -1.0f, 1.0f) + 1.0f) * 0.5f;
        // Corners are rounded, not sizes, so that rectangles with a common edge meet without a
        // gap.
        return glm::round(Vector2(target.pixels.x, target.pixels.y) + share * target.pixels.Size());
    };
    const Vector2 from = pixelAt({rect.x, rect.y}), to = pixelAt({rect.XMax(), rect.YMax()});
    return {from.x, from.y, to.x - from.x, to.y - from.y};
}

// All pixels that something in a box may touch.
Rect Reach(const Bounds& box, const Matrix& transform, const Rect& pixels) {
    const Vector4 corner = transform * Vector4(box.min, 1);
    const Vector3 size = box.Size();
    Vector2 low(1), high(-1);
    for (int i = 0; i < 8; ++i) {
        const Vector4 at = corner + transform[0] * (i & 1 ? size.x : 0) + transform[1] * (i & 2 ? size.y : 0) +
                           transform[2] * (i & 4 ? size.z : 0);
        // Dividing by such a w would put the corner on the wrong side, so the whole picture
        // counts.
        if (!(at.w > 0)) return pixels;  // it reaches behind the camera
        const Vector2 share = Vector2(at) / at.w;
        low = glm::min(low, share);
        high = glm::max(high, share);
    }
    constexpr float edge = 1;  // lines are wider than their corners say
    const Vector2 origin(pixels.x, pixels.y), half = pixels.Size() * 0.5f;
    low = glm::floor(origin + (low + 1.0f) * half) - edge;
    high = glm::ceil(origin + (high + 1.0f) * half) + edge;
    return Common({low.x, low.y, high.x - low.x, high.y - low.y}, pixels);
}

// There are gaps between the bytes of a state, so each gets a number.
Fingerprint LookOf(const RenderState& state) {
    static std::vector<RenderState> known;
    const auto found = std::ranges::find(known, state);
    const auto number = static_cast<Fingerprint>(found - known.begin());
    if (found == known.end()) known.push_back(state);
    return number;
}

// True when the depth test alone decides what is seen, so that the order of drawing makes no
// difference. Blending, a stencil or a partial colour mask would make it matter.
bool SortsItself(const Material& material) {
    const RenderState& state = material.State;
    return material.IsOpaque() && material.WritesDepth() && state.DepthTest == Comparison::LessOrEqual &&
           !state.Blend && !state.Stencil && state.ColorMask == RenderState::AllColors;
}

}  // namespace

Rect Common(const Rect& a, const Rect& b) {
    const float x = std::max(a.x, b.x), y = std::max(a.y, b.y);
    return {x, y, std::max(std::min(a.XMax(), b.XMax()) - x, 0.0f), std::max(std::min(a.YMax(), b.YMax()) - y, 0.0f)};
}

std::uint32_t PackColor(const Color& color) {
    const auto byte = [](float value) { return static_cast<std::uint32_t>(Clamp01(value) * 255 + 0.5f); };
    return byte(color.r) | byte(color.g) << 8 | byte(color.b) << 16 | byte(color.a) << 24;
}

bool DrawList::State::DrawsLike(const State& o) const {
    return texture == o.texture && shrunk == o.shrunk && solid == o.solid && masks == o.masks && step == o.step &&
           lines == o.lines && mirrored == o.mirrored && clip == o.clip && material->DrawsLike(*o.material);
}

// Place and Clip have to be set before this, because the mirroring and the clip are taken from
// them here. The depth of masks stays as the mask calls left it.
void DrawList::Use(const Material& material, Texture* texture, bool solid) {
    FinishPiece();
    state.material = &material;
    state.texture = texture;
    state.clip = Clip;
    state.lines = false;
    state.sortsItself = SortsItself(material);
    // A negative determinant, as from a scale of -1 in x, makes the corners run the other way. It
    // counts just where sides are culled, so that other pieces can still share a call.
    state.mirrored = material.DrawnCulling() != Culling::None && glm::determinant(glm::mat3(Place)) < 0;
    // Join draws solid pieces before the rest, and so before the mask that should cut them.
    state.solid = solid && masks.empty();
}

void DrawList::NextRank() {
    FinishPiece();
    ++state.rank;
}

void DrawList::AddQuad(const Rect& place, const Rect& uv, const Color& color) {
    AddQuad({place.x, place.y}, {place.XMax(), place.YMax()}, {uv.x, uv.y}, {uv.XMax(), uv.YMax()}, color);
}

void DrawList::AddQuad(Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, const Color& color) {
    const std::uint32_t packed = PackColor(color * Tint);
    const Corner shape[] = {{{high.x, low.y, 0}, {uvHigh.x, uvLow.y}, {}, packed},  // clockwise
                            {{low, 0}, uvLow, {}, packed},
                            {{low.x, high.y, 0}, {uvLow.x, uvHigh.y}, {}, packed},
                            {{high, 0}, uvHigh, {}, packed}};
    Add(shape);
}

std::uint32_t DrawList::AddCorners(std::span<const Corner> added) {
    const auto first = static_cast<std::uint32_t>(corners.size());
    for (const Corner& corner : added) {
        corners.push_back(corner);
        corners.back().position = Vector3(Place * Vector4(corner.position, 1));
    }
    return first;
}

void DrawList::Add(std::span<const Corner> shape) {
    const std::uint32_t first = AddCorners(shape);
    // A fan around the first corner: four corners give 0 1 2 and 0 2 3. The shape must therefore
    // be convex, and fewer than three corners give no triangle.
    for (std::uint32_t i = 2; i < shape.size(); ++i) indices.insert(indices.end(), {first, first + i - 1, first + i});
}

void DrawList::Add(std::span<const Corner> added, std::span<const int> triangles) {
    const std::uint32_t first = AddCorners(added);
    for (const int index : triangles) indices.push_back(first + static_cast<std::uint32_t>(index));
}

// A small mesh is copied and can share a call with others. A large one becomes a piece that points
// to it, so the mesh must live until Settle.
void DrawList::Add(Mesh& mesh, size_t part) {
    if (part >= mesh.Parts.size()) return;
    const MeshPart& shown = mesh.Parts[part];
    state.lines = shown.Lines;
    if (mesh.Positions.size() <= smallMesh) {
        static std::vector<Corner> copies;
        copies.clear();
        for (size_t i = 0; i < mesh.Positions.size(); ++i) copies.push_back(CornerOf(mesh, i));
        Add(copies, shown.Indices);
    } else {
        FinishPiece();
        state.shrunk = true;  // the device knows each corner's distance
        pieces.push_back({.state = state,
                          .bounds = everywhere,
                          .box = mesh.GetBounds(),
                          .mesh = &mesh,
                          .part = part,
                          .place = Place});
    }
}

float DrawList::PlacePixels() const {
    // The determinant is the factor for areas, and its root the mean one for lengths: a place
    // scaled by 2 and 8 gives 4 times UnitPixels.
    return UnitPixels * std::sqrt(std::abs(glm::determinant(glm::mat2(Place[0], Place[1]))));
}

// By the first edge of the piece that shows.
bool DrawList::IsShrunk() const {
    const Texture* texture = state.texture;
    if (!texture || !texture->Mipmaps) return true;  // let the texture decide
    const Corner &a = corners[firstCorner], &b = corners[firstCorner + 1];
    const float shown = glm::length(b.position - a.position) * UnitPixels;
    // The edge's length in pixels against its length in texels: an edge of 100 texels counts as
    // shrunk when it takes fewer than 60 pixels.
    return shown < 0.6f * glm::length((b.uv - a.uv) * texture->Size());
}

// Closes what was added since the last call, and makes no piece when that holds no indices. It
// must run before the state changes, or the open piece would get the new state.
void DrawList::FinishPiece() {
    if (indices.size() > firstIndex) {
        state.shrunk = IsShrunk();
        const std::span shown(corners.begin() + static_cast<std::ptrdiff_t>(firstCorner), corners.end());
        Bounds box{shown[0].position, shown[0].position};
        for (const Corner& corner : shown) {
            box.min = glm::min(box.min, corner.position);
            box.max = glm::max(box.max, corner.position);
        }
        const Rect bounds{box.min.x, box.min.y, box.max.x - box.min.x, box.max.y - box.min.y};
        if (state.clip && !Overlap(bounds, *state.clip)) {
            corners.resize(firstCorner);
            indices.resize(firstIndex);
        } else {
            // A picture that isn't there can't hide what lies below, so that has to be drawn.
            if (state.texture && !state.texture->Fetch()) state.solid = false;
            Fingerprint look = FingerprintOf(std::span<const Corner>(shown));
            // Indices count from the piece's own first corner, so the look doesn't depend on what
            // was added before: 12 after a start of 10 counts as 2.
            for (size_t i = firstIndex; i < indices.size(); ++i) look = Chain(look, indices[i] - firstCorner);
            pieces.push_back({.state = state,
                              .first = firstIndex,
                              .count = indices.size() - firstIndex,
                              .bounds = bounds,
                              .box = box,
                              .look = look});
        }
    }
    firstCorner = corners.size();
    firstIndex = indices.size();
}

size_t DrawList::Mark() {
    FinishPiece();
    return pieces.size();
}

// Erased pieces leave their corners and indices behind, but Join copies the indices of the
// remaining pieces alone. A mask begun after the mark must have ended, because masks remember
// pieces by number.
bool DrawList::KeepWhole(size_t mark) {
    FinishPiece();
    const auto isThere = [](const Piece& piece) { return !piece.state.texture || piece.state.texture->Await(); };
    const auto first = pieces.begin() + static_cast<std::ptrdiff_t>(mark);
    const bool isWhole = std::all_of(first, pieces.end(), isThere);
    if (!isWhole) pieces.erase(first, pieces.end());
    return isWhole;
}

void DrawList::BeginMask() {
    FinishPiece();
    state.step = MaskStep::Raise;
    masks.emplace_back(pieces.size(), 0);
}

void DrawList::CutByMask() {
    FinishPiece();
    state.step = MaskStep::None;
    ++state.masks;
    masks.back().second = pieces.size();
}

// Adds the mask's pieces once more to take the stencil back down, so that a later mask at the same
// depth finds the old value. With one mask, Raise turns 0 into 1, the contents are tested against
// 1, and Lower turns 1 into 0.
void DrawList::EndMask() {
    FinishPiece();
    --state.masks;
    for (size_t i = masks.back().first; i < masks.back().second; ++i) {
        Piece again = pieces[i];
        again.state.step = MaskStep::Lower;
        ++again.state.masks;
        pieces.push_back(again);
    }
    masks.pop_back();
}

// Goes back from the newest batch to one that draws alike, as long as the piece may be drawn
// before those it passes. Two like buttons side by side, each an image under a label, take two
// calls: the second image passes the first label, which it doesn't touch, and joins the first
// image.
DrawList::Batch& DrawList::BatchFor(const Piece& piece) {
    const bool isMask = piece.state.step != MaskStep::None;
    for (size_t i = batchCount; i > barrier && i + farthestBatch > batchCount; --i) {
        Batch& batch = batches[i - 1];
        const Piece& other = *batch.pieces.front();
        // The first piece speaks for the batch, as those that join must draw like it. Large meshes
        // stay alone, having buffers of their own.
        if (!piece.mesh && !other.mesh && piece.state.DrawsLike(other.state)) return batch;
        // May this piece be drawn before that batch?
        const bool sortThemselves = piece.state.sortsItself && other.state.sortsItself;
        // On a canvas the depths of solid pieces settle what is in front. Elsewhere both sides
        // must sort themselves and be of one rank.
        if (target.layered ? piece.state.solid : sortThemselves && piece.state.rank == other.state.rank) continue;
        // From here on overlap decides, which works for a layered target alone. Mask pieces go no
        // further back, as the stencil depends on the order of drawing.
        if (!target.layered || isMask) break;
        if (!Overlap(batch.bounds, piece.bounds)) continue;
        if (batch.pieces.size() > mostCompared) break;
        if (std::any_of(batch.pieces.begin(), batch.pieces.end(),
                        [&](const Piece* p) { return Overlap(p->bounds, piece.bounds); })) {
            break;
        }
    }
    if (isMask) barrier = batchCount;  // what follows a mask must not slip before it
    if (batchCount == batches.size()) batches.emplace_back();
    Batch& fresh = batches[batchCount++];
    fresh.pieces.clear();
    fresh.bounds = piece.bounds;
    return fresh;
}

// The covering piece must be solid, have two triangles and be cut by just this area. The last such
// is sought: if it is the fourth of five, the first three go. Marks taken before lose their
// meaning.
bool DrawList::Covers(const Rect& area) {
    FinishPiece();
    const auto covers = [&](const Piece& piece) {
        const Rect& b = piece.bounds;
        return piece.state.solid && piece.count == 6 && piece.state.clip == area && b.x <= area.x && b.y <= area.y &&
               b.XMax() >= area.XMax() && b.YMax() >= area.YMax();
    };
    const auto last = std::find_if(pieces.rbegin(), pieces.rend(), covers);
    if (last == pieces.rend()) return false;
    pieces.erase(pieces.begin(), std::prev(last.base()));
    return true;
}

void DrawList::SetLayers() {
    for (size_t i = 0; i < pieces.size(); ++i) {
        Piece& piece = pieces[i];
        // Later pieces lie nearer and none touches the ends of the range: three pieces get 0.5, 0
        // and -0.5.
        piece.depth = 1 - 2 * float(i + 1) / float(pieces.size() + 1);
        for (size_t at = piece.first; at < piece.first + piece.count; ++at)
            corners[indices[at]].position.z = piece.depth;
    }
}

void DrawList::Join() {
    barrier = 0;
    const auto add = [&](Piece& piece) {
        Batch& batch = BatchFor(piece);
        batch.pieces.push_back(&piece);
        batch.bounds = Around(batch.bounds, piece.bounds);
    };
    // Solid pieces come first and the nearest of them before the others, so that what they hide costs little.
    for (size_t i = pieces.size(); i-- > 0;) {
        pieces[i].state.solid &= target.layered;
        if (pieces[i].state.solid) add(pieces[i]);
    }
    // On a layered target the other pieces write no depth, so a solid piece drawn after them would
    // paint over them even from below.
    barrier = batchCount;
    for (Piece& piece : pieces) {
        if (!piece.state.solid) add(piece);
    }
    joined.clear();
    for (size_t i = 0; i < batchCount; ++i) {
        Batch& batch = batches[i];
        batch.first = joined.size();
        for (const Piece* piece : batch.pieces) {
            const auto first = indices.begin() + static_cast<std::ptrdiff_t>(piece->first);
            joined.insert(joined.end(), first, first + static_cast<std::ptrdiff_t>(piece->count));
        }
        batch.count = joined.size() - batch.first;
    }
}

RenderState DrawList::StateFor(const State& of) const {
    const bool isMask = of.step != MaskStep::None;
    RenderState drawn = of.material->State;
    drawn.Blend = of.solid ? Blending() : of.material->DrawnBlending();
    drawn.Cull = of.material->DrawnCulling();
    drawn.DepthWrite = target.layered ? of.solid : of.material->WritesDepth();
    // Masks ignore the depth: the copy that lowers lies nearer than the one that raises, so a test
    // could pass one and not the other and leave the stencil wrong.
    if (target.layered) drawn.DepthTest = hasSolid && !isMask ? Comparison::LessOrEqual : Comparison::Always;
    if (isMask) drawn.ColorMask = 0;
    if (of.masks > 0 || isMask) {
        using enum StencilRule::Change;
        const auto change = of.step == MaskStep::Raise ? Increase : isMask ? Decrease : Keep;
        drawn.Stencil = StencilRule{.Reference = of.masks, .Test = Comparison::Equal, .Pass = change};
    }
    return drawn;
}

void DrawList::Settle(Batch& batch) const {
    const Piece& piece = *batch.pieces.front();
    const State& of = piece.state;
    batch.ink.Fill(*of.material, of.texture, {.isMask = of.step != MaskStep::None, .isShrunk = of.shrunk});
    if (of.solid && of.texture && !of.texture->IsReady()) {
        Log::Error("{} is drawn solid without its picture", of.texture->Name);
    }
    batch.state = StateFor(of);
    batch.clip.reset();
    if (of.clip) batch.clip = PixelsOf(*of.clip, target);
    batch.lines = of.lines;
    batch.mirrored = of.mirrored;
    batch.mesh = nullptr;
    batch.transform = target.transform;
    if (piece.mesh) {
        batch.mesh = piece.mesh->OnDevice();
        const auto& parts = piece.mesh->Parts;
        batch.first = 0;
        // The buffer holds the parts one after the other: behind parts of 30 and 12 indices the
        // next starts at 42.
        for (size_t part = 0; part < piece.part; ++part) batch.first += parts[part].Indices.size();
        batch.count = parts[piece.part].Indices.size();
        batch.transform *= piece.place;
        if (target.layered) {
            // With the row for z cleared but for its last entry, the whole mesh gets the depth of
            // its layer.
            for (int column = 0; column < 4; ++column) batch.transform[column].z = column == 3 ? piece.depth : 0;
        }
    }

    const Rect shown = batch.clip.value_or(target.pixels);
    Fingerprint look = Chain(batch.ink.Look(), LookOf(batch.state));
    look = Chain(Chain(look, FingerprintOf(batch.transform)), FingerprintOf(shown));
    look = Chain(look, batch.lines * 2 + batch.mirrored);
    if (batch.mesh) look = Chain(look, batch.mesh->look + batch.first);
    batch.look = 0;
    for (Piece* each : batch.pieces) {
        const bool isAnywhere = batch.ink.MovesCorners();
        each->pixels = isAnywhere ? shown : Common(Reach(each->box, batch.transform, target.pixels), shown);
        each->look = Chain(each->look, look);
        batch.look = Chain(batch.look, each->look);
        // Depths shift with the number of pieces, so they count for the call's look but not for
        // the piece's.
        if (hasSolid) batch.look = Chain(batch.look, FingerprintOf(each->depth));
    }
}

void DrawList::Settle(const Target& newTarget) {
    FinishPiece();
    target = newTarget;
    if (pieces.empty()) return;
    if (target.layered) SetLayers();
    Join();
    // Join puts solid pieces first, so the first batch tells. StateFor and the looks need this, so
    // it comes before the batches are settled.
    hasSolid = batches.front().pieces.front()->state.solid;
    for (size_t i = 0; i < batchCount; ++i) Settle(batches[i]);
}

void DrawList::Trace(const std::function<void(const Rect& pixels, Fingerprint look)>& leave) const {
    // Here the pieces still stand in the order of covering, whereas joining may have changed it.
    // Elsewhere the order of the calls is what counts.
    if (target.layered) {
        for (const Piece& piece : pieces) leave(piece.pixels, piece.look);
        return;
    }
    for (size_t i = 0; i < batchCount; ++i) {
        for (const Piece* piece : batches[i].pieces) leave(piece->pixels, piece->look);
    }
}

void DrawList::Draw(const Batch& batch, const std::optional<Rect>& within) const {
    if (within || batch.clip) {
        const Rect shown = Common(batch.clip.value_or(target.pixels), within.value_or(target.pixels));
        if (shown.width <= 0 || shown.height <= 0) return;
        Gl::SetScissor(shown);
    } else {
        glDisable(GL_SCISSOR_TEST);
    }
    batch.ink.Use(batch.transform);
    const RenderState& state = batch.state;
    UseStencil(state.Stencil);
    UseColorMask(state.ColorMask);
    UseBlending(*state.Blend);
    UseCulling(*state.Cull, batch.mirrored);
    UseDepth(state.DepthTest, *state.DepthWrite);
    if (batch.mesh) UseBuffers(batch.mesh->corners, batch.mesh->indices);
    const void* const first = reinterpret_cast<const void*>(batch.first * sizeof(std::uint32_t));
    glDrawElements(batch.lines ? GL_LINES : GL_TRIANGLES, static_cast<GLsizei>(batch.count), GL_UNSIGNED_INT, first);
    if (batch.mesh) UseSharedBuffers();
}

void DrawList::Draw(const std::optional<Rect>& within, size_t first, size_t last) const {
    last = std::min(last, batchCount);
    if (first >= last) return;
    Gl::SetViewport(target.pixels);
    UseSharedBuffers();
    // Filled whole even for a few calls, because batches count from the start of the joined
    // indices.
    Fill(GL_ARRAY_BUFFER, corners, GL_STREAM_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, joined, GL_STREAM_DRAW);
    for (size_t i = first; i < last; ++i) Draw(batches[i], within);
    // So that clearing and copying reach everything.
    UseColorMask(RenderState::AllColors);
    UseStencil(std::nullopt);
    glDepthMask(true);
    glDisable(GL_SCISSOR_TEST);
}

void DrawList::Clear() {
    corners.clear();
    indices.clear();
    pieces.clear();
    // Batches keep their memory for the next filling, but let go of their inks and mesh buffers
    // now.
    for (size_t i = 0; i < batchCount; ++i) batches[i].ink.LetGo(), batches[i].mesh = nullptr;
    batchCount = 0;
    firstCorner = firstIndex = 0;
    state = {};
    Place = Matrix(1);
    Tint = {};
    Clip.reset();
    UnitPixels = 1;
}

// ---- large meshes

const std::shared_ptr<DeviceMesh>& Mesh::OnDevice() {
    if (device) return device;
    device = std::make_shared<DeviceMesh>();
    glGenBuffers(1, &device->corners);
    glGenBuffers(1, &device->indices);
    UseBuffers(device->corners, device->indices);
    std::vector<Corner> corners;
    for (size_t i = 0; i < Positions.size(); ++i) corners.push_back(CornerOf(*this, i));
    std::vector<std::uint32_t> all;
    // Parts follow each other in their order, which Settle relies on to find where one begins.
    for (const MeshPart& part : Parts) all.insert(all.end(), part.Indices.begin(), part.Indices.end());
    Fill(GL_ARRAY_BUFFER, corners, GL_STATIC_DRAW);
    Fill(GL_ELEMENT_ARRAY_BUFFER, all, GL_STATIC_DRAW);
    return device;
}
