/*
 * Turns the walks found by the search into a list of offered squares and tells which of them the
 * player points at. CheckNewMovableMasu refills the list, marks the squares and keeps the ways;
 * OfferAt and OfferInTheMiddle then read that list for a tap and for a pad. The two methods for
 * free choice fill the same list but keep no ways.
 */
#include "game/board/moving/character_move_direction_hint.h"

#include <algorithm>

#include "content/cache/pool_behaviour.h"
#include "engine/draw/camera.h"
#include "engine/draw/screen.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"
#include "engine/space/collider.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/islands/masu_selecter.h"
#include "game/board/moving/on_board.h"

DESCRIBE(CharacterMoveDirectionHint) {
    c.Base<Component>();
    c.Field("MoveableHintObject", &CharacterMoveDirectionHint::MoveableHintObject);
    c.Field("unSelectMarkSprite", &CharacterMoveDirectionHint::unSelectMarkSprite);
    c.Field("onSelectMarkSprite", &CharacterMoveDirectionHint::onSelectMarkSprite);
    c.Field("allowLog", &CharacterMoveDirectionHint::allowLog);
    c.Field("forceCheckMasuList", &CharacterMoveDirectionHint::forceCheckMasuList);
}

namespace {

// The sign is picked by the numeric value of the direction, so the array must follow the order of
// the enum. Steps with the values 1, 1 and 4 give "上上右", and 0 adds nothing.
std::string Arrows(const MasuPath& path) {
    static constexpr const char* signs[] = {"", "上", "下", "左", "右"};
    std::string text;
    for (const moveableMasuInfo& step : path) text += signs[static_cast<int>(step.goDirectionFromCharacter)];
    return text;
}

// Of the screen, on the board.
Vector3 PointInTheMiddle() {
    const Ray ray = GameMaster().mainCamera->ScreenRay(Screen::Size() / 2.0f);
    const auto hit = Raycast(ray, EndlessRay, GameMaster().RaycastWorkableLayer);
    // When the ray meets nothing, the point that the camera follows stands in for the middle.
    return hit ? hit->point : GameMaster().CameraFollowAndAimTarget->WorldPosition();
}

}  // namespace

void CharacterMoveDirectionHint::OnWake() {
    Instance = this;
    StartRoutine(FillPool(MoveableHintObject));
}

void CharacterMoveDirectionHint::CheckNewMovableMasu(int checkMoveAmount) {
    currentMoveableMasuList.clear();
    for (const Walk* walk : nextMovableMasuDictionary.Offers(board.Graph(), checkMoveAmount)) {
        const Ref<Masu> square = board.At(walk->back().square);
        // Several walks may end on one square. It is offered once, with the direction of the first
        // walk, but the way of each walk is kept.
        if (!IsHitMoveableMaus(square)) AddNewMoveableMasu({square, walk->back().direction});
        KeepWay(*walk);
    }
    skipSpawnHint = false;
}

void CharacterMoveDirectionHint::CheckNewStopMasuAndShowDirection() {
    RemoveAllHint();
    CheckNewMovableMasu(GameMaster().canMoveAmount);
    ShowDirectionsByMasu();
}

void CharacterMoveDirectionHint::ShowDirectionsByMasu() {
    BoardCameras().ChangeToExploreMapState();
    if (!allowLog) return;
    Log::Info("----------------------");
    for (const MasuPath& way : AutoMoveDictionary) Log::Info("{}||{}", way.back().masu->GetObject().Name, Arrows(way));
}

bool CharacterMoveDirectionHint::AddNewMoveableMasu(const moveableMasuInfo& masuInfo) {
    if (!masuInfo.masu) return false;
    currentMoveableMasuList.push_back(masuInfo);
    // Without a marker the square still counts as offered, which lets a search be repeated for its
    // ways alone.
    if (!skipSpawnHint) Mark(*masuInfo.masu);
    return true;
}

bool CharacterMoveDirectionHint::IsHitMoveableMaus(const Ref<Masu>& masu) const {
    return std::ranges::count(currentMoveableMasuList, masu, &moveableMasuInfo::masu) > 0;
}

Ref<Masu> CharacterMoveDirectionHint::OfferAt(Vector2 place) const {
    const auto hit = Raycast(GameMaster().mainCamera->ScreenRay(place), EndlessRay, GameMaster().hitWorkableLayer);
    if (!hit) return nullptr;
    const Object& touched = hit->collider->GetObject();
    for (const auto& [square, direction] : currentMoveableMasuList) {
        if (!square) continue;
        // A hit on the square itself counts, and so does one on anything below its marker. A
        // square that isn't offered gives none.
        if (touched.Get<Masu>() == square || (square->HintMark && touched.IsBelow(*square->HintMark))) return square;
    }
    return nullptr;
}

Ref<Masu> CharacterMoveDirectionHint::OfferInTheMiddle() const {
    // Taking the minimum of an empty list is undefined, so this has to come first.
    if (currentMoveableMasuList.empty()) return nullptr;
    // The middle is worked out once, when the lambda is made, and not again for each square.
    const auto distance = [middle = PointInTheMiddle()](const moveableMasuInfo& offer) {
        return glm::distance(offer.masu->GetPosition(), middle);
    };
    const Ref<Masu> nearest = std::ranges::min(currentMoveableMasuList, {}, distance).masu;
    // The nearest square is settled before its marker is looked at. If that marker is hidden the
    // answer is none, not the next nearest.
    return nearest->HintMark && nearest->HintMark->IsActive() ? nearest : nullptr;
}

void CharacterMoveDirectionHint::SetAllMasuMoveable() {
    currentMoveableMasuList.clear();
    for (const Ref<Masu>& square : MasuSelecter::Instance->GetAllMasuList()) AddNewMoveableMasu({square});
}

// Adds to what is offered already, whereas SetAllMasuMoveable starts from an empty list.
void CharacterMoveDirectionHint::SetUnlockIslandMasuMoveable() {
    for (const Ref<Masu>& square : MasuSelecter::Instance->GetUnlockIslandMasu()) AddNewMoveableMasu({square});
}
