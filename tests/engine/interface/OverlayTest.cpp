/*
 * Checks the overlay's controls together with the game's own widgets. Panel draws a box, a button
 * and a text field anew in its update, while a game button fills the screen below. Touches and
 * keys are fed to Input, and the frames after them let both sides react, so the counters show who
 * got a click.
 */
#include "engine/interface/Overlay.h"

#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Stage.h"
#include "engine/interface/WidgetInput.h"

namespace engine {
namespace {

/// A developer's panel in the upper left corner, above a button of the game that fills the screen.
class Panel : public Component {
public:
    std::string address = "é";
    int presses = 0, gameClicks = 0;
    void clickGame() { ++gameClicks; }
    void update() override {
        OverlayColumn column({20, 20, 200, 100}, 30);
        Overlay::box(column.next(), "Server");
        presses += Overlay::button(column.next(), "Reconnect");
        Overlay::textField(column.next(), address);
    }
};
// Registered so that the game button's clicks field can call it by name.
COMPONENT(Panel) { MESSAGE(clickGame); }

TEST(Overlay, ItsControlsWorkAndKeepPointersFromTheGame) {
    Stage stage;
    stage.add<WidgetInput>();
    Panel* panel = stage.add<Panel>();
    stage.build(
        "object Game\n    WidgetRect\n        extraSize 400 200\n    Image\n    Button\n        clicks /Panel "
        "clickGame");
    const auto click = [&](Vector2 fromTop) {
        // Overlay places count from the top and touches from the bottom of the 400 pixel high
        // screen, so 65 becomes 335.
        const Vector2 place{fromTop.x, 400 - fromTop.y};
        Input::feed(Touched{1, TouchPhase::began, place});
        stage.frames();
        Input::feed(Touched{1, TouchPhase::ended, place});
        stage.frames();
    };
    stage.frames();
    click({30, 65});
    EXPECT_EQ(panel->presses, 1);
    EXPECT_EQ(panel->gameClicks, 0);
    // Right of the panel, which ends at 220, so the game button gets this one.
    click({500, 65});
    EXPECT_EQ(panel->presses, 1);
    EXPECT_EQ(panel->gameClicks, 1);

    // No field has been clicked yet, so this text must not turn up in the address.
    Input::feed(TextTyped{"lost"});
    stage.frames();
    click({30, 100});
    Input::feed(TextTyped{"10.0"});
    stage.frames();
    EXPECT_EQ(panel->address, "é10.0");
    // The address is five characters but six bytes, as é takes two in UTF-8. Five presses empty it
    // only if each removes a whole character.
    for (int i = 0; i < 5; ++i) {
        Input::feed(KeyMoved{Key::Backspace, true});
        Input::feed(KeyMoved{Key::Backspace, false});
        stage.frames();
    }
    EXPECT_EQ(panel->address, "");
}

}  // namespace
}  // namespace engine
