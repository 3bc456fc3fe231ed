/*
 * Checks whether the cells of the tables make sense and whether what they name exists. Complaint
 * judges one cell by the type and target of its column; ComplaintsOf adds rules for particular
 * tables, where the meaning of a cell depends on its neighbours. Both look names up through
 * Missing, which knows files, lists of objects and columns of other tables. An empty string means
 * that there is nothing to complain of. Tables that were not read completely get the benefit of
 * the doubt.
 */
#include "references.h"

#include <fmt/format.h>

#include <algorithm>
#include <charconv>
#include <ranges>

#include "core/util/text.h"
#include "engine/objects/type_name.h"
#include "files.h"
#include "game/battle/tables/enemy_data_manager.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/squares/masu_class_registry.h"
#include "game/characters/combat/skill_operation.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/characters/stats/skill_id.h"
#include "game/training/cards/card_behaviors.h"
#include "game/training/cards/card_class_registry.h"
#include "game/training/items/ikusei_equipment_list.h"
#include "words.h"

namespace fs = std::filesystem;

namespace {

// The whole text has to be the number: "12a" leaves a rest, and a value too large for T fails,
// too. from_chars takes neither blanks nor a plus sign in front.
template <class T>
bool IsNumber(std::string_view text) {
    T number;
    const auto read = std::from_chars(text.data(), text.data() + text.size(), number);
    return !text.empty() && read.ec == std::errc() && read.ptr == text.data() + text.size();
}

// Takes off count - 1 numbers with their slashes; the rest has to be one number. "1/2/3" is thus
// no place of 2, because "2/3" remains.
bool IsPlace(std::string_view text, int count) {
    for (; count > 1; --count) {
        const auto slash = text.find('/');
        if (slash == text.npos || !IsNumber<float>(text.substr(0, slash))) return false;
        text.remove_prefix(slash + 1);
    }
    return IsNumber<float>(text);
}

// "pack/enemy_###.svg" and 7 are "pack/enemy_007.svg".
std::string FileFor(std::string_view pattern, std::string_view cell) {
    std::string file;
    for (size_t at = 0; at < pattern.size();) {
        // The length of the run of # that starts here, 0 at other characters. Each run takes the
        // whole cell, filled up with zeros; a longer cell is not cut, so "#" and 12 give "12".
        const size_t signs = std::min(pattern.find_first_not_of('#', at), pattern.size()) - at;
        file += signs ? fmt::format("{:0>{}}", cell, signs) : pattern.substr(at, 1);
        at += std::max<size_t>(signs, 1);
    }
    return file;
}

// Expects a text that isn't empty, which Complaint sees to. Types that aren't named here pass.
std::string ComplaintOfType(const Column& column, std::string_view text) {
    const std::string_view type = column.type;
    if (type == "i" && !IsNumber<int>(text)) return fmt::format("{}: \"{}\" is no whole number", column.name, text);
    if (type == "f" && !IsNumber<float>(text)) return fmt::format("{}: \"{}\" is no number", column.name, text);
    if (type == "b" && text != "True" && text != "False") return "expected True or False";
    if (type == "m" && text != "x") return fmt::format("{}: expected x or nothing", column.name);
    if (type == "v2" && !IsPlace(text, 2)) return "expected x/y";
    if (type == "v3" && !IsPlace(text, 3)) return "expected x/y/z";
    if (type == "k") {  // perhaps with a picture's name behind it
        const std::string_view key = text.substr(0, text.find('/'));
        return key == "Na" || IsTextKey(key) ? "" : fmt::format("there is no text {}", key);
    }
    if (type == "op") return SkillOperation::Of(std::string(text), 1, 1).Complaint();
    // Only what stands before the first | has to be a MasuType.
    if (type == "masu" && text != "X" && !EnumValue<MasuType>(text.substr(0, text.find('|')))) {
        return fmt::format("masu_type.h has no {}", text);
    }
    if (type == "skill" && !EnumValue<QavIkuseiEnums::SkillId>(text)) return fmt::format("skill_id.h has no {}", text);
    return {};
}

}  // namespace

