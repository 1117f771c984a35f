#pragma once
#include <optional>

#include "engine/core/Component.h"

namespace game {

/// An ornament that has another place, size and side each time that its panel comes.
class SetUiToRandomPosition : public Component {
public:
    void panelWillMoveIn();

private:
    std::optional<Vector3> nextPosition_;
    Vector3 firstScale_;
};

}  // namespace game
