#pragma once
#include <cstdint>
#include <string>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace engine {
class Button;
}

namespace game {

class PanelMover;

/// Marks the button that leads back: a controller's cancel button clicks it, and so does the back key of a phone.
class BackButton : public Component {
public:
    bool dontOverrideNav = false;  // it is one button among others, and keeps the links that content gives it

    /// One press goes back one step, however many buttons hear it.
    static bool hasActedInThisFrame() { return *lastBackNavFrame == Time::frame; }
    static void markFrame() { lastBackNavFrame = Time::frame; }

    Ref<PanelMover> panel();
    Ref<Button> button();
    std::string panelName();
    /// The button shows, and its panel is not leaving.
    bool isAvailable() const { return buttonAvailable && isActive(); }

    void panelWillMoveIn();
    void panelWillMoveOut() { buttonAvailable = false; }
    void update() override;

private:
    static inline PerRun<std::int64_t> lastBackNavFrame{-1};

    bool lookedForPanel = false;
    Ref<PanelMover> _panel;
    Ref<Button> _button;
    bool buttonAvailable = false;
};

}  // namespace game
