// What the debug menu switches on in every component that offers it.
#pragma once

class ITouchable {
public:
    virtual ~ITouchable() = default;
    virtual void ShowCollision() = 0;  // unseen touch areas become half seen
};

class ILogger {
public:
    virtual ~ILogger() = default;
    virtual void EnableLogging() = 0;
};
