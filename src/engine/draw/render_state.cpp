/*
 * Turns rules for blending, depth, culling, colour mask and stencil into GL state, and describes
 * their fields for reading from data. Each Use function sets its own part of the state, which
 * holds until the next call. Where blending, culling or the stencil test is switched off, the
 * function returns early and the finer settings keep their former values.
 */
#include "engine/draw/render_state.h"

#include "engine/draw/gl.h"
#include "engine/objects/type.h"

DESCRIBE(BlendRule) {
    c.Field("Source", &BlendRule::Source);
    c.Field("Target", &BlendRule::Target);
    c.Field("Operation", &BlendRule::Operation);
}

DESCRIBE(StencilRule) {
    c.Field("Reference", &StencilRule::Reference);
    c.Field("Test", &StencilRule::Test);
    c.Field("Pass", &StencilRule::Pass);
    c.Field("Fail", &StencilRule::Fail);
    c.Field("ReadMask", &StencilRule::ReadMask);
    c.Field("WriteMask", &StencilRule::WriteMask);
}

DESCRIBE(RenderState) {
    c.Field("Blend", &RenderState::Blend);
    c.Field("DepthWrite", &RenderState::DepthWrite);
    c.Field("DepthTest", &RenderState::DepthTest);
    c.Field("Cull", &RenderState::Cull);
    c.Field("ColorMask", &RenderState::ColorMask);
    c.Field("Stencil", &RenderState::Stencil);
}

namespace {

// In the order of the enumerations.
constexpr GLenum comparisons[] = {GL_NEVER,   GL_LESS,     GL_EQUAL,  GL_LEQUAL,
                                  GL_GREATER, GL_NOTEQUAL, GL_GEQUAL, GL_ALWAYS};
constexpr GLenum factors[] = {GL_ZERO,
                              GL_ONE,
                              GL_SRC_COLOR,
                              GL_ONE_MINUS_SRC_COLOR,
                              GL_SRC_ALPHA,
                              GL_ONE_MINUS_SRC_ALPHA,
                              GL_DST_COLOR,
                              GL_ONE_MINUS_DST_COLOR,
                              GL_DST_ALPHA,
                              GL_ONE_MINUS_DST_ALPHA,
                              GL_SRC_ALPHA_SATURATE};
constexpr GLenum operations[] = {GL_FUNC_ADD, GL_FUNC_SUBTRACT, GL_FUNC_REVERSE_SUBTRACT, GL_MIN, GL_MAX};
constexpr GLenum changes[] = {GL_KEEP, GL_ZERO, GL_REPLACE, GL_INCR, GL_DECR, GL_INVERT};

// The remainder keeps a number outside the enumeration within the table: 9 among the 8 comparisons
// picks entry 1.
template <size_t N>
GLenum Pick(const GLenum (&table)[N], auto value) {
    return table[static_cast<size_t>(value) % N];
}

// Hands back the condition, so that callers can stop when the feature is off.
bool Switch(GLenum feature, bool on) {
    on ? glEnable(feature) : glDisable(feature);
    return on;
}

}  // namespace

Blending Blending::Of(Usual usual) {
    using enum BlendRule::Factor;
    // For alpha, over adds up coverage: 0.5 on 0.5 gives 0.5 + 0.5 * 0.5 = 0.75. With kept, the
    // target's alpha stays as it was.
    constexpr BlendRule over{One, OneMinusSourceAlpha}, kept{Zero, One};
    switch (usual) {
        case Usual::Alpha: return {{SourceAlpha, OneMinusSourceAlpha}, over};
        case Usual::Add: return {{SourceAlpha, One}, kept};
        case Usual::Multiply: return {{TargetColor, Zero}, kept};
        // Brightens without passing 1: 0.5 on 0.5 gives 0.5 + 0.5 * (1 - 0.5) = 0.75.
        case Usual::Screen: return {{One, OneMinusSourceColor}, kept};
        case Usual::Premultiplied: return {over, over};
        case Usual::Opaque: break;
    }
    // The default rule is new * 1 + old * 0, which simply replaces what is there; UseBlending
    // takes it as blending switched off.
    return {};
}

void Value<Blending>::Read(Blending& value, const Data& data, Links& links) {
    // A map is a single rule, used for colour and alpha alike; anything else is read as the name
    // of a usual blending.
    if (data.IsMap()) {
        FromData(value.color, data, links);
        value.alpha = value.color;
        return;
    }
    Blending::Usual usual{};
    FromData(usual, data, links);
    value = Blending::Of(usual);
}

void UseBlending(const Blending& blending) {
    if (!Switch(GL_BLEND, blending != Blending())) return;
    const auto& [color, alpha] = blending;
    glBlendFuncSeparate(Pick(factors, color.Source), Pick(factors, color.Target), Pick(factors, alpha.Source),
                        Pick(factors, alpha.Target));
    glBlendEquationSeparate(Pick(operations, color.Operation), Pick(operations, alpha.Operation));
}

void UseDepth(Comparison test, bool write) {
    // GL writes no depth while the test is disabled, so a material that always passes but writes
    // still needs it on.
    Switch(GL_DEPTH_TEST, test != Comparison::Always || write);
    glDepthFunc(Pick(comparisons, test));
    glDepthMask(write);
}

void UseCulling(Culling culling, bool mirrored) {
    if (!Switch(GL_CULL_FACE, culling != Culling::None)) return;
    // Mirroring reverses the order of the corners, so a front that ran clockwise then runs the
    // other way.
    glFrontFace(mirrored ? GL_CCW : GL_CW);
    glCullFace(culling == Culling::Back ? GL_BACK : GL_FRONT);
}

// A mask of 7 writes red, green and blue and leaves alpha alone.
void UseColorMask(int mask) { glColorMask((mask & 1) != 0, (mask & 2) != 0, (mask & 4) != 0, (mask & 8) != 0); }

void UseStencil(const std::optional<StencilRule>& stencil) {
    // Set before the early return, so that the mask of an earlier rule doesn't outlast it.
    glStencilMask(static_cast<GLuint>(stencil ? stencil->WriteMask : 255));  // clearing heeds it, too
    if (!Switch(GL_STENCIL_TEST, stencil.has_value())) return;
    glStencilFunc(Pick(comparisons, stencil->Test), stencil->Reference, static_cast<GLuint>(stencil->ReadMask));
    // The middle one is for pixels that pass the stencil but fail the depth test: they leave the
    // stencil as it is, so Pass needs both tests to succeed.
    glStencilOp(Pick(changes, stencil->Fail), GL_KEEP, Pick(changes, stencil->Pass));
}
