// Tutorials and notices of a training run: texts to page through, some with a picture.
#pragma once

#include "ui/pages/page.h"

class Button;
class Image;
class SimpleGamePadCatcher;
class Sprite;
class Text;

class InGameMessageModalOption : public ModalOption {
public:
    std::optional<std::vector<std::string>> MessageList;  // none: the address has the text, "?Message=…"
};

class InGameImageMessageModalOption : public InGameMessageModalOption {
public:
    std::string SpriteName;  // of the modal's `ImagePack`
};

class InGameMessageModal : public Modal {
public:
    Ref<Text> Message;
    Ref<Button> NextButton;  // all of the screen
    Ref<SimpleGamePadCatcher> SGPC;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OnBackBtnClick();  // the next text; after the last one it closes

private:
    Routine TakeTaps();

    std::vector<std::string> messages;
    size_t shown = 0;
};

class InGameImageMessageModal : public InGameMessageModal {
public:
    struct TutorialImgPack {
        std::string name;
        std::shared_ptr<Sprite> sprite;
    };
    Ref<Image> Img;
    std::vector<TutorialImgPack> ImagePack;

    void OnActivateWidget(ModalOptionPtr option) override;
};
