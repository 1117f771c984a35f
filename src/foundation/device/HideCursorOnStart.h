/*
 * Declares a component without fields that acts only in its start hook.
 */
#pragma once
#include "engine/core/Component.h"

namespace game {

class HideCursorOnStart : public Component {
public:
    void start() override;
};

}  // namespace game
