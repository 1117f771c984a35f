/*
 * Exercises the life of scene objects and components: the order of callbacks, references, cloning,
 * messages, routines, timers and places in the hierarchy. Most tests add a component that writes a
 * line for whatever happens to it, let frames pass and compare the lines collected since the last
 * look. Those lines lie in one static list, so a test empties it before the stretch it wants to
 * judge. Errors that a test provokes on purpose are taken up with expectError.
 */
#include <random>

#include "TestScene.h"

namespace engine {
namespace {

/// Writes down what happens to it.
class Diary : public Component {
public:
    Ref<SceneObject> friendly;
    Ref<Diary> other;
    int number = 0;
    int beats = 0;
    std::vector<Ref<Diary>> all;

    // Static, so that the lines of several diaries stand in the order in which things happened.
    // Lines nobody took are still there when the next test begins.
    static inline std::vector<std::string> lines;
    void note(const char* what) { lines.push_back(object().name + " " + what); }
    // Empties the list while joining it, so each call tells only what came since the last one, and
    // "" means that nothing did.
    static std::string take() {
        std::string all;
        for (const std::string& line : std::exchange(lines, {})) all += (all.empty() ? "" : ", ") + line;
        return all;
    }

    void created() override { note("created"); }
    void enabled() override { note("enabled"); }
    void start() override { note("start"); }
    void update() override { note("update"); }
    void disabled() override { note("disabled"); }
    void destroyed() override { note("destroyed"); }
    void hear(int value) { lines.push_back(object().name + " hears " + std::to_string(value)); }
    void fail() { throw std::runtime_error("on purpose"); }
    void hide() { object().setActive(false); }

    // Never ends by itself; it has to be stopped, or go with its host.
    Routine count() {
        for (int i = 0;; ++i) {
            lines.push_back(object().name + " " + std::to_string(i));
            co_await nextFrame();
        }
    }
    // Hiding the object does not cut off code that is running: the routine goes on to its next
    // co_await and is not resumed from there.
    Routine hideInTheMiddle() {
        co_await nextFrame();
        object().setActive(false);
        note("goes on to its next wait");
        co_await nextFrame();
        note("never comes here");
    }
    // Awaiting another routine holds this one until that has run to its end, over as many frames
    // as it takes.
    Routine outer() {
        co_await inner(2);
        note("after both");
    }
    Routine inner(int frames) {
        for (; frames > 0; --frames) {
            note("waits");
            co_await nextFrame();
        }
    }
    // A beat is counted after its wait is over, so beats is the number of finished waits of a
    // twelfth of a second.
    Routine beat() {
        for (;; ++beats) co_await seconds(1 / 12.0);
    }
    Routine failing() {
        co_await seconds(0.1);
        fail();
    }
};
COMPONENT(Diary) {
    FIELD(friendly);
    FIELD(other);
    FIELD(number);
    FIELD(all);
    MESSAGE(hear);
    MESSAGE(fail);
    MESSAGE(hide);
    // The extra parentheses keep the comma inside one macro argument; the two notes become a
    // single expression.
    ANSWER(twice, (self.note("once"), self.note("twice")));
}

/// Switches an object on or off in its next update, which comes before those of the others.
class Switcher : public Component {
public:
    Ref<SceneObject> once;

