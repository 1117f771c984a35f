#pragma once
#include <optional>
#include <string>

#include "engine/interface/CanvasGroup.h"

namespace game {

/// When "=" is let go, saves the screen to the desktop, at a multiple of its size.
class BigScreenshot : public Component {
public:
    int rezMultiplier = 1;
    bool hideUI = false;
    Ref<CanvasGroup> uiCanvas;
    std::string screenshotName = "skies";
    std::string setting;  // the key works only while this setting says yes; empty for always

    void update() override;

private:
    void resetAA();

    int aa = 2;
    std::optional<int> oldAA;  // while a picture is being taken
};

}  // namespace game
