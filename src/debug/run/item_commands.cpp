// The debug pages for what the trainee has in hand: the die, coins and fragments, and the bag of cards.
#include <fmt/format.h>

#include <algorithm>

#include "audio/audio_system.h"
#include "core/debug_command.h"
#include "core/util/weighted_draw.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "engine/objects/world.h"
#include "game/board/run/qav_game_master.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/screens/character_skill_modal.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/record/qav_user_data.h"
#include "save/qav_coin_manager.h"
#include "ui/texts/phrase.h"

namespace {

using Choices = std::vector<DebugMenu::Choice>;
using CardRows = std::vector<const IkuseiCardList::CardList*>;

// ---- the die

void ThrowTimes(int power) {
    // The power must be set before the throw, which would otherwise start with the earlier one.
    QAVGameMaster::Instance->DebugDicepower = power;
    TalentPlanGame::Instance->GoThrowDice();
}

void ScDice() {
    Choices choices;
    for (int steps = 0; steps <= 6; ++steps) {
        // The number of steps doubles as the card's number, so this relies on cards 0 to 6 being
        // the dice cards in order: the choice for three points uses card 3.
        const auto card = static_cast<QavIkuseiEnums::Card>(steps);
        choices.push_back({fmt::format("サイコロ{}点", steps), [card] { QAVGameMaster::Instance->UseCard(card); }});
    }
    for (const int power : {2, 5})
        choices.push_back({fmt::format("サイコロ{}倍", power), [power] { ThrowTimes(power); }});
    const auto hideMenu = [] { DebugMenu::Instance->HideForAction(); };
    // The turn is asked for around the hiding too, so outside a turn a press neither plays a card
    // nor takes the menu away.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasTurn, DebugMenu::EachThen(hideMenu, std::move(choices))));
}

// ---- coins and fragments

constexpr int MostCoins = 99999, MostFragments = 999;

// Captures by value, because the counter, amount and ceiling are used at the press, long after
// this function has returned.
std::function<void()> Add(QAVCoinManager::Key counter, int amount, int most) {
    return [=] { QAVCoinManager::AddDataByEnum(counter, amount, most); };
}

// The flag is set on the skill screen that is open now, so the choice has to be pressed while it
// is there. The menu hides either way.
void LearnForFree() {
    const auto skills = World::FindFirst<CharacterSkillModal>();
    if (Able(skills, "the skills' screen is not open")) skills->FreeToLearn = true;
    DebugMenu::Instance->Hide();
}

void ScIkuseiCoins() {
    Choices choices = {
        {"Oゴールド+100", Add(CoinType::Ikusei, 100, MostCoins)},
        {"Oゴールド+500", Add(CoinType::Ikusei, 500, 999999)},
        {"Oゴールド+1000", Add(CoinType::Ikusei, 1000, MostCoins)},
        {"Oゴールド+5000", Add(CoinType::Ikusei, 5000, MostCoins)},
        DebugMenu::PageChoice("Oゴールド99999", "purse 99999"),
        DebugMenu::PageChoice("全色カケラ999", "fragments 999"),
        {"赤色カケラ+100", Add(FragmentType::Red, 100, MostFragments)},
        {"青色カケラ+100", Add(FragmentType::Blue, 100, MostFragments)},
        {"緑色カケラ+100", Add(FragmentType::Green, 100, MostFragments)},
        {"スキル習得無料(Skill習得画面内必須)", LearnForFree},
        DebugMenu::PageChoice("Oゴールドデータ消去", "purse 0"),
        DebugMenu::PageChoice("カケラデータ消去", "fragments 0"),
        {"通貨データ消去", QAVCoinManager::ClearIkuseiData},
    };
    const auto store = [] {
        // The counters can be changed without a run, but the trainee is saved only when there is
        // one.
        if (QAVGameMaster::Instance && TalentPlanGame::Instance) Trainee().DoSave(true);
    };
    DebugMenu::OpenTestPage(DebugMenu::EachThen(store, std::move(choices)));
}

// ---- cards

int FreeSlots() { return RunState::PlayerMaxCardStacks() - static_cast<int>(Trainee().CardBag.CardBag.size()); }

// Keeps what is held and draws only for the free slots: with 5 slots and 3 taken, drawing goes on
// until the last 2 are filled. A full bag gets no card, though the sound still plays. No rows
// means nothing to draw from, hence the early return.
void FillBag(const CardRows& rows) {
    if (rows.empty()) return;
    while (FreeSlots() > 0) Trainee().CardBag.AddCard(DrawEvenly(rows)->GetSimpleCard());
    AudioSystem::PlaySe("J7_SE_156");
}

// Replaces the bag whatever it holds, with as many cards as there are slots. Each draw is made
// from all the rows again, so a card can come twice. The new cards are complete before the old
// ones go.
void DealNewBag(const CardRows& rows) {
    if (rows.empty()) return;
    std::vector<IkuseiCardList::HeldCard> cards(RunState::PlayerMaxCardStacks());
    std::ranges::generate(cards, [&] { return DrawEvenly(rows)->GetSimpleCard(); });
    Trainee().CardBag.ReplaceAll(std::move(cards));
}

void AddIfRoom(const IkuseiCardList::CardList& row) {
    // A full bag gets the message and stays as it was.
    if (Able(FreeSlots() > 0, "the bag is full")) Trainee().CardBag.AddCard(row.GetSimpleCard());
}

void ScCard() {
    if (!HasRun()) return;
    // These are pointers to the table's rows, not copies, and the choices keep them, so the table
    // must outlive the page.
    const CardRows rows = IkuseiCardDataManager::WithPlainKeys(IkuseiCardDataManager::Instance->GetAllCards());
    Choices choices = {
        {"ランダムでカード五つまでを取得", [rows] { FillBag(rows); }},
        {"ランダムでカード五つを取得(上書き)", [rows] { DealNewBag(rows); }},
        {"持っているカードを全消す", [] { Trainee().CardBag.ClearAllCard(); }},
    };
    for (const auto* row : rows) {
        choices.push_back(
            {Phrase(LanguageDataGroup::IkuseiCard, row->m_ItemName) + "追加", [row] { AddIfRoom(*row); }});
    }
    // Saving is attached to each choice here, so the bag functions above do not save by
    // themselves.
    const auto keepBag = [] { Trainee().DoSave(true); };
    // The run is asked for again at each press, as it may have ended since the page was opened.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasRun, DebugMenu::EachThen(keepBag, std::move(choices))));
}

const DebugCommand commands[] = {{"ScDice", ScDice}, {"ScIkuseiCoins", ScIkuseiCoins}, {"ScCard", ScCard}};

}  // namespace
