#pragma once
#include <map>
#include <string>

#include "engine/core/PerRun.h"
#include "engine/draw/Texture.h"

namespace game {

/// Still pictures of pilots and boosts, for the rows of lists. Taking one ends whatever the head display was showing.
class ItemIconCache {
public:
    /// `size` by `size` pixels. With `store` the picture is kept for the next who asks.
    static Ref<Texture> IconForItem(const std::string& itemID, bool isSlotItem, bool store, bool forceNew, int size);

private:
    static inline PerRun<std::map<std::string, Ref<Texture>>> icons;
};

}  // namespace game
