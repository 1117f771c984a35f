/*
 * Checks how pointers, keys and the focus reach widgets through WidgetEvents, and how ScrollView
 * and Slider use them. Most tests build a Menu of two linked buttons, send events straight to
 * WidgetEvents in pixels, and read what an Ear above the buttons has noted. Both the events passed
 * up to the Ear and the clicks the buttons send it as messages land in one string, in the order
 * they came. Other scenes cover listeners that destroy themselves and things in the world behind
 * the widgets.
 */
#include "engine/draw/Camera.h"
#include "engine/interface/Button.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Slider.h"
#include "engine/interface/Stage.h"

namespace engine {
namespace {

/// Notes what reaches it.
class Ear : public Component,
            public PointerDownHandler,
            public PointerUpHandler,
            public PointerClickHandler,
            public PointerDragHandler,
            public PointerEnterHandler,
            public PointerExitHandler,
            public SubmitHandler,
            public CancelHandler {
public:
    std::string heard;
    // The space after each word keeps the notes apart; a button that calls this with "first"
    // leaves "first ".
    void note(const std::string& what) { heard += what + " "; }

    void pointerDown(const Pointer&) override { note("down"); }
    void pointerUp(const Pointer&) override { note("up"); }
    void pointerClicked(const Pointer&) override { note("click"); }
    // Only the whole pixels of the sideways motion are noted.
    void pointerDragged(const Pointer& pointer) override { note("drag" + std::to_string(int(pointer.motion.x))); }
    void pointerEntered(const Pointer&) override { note("enter"); }
    void pointerExited(const Pointer&) override { note("exit"); }
    void submitted() override { note("submit"); }
    void cancelled() override { note("cancel"); }
};
// Lets the buttons call note by name, with the word given in their clicks field.
COMPONENT(Ear) { MESSAGE(note); }

// The links run only between the two: First has nothing to its left and Second nothing to its
// right. The Ear sits on their parent, which has no Image of its own.
constexpr const char* kTwoButtons = R"(
object Menu
    WidgetRect
    Ear
    object First
        WidgetRect
            position -100 0
            extraSize 100 50
        Image
        Button
            clicks /Canvas/Menu note "first"
            right ../Second
    object Second
        WidgetRect
            position 100 0
            extraSize 100 50
        Image
        Button
            clicks /Canvas/Menu note "second"
            left ../First
)";
// In pixels. First lies 100 units left of the middle of a canvas 400 wide, so its middle is at
// (200 - 100) * 2 = 200. It reaches from 100 to 300 across and from 150 to 250 upwards, which
// leaves 380 above both buttons.
constexpr Vector2 kFirst{200, 200}, kSecond{600, 200}, kBeside{400, 380};

struct Menu : Stage {
    Menu() {
        // The menu is built in its place, so that the paths in it lead somewhere.
        std::string text = kTwoButtons, indented;
        // Four more spaces on each line make Menu a child of the Canvas whose text it is added to.
        for (char c : text) indented += c == '\n' ? std::string("\n    ") : std::string(1, c);
        // The canvas that Stage has made goes first, or two objects would answer to the path
        // /Canvas.
        world.destroyNow(*canvas);
        canvas = TestScene::build("object Canvas\n    Canvas\n        referenceSize 400 200" + indented);
        ear = canvas->find("Menu")->component<Ear>();
    }
    // Hands out the notes and empties them, so the next call tells only what came since.
    std::string heard() { return std::exchange(ear->heard, {}); }
    Ref<Button> button(std::string_view name) { return canvas->find("Menu/" + std::string(name))->component<Button>(); }
    Ear* ear;
};

TEST(WidgetEvents, AClickIsDownAndUpOnTheSameButton) {
    const struct {
        const char* name;
        // Pressed at the first place, moved through all of them and let go at the last.
        std::vector<Vector2> way;
        std::string clicked;
    } rows[] = {
        {"on the spot", {kFirst}, "first "},
        {"moving a little", {kFirst, kFirst + Vector2(8, 0), kFirst}, "first "},
        {"let go elsewhere", {kFirst, kBeside}, ""},
        {"let go on another", {kFirst, kSecond}, ""},
        {"beside", {kBeside}, ""},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Menu menu;
        menu.events.pointerDown(1, row.way.front());
        for (const Vector2 place : row.way) menu.events.pointerMoved(1, place);
        menu.events.pointerUp(1, row.way.back(), true);
        std::string clicked;
        // The Ear also notes entering and leaving, so the clicks are picked out of the rest.
        for (const char* name : {"first ", "second "})
            if (menu.ear->heard.find(name) != std::string::npos) clicked += name;
        EXPECT_EQ(clicked, row.clicked);
    }
}

TEST(WidgetEvents, OneFingerPressesAtATime) {
    Menu menu;
    // Forgets older notes first, so an earlier click cannot count for this tap.
    const auto tapWithAnother = [&] {
        menu.heard();
        menu.events.pointerDown(2, kSecond);
        menu.events.pointerUp(2, kSecond, true);
        return menu.heard().find("second") != std::string::npos;
    };
    menu.events.pointerDown(1, kFirst);
    EXPECT_FALSE(tapWithAnother());
    // The first finger is still down, but what it pressed is switched off, so it no longer keeps
    // others from pressing.
    menu.button("First")->object().setActive(false);
    EXPECT_TRUE(tapWithAnother()) << "the first one only rests there";
}

TEST(WidgetEvents, ACancelledTouchClicksNothing) {
    Menu menu;
    menu.events.pointerDown(1, kFirst);
    menu.events.pointerCancelled(1);
    // The Ear hears the pointer come and go, but neither an up nor a click. There is no down
    // either: that went to the button.
    EXPECT_EQ(menu.heard(), "enter exit ");
}

TEST(WidgetEvents, WhatIsSwitchedOffIsNotClicked) {
    const struct {
        const char* name;
        // Lambdas that capture nothing turn into plain function pointers. Each gets a fresh menu
        // and changes it before the pointer goes down.
        void (*change)(Menu&);
        std::string heard;
    } rows[] = {
        {"as it is", [](Menu&) {}, "first "},
        {"button", [](Menu& menu) { menu.button("First")->interactable = false; }, ""},
        {"group above", [](Menu& menu) { menu.ear->object().add<CanvasGroup>().interactable = false; }, ""},
        {"hidden", [](Menu& menu) { menu.button("First")->object().setActive(false); }, ""},
        {"pointers pass", [](Menu& menu) { menu.events.catchesPointers = false; }, ""},
        {"covered",
         [](Menu& menu) { menu.build("object Cover\n    WidgetRect\n        extraSize 400 200\n    Image"); }, ""},
        {"covered by what lets through",
         [](Menu& menu) {
             // Built after the menu on the same canvas, the cover lies in front of it. It fills
             // the canvas, and only catchesPointer decides whether the press gets through.
             menu.build(
                 "object Cover\n    WidgetRect\n        extraSize 400 200\n    Image\n        catchesPointer no");
         },
         "first "},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        Menu menu;
        row.change(menu);
        menu.events.pointerDown(1, kFirst);
        menu.events.pointerUp(1, kFirst, true);
        const std::string heard = menu.heard();
        // Only the click is compared, since entering and leaving may be noted differently from row
        // to row.
        EXPECT_EQ(heard.find("first") != heard.npos, row.heard == "first ") << heard;
    }
}

TEST(WidgetEvents, TheFocusFollowsTheLinks) {
    Menu menu;
    menu.button("First")->select();
    // First has no link to the left, so the focus stays.
    menu.events.move(MoveDirection::left);
    EXPECT_TRUE(menu.button("First")->isSelected());
    menu.events.move(MoveDirection::right);
    EXPECT_TRUE(menu.button("Second")->isSelected());
    menu.events.submit();
    EXPECT_EQ(menu.heard(), "second ");
    // Second's left link leads to First, which can no longer be used and has no left link to go on
    // with, so the focus stays on Second.
    menu.button("First")->interactable = false;
    menu.events.move(MoveDirection::left);
    EXPECT_TRUE(menu.button("Second")->isSelected());
    Button& farther = World::current().add("Third", &menu.ear->object()).add<Button>();
    // Now the way to the left goes on behind First, and the same move passes over it to the third
    // button.
    menu.button("First")->left = farther;
    menu.events.move(MoveDirection::left);
    EXPECT_TRUE(farther.isSelected()) << "the one between cannot be used";

    // A press on an empty place takes the focus away.
    menu.events.pointerDown(1, kBeside);
    EXPECT_FALSE(WidgetEvents::selected());
}

TEST(WidgetEvents, EnteringAndLeavingReachesAllAround) {
    Menu menu;
    menu.events.pointerMoved(-1, kBeside);
    menu.events.pointerMoved(-1, kFirst);
    // The pointer is over the button, yet its parent hears of it too.
    EXPECT_EQ(menu.heard(), "enter ");
    menu.events.pointerMoved(-1, kSecond);  // still inside the menu
    EXPECT_EQ(menu.heard(), "");
    menu.events.pointerMoved(-1, kBeside);
    EXPECT_EQ(menu.heard(), "exit ");
}

/// Is gone as soon as anything happens to it.
class SoapBubble : public Component,
                   public PointerDownHandler,
                   public PointerClickHandler,
                   public PointerExitHandler,
                   public PointerDragHandler {
public:
    std::string burstsOn;
    void burst(const char* event) {
        // The component goes with its object, so nothing of it may be touched after this call,
        // neither here nor in the handlers that call it.
        if (burstsOn == event) object().world().destroyNow(object());
    }
    void pointerDown(const Pointer&) override { burst("down"); }
    void pointerClicked(const Pointer&) override { burst("click"); }
    void pointerExited(const Pointer&) override { burst("exit"); }
    void pointerDragged(const Pointer&) override { burst("drag"); }
};
COMPONENT(SoapBubble) { FIELD(burstsOn); }

TEST(WidgetEvents, WhatHearsAnEventMayDestroyItself) {
    for (const std::string event : {"down", "click", "exit", "drag"}) {
        SCOPED_TRACE(event);
        Stage stage;
        // The picture the pointer hits is on a child, so the events have to climb to the object
        // that bursts.
        stage.build("object SoapBubble\n    SoapBubble\n        burstsOn " + event +
                    "\n    object Skin\n        WidgetRect\n        Image");
        stage.events.pointerDown(1, {400, 200});
        // Twenty pixels aside and back: far enough for a drag, and still ending over the widget,
        // so that the click row gets its click.
        stage.events.pointerMoved(1, {420, 200});
        stage.events.pointerMoved(1, {400, 200});
        // Only this row leaves the widget. The release that follows then comes for something that
        // is gone, and has to cope with that.
        if (event == "exit") stage.events.pointerMoved(1, {10, 10});
        stage.events.pointerUp(1, {400, 200}, true);
        stage.frames();
        EXPECT_FALSE(stage.canvas->find("SoapBubble"));
    }
}

TEST(WidgetEvents, ThingsInTheWorldHearPointersBehindTheWidgets) {
    Menu menu;
    // Stage's own build would hang these on the canvas, so the one of TestScene is called to put
    // them into the world. The ball is straight ahead of the camera, which puts it at the middle
    // of the screen, in the gap between the buttons.
    menu.TestScene::build(
        "object Camera\n    Camera\n        isMain yes\nobject Ball\n    position 0 0 10\n    SphereCollider\n        "
        "radius 2\n    Ear");
    Ear* ball = menu.world.find("Ball")->component<Ear>();
    menu.events.pointerDown(1, {400, 200});
    menu.events.pointerMoved(1, {430, 200});
    menu.events.pointerMoved(1, {800, 200});
    menu.events.pointerUp(1, {800, 200}, true);
    // The drag goes on reaching what was pressed after the pointer has left it: 430 - 400 = 30,
    // then 800 - 430 = 370. Let go elsewhere, it hears an up but no click.
    EXPECT_EQ(ball->heard, "enter down drag30 exit drag370 up ");

    ball->heard.clear();
    menu.build("object Cover\n    WidgetRect\n        extraSize 400 200\n    Image");
    menu.events.pointerDown(1, {400, 200});
    // Not even an enter, because the widget in front takes the pointer.
    EXPECT_EQ(ball->heard, "");
}

TEST(ScrollView, FollowsTheFingerAndRollsOn) {
    Stage stage;
    stage.build(R"(
object View
    WidgetRect
        extraSize 100 100
        clips yes
    Image
    ScrollView
        content Content
    object Content
        WidgetRect
            lowerAnchor 0 1
            upperAnchor 1 1
            pivot 0.5 1
            extraSize 0 500
        object Row
            WidgetRect
                lowerAnchor 0 0
                upperAnchor 1 1
                extraSize 0 0
            Image
            Button
)");
    // The content is 500 units high in a view of 100, so 400 are left to scroll. Position 1 is the
    // top and 0 the bottom.
    const Ref<ScrollView> view = stage.find("View")->component<ScrollView>();
    stage.frames();
    EXPECT_EQ(view->verticalPosition(), 1);
    stage.events.pointerDown(1, {400, 150});
    // The row inside gets the press first; only the movement after it makes the view scroll.
    EXPECT_TRUE(stage.find("View/Content/Row")->component<Button>()->isSelected());
    for (int y = 160; y <= 250; y += 10) {  // ten steps of five units; the first two only tell it from a click
        stage.events.pointerMoved(1, {400, float(y)});
        stage.frames();
    }
    // The finger goes up and takes the content with it, so the position falls. 45 of the 50 units
    // count, which gives 1 - 45 / 400 = 0.8875.
    EXPECT_NEAR(view->verticalPosition(), 1 - 45 / 400.0f, 0.001f);
    EXPECT_GT(view->velocity, 100);
    stage.events.pointerUp(1, {400, 250}, true);
    const float before = view->verticalPosition();
    stage.frames(10);
    // The speed from the drag carries the content on after the finger is gone.
    EXPECT_LT(view->verticalPosition(), before);
    stage.seconds(10);
    // It has to come to a full stop, not just grow slower and slower.
    EXPECT_EQ(view->velocity, 0);

    // Positions outside 0 to 1 end at the nearer limit.
    const struct { float set, is; } rows[] = {{0.5f, 0.5f}, {0, 0}, {-1, 0}, {2, 1}};
    for (const auto& row : rows) {
        view->setVerticalPosition(row.set);
        EXPECT_NEAR(view->verticalPosition(), row.is, 1e-5f);
    }
}

TEST(Slider, TakesItsValueFromPointerAndKeys) {
    const struct {
        const char* fields;
        Vector2 pointer;
        // The slider covers 300 to 500 pixels across and 100 to 300 upwards. From right to left,
        // 350 gives 1 - 50 / 200 = 0.75, and the right key lowers it by a tenth. With whole
        // numbers up to 3, the middle is 1.5, which becomes 2, and a key moves it by 1. A pointer
        // below the slider gives its least value, and a range whose ends are swapped stays at
        // least.
        float value;
        MoveDirection key;
        float next;
    } rows[] = {
        {"", {400, 200}, 0.5f, MoveDirection::right, 0.6f},
        {"way rightToLeft", {350, 200}, 0.75f, MoveDirection::right, 0.65f},
        {"greatest 3\n        wholeNumbers yes",
         {400, 200},
         2,
         MoveDirection::left,
         1},  // halves go to the even number
        {"way bottomToTop", {400, 0}, 0, MoveDirection::up, 0.1f},
        {"least 2\n        greatest 1", {400, 200}, 2, MoveDirection::right, 2},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.fields);
        Stage stage;
        const std::string fields = row.fields;
        // A row without fields sets the least value to 0, so that the line is not left empty.
        stage.build("object Slider\n    WidgetRect\n        extraSize 100 100\n    Image\n    Slider\n        " +
                    (fields.empty() ? "least 0" : fields));
        const Ref<Slider> slider = stage.find("Slider")->component<Slider>();
        stage.events.pointerDown(1, {400, 200});
        // The detour makes it a drag, and the value has to come from where the pointer is last,
        // not from where it was pressed.
        stage.events.pointerMoved(1, {430, 230});
        stage.events.pointerMoved(1, row.pointer);
        EXPECT_NEAR(slider->value, row.value, 1e-4f);
        // The key reaches the slider because the press has given it the focus.
        stage.events.move(row.key);
        EXPECT_NEAR(slider->value, row.next, 1e-4f);
    }
}

}  // namespace
}  // namespace engine
