#pragma once
#include "engine/core/Component.h"

namespace game {

/// One arrangement for narrow screens, another for all others.
class AspectRatioContentSwapper : public Component {
public:
    Ref<SceneObject> contentFor9by16, contentFor3by4;

    void panelWillMoveIn();
};

}  // namespace game
