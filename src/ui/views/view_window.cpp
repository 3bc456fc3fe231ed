#include "ui/views/view_window.h"

DESCRIBE(ViewWindow) {
    c.Field("View", &ViewWindow::View);
    c.Field("Boards", &ViewWindow::Boards);
    c.Field("Buttons", &ViewWindow::Buttons);
}

void ViewWindow::SelectTab(int tag) {
    const auto selected = static_cast<size_t>(tag - 1);
    if (selected >= Buttons.size()) return;
    for (size_t i = 0; i < Buttons.size(); ++i) Buttons[i]->Interactable = i != selected;
    View->Sprite = Boards.at(selected);
}
