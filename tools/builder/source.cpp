/*
 * Reads YAML into a tree of Nodes that remember their places, turns such trees into Data, and
 * collects mistakes until they are printed. ReadYaml parses and Convert builds the tree; ToData
 * later leaves it to ReadScalar whether an unquoted word is a number, a truth value or a text.
 * Problems::Add puts each mistake into one sorted set, which Print groups by what is wrong.
 */
#include "source.h"

#include <fmt/format.h>
#include <yaml-cpp/yaml.h>

#include <algorithm>
#include <charconv>
#include <map>
#include <mutex>
#include <set>
#include <span>

#include "core/util/text.h"
#include "engine/services/local_file.h"
#include "words.h"

namespace {

std::mutex mutex;
// The order of the fields is the order of printing: file, line, column. Since a set holds these,
// the same mistake reported twice at one place counts once.
struct Problem {
    std::string file;
    int line, column;
    std::string what;
    std::string row;  // when a script wrote it, since nobody sees that file

    auto operator<=>(const Problem&) const = default;
};

std::set<Problem> problems;
std::map<std::string, std::string> authors;  // of folders in the cache

// If the script make.py is the author of the folder cache/ab, "cache/ab/skills.csv" becomes
// "make.py wrote skills.csv". It reads authors, so Add calls it with the mutex held.
std::string WithAuthors(std::string text) {
    for (const auto& [folder, script] : authors) text = Replace(text, folder + '/', script + " wrote ");
    return text;
}

std::string RowOf(const Place& place) {
    const bool isWritten =
        std::ranges::any_of(authors, [&](const auto& a) { return place.file.starts_with(a.first + '/'); });
    if (!isWritten || place.line == 0) return "";
    const std::string text = ReadFile(place.file);
    const auto lines = Split(text, "\n");
    return std::string(lines.at(static_cast<size_t>(place.line) - 1));
}

Node Convert(const YAML::Node& from, const std::string& file) {
    Node node;
    // The parser counts lines and columns from 0, places from 1. A key without a value keeps
    // Kind::None but gets a place, by which IsWhole tells it from a node that stands for nothing.
    node.place = {file, from.Mark().line + 1, from.Mark().column + 1};
    if (from.IsScalar()) {
        node.kind = Node::Kind::Scalar;
        node.text = from.Scalar();
        // The parser gives quoted scalars the tag "!", so "12" in quotes stays a text in ToData
        // while a plain 12 becomes a number.
        node.quoted = from.Tag() == "!";
    } else if (from.IsSequence()) {
        node.kind = Node::Kind::List;
        for (const auto& item : from) node.items.push_back(Convert(item, file));
    } else if (from.IsMap()) {
        node.kind = Node::Kind::Map;
        for (const auto& entry : from) {
            const Place place{file, entry.first.Mark().line + 1, entry.first.Mark().column + 1};
            if (!entry.first.IsScalar()) throw Fault(place, "a key must be a word");
            const auto& key = entry.first.Scalar();
            if (node.Find(key)) {
                // The first value stays and reading goes on, whereas a key that is no scalar gives
                // up the whole file.
                Problems::Add(place, fmt::format("{} is here twice", key));
                continue;
            }
            node.Set(key, Convert(entry.second, file)).place = place;  // tells more than a value on a later line
        }
    }
    return node;
}

}  // namespace

void Problems::Add(const Place& place, std::string_view what) {
    if (place.file.empty()) return;  // follows from something that was reported
    const std::lock_guard lock(mutex);
    problems.insert({WithAuthors(place.file), place.line, place.column, WithAuthors(std::string(what)), RowOf(place)});
}

// Must come before the mistakes in that folder are added, since Add puts in the script's name at
// once.
void Problems::SetAuthor(const std::string& folder, const std::string& script) {
    const std::lock_guard lock(mutex);
    authors[folder] = script;
}

int Problems::Count() { return static_cast<int>(problems.size()); }

