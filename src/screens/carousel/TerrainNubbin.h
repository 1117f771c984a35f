#pragma once
#include <string>

#include "engine/core/PerRun.h"
#include "foundation/AnimationHelper.h"

namespace game {

class VJFloaty;

/// The little island that stands for a world above the pilots. That of the selected pilot is larger, and bobs.
class TerrainNubbin : public Component {
public:
    std::string characterPackID;
    Ref<VJFloaty> floaty;
    float smallSize = 0.35f, bigSize = 0.65f;

    static inline PerRun<Ref<TerrainNubbin>> popped;

    void pop();
    void squish();

private:
    void resize(float size, AnimationCurveType curve, AnimationHelper::Completion completion);
    void bob(bool bobs);
};

}  // namespace game
