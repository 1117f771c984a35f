/*
 * Turns decibels into a factor: 0 gives 1 and -20 gives 0.1, times `fade`; from -80 down it is
 * exactly 0.
 */
#include "engine/sound/MixerGroup.h"

#include <cmath>

namespace engine {

ASSET(MixerGroup) {
    FIELD(level);
    FIELD(parameter);
}

bool MixerGroup::setParameter(std::string_view name, float decibels) {
    if (name.empty() || name != parameter) return false;
    level = decibels;
    return true;
}

float MixerGroup::gain() const { return level <= -80 ? 0 : fade * std::pow(10.0f, level / 20); }

}  // namespace engine
