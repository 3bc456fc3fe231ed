/*
 * Leads from a kind of square to its battle: the table gives the group, the group gives the
 * request, and the outcome is written into the result that the caller shares. Common and strong
 * enemies differ only in that kind, while bosses call FightOnSquare with music of their own and
 * read the result afterwards.
 */
#include "game/board/squares/battle_masu.h"

#include "audio/audio_system.h"
#include "core/util/text.h"
#include "game/battle/flow/fight.h"
#include "game/battle/rules/battle_request.h"
#include "game/board/islands/masu_selecter.h"
#include "game/characters/stats/masu_type.h"
#include "game/training/record/qav_user_data.h"

DESCRIBE(BattleZakoMasu) { c.Base<Masu>(); }
DESCRIBE(BattleKyoutekiMasu) { c.Base<BattleZakoMasu>(); }

Routine BattleZakoMasu::BlockAction() {
    return FightOnSquare(GetMasuType(), "J7_BGM_079", std::make_shared<BattleResultData>());
}

int BattleGroupOf(MasuType kind) {
    const auto* row = MasuSelecter::Instance->CheckMasuType(kind);
    // A missing row and a value that isn't a number both give -1.
    return row ? ParseNumber<int>(row->Value).value_or(-1) : -1;
}

Routine FightOnSquare(MasuType kind, std::string bgmName, std::shared_ptr<BattleResultData> result) {
    const auto request = BoardBattleOfGroup(BattleGroupOf(kind), std::move(bgmName));
    // The result is left as the caller made it.
    if (!request->IsComplete()) co_return Log::Info("no battle on {}", EnumName(kind));
    request->isDoubleResult = Trainee().CardLog.IsDoubleEffect;

    AudioSystem::PlaySe("J7_SE_161");
    AudioSystem::PlaySe("QAV_SE_041");
    while (AudioSystem::IsLoadingBgmAssetBound) co_await NextFrame();  // the battle has to know what to come back to

    *result = (co_await Fight(request)).value_or(BattleResultData{});
    if (result->IsBattleWin) Trainee().MirelRecorder.AddMirelRecode(MirelType::BattlesWon, 1);
}
