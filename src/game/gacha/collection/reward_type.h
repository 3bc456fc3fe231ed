// The kinds of thing that the machines give.
#pragma once

#include <cstdint>

// The names are those of the entries in the save store. A WAKU card is a frame card.
enum class RewardType : int32_t {
    REWARD_CARD_N,
    REWARD_CARD_R,
    REWARD_CARD_S,
    REWARD_CARD_U,
    REWARD_WAKU_CARD,
    REWARD_WAKU_CARD_RARITY,  // the one rare frame of a character, marked WR
    REWARD_PRESENT,
    REWARD_PRESENT_RARITY,
    REWARD_TYPE_COUNTER,
};

constexpr bool IsFrame(RewardType kind) {
    return kind == RewardType::REWARD_WAKU_CARD || kind == RewardType::REWARD_WAKU_CARD_RARITY;
}

// The same kinds from common to rare: the performance of a draw follows its rarest reward.
enum class RewardPermutation : int32_t {
    REWARD_CARD_N,
    REWARD_WAKU_CARD,
    REWARD_PRESENT,
    REWARD_CARD_R,
    REWARD_CARD_S,
    REWARD_PRESENT_RARITY,
    REWARD_WAKU_CARD_RARITY,
    REWARD_CARD_U,
    REWARD_TYPE_COUNTER,
};

namespace QavVending {

struct Reward {
    bool isCard = false;
    RewardType Rarity = RewardType::REWARD_CARD_N;
    int RewardID = 0;     // a character or a present
    int WakuCardID = -1;  // the frame
    bool isUnlock = false;
};

}  // namespace QavVending
