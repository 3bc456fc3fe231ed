// Small settings of the game's own, by key, in the file "Prefstore.txt": texts, integers, truth values and floats.
// The table reads its file at the first use. Main thread only.
#pragma once

#include <cstdint>
#include <map>
#include <optional>
#include <stdexcept>
#include <string>
#include <string_view>
#include <variant>

class PrefsFormatter {
public:
    static bool HasKey(const std::string& key) { return Table().contains(key); }

    static void SetString(const std::string& key, std::string value) { Set(key, std::move(value)); }
    static void SetInt(const std::string& key, int32_t value) { Set(key, value); }
    static void SetFloat(const std::string& key, float value) { Set(key, value); }
    static void SetBool(const std::string& key, bool value) { Set(key, value); }

    static std::optional<std::string> GetString(const std::string& key);  // also tells other values as text
    // With another kind of value under the key these are errors.
    static int32_t GetInt(const std::string& key) { return Get<int32_t>(key); }
    static float GetFloat(const std::string& key) { return Get<float>(key); }
    static bool GetBool(const std::string& key) { return Get<bool>(key); }

    // These put the default into the table when the key is absent.
    static std::string GetString(const std::string& key, const std::string& defaultValue);
    static int32_t GetInt(const std::string& key, int32_t defaultValue) { return GetOrAdd(key, defaultValue); }
    static float GetFloat(const std::string& key, float defaultValue) { return GetOrAdd(key, defaultValue); }
    static bool GetBool(const std::string& key, bool defaultValue) { return GetOrAdd(key, defaultValue); }

    static void DeleteKey(const std::string& key);
    static void DeleteAll();
    static void EndOk();  // forgets the table; the next use reads the file again

protected:
    static std::string Serialize();
    inline static bool ifKeyChanged = false;  // since the file was read

private:
    using Value = std::variant<std::string, int32_t, bool, float>;
    using Values = std::map<std::string, Value>;

    static Values& Table();
    static Values Deserialize(std::string_view text);
    inline static std::optional<Values> keyHashtable;  // none until the first use

    static void Set(const std::string& key, Value value) {
        Table().insert_or_assign(key, std::move(value));
        ifKeyChanged = true;
    }
    template <class T>
    static T Get(const std::string& key) {
        const auto found = Table().find(key);
        if (found == Table().end()) return {};
        if (const T* const value = std::get_if<T>(&found->second)) return *value;
        throw std::runtime_error("the preference '" + key + "' holds another kind of value");
    }
    template <class T>
    static T GetOrAdd(const std::string& key, T defaultValue) {
        if (!HasKey(key)) Set(key, defaultValue);
        return Get<T>(key);
    }
};

// The file of the table.
class PlayerSlot : public PrefsFormatter {
public:
    static constexpr auto FileName = "Prefstore.txt";

    static void Flush();  // writes the table when it has changed
    static void DeleteFile();
};
