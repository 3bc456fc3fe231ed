// What the cells of the tables name: rows, source files, and what lists in scenes and templates hold.
#pragma once

#include "tables.h"

// What the lists and maps of the components in scenes and templates hold, by "Class.Field".
using FieldLists = std::map<std::string, std::vector<Node>, std::less<>>;
void AddLists(const Node& objects, FieldLists& lists);

class References {
public:
    References(const Tables& tables, const std::filesystem::path& sources, const FieldLists& lists);

    // What is wrong with a cell of that column; empty when nothing is.
    std::string Complaint(const Column& column, std::string_view cell) const;

    // What is wrong with a name for such a target.
    std::string Missing(std::string_view target, std::string_view text) const;

    // The names that no header can tell of: they are a part of their cell, or the row decides what they name.
    struct OddName {
        size_t cell;
        std::string target, text;
    };
    static std::vector<OddName> OddNames(std::string_view name, const Table& table, const Row& row);

private:
    const Tables& tables;
    const FieldLists& lists;
    std::set<std::string> files;
};
