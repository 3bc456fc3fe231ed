// A line of text that the player can type.
#pragma once

#include "engine/draw/image.h"
#include "engine/draw/text.h"
#include "engine/objects/event.h"
#include "engine/ui/selectable.h"

class InputField : public Selectable, public IClick {
public:
    Ref<Text> Label;
    Event<std::string> OnEndEdit;

    const std::string& Value() const { return value; }
    void SetValue(std::string text);  // raises nothing

    // A click or confirm begins an edit. Return, a press elsewhere and a new selection end it, Escape takes it back.
    bool IsEditing() const { return static_cast<bool>(caret); }

    void OnPointerClick(const Pointer& pointer) override;
    void OnConfirm() override;
    void OnDeselect() override;
    void OnFrame() override;
    void OnEnable() override;
    void OnDisable() override;

private:
    friend void Describe(Class<InputField>&);

    void End(bool keep);

    std::string value, before;
    Ref<Image> caret;  // while editing
};
