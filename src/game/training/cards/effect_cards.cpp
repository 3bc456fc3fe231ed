/*
 * Plays the cards that act on the trainee or on the other people rather than on the pawn's
 * position. Each routine waits for a clear screen or for an animation at the point where its
 * message or its people need it. The stat and health cards work on the record that Trainee()
 * returns, while the card that changes the people goes through People.
 */
#include "game/training/cards/effect_cards.h"

#include "game/board/moving/people.h"
#include "game/board/moving/qav_player.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/run_state.h"
#include "game/training/routines/record_routines.h"
#include "ui/dialogs/notices.h"
#include "ui/texts/phrase.h"

// The bag has put the card aside, so that the notice can compare with the stats before it.
Routine PropertyupCard::CardAction() {
    co_await UntilScreenIsClear();
    CharacterIkuseiData& trainee = Trainee();
    // The new values start from the stats without equipment, gain the card's share and are then
    // held to MaxProperty, so the notice shows what the limit leaves.
    StatusChangeData change{.Message = Phrase("msg_event_result")};
    change.NewProperty.Set(trainee.GetFullPropertyWithoutEquipment(), true);
    change.NewProperty.Add(trainee.GetCardProperty(cardType), false);
    change.NewProperty.CheckLimit(trainee.CharacterWakuwakuEffect.MaxProperty);
    // Opened here but awaited only at the end. The card is logged in between, after the notice has
    // been given its figures.
    const auto shown = OpenStatusChange(std::move(change));

    trainee.CardLog.CheckWaitForUseCard(trainee.CardBag);
    co_await shown;
}

Routine PropertyupTmpCard::CardAction() {
    co_await UntilScreenIsClear();
    // A card without a row in the card data passes without a notice, since the message key is
    // built from the row's name.
    if (const auto* row = IkuseiCardDataManager::Instance->GetCardListByCardId(cardType)) {
        co_await Notice(Phrase("msg_" + row->m_ItemName), {.yesNoWindowType = YesNoWindowType::Rectangle});
    }
}

Routine HpRecoverCard::CardAction() {
    Trainee().ResetCurrentHp();
    co_await UntilScreenIsClear();
    const std::string name = Phrase(LanguageDataGroup::CharacterName, Trainee().CharacterInfo.Name);
    co_await Notice(Phrase("msg_rest", {{"chara", name}}), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

Routine SayonaraCard::CardAction() {
    if (InBugWorld()) co_return co_await ComeToNothing();
    co_await People::DoNpcLeave();
    People::MoveNPCToRandomMasu(RunState::PlayerNpcSpawnAmount(), 1);
    co_await People::DoShowNpc();
}
