/*
 * Turns touches over a searchable room into a number in SelectNo. Shoot and Aim reset it to -1
 * whenever they run, so a pick lasts until the next such frame. In a frame, process either aims
 * through VashkiGun or follows the first finger, checks for a long press and looks for a tap.
 * FollowTouch has to come before the other two, because both measure from the time and place it
 * stores. A long press opens an overlay with a button and a marker for each thing listed; choosing
 * or cancelling closes it and starts the pause in which no tap picks.
 */
#include "native/render/views/tansaku_view.h"

#include "content/cache/pool_behaviour.h"
#include "core/util/app_util.h"
#include "core/util/text.h"
#include "core/util/util.h"
#include "engine/draw/canvas_group.h"
#include "engine/draw/screen.h"
#include "engine/input/input.h"
#include "engine/objects/time.h"
#include "engine/services/log.h"
#include "engine/ui/button.h"
#include "input/pointer_controls.h"
#include "input/touch_area.h"
#include "native/render/cameras/camera_manager.h"
#include "native/render/models/model_manager.h"
#include "native/render/models/touch_material_render.h"
#include "native/render/views/observation_layout.h"

// On a button of the overlay's list.
class ObservationListButton : public Component {
public:
    // The view is found by climbing the parents, so the button has to stand somewhere beneath it.
    void OnClick() { GetObject().GetInParents<TansakuView>()->OnClickObsButton(*Get<ObservationInfoParam>()); }
};

DESCRIBE(ObservationListButton) {
    c.Base<Component>();
    c.Operation("OnClick", &ObservationListButton::OnClick);
}

DESCRIBE(TansakuView) {
    c.Base<Component>();
    c.Static("LogEnabled", &TansakuView::LogEnabled);
    c.Field("ObservationButton", &TansakuView::ObservationButton);
    c.Field("ObservationButtonOn", &TansakuView::ObservationButtonOn);
    c.Field("SuperObservationFilter", &TansakuView::SuperObservationFilter);
    c.Field("SuperObservationWidget", &TansakuView::SuperObservationWidget);
    c.Field("VashkiGun", &TansakuView::VashkiGun);
    c.Field("BaseObsItem", &TansakuView::BaseObsItem);
    c.Field("BaseObsListButton", &TansakuView::BaseObsListButton);
    c.Operation("OnObservationButtonClick", &TansakuView::OnObservationButtonClick);
    c.Operation("OnClickCanceButton", &TansakuView::OnClickCanceButton);
}

namespace {

using Modes = Msg::Tansaku::Types;
using Keys = Msg::UpdateFrameData::Types;

// Seconds.
constexpr double lastShootDisableTime = 0.2, lastShootShortDisableTime = 0.1;  // after a pick, after cancelling
// If this were longer than longTapTime, lifting the finger from a press that had opened the
// overlay could still count as a tap.
constexpr double lastTouchEnableTime = 0.5;                                    // a tap is shorter
constexpr double superObserveCheckStartTime = 0.2, longTapTime = 0.5;          // the filter comes, and is there

bool IsFreeIn(Modes::Mode mode, const Msg::UpdateFrame& mes) {
    return mes.Tansaku.Mode == mode && mes.Tansaku.SubMode == Modes::SubModeMoveMain;
}

void SwitchPickCamera(bool on) {
    if (const auto cameras = CameraManager::Instance; cameras && cameras->touchMaterialRender_) {
        cameras->touchMaterialRender_->GetObject().SetActive(on);
    }
}

// Of what the main camera sees: the board has shapes too.
Ref<Object> ObjectUnder(Vector2 pixel) {
    const Camera& camera = *CameraManager::Instance->Camera3D.at(0);
    const auto hit = Raycast(camera.ScreenRay(pixel), EndlessRay, camera.Layers);
    return hit ? &hit->collider->GetObject() : nullptr;
}

std::optional<int> ModelNoOf(const Object& object) {
    if (const auto info = object.Get<ModelInfo>()) return info->ModelNo;
    return ParseNumber<int>(Util::GetStringId(object).value_or(""));
}

// A character by its colour, else a thing by its shape.
std::optional<int> SelectNoAt(Vector2 pixel) {
    // HitCheck takes the place as shares of the screen. If either number is still -1 afterwards,
    // no character was found and the ray gets its turn.
    int type = -1, no = -1;
    Color color;
    const Vector2 share = pixel / Screen::Size();
    CameraManager::Instance->HitCheck(share.x, share.y, type, no, color);
    Log::Info("hit check result type:{0}, no:{1}, xy:{2},{3}", type, no, share.x, share.y);
    if (type != -1 && no != -1) return no;

    Log::Info("shoot ray -> x:{}, y:{}", pixel.x, pixel.y);
    const auto object = ObjectUnder(pixel);
    if (!object) return std::nullopt;
    Log::Info("{}", object->Name);
    const auto modelNo = ModelNoOf(*object);
    return modelNo ? std::optional(SelectNoOfThing(*modelNo)) : std::nullopt;
}

// The second half of a double tap counts as held for long, and picks nothing.
bool IsRoomTouched() {
    const TouchArea& area = *IGameView::touchArea_;
    return (area.Pushing && area.PushDuration() < lastTouchEnableTime) || IGameView::joystick_->GetObject().IsActive();
}

const Touch* FirstTouch() { return Input::Touches().empty() ? nullptr : &Input::Touches().front(); }

}  // namespace

