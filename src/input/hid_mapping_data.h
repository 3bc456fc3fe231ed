// Which of the platform's inputs stands for which logical one, as stored in "HidMapping.json".
#pragma once

#include <array>
#include <filesystem>
#include <optional>
#include <string>

#include "engine/objects/value.h"
#include "input/pad_name.h"

struct HidMappingData {
    static constexpr int AxisValueMax = 16;
    static constexpr int NowVersion = 201706010;

    using AxisValues = std::array<float, AxisValueMax>;  // by the axis's number; 0 is not used

    int Version = 0;                                               // 0: no mapping
    AxisValues AxisCenterValue{}, AxisMaxValue{}, AxisMinValue{};  // at rest, and the limits
    // The factor for a stick whose two directions are one axis.
    float BoostLeftAxisUpDown = 0, BoostLeftAxisLeftRight = 0, BoostRightAxisUpDown = 0, BoostRightAxisLeftRight = 0;

    struct Input {
        std::string Name;  // "A01" to "A15" or "B00" to "B24"; empty: not mapped
        float Value = 0;   // the side of it that counts: 1 or -1
    };
    std::array<Input, 25> Inputs;

    Input& operator[](PadNameEnum name) { return Inputs[size_t(name)]; }
    const Input& operator[](PadNameEnum name) const { return Inputs[size_t(name)]; }

    // From "HidMapping.json" there; none when it is missing or can't be read.
    static constexpr auto FileName = "HidMapping.json";
    static std::optional<HidMappingData> Load(const std::filesystem::path& folder);

    static std::optional<int> AxisNumber(const std::string& name);  // none beyond 1 to 15
    // How far an axis has gone, as a share of its way on the side that the hit value names. Nothing calls it.
    float GetAxisData(const std::string& axisName, float value, float hitValue) const;
};

// In the file each logical input is two members: "ButtonL" and "ButtonLValue".
template <>
struct Value<HidMappingData> {
    static void Read(HidMappingData& mapping, const Data& data, Links& links);
    static Data Write(const HidMappingData& mapping);
};
