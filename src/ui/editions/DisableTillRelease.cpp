/*
 * Compares the major release version of the build with the release a component waits for, and
 * switches new and old objects to opposite states. Both components ask isReleased when their panel
 * is about to move in, one for a single pair of objects and the other for two lists.
 */
#include "ui/editions/DisableTillRelease.h"

#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "foundation/extensions/MathfExtensions.h"
#include "foundation/extensions/ShowAll.h"

namespace game {

COMPONENT(ReleaseGate) {
    FIELD(featureToReleaseInKey);
    FIELD(releaseToCheckFor);
    HEARS_WHILE_HIDDEN();
}

COMPONENT(DisableTillRelease) {
    BASE(ReleaseGate);
    FIELD(objectToDisable);
    FIELD(fallbackObject);
    MESSAGE(panelWillMoveIn);
}

COMPONENT(DisableObjectsTillRelease) {
    BASE(ReleaseGate);
    FIELD(objectToDisable);
    FIELD(fallbackObject);
    MESSAGE(panelWillMoveIn);
}

COMPONENT(DisableUntilAppVersion) { FIELD(combinedVersionNumberToShow); }

bool ReleaseGate::isReleased() {
    // A key overrides the field and overwrites it at each call, so a changed setting takes effect
    // the next time the panel arrives.
    if (!featureToReleaseInKey.empty()) releaseToCheckFor = EnvironmentController::stringForKey(featureToReleaseInKey);
    const auto release = MathfExtensions::tryParseFloat(releaseToCheckFor);
    if (!release) engine::log::error(object().path() + " waits for \"" + releaseToCheckFor + "\", which is no release");
    // Equal counts as released: 2.0 passes for "2.0". An unreadable release gives false, which
    // leaves the fallback showing.
    return release && MathfExtensions::parseFloat(ConfigurationController::majorReleaseVersion()) >= *release;
}

void DisableTillRelease::panelWillMoveIn() {
    // The answer is kept for shouldBeActivated, while objectThatStaysActive works it out afresh.
    wasReleased_ = isReleased();
    if (objectToDisable) objectToDisable->setActive(wasReleased_);
    if (fallbackObject) fallbackObject->setActive(!wasReleased_);
}

void DisableObjectsTillRelease::setNewObjects(bool shown) { showAll(objectToDisable, shown); }

void DisableObjectsTillRelease::setOldObjects(bool shown) { showAll(fallbackObject, shown); }

void DisableObjectsTillRelease::panelWillMoveIn() {
    const bool released = isReleased();
    setNewObjects(released);
    setOldObjects(!released);
}

}  // namespace game
