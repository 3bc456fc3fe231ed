/*
 * Sets static fields of described classes from lines of text. LoadFromResource fetches a text,
 * Parse cuts it into keys and values, and SetValue finds the field through FindField and writes
 * the converted value, so a later line or file overrides an earlier one. The Get functions work
 * apart from this: they search the Values table, which Parse leaves alone.
 */
#include "core/configure.h"

#include <algorithm>

#include "core/util/logger.h"
#include "core/util/text.h"
#include "engine/objects/bundle.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

DESCRIBE(Configure) {
    c.Static("LogEnabled", &Configure::LogEnabled);
    c.Static("UserConfigFilename", &Configure::UserConfigFilename);
    c.Static("Hoge", &Configure::Hoge);
    c.Static("Fuga", &Configure::Fuga);
    c.Static("TestBool", &Configure::TestBool);
    c.Static("HasUpdated", &Configure::HasUpdated);
}
DESCRIBE(Game::Logger) { c.Static("Level", &Game::Logger::Level); }
DESCRIBE(Game::Config) {
    c.Static("CommandLog", &Game::Config::CommandLog);
    c.Static("RequestLog", &Game::Config::RequestLog);
    c.Static("EnableMonsterLevelUpOnKillPlayer", &Game::Config::EnableMonsterLevelUpOnKillPlayer);
    c.Static("IgnoreKnownError", &Game::Config::IgnoreKnownError);
    c.Static("Platform", &Game::Config::Platform);
    c.Static("TouchEnabled", &Game::Config::TouchEnabled);
}

namespace {

bool initialized = false;

// The text as data of the field's kind.
Data Convert(const ValueType& type, std::string_view text) {
    // The field's type decides before the look of the text does, so "123" stays text in a string
    // field. For a bool, whatever isn't "true" in some letter case is false.
    if (type.name == TypeName<std::string>()) return text;
    if (type.name == "bool") return ToLower(text) == "true";
    if (const auto number = ParseNumber<double>(text)) return *number;
    return text;  // the name of a value, or malformed
}

std::optional<std::string> FindRaw(const std::string& key) {
    const auto found = Configure::Values.find(ToLower(key));
    return found == Configure::Values.end() ? std::nullopt : std::optional(found->second);
}

std::optional<std::string> Find(const std::string& key) {
    // The platform is read with GetRaw because Get would come back here and recurse without end.
    // With platform "steam", the key "Volume" is tried as "volume.steam" and then as "volume".
    const auto ofPlatform = FindRaw(key + "." + Configure::GetRaw("platform", ""));
    return ofPlatform ? ofPlatform : FindRaw(key);
}

template <class T>
T FindNumber(const std::string& key, T byDefault) {
    // A missing key gives the default, but a text that is present and malformed throws, so a
    // typing error doesn't pass for an unset value.
    const auto text = Find(key);
    if (!text) return byDefault;
    if (const auto number = ParseNumber<T>(*text)) return *number;
    throw std::invalid_argument(fmt::format("Configure: {} is no such number: {}", key, *text));
}

}  // namespace

void Configure::Init() {
    // The flag is set before the first file is loaded, because loading calls Parse and Parse calls
    // Init again. Setting it afterwards would recurse endlessly.
    if (std::exchange(initialized, true)) return;
    LoadFromResource("ConfigProduction");
    LoadFromResource("ConfigAndroid");
    if (!SkipRelease) LoadFromResource("ConfigRelease");
}

void Configure::Reload() {
    // Only the table and the flag are reset. A static field that the files don't mention keeps the
    // value it had before the reload.
    initialized = false;
    Values.clear();
    Init();
}

void Configure::LoadFromResource(const std::string& name) {
    const auto text = ShippedText(name);
    if (!text) return;
    Log::Info("Load Config File ={}", name);
    Parse(*text, name);
}

void Configure::Parse(std::string_view text, const std::string& source) {
    // Loads the shipped files first, so that a text parsed directly goes on top of them and isn't
    // overwritten by a later Init.
    Init();
    int number = 0;
    for (std::string_view line : Split(text, "\n")) {
        ++number;
        // The comment is cut off before anything else, so a value can't contain '#'.
        line = Trim(line.substr(0, line.find('#')));
        if (line.empty()) continue;
        // The first '=' divides the line; further ones belong to the value.
        const auto equals = line.find('=');
        if (equals == line.npos) {
            Log::Error("{} line {}: invalid config '{}'; write Type.Field = value", source, number, line);
            continue;
        }
        const auto key = Trim(line.substr(0, equals)), value = Trim(line.substr(equals + 1));
        const bool isSecret = key.ends_with(".FileKey") || key.ends_with(".Salt");
        if (LogEnabled) Log::Info("SET VALUE ={} || {}", key, isSecret ? "(secret)" : value);
        // A line that can't be applied is logged, and the lines after it still take effect.
        if (!SetValue(key, value)) {
            Log::Error("Configure: property not found, {} ({} line {}: check the name and the value)", key, source,
                       number);
        }
    }
    HasUpdated = true;
}

const StaticField* Configure::FindField(std::string_view key) {
    const auto dot = key.rfind('.');
    // "Game.Config.CommandLog" splits at the last dot into class "Config" and field "CommandLog".
    // Without a dot the class is Configure, and npos + 1 wraps to 0, so the whole key is the
    // field's name.
    std::string_view className = dot == key.npos ? "Configure" : key.substr(0, dot);
    className = className.substr(className.rfind('.') + 1);  // classes are known by their plain name
    const Type* type = Type::FindAnyCase(className);
    if (!type) return nullptr;
    const auto field = std::ranges::find(type->statics, key.substr(dot + 1), &StaticField::name);
    return field == type->statics.end() ? nullptr : &*field;
}

bool Configure::SetValue(std::string_view key, std::string_view value) {
    const StaticField* field = FindField(key);
    if (!field) return false;
    try {
        field->type->read(field->address, Convert(*field->type, value), Links::None());
        return true;
    } catch (const DataError&) {
        return false;
    }
}

std::string Configure::GetRaw(const std::string& key, const std::string& byDefault) {
    return FindRaw(key).value_or(byDefault);
}

std::string Configure::Get(const std::string& key, const std::string& byDefault) {
    return Find(key).value_or(byDefault);
}

bool Configure::GetBool(const std::string& key, bool byDefault) {
    const auto text = Find(key);
    // Only the exact text "true" counts here, whereas Convert ignores letter case.
    return text ? *text == "true" : byDefault;
}

int Configure::GetInt(const std::string& key, int byDefault) { return FindNumber(key, byDefault); }
float Configure::GetFloat(const std::string& key, float byDefault) { return FindNumber(key, byDefault); }

void Game::Config::SetValue(std::string_view key, std::string_view value) {
    // A dot is required here, since Configure::SetValue would take a bare key for a field of
    // Configure itself.
    if (key.find('.') == key.npos) return Logger::Error("invalid config key {}", key);
    if (!Configure::SetValue(key, value)) Logger::Error("Configure: property not found, {}", key);
}
