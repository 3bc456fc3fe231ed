/*
 * Reads a cell in two stages: Parse follows the type that the row names, then Convert brings the
 * result to the type of the caller's default. If both types agree, the value passes through
 * unchanged; otherwise only single values can be converted. Failures leave as
 * std::invalid_argument holding just what was expected, and callers that know the row add the
 * place.
 */
#include "content/sheets/data_parameter_converter.h"

#include <fmt/format.h>

#include <cmath>

#include "content/sheets/data_manager.h"
#include "core/util/text.h"
#include "engine/objects/type_name.h"

namespace {

using Converter = DataParameterConverter;
using DataType = Converter::DataType;

template <class T>
T Need(std::optional<T> value, const char* expected) {
    if (!value) throw std::invalid_argument(expected);
    return *value;
}

// Empty parts are dropped before the count is checked, so "1//2" gives two numbers and is too
// short for a Vector3. Surplus numbers are no error: toVector3 takes the first three of "1/2/3/4".
template <class T>
std::vector<T> Elements(std::string_view text, size_t least = 0) {
    std::vector<T> elements;
    for (const auto part : Split(text, "/")) {
        if (!part.empty()) elements.push_back(Need(ParseNumber<T>(part), "numbers between slashes"));
    }
    if (elements.size() < least) throw std::invalid_argument(fmt::format("{} numbers between slashes", least));
    return elements;
}

// No value comes back for a type outside the enumerators, which a row can have because
// GetTypeByString casts numbers without a range check. Convert then answers with the default.
std::optional<Converter::Value> Parse(DataType type, std::string_view text) {
    switch (type) {
        case DataType::Bool: return Converter::toBool(text);
        case DataType::Float: return Converter::toFloat(text);
        case DataType::FloatArray: return Converter::toFloatArray(text);
        case DataType::Integer: return Converter::toInteger(text);
        case DataType::IntegerArray: return Converter::toIntegerArray(text);
        case DataType::String: return std::string(text);
        case DataType::Vector3: return Converter::toVector3(text);
        case DataType::Vector2: return Converter::toVector2(text);
        case DataType::Vector3Array: return Converter::toVector3Array(text);
    }
    return std::nullopt;
}

bool IsSingle(DataType type) {
    return type == DataType::Bool || type == DataType::Float || type == DataType::Integer || type == DataType::String;
}

// Of a truth value or a number.
double NumberIn(const Converter::Value& value) {
    // Convert has dealt with lists, vectors and texts before it calls this, so a float is all that
    // can remain at the end.
    if (const auto* truth = std::get_if<bool>(&value)) return *truth;
    if (const auto* whole = std::get_if<int>(&value)) return *whole;
    return std::get<float>(value);
}

}  // namespace

DataType Converter::GetTypeByString(std::string_view text) {
    // A number is the enumerator's position, so "3" means Integer. Reordering DataType would
    // change what such rows mean.
    if (const auto number = ParseNumber<int>(text)) return static_cast<DataType>(*number);
    return Need(EnumValue<DataType>(Trim(text)), "a known DataType");
}

bool Converter::toBool(std::string_view text) { return Need(ParseTruth(text), "True or False"); }
float Converter::toFloat(std::string_view text) { return Need(ParseNumber<float>(text), "a number"); }
int Converter::toInteger(std::string_view text) { return Need(ParseNumber<int>(text), "a whole number"); }
std::vector<float> Converter::toFloatArray(std::string_view text) { return Elements<float>(text); }
std::vector<int> Converter::toIntegerArray(std::string_view text) { return Elements<int>(text); }

Vector3 Converter::toVector3(std::string_view text) {
    const auto numbers = Elements<float>(text, 3);
    return {numbers[0], numbers[1], numbers[2]};
}

Vector2 Converter::toVector2(std::string_view text) {
    const auto numbers = Elements<float>(text, 2);
    return {numbers[0], numbers[1]};
}

std::vector<Vector3> Converter::toVector3Array(std::string_view text) {
    std::vector<Vector3> vectors;
    for (const auto part : Split(text, "|")) vectors.push_back(toVector3(part));
    return vectors;
}

const Converter::Table& Converter::MainTable() { return DataManager::Instance->GetMainParameter(); }
const Converter::Table& Converter::MirelfuroaTable() { return DataManager::Instance->GetMirelfuroaParameter(); }

Converter::Value Converter::Convert(DataType type, std::string_view text, Value byDefault) {
    // The variant lists its alternatives in the order of DataType, so the index of the default
    // names the wanted type: a float has index 1, which is Float. Both lists must change together.
    const auto wanted = static_cast<DataType>(byDefault.index());
    const auto value = Parse(type, text);
    if (!value) return byDefault;
    if (type == wanted) return *value;
    if (!IsSingle(type) || !IsSingle(wanted)) {
        throw std::invalid_argument(fmt::format("a value of the type {}", EnumName(wanted)));
    }
    // A text has no number to start from, so the cell is parsed afresh as the wanted type and
    // fails if it doesn't fit.
    if (type == DataType::String) return *Parse(wanted, text);

    const double number = NumberIn(*value);
    if (wanted == DataType::Bool) return number != 0;
    if (wanted == DataType::Float) return static_cast<float>(number);
    // Taken from the cell and not from the number, so "1.50" keeps its last digit.
    if (wanted == DataType::String) return std::string(Trim(text));
    // Under the default rounding mode halves go to the even neighbour: 2.5 becomes 2 and 3.5
    // becomes 4.
    const double whole = std::nearbyint(number);
    // Written as a negation so that NaN, for which both comparisons are false, is refused as well.
    // The cast below would be undefined for it or for a number out of range.
    if (!(whole >= INT32_MIN && whole <= INT32_MAX)) throw std::invalid_argument("a smaller number");
    return static_cast<int>(whole);
}
