#pragma once
#include <functional>

#include "engine/core/Component.h"
#include "engine/draw/RenderTexture.h"

namespace game {

/// The burst of coins or tickets that the player sees when he wins some.
class BonusCoinExploder : public Component {
public:
    Ref<RenderTexture> displayTexture;  // shows the burst
    int lastXPAmount = 0;

    /// `completion` is called when the burst is over.
    void explodeTickets(int amount, const std::function<void()>& completion = {});
};

}  // namespace game
