/*
 * Drives the shared notification server through registering, posting, removing and queueing, with
 * callbacks that append to a string so that the order of delivery can be compared as text.
 * Observers belong to a scene object, to a component or to nobody, and that owner together with
 * the name is what a removal goes by. A post reaches the observers of its name one after another,
 * inside the call itself, so each result can be checked on the next line.
 */
#include "foundation/NotificationServer.h"

#include "TestScene.h"

namespace game {
namespace {

class Listener : public Component {
public:
    int heard = 0;
    std::string last;
    void hear() { ++heard; }
    void hearWhat(const std::string& what) { last = what; }
};
COMPONENT(Listener) { FIELD(heard); }

TEST(NotificationServer, DeliversByNameWhateverItsCaseInOrderOfRegistration) {
    TestScene scene;
    NotificationServer& server = NotificationServer::instance();
    SceneObject& owner = scene.object("Owner");
    std::string order;
    // One call registers two callbacks under the same name: the first takes the posted value, the
    // second takes nothing, and they run in that order, giving "1x" and then "2".
    server.addObserver(
        &owner, "GameOverNotification", [&](const Value& value) { order += "1" + value.toText(); },
        [&] { order += "2"; });
    server.addObserver(&owner, "gameovernotification", [&] { order += "3"; });
    server.postNotification("GAMEOVERNOTIFICATION", "x");
    EXPECT_EQ(order, "1x23");
    server.postNotification("NobodyKnowsThis");
    // A single removal takes away all three callbacks of this owner, also the one registered in
    // lower case, so the next post adds nothing.
    server.removeObserver(&owner, "GameOverNotification");
    server.postNotification("GameOverNotification");
    EXPECT_EQ(order, "1x23");
}

TEST(NotificationServer, APostGoesOverTheListAsItWas) {
    TestScene scene;
    NotificationServer& server = NotificationServer::instance();
    SceneObject &a = scene.object("A"), &b = scene.object("B");
    std::string order;
    // Changes the list while a post is going over it. The post under way still calls "b", though
    // it was just removed, and does not call "new" yet, hence "ab"; the next post finds only
    // "new". The callback uses its captures after removing itself, so it has to stay alive until
    // it returns.
    server.addObserver(&a, "N", [&] {
        order += "a";
        server.removeObserver(&b, "N");
        server.removeObserver(&a, "N");
        server.addObserver(&a, "N", [&] { order += "new"; });
    });
    server.addObserver(&b, "N", [&] { order += "b"; });
    server.postNotification("N");
    EXPECT_EQ(order, "ab");
    server.postNotification("N");
    EXPECT_EQ(order, "abnew");
}

TEST(NotificationServer, ForgetsComponentsThatAreGoneAndKeepsTheOthers) {
    TestScene scene;
    NotificationServer& server = NotificationServer::instance();
    auto* doomed = scene.add<Listener>();
    auto* other = scene.add<Listener>();
    for (Listener* each : {doomed, other}) {
        server.addObserver(*each, "N", &Listener::hear);
        server.addObserver(*each, "N", &Listener::hearWhat);
    }
    // The component goes without having been removed as an observer, so the post must pass over
    // its two registrations by itself.
    scene.world.destroyNow(doomed->object());
    server.postNotification("N", "news");
    EXPECT_EQ(other->heard, 1);
    EXPECT_EQ(other->last, "news");
    server.removeObserver(nullptr, "N");  // takes away those whose owner is gone
    server.postNotification("N", "more");
    EXPECT_EQ(other->heard, 2);
}

TEST(NotificationServer, WaitingNamesFollowThePostsThatSomebodyObserves) {
    TestScene scene;
    NotificationServer& server = NotificationServer::instance();
    std::string order;
    for (const char* name : {"A", "B", "C"}) server.addObserver(nullptr, name, [&order, name] { order += name; });
    // "unknown" has no observer and adds no text. Posting "nobody" releases nothing from the
    // queue, the first "A" brings "B" after it, and "C" has to wait for the second "A".
    for (const char* name : {"B", "unknown", "C"}) server.AddToThreadSafeNotificationQueue(name);
    server.postNotification("nobody");
    EXPECT_EQ(order, "");
    server.postNotification("A");
    EXPECT_EQ(order, "AB");
    server.postNotification("A");
    EXPECT_EQ(order, "ABAC");
}

TEST(NotificationServer, AnErrorReachesThePoster) {
    TestScene scene;
    NotificationServer& server = NotificationServer::instance();
    bool second = false;
    server.addObserver(nullptr, "N", [] { throw std::runtime_error("first"); });
    server.addObserver(nullptr, "N", [&] { second = true; });
    // The exception leaves the post at once, so observers later in the list are not called.
    EXPECT_THROW(server.postNotification("N"), std::runtime_error);
    EXPECT_FALSE(second);
}

}  // namespace
}  // namespace game
