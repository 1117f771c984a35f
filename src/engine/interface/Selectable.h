#pragma once
#include "engine/draw/Texture.h"
#include "engine/interface/Graphic.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {

/// Base of widgets that the player can select and use, with pointer, keys or controller. It shows what state it is in
/// by the colour and the picture of a graphic.
class Selectable : public Component,
                   public PointerDownHandler,
                   public PointerUpHandler,
                   public PointerEnterHandler,
                   public PointerExitHandler,
                   public MoveHandler {
public:
    bool interactable = true;
    Ref<Graphic> graphic;  // that shows the state; none is the one on this object

    Color normalColor = Color::white, highlightedColor = Color::white, pressedColor{0.8f, 0.8f, 0.8f, 1},
          disabledColor{0.8f, 0.8f, 0.8f, 0.5f};  // in place of the graphic's own, which the others tint
    /// None keeps the usual one. Highlighted is what the pointer is over or what is selected.
    Ref<Texture> highlightedPicture, pressedPicture, selectedPicture, disabledPicture;

    // Where the focus goes from here; none keeps it.
    Ref<Selectable> left, up, right, down;
    Ref<Selectable> link(MoveDirection direction) const;

    /// Whether the player can use it: it is interactable, and so are the groups above it.
    bool isInteractable() const;
    /// Interactable, and its object is active.
    bool isUsable() const { return isActive() && isInteractable(); }
    bool isSelected() const;
    void select();

    /// In each frame before it is painted.
    virtual void showState(bool groupsAllow);

    void disabled() override;
    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerEntered(const Pointer& pointer) override;
    void pointerExited(const Pointer& pointer) override;
    /// Selects the next one that way that can be used.
    void moved(MoveDirection direction) override;

protected:
    bool isPressed() const { return isPressed_; }

private:
    bool isPressed_ = false, isUnderPointer_ = false;
};

}  // namespace engine
