#include "screens/shop/FreeTicketsTextReference.h"

#include <cmath>
#include <cstdio>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "gameflow/GameController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(FreeTicketsTextReference) {
    FIELD(freeTicketLocKey);
    FIELD(freeTicketText);
    FIELD(amountSetting);
}

void FreeTicketsTextReference::enabled() {
    constexpr Color gold = GameController::goldUIElementColor;
    const auto byte = [](float part) { return unsigned(std::lround(part * 255)) & 255u; };
    char tag[24];
    std::snprintf(tag, sizeof tag, "<color=#%02X%02X%02X%02X>", byte(gold.r), byte(gold.g), byte(gold.b), byte(gold.a));
    const std::string text = replaced(LocalizationController::stringForKey(freeTicketLocKey), "<1>",
                                      std::to_string(EnvironmentController::intForKey(amountSetting)));
    freeTicketText->text = replaced(replaced(text, "<goldopen>", tag), "<goldclose>", "</color>");
}

}  // namespace game
