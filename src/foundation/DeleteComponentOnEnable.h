#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Takes other components away each time it is switched on.
class DeleteComponentOnEnable : public Component {
public:
    std::vector<Ref<Component>> theComponents;
    bool imediate = false;  // else at the end of the frame

    void enabled() override;
};

}  // namespace game
