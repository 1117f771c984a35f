/*
 * Checks a single panel as it moves in and out: where it stands or how opaque it is along the way,
 * and which messages it sends at which moment. A test calls movePanelIn or movePanelOut, lets time
 * pass and reads the panel's diary. A will message comes as a move begins and a did message as it
 * ends, so a move that is turned round leaves out its did message.
 */
#include "PanelScene.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "foundation/NotificationServer.h"
#include "ui/panels/PanelImageFader.h"
#include "ui/panels/PanelMessageDelegate.h"
#include "ui/panels/PanelMoverFollower.h"
#include "ui/panels/PanelNotificationDelegate.h"

namespace game {

// Makes the diary's four methods receivers of the messages a panel sends. PanelHelperTest.cpp uses
// the diary without such a block, so this one serves it too.
COMPONENT(PanelDiary) {
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(panelDidMoveOut);
}

class PanelMoverTest : public testing::Test {
protected:
    /// One panel at 10 20, parked by the registry.
    PanelMoverTest() {
        panel.showPosition = {10, 20, 0};
        // Half a second each way: 0.25 seconds is half way, and after 0.6 a move is over.
        panel.easeIn = panel.easeOut = 0.5f;
    }
    // Parking writes willOut didOut, which is read away here so that a test starts with an empty
    // diary.
    void boot() {
        scene.panels->bootstrap();
        diary.read();
    }
    Vector3 place() const { return panel.object().localPosition(); }
    float alpha() const { return panel.object().component<Graphic>()->color.a; }

