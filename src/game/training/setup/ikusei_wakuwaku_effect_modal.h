// What the nine frame cards of the character "?Id=7" do. Those that the player lacks are grey; a line shows its card.
#pragma once

#include "ui/pages/page.h"

class Button;
class PoolBehaviour;
class SimpleGamePadCatcher;
class SimplePlatformSubUiController;
class Text;
namespace CharacterGrothTable {
struct CharacterList;
}

class IkuseiWakuwakuEffectModal : public Modal {
public:
    Ref<Text> CharacterName;
    Ref<PoolBehaviour> WakuWakuEffectPool;  // of lines: a button with the children Mark, Effect and Lock
    Color NotOwnedColor;
    Ref<SimpleGamePadCatcher> SGPC;
    Ref<SimplePlatformSubUiController> SPSC;

    void OnActivateWidget(ModalOptionPtr option) override;

    void OnItemSelect();
    Routine DoClose();

private:
    void SetWakuwakuEffectText(const CharacterGrothTable::CharacterList& character);
    Ref<Button> AddLine(int characterId, int frame, const std::string& effect);
    Routine ShowWakuCard(int characterId, int frame, bool owned);
};
