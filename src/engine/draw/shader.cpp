/*
 * Gives names their numbers and finds shaders and shader fields by name. The numbers grow with
 * each new name asked for, while the shaders are collected a single time.
 */
#include "engine/draw/shader.h"

#include <mutex>
#include <unordered_map>

#include "engine/draw/shader_sources.h"

int ShaderId(std::string_view name) {
    static std::mutex mutex;
    static std::unordered_map<std::string, int> ids;
    const std::lock_guard lock(mutex);
    // The size is taken before the insertion, so the first name gets 0 and the second 1; a known
    // name keeps its number.
    return ids.try_emplace(std::string(name), static_cast<int>(ids.size())).first->second;
}

Shader::Shader(const ShaderSource& source) : source(source) { Name = source.name; }

std::shared_ptr<Shader> Shader::Find(std::string_view name) {
    // Built at the first call: a source registered later is not found. The keys are views into the
    // sources' names.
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
