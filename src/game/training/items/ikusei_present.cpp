/*
 * Turns the presents chosen for a run into boosts and switches, and saves and restores these.
 * SetUpPresentList looks up the rows, and Apply finds the function for their EffectMethod and
 * gives it the combined values. Presents that all share one method act together, otherwise each is
 * applied by itself in order. The stat methods add to what is there, so a second SetUpPresentList
 * on the same object would raise the stats again; LoadData therefore only copies the stored
 * results.
 */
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
    // JSON of its own inside the JSON, as is StartProperty, so both are written and read in two
    // steps.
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
    // Each method picks the combination that suits it: values of 1.5 and 2 have the sum 3.5 and
    // the product 3.
    float first = 0;
    float sum = 0;
    float product = 1;
    float priceFactor = 1;  // each takes as many tenths off

    // The list must not be empty, since front() is read before the loop.
    explicit Amounts(const std::vector<IkuseiCardList::PresentList>& presents) : first(presents.front().m_Value_1) {
        for (const auto& present : presents) {
            sum += present.m_Value_1;
            product *= present.m_Value_1;
            // A value of 1 takes 10 percent off and a value of 2 takes 20. Together they give 0.9
            // * 0.8 = 0.72, not 0.7.
            priceFactor *= 1 - present.m_Value_1 / 10;
        }
    }
    // The cut comes after adding, so two values of 0.5 make 1.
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

using Method = void (*)(IkuseiPresent& to, const Amounts& by);

// The stat is a template parameter so that each one gets a plain function that fits Method, which
// could not carry a captured member pointer.
template <int Stats::*stat>
void RaiseStat(IkuseiPresent& to, const Amounts& by) {
    int& raised = to.LevelUpBoostProperty.*stat;
    // The bounds hold for the total and not for the single present, and whatever goes beyond them
    // is lost.
    raised = std::clamp(raised + by.Whole(), 0, Stats::StatLimit);
}

Method MethodOf(std::string_view name) {
    // Built at the first call and shared by all later ones. The keys view string literals, so they
    // stay valid.
    static const std::map<std::string_view, Method> methods = {
        {"Str_Up", RaiseStat<&Stats::m_str>},
        {"Vit_Up", RaiseStat<&Stats::m_vit>},
        {"Int_Up", RaiseStat<&Stats::m_int>},
        {"End_Up", RaiseStat<&Stats::m_end>},
        {"Agi_Up", RaiseStat<&Stats::m_agi>},
        {"Lck_Up", RaiseStat<&Stats::m_lck>},
        {"Hp_Up", [](auto& to, auto& by) { RaiseHp(to.LevelUpBoostProperty, by.Whole()); }},
        {"All_Up", [](auto& to, auto& by) { RaiseAll(to.LevelUpBoostProperty, by.Whole()); }},
        {"StartProperty", [](auto& to, auto& by) { RaiseAll(to.StartProperty, by.Whole()); }},
        {"ShopDiscount", [](auto& to, auto& by) { to.ShopDiscount = by.priceFactor; }},
        {"TrapAvoid", [](auto& to, auto&) { to.TrapAvoid = true; }},
        {"EventPropertyBoost", [](auto& to, auto& by) { to.EventBoost = by.product; }},
        {"FriendPropertyBoost", [](auto& to, auto& by) { to.FriendBoost = by.product; }},
        {"MaxCardAmount", [](auto& to, auto& by) { to.MaxCardAmount = static_cast<float>(by.Whole()); }},
        {"ShowNpcAmount", [](auto& to, auto& by) { to.ShowNpcAmount = static_cast<float>(by.Whole()); }},
        {"HappendEvent", [](auto& to, auto& by) { to.HappendEvent = by.sum; }},
        {"SurgeryEvent", [](auto& to, auto& by) { to.SurgeryEvent = by.first != 0; }},
    };
    const auto method = methods.find(name);
    return method == methods.end() ? nullptr : method->second;
}

// All of them have the same method.
void Apply(IkuseiPresent& to, const std::vector<IkuseiCardList::PresentList>& presents) {
    // An unknown method changes nothing and is not logged here; HasMethod lets a caller find out
    // beforehand.
    if (const Method method = MethodOf(presents.front().EffectMethod)) method(to, Amounts(presents));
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

bool IkuseiPresent::HasMethod(std::string_view name) { return MethodOf(name) != nullptr; }

void IkuseiPresent::PickPresentData(const std::vector<int>& ids) {
    // Every id is kept, also empty and unknown ones, so that the save repeats the choice exactly.
    // PresentList has only the rows that were found, so its positions need not match those of the
    // ids.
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
    // One empty slot is accepted. With two or more nothing happens at all, and even UsedPresents
    // keeps its old ids.
    if (ids.empty() || std::ranges::count(ids, EmptySlot) > 1) return;
    PickPresentData(ids);
    if (PresentList.empty()) return;

    const auto& method = PresentList.front().EffectMethod;
    // Acting together matters for methods that assign: two ShopDiscount presents of 1 and 2 leave
    // a factor of 0.72, while one after the other would leave 0.8.
    if (std::ranges::all_of(PresentList, [&](const auto& present) { return present.EffectMethod == method; })) {
        Apply(*this, PresentList);
        return;
    }
    // The braces make a list of one. Methods that add still build up here, while for those that
    // assign the last present counts.
    for (const auto& present : PresentList) Apply(*this, {present});
}

std::string IkuseiPresent::CreateSaveData() const {
    return ToJson(IkuseiPresentSaveData{UsedPresents, LevelUpBoostProperty.ToJSON(), ShopDiscount, TrapAvoid,
                                        EventBoost, FriendBoost, StartProperty.ToJSON(), MaxCardAmount, ShowNpcAmount,
                                        HappendEvent, SurgeryEvent});
}

void IkuseiPresent::LoadData(const std::string& text) {
    const auto stored = FromJson<IkuseiPresentSaveData>(text);
    // Only ids are stored, so the rows are looked up again. Applying them here would add the stat
    // boosts to the stored ones a second time.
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
