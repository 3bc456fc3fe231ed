// The identity of one cloud record store, and its text form with a check against mistyping.
#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace VelkorCabinet {

class CloudCabinetAccount {
public:
    static inline std::string Salt;  // 16 characters of the configuration, part of the check

    int32_t CloudCabinetId = 0;
    std::string CloudCabinetSecret;

    CloudCabinetAccount();  // a new identity
    explicit CloudCabinetAccount(std::string_view text) { DeserializeString(text); }

    std::string SerializeString() const;
    void DeserializeString(std::string_view text);
};

}  // namespace VelkorCabinet
