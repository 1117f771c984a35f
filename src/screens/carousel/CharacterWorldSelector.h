#pragma once
#include <string>

#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

class CharacterWorldList;

/// One name on the strip of worlds, by which the strip can be dragged.
class CharacterWorldSelector : public Component,
                               public PointerDownHandler,
                               public PointerUpHandler,
                               public PointerDragHandler,
                               public PointerExitHandler {
public:
    std::string characterPackID;

    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void pointerExited(const Pointer& pointer) override;

private:
    CharacterWorldList& findList() const;
};

}  // namespace game
