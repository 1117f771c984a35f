#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace Tessera {

/// Lets another object, and those of the same names below it, make all the moves of its own.
class ApplyReferenceAnimation : public Component {
public:
    struct Pair {
        Ref<SceneObject> source, target;

        void copy() const;
    };

    Ref<SceneObject> target;
    bool recursive = true;

    std::vector<Pair> pairs;

    void start() override;
    void lateUpdate() override;
    /// A child without a namesake is left out, with all that is below it.
    void AddChildren(const SceneObject& sourceParent, const SceneObject& targetParent);
};

}  // namespace Tessera
