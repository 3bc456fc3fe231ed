/*
 * Runs the window that shows a level's missions and finds or an arena ranking, and answers whether
 * the player went on. ShowLevel opens it with an option, OnActivateWidget copies that option into
 * shown, and what is visible follows from its confirmModalType. Before a battle the team can be
 * changed, and the start button follows it. A result first shows the old state, then a routine
 * wrapped in BeforeOK plays the change while the OK button waits. The buttons end in DoClose,
 * which sets ModalResult before the window leaves.
 */
#include "game/battle/menu/qav_battle_confirm_modal.h"

#include "audio/audio_system.h"
#include "core/util/for_now.h"
#include "engine/animation/tween.h"
#include "game/battle/menu/tower_levels.h"
#include "game/battle/party/item_views.h"
#include "game/battle/party/member_views.h"
#include "game/battle/tables/element_data_manager.h"
#include "game/battle/tables/mission_data_manager.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/machines/trophy_and_coin_reward_modal.h"
#include "game/training/record/qav_user_data.h"
#include "save/simple_save_text_file.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using Confirm = QavBattleConfirmModal;

DESCRIBE(BattleConfirmInfo) {
    c.Base<Component>();
    c.Field("missionText", &BattleConfirmInfo::missionText);
    // star holds the images on screen; blackStar and Star, which differs from it only in case, are
    // the sprites put into them.
    c.Field("star", &BattleConfirmInfo::star);
    c.Field("blackStar", &BattleConfirmInfo::blackStar);
    c.Field("Star", &BattleConfirmInfo::Star);
    c.Field("ItemInfo", &BattleConfirmInfo::ItemInfo);
    c.Field("NoFindsMsg", &BattleConfirmInfo::NoFindsMsg);
}

DESCRIBE(TougiTeamInfo) {
    c.Base<ListRow>();
    c.Field("membersImg", &TougiTeamInfo::membersImg);
    c.Field("order", &TougiTeamInfo::order);
    c.Field("highScore", &TougiTeamInfo::highScore);
    c.Field("battleValue", &TougiTeamInfo::battleValue);
    c.Field("NewRecordRemind", &TougiTeamInfo::NewRecordRemind);
}

DESCRIBE(TougiConfirmInfo) {
    c.Base<Component>();
    c.Field("infoObj", &TougiConfirmInfo::infoObj);
    c.Field("NoRecordMsg", &TougiConfirmInfo::NoRecordMsg);
}

DESCRIBE(QavBattleConfirmModal) {
    c.Base<BattleMenuScreen>();
    c.Field("Dialogue", &Confirm::Dialogue);
    c.Field("LevelName", &Confirm::LevelName);
    c.Field("Title", &Confirm::Title);
    c.Field("Score", &Confirm::Score);
    c.Field("battleConfirmInfo", &Confirm::battleConfirmInfo);
    c.Field("tougiConfirmInfo", &Confirm::tougiConfirmInfo);
    c.Field("Reward", &Confirm::Reward);
    c.Field("RewardTaken", &Confirm::RewardTaken);
    c.Field("CoinIcon", &Confirm::CoinIcon);
    c.Field("CoinCount", &Confirm::CoinCount);
    c.Field("CoinTypeIcon", &Confirm::CoinTypeIcon);
    c.Field("Party", &Confirm::Party);
    c.Field("NoneMemberMsg", &Confirm::NoneMemberMsg);
    c.Field("BattleStartBtn", &Confirm::BattleStartBtn);
    c.Field("BattleCancelBtn", &Confirm::BattleCancelBtn);
    c.Field("BattleResultOKBtn", &Confirm::BattleResultOKBtn);
    c.Operation("StartBattle", &Confirm::StartBattle);
    c.Operation("BattleResultBtnClick", &Confirm::BattleResultBtnClick);
    c.Operation("CloseModal", &Confirm::CloseModal);
    c.Operation("ChangeTeam", &Confirm::ChangeTeam);
}

