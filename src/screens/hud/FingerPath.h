#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// One dot of a finger's trail.
class FingerPathDot : public Component {
public:
    /// Shows it, and lets it fade for so many seconds.
    void resetDot(float fadeTime);
};

/// The finger of a hint leaves a trail of fading dots.
class FingerPath : public Component {
public:
    float timeInterval = 0.5f;  // seconds from one to the next
    std::vector<Ref<FingerPathDot>> dots;

    void update() override;

private:
    void releaseDot();

    float thisTime = 0;
    std::size_t dotIndex = 0;
};

}  // namespace game
