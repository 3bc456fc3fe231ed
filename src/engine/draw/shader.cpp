#include "engine/draw/shader.h"

#include <mutex>
#include <unordered_map>
#include <vector>

#include "engine/draw/shader_sources.h"

namespace {
struct Ids {
    std::mutex mutex;
    std::unordered_map<std::string, int> numbers;
    std::vector<std::string> names;
};
Ids& TheIds() {
    static Ids ids;
    return ids;
}
}  // namespace

int ShaderId(std::string_view name) {
    Ids& ids = TheIds();
    const std::lock_guard lock(ids.mutex);
    const auto [found, isNew] = ids.numbers.try_emplace(std::string(name), static_cast<int>(ids.names.size()));
    if (isNew) ids.names.push_back(found->first);
    return found->second;
}

std::string ShaderIdName(int id) {
    Ids& ids = TheIds();
    const std::lock_guard lock(ids.mutex);
    return ids.names.at(static_cast<size_t>(id));
}

Shader::Shader(const ShaderSource& source) : source(source) { Name = source.name; }

std::shared_ptr<Shader> Shader::Find(std::string_view name) {
    static const auto shaders = [] {
        std::unordered_map<std::string_view, std::shared_ptr<Shader>> all;
        for (const ShaderSource* source : ShaderSources()) all[source->name] = std::make_shared<Shader>(*source);
        return all;
    }();
    const auto found = shaders.find(name);
    return found == shaders.end() ? nullptr : found->second;
}

void Value<std::shared_ptr<Shader>>::Read(std::shared_ptr<Shader>& value, const Data& data, Links&) {
    value = data.IsNone() ? nullptr : Shader::Find(data.Text());
    if (!value && !data.IsNone()) throw DataError("no Shader \"" + data.Text() + "\"");
}
