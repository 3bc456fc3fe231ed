/*
 * Turns the stock into one JSON object of two parallel arrays. Quoted forms are kept between
 * calls, and both passes walk the same sorted map, so the n-th key belongs to the n-th text.
 */
#include "save/stock_writer.h"

#include "core/json.h"

const std::string& StockWriter::ToJson(const std::map<std::string, std::string>& stock) {
    std::erase_if(written, [&](const auto& entry) { return !stock.contains(entry.first); });
    for (const auto& [key, text] : stock) Quote(key, text);

    json = R"({"SaveKeys":[)";
    AppendAll(&Entry::quotedKey);
    json += R"(],"SaveDatas":[)";
    AppendAll(&Entry::quotedText);
    json += "]}";
    return json;
}

void StockWriter::Quote(const std::string& key, const std::string& text) {
    Entry& entry = written[key];
    // An empty quotedKey marks an entry that the lookup has just made. Without this test a new key
    // with an empty text would count as unchanged and never be quoted.
    if (entry.quotedKey.empty() || entry.text != text) entry = {text, WriteJson(key), WriteJson(text)};
}

void StockWriter::AppendAll(std::string Entry::*part) {
    const char* separator = "";
    for (const auto& [key, entry] : written) json.append(std::exchange(separator, ",")).append(entry.*part);
}
