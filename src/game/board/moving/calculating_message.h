// The line that asks the player for patience while ways are worked out. It fades when this is destroyed.
#pragma once

class CalculatingMessage {
public:
    CalculatingMessage();
    ~CalculatingMessage();
    CalculatingMessage(const CalculatingMessage&) = delete;
    CalculatingMessage& operator=(const CalculatingMessage&) = delete;
};
