#pragma once
#include "engine/interface/Label.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// Base of the countdowns: a digit appears large and shrinks away.
class CountdownDigit : public Component {
public:
    Ref<SceneObject> scaler;
    float fullSizeScale = 10;
    float timeIncrement = 1;  // seconds for a digit
    SoundEventType countdownSoundEvent = SoundEventType::none, countdownCompleteSoundEvent = SoundEventType::none;

protected:
    void showDigit(const Ref<Label>& label, int digit, std::function<void()> next);
    /// As large as its text was written, while nobody counts.
    void standStill() { scaler->setLocalScale(Vector3::one); }
};

}  // namespace game
