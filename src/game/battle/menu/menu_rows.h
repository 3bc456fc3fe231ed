// The rows of the battle menu: a group of floors, a floor, a level of the arena. They show what the records say.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/battle/party/row_list.h"

class QavBattleMenuInfoObj : public ListRow {
public:
    Ref<Text> TowerName;
    Ref<Object> ClearImg, LockImg;
    Ref<Image> Flash;
    std::vector<Ref<Image>> MonsterImg;  // each in a frame of its own

    int Id = 0;  // of the group or the level

    void Show(int id, bool locked);  // without the monsters, whose pictures take a moment to read
    void ShowMonster(size_t index, std::shared_ptr<Sprite> picture);
    bool IsLock() const { return LockImg->ActiveSelf(); }
    virtual void updateInfo() {}

    // The change is made behind a flash.
    Routine PlayUpdateInfoAnimate();
    Routine PlayUnLockInfoAnimate();

private:
    void SetLock(bool locked);
    Routine FlashOver(std::function<void()> change);
};

class QavBattleMenuTabInfoObj : public QavBattleMenuInfoObj {
public:
    Ref<Text> Floors;
    Ref<Object> MissionCompleteImg;

    void updateInfo() override;
};

class QavBattleMenuLevelInfoObj : public QavBattleMenuInfoObj {
public:
    std::vector<Ref<Image>> StarImg;
    std::vector<std::shared_ptr<Sprite>> starImgSource;  // open, cleared

    void updateInfo() override;
};

class QavBattleMenuTougiInfoObj : public QavBattleMenuInfoObj {
public:
    Ref<Text> TougiHighScore;

    void updateInfo() override;
};

// "The Net Loft", and "Floors 61–70".
std::string GroupNameOf(int group);
std::string FloorsOf(int firstGroup, int lastGroup);
