// The friends' bench: a story with other apprentices, from each of whom the trainee learns.
#pragma once

#include "game/board/squares/masu.h"
#include "game/training/events/event_kinds.h"

struct AppearingFriend;

class FriendMasu : public Masu {
public:
    Routine BlockAction() override;

private:
    Routine DanwaOrFriendEvent(FriendEvent event);
    Routine updateCharacterStatus(FriendEvent event);  // of a general event, whose growth is fixed
    std::optional<AppearingFriend> FriendCalled(const std::string& name) const;
};
