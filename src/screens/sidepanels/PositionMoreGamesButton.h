#pragma once
#include "engine/core/Component.h"

namespace game {

/// Only desktop builds have a button to quit. Elsewhere the one below it moves up into its place.
class PositionMoreGamesButton : public Component {
public:
    Ref<SceneObject> secondRow, firstRow;

    void panelWillMoveIn();
};

}  // namespace game
