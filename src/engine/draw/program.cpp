/*
 * Builds a GL program the first time a shader source is needed with a given set of keywords, and
 * keeps it for later draws. An Ink passes a material on to such a program in two steps: Fill picks
 * the program and copies the material's values and textures in the order of its uniforms, then Use
 * walks the same uniforms and hands the copies to GL. Look makes a fingerprint of the same copies.
 * Fill has to run before the others, and again after LetGo if the program samples textures.
 */
#include "engine/draw/program.h"

#include <glm/gtc/type_ptr.hpp>

#include <stdexcept>

#include "engine/draw/gl.h"
#include "engine/draw/shader_sources.h"
#include "engine/draw/texture_loader.h"
#include "engine/services/log.h"

struct ShaderProgram {
    struct Uniform {
        GLint location;
        GLenum type;
        int id;         // of the material's value; of the texture for its place
        Vector4 value;  // when no material sets one
    };
    GLuint name = 0;
    // GL ignores a value set at location -1, so a program without the uniform does no harm.
    GLint transform = -1;
    std::vector<Uniform> uniforms;  // textures have the units 0, 1 … in their order
    bool movesCorners = false;
};

namespace {

// Puts the keywords between the first line of the head and the rest, so that both head and body
// see them. If the head had no line break, npos + 1 would be 0 and the keywords would come first.
GLuint Compile(GLenum kind, const ShaderSource& source, std::string_view head, std::string_view body,
               const std::string& keywords) {
    // The version must stay the first line.
    const auto lineEnd = head.find('\n') + 1;
    std::string text(head.substr(0, lineEnd));
    text += keywords;
    text += head.substr(lineEnd);
    text += body;
    const GLuint shader = glCreateShader(kind);
    const char* const begin = text.c_str();
    glShaderSource(shader, 1, &begin, nullptr);
    glCompileShader(shader);
    GLint worked = 0;
    glGetShaderiv(shader, GL_COMPILE_STATUS, &worked);
    // A failure is only logged. The shader is returned all the same, so linking fails as well and
    // Build logs that too.
    if (!worked) {
        char message[2000] = "";
        glGetShaderInfoLog(shader, sizeof message, nullptr, message);
        Log::Error("shader {}: {}", source.name, message);
    }
    return shader;
}

ShaderProgram Build(const ShaderSource& source, const std::string& keywords) {
    ShaderProgram program;
    program.name = glCreateProgram();
    program.movesCorners = !source.corners.empty();
    // A source without a corner function gets one that leaves each corner where it is.
    const std::string_view moved = source.corners.empty() ? "vec3 Moved(vec3 at) { return at; }" : source.corners;
    const GLuint corners = Compile(GL_VERTEX_SHADER, source, ShaderHeadOfCorners, moved, keywords);
    const GLuint pixels = Compile(GL_FRAGMENT_SHADER, source, ShaderHeadOfPixels, source.text, keywords);
    glAttachShader(program.name, corners);
    glAttachShader(program.name, pixels);
    glLinkProgram(program.name);
    GLint worked = 0;
    glGetProgramiv(program.name, GL_LINK_STATUS, &worked);
    if (!worked) {
        char message[2000] = "";
        glGetProgramInfoLog(program.name, sizeof message, nullptr, message);
        Log::Error("shader {}: {}", source.name, message);
    }
    // GL only marks attached shaders for deletion; they last as long as the program they are
    // attached to.
    glDeleteShader(corners);
    glDeleteShader(pixels);

    // glUniform1i below acts on the program in use.
    glUseProgram(program.name);
    GLint count = 0, unit = 0;
    glGetProgramiv(program.name, GL_ACTIVE_UNIFORMS, &count);
    for (GLint i = 0; i < count; ++i) {
        char buffer[100];
        GLsizei length = 0;
        GLint size = 0;
        GLenum type = 0;
        glGetActiveUniform(program.name, static_cast<GLuint>(i), sizeof buffer, &length, &size, &type, buffer);
        std::string_view name(buffer, static_cast<size_t>(length));
        const GLint location = glGetUniformLocation(program.name, buffer);
        // Use sets this one from its argument, so it stays out of the list that Fill looks up in
        // materials.
        if (name == "_Transform") {
            program.transform = location;
            continue;
        }
        Vector4 value(0);
        // Compared with the full name, before the ending is cut off below.
        for (const auto& known : source.defaults) {
            if (known.name == name) value = known.value;
        }
        constexpr std::string_view place = "Place";
        // "_MainTexPlace" becomes "_MainTex", so a texture and its place are looked up under one
        // id: the sampler takes the texture of that entry, the other uniform its value.
        if (name.ends_with(place)) name.remove_suffix(place.size());
        program.uniforms.push_back({location, type, ShaderId(name), value});
        // Use counts the samplers in the same order, so unit and texture agree.
        if (type == GL_SAMPLER_2D) glUniform1i(location, unit++);
    }
    return program;
}

const ShaderProgram& ProgramFor(const Material& material, bool asMask) {
    // Entries of an unordered_map stay at their address when others are added, so an Ink can keep
    // a pointer to its program.
    static std::unordered_map<const ShaderSource*, std::unordered_map<unsigned, ShaderProgram>> programs;
    static const auto sprite = Shader::Find("Sprite");
    const ShaderSource& source = (material.Shader ? material.Shader : sprite)->Source();
    // Bit 0 stands for the mask and bit i + 1 for keyword i: a mask with only keyword 1 on is 1 +
    // 4 = 5.
    unsigned variant = asMask;
    for (size_t i = 0; i < source.keywords.size(); ++i) {
        const int id = ShaderId(source.keywords[i]);
        const MaterialValue* value = material.Find(id);
        // A value in the material decides even when it is 0; the global one counts only where the
        // material has none.
        if (value ? value->value.x != 0 : Material::Global().GetFloat(id) != 0) variant |= 2u << i;
    }
    ShaderProgram& program = programs[&source][variant];
    // A new map entry has the name 0, which GL gives to no program.
    if (program.name == 0) {
        std::string keywords = asMask ? "#define CUT\n" : "";
        for (size_t i = 0; i < source.keywords.size(); ++i) {
            if (variant & (2u << i)) keywords += "#define " + std::string(source.keywords[i]) + "\n";
        }
        program = Build(source, keywords);
    }
    return program;
}

// Stands in where a sampler has no texture, as multiplying by white changes no colour.
Texture& White() {
    static const std::uint8_t pixel[] = {255, 255, 255, 255};
    static const auto white = Texture::FromPixels(1, 1, pixel);
    return *white;
}

}  // namespace

