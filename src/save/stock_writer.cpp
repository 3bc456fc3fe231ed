#include "save/stock_writer.h"

#include "core/json.h"

std::string StockWriter::ToJson(const std::map<std::string, std::string>& stock) {
    std::erase_if(written, [&](const auto& entry) { return !stock.contains(entry.first); });

    std::string keys, texts;
    for (const auto& [key, text] : stock) {
        const Entry& entry = Quoted(key, text);
        const char* separator = keys.empty() ? "" : ",";
        keys.append(separator).append(entry.quotedKey);
        texts.append(separator).append(entry.quotedText);
    }
    return R"({"SaveKeys":[)" + keys + R"(],"SaveDatas":[)" + texts + "]}";
}

const StockWriter::Entry& StockWriter::Quoted(const std::string& key, const std::string& text) {
    Entry& entry = written[key];
    if (entry.quotedKey.empty() || entry.text != text) entry = {text, WriteJson(key), WriteJson(text)};
    return entry;
}
