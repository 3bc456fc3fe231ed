/*
 * Works out, while an event record is built, what its id holds: a title from the number after a
 * prefix, a sprite id from the part after the first underscore, and a save id hashed from the
 * whole text. The base takes the id first, so derived members read `Id` and not the parameter,
 * which has been moved from by then. Turn windows and fragment counts are worked out on request
 * and keep no state.
 */
#include "game/training/events/event_kinds.h"

#include <algorithm>

#include "core/util/text.h"
#include "engine/services/log.h"
#include "engine/services/random.h"
#include "engine/services/utf8.h"
#include "ui/texts/phrase.h"

namespace {

std::u16string Utf16(std::string_view text) {
    std::u16string units;
    while (!text.empty()) {
        const char32_t code = TakeCharacter(text);
        if (code > 0xFFFF) {
            units += static_cast<char16_t>(0xD800 + ((code - 0x10000) >> 10));
            // 0x10000 has no low ten bits, so nothing is subtracted here: U+1F600 becomes D83D and
            // DE00.
            units += static_cast<char16_t>(0xDC00 + (code & 0x3FF));
        } else {
            units += static_cast<char16_t>(code);
        }
    }
    return units;
}

// "sto004" bears the title 4.
template <class Titles>
Titles TitleOf(std::string_view id, std::string_view prefix) {
    if (!id.starts_with(prefix)) return Titles::None;
    const auto number = ParseNumber<int>(id.substr(prefix.size()));
    // Only the padded spelling counts: "sto4" parses as 4, but is refused because it is not
    // "sto004".
    if (!number || id != fmt::format("{}{:03}", prefix, *number)) return Titles::None;
    const auto title = static_cast<Titles>(*number);
    return EnumName(title).empty() ? Titles::None : title;
}

std::string FirstCharacterOf(std::string_view id) {
    const auto parts = Split(id, "_");
    // "fri_003_012" gives "003"; "fri995" has a single part and gives an empty string.
    return parts.size() > 1 ? std::string(parts[1]) : "";
}

}  // namespace

// The halves are unsigned because the result relies on their wrapping on overflow. "a" gives
// 372029373.
int32_t Ikusei::Event::SaveIdOf(std::string_view id) {
    uint32_t halves[] = {5381, 5381};  // of the units at even and at odd places
    const std::u16string units = Utf16(id);
    for (size_t i = 0; i < units.size() && units[i] != 0; ++i) halves[i % 2] = (halves[i % 2] * 33) ^ units[i];
    return static_cast<int32_t>(halves[0] + halves[1] * 1566083941u);
}

bool TurnWindow::Fires(int turn) const {
    if (turn < first || turn > last) return false;
    // Each call draws anew and remembers nothing. A window of 14 to 16 may fire at 14, at 15 or at
    // both, and does at 16 whatever came before, so the caller has to keep track.
    return turn == last || Random::Range(0, 100) > 50;
}

std::string IEventGalleryEvent::GetEventName() const {
    if (CommonTextManager::HasText(LanguageDataGroup::Event, Id)) return Phrase(LanguageDataGroup::Event, Id);
    Log::Info("{} not in dictionary", Id);
    return Name;
}

StoryEvent::StoryEvent(std::string id) : Event(Kinds::Story, std::move(id)), Title(TitleOf<Titles>(Id, "sto")) {}

// TryGetFragmentStoryEvent dereferences the result for the titles from FragmentOfZinnik to
// Velmorrow, so each of these needs a number here.
std::optional<int> StoryEvent::FragmentOfDawn(Titles title) {
    switch (title) {
        case Titles::FragmentOfZinnik: return 10;
        case Titles::FragmentOfVarlo: return 20;
        case Titles::FragmentOfCrodel: return 30;
        case Titles::FragmentOfLumfy: return 40;
        case Titles::FragmentOfTessun: return 50;
        case Titles::Velmorrow: return 62;
        default: return std::nullopt;
    }
}

FriendEvent::FriendEvent(std::string id, std::string name, std::vector<std::string> appearCharacters)
    : IEventGalleryEvent(Kinds::Friend, std::move(id), std::move(name)),
      MainCharacter(FirstCharacterOf(Id)),
      AppearCharacters(std::move(appearCharacters)) {}

bool FriendEvent::IsGeneral() const { return std::ranges::find(GeneralEvents, Id) != GeneralEvents.end(); }

SrEvent::SrEvent(std::string id, std::string name)
    : IEventGalleryEvent(Kinds::Sr, std::move(id), std::move(name)), MainCharacterId(FirstCharacterOf(Id)) {}

UrEvent::UrEvent(std::string id, std::string name)
    : IEventGalleryEvent(Kinds::Ur, std::move(id), std::move(name)), MainCharacterId(FirstCharacterOf(Id)) {}

HappenEvent::HappenEvent(std::string id, Ranks rank)
    : Event(Kinds::Happen, std::move(id)), Title(TitleOf<Titles>(Id, "hap")), Rank(rank) {}

TutorialEvent::TutorialEvent(std::string id)
    : Event(Kinds::Tutorial, std::move(id)), Title(TitleOf<Titles>(Id, "tut")) {}
