#include "game/board/run/board_notices.h"

#include <fmt/format.h>

#include "game/board/islands/masu_selecter.h"
#include "game/board/run/qav_game_master.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/simple_guide_controller.h"
#include "ui/texts/phrase.h"

namespace BoardNotices {

namespace {

constexpr float Pause = 0.5f;  // before a notice that nobody asked for

Promise<> SmallNotice(const std::string& key) {
    return Notice(Phrase(key), {.UesSizeMockup = YesNoSzieType::X800_Y360});
}

std::string NameOf(const Masu& square) {
    const auto* kind = MasuSelecter::Instance->GetMasuDataByMasuType(square.GetMasuType());
    return kind ? Phrase(kind->MasuName) : "";
}

}  // namespace

Routine ShowNothingHappenMessage() {
    co_await Seconds(Pause);
    co_await SmallNotice("msg_nothing");
}

Routine ShowFishRotMessage() {
    co_await Seconds(Pause);
    co_await DialogsAreGone();
    co_await SmallNotice("msg_sake_rot");
    QAVGameMaster::Instance->IsShowFishRotMessage = false;
}

Routine ShowAutoUsedCardMessage(QavIkuseiEnums::AutoUsedCardType type) {
    co_await Seconds(Pause);
    SimpleGuideController::SkipShowGuideOnce();
    co_await SmallNotice(fmt::format("msg_card_disappear{:03}", static_cast<int>(type)));
}

std::string LandingText(const Masu& square) { return Phrase("mas_stop", {{"masuname", NameOf(square)}}); }

Routine ShowLandingMessage(Ref<Masu> square) {
    co_await Notice(LandingText(*square), {.UesSizeMockup = YesNoSzieType::X1000_Y360});
}

Promise<bool> AskToStopOn(const Masu& square) {
    return Question(Phrase("move_stop_on", {{"masuname", NameOf(square)}}),
                    {.yesNoWindowType = YesNoWindowType::Rectangle});
}

}  // namespace BoardNotices
