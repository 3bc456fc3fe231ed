// The blank page between the start and the title screen. It tells the story library which mode or scene to enter:
//
//     TitlePage?omake=success              the events of training runs, as every ordinary start asks for
//     TitlePage?scene=3:5                  chapter 3, scene 5; perhaps a subscene
//     TitlePage?scene=3:5&StopPreparation=true
#pragma once

#include <optional>

#include "ui/pages/page.h"

class TitlePage : public Page {
public:
    Routine OnFinishGoTo(PageOptionPtr option) override;
    static void Close(const std::optional<std::string>& scene);  // opens the title screen
};
