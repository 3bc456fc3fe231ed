#include "game/training/items/ikusei_present.h"

#include <algorithm>
#include <map>

#include "core/json.h"
#include "engine/services/log.h"
#include "game/training/items/ikusei_card_data_manager.h"

using Stats = CharacterBaseProperty;

namespace {

struct IkuseiPresentSaveData {
    std::vector<int> UsedPresents;
    std::string LevelUpBoostProperty;
    float ShopDiscount = 1;
    bool TrapAvoid = false;
    float EventBoost = 0;
    float FriendBoost = 0;
    std::string StartProperty;
    float MaxCardAmount = 0;
    float ShowNpcAmount = 0;
    float HappendEvent = 0;
    bool SurgeryEvent = false;
};

constexpr int EmptySlot = -1;

// The values of presents that act together.
struct Amounts {
    float first = 0;
    float sum = 0;
    float product = 1;
    float priceFactor = 1;  // each takes as many tenths off

    explicit Amounts(const std::vector<IkuseiCardList::PresentList>& presents) : first(presents.front().m_Value_1) {
        for (const auto& present : presents) {
            sum += present.m_Value_1;
            product *= present.m_Value_1;
            priceFactor *= 1 - present.m_Value_1 / 10;
        }
    }
    int Whole() const { return static_cast<int>(sum); }
};

void RaiseHp(Stats& stats, int amount) {
    stats.AddHp(amount);
    stats.ReSetCurrentHp();
}

void RaiseAll(Stats& stats, int amount) {
    stats.AddAllPropertyWithoutHpCp(amount);
    RaiseHp(stats, amount);
}

// All of them have the same method.
void Apply(IkuseiPresent& to, const std::vector<IkuseiCardList::PresentList>& presents) {
    static const std::map<std::string_view, int Stats::*> singleStats = {
        {"Str_Up", &Stats::m_str}, {"Vit_Up", &Stats::m_vit}, {"Int_Up", &Stats::m_int},
        {"End_Up", &Stats::m_end}, {"Agi_Up", &Stats::m_agi}, {"Lck_Up", &Stats::m_lck},
    };
    const std::string& method = presents.front().EffectMethod;
    const Amounts amounts(presents);

    if (const auto single = singleStats.find(method); single != singleStats.end()) {
        int& stat = to.LevelUpBoostProperty.*single->second;
        stat = std::clamp(stat + amounts.Whole(), 0, Stats::StatLimit);
    }
    if (method == "Hp_Up") RaiseHp(to.LevelUpBoostProperty, amounts.Whole());
    if (method == "All_Up") RaiseAll(to.LevelUpBoostProperty, amounts.Whole());
    if (method == "StartProperty") RaiseAll(to.StartProperty, amounts.Whole());
    if (method == "ShopDiscount") to.ShopDiscount = amounts.priceFactor;
    if (method == "TrapAvoid") to.TrapAvoid = true;
    if (method == "EventPropertyBoost") to.EventBoost = amounts.product;
    if (method == "FriendPropertyBoost") to.FriendBoost = amounts.product;
    if (method == "MaxCardAmount") to.MaxCardAmount = static_cast<float>(amounts.Whole());
    if (method == "ShowNpcAmount") to.ShowNpcAmount = static_cast<float>(amounts.Whole());
    if (method == "HappendEvent") to.HappendEvent = amounts.sum;
    if (method == "SurgeryEvent") to.SurgeryEvent = amounts.first != 0;
}

}  // namespace

DESCRIBE(IkuseiPresentSaveData) {
    c.Field("UsedPresents", &IkuseiPresentSaveData::UsedPresents);
    c.Field("LevelUpBoostProperty", &IkuseiPresentSaveData::LevelUpBoostProperty);
    c.Field("ShopDiscount", &IkuseiPresentSaveData::ShopDiscount);
    c.Field("TrapAvoid", &IkuseiPresentSaveData::TrapAvoid);
    c.Field("EventBoost", &IkuseiPresentSaveData::EventBoost);
    c.Field("FriendBoost", &IkuseiPresentSaveData::FriendBoost);
    c.Field("StartProperty", &IkuseiPresentSaveData::StartProperty);
    c.Field("MaxCardAmount", &IkuseiPresentSaveData::MaxCardAmount);
    c.Field("ShowNpcAmount", &IkuseiPresentSaveData::ShowNpcAmount);
    c.Field("HappendEvent", &IkuseiPresentSaveData::HappendEvent);
    c.Field("SurgeryEvent", &IkuseiPresentSaveData::SurgeryEvent);
}

void IkuseiPresent::PickPresentData(const std::vector<int>& ids) {
    UsedPresents = ids;
    PresentList.clear();
    for (const int id : ids) {
        if (const auto* row = IkuseiCardDataManager::Instance->GetPresentById(id)) {
            PresentList.push_back(*row);
        } else if (id != EmptySlot) {
            Log::Warning("There is no present {}", id);
        }
    }
}

void IkuseiPresent::SetUpPresentList(const std::vector<int>& ids) {
    if (ids.empty() || std::ranges::count(ids, EmptySlot) > 1) return;
    PickPresentData(ids);
    if (PresentList.empty()) return;

    const auto& method = PresentList.front().EffectMethod;
    if (std::ranges::all_of(PresentList, [&](const auto& present) { return present.EffectMethod == method; })) {
        Apply(*this, PresentList);
        return;
    }
    for (const auto& present : PresentList) Apply(*this, {present});
}

std::string IkuseiPresent::CreateSaveData() const {
    return ToJson(IkuseiPresentSaveData{UsedPresents, LevelUpBoostProperty.ToJSON(), ShopDiscount, TrapAvoid,
                                        EventBoost, FriendBoost, StartProperty.ToJSON(), MaxCardAmount, ShowNpcAmount,
                                        HappendEvent, SurgeryEvent});
}

void IkuseiPresent::LoadData(const std::string& text) {
    const auto stored = FromJson<IkuseiPresentSaveData>(text);
    PickPresentData(stored.UsedPresents);
    LevelUpBoostProperty.Set(FromJson<Stats>(stored.LevelUpBoostProperty), true);
    StartProperty.Set(FromJson<Stats>(stored.StartProperty), true);
    ShopDiscount = stored.ShopDiscount;
    TrapAvoid = stored.TrapAvoid;
    EventBoost = stored.EventBoost;
    FriendBoost = stored.FriendBoost;
    MaxCardAmount = stored.MaxCardAmount;
    ShowNpcAmount = stored.ShowNpcAmount;
    HappendEvent = stored.HappendEvent;
    SurgeryEvent = stored.SurgeryEvent;
}
