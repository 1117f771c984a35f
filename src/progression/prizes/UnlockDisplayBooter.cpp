/*
 * Hands bootstrap() on to the reveal first and the page second, skipping one that isn't found; the
 * reveal subscribes to its notifications there.
 */
#include "progression/prizes/UnlockDisplayBooter.h"

#include "engine/core/World.h"
#include "progression/prizes/CharacterDetailController.h"
#include "progression/prizes/UnlockDisplayController.h"

namespace game {

COMPONENT(UnlockDisplayBooter) { MESSAGE(bootstrap); }

void UnlockDisplayBooter::bootstrap() {
    if (const auto reveal = findComponent<UnlockDisplayController>()) reveal->bootstrap();
    if (const auto page = findComponent<CharacterDetailController>()) page->bootstrap();
}

}  // namespace game
