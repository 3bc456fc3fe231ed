// A sensible beginner, for measuring the tables: see docs/balance.md.
//
//     pilot   one look at the screen, for a loop in which the script answers all questions
//
// The pilot follows the run's tasks in their order, each from a certain level on, and grows meanwhile on the newest
// island. It rests when hurt, buys the best weapon and armour that it can pay, and lets battles play themselves. It
// plays no cards and learns no skills. Every battle is told in the log.
#include <algorithm>
#include <deque>
#include <map>

#include "core/debug_command.h"
#include "engine/objects/time.h"
#include "game/battle/flow/battle_system.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/map/board_graph.h"
#include "game/board/moving/destination_choice.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/training/record/fighting_figures.h"
#include "game/training/record/qav_user_data.h"
#include "game/training/shop/shop_stock.h"
#include "play/gestures.h"
#include "play/onlooker.h"
#include "ui/pages/browser.h"

using QavIkuseiEnums::EquipmentType;

namespace {

struct Task {
    MasuType boss;
    MasuType entrance;  // none for a Grivvel
    int island;
    int level;  // from which it is tried
};

constexpr Task Tasks[] = {
    {MasuType::BattleBoss_1, MasuType::Entrance_1, 1, 4},  {MasuType::BattleBoss_10, MasuType::None, 1, 8},
    {MasuType::BattleBoss_2, MasuType::Entrance_2, 2, 12}, {MasuType::BattleBoss_3, MasuType::Entrance_3, 2, 16},
    {MasuType::BattleBoss_20, MasuType::None, 2, 20},      {MasuType::BattleBoss_4, MasuType::Entrance_4, 3, 26},
    {MasuType::BattleBoss_30, MasuType::None, 3, 32},      {MasuType::BattleBoss_40, MasuType::None, 4, 44},
    {MasuType::BattleBoss_5, MasuType::Entrance_5, 5, 52}, {MasuType::BattleBoss_50, MasuType::None, 5, 60},
};
constexpr int LevelsAfterDefeat = 3;
constexpr float RestBelow = 0.5f, FitForBossFrom = 0.7f;
constexpr float Hurry = 10;

std::map<MasuType, int> levelOfLastDefeat;

int Level() { return Trainee().Property.BaseProperty.m_Lv; }
float Health() { return static_cast<float>(Trainee().CurrentHp) / static_cast<float>(Trainee().MaxHp()); }
bool IsIndoors() { return ThePawn().currentStopMasu->islandID < 0; }

const Task& NextTask() {
    const auto open = std::ranges::find_if(Tasks, [](const Task& task) { return !GameMaster().HasCleared(task.boss); });
    return open != std::end(Tasks) ? *open : *std::rbegin(Tasks);
}

bool Dares(const Task& task) {
    return Level() >= std::max(task.level, levelOfLastDefeat[task.boss] + LevelsAfterDefeat);
}

// ---- shopping

std::optional<Ware> BestBuy(int island) {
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
    while (const auto ware = BestBuy(island))
        ShopStock(static_cast<QavIkuseiEnums::SellCardLocation>(island)).BuyItem(*ware, ware->price);
}

// ---- choosing a square

bool IsOnThisMap(MasuType kind) {
    return std::ranges::count(MasuSelecter::Instance->GetAllMasuList(), kind,
                              [](const Ref<Masu>& square) { return square->GetMasuType(); }) > 0;
}

bool IsGoal(const Masu& square) {
    const Task& task = NextTask();
    const MasuType kind = square.GetMasuType();
    if (IsIndoors() && !IsOnThisMap(task.boss)) return IsEntranceKind(kind);
    if (Dares(task)) return kind == task.boss || (!IsIndoors() && kind == task.entrance);
    return !EndsAWalk(kind) && (IsIndoors() || square.islandID == task.island);
}

int StepsToGoal(const Ref<Masu>& from) {
    std::map<int, int> steps{{from->uId, 0}};
    for (std::deque open{from}; !open.empty(); open.pop_front()) {
        const Masu& square = *open.front();
        if (IsGoal(square)) return steps[square.uId];
        if (EndsAWalk(square.GetMasuType())) continue;
        for (const GoDirection direction : Directions) {
            const Ref<Masu> next = square.GetDirectionMasu(direction);
            if (next && steps.emplace(next->uId, steps[square.uId] + 1).second) open.push_back(next);
        }
    }
    return 100;
}

// In steps that it is worth going out of one's way.
int Appeal(const Masu& square) {
    const MasuType kind = square.GetMasuType();
    const std::string_view token = KindToken(kind);
    if (EndsAWalk(kind)) return IsGoal(square) ? 10 : 0;
    if (token == "EquipmentShop") return BestBuy(KindIndex(kind)) ? 8 : 0;
    if (token == "Level") return 5;
    if (token == "BattleZako") return 3;
    if (token == "BattleKyouteki") return Health() >= FitForBossFrom ? 3 : -5;
    return 1;
}

void ChooseSquare(DestinationChoice& choice) {
    const auto worth = [](const moveableMasuInfo& offer) { return Appeal(*offer.masu) - StepsToGoal(offer.masu); };
    const auto& offered = MoveHints().GetMoveableMasuList();
    if (!offered.empty()) choice.StartRoutine(choice.CheckMoveTarget(std::ranges::max(offered, {}, worth).masu));
}

// ---- the rest of a turn

void GiveCommand() {
    const bool bossIsNext = Dares(NextTask()) && IsOnThisMap(NextTask().boss);
    const bool rests = Health() < (bossIsNext ? FitForBossFrom : RestBelow);
    try {
        Gestures::Tap(Onlooker::PlaceOf(rests ? "RestButton" : "TalentPlanGame.GoThrowDice"));
    } catch (const NotYet&) {
        // the turn is under way
    }
}

void Watch(BattleSystem& battle) {
    static Ref<BattleSystem> told;
    if (!battle.BattleFinished) {
        Time::SetScale(Hurry);
        if (battle.CurrentOptionType != BattleOptionType::AUTO) battle.ChangeOptionType(BattleOptionType::AUTO);
        return;
    }
    if (std::exchange(told, BattleSystem::Instance) == BattleSystem::Instance) return;

    const MasuType kind = ThePawn().currentStopMasu->GetMasuType();
    const FightingFigures figures = PlainFigures(Trainee());
    if (!battle.Result.IsBattleWin) levelOfLastDefeat[kind] = Level();
    Log::Info("pilot: {} {} in {} turns; {} evenings left, level {}, attack {}, defence {}",
              battle.Result.IsBattleWin ? "won" : "lost", battle.Request->isNPCBattle ? "Rival" : EnumName(kind),
              battle.TurnCounter + 1, GameMaster().RemainTurn(), Level(), figures.Atk, figures.Def);
}

const DebugCommand pilot("pilot", [] {
    const Ref<BattleSystem> battle = BattleSystem::Instance;
    if (battle && battle->Request) return Watch(*battle);
    if (Browser::ExistModal("YesNoDialogueModal")) return;
    if (Browser::ExistModal("IkuseEquipmentShopModal")) return Shop();
    const auto choice = Browser::Instance->PageTop->GetInChildren<DestinationChoice>();
    if (!choice) return GiveCommand();
    if (Onlooker::Find("MoveHint")) ChooseSquare(*choice);
});

}  // namespace
