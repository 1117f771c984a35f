#pragma once
#include <chrono>

#include "engine/interface/Label.h"
#include "store/TimeText.h"

namespace game {

/// The coin machine's play for a video: once in so many hours, and only where there is a video.
class PrizeButtons : public Component {
public:
    Ref<SceneObject> freePrize;  // the offer, with its button and its clock
    Ref<SceneObject> randomPrize, noDuplicatePrize;
    Ref<SceneObject> buttonFreePrize;
    Ref<Label> txtCountDown;

    void enabled() override { Refresh(); }
    void disabled() override { stopAll(); }
    void Refresh();

private:
    static std::chrono::seconds timeLeft();
};

}  // namespace game
