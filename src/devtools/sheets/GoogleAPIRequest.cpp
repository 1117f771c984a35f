#include "devtools/sheets/GoogleAPIRequest.h"

#include <chrono>
#include <thread>

#include "devtools/sheets/GoogleAPIController.h"
#include "engine/core/Log.h"
#include "engine/core/World.h"
#include "foundation/collections/VJJSONParser.h"

namespace game {

void GoogleAPIRequest::send(const Shared& followUp) const {
    if (World::current().isPlaying)
        GoogleAPIController::Instance()->run(makeRequestASync(*this, followUp));
    else
        makeRequest(followUp);
}

WebRequest GoogleAPIRequest::webRequest() const {
    WebRequest request{.url = url, .method = nameOf(method), .headers = headers};
    if (method == HttpMethod::POST && !postFields.empty())
        request.form = postFields;
    else if (method != HttpMethod::GET)
        request.body = bodyData;
    return request;
}

void GoogleAPIRequest::makeRequest(const Shared& followUp) const {
    const auto answer = webRequests().send(webRequest());
    for (; !answer->done; std::this_thread::sleep_for(std::chrono::milliseconds(1))) webRequests().update();
    judge(*answer, followUp);
}

Routine GoogleAPIRequest::makeRequestASync(GoogleAPIRequest request, Shared followUp) {
    const auto answer = webRequests().send(request.webRequest());
    while (!answer->done) co_await nextFrame();
    request.judge(*answer, followUp);
}

void GoogleAPIRequest::judge(const WebAnswer& answer, const Shared& followUp) const {
    bool isJson = false;
    const JsonValue decoded = VJJSONParser::JsonDecode(answer.body, isJson);
    const JsonValue::Table* table = decoded.as<JsonValue::Table>();
    const bool success = !answer.networkError() && !answer.httpError() && !(table && table->contains("error"));
    if (answer.networkError())
        log::error("[GoogleAPIController] Error: " + answer.error + ", Text: " + (answerIsSecret ? "" : answer.body));
    else if (!success)
        log::error("[GoogleAPIController] Error: \n" + answer.body);
    else
        log::info("[GoogleAPIController] Data: " + (answerIsSecret ? "" : answer.body));
    if (callback) callback(answer.networkError() ? answer.error : answer.body, success, followUp);
}

}  // namespace game
