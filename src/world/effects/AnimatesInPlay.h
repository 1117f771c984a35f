#pragma once
#include "engine/core/Component.h"

namespace engine {
class Animation;
}

namespace game {

/// What the Animation beside it moves stands still in a pause.
class AnimatesInPlay : public Component {
public:
    void created() override;
    void update() override;

private:
    Ref<Animation> animation_;
};

}  // namespace game
