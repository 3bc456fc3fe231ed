// A component that knows more about its template than the types of its fields tell. The content builder asks it when
// all fields are set.
#pragma once

class IChecked {
public:
    virtual ~IChecked() = default;
    virtual void Check() const = 0;  // raises an error that says what is missing
};
