// What went wrong with the stored progress, kept until a screen has told the player.
#pragma once

#include <optional>
#include <set>

enum class SaveTrouble { NotStored, EntryDamaged };

class SaveTroubles {
public:
    static void Add(SaveTrouble trouble) { untold.insert(trouble); }
    static std::optional<SaveTrouble> Take() {
        return untold.empty() ? std::nullopt : std::optional(untold.extract(untold.begin()).value());
    }

private:
    static inline std::set<SaveTrouble> untold;
};
