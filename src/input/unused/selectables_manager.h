// Keeps one member of a group looking selected: the one that the event system has selected.
#pragma once

#include <vector>

#include "engine/objects/object.h"

class ISelectableGroupElement {
public:
    virtual ~ISelectableGroupElement() = default;
    virtual Object& Stagent() = 0;  // the member's object
    virtual bool IsSelect() = 0;    // whether it shows itself selected
    virtual void Deselect() = 0;
};

class SelectablesManager : public Component {
public:
    void OnWake() override;
    void OnFrame() override;

private:
    std::vector<Ref<ISelectableGroupElement>> items;
};
