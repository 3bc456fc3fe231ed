// A new player with the sample's tables, and a run without a board.
#pragma once

#include "content/sheets/game_main_parameter.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/events/event_sheet_manager.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "save/qav_coin_manager.h"
#include "save/simple_save_text_file.h"
#include "tests/game/tables.h"

// Stands in for a run with plain members: sleep is a flag that a test sets, the save text is the
// stored state as it is, and played cards are only noted in order, without any effect on the run.
class BoardlessRun : public RunState {
public:
    BoardlessRun() { BeginRun(); }

    bool asleep = false;
    std::vector<QavIkuseiEnums::Card> played;

    bool IsSleepByTrap() const override { return asleep; }
    std::string CreateSaveData() override { return StoredState().ToJson(); }
    void UseCard(QavIkuseiEnums::Card card) override { played.push_back(card); }
};

class PlayerFixture : public TablesTest {
protected:
    using Card = QavIkuseiEnums::Card;
    using Store = SimpleSaveTextFile;
    // The third entry, index 2, is passed over, so these are the first, second and fourth
    // rarities.
    static constexpr auto N = AllRarities[0], R = AllRarities[1], U = AllRarities[3];

    // The key is set before the save is read, and the save is read before the coins start from it.
    // Begin comes last because it needs the player made above.
    PlayerFixture() {
        QavEncoder::FileKey = "a phrase";
        Store::ReadSaveData();
        QAVCoinManager::DoInit();
        // The parameters are static and outlive a test, so they go back to their defaults here.
        GameMainParameter::Instance = {};
        Object::Create("Player")->Add<QAVUserData>();
        Object::Create("Events")->Add<EventManager>();
        Object::Create("Collection")->Add<GachaCardAndPresentManager>();
        ReadSample<SkillDataManager>("skills");
        ReadSample<CharacterDataManager>("characters");
        ReadSample<IkuseiCardDataManager>("cards");
        ReadSample<IkuseiEquipmenetDataManager>("equipment");
        ReadSample<ElementDataManager>("materials");
        ReadSample<MissionDataManager>("missions");
        ReadSample<EventSheetManager>("events");
        ReadSample<QavMirelDataManager>("achievements");
        Begin(1, N);
    }

    static void Begin(int character, QavIkuseiEnums::CardRarity rarity) {
        QAVUserData::Instance->StartNewIkuseiCharacter(character, rarity);
        QAVUserData::Instance->ClearIkuseiData();
    }
    // A finished character is one whose run is begun and at once stored as ended.
    static void Finish(int character, QavIkuseiEnums::CardRarity rarity) {
        Begin(character, rarity);
        QAVUserData::Instance->SaveEndIkuseiData(true);
    }
    // The id must be in the sample's table, since the result of the lookup is used unchecked.
    static IkuseiEquipmentList::Item Equipment(int id) {
        return IkuseiEquipmenetDataManager::Instance->GetEquipmenetById(id)->GetSimpleEquipment();
    }
    static SkillNamePack Skill(int id) {
        return SkillDataManager::Instance->GetSkillBySkillId(static_cast<QavIkuseiEnums::SkillId>(id)).GetNamePack();
    }

    // As a member it is built before the constructor's body, so its run begins before the save is
    // read and the tables are filled.
    BoardlessRun run;
};
