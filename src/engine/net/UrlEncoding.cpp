/*
 * Percent-encodes a text with curl_easy_escape and frees the library's buffer after copying it
 * into the returned string.
 */
#include "engine/net/UrlEncoding.h"

#include <curl/curl.h>

#include <memory>

namespace engine {

std::string urlEncoded(const std::string& text) {
    const std::unique_ptr<char, decltype(&curl_free)> escaped(curl_easy_escape(nullptr, text.data(), int(text.size())),
                                                              curl_free);
    return escaped.get();
}

}  // namespace engine
