#pragma once
#include <string>

#include "engine/core/Component.h"
#include "engine/core/Curve.h"

namespace game {

/// Now and then lets a small copy of the last photo jump up from below, once its panel is in.
class ShareThumbnailAnimator : public Component {
public:
    float yOffset = 300;  // how far below it waits
    Ref<SceneObject> movementTarget;
    std::string showmeLootTable = "gameover_offers_show_share_thumbnail";
    float angleExtent = 8;  // degrees to either side
    Curve bounceCurve;

    void panelWillMoveIn();
    void panelDidMoveIn();

private:
    RoutineHandle jump_;
};

}  // namespace game
