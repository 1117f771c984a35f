#pragma once
#include <functional>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class FreeGiftCoin;

/// The pieces of one kind of burst. They are made once and used again by every burst.
class BurstPieces {
public:
    void make(const SceneObject& blueprint, SceneObject& parent, int count);
    void reset();
    /// From 5 for an amount of 1 to all of them for 250 and more.
    int countFor(int amount) const;
    /// Half of them now and the rest in the next frame of `host`, so that no one frame has all the work.
    void launch(Component& host, int count, std::function<void(FreeGiftCoin&)> explode);
    int flying() const;

private:
    std::vector<Ref<FreeGiftCoin>> pieces_;
};

}  // namespace game
