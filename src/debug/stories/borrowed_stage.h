// For debug commands that play the story library's part. While it lives, the stories' stage stands in the page's place,
// with a button to leave it.
#pragma once

#include <string>
#include <vector>

#include "engine/objects/object.h"
#include "game/training/routines/lent_screen.h"

class BorrowedStage : public SharedOwner {
public:
    // Unless the stage is not to be had just now: then the debug log says so.
    static void Open(Routine (*show)(std::shared_ptr<BorrowedStage> stage));

    BorrowedStage();
    ~BorrowedStage() override;

    Ref<Object> AddView(const std::string& name);  // a screen's template; it goes with the stage
    bool IsLeft() const;                           // by that button, the back key or the pad's cancel

private:
    static inline bool isBorrowed = false;

    LentScreen screen;
    std::vector<Ref<Object>> views;
    bool isLeft = false;
};
