// A sensible player, for measuring the tables: see docs/balance.md.
//
//     pilot   one look at the screen, for a loop in which the script answers all questions
//     ledger  between two turns and after a defeat, logs how many are left and all that the trainee has gained
//
// The pilot follows the run's tasks in their order, each from a certain level on, and grows meanwhile on the newest
// island. It heals or rests when hurt, buys the best weapon and armour that it can pay, plays the cards that make it
// stronger or bring it to its task, learns to strike harder, and lets battles play themselves. Every battle is told in
// the log.
#include <fmt/ranges.h>

#include <algorithm>
#include <deque>
#include <map>
#include <span>

#include "core/debug_command.h"
#include "core/game_setting.h"
#include "debug/battle/battle_commands.h"
#include "debug/menu/conditions.h"
#include "engine/draw/screen.h"
#include "engine/objects/time.h"
#include "game/battle/flow/battle_system.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/map/masu_kinds.h"
#include "game/board/moving/board_squares.h"
#include "game/board/moving/destination_choice.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "game/characters/skills/skill_data_manager.h"
#include "game/characters/stats/card_id.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/events/event_manager.h"
#include "game/training/record/fighting_figures.h"
#include "game/training/record/last_door.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/record/skill_plan.h"
#include "game/training/shop/shop_stock.h"
#include "play/gestures.h"
#include "play/onlooker.h"
#include "save/qav_coin_manager.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

using QavIkuseiEnums::EquipmentType;
using enum QavIkuseiEnums::Card;

