// One fighter's place on the battle screen: picture, name, counters, status icons and target area.
#pragma once

#include "engine/objects/component.h"
#include "game/characters/combat/fighter_slot.h"

class Text;

class BattleCharacterSlot : public Component, public FighterSlot {
public:
    Ref<Text> DebugKakuseiAddValue;  // the debug menu shows and hides its parent

    void SetAction(bool selectAble, bool skipUpDown) override;
    void ShowAction(bool acting) override;
    void DoDamageAnimation() override;
    void ShowKakuseiNote(const std::string& text) override;

private:
    void ShowFighter() override;
    void ShowNumbers(int killingBlow) override;
    void ShowFall() override;
    void ShowStanding() override;
    void ShowStatusIcon(StatusEffectKind kind) override;
    void HideStatusIcon(StatusEffectKind kind) override;
};
