// The readable sources of the content: YAML with the place of every value, and the problems found in them.
#pragma once

#include <atomic>
#include <filesystem>
#include <stdexcept>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/objects/data.h"

struct Place {
    std::string file;
    int line = 0, column = 0;
};

// A mistake in a source. Whoever can go on without the faulty part reports it and does so: one run lists them all.
class Fault : public std::runtime_error {
public:
    Fault(Place place, const std::string& what) : std::runtime_error(what), place(std::move(place)) {}
    const Place place;
};

class Problems {
public:
    // Any thread.
    static void Add(const Place& place, std::string_view what);
    static void Add(const Fault& fault) { Add(fault.place, fault.what()); }
    static int Count();
    // In the order of files and lines. What is wrong at many places, such as a renamed colour, is told of once.
    static void Print();

    // Nobody knows what a script that failed would have written, or what an unreadable template holds. Until that is
    // mended, nobody complains of anything that isn't there.
    static void SetLost() { ++losses; }
    static int Losses() { return losses; }

    // Mistakes in a file of this folder name the script that wrote it.
    static void SetAuthor(const std::string& folder, const std::string& script);

    // What it does may fail without disturbing the others.
    template <class F>
    static void Guard(const Place& place, F&& work) {
        try {
            work();
        } catch (const Fault& fault) {
            Add(fault);
        } catch (const std::exception& error) {
            Add(place, error.what());
        }
    }

private:
    static inline std::atomic<int> losses = 0;
};

struct Node {
    enum class Kind { None, Scalar, List, Map };

    Kind kind = Kind::None;
    Place place;
    std::string key;          // in a map
    std::string text;         // of a scalar
    bool quoted = false;      // which then is a text whatever it looks like
    std::vector<Node> items;  // of a list or map

    static Node Word(std::string text, const Place& place);

    const Node* Find(std::string_view key) const;
    Node* Find(std::string_view key) { return const_cast<Node*>(std::as_const(*this).Find(key)); }
    Node& Set(std::string key, Node value);
    void Remove(std::string_view key);
    const std::string& Text() const;  // a fault when it is no scalar
    Data ToData() const;
    bool IsWhole() const;  // or else a $name in it stands for nothing, which was reported
};

// Refuses double keys.
Node ReadYaml(const std::filesystem::path& file);
// A plain value: a number, true, false, or a text.
Data ReadScalar(const std::string& text);
