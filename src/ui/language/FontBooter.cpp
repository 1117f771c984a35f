/*
 * Has the listed fonts prepare their letters at bootstrap, and again one frame after a pause that
 * followed a loss of focus. Two observers take turns for this: the loss of focus arms the one for
 * the end of the pause, which in turn arms the first again. FontHack only holds two assets.
 */
#include "ui/language/FontBooter.h"

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {

using CacheFont = FontBooter::CacheFont;
RECORD(CacheFont) {
    FIELD(TheFont);
    FIELD(FontGlyphsToCache);
    FIELD(MinSizeToCache);
    FIELD(MaxSizeToCache);
    FIELD(AlsoCacheBoldStyle);
}

COMPONENT(FontBooter) {
    FIELD(FontsToCache);
    MESSAGE(bootstrap);
}
COMPONENT(FontHack) {
    FIELD(texture);
    FIELD(texturepackerFontFile);
}

void FontBooter::bootstrap() {
    CacheFonts();
    NotificationServer::instance().addObserver(*this, "AppLostFocus", &FontBooter::applicationLostFocus);
}

void FontBooter::CacheFonts() {
    // Sizes run downwards with both ends included: from 100 to 98 gives 100, 99 and 98. A maximum
    // below the minimum gives none, and an entry without a font is skipped.
    for (const CacheFont& each : FontsToCache)
        for (int size = each.MaxSizeToCache; each.TheFont && size >= each.MinSizeToCache; --size) {
            each.TheFont->prepare(each.FontGlyphsToCache, float(size));
            if (each.AlsoCacheBoldStyle) each.TheFont->prepare(each.FontGlyphsToCache, float(size), true);
        }
}

void FontBooter::applicationLostFocus() {
    NotificationServer& server = NotificationServer::instance();
    // Without this, losing the focus twice before the game goes on would register the second
    // observer twice.
    server.removeObserver(&object(), "AppLostFocus");
    server.addObserver(*this, "UnpauseGameNotification", &FontBooter::appDidReturnFromPause);
}

/// A device may have thrown the letters away while the game was in the background.
void FontBooter::appDidReturnFromPause() {
    NotificationServer& server = NotificationServer::instance();
    server.removeObserver(&object(), "UnpauseGameNotification");
    server.addObserver(*this, "AppLostFocus", &FontBooter::applicationLostFocus);
    AnimationHelper::playOnNextFrame(this, [this] { CacheFonts(); });
}

}  // namespace game
