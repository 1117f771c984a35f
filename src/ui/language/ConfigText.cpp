/*
 * Fills its label with the setting stored under `key`, at the start and again whenever a game is
 * about to begin or the prices have changed.
 */
#include "ui/language/ConfigText.h"

#include "config/EnvironmentController.h"
#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(ConfigText) {
    BASE(LocalizedLabel);
    FIELD(key);
}

void ConfigText::start() {
    for (const char* change : {"GameWillBeginNotification", "PricesDidChangeNotification"})
        NotificationServer::instance().addObserver(*this, change, &ConfigText::updateText);
    updateText();
}

void ConfigText::updateText() {
    label().text = EnvironmentController::stringForKey(key);
    useCurrentFont();
}

}  // namespace game
