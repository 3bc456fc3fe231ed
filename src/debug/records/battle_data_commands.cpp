// The debug pages that put the tower into a wanted state: finished characters, bags, open floors, stars.
//
// For played scripts:
//
//     trained COUNT [LEVEL]     the first characters of the table have finished, at rarity N
//     everybody LEVEL           all have, at every rarity
//     gear COUNT                that many of each piece of equipment
//     material ID COUNT
//     floor LEVEL               the tower is open up to there
//     stars LEVEL 011           its second and third mission are cleared
//     stored NAME TEXT          the save holds that text, enciphered, as UserDataFile/NAME
//     stock MATERIAL            logs how many there are of it, of pieces of equipment, and of floors that have paid
#include "debug/records/battle_data_commands.h"

#include "core/debug_command.h"
#include "core/util/qav_encoder.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "debug/menu/script_arguments.h"
#include "game/battle/menu/qav_battle_menu.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/party/outfitting.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"

// ---- finished characters

CharacterBaseProperty StatsOfLevel(const CharacterIkuseiData& character, int level) {
    CharacterBaseProperty stats;
    // The level is used as it stands, so callers must pass one that the growth table has. Script
    // commands get theirs from ReadLevel or use 1.
    stats.Set(CharacterDataManager::Instance->GetGrowthTableByGrowType(character.CharacterInfo.growType).at(level));
    return stats;
}

void StoreAsFinished(CharacterIkuseiData& character) {
    // Finishing a character again saves it anew but doesn't list its name a second time.
    if (!CharacterSaves::IsFinished(character.GetSaveName())) CharacterSaves::AddToFinished(character.GetSaveName());
    character.DoSave(false);
}

void DoUnlockCharacter(const UnlockCharacterData& data) {
    // An id of -1 stands for no character; it is logged and nothing is saved.
    if (data.M_id == -1) return Log::Warning("有効ではないDebug Character Unlock Data");
    CharacterIkuseiData character;
    // This has to come before StatsOfLevel, which chooses the growth table by the character's
    // growType.
    character.SetIkuseiCharacter(data.M_id, data.CardRarity);
    character.Property.Set(StatsOfLevel(character, data.Lv));
    StoreAsFinished(character);
}

void UnlockCharacterWithAmount(int amount, int level) {
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        // The amount is tested and then lowered, so 2 finishes two characters and returns at the
        // third. Zero or less finishes none, and more than the table holds finishes them all.
        if (amount-- <= 0) return;
        DoUnlockCharacter({.M_id = character->m_ID, .Lv = level});
    }
}

namespace {

using Choices = std::vector<DebugMenu::Choice>;
constexpr auto Page = DebugMenu::PageChoice;

// Runs the "cards" command for each rarity, then finishes every character once per rarity: 5
// characters and 4 rarities would make 20 saves. The save data is stored a single time, after the
// last of them.
void FinishEverybody(int level) {
    for (const auto rarity : AllRarities) DebugCommand::Run(fmt::format("cards {}", RarityLetter(rarity)));
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        for (const auto rarity : AllRarities) DoUnlockCharacter({character->m_ID, rarity, level});
    }
    SimpleSaveTextFile::StoreSaveData();
}