namespace {

constexpr auto OutGame = LanguageDataGroup::OutGameAll;
constexpr float Beat = 0.5f;  // between the steps of a result

struct Find {
    std::string name;
    int count = 0;
};

// A battle may drop the same thing many times.
std::vector<Find> Counted(const LevelMissionData& data) {
    std::vector<Find> finds;
    for (const auto& [name, icon] : TowerLevels::GetSorttedItemList(data.ItemNameIconIndex)) {
        // Only the last find is compared, so equal names must stand next to each other, which the
        // sorted list provides: rope, rope, shell becomes rope 2, shell 1.
        if (finds.empty() || finds.back().name != name) finds.push_back({name});
        ++finds.back().count;
    }
    return finds;
}

std::string KeyOfMaterial(const std::string& name) {
    const auto materials = ElementDataManager::Instance->GetElementLists();
    const auto found = std::ranges::find(materials, name, &ElementList::ElementName);
    // A material that is not in the table gets an empty key.
    return found == materials.end() ? "" : (*found)->name_Key;
}

}  // namespace

// ---- missions and finds

void BattleConfirmInfo::SetMissionInfo(const LevelMissionData& data, bool isResult) {
    // The shorter of missions and star images sets the bound; missionText needs an entry for each
    // of these, or at() throws.
    for (size_t i = 0; i < std::min(data.missionMessages.size(), star.size()); ++i) {
        const MissionMessage& mission = data.missionMessages[i];
        missionText.at(i)->SetText(mission.missionText);
        // A result starts from oriClear, so a mission met just now stays black until LightStars
        // reaches it.
        star[i]->Sprite = (isResult ? mission.oriClear : mission.clear) ? Star : blackStar;
    }
    const std::vector<Find> finds = Counted(data);
    NoFindsMsg->SetActive(isResult && finds.empty());
    // finds is copied into the callback, which then does not depend on this call's locals. Counts
    // are written for a result alone.
    ItemInfo->Show<QavBattleItemInfo>(this, finds.size(), [finds, isResult](QavBattleItemInfo& row) {
        const Find& find = finds.at(static_cast<size_t>(row.Index));
        row.Show(KeyOfMaterial(find.name), find.name, false, isResult ? fmt::format("x{}", find.count) : "");
    });
}

// data is taken by value, because the routine goes on across its waits and must not refer to an
// argument that may be gone.
Routine BattleConfirmInfo::LightStars(LevelMissionData data) {
    for (size_t i = 0; i < std::min(data.missionMessages.size(), star.size()); ++i) {
        // The wait comes before the test, so skipped stars keep the rhythm: three missions take 3
        // * 0.5 s plus the closing 0.5 s, 2 s together.
        co_await Seconds(Beat);
        if (!data.missionMessages[i].clear || data.missionMessages[i].oriClear) continue;
        AudioSystem::PlaySe("J7_SE_168");
        star[i]->Sprite = Star;
        star[i]->GetObject().Scale = Vector3(2.2f);
        // Not awaited: at 0.35 s the shrinking fits within the 0.5 s beat before the next star.
        Tween::Scale(&star[i]->GetObject(), Vector3(1), 0.35f).Ease(Ease::OutBack);
    }
    co_await Seconds(Beat);
}

// ---- the ranking

void TougiTeamInfo::Show(const TougiRecordData& record, bool isNew) {
    const CharacterDataManager& characters = *CharacterDataManager::Instance;
    for (size_t i = 0; i < membersImg.size(); ++i) {
        // A team may have fewer members than the row has faces, or name a character that is not in
        // the data; such a face gets nullptr.
        const bool isKnown = i < record.TeamMemberId.size() && characters.HasCharacter(record.TeamMemberId[i]);
        membersImg[i]->Show(isKnown ? &characters.GetCharacterById(record.TeamMemberId[i]) : nullptr);
    }
    order->SetText(std::to_string(Index + 1) + Phrase(OutGame, "base_camp_rank"));
    highScore->SetText(std::to_string(record.Score));
    battleValue->SetText(fmt::format("{0} : {1}", Phrase(OutGame, "base_camp_combat_power"), record.BattleValue));
    NewRecordRemind->SetActive(isNew);
}

