#include <openssl/err.h>
#include <openssl/evp.h>
#include <openssl/pkcs12.h>
#include <openssl/provider.h>

#include "config/EnvironmentController.h"
#include "devtools/sheets/GoogleAPIController.h"
#include "engine/core/Base64.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "foundation/collections/VJJSONParser.h"

namespace game {

namespace {

template <class T, auto Free>
using Owned = std::unique_ptr<T, decltype([](T* held) { Free(held); })>;
using PrivateKey = Owned<EVP_PKEY, EVP_PKEY_free>;

const unsigned char* bytesOf(const std::string& text) { return reinterpret_cast<const unsigned char*>(text.data()); }

std::string base64ForAddresses(std::string_view bytes) {
    return replaced(replaced(replaced(toBase64(bytes), "+", "-"), "/", "_"), "=", "");
}

PrivateKey keyIn(const std::string& container, const std::string& password) {
    // Old containers are locked with ciphers that are no longer there unasked.
    const Owned<OSSL_PROVIDER, OSSL_PROVIDER_unload> legacy(OSSL_PROVIDER_try_load(nullptr, "legacy", true));
    const unsigned char* bytes = bytesOf(container);
    const Owned<PKCS12, PKCS12_free> opened(d2i_PKCS12(nullptr, &bytes, long(container.size())));
    EVP_PKEY* key = nullptr;
    X509* certificate = nullptr;
    if (opened) PKCS12_parse(opened.get(), password.c_str(), &key, &certificate, nullptr);
    X509_free(certificate);
    return PrivateKey(key);
}

/// Empty when it fails.
std::string signatureOf(const std::string& input, EVP_PKEY& key) {
    const Owned<EVP_MD_CTX, EVP_MD_CTX_free> signing(EVP_MD_CTX_new());
    std::string signature(std::size_t(EVP_PKEY_get_size(&key)), '\0');
    std::size_t size = signature.size();
    const bool isSigned = EVP_PKEY_is_a(&key, "RSA") &&
                          EVP_DigestSignInit(signing.get(), nullptr, EVP_sha256(), nullptr, &key) == 1 &&
                          EVP_DigestSign(signing.get(), reinterpret_cast<unsigned char*>(signature.data()), &size,
                                         bytesOf(input), input.size()) == 1;
    return isSigned ? signature.substr(0, size) : "";
}

}  // namespace

std::string GoogleAPIController::RsaSign(Text input) {
    const std::optional<std::string> container = fromBase64(EnvironmentController::stringForKey("certBase64"));
    if (!container) throw std::invalid_argument("the setting certBase64 is not Base64");
    const PrivateKey key = keyIn(*container, EnvironmentController::stringForKey("certPassword"));
    const std::string signature = key ? signatureOf(input, *key) : "";
    const char* reason = ERR_reason_error_string(ERR_peek_last_error());
    if (signature.empty())
        log::error(std::string("the key in certBase64 cannot sign: ") + (reason ? reason : "it is no RSA key"));
    ERR_clear_error();
    return signature;
}

std::string GoogleAPIController::createJWT(const OrderedMap<std::string, std::string>& claims) {
    std::string json;
    for (const auto& [name, value] : claims) {
        const bool isNumber = name == "exp" || name == "iat";
        json += (json.empty() ? "" : ",") + *VJJSONParser::JsonEncode(name) + ":" +
                (isNumber ? value : *VJJSONParser::JsonEncode(value));
    }
    const std::string input =
        base64ForAddresses(R"({ "alg":"RS256","typ":"JWT"})") + "." + base64ForAddresses("{" + json + "}");
    return input + "." + base64ForAddresses(RsaSign(input));
}

}  // namespace game
