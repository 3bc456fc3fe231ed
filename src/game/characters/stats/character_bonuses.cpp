/*
 * Turns effect words such as "Equipment_Power_10" into numeric bonuses, and an amount of fragments
 * into a multiplier and starting coins. `Knows` and `Attach` look the first word up in the same
 * table, so a word added there is accepted by both. Loading replaces the whole object, not single
 * fields.
 */
#include "game/characters/stats/character_bonuses.h"

#include <algorithm>
#include <map>

#include "core/json.h"
#include "core/util/text.h"
#include "engine/services/log.h"

DESCRIBE(WakuwakuEffect) {
    c.Field("TurnRecover", &WakuwakuEffect::TurnRecover);
    c.Field("EquipmentPower", &WakuwakuEffect::EquipmentPower);
    c.Field("BattleMpRecover", &WakuwakuEffect::BattleMpRecover);
    c.Field("BattleMaxMp", &WakuwakuEffect::BattleMaxMp);
    c.Field("BattleAtkPower", &WakuwakuEffect::BattleAtkPower);
    c.Field("BattleDamageDecrease", &WakuwakuEffect::BattleDamageDecrease);
    c.Field("BattleKakuseiRecover", &WakuwakuEffect::BattleKakuseiRecover);
    c.Field("BattleMaxDamage", &WakuwakuEffect::BattleMaxDamage);
    c.Field("MaxProperty", &WakuwakuEffect::MaxProperty);
}

DESCRIBE(GlintPiece) {
    c.Field("GlintpieceAmount", &GlintPiece::GlintpieceAmount);
    c.Field("CoinAndExpPower", &GlintPiece::CoinAndExpPower);
    c.Field("StartCoin", &GlintPiece::StartCoin);
}

namespace {

// Gives the member that the first word of an effect stands for, or null for an unknown word. The
// words are not always the member names: "MaxMp" leads to `BattleMaxMp`.
int WakuwakuEffect::*FieldFor(std::string_view word) {
    static const std::map<std::string_view, int WakuwakuEffect::*> fields = {
        {"TurnRecover", &WakuwakuEffect::TurnRecover},      {"Equipment", &WakuwakuEffect::EquipmentPower},
        {"MpRecover", &WakuwakuEffect::BattleMpRecover},    {"MaxMp", &WakuwakuEffect::BattleMaxMp},
        {"AtkPower", &WakuwakuEffect::BattleAtkPower},      {"DamageDecrease", &WakuwakuEffect::BattleDamageDecrease},
        {"Kakusei", &WakuwakuEffect::BattleKakuseiRecover}, {"MaxDamage", &WakuwakuEffect::BattleMaxDamage},
        {"MaxProperty", &WakuwakuEffect::MaxProperty},
    };
    const auto field = fields.find(word);
    return field == fields.end() ? nullptr : field->second;
}

}  // namespace

bool WakuwakuEffect::Knows(std::string_view effect) {
    const auto words = Split(effect, "_");
    return FieldFor(words.front()) && ParseNumber<int>(words.back());
}

void WakuwakuEffect::Attach(std::string_view effect) {
    const auto words = Split(effect, "_");
    const auto field = FieldFor(words.front());
    if (!field) {
        Log::Warning("unKnow Effect =>{}", effect);
        return;
    }
    // "Kakusei_Up_5" stores 5. Any other Kakusei effect stops here and leaves the field as it was,
    // although `Knows` accepts it, because the last line would store its number as a gain.
    if (words.front() == "Kakusei" && !effect.starts_with("Kakusei_Up_")) return;
    const auto value = ParseNumber<int>(words.back());
    // An unknown word is only logged, but a known one without a number at its end throws. `Knows`
    // tells both cases beforehand.
    if (!value) throw std::runtime_error(fmt::format("the effect {} ends in no number", effect));
    this->*field = *value;
}

std::string WakuwakuEffect::CreateSaveData() const { return ToJson(*this); }

void WakuwakuEffect::LoadData(const std::string& text) { *this = FromJson<WakuwakuEffect>(text); }

GlintPiece GlintPiece::For(int amount, bool inBugWorld) {
    constexpr struct {
        float power;
        int coins;
    } byAmount[] = {{1, 0}, {1.5f, 0}, {1.5f, 1000}, {2, 1000}, {2, 3000}, {3, 5000}};
    // Amounts beyond the table use its nearest row: 4 gives power 2 and 3000 coins, 9 gives the
    // last row with 3 and 5000. In the bug world the first row applies, yet the returned record
    // keeps the real amount.
    const auto& row = byAmount[inBugWorld ? 0 : std::clamp<int>(amount, 0, std::size(byAmount) - 1)];
    return {amount, row.power, row.coins};
}

std::string GlintPiece::CreateSaveData() const { return ToJson(*this); }

void GlintPiece::LoadData(const std::string& text) { *this = FromJson<GlintPiece>(text); }
