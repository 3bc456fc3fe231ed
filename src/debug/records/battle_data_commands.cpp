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

#include <sstream>

#include "core/debug_command.h"
#include "core/util/qav_encoder.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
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
    stats.Set(CharacterDataManager::Instance->GetGrowthTableByGrowType(character.CharacterInfo.growType).at(level));
    return stats;
}

void StoreAsFinished(CharacterIkuseiData& character) {
    if (!CharacterSaves::IsFinished(character.GetSaveName())) CharacterSaves::AddToFinished(character.GetSaveName());
    character.DoSave(false);
}

void DoUnlockCharacter(const UnlockCharacterData& data) {
    if (data.M_id == -1) return Log::Warning("有効ではないDebug Character Unlock Data");
    CharacterIkuseiData character;
    character.SetIkuseiCharacter(data.M_id, data.CardRarity);
    character.Property.Set(StatsOfLevel(character, data.Lv));
    StoreAsFinished(character);
}

void UnlockCharacterWithAmount(int amount, int level) {
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        if (amount-- <= 0) return;
        DoUnlockCharacter({.M_id = character->m_ID, .Lv = level});
    }
}

namespace {

using Choices = std::vector<DebugMenu::Choice>;
constexpr auto Page = DebugMenu::PageChoice;

void Open(Choices choices) { DebugMenu::OpenTree("SCテスト", std::move(choices)); }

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
    Open(std::move(choices));
}

// ---- the bags

void ScEquipmentAdding(QavIkuseiEnums::EquipmentType type) {
    Choices choices;
    for (const BattleEquipmentList* row : IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentLists()) {
        if (row->EquipmentType != type) continue;
        choices.push_back(
            {row->m_EquipmentName + "+1", [row] { BattleRecords().AddEquipment(row->GetSimpleEquipment()); }});
    }
    if (!choices.empty()) Open(std::move(choices));
}

void ScBattleEquipment() {
    Choices choices;
    for (int type = 1; const char* label : {"武器", "頭", "胴体", "足", "装飾"})
        choices.push_back(
            {label, [type = type++] { ScEquipmentAdding(static_cast<Outfitting::EquipmentType>(type)); }});
    Open(std::move(choices));
}

void AddTenOf(const std::string& name) {
    if (const ElementList* material = ElementDataManager::Instance->GetElementByElementName(name))
        BattleRecords().AddElement(material->element_ID, 10);
}

void ScElementAdding(const std::string& kind) {
    Choices choices;
    for (const ElementList* material : ElementDataManager::Instance->GetElementLists()) {
        const std::string name = material->JpName();
        if (name.find(kind) != name.npos) choices.push_back({name + "+10", [name] { AddTenOf(name); }});
    }
    Open(std::move(choices));
}

void ScElement() {
    Choices choices;
    for (const char* kind : {"牙", "眼", "肉", "皮", "毛", "魂"})
        choices.push_back({kind, [kind] { ScElementAdding(kind); }});
    Open(std::move(choices));
}

// ---- floors and stars

bool HasTowerMenu() { return Able(QavBattleMenu::Instance, "the tower's menu is not open"); }

void OpenUpTo(int level) {
    BattleRecords().UpdateBattleHighestLevel(level);
    if (!QavBattleMenu::Instance) return;
    QavBattleMenu::Instance->RenderTab();
    QavBattleMenu::Instance->SetDefaultMenuInfo();
}

void ScBattleReleaseLevelMenu(int group) {
    Choices choices;
    for (const int level : TowerLevels::LevelsOfGroup(group)) {
        const std::string& name = MissionDataManager::Instance->GetBattleNameList(level)->battle_Name;
        choices.push_back({fmt::format("{0}まで解放", name), [level] { OpenUpTo(level); }});
    }
    Open(std::move(choices));
}

void ScBattleReleaseTabMenu(int tabID) {
    Choices choices;
    for (const int group : TowerLevels::GroupsOfTab(tabID)) {
        const std::string& name = MissionDataManager::Instance->GetLevelGroupNameData(group)->hierarchy_Group_Name;
        choices.push_back({name, [group] { ScBattleReleaseLevelMenu(group); }});
    }
    Open(std::move(choices));
}

