/*
 * Each update derives the camera's least aspect from the one noted in start, raising it only in an
 * upright picture: aspect 0.5 with height 1.1 asks for at least 0.55.
 */
#include "world/cameras/RoomForCounters.h"

#include <algorithm>

#include "engine/draw/Camera.h"

namespace game {

COMPONENT(RoomForCounters) { FIELD(height); }

void RoomForCounters::start() { usualAspect_ = object().component<Camera>()->leastAspect; }

void RoomForCounters::update() {
    Camera& camera = *object().component<Camera>();
    const float aspect = camera.aspectRatio();
    camera.leastAspect = aspect < 1 ? std::max(usualAspect_, aspect * height) : usualAspect_;
}

}  // namespace game
