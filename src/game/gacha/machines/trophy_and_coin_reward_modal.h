// Pays coins and trophies as it opens, unless they are paid already, and shows them. Whoever has to note in the same
// store that they were paid does so before:
//
//     TrophyAndCoinRewardModalOption reward{…};
//     reward.Pay();
//     co_await Browser::ShowModalUntilGone("TrophyAndCoinRewardModal", reward);
#pragma once

#include "game/characters/screens/character_modal.h"
#include "save/qav_coin_manager.h"

class Text;

struct TrophyAndCoinRewardModalOption {
    int FelniaMedalCount = 0, TavenrokMedalCount = 0, GoldTavenrokMedalCount = 0;
    int BronzeTrophyCount = 0, SilverTrophyCount = 0, GoldTrophyCount = 0, PlatinumTrophyCount = 0;
    bool showTrophy = true;
    bool showGET = false;  // with a mark of joy, and only the coins of which there are some
    bool isPaid = false;

    void SetRewardCount(CoinType type, int count);  // other coins than these three count for nothing
    void SetRewardCount(TrophyType type, int count);
    void Pay();  // once
};

class TrophyAndCoinRewardModal : public CharacterModal {
public:
    std::vector<Ref<Text>> MedalCounts;   // by coin type; each stands in an object with its picture
    std::vector<Ref<Text>> TrophyCounts;  // by trophy type
    Ref<Object> Trophies, GETTextObject;
    Ref<Button> OKButton;

    void OnActivateWidget(ModalOptionPtr option) override;
    void OKButtonClick();
};
