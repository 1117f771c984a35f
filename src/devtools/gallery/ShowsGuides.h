#pragma once
#include "engine/core/Component.h"

namespace game {

/// Shows the guide shapes while its page is open, also outside the editor.
class ShowsGuides : public Component {
public:
    Ref<SceneObject> selected;

    void update() override;
    void disabled() override;
};

}  // namespace game
