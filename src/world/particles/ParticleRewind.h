#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Lets an effect play for a while and then run backwards to its beginning.
class ParticleRewind : public Component {
public:
    float rewindTime = 1;  // seconds each way
    Ref<ParticleSystem> myParticleSystem;

    void start() override;
    void update() override;
    void disabled() override;

private:
    Routine thereAndBack();

    float playbackTime = 0;
    bool isUnderWay_ = false;
};

}  // namespace game
