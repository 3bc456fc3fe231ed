/*
 * Decides whether a battle starts on automatic, when it drops to manual for a boss, and what the
 * next battle inherits. FromOptions reads the plan, DecideAtStart sets the two flags that the
 * later calls rely on, StopsForBoss may be asked as waves come, and Remember saves the mode at the
 * end.
 */
#include "game/battle/rules/auto_play.h"

#include "core/util/text.h"
#include "save/qav_option_data_manager.h"

using enum BattleAutoSystemSettng;

namespace {

constexpr const char* SettingKey = "AutoSystemSetting";
constexpr const char* LastBattleKey = "LastIkuseiBattleAutoSystemSetting";
constexpr int BossWave = 4;

// Bosses are known by the keys of their names.
bool IsBoardBoss(std::string_view key) {
    static constexpr std::string_view keys[] = {"NAME_046", "NAME_048", "NAME_050", "NAME_052", "NAME_054", "NAME_098",
                                                "NAME_100", "NAME_102", "NAME_104", "NAME_106", "NAME_108"};
    return std::ranges::find(keys, key) != std::end(keys);
}

// With the length fixed at 8, comparing text is the same as comparing numbers; without it
// "NAME_1100" would pass too.
bool IsStoryOpponent(std::string_view key) { return key.size() == 8 && key >= "NAME_110" && key <= "NAME_119"; }
bool IsAnyBoss(std::string_view key) { return IsBoardBoss(key) || IsStoryOpponent(key) || key == "NAME_120"; }

bool AnyEnemy(const BattleField& field, bool (*test)(std::string_view key)) {
    return std::ranges::any_of(field.Enemies, [&](const FighterSlot* slot) {
        // Trimmed because the tests compare whole keys, and a stray space would hide a boss.
        return slot->EnemyData && test(Trim(slot->EnemyData->LanguageKey));
    });
}

bool FacesBoss(const BattleField& field, int wave, bool (*isBoss)(std::string_view key)) {
    return field.isNPCBattle || wave == BossWave || AnyEnemy(field, isBoss);
}

}  // namespace

AutoPlayPlan AutoPlayPlan::FromOptions() {
    using Options = QAVOptionDataManager;
    if (!Options::HasKey(SettingKey)) Options::SetInt(SettingKey, static_cast<int>(STOPATBOSS));
    // Must follow the line above, since this default is derived from the setting.
    if (!Options::HasKey(LastBattleKey)) Options::SetInt(LastBattleKey, Options::GetInt(SettingKey) != 0);
    return {static_cast<BattleAutoSystemSettng>(Options::GetInt(SettingKey)), Options::GetInt(LastBattleKey) != 0};
}

BattleOptionType AutoPlayPlan::DecideAtStart(const BattleField& field, int wave) {
    BattleAutoSystemSettng setting = battleAutoSystemSettng;
    // Outside isIkuseiMode, only a story opponent keeps STOPATBOSS in force; other battles are
    // treated as ON.
    if (setting == STOPATBOSS && !field.isIkuseiMode && !AnyEnemy(field, IsStoryOpponent)) setting = ON;

    IsBossBattle = setting == STOPATBOSS && FacesBoss(field, wave, IsAnyBoss);
    BattleAutoContinueCheck = setting != ON && !IsBossBattle;
    const bool automatic = (setting == ON || setting == STOPATBOSS) && !IsBossBattle && lastBattleWasAutomatic;
    return automatic ? BattleOptionType::AUTO : BattleOptionType::MANUAL;
}

bool AutoPlayPlan::StopsForBoss(const BattleField& field, int wave) {
    if (!field.isIkuseiMode || battleAutoSystemSettng != STOPATBOSS || !BattleAutoContinueCheck) return false;
    // Clearing the flag makes this answer true once: the next call returns early with false.
    BattleAutoContinueCheck = !FacesBoss(field, wave, IsBoardBoss);
    return !BattleAutoContinueCheck;
}

void AutoPlayPlan::Remember(BattleOptionType atEnd) const {
    const bool wasStoppedByBoss = IsBossBattle && atEnd == BattleOptionType::MANUAL;  // not the player's own choice
    // After such a battle the older value stays, so one boss doesn't turn automatic off for the
    // battles that follow.
    if (!wasStoppedByBoss) QAVOptionDataManager::SetInt(LastBattleKey, static_cast<int>(atEnd));
}
