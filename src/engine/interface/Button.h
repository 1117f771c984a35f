#pragma once
#include "engine/core/Calls.h"
#include "engine/interface/Selectable.h"

namespace engine {

/// Does what content or code has bound to its clicks.
class Button : public Selectable, public PointerClickHandler, public SubmitHandler {
public:
    CallList clicks;

    /// As if the player had clicked it, whatever its state.
    void click() { clicks(); }

    void pointerClicked(const Pointer& pointer) override;
    void submitted() override;
};

}  // namespace engine
