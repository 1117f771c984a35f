/*
 * Tests touch input from raw finger and marker sessions up to taps on toys in the gallery's page.
 * The tracker test feeds sessions in directly and reads the phases frame by frame, while the page
 * tests go through fed mouse and touch events or through real datagrams sent by command-line
 * tools. A page test calls open() first, since the other helpers work on what it builds. Waiting
 * for the network has to go through plays(), which runs a frame before each look, because the page
 * handles input only as frames pass.
 */
#include <sys/socket.h>

#include "Eventually.h"
#include "TestScene.h"
#include "devtools/gallery/TappedToy.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/draw/RenderTexture.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/services/Outside.h"
#include "toolkit/io/net/QZDebug.h"
#include "toolkit/io/net/UdpSender.h"
#include "toolkit/io/touch/QZInput.h"

namespace Tessera {

namespace {

TEST(QZTuioTracking, EveryFingerBeginsOnceAndEndsOnce) {
    TestScene scene;
    using enum TouchPhase;
    // With the marker at 0.5, a finger 0.03 away is a touch of its own, while one 0.02 away
    // belongs to the marker and is not reported.
    const TuioSession beside{1, 0.53f, 0.5f}, onTheMarker{1, 0.52f, 0.5f};
    // In "ar..." a finger that comes and goes within one frame still shows began and ended, spread
    // over two frames. In "A.u.R.." it begins only on leaving the marker and is cancelled when it
    // is back on it. A timeout of -1 has always run out, so an untouched finger is cancelled in
    // its second frame and the later update begins it anew.
    const struct {
        const char* steps;  // a, u and r add, update and remove; the capitals on the marker; a dot is a frame
        float timeout;
        std::vector<TouchPhase> seen;
    } rows[] = {
        {"a.u..r...", 10, {began, moved, moved, ended}},
        {"ar...", 10, {began, ended}},
        {"r...", 10, {began, ended}},
        {"A.U.R.", 10, {}},
        {"A.u.R..", 10, {began, cancelled}},
        {"a...u.", -1, {began, cancelled, began}},
    };
    for (const auto& row : rows) {
        // The steps below call the tracker themselves, so the port hardly matters; 0 lets the
        // system pick a free one.
        QZTuioTracking tracker({.port = 0, .touchTimeout = row.timeout});
        tracker.addTuioObject({9, 0.5f, 0.5f});
        std::vector<TouchPhase> seen;
        for (const char step : std::string_view(row.steps)) {
            // Both places carry session 1, so changing between small and capital letters is one
            // finger crossing the marker's edge, not two fingers.
            const TuioSession& finger = std::isupper(step) ? onTheMarker : beside;
            if (std::tolower(step) == 'a') tracker.addTuioCursor(finger);
            if (std::tolower(step) == 'u') tracker.updateTuioCursor(finger);
            if (std::tolower(step) == 'r') tracker.removeTuioCursor(finger);
            if (step == '.')
                for (const TuioTouch& touch : tracker.GetTouches()) seen.push_back(touch.Phase);
        }
        EXPECT_EQ(seen, row.seen) << row.steps;
    }
}

/// The gallery's page.
class TouchPage : public testing::Test {
protected:
    // Ports and switches are written before setActive(true), so that the page starts with them.
    // The table's port is 0, which is why tablePort() has to ask for the real one; a logPort of 0
    // leaves the network log off.
    void open(bool withTable, int logPort = 0) {
        Assets::current().readFolder("content");
        Screen::open(Screen::Kind::none, 1280, 720);
        scene.build("object Camera\n    position 0 0 -12\n    Camera\n        isMain yes");
        page = scene.build("object Page @TouchPage");
        page->component<QZInput>()->useTuio = withTable;
        page->component<QZInput>()->tuioConfig.port = 0;
        page->component<Logging>()->sendLogsOverNetwork = logPort != 0;
        page->component<Logging>()->targetLogPort = logPort;
        page->setActive(true);
        front = page->find("Front")->component<game::TappedToy>();
        back = page->find("Back")->component<game::TappedToy>();
        scene.frames(2);
    }
    // The move is fed before the press or release, so the button changes at the new place. The
    // default place is one where the front toy covers the back one.
    void mouse(bool down, const Vector3& over = {0, 0.4f, 0}) {
        const Vector3 pixels = Camera::main()->worldToScreen(over);
        Input::feed(MouseMoved{{pixels.x, pixels.y}, {}});
        Input::feed(MousePressed{MouseButton::left, down});
        scene.frames(2);
    }
    void click() { mouse(true), mouse(false); }
    int tablePort() { return page->component<QZInput>()->tuio->Port(); }
    // The message goes through the shell unquoted: address, type letters, then one argument for
    // each letter. A failed ASSERT leaves only this helper, and the calling test runs on.
    void oscsend(const std::string& message) {
        ASSERT_EQ(std::system(("oscsend 127.0.0.1 " + std::to_string(tablePort()) + " " + message).c_str()), 0);
    }
    bool plays(const std::function<bool()>& until) {
        return eventually([&] { return scene.frames(), until(); });
    }