// ---- frames

void TansakuView::beforeProcess(const Msg::UpdateFrame& mes) {
    gameViewState_.Active = mes.Tansaku.IsActive && !isTechouOpen_;
    logEnabled = gameViewState_.Active && LogEnabled;
    gameViewState_.Active ? SwitchPickCamera(true) : Release();
}

void TansakuView::Release() {
    SwitchPickCamera(false);
    ShowSplitView(true);
}

Mergeable<bool> TansakuView::exitButtonEnabled(const Msg::UpdateFrame& mes) {
    return IsFreeIn(Modes::MapParamPadTypeCamera, mes);
}

void TansakuView::process(Mode mode, const Msg::UpdateFrame& mes) {
    if (touchArea_->Taped) VirtualInputManager::Instance().ClickMouseControl(Keys::SpMouseButtonIndexLeft);
    const bool walks = mode == Modes::MapParamPadTypeWalk, looks = mode == Modes::MapParamPadTypeCamera;
    gameViewState_.State.ShowMapButton = IsFreeIn(Modes::MapParamPadTypeWalk, mes);
    ObservationButton->SetActive(looks && !isObserve);
    ObservationButtonOn->SetActive(looks && isObserve);
    VashkiGun->GetObject().SetActive(walks);
    if (walks) ShowSplitView(false);
    // While the gun is held none of the steps below run, so the finger on it can't also pick by a
    // tap or open the overlay.
    if (walks && VashkiGun->Pushing) return Aim();
    FollowTouch();
    if (looks) CheckLongPress();
    if (superObservationMode) gameViewState_.State.ShowMenuButton = false;
    Shoot();
}

// The next split view lays its pictures out anew, but not their windows.
void TansakuView::ShowSplitView(bool show) {
    // Showing does nothing unless a hide came before, so it never touches scales that this view
    // left alone. Hiding is repeated in each walking frame, which also catches windows added
    // since.
    const bool wasHidden = std::exchange(hasHiddenSplitView, !show);
    if ((show && !wasHidden) || !CameraManager::Instance) return;
    for (const auto& window : CameraManager::Instance->RenderCamera3D)
        window->GetObject().Scale = Vector3(show ? 1 : 0);
    if (show) return;
    for (const auto& picture : CameraManager::Instance->RenderMesh) picture->GetObject().Scale = Vector3(0);
}

void TansakuView::OnObservationButtonClick() {
    isObserve = !isObserve;
    ModelManager::Instance->ObservationChangeWait = 30;
    VirtualInputManager::Instance().PushKeyControl(Keys::SpPadKeyidxButton1);
}

