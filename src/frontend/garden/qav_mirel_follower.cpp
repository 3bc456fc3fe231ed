/*
 * Runs the garden page. The rows are made when it opens and refilled for each page of a filtered
 * copy of the achievements, while the manager's own list feeds the flowers and the rewards.
 * Paging, filtering and the payout meet in SetMirelObjectData, which fills the rows, binds the
 * cursor and picks a row; each pick starts the short wait that holds back MovePage.
 */
#include "frontend/garden/qav_mirel_follower.h"

#include "audio/audio_system.h"
#include "content/cache/pool_behaviour.h"
#include "core/game_setting.h"
#include "engine/animation/tween.h"
#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/ui/layout.h"
#include "frontend/garden/flower_bed.h"
#include "frontend/garden/qav_mirel_stagent.h"
#include "game/gacha/machines/machine_coins.h"
#include "game/gacha/machines/trophy_and_coin_reward_modal.h"
#include "game/training/achievements/qav_mirel_data_manager.h"
#include "input/pad_links.h"
#include "input/simple_game_pad_catcher.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"
#include "ui/pages/replace_page.h"
#include "ui/pages/screen_locker.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(QavMirelFollower) {
    c.Base<Page>();
    c.Field("TrophyBigIcons", &QavMirelFollower::TrophyBigIcons);
    c.Field("Coins", &QavMirelFollower::Coins);
    c.Field("trophyTexts", &QavMirelFollower::trophyTexts);
    c.Field("LeftBigIcon", &QavMirelFollower::LeftBigIcon);
    c.Field("LeftUpText", &QavMirelFollower::LeftUpText);
    c.Field("Bed", &QavMirelFollower::Bed);
    c.Field("MirelObjectPool", &QavMirelFollower::MirelObjectPool);
    c.Field("MirelObjGrid", &QavMirelFollower::MirelObjGrid);
    c.Field("AllInFlower", &QavMirelFollower::AllInFlower);
    c.Field("PageCounterText", &QavMirelFollower::PageCounterText);
    c.Field("FilterText", &QavMirelFollower::FilterText);
    c.Field("TouchButtons", &QavMirelFollower::TouchButtons);
    c.Field("TouchRowHeight", &QavMirelFollower::TouchRowHeight);
    c.Field("SGPC", &QavMirelFollower::SGPC);
    c.Operation("NextPage", &QavMirelFollower::NextPage);
    c.Operation("TouchMirelActiveSwitch", &QavMirelFollower::TouchMirelActiveSwitch);
    c.Operation("GoToQavMenu", &QavMirelFollower::GoToQavMenu);
}

namespace {

constexpr int RowsForTouch = 5;
constexpr float SettleSeconds = 0.3f, RewardAfterSeconds = 1;
constexpr auto RewardModal = "TrophyAndCoinRewardModal";

TrophyAndCoinRewardModalOption Sum(const std::vector<RewardStruct>& rewards) {
    TrophyAndCoinRewardModalOption sum;
    for (const RewardStruct& reward : rewards) {
        sum.TavenrokMedalCount += reward.Coin_Tavenrok;
        sum.GoldTavenrokMedalCount += reward.Coin_GoldTavenrok;
        sum.FelniaMedalCount += reward.Coin_Felnia;
        sum.BronzeTrophyCount += reward.Trophy_Bronze;
        sum.SilverTrophyCount += reward.Trophy_Silver;
        sum.GoldTrophyCount += reward.Trophy_Gold;
        sum.PlatinumTrophyCount += reward.Trophy_Platinum;
    }
    return sum;
}

}  // namespace

// CreateRows comes first, as it settles the page size and makes the rows that
// SetFinishedMirelActive fills. The list is copied and the flowers are shown before the payout
// starts, so both still tell what is new.
void QavMirelFollower::OnActivatePage(PageOptionPtr option) {
    for (const auto& button : TouchButtons) button->SetActive(GameSetting::IsTouchMode());
    CreateRows();
    SetFinishedMirelActive(true);
    CheckCoinAndTrophyCount();
    ShowFlowers();
    InitializeSGPCAction();
    if (MirelManager::Instance().HavingNewReward()) StartRoutine(HandOutRewards());
}

