/*
 * Uploads the player's saved state to the support service under a fresh identifier, then shows
 * that identifier or an error panel. The upload runs on the economy controller, not on this panel,
 * so it outlives the panel being closed. A dark panel covers the screen from the tap until the
 * answer is in, whatever the answer is.
 */
#include "services/support/SendSupportDataPanel.h"

#include <cstdio>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/interface/Label.h"
#include "engine/net/WebRequests.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/ServiceTexts.h"
#include "services/support/SupportDataSentPanel.h"
#include "store/EconomyController.h"
#include "ui/menus/ErrorPanelHider.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(SendSupportDataPanel) {
    FIELD(sendButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(sendSupportData);
}

namespace {

constexpr const char* gameID = "zoomlywelkin";

/// The service reads nothing but ASCII.
std::string asciiJson(JsonValue::Table members) {
    std::string text;
    for (const char16_t unit : toUtf16(VJJSONParser::JsonEncode(std::move(members)).value_or(""))) {
        char escaped[7];
        std::snprintf(escaped, sizeof escaped, unit < 0x7f ? "%c" : "\\u%04x", unsigned(unit));
        text += escaped;
    }
    return text;
}

}  // namespace

void SendSupportDataPanel::sendSupportData() {
    // A second tap during an upload is ignored.
    if (upload_) return;
    GameController::instance()->showPanelWithName("darkDrop");
    // Not a routine of this panel: the darkness must end even if the player has left it.
    upload_ = EconomyController::instance()->run(SubmitData(this, newGuid()));
}

std::string SendSupportDataPanel::payload(const std::string& guid) {
    EconomyController& economy = *EconomyController::instance();
    // Comes before the state is turned into text, so that the numbers stored here are part of it.
    economy.storeNumbers();
    JsonValue::Table data, request;
    data["state"] = economy.stateHolder->stateToString();
    request["uuid"] = guid;
    request["gameid"] = gameID;
    // The data is encoded on its own and goes into the request as a string, so the receiver has to
    // decode twice.
    request["data"] = asciiJson(std::move(data));
    return asciiJson(std::move(request));
}

Routine SendSupportDataPanel::SubmitData(Ref<SendSupportDataPanel> panel, std::string guid) {
    const WebRequest request{.url = EnvironmentController::stringForKey("supportHost") + "/submit",
                             .method = "POST",
                             .headers = WebRequest::Pairs(1, {"Content-Type", "application/json"}),
                             .body = payload(guid),
                             .timeout = 30,
                             .sizeLimit = 1 << 20};
    ZDebug::Log("[SendSupportDataPanel] Sending request: ", request.url);
    const auto answer = webRequests().send(request);
    while (!answer->done) co_await nextFrame();
    ZDebug::Log("[SendSupportDataPanel] Completed request: ", request.url);

    GameController& game = *GameController::instance();
    // Done before the answer is judged, so both outcomes lift the darkness.
    game.interfacePanels->withdrawPanelWithName("darkDrop");
    if (!wasAccepted(*answer)) {
        game.showPanelWithName("SupportDataErrorPanel", 0.1f);
        co_return;
    }
    // The panel may be gone by now. The identifier shown next is the one sent as uuid, so the
    // player can quote it to support.
    if (panel) panel->object().component<ErrorPanelHider>()->hidePanel();
    SupportDataSentPanel::instance()->guidText->text = guid;
    game.showPanelWithName("SupportDataSentPanel", 0.1f);
}

bool SendSupportDataPanel::wasAccepted(const WebAnswer& answer) {
    bool isJson = false;
    const JsonValue response = VJJSONParser::JsonDecode(answer.body, isJson);
    const double* code = response["Code"].as<double>();
    std::string trouble;
    // The first trouble found wins: the transport, then the parsing, then the code inside the
    // body. An answer whose Code is absent, not a number or other than 200 counts as refused.
    if (!answer.error.empty())
        trouble = failureOf(answer);
    else if (!isJson)
        trouble = "Failed to parse response: " + answer.body;
    else if (!code || *code != 200)
        trouble = "Unsuccessful response code: " + answer.body;
    if (!trouble.empty()) ZDebug::LogError("[SendSupportDataPanel] ", trouble);
    return trouble.empty();
}

}  // namespace game
