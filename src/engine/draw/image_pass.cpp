#include "engine/draw/image_pass.h"

#include "engine/draw/draw_list.h"
#include "engine/draw/gl.h"
#include "engine/objects/type.h"

DESCRIBE(ImagePass) { c.Base<Component>(); }

void DrawInto(Texture& target, Texture& source, const Material* material) {
    const Gl::KeptTarget kept;
    glBindFramebuffer(GL_FRAMEBUFFER, target.GlFramebuffer());
    DrawOver({0, 0, target.Size().x, target.Size().y}, source, material);
    target.GlResolved();
}

void DrawOver(const Rect& pixels, Texture& source, const Material* material) {
    static const Material asItIs(Shader::Find("Mesh"));
    static DrawList list;
    Gl::SetViewport(pixels);
    list.Use(material ? *material : asItIs, &source);
    list.AddQuad({-1, -1, 2, 2}, {0, 0, 1, 1});
    list.Draw({.transform = Matrix(1), .pixels = pixels, .layered = true});
}
