#pragma once
#include "engine/draw/effects/Gradient.h"
#include "engine/interface/Image.h"

namespace game {

/// Shows how much is left of the boss, and flashes when he heals.
class BossHealthBanner : public Component {
public:
    Ref<Image> thermometer;
    Color normalColor = Color::white;
    Gradient healFlashGradient;
    float healFlashTime = 0.5f;  // seconds

    void panelWillMoveIn();
    void panelWillMoveOut();

private:
    void updateHealthBar(float fraction);
    void hideBanner() { object().sendUp("movePanelOut"); }
};

}  // namespace game
