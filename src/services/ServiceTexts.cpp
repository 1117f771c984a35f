/*
 * Makes random identifiers and turns failed web answers into one line of text for the log.
 */
#include "services/ServiceTexts.h"

#include <random>

#include "engine/net/WebRequests.h"
#include "foundation/debug/ZDebug.h"

namespace game {

std::string newGuid() {
    std::random_device random;  // not the game's own chance, which two devices may share
    // The 4 stays as it is and the y becomes 8, 9, a or b, which marks a random (version 4) UUID.
    std::string guid = "xxxxxxxx-xxxx-4xxx-yxxx-xxxxxxxxxxxx";
    for (char& place : guid) {
        if (place == 'x') place = "0123456789abcdef"[random() % 16];
        if (place == 'y') place = "89ab"[random() % 4];
    }
    return guid;
}

std::string failureOf(const engine::WebAnswer& answer) {
    return std::to_string(answer.status) + " " + answer.error +
           " isNetworkError: " + trueOrFalse(answer.networkError()) +
           " isHttpError: " + trueOrFalse(answer.httpError());
}

}  // namespace game
