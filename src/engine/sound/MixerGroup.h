#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {

/// Sounds whose volume is set together: music, effects, voices.
class MixerGroup : public Asset {
public:
    float level = 0;        // decibels; -80 and below is silent
    std::string parameter;  // the name by which the game knows the level, if it does
    float fade = 1;         // what the game lets through for now, 0 to 1

    /// False when the group has no such parameter.
    bool setParameter(std::string_view name, float decibels);
    float gain() const;
};

}  // namespace engine
