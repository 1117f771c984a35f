/*
 * Moves the children that are there at start along their local x at one shared speed, and wraps
 * each round at the ends.
 */
#include "world/terrain/HopseyLaneController.h"

#include "engine/core/Random.h"

namespace game {

COMPONENT(HopseyLaneController) {
    FIELD(laneSpeed);
    FIELD(randomExtent);
    FIELD(maxX);
    FIELD(minX);
}

void HopseyLaneController::start() {
    cars.assign(object().children().begin(), object().children().end());
    laneSpeed += Random::range(-randomExtent, randomExtent);
}

void HopseyLaneController::update() {
    for (const Ref<SceneObject>& car : cars) {
        if (!car) continue;
        Vector3 position = car->localPosition();
        position.x += laneSpeed * Time::delta;
        // What a car overshoots is dropped: with maxX at 10, one that gets to 10.2 goes on from
        // minX itself, -10.
        if (position.x > maxX)
            position.x = minX;
        else if (position.x < minX)
            position.x = maxX;
        car->setLocalPosition(position);
    }
}

}  // namespace game