// ---- picking

// Where, when and on what the first finger came down: taps and long presses are told by that.
void TansakuView::FollowTouch() {
    const Touch* touch = FirstTouch();
    if (touch && touch->State == Touch::Phase::Began) {
        lastTouchBeginTime = Time::Now();
        lastTouchPos_ = InView(touch->Position);
    }
    // On the frame in which the finger lifts, the flag keeps its value from the frame before: the
    // area may no longer be pushed by then, and Tap still needs to know where the touch was.
    if (!touch || touch->State != Touch::Phase::Ended) lastTouchArea = joystick_ && IsRoomTouched();
}

void TansakuView::Aim() {
    SelectNo = -1;
    VirtualInputManager::Instance().PushCircle();
    const auto object = ObjectUnder(Vector2(Screen::Width() / 2, Screen::Height() / 2));
    if (!object) return;
    Log::Info("Vashki:{}", object->Name);
    // Unless the name contains "middle", in lower case, and GetInParents finds a ModelInfo,
    // SelectNo stays at -1 for this frame.
    if (object->Name.find("middle") == std::string::npos) return;
    if (const auto info = object->GetInParents<ModelInfo>()) SelectNo = info->ModelNo;
}

void TansakuView::Shoot() {
    SelectNo = -1;
    if (!joystick_) return;
    const auto pixel = Tap();
    if (!pixel || IsReloading()) return;
    const auto picked = SelectNoAt(*pixel);
    if (!picked) return;
    SelectNo = *picked;
    // Only a tap that hit something starts the pause; after a miss the next tap counts at once.
    DisableShootTime();
}

// Slower and less steady than what the touch area calls a tap.
std::optional<Vector2> TansakuView::Tap() const {
    constexpr float farthest = 50;
    if (touchArea_->Taped) return Input::MousePosition();
    const Touch* touch = FirstTouch();
    // Coming down at 10.0 s and lifting at 10.4 s, 30 units away, is a tap. At 10.5 s, or 50 units
    // away, it is none.
    const bool isTap = touch && touch->State == Touch::Phase::Ended && lastTouchArea &&
                       Time::Now() - lastTouchBeginTime < lastTouchEnableTime &&
                       glm::distance(InView(touch->Position), lastTouchPos_) < farthest;
    return isTap ? std::optional(touch->Position) : std::nullopt;
}

void TansakuView::DisableShootTime() { lastShootTime = Time::Now(); }

bool TansakuView::IsReloading() const { return Time::Now() - lastShootTime < lastShootDisableTime; }

Vector2 TansakuView::InView(Vector2 pixel) const { return AppUtil::ScreenToLocalPosition(pixel, GetObject()); }

// ---- the overlay

void TansakuView::CheckLongPress() {
    constexpr float farthest = 20;
    if (superObservationMode) return;
    const Touch* touch = FirstTouch();
    // A finger that strays too far bars the overlay until a frame without a touch. The same touch
    // may still be a tap, since Tap allows up to 50 units and this only 20.
    if (!touch) isNoCheckObservation = false;
    if (!touch || isNoCheckObservation) {
        SuperObservationFilter->Alpha = 0;
        return;
    }
    // A press that begins during the pause returns here before superObservationTouchStart is set,
    // so holding on doesn't open the overlay later.
    if (IsReloading()) return;
    if (touch->State == Touch::Phase::Began) {
        superObservationTouchStart = true;
        return;
    }
    if (touch->State == Touch::Phase::Ended || !superObservationTouchStart) {
        SuperObservationFilter->Alpha = 0;
        superObservationTouchStart = false;
        return;
    }

    const double lasted = Time::Now() - lastTouchBeginTime;
    // Opacity runs from 0 at 0.2 s to 1 at 0.5 s: after 0.35 s it is 0.15 / 0.3 = 0.5. Before 0.2
    // s the value is negative and clamped to 0.
    const double progress = (lasted - superObserveCheckStartTime) / (longTapTime - superObserveCheckStartTime);
    SuperObservationFilter->GetObject().SetLocalPosition({lastTouchPos_, 0});
    SuperObservationFilter->Alpha = Clamp01(static_cast<float>(progress));
    if (glm::distance(InView(touch->Position), lastTouchPos_) > farthest) {
        isNoCheckObservation = true;
        superObservationTouchStart = false;
    } else if (lasted > longTapTime) {
        OpenOverlay();
    }
}

