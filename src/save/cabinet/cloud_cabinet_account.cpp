/*
 * Makes a random account and turns it into text and back. The text has four fields parted by
 * colons: 1, id, secret and a check, which is a digest over Salt, id and secret. Salt must be set
 * before a text is written or read, and a text passes only under the Salt it was made with.
 */
#include "save/cabinet/cloud_cabinet_account.h"

#include "core/util/base64.h"
#include "core/util/hash128.h"
#include "core/util/text.h"
#include "engine/objects/type.h"

#include <fmt/format.h>
#include <openssl/rand.h>

#include <cstring>

namespace VelkorCabinet {

DESCRIBE(CloudCabinetAccount) { c.Static("Salt", &CloudCabinetAccount::Salt); }

static std::string CheckOf(int32_t id, std::string_view secret) {
    if (CloudCabinetAccount::Salt.empty()) throw std::runtime_error("CloudCabinetAccount.Salt is not configured");
    const auto text = fmt::format("{}{}{}", CloudCabinetAccount::Salt, id, secret);
    const auto digest = Cfs::Md5(text).ToBytes();
    return ToBase64({reinterpret_cast<const char*>(digest.data()), digest.size()});
}

CloudCabinetAccount::CloudCabinetAccount() {
    char bytes[8];
    if (RAND_bytes(reinterpret_cast<uint8_t*>(bytes), sizeof bytes) != 1) throw std::runtime_error("No random source");
    std::memcpy(&CloudCabinetId, bytes, 4);
    // Clears the sign bit, so the id lies between 0 and 2147483647.
    CloudCabinetId &= 0x7FFFFFFF;
    // Base64 contains no colon, so the secret cannot upset the count of four fields.
    CloudCabinetSecret = ToBase64({bytes + 4, 4});
}

std::string CloudCabinetAccount::SerializeString() const {
    return fmt::format("1:{}:{}:{}", CloudCabinetId, CloudCabinetSecret, CheckOf(CloudCabinetId, CloudCabinetSecret));
}

void CloudCabinetAccount::DeserializeString(std::string_view text) {
    const auto fields = Split(text, ":");
    const auto id = fields.size() == 4 ? ParseNumber<int32_t>(fields[1]) : std::nullopt;
    if (!id) throw std::runtime_error("Invalid cloud cabinet format");
    if (CheckOf(*id, fields[2]) != fields[3]) throw std::runtime_error("Hash incorrect!");
    // Both members change only after the checks have passed, so a refused text leaves the object
    // as it was.
    CloudCabinetId = *id;
    CloudCabinetSecret = fields[2];
}

}  // namespace VelkorCabinet
