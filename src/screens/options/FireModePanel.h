#pragma once
#include "foundation/SingletonNode.h"
#include "ui/input/IVariableDefaultSelectable.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

/// What holding the fire button does: fire the guns, or rest them and charge the missiles.
class FireModePanel : public SingletonNode<FireModePanel>, public IVariableDefaultSelectable {
public:
    static inline PerRun<bool> isShowing;

    Ref<Selectable> bulletsButton, missilesButton;
    Ref<Image> bulletsIcon, missilesIcon;
    Ref<Label> modeNameLabel, description;

    Ref<Selectable> defaultSelectable() override;
    void panelWillMoveIn();
    void panelWillMoveOut() { isShowing = false; }

    void SetDetails();
    void SelectNewMode(bool chargeMissiles);
    void showFireModeOptions();
    void hideFireModeOptions();
};

}  // namespace game