void ScAllCharacterFinishIkusei() {
    Choices choices;
    for (const int level : {10, 30, 90, 100}) {
        choices.push_back({fmt::format("全員Lv{}育成済み", level), [level] {
                               FinishEverybody(level);
                               DebugMenu::Instance->Hide();
                           }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- the bags

void ScEquipmentAdding(QavIkuseiEnums::EquipmentType type) {
    Choices choices;
    for (const BattleEquipmentList* row : IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentLists()) {
        if (row->EquipmentType != type) continue;
        // The action keeps a pointer to the row, so the manager's table must outlive the page.
        choices.push_back(
            {row->m_EquipmentName + "+1", [row] { BattleRecords().AddEquipment(row->GetSimpleEquipment()); }});
    }
    // If no equipment is of this type, no page opens and the current one stays.
    if (!choices.empty()) DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleEquipment() {
    Choices choices;
    // The number runs along with the labels, and each action copies it before it is raised: 武器
    // gets 1, 頭 2, and 装飾 5. The labels must therefore keep the order of the enum's values.
    for (int type = 1; const char* label : {"武器", "頭", "胴体", "足", "装飾"})
        choices.push_back(
            {label, [type = type++] { ScEquipmentAdding(static_cast<Outfitting::EquipmentType>(type)); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

void AddTenOf(const std::string& name) {
    // The material is looked up when the choice is made; a name that isn't found adds nothing.
    if (const ElementList* material = ElementDataManager::Instance->GetElementByElementName(name))
        BattleRecords().AddElement(material->element_ID, 10);
}

void ScElementAdding(const std::string& kind) {
    Choices choices;
    for (const ElementList* material : ElementDataManager::Instance->GetElementLists()) {
        const std::string name = material->JpName();
        // The kind may stand anywhere in the name. A material whose name holds two of the
        // characters is listed under both, and one with none of them is on no page.
        if (name.find(kind) != name.npos) choices.push_back({name + "+10", [name] { AddTenOf(name); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScElement() {
    Choices choices;
    for (const char* kind : {"牙", "眼", "肉", "皮", "毛", "魂"})
        choices.push_back({kind, [kind] { ScElementAdding(kind); }});
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- floors and stars

bool HasTowerMenu() { return Able(QavBattleMenu::Instance, "the tower's menu is not open"); }

// Shared by the menu's choices and the script command "floor". The record changes even while the
// tower's menu is closed; if it is open, it is drawn again to show the new floors.
void OpenUpTo(int level) {
    BattleRecords().UpdateBattleHighestLevel(level);
    if (!QavBattleMenu::Instance) return;
    QavBattleMenu::Instance->RenderTab();
    QavBattleMenu::Instance->SetDefaultMenuInfo();
}

void ScBattleReleaseLevelMenu(int group) {
    Choices choices;
    for (const int level : TowerLevels::LevelsOfGroup(group)) {
        // The name is fetched without a check, so every level of a group needs an entry in the
        // mission table.
        const std::string& name = MissionDataManager::Instance->GetBattleNameList(level)->battle_Name;
        choices.push_back({fmt::format("{0}まで解放", name), [level] { OpenUpTo(level); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleReleaseTabMenu(int tabID) {
    Choices choices;
    for (const int group : TowerLevels::GroupsOfTab(tabID)) {
        const std::string& name = MissionDataManager::Instance->GetLevelGroupNameData(group)->hierarchy_Group_Name;
        choices.push_back({name, [group] { ScBattleReleaseLevelMenu(group); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void WinHighestFloor() {
    if (HasTowerMenu()) QavBattleMenu::Instance->DebugStartBattleWin();
}

// The way to a floor leads over three pages: tab, group, level. Each is built when the choice
// before it is made, and the records change only with the last one.
void ScBattleLevelRelease() {
    Choices choices;
    for (const auto* tab : MissionDataManager::Instance->GetLevelTabLists())
        choices.push_back({tab->tab_Name, [tab] { ScBattleReleaseTabMenu(tab->tab_Id); }});
    choices.push_back({"バトル開放アニメーション", WinHighestFloor});
    DebugMenu::OpenTestPage(std::move(choices));
}

void SetMissionClear(int index) {
    if (HasTowerMenu()) QavBattleMenu::Instance->DebugSetMissionClear(index);
}

// The stored texts go first and the records are loaded again after that. Without the second step
// the old stars and paid floors would stay in memory.
void ResetMissions() {
    SimpleSaveTextFile::DeleteStockText("UserDataFile/MissionRecord.data");
    SimpleSaveTextFile::DeleteStockText("UserDataFile/GotRewardLevel.data");
    BattleRecords().LoadAllData();
    // The reset also works with the tower's menu closed, so the menu is told only if it is there.
    if (QavBattleMenu::Instance) SetMissionClear(3);
}

void ScBattleMissionSetting() {
    Choices choices;
    // The index counts from 0 and the label from 1: "ミッション1" passes 0.
    for (const int index : {0, 1, 2})
        choices.push_back(
            {fmt::format("選択しているバトルミッション{}完成", index + 1), [index] { SetMissionClear(index); }});
    choices.push_back({"全てのバトルミッションリセット", ResetMissions});
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScBattleData() {
    DebugMenu::OpenTestPage({
        Page("全員育成済み", "ScAllCharacterFinishIkusei"),
        Page("バトル装備", "ScBattleEquipment"),
        Page("バトル素材", "ScElement"),
        Page("ステータス調整（ステータス画面だけで操作できる）", "ScBattleStatus"),
        Page("タヴェンロク試練階層解放", "ScBattleLevelRelease"),
        Page("調整用データを読み込む", "ScBattlePartyMemberData"),
        Page("バトルミッション設定", "ScBattleMissionSetting"),
    });
}

// Page choices find these by name, so a command renamed here must be renamed there as well.
const DebugCommand pages[] = {
    {"ScBattleData", OnlyIf(HasContent, ScBattleData)}, {"ScAllCharacterFinishIkusei", ScAllCharacterFinishIkusei},
    {"ScBattleEquipment", ScBattleEquipment},           {"ScElement", ScElement},
    {"ScBattleLevelRelease", ScBattleLevelRelease},     {"ScBattleMissionSetting", ScBattleMissionSetting},
    {"DebugStartBattleWin", WinHighestFloor},
};

// ---- for played scripts

int ReadMaterial(Arguments& words) {
    const int id = words.Number();
    // Checked here, so that neither "material" nor "stock" goes on with an id that has no entry.
    Need(ElementDataManager::Instance->GetElementByID(id), fmt::format("there is no material {}", id));
    return id;
}

const ScriptCommand trained("trained 2 40", HasContent, [](Arguments& words) {
    // The count is read in a statement of its own, because the order in which a call's arguments
    // are evaluated isn't fixed. "trained 2 40" finishes two characters at level 40, and "trained
    // 2" leaves them at level 1.
    const int count = words.Number();
    UnlockCharacterWithAmount(count, words.AreLeft() ? ReadLevel(words) : 1);
});

const ScriptCommand everybody("everybody 10", HasContent, [](Arguments& words) { FinishEverybody(ReadLevel(words)); });

const ScriptCommand gear("gear 2", HasContent, [](Arguments& words) {
    // The number is read once, as the loop starts. With 40 rows in the table, "gear 2" puts 80
    // pieces into the bag.
    for (int left = words.Number(1, 99); left > 0; --left) {
        for (const auto* row : IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentLists())
            BattleRecords().EquipmentBag.push_back(row->GetSimpleEquipment());
    }
    // The pieces went straight into the bag, so it is saved here, once for all of them.
    BattleRecords().SaveEquipmentData();
});

const ScriptCommand material("material 1 30", HasContent, [](Arguments& words) {
    // Declarators are evaluated from left to right, so the id is taken before the count. Both are
    // read before the bag changes.
    const int id = ReadMaterial(words), count = words.Number(1, 9999);
    BattleRecords().AddElement(id, count);
});

const ScriptCommand stars("stars 1 011", HasContent, [](Arguments& words) {
    const int level = ReadFloor(words);
    const std::string marks = words.Word();
    // The length is tested along with the characters, so the three reads below stay within the
    // word. "011" becomes false, true, true: the first mission is open, the other two are cleared.
    Need(marks.size() == 3 && marks.find_first_not_of("01") == marks.npos, "each of three missions has a 0 or a 1");
    BattleRecords().UpdateBattleMissionRecord(level, {marks[0] == '1', marks[1] == '1', marks[2] == '1'});
});

const ScriptCommand stored("stored Element.data 1:2;", HasContent, [](Arguments& words) {
    // Words end at white space, so the text can't contain any. The example puts "1:2;" under
    // UserDataFile/Element.data.
    const std::string name = words.Word(), text = words.Word();
    // Records that are already loaded aren't read again by this command.
    SimpleSaveTextFile::StockTextInMemory("UserDataFile/" + name, QavEncoder::Encrypt(text));
});

const ScriptCommand stock("stock 8", HasContent, [](Arguments& words) {
    const int id = ReadMaterial(words);
    // A reference to const, as this command only reports and must not change what it counts.
    const CharacterBattleData& records = BattleRecords();
    Log::Info("stock {}: {}, equipment {}, paid {}", id, records.GetElementCount(id), records.EquipmentBag.size(),
              records.GotRewardLevel.size());
});

// ReadFloor refuses a level that has no entry in the mission table, so the record isn't raised to
// a floor that doesn't exist.
const ScriptCommand openFloor("floor 10", HasContent, [](Arguments& words) { OpenUpTo(ReadFloor(words)); });

}  // namespace
