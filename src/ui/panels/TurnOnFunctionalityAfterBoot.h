#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Tells what must wait for the start of the game that it may begin.
class TurnOnFunctionalityAfterBoot : public Component {
public:
    std::vector<Ref<SceneObject>> objectsToSendMessageTo;

    void bootstrap();
};

}  // namespace game