void Ink::Fill(const Material& material, Texture* texture, Usage usage) {
    static const int mainTexture = ShaderId("_MainTex");
    program = &ProgramFor(material, usage.isMask);
    isShrunk = usage.isShrunk;
    values.clear();
    textures.clear();
    for (const auto& uniform : program->uniforms) {
        const MaterialValue* found = material.Find(uniform.id);
        if (!found) found = Material::Global().Find(uniform.id);
        if (uniform.type == GL_SAMPLER_2D) {
            // The given texture replaces "_MainTex" alone; other samplers take the material's
            // texture, then the global one, then white.
            Texture* shown = uniform.id == mainTexture && texture ? texture : found ? found->texture.get() : nullptr;
            textures.push_back((shown ? *shown : White()).OnDevice());
        } else {
            values.push_back(found ? found->value : uniform.value);
        }
    }
}

void Ink::Use(const Matrix& transform) const {
    glUseProgram(program->name);
    glUniformMatrix4fv(program->transform, 1, GL_FALSE, glm::value_ptr(transform));
    size_t unit = 0;
    const Vector4* value = values.data();
    for (const auto& uniform : program->uniforms) {
        if (uniform.type == GL_SAMPLER_2D) {
            glActiveTexture(GL_TEXTURE0 + static_cast<GLenum>(unit));
            textures[unit++]->Bind(isShrunk);
            continue;
        }
        // Moves on only for uniforms that are no samplers, just as Fill added them. Shorter
        // vectors read the first numbers of the four.
        const float* numbers = glm::value_ptr(*value++);
        switch (uniform.type) {
            case GL_FLOAT: glUniform1fv(uniform.location, 1, numbers); break;
            case GL_FLOAT_VEC2: glUniform2fv(uniform.location, 1, numbers); break;
            case GL_FLOAT_VEC3: glUniform3fv(uniform.location, 1, numbers); break;
            default: glUniform4fv(uniform.location, 1, numbers);
        }
    }
}

Fingerprint Ink::Look() const {
    // Doubling leaves the lowest bit for isShrunk: program 7 gives 14 or 15, which no other
    // program shares.
    Fingerprint look = Chain(FingerprintOf(std::span(values)), program->name * 2 + isShrunk);
    for (const auto& texture : textures) look = Chain(look, texture->look);
    return look;
}

bool Ink::MovesCorners() const { return program->movesCorners; }
