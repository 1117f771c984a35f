/*
 * Picks a random sticker as the panel comes in, shows it and starts its flip-book.
 */
#include "screens/sidepanels/MiniStickers.h"

#include "engine/core/Random.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(MiniStickers) {
    FIELD(stickers);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
}

void MiniStickers::panelWillMoveIn() {
    if (stickers.empty()) return;
    SceneObject& sticker = *stickers[std::size_t(Random::range(0, int(stickers.size())))];
    sticker.setActive(true);
    sticker.component<ModelSwapAnimation>()->startAnimation();
}

// The chosen sticker is not remembered, so all are hidden, and the next visit begins with none
// showing.
void MiniStickers::panelWillMoveOut() {
    for (const Ref<SceneObject>& sticker : stickers) sticker->setActive(false);
}

}  // namespace game
