// The pages about the harbour shop: coins, forced draws, and which cards, frames and presents the player owns.
#include <numeric>

#include "core/debug_command.h"
#include "core/debug_log.h"
#include "debug/menu/conditions.h"
#include "debug/menu/debug_menu.h"
#include "game/characters/screens/character_pictures.h"
#include "game/characters/stats/character_data_manager.h"
#include "game/gacha/collection/gacha_card_and_present_manager.h"
#include "game/gacha/machines/machine_coins.h"
#include "game/gacha/machines/qav_gacha_machine_modal.h"
#include "game/gacha/machines/qav_vending_page.h"
#include "game/gacha/vending/qav_vending_machine_modal.h"
#include "game/training/items/ikusei_card_data_manager.h"
#include "game/training/setup/select_base_character.h"
#include "save/qav_coin_manager.h"
#include "ui/texts/phrase.h"

namespace {

using enum RewardType;
using Choices = std::vector<DebugMenu::Choice>;

// The ceiling when coins are added, and also the amount taken from each kind to empty it.
constexpr int MostCoins = 99999;
constexpr std::pair<const char*, RewardType> CardRarities[] = {
    {"N", REWARD_CARD_N}, {"R", REWARD_CARD_R}, {"S", REWARD_CARD_S}, {"U", REWARD_CARD_U}};

// OneTo(3) gives 1, 2, 3, and OneTo(0) gives an empty list.
std::vector<int> OneTo(size_t last) {
    std::vector<int> numbers(last);
    std::iota(numbers.begin(), numbers.end(), 1);
    return numbers;
}

// Builds the ids from the size of the table alone, so characters have to be numbered from 1
// without gaps. With a gap, the list would hold an id that nobody has and miss the last character.
std::vector<int> Everybody() { return OneTo(CharacterDataManager::Instance->GetCharacterListDictionary().size()); }

// ---- screens that are open meanwhile

void ShowCoins() {
    // Each of these screens may be closed, so each is tested on its own.
    if (QavVendingPage::Instance) QavVendingPage::Instance->Coins->ShowAll();
    if (QavGachaMachineModal::Instance) QavGachaMachineModal::Instance->SetupTopPanel();
    if (QavVendingMachineModal::Instance) QavVendingMachineModal::Instance->SetAmountOfCoin();
}

// Changes to the collection on these pages end here, directly, through CommitCards or through
// EachThen. A new choice that changes it has to do the same, or the flush and the redraw are left
// out.
void Commit() {
    Collection().Flush();
    if (QavVendingMachineModal::Instance) QavVendingMachineModal::Instance->ShowCollectionAnew();
}

// Cards also show on the character selection, so they need this one; frames and presents make do
// with Commit.
void CommitCards() {
    Commit();
    if (SelectBaseCharacter::Instance) SelectBaseCharacter::Instance->ShowCollectionAnew();
}

// ---- coins

void AddCoins(std::initializer_list<CoinType> types, int amount) {
    for (const CoinType type : types) QAVCoinManager::AddDataByEnum(type, amount, MostCoins);
}

void ScVendingCoin() {
    using enum CoinType;
    // Takes the full MostCoins from each kind instead of reading the count first. Lumen is
    // included, though no choice on this page adds any.
    const auto takeAll = [] {
        for (const auto type : {Tavenrok, Felnia, GoldTavenrok, Lumen})
            QAVCoinManager::DecreaseDataByEnum(type, MostCoins);
    };
    Choices choices = {
        {"全メダル消す", takeAll},
        {"全メダルMAX",
         [] {
             AddCoins({Tavenrok, Felnia, GoldTavenrok}, MostCoins);
         }},
        {"フェルニアメダル+100", [] { AddCoins({Felnia}, 100); }},
        {"タヴェンロクメダル+100", [] { AddCoins({Tavenrok}, 100); }},
        {"金のタヴェンロクメダル+100", [] { AddCoins({GoldTavenrok}, 100); }},
    };
    // ShowCoins is run after each choice, so the choices themselves only change the counts.
    DebugMenu::OpenTestPage(DebugMenu::EachThen(ShowCoins, std::move(choices)));
}

// ---- draws. The page may outlast the machine.

bool HasMachine() { return Able(QavGachaMachineModal::Instance, "引きたいガチャ画面で移動してください。"); }

// Uses the machine without testing for it, as does TurnParticularRarityReward; both rely on the
// EachIf in ScGacha.
void TurnMillionTimes() {
    const std::string counts = QavGachaMachineModal::Instance->DebugDrowMillionTime();
    // Cleared only after the draws, so that whatever was logged until then goes and the counts
    // stand alone.
    DebugLog::Clear();
    DebugLog::Put("{}", counts);
}

void TurnParticularRarityReward(RewardType kind, int turns) {
    const auto machine = QavGachaMachineModal::Instance;
    machine->DebugDrowParticularCard(kind, turns);
}

void ScGacha() {
    // Older lines are cleared only when the page is about to be refused.
    if (!QavGachaMachineModal::Instance) DebugLog::Clear();
    if (!HasMachine()) return;
    constexpr std::pair<const char*, RewardType> kinds[] = {
        {"N", REWARD_CARD_N}, {"W", REWARD_WAKU_CARD},       {"P", REWARD_PRESENT},           {"R", REWARD_CARD_R},
        {"S", REWARD_CARD_S}, {"PR", REWARD_PRESENT_RARITY}, {"WR", REWARD_WAKU_CARD_RARITY}, {"U", REWARD_CARD_U},
    };
    Choices choices{{"ガチャを1万回引く（引きたいガチャ画面でのみ）", TurnMillionTimes}};
    // The outer loop is over the turns, so all eight single draws come before the eight tenfold
    // ones. With the first choice that makes 17.
    for (const int turns : {1, 10}) {
        for (const auto& [mark, kind] : kinds) {
            choices.push_back(
                {fmt::format("{}カード_{}回", mark, turns), [=] { TurnParticularRarityReward(kind, turns); }});
        }
    }
    // HasMachine was true when the page opened, but it is asked again at each choice, because the
    // machine may have been closed since.
    DebugMenu::OpenTestPage(DebugMenu::EachIf(HasMachine, std::move(choices)));
}

// ---- presents

void AddToEveryPresent(int amount) {
    const int count = static_cast<int>(IkuseiCardDataManager::Instance->GetPresentList().size());
    // Present ids start at 0, unlike those of characters and frames: 12 presents have the ids 0 to
    // 11. They have to be without gaps, since only the length of the list is used.
    for (int id = 0; id < count; ++id) Collection().SetOwnedPresentListById(id, amount);
}

void ScPresent() {
    Choices choices = {
        {"全プレゼントをロックする", [] { Collection().ClearAllPresentData(); }},
        {"全プレゼントのロック解除", [] { AddToEveryPresent(1); }},
        {"全プレゼントの数量MAX", [] { AddToEveryPresent(GachaCardAndPresentManager::MostPresents); }},
    };
    // The present choices do not commit on their own, so the page adds it to each of them.
    DebugMenu::OpenTestPage(DebugMenu::EachThen(Commit, std::move(choices)));
}

// ---- cards

void PickCharacter(std::function<void(int id, const std::string& name)> picked) {
    Choices choices;
    for (const CharacterList* character : CharacterDataManager::Instance->GetCharacterListDictionary()) {
        const std::string name = Phrase(LanguageDataGroup::CharacterNameShort, character->Name);
        // The callback, name and id are copied into each choice, since they are needed after this
        // function has returned.
        choices.push_back({name, [picked, name, id = character->m_ID] { picked(id, name); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void LockAllCharacter() {
    for (const auto& rarity : CardRarities) Collection().SetOwnedCardListByRarity(rarity.second, {});
    // Has to follow the loop, which empties N as well. In the end N holds these four characters
    // and the other rarities nobody.
    Collection().SetOwnedCardListByRarity(REWARD_CARD_N, {16, 18, 35, 54});
    CommitCards();
}

void UnlockAllCharacter() {
    for (const auto& rarity : CardRarities) Collection().SetOwnedCardListByRarity(rarity.second, Everybody());
    CommitCards();
}

void SetParticularRarityUnlock(RewardType rarity) {
    Collection().SetOwnedCardListByRarity(rarity, Everybody());
    CommitCards();
}

void SetParticularCharaCard(RewardType rarity, int id) {
    // Works on a copy, because the list is handed back as a whole. With 3 and 7 owned, id 7
    // changes nothing, while id 9 gives 3, 7, 9; an id is never entered twice.
    auto owned = Collection().GetOwnedCardListByRarity(rarity);
    if (std::ranges::count(owned, id) == 0) owned.push_back(id);
    Collection().SetOwnedCardListByRarity(rarity, std::move(owned));
    CommitCards();
}

// Drops pictures only and leaves the collection as it is, so there is nothing to commit.
void ClearAllSprite() {
    CharacterPictures::ForgetCards();
    CharacterPictures::ForgetFrameThumbnails();
}

void ScCharacterCards() {
    Choices choices{{"spriteClear", ClearAllSprite},
                    {"カード全部捨てる", LockAllCharacter},
                    {"カード全部入手", UnlockAllCharacter}};
    for (const auto& [mark, rarity] : CardRarities) {
        choices.push_back({fmt::format("{}カード全部入手", mark), [=] { SetParticularRarityUnlock(rarity); }});
    }
    for (const auto& [mark, rarity] : CardRarities) {
        // PickCharacter passes a name too, which PickFrame needs for its labels; here the id is
        // enough.
        const auto give = [=](int id, const std::string&) { SetParticularCharaCard(rarity, id); };
        choices.push_back({fmt::format("特定{}カード入手", mark), [give] { PickCharacter(give); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

// ---- frames

std::vector<int> AllFrames() { return OneTo(GachaCardAndPresentManager::Frames); }

// Replaces each character's list, so an empty one takes all frames away. The commit comes once,
// after the loop, and not for each character.
void SetEverybodysFrames(const std::vector<int>& frames) {
    for (const int id : Everybody()) Collection().SetOwnedWakuCardById(id, frames);
    Commit();
}

void SetParticularWakuCardUnlock(int id, int frame) {
    if (Collection().CheckHaveOwnedWakuCardByCharaIdAndWakuId(id, frame)) {
        DebugLog::Put("指定されたワクワクカードはもう持っている");
    } else {
        DebugLog::Put("Name ={0}  , wakuId = {1}", CharacterDataManager::Instance->GetCharacterById(id).Name, frame);
        // The frame is added straight to the list that GetOwnedWakuCardById hands out, so this
        // relies on getting the collection's own list and not a copy. The test above keeps a frame
        // from being entered twice.
        Collection().GetOwnedWakuCardById(id).push_back(frame);
    }
    Commit();
}

// Has the shape of PickCharacter's callback, so ScWakuCard can pass it on directly: first the
// character is picked, then the frame.
void PickFrame(int id, const std::string& name) {
    Choices choices;
    for (const int frame : AllFrames()) {
        choices.push_back({fmt::format("{}_{}", name, frame), [=] { SetParticularWakuCardUnlock(id, frame); }});
    }
    DebugMenu::OpenTestPage(std::move(choices));
}

void ScWakuCard() {
    DebugMenu::OpenTestPage({
        {"ワクワクカード全部捨てる", [] { SetEverybodysFrames({}); }},
        {"ワクワクカード全部入手", [] { SetEverybodysFrames(AllFrames()); }},
        {"特定ワクワクカード入手", [] { PickCharacter(PickFrame); }},
    });
}

void ScVending() {
    DebugMenu::OpenTestPage({
        {"メダル", ScVendingCoin},
        {"ガチャ関連", ScGacha},
        {"キャラカード", ScCharacterCards},
        {"ワクワクカード", ScWakuCard},
        {"プレゼント", ScPresent},
    });
}

// LockAllCharacter and UnlockAllCharacter can be commands of their own because they commit
// themselves; the present choices could not, as their commit comes from the page.
const DebugCommand commands[] = {
    {"ScVending", OnlyIf(HasContent, ScVending)},
    {"ScVendingCoin", ScVendingCoin},
    {"ScGacha", ScGacha},
    {"ScPresent", ScPresent},
    {"ScCharacterCards", ScCharacterCards},
    {"ScWakuCard", ScWakuCard},
    {"LockAllCharacter", LockAllCharacter},
    {"UnlockAllCharacter", UnlockAllCharacter},
};

}  // namespace