namespace {

// One step of the run's story. It counts as done when its mission is finished, and until the
// trainee dares it, the island tells where to grow.
struct Task {
    const char* mission;
    MasuType square;
    MasuType entrance;  // none under the open sky
    int island;
    int level = 0;  // from which it is tried, where its text tells none
};

using enum MasuType;
// The order matters: NextTask takes the first row whose mission is unfinished, so moving a row
// changes what the pilot heads for.
constexpr Task UsualTasks[] = {
    {"jinki1", BattleBoss_1, Entrance_1, 1},
    {"boss1", BattleBoss_10, None, 1},
    {"jinki2", BattleBoss_2, Entrance_2, 2},
    {"jinki3", BattleBoss_3, Entrance_3, 2},
    {"boss2", BattleBoss_20, None, 2},
    {"jinki4", BattleBoss_4, Entrance_4, 3},
    {"boss3", BattleBoss_30, None, 3},
    {"boss4", BattleBoss_40, None, 4},
    {"jinki5", BattleBoss_5, Entrance_5, 5},
    {"boss5", BattleBoss_50, None, 5},
    {"iseki", Event_1, None, 5, RunState::OrdinaryLevelCap},
};
// A row whose square is None is never dared, so during the last one the pilot just goes on growing
// on that row's island.
constexpr Task BugWorldTasks[] = {
    {"hikking1", BattleBoss_1, Entrance_1, 1},
    {"bugboss1", BattleBoss_10, None, 1},
    {"hikking2", BattleBoss_2, Entrance_2, 2},
    {"sunahama", Start_1, None, 1},
    {"tavenrokBattle", None, None, 2},  // it comes by itself
};
// Lost at level 12, a task is tried again from 15 on, or from the level cap if that is lower.
constexpr int LevelsAfterDefeat = 3;
constexpr float RestBelow = 0.5f, FitForBossFrom = 0.7f;
constexpr float Hurry = 10;

// Watch writes it under the kind of square where the pawn stood, and Dares reads it under the
// task's square. A kind without a defeat reads as 0. It is cleared when the pilot looks and finds
// no run.
std::map<MasuType, int> levelOfLastDefeat;

int Level() { return Trainee().Property.BaseProperty.m_Lv; }
float Health() { return static_cast<float>(Trainee().CurrentHp) / static_cast<float>(Trainee().MaxHp()); }
bool IsIndoors() { return ThePawn().currentStopMasu->islandID < 0; }

// With all missions finished it stays on the last row, so callers get a task in every case. The
// reference points into the constant tables and stays valid.
const Task& NextTask() {
    const auto tasks = InBugWorld() ? std::span<const Task>(BugWorldTasks) : UsualTasks;
    const auto open = std::ranges::find_if(tasks, [](const Task& task) {
        return !Trainee().IsFinishedMission(std::string("ikusei_mission_") + task.mission);
    });
    return open != tasks.end() ? *open : tasks.back();
}

// The first number in the mission's text wins over the table: "reach 15 before day 40" would give
// 15. A text without digits falls back to the row's level.
int AdvisedLevel(const Task& task) {
    const std::string text = Phrase(std::string("mission_") + task.mission);
    const size_t number = text.find_first_of("0123456789");
    return number == text.npos ? task.level : std::stoi(text.substr(number));
}

// Advised 20 and last lost at 18, it waits for 21, the greater of 20 and 18 + 3. With no advice
// and no defeat it waits for 3. The cap keeps a wish beyond the highest ordinary level from
// blocking the task for good.
bool Dares(const Task& task) {
    const int wanted = std::max(AdvisedLevel(task), levelOfLastDefeat[task.square] + LevelsAfterDefeat);
    return task.square != None && Level() >= std::min(wanted, RunState::OrdinaryLevelCap);
}

bool WantsTheKey() { return !GameMaster().isGotSecretCode && NextTask().square == Event_1; }

// ---- shopping

std::optional<Ware> BestBuy(int island) {
    // Of the affordable wares with a higher rank than the worn piece of their type, the dearest
    // wins, whether weapon or armour. At equal prices the first one stays.
    const auto& worn = Trainee().EquipmentInfo;
    std::optional<Ware> best;
    for (const Ware& ware : ShopStock(static_cast<QavIkuseiEnums::SellCardLocation>(island)).WaresToBuy()) {
        if (!ware.equipment || !CanAfford(ware.price)) continue;
        const EquipmentType type = ware.equipment->EquipmentType;
        const bool isBetter =
            (type == EquipmentType::Equipment_TYPE_WEAPON && ware.equipment->Rank > worn.Weapon->Rank) ||
            (type == EquipmentType::Equipment_TYPE_ARMOR && ware.equipment->Rank > worn.Armor->Rank);
        if (isBetter && (!best || ware.price > best->price)) best = ware;
    }
    return best;
}

void Shop() {
    const int island = KindIndex(ThePawn().currentStopMasu->GetMasuType());
    // Asked afresh after each purchase, as coins and worn ranks may have changed. It ends when
    // nothing affordable is better than what is worn.
    while (const auto ware = BestBuy(island))
        ShopStock(static_cast<QavIkuseiEnums::SellCardLocation>(island)).BuyItem(*ware, ware->price);
}

// ---- choosing a square

bool IsOnThisMap(MasuType kind) {
    return std::ranges::count(MasuSelecter::Instance->GetAllMasuList(), kind,
                              [](const Ref<Masu>& square) { return square->GetMasuType(); }) > 0;
}

// The order of the checks matters. Leaving a map that lacks the task comes first, then the secret
// code, then growing, and the task's own square last.
bool IsGoal(const Masu& square) {
    const Task& task = NextTask();
    const MasuType kind = square.GetMasuType();
    // Indoors the entrance kinds serve as the way out, taken when the task lies under the open sky
    // or its square is not on this map.
    if (IsIndoors() && (task.entrance == None || !IsOnThisMap(task.square))) return IsEntranceKind(kind);
    if (WantsTheKey()) return kind == RandomTreasure_8;
    // Too weak for the task, it takes as a goal any square that does not end a walk: indoors
    // anywhere, outside on the task's island.
    if (!Dares(task)) return !EndsAWalk(kind) && (IsIndoors() || square.islandID == task.island);
    if (task.square == Event_1) return IsDoorSquare(square);
    // The entrance counts just from outside. Indoors it would otherwise compete with the boss's
    // square.
    return kind == task.square || (!IsIndoors() && task.entrance != None && kind == task.entrance);
}

// Searches breadth first, so the first goal taken from the queue is the nearest. The map of steps
// also marks what has been seen: emplace fails for a known uId, which keeps loops in the road from
// running forever.
int StepsToGoal(const Ref<Masu>& from) {
    std::map<int, int> steps{{from->uId, 0}};
    for (std::deque open{from}; !open.empty(); open.pop_front()) {
        const Masu& square = *open.front();
        if (IsGoal(square)) return steps[square.uId];
        // The road is not followed beyond such a square, though it may itself be the goal, as that
        // was checked before.
        if (EndsAWalk(square.GetMasuType())) continue;
        for (const GoDirection direction : Directions) {
            const Ref<Masu> next = square.GetDirectionMasu(direction);
            if (next && steps.emplace(next->uId, steps[square.uId] + 1).second) open.push_back(next);
        }
    }
    // Out of reach. It outweighs every appeal, so such a square is chosen just when all others are
    // as bad or worse.
    return 100;
}

// In steps that it is worth going out of one's way.
int Appeal(const Masu& square) {
    const MasuType kind = square.GetMasuType();
    const std::string_view token = KindToken(kind);
    if (EndsAWalk(kind)) return IsGoal(square) ? 10 : 0;
    // Does not apply while growing, when nearly every square of the island is a goal: there the
    // kinds below must make the difference.
    if (IsGoal(square) && (WantsTheKey() || Dares(NextTask()))) return 10;
    if (token == "EquipmentShop") return BestBuy(KindIndex(kind)) ? 8 : 0;
    if (token == "Level") return 5;
    if (token == "BattleZako") return 3;
    // Below the fitness limit such a fight costs more than a detour of several steps.
    if (token == "BattleKyouteki") return Health() >= FitForBossFrom ? 3 : -5;
    return 1;
}

void ChooseSquare(DestinationChoice& choice) {
    // Appeal minus distance: a useful shop four steps from the goal is worth 8 - 4 = 4, a plain
    // square two steps away 1 - 2 = -1, so the shop wins.
    const auto worth = [](const moveableMasuInfo& offer) { return Appeal(*offer.masu) - StepsToGoal(offer.masu); };
    const auto& offered = MoveHints().GetMoveableMasuList();
    // max needs at least one element, hence the check. Among equals the first offered is taken.
    if (!offered.empty()) choice.StartRoutine(choice.CheckMoveTarget(std::ranges::max(offered, {}, worth).masu));
}

// ---- cards and skills

bool IsFitForTask() { return Health() >= FitForBossFrom; }
// Stricter when the task is dared and its square is on this map: at 60 of 100 health it rests
// there, but elsewhere it goes on until below 50.
bool NeedsRest() {
    return Dares(NextTask()) && IsOnThisMap(NextTask().square) ? !IsFitForTask() : Health() < RestBelow;
}

bool IsWorthPlaying(const IkuseiCardList::HeldCard& card) {
    if (card->CardType != QavIkuseiEnums::CardType::IKUSEI_CARD_USEABLE) return false;
    if (card->m_ID == IKUSEI_CARD_HpRecover) return NeedsRest();
    // Held back while the secret code is wanted, as the goal is then a chest and not the task's
    // square.
    if (card->m_ID == IKUSEI_CARD_Mokudekichi) return Dares(NextTask()) && IsFitForTask() && !WantsTheKey();
    return IkuseiCardList::RaisesStatForGood(card->m_ID);
}

// The pause gives the screen time to follow the tap. When the control cannot be tapped, PlaceOf
// throws NotYet, which GiveCommand catches, and a later look starts again.
void TapAndLook(std::string_view control) {
    Gestures::Tap(Onlooker::PlaceOf(control));
    Gestures::Sleep(0.5);
}

// Some rows of the bag lie below the others: a finger drags the list, and a pad's selection takes it along.
void ScrollTo(const std::string& row) {
    // The limit keeps a row that does not turn up from holding the pilot forever. After the last
    // try it returns quietly, and the next tap on the row throws NotYet if it is still out of
    // reach.
    for (int tries = 0; tries < RunState::PlayerMaxCardStacks(); ++tries) {
        try {
            // Called just for its exception: NotYet means that the row cannot be tapped yet.
            Onlooker::PlaceOf(row);
            return;
        } catch (const NotYet&) {
            const float rowHeight = static_cast<float>(Screen::Height()) / 8;
            GameSetting::IsTouchMode()
                ? Gestures::Drag(Onlooker::PlaceOf("CardItemBackpackModal/CardItemObj"), {0, rowHeight})
                : Gestures::Press("Down");
            Gestures::Sleep(0.5);
        }
    }
}

bool PlayACard() {
    const auto cards = Trainee().CardBag.GetCardBag();
    const auto card = std::ranges::find_if(cards, IsWorthPlaying);
    if (card == cards.end()) return false;
    // Rows are numbered from 1, so the third card is #3. This relies on the screen showing the
    // cards in the order of GetCardBag.
    const std::string row = fmt::format("CardItemBackpackModal/CardItemObj#{}", card - cards.begin() + 1);
    TapAndLook("TalentPlanGame.CharacterCardBag");
    ScrollTo(row);
    TapAndLook(row);
    TapAndLook("CardItemBackpackModal.OnUseCard");
    return true;
}

void Learn() {
    for (const SkillId skill : UsefulSkills(Trainee().CharacterInfo.InclinationType)) {
        // Each skill gets a plan of its own, learned just when the raise succeeded and the plan
        // stays within its limit.
        SkillPlan plan(QAVUserData::Instance->IkuseiData);
        const int group = SkillDataManager::Instance->GetSkillBySkillId(skill).GroupId;
        if (plan.Raise(group) == SkillPlan::Raising::Done && !plan.IsOverLimit()) plan.Learn();
    }
}

// ---- the rest of a turn

void GiveCommand() {
    try {
        // Looked up first on purpose: while the die cannot be tapped, NotYet skips the ledger, the
        // learning and the cards as well.
        const Vector2 die = Onlooker::PlaceOf("TalentPlanGame.GoThrowDice");
        DebugCommand::Run("ledger");  // as the run has just been stored
        Learn();
        // A played card takes up this look, and the throw or the rest waits for a later one. So
        // several cards can be played one after another before the turn is spent.
        if (!PlayACard()) Gestures::Tap(NeedsRest() ? Onlooker::PlaceOf("RestButton") : die);
    } catch (const NotYet&) {
        // the turn is under way
    }
}

// The name under which the log tells the fight. A rival or a story's battle is tested first, as
// the square under the pawn says nothing about those.
std::string Opponent(const BattleData& request) {
    if (request.isNPCBattle) return "Rival";
    if (QAVUserData::Instance->StoryBattle) {
        const EnemyRows& enemies = request.IkuseiEnemyDatas.empty() ? request.EnemyDatas : request.IkuseiEnemyDatas;
        return fmt::format("Story_{}", enemies.at(0)->m_ID);
    }
    const Masu& square = *ThePawn().currentStopMasu;
    if (IsDoorSquare(square)) return "Door";
    const MasuType kind = square.GetMasuType();
    if (InBugWorld() || !IsGrivvel(kind)) return std::string(EnumName(kind));
    // The index is cut to its tens, so 30 gives 3. The inclination is added, so that fights of
    // different trainees can be told apart.
    return fmt::format("Grivvel_{}_{}", KindIndex(kind) / 10, EnumName(Trainee().CharacterInfo.InclinationType));
}

void Watch(BattleSystem& battle) {
    // The battle told last. The pilot may look many times at a finished battle, and this keeps it
    // to one line in the log.
    static Ref<BattleSystem> told;
    if (!battle.BattleFinished) {
        if (battle.CurrentOptionType != BattleOptionType::AUTO) battle.ChangeOptionType(BattleOptionType::AUTO);
        return;
    }
    if (std::exchange(told, BattleSystem::Instance) == BattleSystem::Instance) return;

    // The counter starts from zero here: a value of 4 is told as 5 turns.
    const std::string fight = fmt::format("{} {} in {} turns", battle.Result.IsBattleWin ? "won" : "lost",
                                          Opponent(*battle.Request), battle.TurnCounter + 1);
    // A battle outside a run has no evenings and no board to tell of, so the result alone is
    // logged.
    if (!QAVGameMaster::Instance) return Log::Info("pilot: {}", fight);

    const FightingFigures figures = PlainFigures(Trainee());
    // Stored with the level at the defeat, from which Dares derives when to try again.
    if (!battle.Result.IsBattleWin) levelOfLastDefeat[ThePawn().currentStopMasu->GetMasuType()] = Level();
    Log::Info("pilot: {}; {} evenings left, level {}, attack {}, defence {}", fight, GameMaster().RemainTurn(), Level(),
              figures.Atk, figures.Def);
}

std::string StoriesSeen() {
    std::string ids;
    for (AnyEventTable* table : EventManager::Instance->Tables()) {
        for (size_t place = 0; place < table->size(); ++place) {
            // Each id brings its own space in front, which is why the ledger's format has none
            // after "stories".
            if (table->HasPlayed(table->At(place))) ids += ' ' + table->At(place).Id;
        }
    }
    return ids;
}

const DebugCommand ledger("ledger", [] {
    if (!HasRun()) return;
    static int turnsTold = -1;
    // The first call differs from -1 and so is logged. After that, a call with the same number of
    // turns left is logged just between turns or at zero health.
    const bool hasJustBeenSpent = std::exchange(turnsTold, GameMaster().RemainTurn()) != GameMaster().RemainTurn();
    const bool isStored = GameMaster().IsBetweenTurns() || Trainee().CurrentHp == 0;  // a defeat is
    if (!hasJustBeenSpent && !isStored) return;
    const auto count = QAVCoinManager::GetDataByEnum;
    const FightingFigures figures = PlainFigures(Trainee());
    std::vector<int> cards, skills;
    for (const auto& card : Trainee().CardBag.CardBag) cards.push_back(static_cast<int>(card->m_ID));
    for (const auto& skill : Trainee().LearnedSkills.LeranedSkills) skills.push_back(skill.m_ID);
    Log::Info(
        "ledger: {} turns, level {}, {} coins, fragments {} {} {}, attack {}, defence {}, value {}, cards {}, "
        "skills {}, stories{}",
        GameMaster().RemainTurn(), Level(), count(CoinType::Ikusei), count(FragmentType::Red),
        count(FragmentType::Blue), count(FragmentType::Green), figures.Atk, figures.Def, Trainee().GetBattleValue(),
        fmt::join(cards, " "), fmt::join(skills, " "), StoriesSeen());
});

// Each call does at most one thing and returns, so it must be repeated. A battle comes before the
// board, and open windows before the choice of a square or a new command.
const DebugCommand pilot("pilot", [] {
    if (!HasContent()) return;
    Time::SetScale(Hurry);
    const Ref<BattleSystem> battle = BattleSystem::Instance;
    if (battle && battle->Request) return Watch(*battle);
    // Without a run the defeats are forgotten, so that they do not hold back the next trainee.
    if (!QAVGameMaster::Instance) return levelOfLastDefeat.clear();
    // Left to the script, which answers the questions.
    if (Browser::ExistModal("YesNoDialogueModal")) return;
    if (Browser::ExistModal("IkuseEquipmentShopModal")) return Shop();
    const auto choice = Browser::Instance->PageTop->GetInChildren<DestinationChoice>();
    if (!choice) return GiveCommand();
    // Until the hints are on the board there is nothing to choose from, and the next look tries
    // again.
    if (Onlooker::Find("MoveHint")) ChooseSquare(*choice);
});

}  // namespace
