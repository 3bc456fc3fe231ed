/*
 * Writes gains to the trainee's record and tells the player of them, mostly in modals that the
 * routines wait for. Both stat routines work out the new stats first, open the notice, apply the
 * change and only then wait, so the record needn't wait for the player to finish reading.
 * ReceiveCards itself doesn't look at the bag's limit, which is left to CheckCardbackpack.
 */
#include "game/training/routines/record_routines.h"

#include "game/training/achievements/qav_mirel_data_manager.h"
#include "game/training/items/ikusei_equipmenet_data_manager.h"
#include "game/training/record/event_gain.h"
#include "game/training/record/level_up.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "save/simple_save_text_file.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

// ---- New stats

Promise<> OpenStatusChange(StatusChangeData change) {
    // A modal that fails counts as closed: the error is dropped here, so a waiting routine goes
    // on.
    const StatusComparison comparison{CurrentStatus(Trainee()), std::move(change)};
    return Browser::ShowModalUntilGone("CharacterStatusChangeModal", comparison).Then(nullptr, [](const std::any&) {});
}

Routine CharacterStateChange(EventPropertyData gain, bool doSave, bool parameterUp, std::string message) {
    StatusChangeData change = StatusAfterGain(Trainee(), gain);
    change.Message = message.empty() ? Phrase(parameterUp ? "msg_event_result" : "msg_param_down") : message;
    // Current HP is added even when doSave is false, which holds back only ApplyGain.
    Trainee().Property.BaseProperty.AddCurrentHp(gain.Property.eHp);
    const auto shown = OpenStatusChange(std::move(change));
    if (doSave) ApplyGain(Trainee(), gain);
    co_await shown;
}

Routine ShowLevelUp(LevelUp up, std::string message) {
    const auto shown = OpenStatusChange({StatsAfterLevelUp(Trainee(), up), {}, std::move(message)});
    ApplyLevelUp(Trainee(), up);
    co_await shown;
}

// ---- The bag

int ReceiveCards(const std::vector<const IkuseiCardList::CardList*>& cards) {
    const int copies = Trainee().CardLog.IsDoubleEffect ? 2 : 1;
    for (const auto* card : cards) {
        for (int copy = 0; copy < copies; ++copy) Trainee().CardBag.AddCard(card->GetSimpleCard());
    }
    // With doubling on, five cards make ten calls of AddCard, yet the answer is 2.
    return copies;
}

Routine CheckCardbackpack() {
    while (std::ssize(Trainee().CardBag.CardBag) > RunState::PlayerMaxCardStacks()) {
        // A false answer ends the check with the bag still too full.
        if (!co_await Browser::ShowModalUntilGone("CardItemBackpackModal?RplaceCard=true")) co_return;
        co_await Seconds(0.35);
    }
}

// ---- Special weapons

Routine CheckIsJinkiUnlock(QavIkuseiEnums::EnemyRole currentEnemyRole) {
    const auto unlock = IkuseiEquipmenetDataManager::Instance->GetJinkiUnlock(currentEnemyRole);
    if (!unlock || BattleRecords().HighestBattleLevel < unlock->level) co_return;
    if (std::ranges::count(MirelManager::Instance().KilledGrivvel, static_cast<int>(currentEnemyRole)) == 0) co_return;
    const std::string mark = QavMirelDataManager::UnlockMarkEntry(currentEnemyRole);
    if (SimpleSaveTextFile::CheckStockTextExists(mark)) co_return;

    // Marked before the first wait, so that a second call made meanwhile finds the mark and tells
    // nothing.
    SimpleSaveTextFile::StockTextInMemory(mark, "unlocked");
    co_await Until([] { return !Browser::ExistModal("YesNoDialogueModal"); });
    co_await Notice(Phrase(LanguageDataGroup::OutGameAll, fmt::format("msg_shop_jingi0{}", unlock->island)));
}
