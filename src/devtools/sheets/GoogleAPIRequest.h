#pragma once
#include <functional>
#include <memory>
#include <string>

#include "engine/core/Component.h"
#include "engine/net/WebRequests.h"

namespace game {

ENUM(HttpMethod, GET, POST, PUT, DELETE);

/// One call of a web service by the `GoogleAPIController`.
struct GoogleAPIRequest {
    using Shared = std::shared_ptr<GoogleAPIRequest>;
    /// Gets the answer, or why none came; and back the request that was to follow this one.
    using Callback = std::function<void(const std::string& text, bool success, const Shared& followUp)>;

    GoogleAPIRequest(std::string address, Callback answered) : url(std::move(address)), callback(std::move(answered)) {}

    std::string url;
    HttpMethod method = HttpMethod::GET;
    WebRequest::Pairs headers, postFields;
    std::string bodyData;
    Callback callback;
    bool answerIsSecret = false;  // then a good answer is kept out of the log

    /// While no game is playing there are no frames to wait in: then it returns only after the answer.
    void send(const Shared& followUp) const;

private:
    WebRequest webRequest() const;
    void makeRequest(const Shared& followUp) const;
    static Routine makeRequestASync(GoogleAPIRequest request, Shared followUp);
    void judge(const WebAnswer& answer, const Shared& followUp) const;
};

}  // namespace game
