// How pixels are coloured. Shaders are part of the program and found by their exact name.
#pragma once

#include <memory>
#include <string>
#include <string_view>

#include "engine/objects/value.h"

struct ShaderSource;

// Values, textures and keywords of shaders have names; these numbers stand for them. Any thread may ask.
int ShaderId(std::string_view name);

class Shader : public Asset {
public:
    explicit Shader(const ShaderSource& source);

    static std::shared_ptr<Shader> Find(std::string_view name);  // none for a name that does not exist

    const ShaderSource& Source() const { return source; }

private:
    const ShaderSource& source;
};

// Fields name a shader; it is in no bundle.
template <>
struct Value<std::shared_ptr<Shader>> {
    static void Read(std::shared_ptr<Shader>& value, const Data& data, Links& links);
    static Data Write(const std::shared_ptr<Shader>& value) { return value ? Data(value->Name) : Data(); }
};
