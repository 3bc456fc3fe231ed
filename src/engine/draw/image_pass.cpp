/*
 * Covers a rectangle of pixels with one quad, drawn with a material and perhaps a source texture.
 * DrawInto first binds the target and then goes through DrawOver; DrawOver and Cover both end in
 * DrawSheet, which hands the quad to Painting.
 */
#include "engine/draw/image_pass.h"

#include "engine/draw/gl.h"
#include "engine/draw/painting.h"
#include "engine/objects/type.h"

DESCRIBE(ImagePass) { c.Base<Component>(); }

void DrawInto(Texture& target, Texture& source, const Material* material) {
    // Restores the earlier framebuffer and viewport on return, so it must outlive the drawing and
    // GlResolved.
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_FRAMEBUFFER, target.GlFramebuffer());
    DrawOver({0, 0, target.Size().x, target.Size().y}, source, material);
    target.GlResolved();
}

static void DrawSheet(const Rect& pixels, const Material& material, Texture* source) {
    // One list serves all calls, so they must not overlap on different threads.
    static DrawList list;
    list.Use(material, source);
    // With the identity matrix, -1 to 1 on both axes spans the whole viewport.
    list.AddQuad({-1, -1, 2, 2}, {0, 0, 1, 1});
    Painting::Add(list, {.transform = Matrix(1), .pixels = pixels, .layered = true});
}

void DrawOver(const Rect& pixels, Texture& source, const Material* material) {
    static const Material asItIs(Shader::Find("Mesh"));
    DrawSheet(pixels, material ? *material : asItIs, &source);
}

void Cover(const Rect& pixels, const Material& material) { DrawSheet(pixels, material, nullptr); }
