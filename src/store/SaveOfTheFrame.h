#pragma once
#include <cstdint>
#include <functional>

#include "engine/core/Time.h"
#include "engine/core/World.h"

namespace game {

/// Holds the save back until the frame is over. What a purchase takes and brings, and all parts of a gift, are then on
/// the disk together, or none of them is: a game can be killed between any two saves.
class SaveOfTheFrame : public System {
public:
    /// Between two frames it happens at once, as nobody knows whether another one follows.
    void write(std::function<void()> save);
    void forget() { save_ = nullptr; }

    void frameEnds() override;
    void sceneEnds() override { writeNow(); }

private:
    void writeNow();

    std::function<void()> save_;
    std::int64_t lastEnded_ = Time::frame;
};

}  // namespace game
