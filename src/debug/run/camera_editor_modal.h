// Tunes the board's custom camera while the game runs: where it stands and where it aims, by field or by slider. Its
// own values outlive the program; those taken from another mode are only tried out.
#pragma once

#include <cmath>

#include "ui/pages/page.h"

class InputField;
class Slider;

class CameraEditorModal : public Modal {
public:
    static inline Ref<CameraEditorModal> Instance;

    // The three numbers of the position, then the three of the aim.
    enum Number { PositionX, PositionY, PositionZ, RotationX, RotationY, RotationZ, NumberCount };
    std::vector<Ref<InputField>> Fields;
    std::vector<Ref<Slider>> Sliders;

    template <Number Which>
    void Slide(float value) {
        Change(Which, std::nearbyint(value * 1000) / 1000);
    }
    template <Number Which>
    void Enter(std::string text) {
        Change(Which, text);
    }
    void replaceValueFromTargetCamera(int mode);
    void Save();
    void UpdateUis();
    void CloseModal();

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    void Change(Number which, const std::string& text);
    void Change(Number which, float value);
    void Show(Number which);

    int currentCamType = 0;  // the mode whose values were taken last
};