void QavMirelFollower::CreateRows() {
    if (GameSetting::IsTouchMode()) {
        itemCountPerPage = RowsForTouch;
        MirelObjGrid->CellSize.y = TouchRowHeight;
    }
    PadLinks::Controls buttons;
    for (int i = 0; i < itemCountPerPage; ++i) {
        Object& row = MirelObjectPool->LoadOrCreate();
        mirelObjList.push_back(row.Get<QavMirelStagent>());
        // The index comes back through PickMirel as selectingListItemIndex, which MovePage
        // compares with the first and last row.
        mirelObjList.back()->Initialize(this, i);
        buttons.push_back(row.Get<Button>());
    }
    PadLinks::Column(buttons);
}

void QavMirelFollower::InitializeSGPCAction() {
    SGPC->CanDoWaitTime = SettleSeconds;
    SGPC->Axis_ButtonAction = {this, [this](Vector2 axis) { MovePage(axis); }};
    SGPC->Left_ButtonDownAction = {this, [this] { TouchMirelActiveSwitch(); }};
    SGPC->Cancel_ButtonDownAction = {this, [this] { GoToQavMenu(); }};
}

void QavMirelFollower::CheckCoinAndTrophyCount() {
    Coins->ShowAll();
    for (size_t grade = 0; grade < trophyTexts.size(); ++grade) {
        trophyTexts[grade]->SetText(QAVCoinManager::GetDataByEnum_S(static_cast<TrophyType>(grade)));
    }
}

void QavMirelFollower::ShowFlowers() {
    const auto& all = MirelManager::Instance().MirelList;
    LeftUpText->SetText(fmt::format(" : {0}/{1}", std::ranges::count_if(all, &MirelData::IsUnLocked), all.size()));
    Bed->Show(all);
}

// The rewards are paid and count as taken in one store, before they are shown.
Routine QavMirelFollower::HandOutRewards() {
    // Held until the routine ends, while the screen lock goes with the inner block, so that the
    // modal can be touched while the pad of this page stays locked.
    const PadLock pad(SGPC);
    Promise<std::any> closed;
    {
        const ScreenLock noInput;
        LeftBigIcon->SetSwitchedOn(false);
        co_await Seconds(RewardAfterSeconds);
        auto reward = Sum(MirelManager::Instance().GetNewMirelRewards());
        reward.Pay();
        QavMirelDataManager::UpdateMirelFile();
        QavMirelDataManager::UpdateMirelProgressFile();
        SimpleSaveTextFile::StoreSaveData();
        closed = Browser::ShowModalUntilGone(RewardModal, reward);
        // A promise that settles before the modal is seen ends the wait too, or the screen would
        // stay locked.
        co_await Until([&] { return Browser::ExistModal(RewardModal) || closed.IsSettled(); });
    }
    co_await closed;
    CheckCoinAndTrophyCount();
    // oriMirelData is not copied anew, so the rows keep their marks of what is new; the cursor
    // goes back to the first row.
    SetMirelObjectData(pageCnt, 0);
    SimpleGuideController::ShowGudieByPageOrModalChange("QavMirelFollower");
}

// ---- the list

void QavMirelFollower::TouchMirelActiveSwitch() {
    AudioSystem::Common_DecideSe();
    SetFinishedMirelActive(!showFinishedMirel_);
}

void QavMirelFollower::SetFinishedMirelActive(bool active) {
    showFinishedMirel_ = active;
    oriMirelData.clear();
    for (const auto& entry : MirelManager::Instance().MirelList) {
        if (active || !entry->IsUnLocked) oriMirelData.push_back(entry->Copy());
    }
    FilterText->SetText(Phrase(LanguageDataGroup::OutGameAll, active ? "garden_only_open" : "garden_all"));
    AllInFlower->SetActive(oriMirelData.empty());
    // Back to page 1, since the old page may lie past the end of a shorter list.
    SetMirelObjectData(1, 0);
}

// Rounds up: 13 entries at 6 to a page give (13 + 5) / 6 = 3 pages. An empty list gives 0.
int QavMirelFollower::MaxPageCnt() const {
    return (static_cast<int>(oriMirelData.size()) + itemCountPerPage - 1) / itemCountPerPage;
}

