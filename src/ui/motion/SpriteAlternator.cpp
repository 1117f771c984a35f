/*
 * Each frame picks one picture for the image: the second one while a watched control, key or menu
 * action is held, otherwise the one that the clock calls for. The clock follows the sequence if
 * that has a length, and else switches between the two pictures.
 */
#include "ui/motion/SpriteAlternator.h"

#include <algorithm>
#include <cmath>

#include "engine/input/Input.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

RECORD(SpriteSequenceElement) {
    FIELD(sprite);
    FIELD(duration);
}

COMPONENT(SpriteAlternator) {
    FIELD(secondSprite);
    FIELD(sequence);
    FIELD(period);
    FIELD(bias);
    FIELD(secondSpriteOnInputTypes);
    FIELD(secondSpriteOnNavUp);
    FIELD(secondSpriteOnNavDown);
    FIELD(secondSpriteOnNavLeft);
    FIELD(secondSpriteOnNavRight);
    FIELD(secondSpriteOnSubmit);
    FIELD(secondSpriteOnCancel);
    FIELD(secondSpriteOnKeys);
}

void SpriteAlternator::created() {
    image = object().component<Image>();
    if (image) firstSprite = image->picture;
    // Summed only here, so durations changed later do not count.
    for (const SpriteSequenceElement& each : sequence) totalSequenceLength += each.duration;
}

void SpriteAlternator::update() {
    if (image) image->picture = isPressed() ? secondSprite : spriteOfTheMoment();
}

void SpriteAlternator::disabled() {
    // Leaves the image as it was found, not stuck on a pressed picture.
    if (image) image->picture = firstSprite;
}

bool SpriteAlternator::isPressed() const {
    const Controller* controller = Input::activeController();
    const auto controlIsHeld = [&](Control each) { return controller && controller->control(each).isHeld(); };
    return std::ranges::any_of(secondSpriteOnInputTypes, controlIsHeld) ||
           std::ranges::any_of(secondSpriteOnKeys, [](Key each) { return Input::key(each).isHeld(); }) ||
           menuActionIsHeld();
}

bool SpriteAlternator::menuActionIsHeld() const {
    const auto held = [](bool counts, InputAction InputModuleActions::*action) {
        // The manager is only asked for when the action counts, and without one nothing is held.
        const Ref<ControllerSupportManager> controls = counts ? ControllerSupportManager::instance() : nullptr;
        return controls && (*controls->PlayerActions.*action).isHeld();
    };
    using Actions = InputModuleActions;
    return held(secondSpriteOnNavUp, &Actions::UINavigateUp) || held(secondSpriteOnNavDown, &Actions::UINavigateDown) ||
           held(secondSpriteOnNavLeft, &Actions::UINavigateLeft) ||
           held(secondSpriteOnNavRight, &Actions::UINavigateRight) || held(secondSpriteOnSubmit, &Actions::UISubmit) ||
           held(secondSpriteOnCancel, &Actions::UICancel);
}

Ref<Texture> SpriteAlternator::spriteOfTheMoment() const {
    if (period <= 0) return firstSprite;
    const double periods = Time::now / double(period);
    if (totalSequenceLength > 0) {
        // With durations 1 and 2 and a period of 0.5 s, 1.25 s is 2.5 periods: less 1 leaves 1.5,
        // less 2 leaves -0.5, so the second element shows.
        double time = std::fmod(periods, double(totalSequenceLength));
        for (const SpriteSequenceElement& each : sequence) {
            time -= double(each.duration);
            if (time <= 0) return each.sprite;
        }
        // Reached only if rounding leaves a small rest after the last element.
        return sequence.back().sprite;
    }
    // A bias of 0.25 with a period of 2 s shows the first picture for 0.5 s and the second for 1.5
    // s.
    return bias == 0 || std::fmod(periods, 1.0) < double(bias) ? firstSprite : secondSprite;
}

}  // namespace game
