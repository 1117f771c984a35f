/*
 * Keeps two flags from pointer events, pressed and under the pointer, and turns them into a tint
 * and a picture when a frame asks for the state. The selection itself lives in WidgetEvents, so
 * selecting one widget replaces the one before. Moving the focus follows the links from widget to
 * widget and passes over those that cannot be used.
 */
#include "engine/interface/Selectable.h"

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"

namespace engine {

COMPONENT(Selectable) {
    FIELD(interactable);
    FIELD(graphic);
    FIELD(normalColor);
    FIELD(highlightedColor);
    FIELD(pressedColor);
    FIELD(disabledColor);
    FIELD(highlightedPicture);
    FIELD(pressedPicture);
    FIELD(selectedPicture);
    FIELD(disabledPicture);
    FIELD(left);
    FIELD(up);
    FIELD(right);
    FIELD(down);
    MESSAGE(select);
}

Ref<Selectable> Selectable::link(MoveDirection direction) const {
    switch (direction) {
        case MoveDirection::left:
            return left;
        case MoveDirection::up:
            return up;
        case MoveDirection::right:
            return right;
        case MoveDirection::down:
            return down;
        case MoveDirection::none:
            break;
    }
    return nullptr;
}

// The walk starts at the widget's own object, so a group there counts as well as those above it.
bool Selectable::isInteractable() const {
    if (!interactable) return false;
    for (const SceneObject* each = &object(); each; each = each->parent())
        if (const Ref<CanvasGroup> group = each->component<CanvasGroup>(); group && !group->interactable) return false;
    return true;
}

bool Selectable::isSelected() const { return WidgetEvents::selected() == &object(); }
void Selectable::select() { WidgetEvents::select(&object()); }

/// What has to tint a colour to become another. Its alpha is only weakened: it may be fading.
static Color tintTowards(const Color& wanted, const Color& own) {
    // Tints multiply: 0.8 wanted over an own 0.5 gives 1.6. A channel that is 0 stays 0 under any
    // tint, so it gets 1 instead of a division by zero.
    const auto part = [](float to, float from) { return from > 0 ? to / from : 1; };
    return {part(wanted.r, own.r), part(wanted.g, own.g), part(wanted.b, own.b), wanted.a};
}

void Selectable::showState(bool groupsAllow) {
    const Ref<Graphic> shown = graphic ? graphic : object().component<Graphic>();
    if (!shown) return;
    Color color = normalColor;
    Ref<Texture> picture;
    // The first case that fits wins: disabled, pressed, selected, under the pointer. The answer of
    // the groups comes from the caller, so they are not walked again here.
    if (!interactable || !groupsAllow) {
        color = tintTowards(disabledColor, shown->color), picture = disabledPicture;
    } else if (isPressed_) {
        color = pressedColor, picture = pressedPicture;
    } else if (isSelected()) {
        color = highlightedColor, picture = selectedPicture ? selectedPicture : highlightedPicture;
    } else if (isUnderPointer_) {
        color = highlightedColor, picture = highlightedPicture;
    }
    shown->tint = color;
    // With no state picture at all, the replacement is left alone. Otherwise a state without a
    // picture clears it.
    if (highlightedPicture || pressedPicture || selectedPicture || disabledPicture)
        if (auto* image = dynamic_cast<Image*>(shown.get())) image->replacement = picture;
}

// An inactive component hears no pointer events, so a release or an exit in the meantime would be
// missed and the flags would stay set.
void Selectable::disabled() { isPressed_ = isUnderPointer_ = false; }

void Selectable::pointerDown(const Pointer&) {
    if (!isInteractable()) return;
    isPressed_ = true;
    select();
}

void Selectable::pointerUp(const Pointer&) { isPressed_ = false; }
void Selectable::pointerEntered(const Pointer&) { isUnderPointer_ = true; }
void Selectable::pointerExited(const Pointer&) { isUnderPointer_ = false; }

void Selectable::moved(MoveDirection direction) {
    constexpr int kFarEnough = 20;  // links may lead round in a circle
    Ref<Selectable> next = link(direction);
    // Follows up to 20 further links in the same direction. The check below is still needed, as
    // the search may also end at the limit, and then the selection stays.
    for (int i = 0; i < kFarEnough && next && !next->isUsable(); ++i) next = next->link(direction);
    if (next && next->isUsable()) next->select();
}

}  // namespace engine
