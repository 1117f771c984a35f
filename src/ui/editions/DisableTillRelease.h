#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Base of what waits for a release. Releases compare as decimal numbers, so 2.10 comes before 2.9.
class ReleaseGate : public Component {
public:
    std::string featureToReleaseInKey;  // a setting that names the release, in place of the next
    std::string releaseToCheckFor = "2.0";

protected:
    /// No, and an error, when the release is no number.
    bool isReleased();
};

/// Shows an object from a release on, and perhaps another until then.
class DisableTillRelease : public ReleaseGate {
public:
    Ref<SceneObject> objectToDisable, fallbackObject;

    /// As it was when the panel last arrived.
    bool shouldBeActivated() const { return wasReleased_; }
    Ref<SceneObject> objectThatStaysActive() { return isReleased() ? objectToDisable : fallbackObject; }
    void panelWillMoveIn();

private:
    bool wasReleased_ = false;
};

/// Does so with several objects at once.
class DisableObjectsTillRelease : public ReleaseGate {
public:
    std::vector<Ref<SceneObject>> objectToDisable, fallbackObject;

    void setNewObjects(bool shown);
    void setOldObjects(bool shown);
    void panelWillMoveIn();
};

/// A note in the content; it does nothing.
class DisableUntilAppVersion : public Component {
public:
    int combinedVersionNumberToShow = 0;
};

}  // namespace game
