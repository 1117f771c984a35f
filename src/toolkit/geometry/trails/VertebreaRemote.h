#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Takes the bone of its own name out of another body and carries it along from then on.
class VertebreaRemote : public Component {
public:
    Ref<SceneObject> target;

    void start() override;
    void update() override;

private:
    Ref<SceneObject> bone;
    bool retarget = false;  // the bone has been taken
};

}  // namespace Tessera