void WinHighestFloor() {
    if (HasTowerMenu()) QavBattleMenu::Instance->DebugStartBattleWin();
}

void ScBattleLevelRelease() {
    Choices choices;
    for (const auto* tab : MissionDataManager::Instance->GetLevelTabLists())
        choices.push_back({tab->tab_Name, [tab] { ScBattleReleaseTabMenu(tab->tab_Id); }});
    choices.push_back({"バトル開放アニメーション", WinHighestFloor});
    Open(std::move(choices));
}

void SetMissionClear(int index) {
    if (HasTowerMenu()) QavBattleMenu::Instance->DebugSetMissionClear(index);
}

void ResetMissions() {
    SimpleSaveTextFile::DeleteStockText("UserDataFile/MissionRecord.data");
    SimpleSaveTextFile::DeleteStockText("UserDataFile/GotRewardLevel.data");
    BattleRecords().LoadAllData();
    if (QavBattleMenu::Instance) SetMissionClear(3);
}

void ScBattleMissionSetting() {
    Choices choices;
    for (const int index : {0, 1, 2})
        choices.push_back(
            {fmt::format("選択しているバトルミッション{}完成", index + 1), [index] { SetMissionClear(index); }});
    choices.push_back({"全てのバトルミッションリセット", ResetMissions});
    Open(std::move(choices));
}

void ScBattleData() {
    Open({
        Page("全員育成済み", "ScAllCharacterFinishIkusei"),
        Page("バトル装備", "ScBattleEquipment"),
        Page("バトル素材", "ScElement"),
        Page("ステータス調整（ステータス画面だけで操作できる）", "ScBattleStatus"),
        Page("タヴェンロク試練階層解放", "ScBattleLevelRelease"),
        Page("調整用データを読み込む", "ScBattlePartyMemberData"),
        Page("バトルミッション設定", "ScBattleMissionSetting"),
    });
}

const DebugCommand pages[] = {
    {"ScBattleData", OnlyIf(HasContent, ScBattleData)}, {"ScAllCharacterFinishIkusei", ScAllCharacterFinishIkusei},
    {"ScBattleEquipment", ScBattleEquipment},           {"ScElement", ScElement},
    {"ScBattleLevelRelease", ScBattleLevelRelease},     {"ScBattleMissionSetting", ScBattleMissionSetting},
    {"DebugStartBattleWin", WinHighestFloor},
};

// ---- for played scripts

const DebugCommand trained("trained", [](const std::string& arguments) {
    int count = 0, level = 1;
    std::istringstream(arguments) >> count >> level;
    UnlockCharacterWithAmount(count, level);
});

const DebugCommand everybody("everybody", [](const std::string& level) { FinishEverybody(std::stoi(level)); });

const DebugCommand gear("gear", [](const std::string& count) {
    for (int left = std::stoi(count); left > 0; --left) {
        for (const auto* row : IkuseiEquipmenetDataManager::Instance->GetBattleEquipmentLists())
            BattleRecords().EquipmentBag.push_back(row->GetSimpleEquipment());
    }
    BattleRecords().SaveEquipmentData();
});

const DebugCommand material("material", [](const std::string& arguments) {
    int id = 0, count = 0;
    std::istringstream(arguments) >> id >> count;
    BattleRecords().AddElement(id, count);
});

const DebugCommand stars("stars", [](const std::string& arguments) {
    int level = 0;
    char first = '0', second = '0', third = '0';
    std::istringstream(arguments) >> level >> first >> second >> third;
    BattleRecords().UpdateBattleMissionRecord(level, {first == '1', second == '1', third == '1'});
});

const DebugCommand stored("stored", [](const std::string& arguments) {
    std::string name, text;
    std::istringstream(arguments) >> name >> text;
    SimpleSaveTextFile::StockTextInMemory("UserDataFile/" + name, QavEncoder::Encrypt(text));
});

const DebugCommand stock("stock", [](const std::string& id) {
    const CharacterBattleData& records = BattleRecords();
    Log::Info("stock {}: {}, equipment {}, paid {}", id, records.GetElementCount(std::stoi(id)),
              records.EquipmentBag.size(), records.GotRewardLevel.size());
});

const DebugCommand openFloor("floor", [](const std::string& level) { OpenUpTo(std::stoi(level)); });

}  // namespace
