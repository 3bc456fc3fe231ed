/*
 * Shows one tab as selected: its button can't be pressed again, its text changes colour and the
 * board takes its picture.
 */
#include "ui/views/view_window.h"

#include "engine/draw/text.h"
#include "engine/objects/object.h"

DESCRIBE(ViewWindow) {
    c.Field("View", &ViewWindow::View);
    c.Field("Boards", &ViewWindow::Boards);
    c.Field("Buttons", &ViewWindow::Buttons);
    c.Field("TextColors", &ViewWindow::TextColors);
}

void ViewWindow::SelectTab(int tag) {
    // Tag 0 gives -1, a huge number as size_t, so the one check below turns away tags on either
    // side of the range.
    const auto selected = static_cast<size_t>(tag - 1);
    if (selected >= Buttons.size()) return;
    for (size_t i = 0; i < Buttons.size(); ++i) {
        Buttons[i]->Interactable = i != selected;
        Buttons[i]->GetObject().GetInChildren<Text>()->Color = TextColors.at(i == selected);
    }
    View->Sprite = Boards.at(selected);
}
