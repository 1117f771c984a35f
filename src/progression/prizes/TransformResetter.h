#pragma once
#include "engine/core/Component.h"

namespace game {

/// Goes back to where it began when it is told to.
class TransformResetter : public Component {
public:
    bool randomTweakage = true;  // only nearly, and turned anyhow, so that no two piles fall alike

    void created() override;
    void resetTransform();

private:
    Vector3 localPosition;
    Quaternion localRotation;
};

}  // namespace game
