// The notice of a change: every stat and the fragments, before and after. `OpenStatusChange` opens it.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "game/characters/screens/character_modal.h"

// One row of it.
class StatusChange : public Component {
public:
    Ref<Text> StartValue, NewValue;
    Ref<Image> GrowTriangle;
    Ref<Image> Plate;  // lights up under a row that changes
    Color UpColor, DownColor;

    // A new value of 0 stands for no change. True when there is one; it then shows after the delay.
    bool SetValue(int before, int after, float delay);
};

class CharacterStatusChangeModal : public CharacterModal {
public:
    Ref<StatusChange> Lv, Hp, CpStart, CpRecover;
    Ref<StatusChange> Str, Vit, Int, Ent, Agi, Lck;
    Ref<StatusChange> FragmentRed, FragmentBlue, FragmentGreen;
    Ref<Image> CharacterImage;
    Ref<Image> GiverFace;
    Ref<Text> Message;

    void Confirm();

    void OnActivateWidget(ModalOptionPtr option) override;

private:
    void ShowTrainee();
    Routine LetPlayerLook();
};