void TansakuView::OpenOverlay() {
    superObservationMode = true;
    superObservationTouchStart = false;
    // Kept apart from lastTouchPos_, which the next touch overwrites, and set before Setup, which
    // lists what lies around it.
    lastObservePos_ = lastTouchPos_;
    SuperObservationWidget->SetActive(true);
    SuperObservationWidget->Find("ButtonRoot")->SetLocalPosition({lastObservePos_.x, 0, 0});
    Setup(ModelManager::Instance->ObsInfoList);
}

// The list comes by value, so the model manager's own keeps its pixel places. The right border of
// the screen, turned into the view's space, is the edge by which ObservationsAround chooses sides.
void TansakuView::Setup(std::vector<ObservationInfo> list) {
    for (ObservationInfo& info : list) {
        const Vector2 place = InView({info.x, info.y});
        info.x = place.x;
        info.y = place.y;
    }
    const float edge = InView({Screen::Size().x, 0}).x;
    for (const auto& [info, direction] : ObservationsAround(lastObservePos_, edge, std::move(list))) {
        log(fmt::format("x:{}, y:{}", info.x, info.y));
        AddObsItem(info, direction);
    }
}

void TansakuView::AddObsItem(const ObservationInfo& info, ObservationInfoParam::Kind dir) {
    using enum ObservationInfoParam::Kind;
    log(fmt::format("Add target:{}", info.id));
    // RightUp and RightDown come before LeftDown in the enum, so they go to the list "Right", the
    // other two to "Left".
    const auto side = BaseObsListButton->GetObject().Parent()->Find(dir < LeftDown ? "Right" : "Left");
    Object& button = BaseObsListButton->LoadOrCreate(side);
    // The button is made first, since the marker's thread runs to it. Its own icon is null, so
    // OnFrame draws no thread for the button itself.
    button.Get<ObservationInfoParam>()->SetParam(info, RightUp, nullptr);
    Object& marker = BaseObsItem->LoadOrCreate();
    marker.SetLocalPosition({info.x, info.y, 0});
    marker.Get<ObservationInfoParam>()->SetParam(info, dir, &button);
}

ObservationInfoParam::Kind TansakuView::GetDirection() {
    return static_cast<ObservationInfoParam::Kind>(std::exchange(dir_counter, (dir_counter + 1) % 4));
}

void TansakuView::OnClickObsButton(const ObservationInfoParam& param) {
    log(fmt::format("select:{}", param.Info.id));
    SelectNo = param.Info.no;
    CloseOverlay();
}

void TansakuView::OnClickCanceButton() {
    if (!superObservationMode) return;
    CloseOverlay();
    // CloseOverlay has just set lastShootTime to now, so it has to run first. Taking off 0.2 - 0.1
    // leaves 0.1 s of the pause: closed at 10.0 s, taps count again from 10.1 s.
    lastShootTime -= lastShootDisableTime - lastShootShortDisableTime;
}

void TansakuView::CloseOverlay() {
    Clear();
    SuperObservationWidget->SetActive(false);
    SuperObservationFilter->Alpha = 0;
    superObservationMode = false;
    // Gives up the override that process sets while the overlay is open.
    gameViewState_.State.ShowMenuButton = Inherit();
    // The pause keeps the tap that closed the overlay from picking in the room behind it, and a
    // finger still down has its hold counted from now.
    lastTouchBeginTime = lastShootTime = Time::Now();
}

void TansakuView::Clear() {
    log("Clear");
    BaseObsItem->ReleaseAll();
    BaseObsListButton->ReleaseAll();
}