void TougiConfirmInfo::SetTeamRecordData(std::vector<TougiRecordData> data, int newPlace) {
    NoRecordMsg->SetActive(data.empty());
    infoObj->Show<TougiTeamInfo>(this, data.size(), [data, newPlace](TougiTeamInfo& row) {
        row.Show(data.at(static_cast<size_t>(row.Index)), row.Index == newPlace);
    });
}

Ref<Button> TougiConfirmInfo::InsertTeamRecord(int level, int place) {
    if (place < 0) return nullptr;
    // The ranking is read again from the records, so the new score must be stored there before
    // this call. A negative place has already returned and leaves the list as it was.
    SetTeamRecordData(BattleRecords().GetTougiRecord(level), place);
    infoObj->Pick(place);
    return infoObj->ScrollTo(place);
}

// ---- the window

Promise<bool> ShowLevel(BattleConfirmModalOption level) {
    // A window that goes without an answer counts as false.
    return Browser::ShowModalUntilGone("QavBattleConfirmModal", std::move(level))
        .Then(nullptr, [](const std::any& answer) { return answer.has_value() && std::any_cast<bool>(answer); });
}

bool Confirm::IsArena() const {
    return shown.confirmModalType == ConfirmModalType::Tougi || shown.confirmModalType == ConfirmModalType::TougiResult;
}

bool Confirm::IsBeforeBattle() const {
    return shown.confirmModalType == ConfirmModalType::Tougi || shown.confirmModalType == ConfirmModalType::Tower;
}

void Confirm::OnActivateWidget(ModalOptionPtr option) {
    ModalResult = false;
    // IsArena, SetCoinIcon and ShowButtons read shown, so it is filled before them.
    shown = std::any_cast<BattleConfirmModalOption>(option->Param);
    LevelName->SetText(TowerLevels::LevelNameOf(shown.hierarchy_id));
    Title->SetText(Phrase(OutGame, IsArena() ? "base_camp_ranking" : "base_camp_mission"));
    // The score is written by itself when the bout did not reach the ranking and so has no row
    // there.
    if (shown.insertTougiRecord && shown.newPlace < 0)
        Score->SetText(Phrase(OutGame, "tower_this_bout", {{"score", shown.insertTougiRecord->Score}}));
    SetCoinIcon();

    const bool isTowerResult = shown.confirmModalType == ConfirmModalType::TowerResult;
    tougiConfirmInfo->GetObject().SetActive(IsArena());
    battleConfirmInfo->GetObject().SetActive(!IsArena());
    IsArena() ? tougiConfirmInfo->SetTeamRecordData(shown.tougiTeamRecord)
              : battleConfirmInfo->SetMissionInfo(shown.missionData, isTowerResult);
    ShowButtons();
    SGPC->Cancel_ButtonDownAction = {this, [this] { CloseModal(); }};

    if (isTowerResult) Begin(BeforeOK(ShowTowerResult()));
    if (shown.insertTougiRecord) Begin(BeforeOK(ShowTougiResult()));
}

void Confirm::ShowButtons() {
    BattleStartBtn->GetObject().SetActive(IsBeforeBattle());
    BattleCancelBtn->GetObject().SetActive(IsBeforeBattle());
    BattleResultOKBtn->GetObject().SetActive(!IsBeforeBattle());
    Party->GetObject().SetActive(IsBeforeBattle());
    SetStartBtnInteractable(shown.OKBtnCouldClick);
    // Results, and a look during a battle, stop here: OK is the one button left, and the team
    // cannot be changed.
    if (!IsBeforeBattle()) {
        Select(BattleResultOKBtn);
        Dialogue->AnchoredPosition.x = 0;
        return;
    }
    Select(shown.OKBtnCouldClick ? BattleStartBtn : BattleCancelBtn);
    Party->ShowTeam();
    PadLinks::SideBySide(BattleCancelBtn, BattleStartBtn);
    SGPC->LS_ButtonAction = {this, [this] { ChangeTeam(-1); }};
    SGPC->RS_ButtonAction = {this, [this] { ChangeTeam(1); }};
}

