#pragma once
#include <vector>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"

namespace game {

/// On the button of the achievements: a badge says how many rewards wait there, and the button blinks meanwhile.
class AchievementsButtonBlinker : public Component {
public:
    Ref<Image> theButtonImage;
    std::vector<Ref<Texture>> sprites;
    float fps = 3;
    Ref<SceneObject> badge;
    Ref<Label> badgeCount;

    void panelDidMoveIn();
    void panelDidMoveOut();

private:
    Routine blink();
};

}  // namespace game
