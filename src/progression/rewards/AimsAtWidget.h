#pragma once
#include "world/cameras/FrustrumFollowerAtADistance.h"

namespace game {

/// The target of a burst: it stays where a counter is on the screen, whatever the screen's shape.
class AimsAtWidget : public FrustrumFollowerAtADistance {
public:
    std::string panel;
    std::string widget;  // its path on that panel

    void update() override;

private:
    Ref<SceneObject> widget_;
};

}  // namespace game
