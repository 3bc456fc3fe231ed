/*
 * Encrypts texts with AES-256 in CBC mode and carries the result as Base64. Both directions run
 * through one function, which derives key and vector from FileKey on each call, so the phrase must
 * be set before the first use and be the same for writing and reading. Failures of the cipher are
 * logged and thrown as runtime errors.
 */
#include "core/util/qav_encoder.h"

#include "core/util/base64.h"
#include "engine/objects/type.h"
#include "engine/services/log.h"

#include <openssl/err.h>
#include <openssl/evp.h>

#include <memory>
#include <stdexcept>

DESCRIBE(QavEncoder) { c.Static("FileKey", &QavEncoder::FileKey); }

namespace {

std::string ProcessEncryptOrDecryptData(bool encrypt, std::string_view data) {
    // A fault of the installation and not of the text: whoever copes with damaged texts must not catch it.
    const auto& phrase = QavEncoder::FileKey;
    if (phrase.empty()) throw std::logic_error("QavEncoder.FileKey is not configured");

    uint8_t key[32], vector[16];
    const std::unique_ptr<EVP_CIPHER_CTX, decltype(&EVP_CIPHER_CTX_free)> aes(EVP_CIPHER_CTX_new(),
                                                                              EVP_CIPHER_CTX_free);
    // Padding adds 1 to 16 bytes when encrypting: 5 bytes become 16, and 16 become 32.
    std::string result(data.size() + sizeof vector, '\0');
    auto* const out = reinterpret_cast<uint8_t*>(result.data());
    int length = 0, rest = 0;
    // SHA-256 fills the 32 bytes of the key and MD5 the 16 of the vector. The first step that
    // fails ends the chain.
    const bool done = EVP_Digest(phrase.data(), phrase.size(), key, nullptr, EVP_sha256(), nullptr) &&
                      EVP_Digest(phrase.data(), phrase.size(), vector, nullptr, EVP_md5(), nullptr) &&
                      EVP_CipherInit_ex(aes.get(), EVP_aes_256_cbc(), nullptr, key, vector, encrypt) &&
                      EVP_CipherUpdate(aes.get(), out, &length, reinterpret_cast<const uint8_t*>(data.data()),
                                       static_cast<int>(data.size())) &&
                      EVP_CipherFinal_ex(aes.get(), out + length, &rest);
    if (!done) {
        const char* const reason = ERR_reason_error_string(ERR_get_error());
        const auto error =
            fmt::format("Mirel File {} Error : {}", encrypt ? "Encrypt" : "Decrypt", reason ? reason : "unknown");
        Log::Error(error);
        throw std::runtime_error(error);
    }
    result.resize(static_cast<size_t>(length + rest));
    return result;
}

}  // namespace

std::string QavEncoder::Encrypt(std::string_view sourceString) {
    return ToBase64(ProcessEncryptOrDecryptData(true, sourceString));
}

std::string QavEncoder::Decrypt(std::string_view sourceString) {
    const auto data = FromBase64(sourceString);
    // Encrypt never yields empty data, as even an empty text is padded to a block; an empty input
    // thus skips the cipher and the check of FileKey.
    return data.empty() ? "" : ProcessEncryptOrDecryptData(false, data);
}
