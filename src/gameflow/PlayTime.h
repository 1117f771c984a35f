#pragma once
#include <functional>

#include "engine/core/Component.h"

namespace game {

// The engine's clock runs on in a pause, since the menus live by it. What flies goes by this one, which stands still:
// its turns, its shots, and whatever becomes dangerous or ends after a while.

/// Seconds since the start.
double playTime();
bool playStandsStill();
/// A wait of at least one frame.
Routine secondsOfPlay(float time);
/// Up to a thousandth of a second is now.
RoutineHandle afterPlay(Component& host, float time, std::function<void()> step);
/// Calls the action in each frame of play with the part of the time that has passed; in the end with 1.
RoutineHandle changeInPlay(Component& host, float time, std::function<void(float)> action,
                           std::function<void()> completion = {});

/// Nothing harms the plane for so many seconds after somebody takes it over in the midst of a flight: he finds his
/// finger first.
constexpr float kTimeToTakeOver = 4.5f;

/// The game calls it in each frame of a pause.
void countPause();

}  // namespace game
