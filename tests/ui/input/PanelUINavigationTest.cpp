/*
 * Drives the focus of panels with fed keys and mouse moves, and reads the result from the current
 * PanelUINavigation and from WidgetEvents::selected(). Panels are written as text, built into the
 * scene and parked; a test unparks those that shall compete for the focus, and a higher index
 * stands further in front. Most checks go through selectedAfter, which presses and lets go of a
 * key and gives the name of what is selected then.
 */
#include "ui/input/PanelUINavigation.h"

#include "TestScene.h"
#include "config/ConfigurationController.h"
#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/NotificationServer.h"
#include "ui/editions/SetButtonNavigationInKioMode.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/NavigationMarks.h"
#include "ui/panels/PanelMover.h"

namespace game {

class PanelUINavigationTest : public testing::Test {
protected:
    PanelUINavigationTest() {
        scene.add<AnimationHelper>();
        scene.add<ControllerSupportManager>();
    }
    /// Parked, with a column of buttons named by their numbers.
    PanelMover& panel(int index, int buttons, SceneObject* parent = nullptr) {
        // Each button becomes a child of the panel, so componentsBelow gives them in the order of
        // their numbers, and b0 is the default unless a test sets another.
        std::string text = "object Panel\n    WidgetRect\n    PanelMover\n    PanelUINavigation\n";
        text += "        defaultSelectable b0\n    LinkedInOrder\n";
        for (int i = 0; i < buttons; ++i) text += "    object b" + std::to_string(i) + "\n        Button\n";
        SceneObject& made = *scene.build(text);
        made.setParent(parent ? parent : screen);
        PanelMover& mover = *made.component<PanelMover>();
        mover.index = index;
        mover.bootstrap();
        return mover;
    }
    static int indexInFocus() { return PanelUINavigation::current()->object().component<PanelMover>()->index; }
    std::string selectedAfter(Key key) {
        // A whole press takes ten frames, five with the key down and five after it is up, so the
        // next call counts as a new press.
        for (const bool down : {true, false}) {
            Input::feed(KeyMoved{key, down});
            scene.frames(5);
        }
        return WidgetEvents::selected() ? WidgetEvents::selected()->name : "";
    }

