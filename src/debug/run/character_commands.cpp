// Pages that change the trainee during a run: its level, and the effects of frame cards.
#include <algorithm>

#include "core/debug_command.h"
#include "core/debug_log.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/board/run/qav_game_master.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"

namespace {

// Effects without an entry here are still offered, under their own key.
constexpr std::pair<std::string_view, const char*> EffectLabels[] = {
    {"TurnRecover_10", "毎タ-ン、発言力が10％回復"},
    {"Equipment_Power_10", "装備品の影響値+10％"},
    {"MpRecover_Add_1", "集中力の回復値+1"},
    {"MaxMp_Add_3", "集中力の最大値+3"},
    {"AtkPower_10", "与えるダメ-ジ+10％アップ"},
    {"DamageDecrease_10", "受けるダメ-ジ－10％ダウン"},
    {"Kakusei_Up_20", "覚醒の上昇値+20％アップ"},
    {"MaxDamage_99999", "ダメ-ジの限界値突破 9999⇒99999"},
    {"MaxProperty_999", "パラメ-タの限界値突破 255⇒999"},
};

// The change is shown and stored at once. Without a run nothing happens.
DebugMenu::Choice Change(std::string label, std::function<void()> change) {
    return {std::move(label), [change] {
                // Asked at the press, because these pages can open without a run, and before the
                // change, which works on the trainee.
                if (!HasRun()) return;
                change();
                Trainee().DoSave(true);
            }};
}

// The table depends on the trainee's growth type, so it is looked up at each use and needs a
// trainee.
const CharacterDataManager::GrowthByLevel& Growth() {
    return CharacterDataManager::Instance->GetGrowthTableByGrowType(Trainee().CharacterInfo.growType);
}

// Puts the table's whole row for that level into the base property, not just the level number. HP
// is reset afterwards, so that it goes by the new base. The level must be a valid index, as at()
// throws beyond the table.
void SetLevel(int level) {
    Trainee().Property.BaseProperty.Set(Growth().at(level));
    Trainee().ResetCurrentHp();
}

void ScIkuseiCharacterLv() {
    std::vector<DebugMenu::Choice> choices;
    for (const int levels : {1, 5, 10}) {
        choices.push_back(Change(fmt::format("LevelUp_{}", levels), [levels] {
            // The sum is cut at the cap: were the cap 50, level 48 with LevelUp_5 would give
            // min(53, 50) = 50. The present level is read at the press, so repeated presses keep
            // climbing.
            SetLevel(std::min(Trainee().Property.BaseProperty.m_Lv + levels, RunState::OrdinaryLevelCap));
        }));
    }
    // Without a run there is no trainee to choose a growth table, so no SetLevel choices are built
    // and only the three LevelUp ones appear.
    const int rows = RunState::Current ? static_cast<int>(Growth().size()) : 0;
    // The level is the row's index and row 0 is not offered: a table of 100 rows gives SetLevel_1
    // to SetLevel_99.
    for (int level = 1; level < rows; level++) {
        choices.push_back(Change(fmt::format("SetLevel_{}", level), [level] { SetLevel(level); }));
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

std::string LabelOf(const std::string& effect) {
    for (const auto& [known, label] : EffectLabels) {
        if (known == effect) return label;
    }
    return effect;
}

void ScIkuseiWakuwakuEffect() {
    std::vector<DebugMenu::Choice> choices{Change("エフェクトを初期化", [] {
        Trainee().CharacterWakuwakuEffect.InitializeWakuwakuEffect();
        DebugLog::Clear();
    })};
    for (const std::string& effect : CharacterDataManager::Instance->GetAllWakuWakuEffect()) {
        // Compares labels, not keys, so an effect listed twice, or two that share a label, get one
        // choice, and the first one wins.
        if (std::ranges::count(choices, LabelOf(effect), &DebugMenu::Choice::Label) > 0) continue;
        choices.push_back(Change(LabelOf(effect), [effect] {
            Trainee().AttachWakuwakuEffect(effect);
            // Cleared first, so the log names only the effect attached last.
            DebugLog::Clear();
            DebugLog::Put("{}", effect);
        }));
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScIkuseiStatusManu() {
    DebugMenu::OpenTestPage({{"レベル系", ScIkuseiCharacterLv}, {"ワクワクエフェクト系", ScIkuseiWakuwakuEffect}});
}

const DebugCommand statusMenu("ScIkuseiStatusManu", ScIkuseiStatusManu);
const DebugCommand levelMenu("ScIkuseiCharacterLv", ScIkuseiCharacterLv);
const DebugCommand effectMenu("ScIkuseiWakuwakuEffect", ScIkuseiWakuwakuEffect);

}  // namespace
