/*
 * Writes the bare number into the label, and renews the font at the start and on either of two
 * language notifications. The number itself is not written again then.
 */
#include "ui/language/LocalizedUICurrency.h"

#include <string>

#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(LocalizedUICurrency) {
    BASE(LocalizedLabel);
    MESSAGE(setCurrencyValue);
}

void LocalizedUICurrency::start() {
    for (const char* occasion : {"LanguageDidChange", "LanguageDidChangeNotification"})
        NotificationServer::instance().addObserver(*this, occasion, &LocalizedUICurrency::useCurrentFont);
    useCurrentFont();
}

void LocalizedUICurrency::setCurrencyValue(int amount) { label().text = std::to_string(amount); }

}  // namespace game
