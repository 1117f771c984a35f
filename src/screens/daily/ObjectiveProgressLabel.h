#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Says how far a daily mission had come when the plane went down; the objective may be gone by the time it is seen.
class ObjectiveProgressLabel : public Component {
public:
    Ref<Label> label;

    void created() override;

private:
    void grabObjective();
};

}  // namespace game
