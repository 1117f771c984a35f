/*
 * Runs web requests side by side on one curl multi handle, which update drives once a frame.
 * Sending wraps a request in a transfer that owns the easy handle and shares its answer with the
 * caller. Curl's callbacks fill the answer, then end settles status and error and marks it done.
 * The transfer is dropped afterwards, while the answer lives as long as somebody holds it.
 */
#include "engine/net/WebRequests.h"

#include <curl/curl.h>

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/net/UrlEncoding.h"

namespace engine {
namespace {

/// A line break in a header would let the text after it pass as further headers.
bool hasControls(std::string_view text) {
    // Unsigned, since bytes of UTF-8 beyond 127 could otherwise be negative and count as controls.
    return std::any_of(text.begin(), text.end(), [](unsigned char c) { return c < ' ' && c != '\t'; });
}

// The pairs a: "1 2" and b: "x&y" become a=1%202&b=x%26y.
std::string encodedForm(const WebRequest::Pairs& form) {
    std::string result;
    for (const auto& [name, value] : form)
        result += (result.empty() ? "" : "&") + urlEncoded(name) + '=' + urlEncoded(value);
    return result;
}

}  // namespace

float WebAnswer::progress() const {
    return done ? 1 : expectedSize ? std::min(1.0f, float(body.size()) / float(expectedSize)) : 0;
}

// Of several headers with the same name the first counts. The view points into the answer's own
// headers.
std::string_view WebAnswer::header(std::string_view name) const {
    const std::string wanted = lowered(name);
    for (const auto& [key, value] : headers)
        if (lowered(key) == wanted) return value;
    return {};
}

/// One request under way.
struct WebRequests::Transfer {
    CURL* const curl = curl_easy_init();
    curl_slist* headers = nullptr;
    // Curl reads the body in place without copying it, so it must stay unchanged as long as the
    // handle lives.
    const std::string body;
    const size_t sizeLimit;
    const std::shared_ptr<WebAnswer> answer = std::make_shared<WebAnswer>();
    std::string refused;  // by ourselves, and why
    bool ended = false;
    char message[CURL_ERROR_SIZE] = "";

    // A form takes precedence over the body. Curl keeps the addresses of this object and its
    // message buffer, so a transfer must not move in memory; hence the unique_ptr in the list.
    // What starts with https can be redirected only to https.
    explicit Transfer(const WebRequest& request)
        : body(request.form.empty() ? request.body : encodedForm(request.form)), sizeLimit(request.sizeLimit) {
        set(CURLOPT_URL, request.url.c_str());
        set(CURLOPT_PROTOCOLS_STR, "http,https");
        set(CURLOPT_REDIR_PROTOCOLS_STR, request.url.starts_with("http:") ? "http,https" : "https");
        set(CURLOPT_FOLLOWLOCATION, long(request.followRedirects));
        set(CURLOPT_MAXREDIRS, 10L);
        set(CURLOPT_TIMEOUT_MS, long(request.timeout * 1000));
        set(CURLOPT_MAX_RECV_SPEED_LARGE, curl_off_t(16 << 20));  // a second: a frame has no time for more
        set(CURLOPT_NOSIGNAL, 1L);
        set(CURLOPT_QUICK_EXIT, 1L);  // no waiting for a name server when the game ends
        set(CURLOPT_ERRORBUFFER, message);
        set(CURLOPT_PRIVATE, this);
        set(CURLOPT_WRITEFUNCTION, takeBody);
        set(CURLOPT_WRITEDATA, this);
        set(CURLOPT_HEADERFUNCTION, takeHeader);
        set(CURLOPT_HEADERDATA, this);
        // Post fields turn the request into a POST, with length 0 if the body is empty. Any other
        // method, even a GET with a body, then only replaces the word that is sent.
        if (request.method != "GET" || !body.empty()) {
            set(CURLOPT_POSTFIELDSIZE_LARGE, curl_off_t(body.size()));
            set(CURLOPT_POSTFIELDS, body.c_str());
            if (request.method != "POST") set(CURLOPT_CUSTOMREQUEST, request.method.c_str());
        }
        addHeaders(request);
    }

    ~Transfer() {
        // The handle goes first, since it still refers to the list.
        curl_easy_cleanup(curl);
        curl_slist_free_all(headers);
    }

    // The library's function is variadic and converts nothing: numbers must arrive exactly as long
    // or curl_off_t, hence the suffixes and casts at the calls.
    template <class Value>
    void set(CURLoption option, Value value) {
        curl_easy_setopt(curl, option, value);
    }

