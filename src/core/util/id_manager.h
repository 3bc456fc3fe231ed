// Gives one id to everything below an object that bears one.
#pragma once

#include "engine/object.h"

class IId {
public:
    virtual ~IId() = default;
    int32_t Id = 0;
};

class IdManager : public Component {
public:
    void SetId(int no);
};