void AddLists(const Node& objects, FieldLists& lists) {
    // Collects the single values of each list under the name of its object and its own, as in
    // "SimpleGuideController.backgroundSprites". Only the nearest object counts, so lists with the
    // same two names are joined.
    for (const Node& item : objects.items) {
        AddLists(item, lists);
        for (const Node& element : item.items) {
            if (element.kind == Node::Kind::Scalar) lists[objects.key + '.' + item.key].push_back(element);
        }
    }
}

References::References(const Tables& tables, const fs::path& sources, const FieldLists& lists)
    : tables(tables), lists(lists) {
    for (const fs::path folder : {"pictures", "pack", "sounds", "stories"}) {
        for (const SourceFile& file : FindFiles(sources / folder, "")) {
            const fs::path name = folder / file.name;
            files.insert(name);
            for (auto above = name.parent_path(); !above.empty(); above = above.parent_path()) {
                files.insert(above / "**" / name.filename());
            }
        }
    }
}

// The type is judged before the target, so a text of the wrong form isn't also reported as
// missing.
std::string References::Complaint(const Column& column, std::string_view text) const {
    if (column.name == "-") return text.empty() ? "" : "this column is not read and stays empty";
    if (text.empty()) {
        const bool isPlainText = column.type.empty() && column.target.empty();
        return column.optional || isPlainText ? "" : fmt::format("{} is missing", column.name);
    }
    const std::string complaint = ComplaintOfType(column, text);
    if (!complaint.empty() || column.target.empty()) return complaint;
    const bool isFile = column.target.find('#') != column.target.npos;
    // A file may well have the number 0, so patterns are looked up even then.
    if (column.optional && text == "0" && !isFile) return {};  // none, for readers that want a number
    if (column.type != "skill") return Missing(column.target, text);
    // The cell has the name of the skill and the target its number. ComplaintOfType has already
    // turned away unknown names, so there is a value here. The complaint shows the name as it was
    // written.
    const int id = static_cast<int>(*EnumValue<QavIkuseiEnums::SkillId>(text));
    return Missing(column.target, std::to_string(id)).empty() ? "" : fmt::format("{} has no {}", column.target, text);
}

// The form of the target decides: with a # it is a file, then come the lists, and what is left is
// "table.column" or a table alone, which means its first column.
std::string References::Missing(std::string_view target, std::string_view text) const {
    if (target.find('#') != target.npos) {
        const std::string file = FileFor(target, text);
        return files.contains(file) ? "" : fmt::format("there is no {}", file);
    }
    if (const auto list = lists.find(target); list != lists.end()) {
        // A number is a position counted from 0, so 3 is missing in a list of 3. Other text has to
        // equal one of the elements.
        const auto place = ParseNumber<size_t>(text);
        const bool has = place ? *place < list->second.size() : std::ranges::count(list->second, text, &Node::text) > 0;
        return has ? "" : fmt::format("{} has no {}", target, text);
    }
    const auto dot = std::min(target.find('.'), target.size());
    const auto table = tables.find(target.substr(0, dot));
    if (table == tables.end()) return fmt::format("there is no table {}", target.substr(0, dot));
    const auto column = dot < target.size() ? table->second.PlaceOf(target.substr(dot + 1)) : 0;
    if (!column) return fmt::format("there is no column {}", target);
    // Rows may have been lost, so a name that isn't found may still be right.
    if (!table->second.isWhole) return {};
    // One cell may name several: "3/4|5" looks up 3, 4 and 5, and the first that is missing is
    // reported.
    for (const std::string_view part : Split(text, "|")) {
        for (const std::string_view name : Split(part, "/")) {
            if (!table->second.Has(*column, name)) return fmt::format("{} has no {}", target, name);
        }
    }
    return {};
}

// Whoever has none only attacks.
bool References::HasHabit(std::string_view enemy) const {
    // An enemyai table that isn't whole counts as having the enemy, since the row that names it
    // may be the one that was lost.
    return std::ranges::any_of(tables, [&](const auto& table) {
        const auto& [name, habit] = table;
        return name.starts_with("enemyai/") && (!habit.isWhole || std::ranges::any_of(habit.rows, [&](const Row& row) {
                   return row.cells[0].text == "enemies" && std::ranges::count(row.cells, enemy, &Cell::text) > 0;
               }));
    });
}

