#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// A hint that shows for a moment, every few flights, until the player has used what it points at.
class ToolTip : public Component {
public:
    Ref<SceneObject> toolTipImage;
    float versionToAppearIn = 0;  // the last release that shows it
    bool dontCheckVersion = false;
    int roundsToPlayBetweenShowing = 3;
    float secondsToShow = 3;
    std::string keyToSaveWhenPressed;

    void panelWillMoveIn();
    /// For the button that it points at.
    void buttonPressed();

private:
    bool mayShow() const;
    void showToolTip();
    void incrementRoundsPlayed() { ++roundsPlayed; }
    std::string pressedKey() const { return keyToSaveWhenPressed + "ButtonHasBeenPressed"; }

    bool showedOnBoot = false;
    int roundsPlayed = 0;
};

}  // namespace game
