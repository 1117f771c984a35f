#pragma once
#include "engine/core/Component.h"

namespace engine {
class Animation;
class AnimationClip;
}  // namespace engine

namespace game {

/// Moves in another way each time it appears.
class AnimationSwapper : public Component {
public:
    std::vector<Ref<AnimationClip>> AnimationsToPlay;
    Ref<Animation> myAnimation;

    void enabled() override;
};

}  // namespace game
