#pragma once
#include "engine/data/Enum.h"

namespace engine {

/// Which part of a text stands at its place.
ENUM(TextAnchor, upperLeft, upperCenter, upperRight, middleLeft, middleCenter, middleRight, lowerLeft, lowerCenter,
     lowerRight);

}  // namespace engine
