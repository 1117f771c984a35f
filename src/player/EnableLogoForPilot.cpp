#include "player/EnableLogoForPilot.h"

#include <algorithm>

#include "gameflow/GameController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

RECORD(pilotSpecificLogo) {
    FIELD(logo);
    FIELD_NAMING(pilots, "pilot");
}

COMPONENT(EnableLogoForPilot) {
    FIELD(pilotSpecificLogos);
    FIELD(normalLogo);
    MESSAGE(bootstrap);
    HEARS_WHILE_HIDDEN();
}

void EnableLogoForPilot::enabled() {
    if (!gameIsReady) return;
    for (const pilotSpecificLogo& each : pilotSpecificLogos)
        if (each.logo) each.logo->setActive(false);
    if (normalLogo) normalLogo->setActive(false);
    const Ref<GameController> game = GameController::instance();
    if (!game) return;
    for (const pilotSpecificLogo& each : pilotSpecificLogos)
        if (each.logo && std::ranges::count(each.pilots, game->currentCharacterKey)) return each.logo->setActive(true);
    showNormalLogo();
}

void EnableLogoForPilot::showNormalLogo() {
    if (!normalLogo) return;
    normalLogo->setActive(true);
    if (const Ref<ModelSwapAnimation> animation = normalLogo->component<ModelSwapAnimation>())
        animation->startAnimation();
}

}  // namespace game
