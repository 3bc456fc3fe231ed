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

    // What is wrong with a row, by cell, that no header can tell of: a name is a part of its cell, the row decides what
    // it names, or something must exist for the row.
    using Complaints = std::vector<std::pair<size_t, std::string>>;
    Complaints ComplaintsOf(std::string_view name, const Table& table, const Row& row) const;

private:
    std::string Missing(std::string_view target, std::string_view text) const;
    bool HasHabit(std::string_view enemy) const;
    bool Knows(std::string_view enemy, std::string_view skill) const;

    const Tables& tables;
    const FieldLists& lists;
    std::set<std::string> files;
};
