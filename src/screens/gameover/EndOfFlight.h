#pragma once
#include "engine/core/Component.h"

namespace engine {
class Camera;
class CanvasGroup;
class Graphic;
}  // namespace engine

namespace game {

class PanelMover;

/// The veil between the landscape and all that is told at the end of a flight. It comes with the first card and stays
/// until the plane flies again. Gifts and confetti are before it. Where there is nothing to press, a tap hurries the
/// show.
class EndOfFlight : public Component {
public:
    Ref<PanelMover> backdrop;  // the panel with which screens ask for the veil
    Ref<Camera> theCamera;
    Ref<Graphic> veil;
    Ref<CanvasGroup> cockpit;  // lies before the veil, and gives way to it
    float fadeTime = 0.25f;    // seconds
    float lingers = 0.5f;      // seconds, from one screen to the next
    float haste = 5;           // times as fast

    void start() override;
    void update() override;
    void disabled() override { hurry(false); }

private:
    bool isOver() const;
    void dim();
    void hurry(bool on);

    float fullAlpha_ = 1, part_ = 0;
    double lastAsked_ = -1, heedsFrom_ = 0;
    bool hurries_ = false;
};

}  // namespace game
