#pragma once
#include "engine/core/Component.h"

namespace game {

/// Sees to it that a bat does not begin its life unseen.
class InvisibleBatMonitor : public Component {
public:
    Ref<SceneObject> batGeo;

    void start() override;
};

}  // namespace game
