// Where characters are stored: one entry for the run in progress, one for each finished character and rarity, and the
// list of those. Nothing here writes the store.
#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "game/characters/stats/qav_ikusei_enums.h"

struct SaveName {
    int id = -1;
    QavIkuseiEnums::CardRarity rarity{};

    std::string Text() const;  // "ikusei_card_rarity_u_12"
    static std::optional<SaveName> Parse(std::string_view text);
    bool operator==(const SaveName&) const = default;
};

namespace CharacterSaves {

inline constexpr auto CurrentEntry = "CurrentIkuseiCharacter.dat";
inline constexpr auto FinishedListEntry = "EndIkuseiChara.dat";
inline constexpr auto RunFolder = "ingame/character";

void PutDamagedNamesAside();  // at the start, before anybody reads them

std::string RunEntry(std::string_view saveName);
std::string FinishedEntry(std::string_view saveName);

bool IsRunInProgress();
std::optional<SaveName> RunInProgress();

// In the order in which they were first finished. Names of no known character are passed over.
std::vector<SaveName> Finished();
bool IsFinished(const SaveName& name);
int FinishedLevel(const SaveName& name);  // 0 when there is no such save
void AddToFinished(const SaveName& name);
void RemoveFromFinished(const SaveName& name);

void DeleteEntries(const SaveName& name);  // both; the list stays

}  // namespace CharacterSaves