void Problems::Print() {
    constexpr size_t few = 3, most = 20;
    std::map<std::string_view, std::vector<std::string>> places;  // by what is wrong there
    for (const auto& [file, line, column, what, row] : problems) {
        places[what].push_back(file + (line ? fmt::format(":{}:{}", line, column) : ""));
    }
    int mistakes = 0;
    for (const auto& problem : problems) {
        // The places were gathered in the order of this loop, so the front one belongs to this
        // problem and its row.
        std::vector<std::string>& left = places[problem.what];
        if (left.empty()) continue;
        ++mistakes;
        fmt::print(stderr, "{}: error: {}", left.front(), problem.what);
        if (!problem.row.empty()) fmt::print(stderr, ", in the row {}", problem.row);
        left.erase(left.begin());
        // Of four places with the same mistake, the first gets the line and the other three follow
        // in brackets; three places get a line each. With 25, 20 of the remaining 24 are listed
        // "and 4 other places". Clearing the list makes the loop skip the problems told of here.
        if (left.size() >= few) {
            const auto listed = std::span(left).first(std::min(left.size(), most));
            fmt::print(stderr, " (also at {}", fmt::join(listed, ", "));
            if (left.size() > most) fmt::print(stderr, " and {} other places", left.size() - most);
            fmt::print(stderr, ")");
            left.clear();
        }
        fmt::print(stderr, "\n");
    }
    if (mistakes > 0) fmt::print(stderr, "{} mistake{} in the content\n", mistakes, mistakes == 1 ? "" : "s");
}

Node Node::Word(std::string text, const Place& place) {
    Node node;
    node.kind = Kind::Scalar;
    node.place = place;
    node.text = std::move(text);
    return node;
}

// The pointer leads into items, so a later Set or Remove on this node may leave it dangling.
const Node* Node::Find(std::string_view key) const {
    const auto found = std::ranges::find(items, key, &Node::key);
    return kind != Kind::Map || found == items.end() ? nullptr : &*found;
}

// An existing key keeps its position and gets the new value; a new one goes to the end, so the
// order of the source survives.
Node& Node::Set(std::string name, Node value) {
    kind = Kind::Map;
    value.key = std::move(name);
    if (Node* old = Find(value.key)) return *old = std::move(value);
    return items.emplace_back(std::move(value));
}

void Node::Remove(std::string_view name) {
    std::erase_if(items, [&](const Node& item) { return item.key == name; });
}

const std::string& Node::Text() const {
    if (kind != Kind::Scalar) throw Fault(place, "expected a word or a text");
    return text;
}

bool Node::IsWhole() const {
    return (kind != Kind::None || !place.file.empty()) && std::ranges::all_of(items, &Node::IsWhole);
}

Data Node::ToData() const {
    switch (kind) {
        case Kind::None: return {};
        case Kind::Scalar: return quoted ? Data(text) : ReadScalar(text);
        case Kind::List: {
            Data::List list;
            for (const Node& item : items) list.push_back(item.ToData());
            return list;
        }
        case Kind::Map: {
            Data::Map map;
            for (const Node& item : items) map.emplace_back(item.key, item.ToData());
            return map;
        }
    }
    return {};
}

Node ReadYaml(const std::filesystem::path& file) {
    const std::string text = ReadFile(file);
    UseCharacters(text, file.string());
    try {
        return Convert(YAML::Load(text), file.string());
    } catch (const YAML::ParserException& error) {
        if (const auto tab = text.find("\n\t"); tab != text.npos) {
            const auto line = std::count(text.begin(), text.begin() + static_cast<std::ptrdiff_t>(tab), '\n') + 2;
            throw Fault({file.string(), static_cast<int>(line), 1}, "a tab: indent with spaces");
        }
        throw Fault({file.string(), error.mark.line + 1, error.mark.column + 1}, error.msg);
    }
}

Data ReadScalar(const std::string& text) {
    if (text == "true") return true;
    if (text == "false") return false;
    const char* const end = text.data() + text.size();
    std::int64_t integer;
    // The number must reach to the end of the text: 12 is an integer, 12a a text. An integer too
    // large for 64 bits fails here and is read as a floating-point number below.
    if (const auto read = std::from_chars(text.data(), end, integer); read.ec == std::errc() && read.ptr == end) {
        return integer;
    }
    double number;
    // std::from_chars also accepts words such as nan and inf, which the look at the first
    // character keeps as texts.
    const bool numeric = !text.empty() && std::string_view("+-.0123456789").find(text[0]) != std::string_view::npos;
    if (const auto read = std::from_chars(text.data(), end, number);
        numeric && read.ec == std::errc() && read.ptr == end) {
        return number;
    }
    return text;
}