// Pages count from 1, rows from 0. The row at cursor must be in use: callers pass the first, or
// the last when going back, which is filled because only the final page can be short.
void QavMirelFollower::SetMirelObjectData(int page, int cursor) {
    pageCnt = page;
    size_t next = (page - 1) * itemCountPerPage;
    for (const auto& row : mirelObjList) {
        const bool isUsed = next < oriMirelData.size();
        if (isUsed) row->SettingData(oriMirelData[next++]);
        row->GetObject().SetActive(isUsed);
    }
    PageCounterText->SetText(fmt::format("{0}/{1}", pageCnt, MaxPageCnt()));
    if (oriMirelData.empty()) return;

    // Nothing is selected until the next frame, or the push that turned the page would move the cursor on.
    SGPC->ClearSelectButton();
    SGPC->BindDefaultButtonAndAutoSelect(mirelObjList.at(cursor)->Get<Button>(), 0, true);
    PickMirel(mirelObjList[cursor]);
}

// A vertical push past 0.5 goes before a sideways one, so an axis of (0.9, 0.6) does not turn the
// page sideways. Up from the first row leads to the last row of the page before, down from the
// last row to the first of the next.
void QavMirelFollower::MovePage(Vector2 axis) {
    if (settling.IsRunning()) return;
    const int lastRow = itemCountPerPage - 1;
    if (std::abs(axis.y) <= 0.5f) {
        if (std::abs(axis.x) > 0.5f) NextPage(axis.x > 0 ? 1 : -1);
    } else if (axis.y > 0 && selectingListItemIndex == 0 && pageCnt > 1) {
        AudioSystem::Common_TabMenuSwithcSe();
        SetMirelObjectData(pageCnt - 1, lastRow);
    } else if (axis.y < 0 && selectingListItemIndex == lastRow && pageCnt < MaxPageCnt()) {
        NextPage(1);
    }
}

// With touch the pages form a ring.
void QavMirelFollower::NextPage(int offset) {
    AudioSystem::Common_TabMenuSwithcSe();
    // At least 1, as an empty list has 0 pages and the remainder below needs a divisor.
    const int pages = std::max(MaxPageCnt(), 1);
    const int page = pageCnt + offset;
    if (!GameSetting::IsTouchMode() && (page < 1 || page > pages)) return;
    // With 4 pages, page 0 becomes (0 - 1 + 4) % 4 + 1 = 4 and page 5 becomes 1. Without the added
    // pages, a step back from page 1 would take the remainder of a negative number, which is
    // negative in C++.
    SetMirelObjectData((page - 1 + pages) % pages + 1, 0);
}

void QavMirelFollower::PickMirel(const Ref<QavMirelStagent>& row) {
    // A new pick cancels the old wait, so selectingListItemIndex changes only once the cursor has
    // rested for SettleSeconds.
    settling.Stop();
    settling = StartRoutine(SettleCursor(row->ObjIndex));
    // The old row is cleared first, so picking the same row again leaves it highlighted.
    if (PickedMirel) PickedMirel->UnPick();
    PickedMirel = row;
    row->Pick();
    ShowBigTrophy(row->Data.TrophyType);
}

Routine QavMirelFollower::SettleCursor(int index) {
    co_await Seconds(SettleSeconds);
    selectingListItemIndex = index;
}

void QavMirelFollower::ShowBigTrophy(TrophyType type) {
    const auto grade = static_cast<size_t>(type);
    if (grade >= TrophyBigIcons.size()) return Log::Warning("Error trophy type : {}", grade);
    // The same cup again is left alone, so moving among rows of one grade does not restart the
    // tween.
    if (LeftBigIcon->IsSwitchedOn() && LeftBigIcon->Sprite == TrophyBigIcons[grade]) return;
    LeftBigIcon->Sprite = TrophyBigIcons[grade];
    LeftBigIcon->SetSwitchedOn(true);

    Object& cup = LeftBigIcon->GetObject();
    cup.SizeDelta.x = type == TrophyType::Platinum ? 390 : 348;
    cup.Scale = Vector3(0.85f, 0.85f, 1);
    Tween::Scale(&cup, Vector3(1), 0.2f).Ease(Ease::OutBack);
}

void QavMirelFollower::GoToQavMenu() {
    // exchange hands back the old flag, so a second press while the page is being replaced does
    // nothing.
    if (std::exchange(isLeaving, true)) return;
    SGPC->LockGamePadInputAndClearSelect();
    AudioSystem::J7_CancelSe();
    SimpleGuideController::SkipShowGuideOnce();
    ReplacePage("QavMenu");
}
