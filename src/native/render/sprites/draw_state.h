// How the draw state of a listed sprite becomes settings of its material: the same for flat sprites, those in space and
// those of maps. The material is the drawn object's own, and what no longer applies is taken off it.
#pragma once

#include <algorithm>
#include <cstdint>
#include <functional>
#include <limits>
#include <optional>
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "engine/draw/material.h"
#include "messages/sprites.h"
#include "native/render/list_checks.h"

// The bits of an item's `Status` that count for drawing.
class StatusBits {
public:
    StatusBits(std::int64_t status) : bits(status) {}

    bool IsTextured() const { return bits & Bit::GameFlashParameterStatusTexture; }
    bool Adds() const { return bits & Bit::GameFlashParameterStatusTransAdd; }
    bool Subtracts() const { return bits & Bit::GameFlashParameterStatusTransSub; }
    bool Multiplies() const { return bits & Bit::GameFlashParameterStatusTransMulti; }
    bool IsMasked() const { return bits & Bit::GameFlashParameterStatusMaskBase; }
    bool IsMask() const { return bits & Bit::GameFlashParameterStatusMaskTexture; }
    bool HasAlpha() const { return bits & Bit::GameFlashParameterStatusAlphaEnable; }
    bool ShowsCamera() const { return bits & Bit::GameFlashParameterStatusRenderTargetObject; }
    bool IsInSpace() const { return bits & Bit::GameFlashParameterStatus3D; }

private:
    using Bit = Msg::GameFlashStruct::Types::GameFlashParameterStatus;
    std::int64_t bits;
};

// Numbers of the values that the shaders read.
struct SpriteValues {
    static const int Picture;  // "_samp"
    static const int MainColor, AddedColor, Alpha;
};

constexpr int TransparentQueue = 3000;

bool MatchesPattern(const std::string& text, const std::string& regularExpression);  // anywhere in it

// For a line in the log that every sprite of a list might cause.
class OnceAFrame {
public:
    bool IsDue();

private:
    std::optional<std::uint64_t> lastFrame;
};

// By their sort number; equal ones keep their order. The list itself must not be changed.
template <class Item>
std::vector<const Item*> InDrawingOrder(const std::vector<Item>& items) {
    std::vector<const Item*> sorted;
    sorted.reserve(Counted(std::ssize(items), "sprites"));
    for (const Item& item : items) sorted.push_back(&item);
    std::ranges::sort(sorted, {}, [](const Item* item) { return std::pair(item->Header.SortOrderNo, item); });
    return sorted;
}

// Help pages, questions and curtains are lifted above the rest.
int CalcSortingOrder(const Msg::SpriteList::Types::SpriteInfo& sprite);

BlendRule::Factor ConvertBlendParam(Msg::SpDrawStateBlend factor);            // zero for what is unknown
BlendRule::Operations ConverdBlendFunc(Msg::SpDrawStateBlendFunc operation);  // an error for what is unknown
BlendRule::Operations ConvertBlendOp(Msg::SpDrawStateBlendFunc operation);    // adding for what is unknown
Blending BlendingOf(const Msg::ShaderParam& param, decltype(ConverdBlendFunc) convertOperation = ConverdBlendFunc);

// The added colour, the overall alpha, and which channels are written: a mask leaves no colour.
void SetColors(StatusBits status, const Msg::ShaderParam& param, std::int32_t colorAdd, Material& material);

// One for each list. A mask cuts the masked sprites of its priority that follow it, until the next mask comes.
class StencilMasks {
public:
    void stencil(StatusBits status, const Msg::SortHeader& header, Material& material);

    static StencilRule Writing(int id) { return {.Reference = id, .Pass = StencilRule::Change::Replace}; }
    static StencilRule InsideOf(int id) { return {.Reference = id, .Test = Comparison::Equal}; }

private:
    int stencilId_ = 0;
    int stencelPriority_ = std::numeric_limits<int>::min();
};

void scissor(const Msg::ShaderParam& param, Material& material);
void positonMask(const Msg::ShaderParam& param, Material& material);

// The scissor of maps. Positions are left, top, right and bottom on the canvas.
struct SpriteManagerEx {
    static bool Scissor(Material& material, const std::vector<float>& positions);  // whether it leaves everything
    static bool IsFullScreen(const std::vector<float>& positions);
};

// Materials by a key, for as long as every list uses them.
class MaterialCache {
public:
    void BeginList();
    void Keep(std::uint64_t key) { used.insert(key); }
    std::shared_ptr<Material> Get(std::uint64_t key, const std::function<std::shared_ptr<Material>()>& make);
    void DropUnused();
    size_t Size() const { return materials.size(); }

private:
    std::unordered_map<std::uint64_t, std::shared_ptr<Material>> materials;
    std::unordered_set<std::uint64_t> used;
};
