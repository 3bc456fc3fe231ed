// Two dialogs without any ceremony. Nothing opens either.
#pragma once

#include "ui/pages/page.h"

// Its result is the answer.
class CheckYesOrNoModal : public Modal {
public:
    void DoYes() { Answer(true); }
    void DoNo() { Answer(false); }

private:
    void Answer(bool yes);
};

class CommonDialog {
public:
    static Promise<int> Open(const std::string& message);  // shows nothing: the message goes to the log, as an error
};
