// Writes the stock as the JSON of a SaveCombie. A run stores after every turn and changes a few of several hundred
// entries, so the others are not quoted again.
#pragma once

#include <map>
#include <string>

class StockWriter {
public:
    const std::string& ToJson(const std::map<std::string, std::string>& stock);  // valid until the next call

private:
    struct Entry {
        std::string text;
        std::string quotedKey, quotedText;
    };

    void Quote(const std::string& key, const std::string& text);
    void AppendAll(std::string Entry::*part);

    std::map<std::string, Entry> written;
    std::string json;  // keeps its memory
};
