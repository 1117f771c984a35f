#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// The pilot brings his own plane.
class ChangeShipSpecial : public Component {
public:
    std::string shipKey = "ship_western";

    void specialShouldStart();
    void specialShouldEnd();
};

}  // namespace game