    TestScene scene;
    Ref<SceneObject> page;
    Ref<game::TappedToy> front, back;
};

TEST_F(TouchPage, OfTwoUnderTheMouseOnlyOneIsTapped) {
    open(false);
    mouse(true);
    EXPECT_TRUE(front->IsHovering() && !back->IsHovering());
    mouse(false);
    // Both counts in one number: 10 is one tap in front and none behind, 11 would be a tap on
    // both, 1 a tap on the wrong one.
    EXPECT_EQ(front->taps * 10 + back->taps, 10);

    mouse(true);
    mouse(false, {5, 0, 0});
    EXPECT_EQ(front->taps, 1) << "let go elsewhere";

    const Vector3 pixels = Camera::main()->worldToScreen({0, 0.4f, 0});
    Input::feed(MouseMoved{{pixels.x, pixels.y}, {}});
    for (const bool down : {true, false}) Input::feed(MousePressed{MouseButton::left, down});
    scene.frames(2);
    EXPECT_EQ(front->taps, 2) << "down and up within one frame";

    // The front toy is destroyed while the button is held. The release then taps the toy behind
    // it, whose count goes from 0 to 1.
    mouse(true);
    destroy(&front->object());
    scene.frames();
    mouse(false);
    EXPECT_EQ(back->taps, 1) << "what was above it has gone";

    // Two layers lie over the page. After the first pop the keyboard's layer still keeps the click
    // away, so the count stays 1; after the second it reaches 2.
    QZGUITouch::PushInputLayer(QZGUIInputLayer::Keyboard);
    QZGUITouch::PushInputLayer(QZGUIInputLayer::ConfirmDialog);
    for (const int taps : {1, 2}) {
        QZGUITouch::PopInputLayer();
        click();
        EXPECT_EQ(back->taps, taps);
    }
    EXPECT_EQ(QZInput::NumTouches(), 0);
}

TEST_F(TouchPage, WhatIsDownWhenTheInputGoesOffNeverTaps) {
    open(false);
    QZInput& input = *page->component<QZInput>();
    const std::function<void(bool)> switches[] = {[&](bool on) { input.inputEnabled = on; },
                                                  [&](bool on) { page->setActive(on); }};
    for (const auto& turn : switches) {
        mouse(true);
        EXPECT_TRUE(front->IsHovering());
        // The button is let go while the input is off, so the release goes unseen. Switching on
        // again must neither tap nor leave a touch behind.
        turn(false);
        mouse(false);
        turn(true);
        scene.frames(2);
        EXPECT_EQ(front->taps, 0);
        EXPECT_EQ(QZInput::NumTouches(), 0);
    }
    click();
    EXPECT_EQ(front->taps, 1);
}

TEST_F(TouchPage, OnAPhoneAFingerTaps) {
    Outside::current().set("platform", "android");
    open(false);
    const Vector3 pixels = Camera::main()->worldToScreen({0, 0.4f, 0});
    for (const TouchPhase phase : {TouchPhase::began, TouchPhase::moved, TouchPhase::ended}) {
        // Checked before each phase, so neither began nor moved may tap; only ended does. The
        // touch can still be fetched in the frame in which it ended.
        EXPECT_EQ(front->taps, 0);
        Input::feed(Touched{3, phase, {pixels.x, pixels.y}});
        scene.frames();
        ASSERT_TRUE(QZInput::GetTouch(3));
        EXPECT_EQ(QZInput::GetTouch(3)->Type(), QZInputType::Finger);
    }
    EXPECT_EQ(front->taps, 1);
}

TEST(QZUserInput, ReachesThroughAScreenInTheScene) {
    TestScene scene;
    Assets::current().readFolder("content");
    Screen::open(Screen::Kind::none, 1280, 720);
    scene.build("object Viewer\n    position 0 0 -10\n    Camera\n        isMain yes");
    // The room lies 100 above the viewer, so the goal can be hit only by way of the inner camera,
    // not by the viewer's own ray.
    const Ref<SceneObject> room = scene.build("object Room\n    position 0 100 -10\n    Camera");
    const Ref<SceneObject> screen = scene.build("object Screen\n    MeshCollider\n        mesh quad");
    const Ref<SceneObject> goal = scene.build("object Goal\n    position 0 100 0\n    BoxCollider");
    Camera& inner = *room->component<Camera>();
    inner.target = RenderTexture::make(200, 100);
    scene.frames();

    const Collider &mesh = *screen->component<Collider>(), &box = *goal->component<Collider>();
    // The quad is 1 wide and the target 200 by 100, so 0.25 right of the middle is 0.75 * 200 =
    // 150 and 0.25 below it is 0.25 * 100 = 25. A place beside the quad gives the zero vector and
    // no hit.
    const struct {
        Vector3 over, pixels;
        bool isOnTheGoal;
    } rows[] = {
        {{0, 0, 0}, {100, 50, -10}, true},
        {{0.25f, -0.25f, 0}, {150, 25, -10}, false},
        {{2, 0, 0}, {}, false},
    };
    for (const auto& row : rows) {
        const Vector3 place = Camera::main()->worldToScreen(row.over);
        const auto touch = std::make_shared<QZFingerTouch>(1, Vector3{place.x, place.y, 0});
        const Vector3 pixels = QZUserInput::PositionThroughRenderTarget(touch->Position, nullptr, mesh, inner);
        EXPECT_LT(distance(pixels, row.pixels), 0.1f) << row.over.x;
        EXPECT_EQ(touch->RaycastThroughRenderTarget(nullptr, mesh, inner).has_value(), row.pixels != Vector3());
        EXPECT_EQ(touch->IsOverColliderThroughRenderTarget(box, nullptr, mesh, inner), row.isOnTheGoal);
    }
}

TEST_F(TouchPage, OscsendMovesAFingerAndAMarker) {
    open(true);
    UdpSender vandal("127.0.0.1", tablePort());
    for (const std::string garbage : {"", "garbage", "#bundle", "/tuio/2Dcur"}) vandal.Send(garbage + '\0');
    for (const char* wrong : {"", "s set", "siss set 1 a b", "siff set 5 nan 0", "ss alive x"})
        oscsend(std::string("/tuio/2Dcur ") + wrong);

    oscsend("/tuio/2Dobj siifff set 2 7 0.75 0.25 1.5707963");
    oscsend("/tuio/2Dcur siff set 1 0.25 0.25");
    // Exactly one touch also shows that the malformed messages left nothing behind, such as
    // session 5 with its nan.
    ASSERT_TRUE(plays([&] { return QZInput::NumTouches() == 1 && QZInput::NumMarkers() == 1; }));
    EXPECT_NEAR(QZInput::GetMarkerForMarkerId(7)->Rotation, -90, 0.01f);
    // 0.25 * 1280 = 320 across. The table counts y from the top and the screen from the bottom,
    // hence 0.75 * 720 = 540.
    EXPECT_EQ(QZInput::GetTouch(1)->Position, (Vector3{320, 540, 0}));
    const Ref<SceneObject> mark = page->find("Marks/FingerMark(Clone)");
    EXPECT_LT(mark->position().x, -1);

    oscsend("/tuio/2Dcur siff set 1 0.5 0.5");
    ASSERT_TRUE(plays([&] { return std::fabs(mark->position().x) < 0.01f; }));
    // An alive message without numbers ends all fingers. Markers have an address of their own, so
    // the marker stays.
    oscsend("/tuio/2Dcur s alive");
    EXPECT_TRUE(plays([&] { return !mark->isActive(); }));
    EXPECT_EQ(QZInput::NumMarkers(), 1);

    EXPECT_FALSE(Screen::pointerIsShown());
    page->setActive(false);
    EXPECT_TRUE(Screen::pointerIsShown()) << "the table has gone";
}

TEST_F(TouchPage, ATableOnAnotherMachineCountsOnlyWhereItMay) {
    open(true);
    for (const bool isOpen : {false, true}) {
        SCOPED_TRACE(isOpen);
        Outside::current().set("openToNetwork", isOpen ? "yes" : "no");
        // Turning the page off and on makes it start again under the new setting. The port is
        // asked for only afterwards, as it may be another one.
        page->setActive(false), page->setActive(true);
        scene.frames();
        // Another address of this machine stands for that of another one.
        const std::string touch = R"(/tuio/2Dcur\0,siff\0\0\0set\0\0\0\0\1\076\200\0\0\076\200\0\0)";
        const std::string netcat = "nc -u -q 0 -s 127.0.0.2 127.0.0.1 " + std::to_string(tablePort());
        for (int i = 0; i < 2; ++i) ASSERT_EQ(std::system(("printf '" + touch + "' | " + netcat).c_str()), 0);
        // This marker comes from the permitted address after the fingers were sent. Once it is
        // there, a count of 0 touches means refused rather than not yet arrived.
        oscsend("/tuio/2Dobj siifff set 2 7 0.75 0.25 0");
        ASSERT_TRUE(plays([&] { return QZInput::NumMarkers() == 1; }));
        EXPECT_EQ(QZInput::NumTouches(), isOpen);
        EXPECT_TRUE(scene.logged("openToNetwork"));
    }
}

TEST_F(TouchPage, NetcatReadsTheLog) {
    const TemporaryFolder folder;
    // Binding to 0 finds a free port, which is given up at the end of the lambda so that netcat
    // can take it.
    const int port = [] {
        const Socket free = Socket::open(SOCK_DGRAM);
        free.bind(0);
        return free.localPort();
    }();
    const std::string file = folder.path / "heard";
    FILE* netcat = popen(("timeout 30 nc -d -u -W 1 -l 127.0.0.1 " + std::to_string(port) + " >" + file).c_str(), "r");
    open(false, port);
    std::string heard;
    // Datagrams sent before netcat listens are lost, so the warning is repeated until the file
    // holds something. Netcat stops after one datagram, which may be the warning or the log's own
    // first line.
    EXPECT_TRUE(eventually([&] {
        QZDebug::LogWarning("ready");
        return !(heard = files::read(file).value_or("")).empty();
    }));
    pclose(netcat);
    EXPECT_TRUE(heard == "desktop (Warning) - ready" || heard == "desktop - Initialised logging") << heard;
}

}  // namespace

}  // namespace Tessera
