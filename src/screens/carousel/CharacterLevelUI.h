#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Curve.h"

namespace engine {
class Texture;
}

namespace game {

/// A pilot's level, as a row of stars.
class CharacterLevelUI : public Component {
public:
    std::vector<Ref<SceneObject>> levelIcons;  // each has an Image
    Curve scaleCurve;                          // the size of a star as it pops up
    Ref<Texture> emptyIcon, filledIcon;

    void fillIcons(int level);
    void popIcon(int index);
};

}  // namespace game
