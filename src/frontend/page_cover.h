// Stands on a modal that fills the screen: the page below is not drawn while nobody can see it.
#pragma once

#include "engine/objects/component.h"

class PageCover : public Component {
public:
    void OnEnable() override;
    void OnDisable() override;

private:
    static inline int covers = 0;  // one may open before another one has gone
};