void Confirm::SetStartBtnInteractable(bool interactable) {
    BattleStartBtn->Interactable = interactable;
    NoneMemberMsg->SetActive(!interactable);
    SetButtonNavigation();
}

// The list leads only to a button that can be used at the time.
void Confirm::SetButtonNavigation() {
    const auto list = IsArena() ? tougiConfirmInfo->infoObj : battleConfirmInfo->ItemInfo;
    list->SetNeighbours({}, {BattleStartBtn, BattleCancelBtn, BattleResultOKBtn});
}

void Confirm::ChangeTeam(int teamOffset) {
    if (IsBusy()) return;
    Party->ChangeTeam(teamOffset);
    battleConfirmInfo->ItemInfo->IsEnteredAtEnd = true;
    // Read after the party has changed; an empty team cannot start.
    SetStartBtnInteractable(!BattleRecords().GetLastSelectParty().empty());
    // The focus must not stay on a button that has just been disabled.
    if (!BattleStartBtn->Interactable && BattleStartBtn->IsSelected()) Select(BattleCancelBtn);
}

void Confirm::SetCoinIcon() {
    const auto* level = MissionDataManager::Instance->GetBattleNameList(shown.hierarchy_id);
    Reward->SetActive(level && !IsArena());
    // Without an entry for the level there is no coin to read, and Reward is already hidden.
    if (!level) return;
    const CoinType coin = level->coinType;
    // The index follows the order of CoinTypeIcon: 0 coral, 1 gold, 2 silver. Coin types not named
    // here fall to 0.
    CoinIcon->Sprite = CoinTypeIcon.at(coin == CoinType::Tavenrok ? 2 : coin == CoinType::GoldTavenrok ? 1 : 0);
    CoinCount->SetText(fmt::format("x{}", level->medalNum));
    const bool isTaken = std::ranges::count(BattleRecords().GotRewardLevel, shown.hierarchy_id) > 0;
    // Coins just paid are not marked as taken until ShowCoinRewardModal clears hasPaidCoins and
    // calls this again, so the mark does not run ahead of the reward window.
    RewardTaken->SetActive(isTaken && !shown.hasPaidCoins);
}

void Confirm::DoClose(bool result) {
    if (IsBusy()) return;
    result ? AudioSystem::J7_DecideSe() : AudioSystem::J7_CancelSe();
    ModalResult = result;
    Leave();
}

// ---- results

Routine Confirm::BeforeOK(Routine result) {
    {
        // The block ends this hold before the navigation is made again, so that the OK button
        // counts as usable by then.
        const ForNow waiting(BattleResultOKBtn, BattleResultOKBtn->Interactable, false);
        Select(BattleResultOKBtn);  // and not what the battle had selected
        co_await std::move(result);
    }
    SetButtonNavigation();
}

Routine Confirm::ShowTowerResult() {
    AudioSystem::SwitchBgm("J7_BGM_082", true);
    AudioSystem::BattleWinSe();
    co_await battleConfirmInfo->LightStars(shown.missionData);
    if (shown.hasPaidCoins) co_await ShowCoinRewardModal();
}

Routine Confirm::ShowCoinRewardModal() {
    auto reward = TowerLevels::RewardOf(shown.hierarchy_id);
    reward.isPaid = true;
    co_await Browser::ShowModalUntilGone("TrophyAndCoinRewardModal", reward);
    // Cleared once the reward window has gone, and before SetCoinIcon, which tests it.
    shown.hasPaidCoins = false;
    SetCoinIcon();
}

Routine Confirm::ShowTougiResult() {
    co_await Seconds(Beat);
    // No row comes back for a place below 0, and then the sound is left out; the waits stay the
    // same, 0.5 s and 1 s.
    if (tougiConfirmInfo->InsertTeamRecord(shown.hierarchy_id, shown.newPlace)) AudioSystem::BattleWinSe();
    co_await Seconds(2 * Beat);
    tougiConfirmInfo->infoObj->Pick(RowList::None);  // the button is chosen now
    tougiConfirmInfo->infoObj->IsEnteredAtEnd = true;
}
