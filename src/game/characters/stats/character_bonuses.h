// What a character brings into a run from outside: the effects of its frame cards, and the fragments of dawn.
#pragma once

#include <string>
#include <string_view>

struct WakuwakuEffect {
    int TurnRecover = 0;     // percent of the HP, each turn of a battle
    int EquipmentPower = 0;  // percent more from equipment
    int BattleMpRecover = 0;
    int BattleMaxMp = 0;
    int BattleAtkPower = 0;        // percent
    int BattleDamageDecrease = 0;  // percent
    int BattleKakuseiRecover = 0;
    int BattleMaxDamage = 9999;
    int MaxProperty = 255;  // the limit of each of the six stats

    void InitializeWakuwakuEffect() { *this = {}; }
    void Attach(std::string_view effect);  // "Equipment_Power_10": replaces one value
    static bool Knows(std::string_view effect);

    std::string CreateSaveData() const;
    void LoadData(const std::string& text);
};

struct GlintPiece {
    int GlintpieceAmount = 0;
    float CoinAndExpPower = 1;
    int StartCoin = 0;

    static GlintPiece For(int amount, bool inBugWorld);

    std::string CreateSaveData() const;
    void LoadData(const std::string& text);
};
