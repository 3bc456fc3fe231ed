#include "engine/objects/data.h"

#include <fmt/format.h>

#include <cmath>
#include <cstring>

namespace {

std::string Describe(const Data& data) {
    if (data.IsNone()) return "nothing";
    if (data.IsBool()) return data.Bool() ? "true" : "false";
    if (data.IsNumber()) return fmt::format("{}", data.Number());
    if (data.IsText()) return "\"" + data.Text() + "\"";
    return data.IsList() ? "a list" : "a map";
}

[[noreturn]] void Expected(const char* what, const Data& found) {
    throw DataError(fmt::format("expected {}, found {}", what, Describe(found)));
}

enum Mark : char { None, False, True, Integer, Real, Text, List, Map };

void WriteCount(std::string& out, std::uint64_t count) {
    for (; count >= 0x80; count >>= 7) out += static_cast<char>(count | 0x80);
    out += static_cast<char>(count);
}

void WriteText(std::string& out, std::string_view text) {
    WriteCount(out, text.size());
    out += text;
}

void Write(std::string& out, const Data& data) {
    if (data.IsNone()) {
        out += Mark::None;
    } else if (data.IsBool()) {
        out += data.Bool() ? Mark::True : Mark::False;
    } else if (data.IsInteger()) {
        const auto value = static_cast<std::uint64_t>(data.Integer());
        out += Mark::Integer;
        WriteCount(out, (value << 1) ^ (0 - (value >> 63)));
    } else if (data.IsNumber()) {
        const double value = data.Number();
        out += Mark::Real;
        out.append(reinterpret_cast<const char*>(&value), sizeof value);
    } else if (data.IsText()) {
        out += Mark::Text;
        WriteText(out, data.Text());
    } else if (data.IsList()) {
        out += Mark::List;
        WriteCount(out, data.Items().size());
        for (const Data& item : data.Items()) Write(out, item);
    } else {
        out += Mark::Map;
        WriteCount(out, data.Entries().size());
        for (const auto& [key, entry] : data.Entries()) {
            WriteText(out, key);
            Write(out, entry);
        }
    }
}

class Reader {
public:
    explicit Reader(std::string_view bytes) : rest(bytes) {}

    Data Read(int depth = 0) {
        if (depth > 200) throw DataError("damaged data: nested too deeply");
        switch (static_cast<Mark>(Take(1)[0])) {
            case Mark::None: return {};
            case Mark::False: return false;
            case Mark::True: return true;
            case Mark::Integer: {
                const std::uint64_t value = Count();
                return static_cast<std::int64_t>((value >> 1) ^ (0 - (value & 1)));
            }
            case Mark::Real: {
                double value;
                std::memcpy(&value, Take(sizeof value).data(), sizeof value);
                return value;
            }
            case Mark::Text: return ReadText();
            case Mark::List: {
                Data::List list;
                const size_t count = ItemCount();
                list.reserve(count);
                for (size_t i = 0; i < count; ++i) list.push_back(Read(depth + 1));
                return list;
            }
            case Mark::Map: {
                Data::Map map;
                const size_t count = ItemCount();
                map.reserve(count);
                for (size_t i = 0; i < count; ++i) {
                    std::string key = ReadText();
                    map.emplace_back(std::move(key), Read(depth + 1));
                }
                return map;
            }
        }
        throw DataError("damaged data: unknown mark");
    }

    bool AtEnd() const { return rest.empty(); }

private:
    std::string_view Take(std::uint64_t size) {
        if (size > rest.size()) throw DataError("damaged data: ends too early");
        const auto taken = rest.substr(0, size);
        rest.remove_prefix(size);
        return taken;
    }
    std::uint64_t Count() {
        std::uint64_t count = 0;
        for (int shift = 0; shift < 64; shift += 7) {
            const auto byte = static_cast<unsigned char>(Take(1)[0]);
            count |= static_cast<std::uint64_t>(byte & 0x7f) << shift;
            if (byte < 0x80) return count;
        }
        throw DataError("damaged data: endless number");
    }
    size_t ItemCount() {  // every item takes at least a byte
        const std::uint64_t count = Count();
        if (count > rest.size()) throw DataError("damaged data: more items than bytes");
        return count;
    }
    std::string ReadText() { return std::string(Take(Count())); }

    std::string_view rest;
};

}  // namespace

bool Data::Bool() const {
    if (const auto* b = std::get_if<bool>(&value)) return *b;
    Expected("true or false", *this);
}

double Data::Number() const {
    if (const auto* i = std::get_if<std::int64_t>(&value)) return static_cast<double>(*i);
    if (const auto* d = std::get_if<double>(&value)) return *d;
    Expected("a number", *this);
}

std::int64_t Data::Integer() const {
    if (const auto* i = std::get_if<std::int64_t>(&value)) return *i;
    const auto* d = std::get_if<double>(&value);
    if (d && std::trunc(*d) == *d && std::abs(*d) < 9e15) return static_cast<std::int64_t>(*d);
    Expected("a whole number", *this);
}

const std::string& Data::Text() const {
    if (const auto* text = std::get_if<std::string>(&value)) return *text;
    Expected("a text", *this);
}

const Data::List& Data::Items() const {
    if (const auto* list = std::get_if<List>(&value)) return *list;
    Expected("a list", *this);
}

const Data::Map& Data::Entries() const {
    if (const auto* map = std::get_if<Map>(&value)) return *map;
    Expected("a map", *this);
}

const Data* Data::Find(std::string_view key) const {
    if (const auto* map = std::get_if<Map>(&value)) {
        for (const auto& [name, entry] : *map) {
            if (name == key) return &entry;
        }
    }
    return nullptr;
}

const Data& Data::operator[](std::string_view key) const {
    static const Data none;
    const Data* found = Find(key);
    return found ? *found : none;
}

Data& Data::Set(std::string key, Data entry) {
    if (IsNone()) value = Map();
    auto& map = std::get<Map>(value);
    for (auto& [name, old] : map) {
        if (name == key) return old = std::move(entry);
    }
    return map.emplace_back(std::move(key), std::move(entry)).second;
}

Data& Data::Add(Data item) {
    if (IsNone()) value = List();
    return std::get<List>(value).emplace_back(std::move(item));
}

std::string ToBytes(const Data& data) {
    std::string out;
    Write(out, data);
    return out;
}

Data FromBytes(std::string_view bytes) {
    Reader reader(bytes);
    Data data = reader.Read();
    if (!reader.AtEnd()) throw DataError("damaged data: bytes after the end");
    return data;
}
