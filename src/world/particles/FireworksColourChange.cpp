/*
 * Plays the trail between touch down and touch up, and picks a random colour at the start and
 * after each release. The colour is thus ready before the next touch.
 */
#include "world/particles/FireworksColourChange.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/device/SystemHelper.h"

namespace game {

COMPONENT(FireworksColourChange) {
    FIELD(particleSprayColour);
    FIELD(fireworkTrail);
    FIELD(fireworkExplosion);
    MESSAGE(shipMountDidTouchDown);
    MESSAGE(shipMountDidTouchUp);
}

void FireworksColourChange::start() {
    if (!fireworkTrail) fireworkTrail = object().component<ParticleSystem>();
    if (!fireworkExplosion) fireworkExplosion = object().component<ParticleSystem>();
    changeColour();
}

void FireworksColourChange::shipMountDidTouchDown() {
    if (fireworkTrail) fireworkTrail->play();
}

void FireworksColourChange::shipMountDidTouchUp() {
    if (fireworkTrail) fireworkTrail->stop();
    changeColour();
}

// One pick serves both effects, so trail and explosion match. With an empty list they keep the
// colours they have.
void FireworksColourChange::changeColour() {
    if (particleSprayColour.empty()) return;
    colorToUse = SystemHelper::randomElement(particleSprayColour);
    if (fireworkTrail) fireworkTrail->setStartColor(colorToUse);
    if (fireworkExplosion) fireworkExplosion->setStartColor(colorToUse);
}

}  // namespace game
