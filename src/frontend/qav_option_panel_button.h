// Makes parts of an option's row answer to touch: a lamp sets its level, the rest passes the tap on to a button.
#pragma once

#include "engine/ui/button.h"

class QavOption;

class QavOptionPanelButton : public Component {
public:
    enum class OperationType { Level, State };
    OperationType thisOperationType = OperationType::Level;
    Ref<QavOption> OptionPage;
    std::string OperationTargte;  // the row's name
    int targetLevel = 0;
    Ref<Button> InvokeBtn;

    void OnStart() override;

private:
    void ThisBtnAction();
};
