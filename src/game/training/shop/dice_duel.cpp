/*
 * Plays one round of dice between the player and the shop's keeper. Play sets the table, waits
 * until ThrowDice has put a number into myDiceResult, then throws for the keeper and uncovers
 * both. A result of 0 means that nobody has thrown yet, so SetTable has to clear the last round
 * before the wait begins. Both results stay in their fields after Play has ended.
 */
#include "game/training/shop/dice_duel.h"

#include "audio/audio_system.h"
#include "engine/draw/text.h"
#include "engine/services/random.h"
#include "game/board/moving/dice_controller.h"
#include "game/board/run/qav_game_master.h"
#include "game/training/record/qav_user_data.h"
#include "input/simple_game_pad_catcher.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

DESCRIBE(DiceDuel) {
    c.Base<Component>();
    c.Field("SGPC", &DiceDuel::SGPC);
    c.Field("DiceButton", &DiceDuel::DiceButton);
    c.Field("ThrowPrompt", &DiceDuel::ThrowPrompt);
    c.Field("MyDiec", &DiceDuel::MyDiec);
    c.Field("TavenrokDice", &DiceDuel::TavenrokDice);
    c.Field("MyName", &DiceDuel::MyName);
    c.Field("KeeperName", &DiceDuel::KeeperName);
    c.Field("MyNumber", &DiceDuel::MyNumber);
    c.Field("KeeperNumber", &DiceDuel::KeeperNumber);
    c.Operation("ThrowDice", &DiceDuel::ThrowDice);
}

namespace {

// The keeper never throws a 6. Of the 30 possible pairs the player's number is higher in 15, lower
// in 10 and equal in 5.
constexpr int BestFace = 6, KeepersBestFace = 5;

}  // namespace

Routine DiceDuel::Play(std::string keeperName) {
    SetTable(keeperName);
    co_await Seconds(0.5f);
    OfferThrow(true);
    co_await Until([this] { return myDiceResult > 0; });

    keeperResult = Random::Range(1, KeepersBestFace + 1);
    TavenrokDice->SetAnimationTriggerName("ThrowForShop");
    co_await Seconds(1);
    MyNumber->SetText(std::to_string(myDiceResult));
    TavenrokDice->StopLoopAndSetPoint(keeperResult);
    co_await Seconds(0.5f);
    KeeperNumber->SetText(std::to_string(keeperResult));
    co_await Seconds(0.5f);
    // The player's die may come to rest before or after the pauses above, which add up to two
    // seconds; there is a wait only if it is still rolling.
    if (!finishedThrowDice) co_await Until([this] { return finishedThrowDice; });
}

void DiceDuel::SetTable(const std::string& keeperName) {
    myDiceResult = keeperResult = 0;
    finishedThrowDice = false;
    GetObject().SetActive(true);
    OfferThrow(false);
    MyName->SetText(Phrase(LanguageDataGroup::CharacterNameShort, Trainee().CharacterInfo.Name));
    KeeperName->SetText(keeperName);
    for (const auto& number : {MyNumber, KeeperNumber}) number->SetText("?");
    for (const auto& die : {MyDiec, TavenrokDice}) die->SetAnimationTriggerName("Idle");
    // Without this each duel at the same table would add another listener.
    MyDiec->AnimationEndEvent.RemoveAll();
    MyDiec->AnimationEndEvent.Add(this, [this] { finishedThrowDice = true; });
    AudioSystem::SwitchAroundBgm("QAV_SE_020", true);
}

void DiceDuel::OfferThrow(bool offered) {
    DiceButton->Interactable = offered;
    ThrowPrompt->SetActive(offered);
    // Cleared in both cases, so the pad's button throws only while a throw is on offer.
    SGPC->ClearAllEvent();
    if (!offered) return SimpleGuideController::HideGuide();
    SGPC->Enter_ButtonDownAction = {this, [this] { ThrowDice(); }};
    SimpleGuideController::ShowGudieByPageOrModalChange("Shop_Duel");
}

void DiceDuel::ThrowDice() {
    // The pad and the button both end up here. OfferThrow(false) takes the offer back at once, so
    // a second press can't change the result.
    if (!DiceButton->Interactable) return;
    OfferThrow(false);
    AudioSystem::PauseAroundBgm();
    AudioSystem::PlaySe("QAV_SE_021");
    myDiceResult = GetDiceResult();
    // The number is settled before the die moves; the animation is only told where to stop.
    MyDiec->PresetDiceResultPoint(myDiceResult);
    MyDiec->SetAnimationTriggerName("ThrowForShop");
    QAVGameMaster::Instance->lastThrowDiceNumber = myDiceResult;
}

int DiceDuel::GetDiceResult() {
    // This switch is used up by one throw, while DebugDiceResult holds for each throw as long as
    // it is above 0.
    if (std::exchange(DebugAttackWin, false)) return BestFace;
    const int wanted = QAVGameMaster::Instance->DebugDiceResult;
    return wanted > 0 ? wanted : Random::Range(1, BestFace + 1);
}
