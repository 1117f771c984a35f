/*
 * Shows one digit with its sound and shrinks it over timeIncrement. What follows is up to the
 * caller, whose callback runs when the tween ends.
 */
#include "screens/hud/CountdownDigit.h"

#include "foundation/AnimationHelper.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(CountdownDigit) {
    FIELD(scaler);
    FIELD(fullSizeScale);
    FIELD(timeIncrement);
    FIELD(countdownSoundEvent);
    FIELD(countdownCompleteSoundEvent);
}

void CountdownDigit::showDigit(const Ref<Label>& label, int digit, std::function<void()> next) {
    SoundController::playSoundEvent(countdownSoundEvent);
    label->text = std::to_string(digit);
    AnimationHelper::lerpMe(
        this, timeIncrement, AnimationHelper::curveWithType(AnimationCurveType::easeIn),
        [this](float value) {
            // With a fullSizeScale of 10 this goes from 10.1 down to 0.1; the maximum keeps a
            // value beyond 1.01 from turning the digit inside out.
            const float size = std::max(0.0f, 1.01f - value) * fullSizeScale;
            scaler->setLocalScale({size, size, size});
        },
        std::move(next));
}

}  // namespace game
