// Reads the configuration resources: lines `Type.Field = value` that set static fields by name, '#' begins a comment.
#pragma once

#include <string>
#include <string_view>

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
};