    // Must stay above screen: members are made in this order, and screen is built by the scene.
    TestScene scene;
    SceneObject* screen = scene.build("object Screen\n    Canvas\n");
};

TEST_F(PanelUINavigationTest, ThePanelInFrontHasTheFocusWheneverItCame) {
    PanelMover &front = panel(10, 1), &middle = panel(7, 1), &back = panel(5, 1);
    // Its index of 20 is the highest of all, so it would take the focus from the front panel if
    // parked panels counted.
    panel(20, 1, &front.object());  // stays parked inside it
    // The front panel is unparked twice, yet one park below must be enough to hand the focus on.
    // The panels come as 10, 5, 7 and must still give way as 10, 7, 5.
    for (PanelMover* each : {&front, &back, &middle, &front}) each->unpark();
    for (PanelMover* each : {&front, &middle, &back}) {
        EXPECT_EQ(indexInFocus(), each->index);
        each->park();
    }
    EXPECT_FALSE(PanelUINavigation::active());
}

TEST_F(PanelUINavigationTest, AnExhibitionsRowKeepsTheFocusUntilADialogCoversIt) {
    scene.add<ConfigurationController>({{"kioMode", true}});
    PanelMover &row = panel(0, 3), &dialog = panel(1, 1);
    const std::vector<Button*> buttons = row.object().componentsBelow<Button>(true);
    row.object().add<SetButtonNavigationInKioMode>().buttons = {buttons[0], buttons[1]};
    row.unpark();
    std::string selected;
    // Four presses are enough to walk past the last of three buttons, even if the first only
    // selects the default. Ending on b1 therefore shows that the row stops at the two buttons it
    // was given.
    for (int press = 0; press < 4; ++press) selected = selectedAfter(Key::DownArrow);
    EXPECT_EQ(selected, "b1") << "b2 is not for visitors";
    // With index 1 it lies before the row's 0, so the next key has to select something inside the
    // dialog.
    dialog.unpark();
    selectedAfter(Key::DownArrow);
    ASSERT_TRUE(WidgetEvents::selected());
    EXPECT_TRUE(WidgetEvents::selected()->isBelow(dialog.object()));
}

TEST_F(PanelUINavigationTest, TheFocusPassesWhatCannotTakeItButNotForEver) {
    PanelMover& mover = panel(0, 32);
    const std::vector<Button*> buttons = mover.object().componentsBelow<Button>(true);
    // From b1 the focus passes three dead buttons to reach b5. From b5 the next live one is b31,
    // behind 25 dead ones, and there the search gives up and the focus stays.
    for (std::size_t i = 0; i < buttons.size(); ++i) buttons[i]->interactable = i == 1 || i == 5 || i == 31;
    mover.unpark();
    EXPECT_EQ(selectedAfter(Key::DownArrow), "b1") << "in place of a default that cannot be used";
    EXPECT_EQ(selectedAfter(Key::DownArrow), "b5");
    EXPECT_EQ(selectedAfter(Key::DownArrow), "b5");
    // Moving the mouse takes the selection away, which is how a player without keys sees no focus.
    Input::feed(MouseMoved{{50, 50}, {9, 9}});
    scene.frames(3);
    EXPECT_FALSE(WidgetEvents::selected());
}

TEST_F(PanelUINavigationTest, ReturnPressesTheMainButtonAlsoRightAfterTheMouseButNotRightAfterAFlight) {
    PanelMover &question = panel(1, 1), &menu = panel(0, 1);
    menu.unpark(), question.unpark();
    // A click on the question moves it out and leaves the menu with index 0 in focus, so the index
    // tells whether Return pressed the button.
    question.object().componentBelow<Button>(true)->clicks.calls.push_back(
        {question.object(), "movePanelOutIfItIsntAlready", {}});
    scene.frames();
    post("GameOverNotification");
    selectedAfter(Key::Return);
    EXPECT_EQ(indexInFocus(), 1) << "he still fired";
    // The move clears the selection, so the second Return has to find the main button by itself.
    // The second that passes also lets the pause after the flight run out.
    Input::feed(MouseMoved{{50, 50}, {9, 9}});
    scene.seconds(1);
    selectedAfter(Key::Return);
    EXPECT_EQ(indexInFocus(), 0);
}

TEST_F(PanelUINavigationTest, WhatCannotTakeTheFocusMaySendItElsewhere) {
    PanelMover& mover = panel(0, 4);
    const std::vector<Button*> buttons = mover.object().componentsBelow<Button>(true);
    // A real column, b0 on top and b3 at -150, since going up is judged by where the buttons lie.
    for (std::size_t i = 0; i < buttons.size(); ++i) buttons[i]->object().setLocalPosition({0, -50 * float(i), 0});
    // The first press only selects this default. The second goes up to b2, which cannot be used
    // and sends the focus on to b0 instead of b1.
    mover.object().component<PanelUINavigation>()->defaultSelectable = buttons[3];
    buttons[2]->interactable = false;
    buttons[2]->object().add<InactiveNavRedirect>().redirectTarget = buttons[0];
    mover.unpark();
    EXPECT_EQ(selectedAfter(Key::UpArrow), "b3");
    EXPECT_EQ(selectedAfter(Key::UpArrow), "b0");
}

TEST_F(PanelUINavigationTest, SomeButtonsNeedNoFocus) {
    const std::string action = "ControllerActionButton\n        ButtonToActivate Go\n        ActionToPressButtonOn ";
    // Each row gives a component, the key pressed, whether a modal dialog lies over it and how
    // many clicks should arrive. Return reaches the submit button only without the dialog, and the
    // action button answers Space for Fire but neither Return nor Space for another action.
    const struct {
        std::string component;
        Key key;
        bool underADialog;
        int clicks;
    } rows[] = {
        {"SimpleSubmitButton", Key::Return, false, 1},    {"SimpleSubmitButton", Key::Return, true, 0},
        {"SimpleSubmitButton", Key::DownArrow, false, 0}, {action + "Fire", Key::Space, false, 1},
        {action + "Fire", Key::Return, false, 0},         {action + "Unused3", Key::Space, false, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.component);
        int clicks = 0;
        NotificationServer::instance().addObserver(nullptr, "Clicked", [&] { ++clicks; });
        // The click on Go is counted by a detour: it calls panelWillMoveOut on the sign, whose
        // delegate then posts Clicked.
        SceneObject& sign = *scene.build("object Sign\n    " + row.component + R"(
    PanelNotificationDelegate
        willMoveOutNotification Clicked
    object Go
        Button
            clicks .. panelWillMoveOut
)");
        // Tells the sign that it comes in, as no PanelMover does so here.
        sign.send("panelWillMoveIn");
        PanelMover& dialog = panel(5, 1);
        if (row.underADialog) dialog.unpark(), dialog.object().component<PanelUINavigation>()->isModalDialog = true;
        scene.frames(2);
        selectedAfter(row.key);
        EXPECT_EQ(clicks, row.clicks);
        dialog.park();
        World::current().destroyNow(sign);
        // The observer holds a reference to this round's clicks, so it must go before the round
        // ends.
        NotificationServer::instance().removeObserver(nullptr, "Clicked");
    }
}

TEST_F(PanelUINavigationTest, APlainDialogHasAFocusAndSignsForKeysOnly) {
    SceneObject& dialog = *scene.build(R"(
object Dialog
    ControllerDefaultSelectUI
        DefaultSelectedSceneObject Yes
    ControllerActionImage
        ControllerImageToShow Sign
    object Yes
        Button
    object Sign
        Image
)");
    // Keys, mouse, keys again: the last round shows that focus and sign come back after the mouse
    // has taken them away.
    for (const bool hasKeys : {true, false, true}) {
        if (hasKeys)
            selectedAfter(Key::DownArrow);
        else
            Input::feed(MouseMoved{{50, 50}, {9, 9}});
        scene.frames(3);
        EXPECT_EQ(WidgetEvents::selected(), hasKeys ? dialog.find("Yes") : nullptr);
        EXPECT_EQ(dialog.find("Sign")->component<Image>()->isEnabled(), hasKeys);
    }
}

}  // namespace game
