#pragma once
#include "engine/core/Component.h"
#include "engine/input/ActionSet.h"

namespace engine {
class Camera;
class Label;
class WidgetInput;
class WidgetRect;
}  // namespace engine

namespace game {

struct GalleryActions : ActionSet {
    InputAction next{*this, "Next page", {Key::PageDown, Key::Tab, Control::rightBumper}};
    InputAction previous{*this, "Previous page", {Key::PageUp, Control::leftBumper}};
    InputAction submit{*this, "Choose", {Key::Return, Key::PadEnter, Control::action1}};
    InputAction cancel{*this, "Cancel", {Key::Escape, Control::action2}};
    InputAction left{*this, "Left", {Key::LeftArrow, Control::padLeft, Control::leftStickLeft}};
    InputAction right{*this, "Right", {Key::RightArrow, Control::padRight, Control::leftStickRight}};
    InputAction down{*this, "Down", {Key::DownArrow, Control::padDown, Control::leftStickDown}};
    InputAction up{*this, "Up", {Key::UpArrow, Control::padUp, Control::leftStickUp}};
    TwoAxisAction move{left, right, down, up};
    InputAction fire{*this, "Fire", {Key::Space}};
};

/// Shows what content there is, page by page. Each object below it is a page and gives it its title.
class GalleryPages : public Component {
public:
    Ref<WidgetInput> input;
    Ref<Label> title;
    Ref<WidgetRect> focus;  // a frame around the selected widget
    Ref<Camera> camera;
    Vector2 view{11.5f, 7.6f};  // what the camera shows at least of the plane of the pages

    GalleryActions actions;

    void start() override;
    void update() override;
    void lateUpdate() override;
    void next() { turn(1); }
    void previous() { turn(-1); }

private:
    void turn(int pages);
    void selectSomething();
    void fitWindow();

    int page_ = 0;
    Vector2 window_;
};

}  // namespace game
