#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class FlockingAgent;

/// What is seen of a member of a flock: it rides on the smoothed position and looks where it goes, its top towards z.
class FlockingSeeker : public Component {
public:
    Ref<SceneObject> seekTarget;  // has the agent, unless that is named
    Ref<FlockingAgent> agent;

    void start() override;
    void update() override;
};

}  // namespace Tessera
