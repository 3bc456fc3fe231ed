// How what a material draws meets what is there already.
#pragma once

#include <optional>

#include "engine/objects/value.h"

enum class Comparison { Never, Less, Equal, LessOrEqual, Greater, NotEqual, GreaterOrEqual, Always };
enum class Culling { None, Back, Front };  // the front of a face is where its corners run clockwise

// new * Source (Operation) old * Target
struct BlendRule {
    enum class Factor {
        Zero,
        One,
        SourceColor,
        OneMinusSourceColor,
        SourceAlpha,
        OneMinusSourceAlpha,
        TargetColor,
        OneMinusTargetColor,
        TargetAlpha,
        OneMinusTargetAlpha,
        SourceAlphaSaturate,
    };
    enum class Operations { Add, Subtract, ReverseSubtract, Minimum, Maximum };

    Factor Source = Factor::One, Target = Factor::Zero;
    Operations Operation = Operations::Add;

    bool operator==(const BlendRule&) const = default;
};

// Templates write the name of a usual one, or one rule for colour and alpha alike.
struct Blending {
    enum class Usual { Opaque, Alpha, Add, Multiply, Screen, Premultiplied };
    static Blending Of(Usual usual);

    BlendRule color, alpha;

    bool operator==(const Blending&) const = default;
};

// Every camera that clears anything begins with a stencil of 0.
struct StencilRule {
    enum class Change { Keep, Zero, Replace, Increase, Decrease, Invert };

    int Reference = 0;
    Comparison Test = Comparison::Always;  // of the reference with what is there
    Change Pass = Change::Keep, Fail = Change::Keep;
    int ReadMask = 255, WriteMask = 255;

    bool operator==(const StencilRule&) const = default;
};

// What is not set follows from the material's queue and shader.
struct RenderState {
    static constexpr int AllColors = 15;

    std::optional<Blending> Blend;
    std::optional<bool> DepthWrite;
    Comparison DepthTest = Comparison::LessOrEqual;
    std::optional<Culling> Cull;
    int ColorMask = AllColors;  // red in the lowest bit
    std::optional<StencilRule> Stencil;

    bool operator==(const RenderState&) const = default;
};

// For drawing, on the main thread.
void UseBlending(const Blending& blending);
void UseDepth(Comparison test, bool write);
void UseCulling(Culling culling, bool mirrored);
void UseColorMask(int mask);
void UseStencil(const std::optional<StencilRule>& stencil);

template <>
struct Value<Blending> {
    static void Read(Blending& value, const Data& data, Links& links);
    static Data Write(const Blending&) { throw DataError("blendings can't be stored"); }
};