    void update() override {
        // The reference is emptied before it is used, so one request switches once and later
        // updates do nothing.
        if (const Ref<SceneObject> object = std::exchange(once, {})) object->setActive(!object->activeSelf());
    }
};
COMPONENT(Switcher) {}

TEST(World, LifeOfAComponentGoesInOrder) {
    TestScene scene;
    // Throws away what earlier tests may have left in the shared list.
    Diary::take();
    Diary* diary = scene.add<Diary>();
    EXPECT_EQ(Diary::take(), "Diary created, Diary enabled");
    scene.frames(2);
    EXPECT_EQ(Diary::take(), "Diary start, Diary update, Diary update");
    // One frame passes while the object is hidden and brings no update. After it is shown again,
    // enabled comes a second time but start does not.
    diary->object().setActive(false);
    scene.frames();
    diary->object().setActive(true);
    scene.frames();
    EXPECT_EQ(Diary::take(), "Diary disabled, Diary enabled, Diary update");
    // Destruction is put off, so the component still gets the update of this frame, then disabled,
    // then destroyed.
    destroy(diary);
    EXPECT_TRUE(diary->isActive()) << "destroy waits for the end of the frame";
    scene.frames();
    EXPECT_EQ(Diary::take(), "Diary update, Diary disabled, Diary destroyed");
}

TEST(World, ReferencesNoticeWhatIsGone) {
    TestScene scene;
    const Ref<Diary> diary = scene.add<Diary>();
    const Ref<SceneObject> object = diary->object();
    EXPECT_TRUE(diary && object);
    scene.world.destroyNow(*object);
    EXPECT_FALSE(diary || object);
    // A reference whose target is gone equals one that was never set.
    EXPECT_EQ(object, Ref<SceneObject>());
    EXPECT_THROW(diary->hide(), MissingReference);
    // A new object that takes over the freed slot must not bring the old reference back to life.
    scene.object("in the same slot");
    EXPECT_FALSE(object);
}

TEST(World, AnEmptyReferenceIsReportedOnceWithItsField) {
    TestScene scene;
    Diary& diary = *scene.add<Diary>();
    // The same failure three times over makes one report. The reference used is a field of the
    // diary, so the report can name it.
    for (int time = 0; time < 3; ++time) World::guarded(&diary, "hideOther", [&] { diary.other->hide(); });
    scene.expectError("Diary: Diary.hideOther: a reference that leads to nothing was used: other");

    // A copy on the stack is no field, so the report can only list which fields of the component
    // are empty. Setting friendly first leaves other as the single one.
    const Ref<Diary> copy = diary.other;
    diary.friendly = diary.object();
    World::guarded(&diary, "hideCopy", [&] { copy->hide(); });
    scene.expectError(
        "Diary: Diary.hideCopy: a reference that leads to nothing was used; of its fields these lead to nothing: "
        "other");
}

TEST(World, CopiesPointAtThemselvesAndKeepOutsideReferences) {
    TestScene scene;
    SceneObject& outside = scene.object("Outside");
    Diary* original = scene.add<Diary>({{"number", 7}});
    Diary* child = scene.add<Diary>({}, &original->object());
    original->friendly = outside;
    original->other = child;
    // One list with the original itself, a child and nothing. In the copy the first must lead to
    // the copy, and the empty entry must stay empty; outside references such as friendly are kept
    // as they are.
    original->all = {original, child, nullptr};

    SceneObject& copy = instantiate(original->object(), {1, 2, 3});
    const Ref<Diary> copied = copy.component<Diary>();
    EXPECT_EQ(copy.name, "Diary(Clone)");
    EXPECT_EQ(copy.position(), Vector3(1, 2, 3));
    EXPECT_EQ(copied->number, 7);
    EXPECT_EQ(copied->friendly, &outside);
    EXPECT_EQ(copied->other, copy.children()[0]->component<Diary>());
    EXPECT_EQ(copied->all[0], copied);
    EXPECT_FALSE(copied->all[2]);
}

TEST(World, MessagesReachTheActiveOnesAndAnErrorCostsOneCall) {
    TestScene scene;
    SceneObject& parent = scene.object("Parent");
    for (const char* name : {"A", "B", "C"}) scene.add<Diary>({}, &parent)->object().name = name;
    // B is hidden, so broadcasts pass it by: each one below reaches A and C alone.
    parent.children()[1]->setActive(false);
    Diary::take();
    parent.broadcast("hear", 5);
    // A message that no component knows is not an error.
    parent.broadcast("nobody answers this");
    EXPECT_EQ(Diary::take(), "A hears 5, C hears 5");
    // A throws first, and C is called all the same; each failure is reported with the path of its
    // own object.
    parent.broadcast("fail");
    scene.expectError("/Parent/A: Diary.fail: on purpose");
    scene.expectError("/Parent/C: Diary.fail: on purpose");
    // The text cannot be turned into the int that hear takes, which gives one error for each of
    // the two receivers.
    parent.broadcast("hear", "no number");
    scene.expectError("no number");
    scene.expectError("no number");
    parent.children()[2]->sendUp("twice");
    EXPECT_EQ(Diary::take(), "C once, C twice");
}

TEST(World, RoutinesLiveAndDieWithTheirHost) {
    TestScene scene;
    Diary* diary = scene.add<Diary>();
    scene.frames();
    diary->setEnabled(false);  // stops its updates, not its routines
    Diary::take();
    RoutineHandle counting = diary->run(diary->count());
    EXPECT_EQ(Diary::take(), "Diary 0") << "the first part runs inside the starting call";
    scene.frames(2);
    EXPECT_EQ(Diary::take(), "Diary 1, Diary 2");
    diary->stop(counting);
    EXPECT_FALSE(counting.isRunning());
    diary->run(diary->outer());
    // Two frames would do: the first "waits" is written inside run, the second in frame one, and
    // in frame two inner ends and outer goes on. The third shows that nothing follows.
    scene.frames(3);
    EXPECT_EQ(Diary::take(), "Diary waits, Diary waits, Diary after both");
    diary->run(diary->hideInTheMiddle());
    scene.frames(3);
    EXPECT_EQ(Diary::take(), "Diary goes on to its next wait");
    EXPECT_FALSE(diary->run(diary->count())) << "nothing starts on a hidden object";
    diary->object().setActive(true);
    // The exception comes 0.1 seconds later, long after run has returned, and must still be caught
    // and reported.
    diary->run(diary->failing());
    scene.seconds(0.2);
    scene.expectError("on purpose");
}

// Three timers stay behind after cancelLater: 2 due at 0.2 seconds, 1 at 0.5, and 3 on the doomed
// component. Destroying its object takes 3 away, while stopAll and hiding leave the other two
// running.
TEST(World, TimersSurviveHidingButNotTheirComponent) {
    TestScene scene;
    Diary* diary = scene.add<Diary>();
    diary->setEnabled(false);
    Diary* doomed = scene.add<Diary>();
    doomed->setEnabled(false);
    Diary::take();
    diary->later("hear", 0.5, 1);
    diary->later("hear", 0.2, 2);
    diary->later("twice", 0.1);
    doomed->later("hear", 0.1, 3);
    diary->cancelLater("twice");
    scene.world.destroyNow(doomed->object());
    diary->stopAll();
    diary->object().setActive(false);
    Diary::take();
    // Reaches 0.3 seconds, past the timer at 0.2 but short of the one at 0.5.
    scene.seconds(0.3);
    EXPECT_EQ(Diary::take(), "Diary hears 2");
    // Timers follow scaled time: at scale 0 a whole second brings them no nearer. The 0.3 seconds
    // after that make 0.6 in all, which is past 0.5.
    Time::scale = 0;
    scene.seconds(1);
    EXPECT_EQ(Diary::take(), "");
    Time::scale = 1;
    scene.seconds(0.3);
    EXPECT_EQ(Diary::take(), "Diary hears 1");
}

TEST(World, ABeatKeepsItsTimeWhateverTheFramesAre) {
    // Some rates are no multiple of 12. At 50 frames a second a beat lasts 4.17 frames; if each
    // wait were counted from the frame that ended the last one, it would take 5, and ten seconds
    // would hold 100 beats instead of 120.
    for (const int rate : {24, 50, 60, 75, 144}) {
        SCOPED_TRACE(rate);
        TestScene scene;
        Diary* diary = scene.add<Diary>();
        diary->run(diary->beat());
        scene.frames(10 * rate, 1.0 / rate);
        EXPECT_EQ(diary->beats, 10 * 12);
        // One frame of five seconds would hold 60 beats, but only about one is counted. With the
        // 120 before it and the 12 of the next second that makes 133, give or take one.
        scene.frames(1, 5);
        scene.frames(rate, 1.0 / rate);
        EXPECT_NEAR(diary->beats, 11 * 12 + 1, 1) << "what a long frame has swallowed is not made up for";
    }
}

TEST(World, WhatIsDueComesInItsFrameAndInTheOrderOfAsking) {
    TestScene scene;
    Diary* diary = scene.add<Diary>();
    diary->setEnabled(false);
    // The index is the number that will be heard. The negative wait is due even in a frame of no
    // length; the NaN and 1e300 (5 and 6) are not heard in any of these frames.
    const double waits[] = {30, 0.9, 0.2, -1, 8.5, std::nan(""), 1e300, 16.5};
    for (int i = 0; i < int(std::size(waits)); ++i) diary->later("hear", waits[i], i);
    const struct {
        double seconds;  // one frame lasts
        // Time stands at 0, 1, 8.4, 8.5, 58.5 and 108.5 seconds after the frames. Within a frame
        // the order of asking counts, not the due time: 1 (0.9 seconds) comes before 2 (0.2
        // seconds).
        const char* heard;
    } frames[] = {{0, "Diary hears 3"},   {1, "Diary hears 1, Diary hears 2"},  {7.4, ""},
                  {0.1, "Diary hears 4"}, {50, "Diary hears 0, Diary hears 7"}, {50, ""}};
    Diary::take();
    for (const auto& frame : frames) {
        scene.frames(1, frame.seconds);
        EXPECT_EQ(Diary::take(), frame.heard) << "at " << Time::now;
    }
}

TEST(World, WhoWakesDuringTheUpdatesWaitsForTheNextFrame) {
    TestScene scene;
    // Added before the diaries, so its update runs ahead of theirs and can switch one off or on
    // before that one's turn.
    Switcher* switcher = scene.add<Switcher>();
    std::vector<Diary*> diaries;
    for (const char* name : {"A", "B", "C", "D"}) diaries.push_back(&scene.object(name).add<Diary>());
    // Gets the first updates over with, so that the frames below start from a settled state.
    scene.frames();
    // Runs one frame and keeps only its update lines, dropping enabled, disabled and the like.
    const auto updates = [&] {
        Diary::take();
        scene.frames();
        std::erase_if(Diary::lines, [](const std::string& line) { return !line.ends_with("update"); });
        return Diary::take();
    };
    // B is switched off before its turn and loses this frame's update.
    switcher->once = diaries[1]->object();
    EXPECT_EQ(updates(), "A update, C update, D update");
    scene.world.destroyNow(diaries[0]->object());
    scene.world.destroyNow(diaries[2]->object());
    // B is switched on again while the updates are under way, so this frame has D alone. In the
    // next one B is back ahead of D, though A and C have gone from the list.
    switcher->once = diaries[1]->object();
    EXPECT_EQ(updates(), "D update");
    EXPECT_EQ(updates(), "B update, D update") << "it has kept its place, and lost none to those that went";
}

// Compares a chain of five objects with a simple model over 2000 random steps. A step moves one
// object, then looks at one: either at its world position or at its move counter.
TEST(World, NobodyMissesAMoveFarAboveThem) {
    TestScene scene;
    std::vector<SceneObject*> line{&scene.object("Top")};
    for (int i = 0; i < 4; ++i) line.push_back(&scene.object("Below", line.back()));
    std::vector<std::uint32_t> moves(line.size());
    // True at the start, so the first look at each counter has to find something other than the 0
    // kept in moves.
    std::vector<bool> hasMoved(line.size(), true);
    // The fixed seed gives the same steps in every run, so the number of a failing move can be
    // used to find it again.
    std::mt19937 chance(1);
    for (int i = 0; i < 2000; ++i) {
        const std::size_t moving = chance() % line.size(), looking = chance() % line.size();
        line[moving]->setLocalPosition({float(chance() % 2), 0, 0});  // at 0 it has no place of its own
        // A move reaches the object and all below it. It counts even if the new position is the
        // same as the old one.
        std::fill(hasMoved.begin() + std::ptrdiff_t(moving), hasMoved.end(), true);
        if (chance() % 2) {
            // Nothing is turned or scaled, so world x is the sum of the local x from the top down.
            // These are small whole numbers, which floats add exactly.
            float sum = 0;
            for (std::size_t above = 0; above <= looking; ++above) sum += line[above]->localPosition().x;
            ASSERT_EQ(line[looking]->position().x, sum) << "move " << i;
        } else {
            // The counter must differ from the last look exactly if something at or above this
            // object was moved since.
            const std::uint32_t now = line[looking]->moves();
            ASSERT_EQ(std::exchange(moves[looking], now) != now, hasMoved[looking]) << "move " << i;
            hasMoved[looking] = false;
        }
    }
}

TEST(World, PlacesFollowTheFamily) {
    TestScene scene;
    SceneObject& parent = scene.object("Parent");
    SceneObject& child = scene.object("Child", &parent);
    child.setLocalPosition({1, 0, 0});
    EXPECT_EQ(child.position(), Vector3(1, 0, 0));
    parent.setLocalScale({2, 2, 2});
    parent.setEulerAngles({0, 90, 0});
    parent.setPosition({0, 5, 0});
    // The child's (1, 0, 0) is scaled to (2, 0, 0), turned by 90 degrees about y to (0, 0, -2),
    // then moved up by 5.
    EXPECT_LT(distance(child.position(), {0, 5, -2}), 1e-5f);
    // By default the child keeps its place in the world, so its local values take on what the
    // parent used to add.
    child.setParent(nullptr);
    EXPECT_LT(distance(child.localPosition(), {0, 5, -2}), 1e-5f);
    EXPECT_LT(distance(child.localScale(), {2, 2, 2}), 1e-5f);
    child.setParent(&parent, false);
    child.setPosition({3, 3, 3});
    EXPECT_LT(distance(child.position(), {3, 3, 3}), 1e-5f);
    // The child already hangs below the parent; accepting this would close a ring.
    EXPECT_THROW(parent.setParent(&child), std::invalid_argument);
}

}  // namespace
}  // namespace engine