    PanelScene scene;
    PanelMover& panel = scene.panel("ScorePanel");
    PanelDiary& diary = scene.diary(panel);
};

TEST_F(PanelMoverTest, CalledBackTwiceOnItsWayOutItStillArrives) {
    boot();
    panel.unpark();
    panel.movePanelOut();
    for (int call = 0; call < 2; ++call) {
        scene.seconds(0.1);
        panel.movePanelIn();
    }
    scene.seconds(1);
    EXPECT_EQ(place(), panel.showPosition);
    EXPECT_TRUE(panel.panelIsIn);
}

TEST_F(PanelMoverTest, SlidesInAndOut) {
    // Off screen means twice the canvas of 400 x 300 away on one axis, so 800 or 600, while the
    // other axis keeps its value from showPosition. With none the panel waits on the right.
    const struct {
        PanelTransitionType way;
        Vector3 offscreen;
    } rows[] = {
        {PanelTransitionType::fromBottom, {10, -600, 0}}, {PanelTransitionType::fromTop, {10, 600, 0}},
        {PanelTransitionType::fromLeft, {-800, 20, 0}},   {PanelTransitionType::fromRight, {800, 20, 0}},
        {PanelTransitionType::none, {800, 20, 0}},
    };
    scene.panels->bootstrap();
    EXPECT_EQ(diary.read(), "willOut didOut ");
    EXPECT_FALSE(panel.object().isActive());
    for (const auto& [way, offscreen] : rows) {
        SCOPED_TRACE(nameOf(way));
        panel.moveInTransitionType = panel.moveOutTransitionType = way;
        panel.movePanelIn();
        EXPECT_EQ(diary.read(), "willIn ");
        EXPECT_LT(distance(place(), offscreen), 1);
        scene.seconds(0.6);
        EXPECT_EQ(diary.read(), "didIn ");
        EXPECT_TRUE(panel.panelIsIn);
        EXPECT_EQ(place(), panel.showPosition);

        panel.movePanelOut();
        // It counts as in until it has left entirely.
        EXPECT_TRUE(panel.panelIsIn);
        scene.seconds(0.6);
        EXPECT_EQ(diary.read(), "willOut didOut ");
        EXPECT_FALSE(panel.panelIsIn);
        EXPECT_FALSE(panel.object().isActive());
        EXPECT_EQ(place(), offscreen);
    }
}

TEST_F(PanelMoverTest, TurnsRoundOnTheWay) {
    for (const bool fades : {false, true}) {
        SCOPED_TRACE(fades ? "fading" : "sliding");
        panel.moveInTransitionType = panel.moveOutTransitionType =
            fades ? PanelTransitionType::fadeIn : PanelTransitionType::fromBottom;
        if (fades) panel.object().add<Image>();
        scene.panels->bootstrap();
        panel.movePanelIn();
        scene.seconds(1);
        diary.read();

        panel.movePanelOut();
        scene.seconds(0.25);
        panel.movePanelIn();
        scene.seconds(1);
        EXPECT_EQ(diary.read(), "willOut willIn didIn ");
        EXPECT_TRUE(panel.panelIsIn);
        EXPECT_FALSE(panel.onTheWayOut);
        // A sliding panel has no Graphic, so alpha() may only be asked in the fading round.
        EXPECT_EQ(fades ? alpha() : 1, 1);
        EXPECT_EQ(place(), panel.showPosition);

        panel.movePanelOut();
        scene.seconds(1);
        panel.movePanelIn();
        scene.seconds(0.25);
        const Vector3 halfWay = place();
        panel.movePanelOut();
        // Turning round starts from where the panel is, not from showPosition.
        EXPECT_EQ(place(), halfWay);
        diary.read();
        scene.seconds(1);
        EXPECT_EQ(diary.read(), "didOut ");
    }
}

TEST_F(PanelMoverTest, CanBeCancelledByWhatIsOnIt) {
    panel.object().add<Image>();
    boot();
    // The diary now answers willIn with cancelMoveIn, so the panel is sent away inside movePanelIn
    // itself and didIn is not heard.
    diary.cancels = true;
    for (const auto way : {PanelTransitionType::fromTop, PanelTransitionType::fadeIn}) {
        panel.moveInTransitionType = way;
        panel.movePanelIn();
        EXPECT_EQ(diary.read(), "willIn willOut didOut ") << nameOf(way);
        scene.seconds(1);
        EXPECT_FALSE(panel.object().isActive()) << nameOf(way);
        EXPECT_FALSE(panel.panelIsIn) << nameOf(way);
    }
}

TEST_F(PanelMoverTest, FadesAsFarAsItWasOpaque) {
    panel.moveInTransitionType = panel.moveOutTransitionType = PanelTransitionType::fadeIn;
    // The opacity found on the picture is the goal of the fade: 0.6, and so 0.3 half way, not 1.
    panel.object().add<Image>().color = {1, 0.5f, 0, 0.6f};
    boot();
    panel.movePanelIn();
    EXPECT_NEAR(alpha(), 0, 0.01);
    EXPECT_EQ(place(), panel.showPosition);
    scene.seconds(0.25);
    EXPECT_NEAR(alpha(), 0.3, 0.05);
    scene.seconds(0.5);
    EXPECT_FLOAT_EQ(alpha(), 0.6f);
    panel.movePanelOut();
    scene.seconds(0.6);
    EXPECT_EQ(alpha(), 0);
    EXPECT_EQ(panel.object().component<Graphic>()->color.g, 0.5f);
}

TEST_F(PanelMoverTest, SentAwayWhileItFadesItDoesNotFlash) {
    panel.moveInTransitionType = panel.moveOutTransitionType = PanelTransitionType::fadeIn;
    panel.object().add<Image>();
    boot();
    panel.movePanelIn();
    for (int call = 0; call < 3; ++call) {
        scene.seconds(0.2);
        const float before = alpha();
        // Fading out has to go on from the present opacity, also when asked again; starting from
        // full would flash.
        panel.movePanelOut();
        EXPECT_NEAR(alpha(), before, 0.01f) << call;
    }
    scene.seconds(0.6);
    EXPECT_EQ(alpha(), 0);
}

TEST_F(PanelMoverTest, AGroupFadesAsAWhole) {
    panel.moveInTransitionType = PanelTransitionType::fadeIn;
    auto& group = panel.object().add<CanvasGroup>();
    group.alpha = 0.8f;
    boot();
    panel.movePanelIn();
    EXPECT_NEAR(group.alpha, 0, 0.01);
    scene.seconds(0.6);
    EXPECT_FLOAT_EQ(group.alpha, 0.8f);
}

TEST_F(PanelMoverTest, AMoveCanBeSuppressed) {
    boot();
    scene.seconds(2);
    // Swallows one move in, if it comes within about a second: after 0.9 seconds it still works,
    // while after 1.1 at the end of the test it has lapsed.
    panel.suppressNextMoveIn();
    scene.seconds(0.9);
    panel.movePanelIn();
    EXPECT_EQ(diary.read(), "");
    panel.movePanelIn();
    scene.seconds(1);
    EXPECT_EQ(diary.read(), "willIn didIn ");

    // A suppressed move out works otherwise: it swallows both calls made in this frame and is over
    // by the next.
    panel.suppressNextMoveOut();
    scene.panels->moveOutAll();
    panel.movePanelOut();
    EXPECT_EQ(diary.read(), "");
    scene.frames();
    panel.movePanelOut();
    EXPECT_EQ(diary.read(), "willOut ");
    scene.seconds(1);

    panel.suppressNextMoveIn();
    scene.seconds(1.1);
    panel.movePanelIn();
    EXPECT_EQ(diary.read(), "didOut willIn ");
}

TEST_F(PanelMoverTest, WithoutTimeItJumps) {
    boot();
    // No frame passes between the call and the checks, so the jump and both messages have to
    // happen inside it.
    panel.easeIn = 0;
    panel.movePanelIn();
    EXPECT_EQ(diary.read(), "willIn didIn ");
    EXPECT_EQ(place(), panel.showPosition);
}

TEST_F(PanelMoverTest, TakesAnotherPanelAlong) {
    PanelMover& led = scene.panel("Backdrop");
    auto& follower = panel.object().add<PanelMoverFollower>();
    follower.panelToLead = led;
    boot();
    PanelDiary& other = scene.diary(led);
    other.read();

    panel.movePanelIn();
    // The led panel starts later than its leader, somewhere between 0.05 and 0.15 seconds.
    scene.seconds(0.05);
    EXPECT_EQ(other.read(), "");
    scene.seconds(0.1);
    EXPECT_EQ(other.read(), "willIn ");
    scene.seconds(1);
    // The suppression goes for the led panel too, even when that is moved out directly; after a
    // frame the leader takes it out at once.
    panel.suppressNextMoveOut();
    panel.movePanelOut();
    led.movePanelOut();
    EXPECT_EQ(other.read(), "didIn ");
    scene.frames();
    panel.movePanelOut();
    EXPECT_EQ(other.read(), "willOut ");
}

TEST_F(PanelMoverTest, TellsOthers) {
    std::string posted;
    Ref<SceneObject> from;
    NotificationServer::instance().addObserver(nullptr, "DoorOpens", [&](const Value& who) {
        posted += "opens ";
        from = who.as<SceneObject>();
    });
    panel.object().add<PanelNotificationDelegate>().willMoveInNotification = "DoorOpens";
    auto& messenger = panel.object().add<PanelMessageDelegate>();
    PanelMover& other = scene.panel("Other");
    messenger.didMoveInTarget = other.object();
    // A message the diary understands is borrowed here: willIn in the diary of Other means that
    // the first panel has arrived.
    messenger.didMoveInMessage = "panelWillMoveIn";
    boot();
    other.object().setActive(true);
    scene.diary(other).read();

    panel.movePanelIn();
    EXPECT_EQ(posted, "opens ");
    EXPECT_EQ(from, Ref(panel.object()));
    EXPECT_EQ(scene.diary(other).read(), "");
    scene.seconds(1);
    EXPECT_EQ(scene.diary(other).read(), "willIn ");
}

TEST_F(PanelMoverTest, APictureFadesWithIt) {
    auto& image = panel.object().add<Image>();
    auto& fader = panel.object().add<PanelImageFader>();
    fader.theImage = image;
    // The fader goes up to its own limit of 0.5, so half way out the picture is at 0.25.
    fader.maxAlpha = 0.5f;
    boot();
    panel.movePanelIn();
    EXPECT_NEAR(image.color.a, 0, 0.01);
    scene.seconds(0.6);
    EXPECT_EQ(image.color.a, 0.5f);
    panel.movePanelOut();
    scene.seconds(0.25);
    EXPECT_NEAR(image.color.a, 0.25, 0.05);
}

}  // namespace game
