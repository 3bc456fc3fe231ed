// Reads the configuration resources: lines `Type.Field = value` that set static fields by name, '#' begins a comment.
#pragma once

#include <map>
#include <string>
#include <string_view>

struct StaticField;

namespace Master {
enum class PlatformType { Switch, Steam, Wsa, Ps4, Android = 5, Ios };
}

class Configure {
public:
    static inline bool LogEnabled = false;
    static inline std::string UserConfigFilename;
    static inline int Hoge = 0;
    static inline std::string Fuga;
    static inline bool TestBool = false;
    static inline bool HasUpdated = false;
    static inline bool SkipRelease = false;  // the program was started for developers

    static void Init();  // once; "ConfigProduction", "ConfigAndroid" and "ConfigRelease", each over the last
    static void Reload();
    static void LoadFromResource(const std::string& name);
    static void Parse(std::string_view text, const std::string& source = "configuration");
    static bool SetValue(std::string_view key, std::string_view value);
    static const StaticField* FindField(std::string_view key);  // which that key sets

    // Values that belong to no field, by keys in small letters. Nothing fills the table, so every reader gets its
    // default. "key.P" goes before "key" while the value of "platform" is P.
    static inline std::map<std::string, std::string> Values;
    static std::string GetRaw(const std::string& key, const std::string& byDefault);
    static std::string Get(const std::string& key, const std::string& byDefault);
    static bool GetBool(const std::string& key, bool byDefault);
    static int GetInt(const std::string& key, int byDefault);  // a text that is no number is an error
    static float GetFloat(const std::string& key, float byDefault);
};

namespace Game {

// Settings that nothing reads.
struct Config {
    static inline bool CommandLog = false, RequestLog = false;
    static inline bool EnableMonsterLevelUpOnKillPlayer = false;
    static inline bool IgnoreKnownError = false;
    static inline Master::PlatformType Platform = Master::PlatformType::Switch;
    static inline bool TouchEnabled = false;

    static void SetValue(std::string_view key, std::string_view value);  // any setting; a failure goes to the log
};

}  // namespace Game
