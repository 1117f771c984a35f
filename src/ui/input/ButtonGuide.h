#pragma once
#include "foundation/SingletonNode.h"
#include "ui/input/ButtonGuideSettings.h"
#include "ui/input/InputType.h"

namespace engine {
class Label;
}

namespace game {

/// The legend at the edge of the screen: what the buttons of keyboard or controller do here. Its CanvasGroup hides it
/// from those who point, and where the panel in focus has nothing to say.
class ButtonGuide : public SingletonNode<ButtonGuide> {
public:
    Ref<SceneObject> backParent, submitParent, yNavParent, xNavParent;
    Ref<SceneObject> rightStickIndicator;
    Ref<Label> backLabel, submitLabel, yNavLabel, xNavLabel;
    Color lightLabelColor = Color::white, darkLabelColor = Color::black;
    InputType defaultIcons = InputType::Keyboard;  // until a key or a controller is used

    void SetLabels(ButtonGuideLabel back, ButtonGuideLabel submit, ButtonGuideLabel yNav, ButtonGuideLabel xNav,
                   bool dark);

    void start() override;
    void lateUpdate() override;

private:
    void inputTypeChanged(InputType family);

    bool rightStickCurrentlyScrolls = false;
    InputType lastNonMouseInputType = InputType::Keyboard;
};

}  // namespace game
