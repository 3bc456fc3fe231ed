// Turns the text of a parameter's cell into a value: first by the type that its row names, then into the type that
// the reader wants. What doesn't fit raises std::invalid_argument, which says what was expected.
#pragma once

#include <map>
#include <string>
#include <variant>
#include <vector>

#include "engine/objects/math.h"

class DataParameterConverter {
public:
    enum class DataType { Bool, Float, FloatArray, Integer, IntegerArray, String, Vector3, Vector2, Vector3Array };
    // In the order of the types.
    using Value = std::variant<bool, float, std::vector<float>, int, std::vector<int>, std::string, Vector3, Vector2,
                               std::vector<Vector3>>;

    struct ParameterStruct {
        std::string Key;
        DataType Type;
        std::string Value;
    };
    using Table = std::map<std::string, ParameterStruct>;

    static DataType GetTypeByString(std::string_view text);  // its name or its number

    // Elements stand between slashes, vectors between bars. Empty elements are passed over.
    static bool toBool(std::string_view text);
    static float toFloat(std::string_view text);
    static int toInteger(std::string_view text);
    static std::vector<float> toFloatArray(std::string_view text);
    static std::vector<int> toIntegerArray(std::string_view text);
    static Vector3 toVector3(std::string_view text);
    static Vector2 toVector2(std::string_view text);
    static std::vector<Vector3> toVector3Array(std::string_view text);

    // Numbers, truth values and texts turn into one another; lists and vectors stay what they are.
    template <class T>
    static T ConverType(DataType type, std::string_view text, T byDefault) {
        return std::get<T>(Convert(type, text, std::move(byDefault)));
    }
    template <class T>
    static T GetGameConfig(const Table& table, const std::string& key, T byDefault) {
        const auto row = table.find(key);
        return row == table.end() ? byDefault : ConverType(row->second.Type, row->second.Value, std::move(byDefault));
    }

    // From the game's own two tables. Nothing calls these: `GameMainParameter` has the values that are in use.
    template <class T>
    static T GetMainGameDataByDataKey(const std::string& key, T byDefault) {
        return GetGameConfig(MainTable(), key, std::move(byDefault));
    }
    template <class T>
    static T GetMirelfuroaDataByDataKey(const std::string& key, T byDefault) {
        return GetGameConfig(MirelfuroaTable(), key, std::move(byDefault));
    }

private:
    static const Table& MainTable();
    static const Table& MirelfuroaTable();
    static Value Convert(DataType type, std::string_view text, Value byDefault);
};
