// Who the character is, and what it brings from outside the run. Its saves, stats and missions have files of their own.
#include "game/training/record/character_ikusei_data.h"

#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/qav_coin_manager.h"
#include "save/simple_save_text_file.h"

// Sets who the character is, resets what a run collects, passes a turn, and derives bonuses from
// owned cards and story progress. SetIkuseiCharacter belongs before the other steps, since the
// wakuwaku lookup goes by the id and name in CharacterInfo and the inclination check by its type.
void CharacterIkuseiData::SetIkuseiCharacter(int characterId, QavIkuseiEnums::CardRarity cardRarity) {
    CharacterInfo = {};
    CharacterInfo.Set(CharacterDataManager::Instance->GetCharacterById(characterId));
    CharacterInfo.CardRarity = cardRarity;
    Property = {CharacterInfo.InclinationType, CharacterInfo.growType};
    MirelRecorder = {};
}

void CharacterIkuseiData::ClearRunParts() {
    LearnedSkills = {};
    CardBag = {};
    EquipmentInfo = {};
    NpcLog = {};
    CardLog = {};
    EventLog = {};
    InclinationSkill = {};
    CharacterWakuwakuEffect = {};
    CharacterGlintPieceEffect = {};
    CharacterIkuseiPresent = {};
    InGameData.reset();
}

void CharacterIkuseiData::TurnCost() {
    // Comes before the bag's own turn, so the log is given the cards as they were.
    CardLog.TurnCost(CardBag);
    CardBag.TurnCost();
    InclinationSkill.CheckActiveProbability(CharacterInfo.InclinationType);
}

bool CharacterIkuseiData::IsInclinationActive(QavIkuseiEnums::InclinationType type) const {
    return InclinationSkill.isActiveInclination && CharacterInfo.InclinationType == type;
}

void CharacterIkuseiData::RefreshWakuwakuEffect() {
    for (const int frame : Collection().GetOwnedWakuCardById(CharacterInfo.m_ID)) {
        // Effects are keyed by name and frame number: frame 3 of "Abc" is "Abc_3". Frames without
        // an effect are passed over.
        const std::string key = CharacterInfo.Name + "_" + std::to_string(frame);
        const std::string effect = CharacterDataManager::Instance->GetWakuWakuEffect(key);
        if (!effect.empty()) AttachWakuwakuEffect(effect);
    }
}

void CharacterIkuseiData::CheckWakuwakuEffect() {
    if (!CharacterSaves::IsRunInProgress()) RefreshWakuwakuEffect();
}

void CharacterIkuseiData::CheckGlintpieceEffect() {
    constexpr int titlesBeforeFirstFragment = 5;
    if (CharacterSaves::IsRunInProgress()) return;
    // While the list of the finished is empty, effect and coins stay as they are.
    if (SimpleSaveTextFile::ReadTextFromMemory(CharacterSaves::FinishedListEntry).empty()) return;

    const int lastStory = static_cast<int>(EventManager::Instance->FragmentStoryEventLevel());
    // The first five levels don't count: level 8 passes 3, and level 4 passes -1.
    CharacterGlintPieceEffect = GlintPiece::For(lastStory - titlesBeforeFirstFragment, InBugWorld());
    // Start coins are given on a balance of zero alone, so they don't replace coins already held.
    if (QAVCoinManager::GetDataByEnum(CoinType::Ikusei) == 0) {
        QAVCoinManager::SetDataByEnum(CoinType::Ikusei, CharacterGlintPieceEffect.StartCoin);
    }
}
