#pragma once
#include "engine/core/Component.h"

namespace Tessera {

class Rotater : public Component {
public:
    Vector3 axis{0, 1, 0};
    float rotSpeed = 1;  // degrees per second

    void update() override;
};

}  // namespace Tessera
