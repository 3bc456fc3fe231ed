/*
 * Converts between JSON text and Data in two steps, with the library's tree in between: ParseJson
 * parses and hands the tree to FromTree, WriteJson builds one with ToTree and prints it. Both tree
 * walks recurse once per level. The ordered tree type keeps object keys as they were inserted,
 * where the library's default type would sort them.
 */
#include "core/json.h"

#include <nlohmann/json.hpp>

using Json = nlohmann::ordered_json;

namespace {

Data FromTree(const Json& json) {
    switch (json.type()) {
        case Json::value_t::boolean: return json.get<bool>();
        case Json::value_t::number_integer:
        case Json::value_t::number_unsigned: return json.get<std::int64_t>();
        case Json::value_t::number_float: return json.get<double>();
        case Json::value_t::string: return json.get<std::string>();
        case Json::value_t::array: {
            Data::List list;
            for (const Json& item : json) list.push_back(FromTree(item));
            return list;
        }
        case Json::value_t::object: {
            Data::Map map;
            for (const auto& [key, entry] : json.items()) map.emplace_back(key, FromTree(entry));
            return map;
        }
        // JSON null ends here as an empty Data; ToTree turns that back into null.
        default: return {};
    }
}

Json ToTree(const Data& data) {
    if (data.IsNone()) return nullptr;
    if (data.IsBool()) return data.Bool();
    if (data.IsInteger()) return data.Integer();
    if (data.IsNumber()) return data.Number();
    if (data.IsText()) return data.Text();
    if (data.IsList()) {
        Json list = Json::array();
        for (const Data& item : data.Items()) list.push_back(ToTree(item));
        return list;
    }
    Json map = Json::object();
    for (const auto& [key, entry] : data.Entries()) map[key] = ToTree(entry);
    return map;
}

}  // namespace

Data ParseJson(std::string_view text) {
    // The library calls itself for each level, so hostile depth is refused first.
    int depth = 0;
    const auto limit = [&](int, Json::parse_event_t event, Json&) {
        if (event == Json::parse_event_t::object_start || event == Json::parse_event_t::array_start) {
            // 200 open levels pass, the 201st throws before FromTree can recurse into the tree.
            if (++depth > 200) throw DataError("JSON nested too deeply");
        } else if (event == Json::parse_event_t::object_end || event == Json::parse_event_t::array_end) {
            // Closing a level gives it back, so siblings don't add up: [[],[]] reaches depth 2,
            // not 3.
            --depth;
        }
        // False would make the parser drop the value.
        return true;
    };
    try {
        return FromTree(Json::parse(text, limit));
    } catch (const Json::exception& error) {
        throw DataError(std::string("malformed JSON: ") + error.what());
    }
}

std::string WriteJson(const Data& data, bool indented) {
    // An indent of -1 puts everything on one line. Invalid UTF-8 is written as the replacement
    // character; the library's default would throw.
    return ToTree(data).dump(indented ? 4 : -1, ' ', false, Json::error_handler_t::replace);
}
