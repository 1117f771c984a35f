/*
 * Fills a label each time it is enabled: the amount comes from the environment settings, goes into
 * the localized text, and withGold then turns the marks into colour.
 */
#include "screens/shop/FreeTicketsTextReference.h"

#include "config/EnvironmentController.h"
#include "ui/language/LocalizationController.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(FreeTicketsTextReference) {
    FIELD_NAMING(freeTicketLocKey, "text");
    FIELD(freeTicketText);
    FIELD(amountSetting);
}

void FreeTicketsTextReference::enabled() {
    freeTicketText->text = LocalizedUIText::withGold(
        LocalizationController::stringForKey(freeTicketLocKey, EnvironmentController::intForKey(amountSetting)));
}

}  // namespace game
