#pragma once
#include <vector>

#include "engine/interface/Image.h"

namespace game {

/// Base of buttons that show their pictures in turn while their panel is in.
class ButtonBlinker : public Component {
public:
    Ref<Image> theButtonImage;
    std::vector<Ref<Texture>> sprites;
    float fps = 3;  // pictures a second; at 0 the first one stays

    void panelDidMoveIn();
    void panelDidMoveOut() { stopAll(); }
    void disabled() override { stopAll(); }

protected:
    virtual float firstDelay() const { return 0; }
    /// The first picture shows for as long as this holds.
    virtual bool keepsStill() const { return false; }

private:
    Routine blink();
};

/// Draws the eye of a player who hesitates.
class DelayedButtonBlinker : public ButtonBlinker {
public:
    float delayTillFirstBlink = 5;  // seconds

private:
    float firstDelay() const override { return delayTillFirstBlink; }
};

/// Keeps still under keys and controllers, where it would be taken for the focus.
class EarnCoinsButtonBlinker : public ButtonBlinker {
    bool keepsStill() const override;
};

/// Leaves the blinking to the offer of coins while that shows.
class BonusRoundButtonBlinker : public ButtonBlinker {
    bool keepsStill() const override;
};

}  // namespace game
