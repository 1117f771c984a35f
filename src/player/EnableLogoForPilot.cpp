/*
 * Picks what to show for the current pilot each time the object is enabled. It hides all
 * candidates first, then tries a logo that lists the pilot, the pilot's head and the normal logo,
 * in this order. Before bootstrap has run, enabling changes nothing.
 */
#include "player/EnableLogoForPilot.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/draw/models/MeshRenderer.h"
#include "gameflow/GameController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

RECORD(pilotSpecificLogo) {
    FIELD(logo);
    FIELD_NAMING(pilots, "pilot");
}

COMPONENT(EnableLogoForPilot) {
    FIELD(pilotSpecificLogos);
    FIELD(headOfPilot);
    FIELD(normalLogo);
    MESSAGE(bootstrap);
    HEARS_WHILE_HIDDEN();
}

void EnableLogoForPilot::enabled() {
    if (!gameIsReady) return;
    for (const pilotSpecificLogo& each : pilotSpecificLogos)
        if (each.logo) each.logo->setActive(false);
    if (headOfPilot) headOfPilot->object().setActive(false);
    if (normalLogo) normalLogo->setActive(false);
    const Ref<GameController> game = GameController::instance();
    // Without a game there is no pilot to ask for, and everything stays hidden.
    if (!game) return;
    for (const pilotSpecificLogo& each : pilotSpecificLogos)
        if (each.logo && std::ranges::count(each.pilots, game->currentCharacterKey)) return each.logo->setActive(true);
    if (!showHeadOf(game->currentCharacterKey)) showNormalLogo();
}

bool EnableLogoForPilot::showHeadOf(const std::string& pilot) {
    // A golden variant borrows the head of the plain pilot: "x_gold" looks up the blueprint "x".
    const Ref<SceneObject> head = headOfPilot ? Assets::current().blueprint(replaced(pilot, "_gold", "")) : nullptr;
    const Ref<MeshRenderer> face = head ? head->componentBelow<MeshRenderer>(true) : nullptr;
    // False sends the caller on to the normal logo.
    if (!face) return false;
    headOfPilot->mesh = face->mesh;
    headOfPilot->object().setActive(true);
    return true;
}

void EnableLogoForPilot::showNormalLogo() {
    if (!normalLogo) return;
    normalLogo->setActive(true);
    if (const Ref<ModelSwapAnimation> animation = normalLogo->component<ModelSwapAnimation>())
        animation->startAnimation();
}

}  // namespace game
