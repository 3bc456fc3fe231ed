/*
 * Shows a newly opened island in three awaited steps: the camera target leaves the pawn and sinks
 * over the island, a fade covers its return, and a notice ends the scene. The flight changes the
 * target's binding and the camera's damping, and the return sets both back, so the second step
 * must follow the first.
 */
#include "game/board/squares/island_unveiling.h"

#include "audio/audio_system.h"
#include "core/game_setting.h"
#include "engine/objects/time.h"
#include "engine/ui/button.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/islands/map_data_loader.h"
#include "game/board/moving/character_animation_manager.h"
#include "game/board/moving/on_board.h"
#include "game/board/moving/qav_player.h"
#include "game/board/run/talent_plan_game.h"
#include "input/hid.h"
#include "ui/dialogs/notices.h"
#include "ui/pages/browser.h"
#include "ui/texts/phrase.h"

namespace {

constexpr float DescentSeconds = 4.5f, FlightSeconds = 6, UnskippableSeconds = 0.5f;

// The run page's skip button, which is there as long as this lives.
class SkipOffer {
public:
    SkipOffer() {
        if (!GameSetting::IsTouchMode()) return;
        button = TalentPlanGame::Instance->SkipIslandReleaseAnimationButton;
        button->GetObject().SetActive(true);
        // The listener captures this object's address, so the offer can't be copied and must take
        // the listener off before it dies.
        button->OnClick.Add(nullptr, [this] {
            // Further taps find the flag set and stay silent.
            if (!std::exchange(tapped, true)) AudioSystem::Common_DecideSe();
        });
    }
    SkipOffer(const SkipOffer&) = delete;
    ~SkipOffer() {
        // Outside touch mode the constructor returned early and there is no button.
        if (!button) return;
        button->OnClick.RemoveAll();
        button->GetObject().SetActive(false);
    }

    bool IsTaken() const {
        if (GameSetting::IsTouchMode()) return tapped;
        // A pad press in the first half second is ignored; a tap has no such delay.
        return Time::Now() >= since + UnskippableSeconds && Hid::Option_Down();
    }

private:
    Ref<Button> button;
    bool tapped = false;
    const double since = Time::Now();
};

void Blink(float seconds) { Browser::ShowModal(fmt::format("SimpleFadeModal?SimpleFadeType=2&Duration={}", seconds)); }

Routine FlyOver(int island) {
    Blink(0.85f);
    BoardCameras().ChangeToNormalState();
    const Ref<Object> target = GameMaster().CameraFollowAndAimTarget;
    GameMaster().RemoveCameraFollowerFromCharacter();
    target->Rotation = Vector3(0);
    target->SetWorldPosition(MapDataLoader::Instance->GetIslandCenterPoint(island));
    TalentPlanGame::Instance->DiceMode();
    co_await Seconds(0.5f);

    AudioSystem::PlaySe("QAV_SE_038");
    BoardCameras().SetNormalCameraDampTime(20);
    MapDataLoader::Instance->DoNormalUnlockFog(island);
    const Tween descent = Tween::Y(target, 0, DescentSeconds);
    const SkipOffer skip;
    for (const double end = Time::Now() + FlightSeconds; Time::Now() < end && !skip.IsTaken();) co_await NextFrame();
    // After a skip the tween may have seconds left. Unless it is stopped, it would go on pulling
    // the target that is about to follow the pawn.
    descent.Kill();
}

Routine ReturnToPawn() {
    // An early skip can arrive while the first fade is still open.
    co_await Until([] { return !Browser::ExistModal("SimpleFadeModal"); });
    Blink(1.2f);
    GameMaster().BindCameraFollowerToCharacter();
    GameMaster().DoResetCameraPosition();
    BoardCameras().SetNormalCameraDampTime(0);
    co_await Seconds(0.75f);
}

}  // namespace

Routine UnveilIsland(int island) {
    while (Browser::AnyModal()) co_await NextFrame();
    // Created only when no modal is open, and kept until the routine ends.
    const Acting unveiling(Act::IsOnIslandUnlockAnimation);
    co_await FlyOver(island);
    co_await ReturnToPawn();
    co_await Notice(Phrase(fmt::format("msg_kaihou0{}", island)), {.yesNoWindowType = YesNoWindowType::Rectangle});
    ThePawn().AnimationManager->DoIdle();
}
