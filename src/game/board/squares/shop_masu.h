// The squares of the shops.
#pragma once

#include "game/board/squares/masu.h"
#include "ui/pages/page.h"

class SimpleGamePadCatcher;
class Text;

class EquipmentShopMasu : public Masu {
public:
    Routine BlockAction() override;
    void PrepareAction() override;
};

// It sells nothing, and only says where the pawn is. No board of the sample has one.
class CardShopMasu : public Masu {
public:
    Routine BlockAction() override;
};

// Names a square: "MasuModal?data=NAME". With "&RplaceMessage=true", the data is the whole text.
class MasuModal : public Modal {
public:
    Ref<Text> Title;
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void CloseModal();
};
