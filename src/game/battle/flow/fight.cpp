/*
 * Opens the battle modal for a complete request and promises its result. Fight waits until the
 * modal is gone, FightForStory takes the result of the modal itself, and an incomplete request
 * ends in RefuseBattle without opening it.
 */
#include "game/battle/flow/fight.h"

#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"

Promise<BattleResultData> Fight(std::shared_ptr<BattleData> request, const std::string& address) {
    if (!request->IsComplete()) return RefuseBattle(*request);
    return Browser::ShowModalUntilGone(address, std::move(request)).Then(nullptr, [](const std::any& result) {
        // A modal may leave no value, and casting an empty one would throw; the default result
        // stands in.
        return result.has_value() ? std::any_cast<BattleResultData>(result) : BattleResultData{};
    });
}

Promise<BattleResultData> FightForStory(std::shared_ptr<BattleData> request) {
    if (!request->IsComplete()) return RefuseBattle(*request);
    const auto option = std::make_shared<ModalOption>();
    option->Param = std::move(request);
    return Browser::ShowModal<BattleResultData>("BattleModal", option);
}

Promise<BattleResultData> RefuseBattle(const BattleData& request) {
    Log::Error("a battle needs enemies and a party");
    const BattleResultData lost{.IsDoubleResult = request.isDoubleResult};
    return Notice("バトルデータ異常！", {.OnlyYes = true, .UesSizeMockup = YesNoSzieType::X800_Y360})
        .Then(nullptr, [lost] { return lost; });
}
