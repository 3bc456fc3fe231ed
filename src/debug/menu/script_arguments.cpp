/*
 * Turns the next word of a script's command into an id and checks it against the game's tables
 * before handing it on. An unknown id goes through Need, whose exception ends the command, so
 * callers get valid values and need no checks of their own. The tables are reached through their
 * managers' instances, which must exist by then.
 */
#include "debug/menu/script_arguments.h"

#include "content/sheets/game_main_parameter.h"
#include "engine/objects/bundle.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/board/islands/masu_selecter.h"
#include "game/characters/stats/character_data_manager.h"

namespace {

int ReadId(Arguments& words, const char* kind, std::function<bool(int)> exists) {
    const int id = words.Number();
    Need(exists(id), fmt::format("there is no {} {}", kind, id));
    return id;
}

}  // namespace

Ref<Masu> ReadSquare(Arguments& words) {
    const auto find = [](int uId) { return MasuSelecter::Instance->GetMasuByuId(uId); };
    // The square is looked up twice, once to check the number and once to return it.
    return find(ReadId(words, "square", [&](int uId) { return static_cast<bool>(find(uId)); }));
}

QavIkuseiEnums::Card ReadCard(Arguments& words) {
    using QavIkuseiEnums::Card;
    const auto exists = [](int id) { return IkuseiCardDataManager::Instance->GetCardListByCardId(Card(id)); };
    return Card(ReadId(words, "card", exists));
}

int ReadPresent(Arguments& words) {
    return ReadId(words, "present", [](int id) { return IkuseiCardDataManager::Instance->GetPresentById(id); });
}

int ReadCharacter(Arguments& words) {
    return ReadId(words, "character", [](int id) { return CharacterDataManager::Instance->HasCharacter(id); });
}

// A plain range instead of a table: 1 and the maximum level are both accepted.
int ReadLevel(Arguments& words) { return words.Number(1, GameMainParameter::Instance.CharacterMaxLevel); }

int ReadFloor(Arguments& words) {
    return ReadId(words, "floor", [](int id) { return MissionDataManager::Instance->GetBattleNameList(id); });
}

void NeedTemplate(const std::string& address) {
    // "Shop?tab=2" is looked up as "Shop"; without a question mark the whole address is the name.
    const std::string name = address.substr(0, address.find('?'));
    Need(Bundle::Shipped()->Find("Template", name) != nullptr, "there is no template " + name);
}
