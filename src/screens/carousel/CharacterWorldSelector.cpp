/*
 * Turns pointer events on one world name into calls on the list above it: a press takes hold of
 * the strip, a drag scrolls it, and a release or leaving the name lets go.
 */
#include "screens/carousel/CharacterWorldSelector.h"

#include "engine/interface/Canvas.h"
#include "foundation/debug/ZDebug.h"
#include "screens/carousel/CharacterWorldList.h"

namespace game {

COMPONENT(CharacterWorldSelector) { FIELD(characterPackID); }

CharacterWorldList& CharacterWorldSelector::findList() const { return *object().componentAbove<CharacterWorldList>(); }

void CharacterWorldSelector::pointerDown(const Pointer&) { findList().scrollActive(true); }
void CharacterWorldSelector::pointerExited(const Pointer&) { findList().scrollActive(false); }

void CharacterWorldSelector::pointerUp(const Pointer&) {
    findList().scrollActive(false);
    ZDebug::Log("DING!", object().name);
}

void CharacterWorldSelector::pointerDragged(const Pointer& pointer) {
    // Pointer motion is divided by the canvas scale to get canvas units: at a scale of 2, 10
    // becomes 5.
    findList().scrollBanner(pointer.motion.x / Canvas::rootOf(object())->scale());
}

}  // namespace game
