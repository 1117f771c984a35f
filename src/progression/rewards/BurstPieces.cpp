/*
 * Keeps a stock of pieces, decides how many an amount deserves, and sends them off over two
 * frames. make() has to come before launch(), which never uses more than the stock holds.
 */
#include "progression/rewards/BurstPieces.h"

#include <algorithm>

#include "engine/core/World.h"
#include "foundation/AnimationHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "progression/rewards/FreeGiftCoin.h"

namespace game {

void BurstPieces::make(const SceneObject& blueprint, SceneObject& parent, int count) {
    parent.setActive(false);
    // Adds only what is lacking, so a second call with the same count makes nothing new.
    while (int(pieces_.size()) < count) {
        SceneObject& piece = instantiate(blueprint, &parent);
        pieces_.push_back(piece.component<FreeGiftCoin>());
    }
    reset();
}

void BurstPieces::reset() {
    for (const Ref<FreeGiftCoin>& piece : pieces_) piece->reset();
}

int BurstPieces::countFor(int amount) const {
    return int(MathfExtensions::MapClamped(float(amount), 1, 250, 5, float(pieces_.size())));
}

void BurstPieces::launch(Component& host, int count, std::function<void(FreeGiftCoin&)> explode) {
    const auto end = std::size_t(std::clamp(count, 0, int(pieces_.size())));
    // Of 27 pieces, 0 to 12 start now and 13 to 26 in the next frame. The second half reads
    // pieces_ through this object, which must still exist then.
    for (std::size_t i = 0; i < end / 2; ++i) explode(*pieces_[i]);
    AnimationHelper::playOnNextFrame(&host, [this, end, explode = std::move(explode)] {
        for (std::size_t i = end / 2; i < end; ++i) explode(*pieces_[i]);
    });
}

int BurstPieces::flying() const {
    return int(std::ranges::count_if(pieces_, [](const Ref<FreeGiftCoin>& piece) { return piece->isActive(); }));
}

}  // namespace game