// The skill comes as a number, while the enemy's row has names of SkillId in its skill columns.
// The first row found for the enemy decides, and enemies/menu is asked before enemies/board.
bool References::Knows(std::string_view enemy, std::string_view skill) const {
    for (const char* name : {"enemies/menu", "enemies/board"}) {
        const auto table = tables.find(name);
        if (table == tables.end()) continue;
        for (const Row& row : table->second.rows) {
            if (row.cells[0].text != enemy) continue;
            // Rows may be shorter or longer than the list of columns.
            for (size_t i = 0; i < std::min(row.cells.size(), table->second.columns.size()); ++i) {
                const auto known = EnumValue<QavIkuseiEnums::SkillId>(row.cells[i].text);
                if (table->second.columns[i].type == "skill" && known && ParseNumber<int>(skill) == int(*known))
                    return true;
            }
            return false;
        }
    }
    return true;  // there is no such enemy, which is told where it is named
}

// Each `if` is the rule of one table or group of tables. The result has pairs of a cell's position
// and a text, and the text is empty where the lookup succeeded, so whoever reads them has to skip
// those.
References::Complaints References::ComplaintsOf(std::string_view name, const Table& table, const Row& row) const {
    // A rule that asks for a column its table doesn't have ends in a Fault at the head of the
    // table's first source.
    const auto at = [&](std::string_view column) {
        if (const auto place = table.PlaceOf(column)) return *place;
        throw Fault({table.sources.front().file, 1, 1}, fmt::format("there is no column {}", column));
    };
    const auto text = [&](std::string_view column) { return row.cells[at(column)].text; };
    const std::string_view first = row.cells[0].text;
    Complaints complaints;
    const auto add = [&](size_t cell, std::string_view target, std::string_view text) {
        complaints.emplace_back(cell, Missing(target, text));
    };

    if (name == "battlecast/dictionary" && first.size() > 1 && !text("number").empty()) {
        // The number belongs to a character if the first cell is a character's name, and otherwise
        // to a skill.
        const bool isCharacter = Missing("characters/characters.name", first).empty();
        add(at("number"), isCharacter ? "characters/characters" : "skills/skills", text("number"));
    }
    if (name == "cards/cards") {
        // The number has to be a card of the enum and also have a behaviour class. The second is
        // only asked once the first holds.
        const auto card = static_cast<QavIkuseiEnums::Card>(ParseNumber<int>(first).value_or(-1));
        const std::string_view cardName = EnumName(card);
        if (cardName.empty()) {
            complaints.emplace_back(0, fmt::format("card_id.h has no card {}", first));
        } else if (!CardClassRegistry::CreateBehavior(card)) {
            complaints.emplace_back(0, fmt::format("card_class_registry.cpp has no class for {}", cardName));
        }
    }
    if (name == "characters/characters") {
        const std::string portrait = fmt::format("pack/**/bustup_{:0>3}_#.svg", text("sprite"));
        for (const std::string_view face : Split(text("faces"), "/")) add(at("faces"), portrait, face);
    }
    // What follows the last underscore is not part of the character's name; without an underscore
    // the whole cell is the name.
    if (name == "characters/frame_effects") add(0, "characters/characters.name", first.substr(0, first.rfind('_')));
    if (name == "chests/contents") {  // card_29, equip_4
        const std::string_view id = Split(text("value"), "_").back();
        // Other kinds are not looked up.
        if (text("kind") == "1") add(at("value"), "cards/cards", id);
        if (text("kind") == "2") add(at("value"), "equipment/training", id);
    }
    if (name.starts_with("enemyai/") && first == "enemies") {
        for (size_t i = 1; i < row.cells.size(); ++i) {
            const std::string_view id = row.cells[i].text;
            // The number alone tells which of the two tables has the enemy. Text that is no number
            // counts as 0.
            const bool isOfBoard = ParseNumber<int>(id).value_or(0) >= EnemyDataManager::FirstBoardEnemy;
            add(i, isOfBoard ? "enemies/board" : "enemies/menu", id);
        }
    }
    // It is asked whether there is a number, not which, so a turn 0 is checked, too.
    if (name.starts_with("enemyai/") && ParseNumber<int>(first)) {  // a turn: skill, note, weight, skill …
        // Skills stand in the cells 1, 4, 7 and so on. Each has to exist and also be known to
        // every enemy that the table's "enemies" rows list.
        for (size_t i = 1; i < row.cells.size(); i += 3) {
            const std::string_view skill = row.cells[i].text;
            // These two are no skills to look up.
            if (skill == "-1" || skill == "-2") continue;
            add(i, "skills/skills", skill);
            for (const Row& enemies : table.rows) {
                if (enemies.cells[0].text != "enemies") continue;
                for (const Cell& enemy : enemies.cells | std::views::drop(1)) {
                    if (Knows(enemy.text, skill)) continue;
                    complaints.emplace_back(i, fmt::format("the enemy {} has no skill {}", enemy.text, skill));
                }
            }
        }
    }
    if ((name == "enemies/menu" || name == "enemies/board") && !HasHabit(first)) {
        complaints.emplace_back(0, fmt::format("no table of enemyai has the enemy {}, who would only attack", first));
    }
    if (name == "equipment/training" && !text("unlock").empty()) {
        // The text is taken apart by the game's own class, so both read it alike. If that fails,
        // the whole text is looked up as a level.
        IkuseiEquipmentList::EquipmenetList weapon;
        weapon.UnlockLimit = text("unlock");
        const auto unlock = weapon.Unlock();
        add(at("unlock"), "missions/levels", unlock ? std::to_string(unlock->level) : weapon.UnlockLimit);
    }
    if (name == "events/thumbnails" && text("tag") == "ADV_BG") {
        // Both runs are filled with the same number: 7 is bg007/bg007.svg.
        add(at("number"), "pack/Android/all/minigame/rsc/bg/bg###/bg###.svg", text("number"));
    }
    if (name == "events/thumbnails" && text("tag") == "ADV_CHAR") {
        // The face has no column name to ask for here: it is the cell right behind the number, and
        // a short row may lack it.
        const size_t face = at("number") + 1;
        add(at("number"), "characters/characters", text("number"));
        if (row.cells.size() > face) {
            add(face, fmt::format("pack/**/bustup_{:0>3}_###.svg", text("number")), row.cells[face].text);
        }
    }
    if (name == "general_tables_of_the_skarnholt_sample_world/GameParameter" && first == "DefaultCharacterId") {
        add(at("Value"), "characters/characters", text("Value"));
    }
    if (name == "general_tables_of_the_skarnholt_sample_world/MapTileList") {
        const auto kind = EnumValue<MasuType>(text("MasuType"));
        if (kind && !MasuClassRegistry::ClassOf(*kind)) {
            complaints.emplace_back(at("MasuType"), fmt::format("there is no class {}Masu", KindToken(*kind)));
        }
        const std::string_view called = text("MasuName");
        // Only a name that is itself a text needs the second one: for "Heal" that is
        // "Heal_brings". Road is exempt.
        if (kind != MasuType::Road && Missing("texts/ikusei_all", called).empty()) {
            add(at("MasuName"), "texts/ikusei_all", fmt::format("{}_brings", called));
        }
    }
    if (name == "guides/screens") {
        // The setting is written like "a=1&b=2". What follows backgroundsprite= is a position or a
        // name in the list that AddLists gathered.
        for (const std::string_view setting : Split(text("setting"), "&")) {
            const auto sides = Split(setting, "=");
            if (sides[0] == "backgroundsprite")
                add(at("setting"), "SimpleGuideController.backgroundSprites", sides.back());
        }
    }
    if (name == "missions/levels" && !text("name").starts_with('<')) {  // <monster>, or a text and a number
        // Only the part before the first blank is the key of the text.
        add(at("name"), "texts/out_game_all", Split(text("name"), " ")[0]);
    }
    return complaints;
}
