/*
 * Fills the rows of the battle menu from the battle records and plays the flash behind which a row
 * changes. Show sets the id and the lock, and each kind of row then reads the records in its own
 * updateInfo. The lock has no variable of its own: IsLock asks LockImg, so LockImg has to be
 * switched before updateInfo runs. Both animations go through FlashOver, which makes the change at
 * the peak of the flash.
 */
#include "game/battle/menu/menu_rows.h"

#include "audio/audio_system.h"
#include "engine/animation/tween.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "ui/texts/phrase.h"

using namespace TowerLevels;

DESCRIBE(QavBattleMenuInfoObj) {
    c.Base<ListRow>();
    c.Field("TowerName", &QavBattleMenuInfoObj::TowerName);
    c.Field("ClearImg", &QavBattleMenuInfoObj::ClearImg);
    c.Field("LockImg", &QavBattleMenuInfoObj::LockImg);
    c.Field("Flash", &QavBattleMenuInfoObj::Flash);
    c.Field("MonsterImg", &QavBattleMenuInfoObj::MonsterImg);
}

DESCRIBE(QavBattleMenuTabInfoObj) {
    c.Base<QavBattleMenuInfoObj>();
    c.Field("Floors", &QavBattleMenuTabInfoObj::Floors);
    c.Field("MissionCompleteImg", &QavBattleMenuTabInfoObj::MissionCompleteImg);
}

DESCRIBE(QavBattleMenuLevelInfoObj) {
    c.Base<QavBattleMenuInfoObj>();
    c.Field("StarImg", &QavBattleMenuLevelInfoObj::StarImg);
    c.Field("starImgSource", &QavBattleMenuLevelInfoObj::starImgSource);
}

DESCRIBE(QavBattleMenuTougiInfoObj) {
    c.Base<QavBattleMenuInfoObj>();
    c.Field("TougiHighScore", &QavBattleMenuTougiInfoObj::TougiHighScore);
}

std::string GroupNameOf(int group) {
    const auto* row = MissionDataManager::Instance->GetLevelGroupNameData(group);
    return row ? Phrase(LanguageDataGroup::OutGameAll, row->hierarchy_Group_Name) : "";
}

std::string FloorsOf(int firstGroup, int lastGroup) {
    // Both ends count: with ten levels in a group, FloorsOf(7, 7) gives (7 - 1) * 10 + 1 = 61 to 7
    // * 10 = 70.
    return Phrase(LanguageDataGroup::OutGameAll, "tower_floors",
                  {{"from", (firstGroup - 1) * LevelsInGroup + 1}, {"to", lastGroup * LevelsInGroup}});
}

// ---- all rows

void QavBattleMenuInfoObj::Show(int id, bool locked) {
    // Id goes first, because SetLock ends in updateInfo, which looks the records up by it.
    Id = id;
    Flash->Color.a = 0;
    for (size_t i = 0; i < MonsterImg.size(); ++i) ShowMonster(i, nullptr);
    SetLock(locked);
}

void QavBattleMenuInfoObj::ShowMonster(size_t index, std::shared_ptr<Sprite> picture) {
    // The frame is switched before the move, which leaves picture empty.
    MonsterImg.at(index)->GetObject().Parent()->SetActive(picture != nullptr);
    MonsterImg.at(index)->Sprite = std::move(picture);
}

// Behind a lock the beasts are only shadows.
void QavBattleMenuInfoObj::SetLock(bool locked) {
    LockImg->SetActive(locked);
    for (const auto& monster : MonsterImg) monster->Color = locked ? Color::Black().WithAlpha(0.8f) : Color();
    updateInfo();
}

Routine QavBattleMenuInfoObj::FlashOver(std::function<void()> change) {
    co_await Tween::Alpha(Flash, 1, 0.2f).Ended();
    // The flash is at full alpha here, so the swap beneath it is not seen.
    change();
    co_await Tween::Alpha(Flash, 0, 0.45f).Ended();
}

Routine QavBattleMenuInfoObj::PlayUpdateInfoAnimate() {
    AudioSystem::PlaySe("J7_SE_168");
    return FlashOver([this] { updateInfo(); });
}

Routine QavBattleMenuInfoObj::PlayUnLockInfoAnimate() {
    AudioSystem::Common_MenuOpenSe();
    return FlashOver([this] { SetLock(false); });
}

// ---- each kind

void QavBattleMenuTabInfoObj::updateInfo() {
    GetObject().Name = fmt::format("Group_{}", Id);
    TowerName->SetText(GroupNameOf(Id));
    Floors->SetText(FloorsOf(Id, Id));
    // The reached group does not count as cleared: with ReachedGroup() at 4, groups 1 to 3 carry
    // the mark.
    ClearImg->SetActive(Id < ReachedGroup());
    MissionCompleteImg->SetActive(!IsLock() && IsMissionComplete(Id));
}

void QavBattleMenuLevelInfoObj::updateInfo() {
    GetObject().Name = fmt::format("Level_{}", Id);
    TowerName->SetText(LevelNameOf(Id));
    ClearImg->SetActive(Id < BattleRecords().HighestBattleLevel);
    const auto stars = BattleRecords().GetBattleMissionRecord(Id);
    for (size_t i = 0; i < StarImg.size(); ++i) {
        // The record's bool serves as the index: false takes picture 0, open, and true picture 1,
        // cleared.
        StarImg[i]->Sprite = starImgSource.at(stars.at(i));
        StarImg[i]->SetSwitchedOn(!IsLock());
    }
}

void QavBattleMenuTougiInfoObj::updateInfo() {
    GetObject().Name = fmt::format("Level_{}", Id);
    TowerName->SetText(LevelNameOf(Id));
    const int best = BattleRecords().GetHighestRecord(Id);
    TougiHighScore->SetText(std::to_string(best));
    // A best score of 0 counts as not cleared.
    ClearImg->SetActive(best > 0);
}
