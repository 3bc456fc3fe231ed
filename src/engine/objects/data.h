// A tree of plain values: what templates, settings and stored records look like before they become fields.
#pragma once

#include <cstdint>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <variant>
#include <vector>

class Data {
public:
    using List = std::vector<Data>;
    using Map = std::vector<std::pair<std::string, Data>>;  // keeps its order

    Data() = default;
    Data(bool value) : value(value) {}
    Data(int value) : value(static_cast<std::int64_t>(value)) {}
    Data(std::int64_t value) : value(value) {}
    Data(double value) : value(value) {}
    Data(std::string value) : value(std::move(value)) {}
    Data(std::string_view value) : value(std::string(value)) {}
    Data(const char* value) : value(std::string(value)) {}
    Data(List value) : value(std::move(value)) {}
    Data(Map value) : value(std::move(value)) {}

    bool IsNone() const { return std::holds_alternative<std::monostate>(value); }
    bool IsBool() const { return std::holds_alternative<bool>(value); }
    bool IsNumber() const {
        return std::holds_alternative<std::int64_t>(value) || std::holds_alternative<double>(value);
    }
    bool IsInteger() const { return std::holds_alternative<std::int64_t>(value); }
    bool IsText() const { return std::holds_alternative<std::string>(value); }
    bool IsList() const { return std::holds_alternative<List>(value); }
    bool IsMap() const { return std::holds_alternative<Map>(value); }

    // These raise an error that says what was found instead.
    bool Bool() const;
    double Number() const;
    std::int64_t Integer() const;  // a number without a fraction
    const std::string& Text() const;
    const List& Items() const;
    const Map& Entries() const;

    // In a map: the value of a key, or none.
    const Data* Find(std::string_view key) const;
    const Data& operator[](std::string_view key) const;  // an empty value when the key is missing
    Data& Set(std::string key, Data entry);              // turns an empty value into a map
    Data& Add(Data item);                                // turns an empty value into a list

    bool operator==(const Data&) const = default;

private:
    std::variant<std::monostate, bool, std::int64_t, double, std::string, List, Map> value;
};

class DataError : public std::runtime_error {
    using std::runtime_error::runtime_error;
};

// A compact form for files; reading checks every length and depth.
std::string ToBytes(const Data& data);
Data FromBytes(std::string_view bytes);
