// Collects what a camera or a canvas shows and draws it with as few calls as it can: pieces that share material and
// texture go out together. Whoever has filled one gives it to the Painting.
#pragma once

#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "engine/draw/mesh.h"
#include "engine/draw/program.h"

struct Corner {
    Vector3 position{0};
    Vector2 uv{0};
    Vector2 uv2{0};
    std::uint32_t color = ~0u;  // red in the lowest byte
};

std::uint32_t PackColor(const Color& color);
Rect Common(const Rect& a, const Rect& b);  // empty when they don't meet

class DrawList {
public:
    // Of what is added next: its place in the list's space, a colour to multiply its own with, and what it may not
    // stick out of.
    Matrix Place{1};
    Color Tint;
    std::optional<Rect> Clip;
    // Pixels of the screen that one unit of the list's space takes there, or about so in a perspective.
    float UnitPixels = 1;

    // Begins a piece. The texture stands in for the material's own; none keeps that. Both are needed until Settle.
    // Nothing shines through a solid piece, so what it covers need not be drawn.
    void Use(const Material& material, Texture* texture = nullptr, bool solid = false);
    void AddQuad(const Rect& place, const Rect& uv, const Color& color = {});
    void AddQuad(Vector2 low, Vector2 high, Vector2 uvLow, Vector2 uvHigh, const Color& color);
    void Add(std::span<const Corner> shape);  // corners in order around it
    void Add(std::span<const Corner> corners, std::span<const int> triangles);
    void Add(Mesh& mesh, size_t part);

    // What is added after the first call is a mask, what follows the second is seen only where the mask is solid, and
    // the third ends it. Masks may lie in masks.
    void BeginMask();
    void CutByMask();
    void EndMask();

    // Of what is added after a mark: whether all its pictures are there. If not, it goes again.
    size_t Mark();
    bool KeepWhole(size_t mark);

    // Opaque pieces change places when that saves calls, but none that is added from now on comes before an earlier
    // one.
    void NextRank();

    struct Target {
        Matrix transform;      // from the list's space to the edges of the picture
        Rect pixels;           // where the picture lies in the framebuffer
        bool layered = false;  // each piece lies in front of the earlier ones, wherever it stands, as on a canvas
    };
    // Puts the calls together. They keep what they need, so that it may change or go before they are drawn.
    void Settle(const Target& target);
    void Clear();                   // forgets everything
    bool Covers(const Rect& area);  // whether it hides all that lies below; what is hidden in it goes

    // After Settle. Tells of each piece where it shows and how it looks, in the order in which they cover each other.
    void Trace(const std::function<void(const Rect& pixels, Fingerprint look)>& leave) const;
    bool HasSolid() const { return batchCount > 0 && hasSolid; }  // its depths must meet none from before
    size_t CallCount() const { return batchCount; }
    Fingerprint LookOfCall(size_t i) const { return batches[i].look; }
    // Some of the calls, in the whole picture or within some of its pixels.
    void Draw(const std::optional<Rect>& within, size_t first = 0, size_t last = SIZE_MAX) const;

    float PlacePixels() const;  // the same as UnitPixels for a unit of the current place
    bool IsUpright() const { return Place[0].y == 0 && Place[1].x == 0; }  // the current place

private:
    enum class MaskStep : std::uint8_t { None, Raise, Lower };

    struct State {
        const Material* material = nullptr;
        Texture* texture = nullptr;
        std::optional<Rect> clip;
        std::uint8_t masks = 0;
        MaskStep step = MaskStep::None;
        bool lines = false, solid = false;
        bool mirrored = false;     // its fronts are where the corners run the other way
        bool sortsItself = false;  // by depth, so that it looks the same whenever it is drawn
        int rank = 0;
        bool shrunk = false;  // shown smaller than it is

        bool DrawsLike(const State& other) const;
    };
    struct Piece {
        State state;
        size_t first = 0, count = 0;  // of the indices
        Rect bounds;
        Bounds box;
        Rect pixels;  // that it may touch
        Fingerprint look = 0;
        float depth = 0;       // of a layer
        Mesh* mesh = nullptr;  // a large one, drawn from its own buffer
        size_t part = 0;
        Matrix place{1};
    };
    struct Batch {
        std::vector<Piece*> pieces;
        Rect bounds;
        // What the device is told.
        size_t first = 0, count = 0;  // of the indices
        std::shared_ptr<DeviceMesh> mesh;
        Ink ink;
        RenderState state;
        Matrix transform;
        std::optional<Rect> clip;  // in pixels
        bool lines, mirrored;

        Fingerprint look;
    };

    std::uint32_t AddCorners(std::span<const Corner> added);  // the number of the first
    void FinishPiece();
    void SetLayers();
    bool IsShrunk() const;
    void Join();
    Batch& BatchFor(const Piece& piece);
    RenderState StateFor(const State& state) const;
    void Settle(Batch& batch) const;
    void Draw(const Batch& batch, const std::optional<Rect>& within) const;

    std::vector<Corner> corners;
    std::vector<std::uint32_t> indices, joined;
    std::vector<Piece> pieces;
    std::vector<Batch> batches;  // only the first `batchCount` are in use; the others keep their memory
    size_t batchCount = 0, barrier = 0;
    Target target;
    bool hasSolid = false;
    State state;
    size_t firstCorner = 0, firstIndex = 0;
    std::vector<std::pair<size_t, size_t>> masks;  // the pieces of each
};
