/*
 * Loads a gamepad mapping from JSON and converts it in both directions. Load finds the file and
 * leaves the parsing to FromJson, while Read and Write translate between the JSON object and the
 * struct. Both walk the same two tables of names and member pointers and take the other names from
 * PadNameEnum, so their keys agree.
 */
#include "input/hid_mapping_data.h"

#include <algorithm>
#include <charconv>
#include <cmath>

#include "core/json.h"
#include "engine/services/local_file.h"
#include "engine/services/log.h"
#include "engine/services/paths.h"

namespace {

const OwnName ownName(HidMappingData::FileName);

constexpr std::pair<const char*, HidMappingData::AxisValues HidMappingData::*> calibration[] = {
    {"AxisCenterValue", &HidMappingData::AxisCenterValue},
    {"AxisMaxValue", &HidMappingData::AxisMaxValue},
    {"AxisMinValue", &HidMappingData::AxisMinValue},
};
constexpr std::pair<const char*, float HidMappingData::*> boosts[] = {
    {"BoostLeftAxisUpDown", &HidMappingData::BoostLeftAxisUpDown},
    {"BoostLeftAxisLeftRight", &HidMappingData::BoostLeftAxisLeftRight},
    {"BoostRightAxisUpDown", &HidMappingData::BoostRightAxisUpDown},
    {"BoostRightAxisLeftRight", &HidMappingData::BoostRightAxisLeftRight},
};

std::string NameOf(size_t input) { return std::string(EnumName(PadNameEnum(input))); }

// Leaves the value untouched when the member is missing or none, which is how defaults survive a
// partial file.
template <class T>
void ReadMember(T& value, const Data& data, const std::string& name) {
    if (const Data* member = data.Find(name); member && !member->IsNone()) FromData(value, *member);
}

}  // namespace

// A missing file gives none without a log entry. A std::runtime_error from reading or parsing is
// logged and also gives none; other exceptions pass on to the caller.
std::optional<HidMappingData> HidMappingData::Load(const std::filesystem::path& folder) {
    const auto path = folder / FileName;
    if (!std::filesystem::exists(path)) return std::nullopt;
    try {
        return FromJson<HidMappingData>(ReadFile(path));
    } catch (const std::runtime_error& error) {
        const bool isOwn = folder == Paths::Persistent();  // the shipped one stays
        Log::Error("{}: {}{}", path.string(), error.what(), isOwn ? "; kept as " + PutAside(path).string() : "");
        return std::nullopt;
    }
}

// "A07" gives 7. "A16" is out of range, and "A1x" fails because reading stops before the end.
// Digits that overflow an int leave the number at 0, and "A-3" reads as -3; the range check turns
// both away.
std::optional<int> HidMappingData::AxisNumber(const std::string& name) {
    int number = 0;
    const char* end = name.data() + name.size();
    if (name.size() < 2 || name[0] != 'A') return std::nullopt;
    if (const auto read = std::from_chars(name.data() + 1, end, number); read.ptr != end) return std::nullopt;
    return number > 0 && number < AxisValueMax ? std::optional(number) : std::nullopt;
}

// The sign of hitValue picks the limit, with 0 counting as positive. For a lower limit of -0.8, a
// value of -0.4 gives 0.5. A name that is no axis gives 0, and so does a limit of 0, which can't
// be divided by.
float HidMappingData::GetAxisData(const std::string& axisName, float value, float hitValue) const {
    const auto number = AxisNumber(axisName);
    if (!number) return 0;
    const float limit = (hitValue >= 0 ? AxisMaxValue : AxisMinValue)[size_t(*number)];
    return limit == 0 ? 0 : std::abs(value / limit);
}

// What the file leaves out stays as in a new mapping, also the ends of lists that are too short.
void Value<HidMappingData>::Read(HidMappingData& mapping, const Data& data, Links&) {
    data.Entries();  // an error unless it is an object
    ReadMember(mapping.Version, data, "Version");
    for (const auto& [name, member] : calibration) {
        std::vector<float> values;
        ReadMember(values, data, name);
        // A list longer than the array is cut at AxisValueMax entries.
        std::copy_n(values.begin(), std::min(values.size(), (mapping.*member).size()), (mapping.*member).begin());
    }
    for (const auto& [name, member] : boosts) ReadMember(mapping.*member, data, name);
    // Index 0 is PadNameEnum::None, which has no members in the file.
    for (size_t i = 1; i < mapping.Inputs.size(); ++i) {
        ReadMember(mapping.Inputs[i].Value, data, NameOf(i) + "Value");
        ReadMember(mapping.Inputs[i].Name, data, NameOf(i));
    }
}

Data Value<HidMappingData>::Write(const HidMappingData& mapping) {
    Data data;
    data.Set("Version", mapping.Version);
    for (const auto& [name, member] : calibration) {
        const auto& values = mapping.*member;
        data.Set(name, ToData(std::vector(values.begin(), values.end())));
    }
    for (const auto& [name, member] : boosts) data.Set(name, ToData(mapping.*member));
    for (size_t i = 1; i < mapping.Inputs.size(); ++i) data.Set(NameOf(i) + "Value", ToData(mapping.Inputs[i].Value));
    for (size_t i = 1; i < mapping.Inputs.size(); ++i) data.Set(NameOf(i), mapping.Inputs[i].Name);
    return data;
}
