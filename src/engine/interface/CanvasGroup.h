#pragma once
#include "engine/core/Component.h"

namespace engine {

/// Rules over its object and all widgets below.
class CanvasGroup : public Component {
public:
    float alpha = 1;             // of all, times their own
    bool interactable = true;    // without it nothing below can be selected or clicked
    bool catchesPointer = true;  // without it pointers go through to what is behind
};

}  // namespace engine