    void addHeaders(const WebRequest& request) {
        // Curl labels a posted body as a form unless told otherwise. That is right for a real
        // form, so only another body without a type of its own gets one below.
        bool typed = body.empty() || !request.form.empty();
        for (const auto& [name, value] : request.headers) {
            if (hasControls(name + value)) refused = "the header " + name + " holds a control character";
            headers = curl_slist_append(headers, (name + ": " + value).c_str());
            typed |= lowered(name) == "content-type";
        }
        if (!typed) headers = curl_slist_append(headers, "Content-Type: application/octet-stream");
        headers = curl_slist_append(headers, "Expect:");  // the body goes at once
        set(CURLOPT_HTTPHEADER, headers);
    }

    static size_t takeBody(const char* data, size_t, size_t size, Transfer* transfer) {
        // Up to 64 KiB the text grows as usual; beyond that it gets room for the whole limit.
        constexpr size_t kSmall = 1 << 16;
        WebAnswer& answer = *transfer->answer;
        const size_t whole = answer.body.size() + size;
        // An answer of exactly the limit passes. Returning 0 makes curl break off with a write
        // error, which end replaces by the reason noted here.
        if (whole > transfer->sizeLimit) {
            transfer->refused = "the answer is longer than " + std::to_string(transfer->sizeLimit) + " bytes";
            answer.body = {};
            return 0;
        }
        curl_off_t expected = 0;
        curl_easy_getinfo(transfer->curl, CURLINFO_CONTENT_LENGTH_DOWNLOAD_T, &expected);
        // Curl reports -1 for an unknown length, which becomes 0.
        answer.expectedSize = size_t(std::max<curl_off_t>(expected, 0));
        // All the room at once: to move a long text takes longer than a frame, and room costs nothing until it is used.
        if (whole > std::max(answer.body.capacity(), kSmall)) answer.body.reserve(transfer->sizeLimit);
        answer.body.append(data, size);
        return size;
    }

    static size_t takeHeader(const char* data, size_t, size_t size, Transfer* transfer) {
        const std::string_view line(data, size);
        auto& found = transfer->answer->headers;
        if (line.starts_with("HTTP/")) found.clear();  // those so far were a redirect's
        // The first colon divides, so "Date: 10:30" gives "Date" and "10:30". Lines without one,
        // such as the blank line at the end, are passed over.
        const size_t colon = line.find(':');
        if (colon != line.npos) found.emplace_back(trimmed(line.substr(0, colon)), trimmed(line.substr(colon + 1)));
        return size;
    }

    void end(CURLcode code) {
        long status = 0;
        curl_easy_getinfo(curl, CURLINFO_RESPONSE_CODE, &status);
        answer->status = int(status);
        // Our own reason comes first, since breaking off also leaves a curl error behind.
        if (!refused.empty())
            answer->error = refused;
        else if (code != CURLE_OK)
            answer->error = *message ? message : curl_easy_strerror(code);
        else if (status >= 300)  // also a redirect that was not followed: nobody took the request
            answer->error = "the server answered " + std::to_string(status);
        answer->done = ended = true;
    }
};

// The comma makes sure that the library is set up before its first handle.
WebRequests::WebRequests() : multi_((curl_global_init(CURL_GLOBAL_DEFAULT), curl_multi_init())) {}

WebRequests::~WebRequests() {
    // Easy handles must leave the multi handle before either is cleaned up.
    for (const auto& transfer : transfers_) curl_multi_remove_handle(multi_, transfer->curl);
    transfers_.clear();
    curl_multi_cleanup(multi_);
}

// Even a refused request returns an answer that is not done yet; the next update ends it, so
// callers see failures the same way as any other end.
std::shared_ptr<const WebAnswer> WebRequests::send(const WebRequest& request) {
    const auto& transfer = transfers_.emplace_back(std::make_unique<Transfer>(request));
    if (offline) transfer->refused = "there is no network";
    if (transfer->refused.empty()) curl_multi_add_handle(multi_, transfer->curl);
    return transfer->answer;
}

void WebRequests::update() {
    if (transfers_.empty()) return;
    // These never reached curl, so no message will come for them. CURLE_OK is only a filler, as
    // the noted reason wins.
    for (const auto& transfer : transfers_)
        if (!transfer->refused.empty()) transfer->end(CURLE_OK);
    int left = 0;
    curl_multi_perform(multi_, &left);
    while (const CURLMsg* message = curl_multi_info_read(multi_, &left)) {
        Transfer* transfer = nullptr;
        curl_easy_getinfo(message->easy_handle, CURLINFO_PRIVATE, &transfer);
        const CURLcode code = message->data.result;
        curl_multi_remove_handle(multi_, transfer->curl);  // the message goes with it
        transfer->end(code);
    }
    // Destroys the easy handles, which have left the multi handle by now.
    std::erase_if(transfers_, [](const auto& transfer) { return transfer->ended; });
}

}  // namespace engine
