#pragma once
#include "engine/core/Component.h"

namespace game {

/// Puts a banner into a row of the screen: 0 is in the middle, 1 above it.
class BannerSlot : public Component {
public:
    Ref<SceneObject> banner;
    float slotHeight = 110, bannerHeight = 120;
    float yOffset = 0;
    float slot = 0;
    int topBottomPadding = 10;

    void setBannerSlot(float theSlot);
};

}  // namespace game
