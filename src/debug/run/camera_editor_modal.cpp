/*
 * Edits the offsets of the custom exploring camera, which serve as the working copy for the
 * fields, the sliders and the stored numbers. A change by field or slider writes one number,
 * refreshes both widgets, stores it if the custom mode's values were taken last, and copies the
 * offsets to the custom normal camera. Taking another mode's values fills the same working copy
 * but leaves the stored numbers alone unless Save is called. The cameras belong to the game
 * master, so a run must exist throughout.
 */
#include "debug/run/camera_editor_modal.h"

#include <fmt/format.h>

#include "core/debug_command.h"
#include "core/util/text.h"
#include "debug/menu/conditions.h"
#include "engine/services/preferences.h"
#include "engine/space/virtual_camera.h"
#include "engine/ui/input_field.h"
#include "engine/ui/slider.h"
#include "game/board/cameras/main_game_camera_state_machine.h"
#include "game/board/run/qav_game_master.h"

namespace {

using Number = CameraEditorModal::Number;

constexpr int customMode = static_cast<int>(CameraMode::CustomCamera);
// Indexed by Number, so the order here must match the enum; a swap would load stored values into
// the wrong axis.
constexpr const char* keys[Number::NumberCount] = {"customCamPosX", "customCamPosY", "customCamPosZ",
                                                   "customCamRotX", "customCamRotY", "customCamRotZ"};

// Its slider and its field call operations of one name.
template <Number Which>
void DescribeChange(Class<CameraEditorModal>& c, const char* name) {
    c.Operation(name, &CameraEditorModal::Slide<Which>);
    c.Operation(name, &CameraEditorModal::Enter<Which>);
}

MainGameCameraStateMachine& Cameras() { return *QAVGameMaster::Instance->mainGameCameraStateMachine; }
VirtualCamera& Exploring(int mode = customMode) { return *Cameras().ExploreCameras.at(static_cast<size_t>(mode)); }
VirtualCamera& Normal() { return *Cameras().NormalCameras.at(customMode); }

float& Edited(int which) {
    // The first three numbers go to the body's offset and the rest to the aim's, so a \"rotation\"
    // is an offset too and not an angle. RotationY is 4: not below 3, so the aim, and 4 % 3 = 1
    // picks its y.
    return (which < Number::RotationX ? Exploring().Body.Offset : Exploring().Aim.Offset)[which % 3];
}

void CopyOffsets(const VirtualCamera& from, VirtualCamera& to) {
    to.Body.Offset = from.Body.Offset;
    to.Aim.Offset = from.Aim.Offset;
}

void updateNorValue() { CopyOffsets(Exploring(), Normal()); }

void LoadStored() {
    for (int which = 0; which < Number::NumberCount; ++which) Edited(which) = Preferences::Float(keys[which]);
}

const DebugCommand openEditor("CameraEditor", [] {
    if (!HasRun()) return;
    // Set before the cameras switch, so the switch already happens in editor mode. The mode is
    // chosen before the state, because it shows only at the next switch.
    Cameras().OnEditorMode = true;
    Cameras().ChangeCameraMode(CameraMode::CustomCamera);
    Cameras().ChangeToExploreMapState();
});

}  // namespace

DESCRIBE(CameraEditorModal) {
    c.Base<Modal>();
    c.Field("Fields", &CameraEditorModal::Fields);
    c.Field("Sliders", &CameraEditorModal::Sliders);
    DescribeChange<Number::PositionX>(c, "ChangePositionX");
    DescribeChange<Number::PositionY>(c, "ChangePositionY");
    DescribeChange<Number::PositionZ>(c, "ChangePositionZ");
    DescribeChange<Number::RotationX>(c, "ChangeRotationX");
    DescribeChange<Number::RotationY>(c, "ChangeRotationY");
    DescribeChange<Number::RotationZ>(c, "ChangeRotationZ");
    c.Operation("replaceValueFromTargetCamera", &CameraEditorModal::replaceValueFromTargetCamera);
    c.Operation("Save", &CameraEditorModal::Save);
    c.Operation("UpdateUis", &CameraEditorModal::UpdateUis);
    c.Operation("CloseModal", &CameraEditorModal::CloseModal);
}

void CameraEditorModal::OnActivateWidget(ModalOptionPtr) {
    Instance = this;
    currentCamType = customMode;
    // With nothing stored yet, the camera's present offsets become the stored ones. Asking for one
    // key is enough, since Save writes all six.
    Preferences::Has(keys[PositionX]) ? LoadStored() : Save();
    updateNorValue();
    UpdateUis();
}

void CameraEditorModal::Change(Number which, const std::string& text) {
    const auto value = ParseNumber<float>(text);
    // Text that is no finite number changes nothing, neither the camera nor the stored value.
    if (value && std::isfinite(*value)) Change(which, *value);
}

void CameraEditorModal::Change(Number which, float value) {
    Edited(which) = value;
    Show(which);
    if (currentCamType == customMode) Preferences::SetFloat(keys[which], value);
    updateNorValue();
}

void CameraEditorModal::Show(Number which) {
    Fields.at(which)->SetValue(fmt::format("{}", Edited(which)));
    // Silent, so that the slider does not report back through Slide, which rounds to thousandths:
    // a typed 1.23456 would come back as 1.235.
    Sliders.at(which)->SetValueSilently(Edited(which));
}

// For the custom mode the copy is onto itself, and the stored numbers then replace whatever was
// being tried. For another mode the custom normal camera takes that mode's normal offsets, until
// the next change copies the exploring ones over them.
void CameraEditorModal::replaceValueFromTargetCamera(int mode) {
    CopyOffsets(Exploring(mode), Exploring());
    currentCamType = mode;
    if (mode == customMode) {
        LoadStored();
        updateNorValue();
    } else {
        CopyOffsets(*Cameras().NormalCameras.at(static_cast<size_t>(mode)), Normal());
    }
    UpdateUis();
}

void CameraEditorModal::Save() {
    for (int which = 0; which < NumberCount; ++which) Preferences::SetFloat(keys[which], Edited(which));
}

void CameraEditorModal::UpdateUis() {
    for (int which = 0; which < NumberCount; ++which) Show(static_cast<Number>(which));
    // The default camera gets the offsets here as well, so this call does more than redraw the
    // widgets.
    CopyOffsets(Exploring(), *Cameras().defaultCamera);
}

// Nothing is stored on closing: custom changes were stored as they were made, and values tried
// from another mode stay in the cameras only.
void CameraEditorModal::CloseModal() {
    Cameras().OnEditorMode = false;
    Instance = nullptr;
    ModalResult = 1;
    Close();
}
