/*
 * Shows progress as a row of dots with a playhead, and animates it with ticking sounds. fill()
 * drives the rest: in each step it updates the caller's count, paints the dots and plays a tick if
 * the bar has moved. The dots are gathered at the first painting and kept, so gatherDots() must be
 * called again if the holder's children change.
 */
#include "progression/rewards/DotBar.h"

#include <algorithm>
#include <utility>

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(DotBar) {
    FIELD(playhead);
    FIELD(currentPointsLabel);
    FIELD(completedColor);
    FIELD(incompleteColor);
    FIELD(dotsHolder);
    FIELD(boxMoveTimeCurve);
}

void DotBar::gatherDots() {
    dots.clear();
    if (!dotsHolder || dotsHolder->children().empty()) return;
    // The ends are the first and last child, even if these have no image; the playhead runs
    // between them.
    leftDot = dotsHolder->children().front();
    rightDot = dotsHolder->children().back();
    for (const SceneObject* child : dotsHolder->children())
        if (const Ref<Image> dot = child->component<Image>()) dots.push_back(dot);
}

void DotBar::paintDots(float fraction) {
    if (dots.empty()) gatherDots();
    // A dot is filled once the fraction reaches its middle. With 10 dots and 0.5 this is 4.5, so
    // dots 0 to 4 are complete; 0 fills none and 1 fills all.
    const float reached = float(dots.size()) * fraction - 0.5f;
    for (std::size_t i = 0; i < dots.size(); ++i)
        dots[i]->color = reached < float(i) ? incompleteColor : completedColor;
    movePlayhead(fraction);
    if (currentPointsLabel) currentPointsLabel->text = labelText();
}

void DotBar::movePlayhead(float fraction) {
    if (!playhead || !leftDot) return;
    Vector3 place = playhead->position();
    place.x =
        AnimationHelper::lerpNoClamp(leftDot->position().x, rightDot->position().x, std::clamp(fraction, 0.0f, 1.0f));
    playhead->setPosition(place);
}

void DotBar::playTick(float fraction) {
    // Counts in thousandths, so 0.25 is tick 250. Frames that stay within the same thousandth make
    // no sound.
    const int tick = int(std::clamp(fraction, 0.0f, 1000.0f) * 1000);
    const Ref<SoundController> sounds = SoundController::instance();
    if (std::exchange(lastTick, tick) == tick || !sounds) return;
    sounds->playMysteryBoxTock(fraction);
    sounds->playMysteryBoxSecondTock(fraction);
}

// The count is held by reference until the animation ends, so the caller's variable must live that
// long.
void DotBar::fill(int& count, int end, int goal, int points, std::function<void()> done) {
    lastTick = 0;
    // The curve is read from 0 to 1 for 0 to 100 points; more points take no longer than 100.
    const float duration = boxMoveTimeCurve.at(std::clamp(float(points) / 100, 0.0f, 1.0f));
    const float from = fractionOf(count, goal), to = fractionOf(end, goal);
    AnimationHelper::lerpMe(
        this, duration,
        [=, this, &count, start = count](float value) {
            const float part = std::clamp(value, 0.0f, 1.0f);
            count = int(AnimationHelper::lerpNoClamp(float(start), float(end), part));
            const float reached = AnimationHelper::lerpNoClamp(from, to, part);
            paintDots(reached);
            playTick(reached);
        },
        [=, this, &count, done = std::move(done)] {
            // Sets the exact end, whatever the last step left after rounding down, before the
            // caller is told.
            count = end;
            paintDots(to);
            if (done) done();
        });
}

}  // namespace game
