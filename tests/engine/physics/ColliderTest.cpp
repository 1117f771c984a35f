/*
 * Moves colliders in and out of contact and compares the messages each side receives, written as
 * short strings. The scene sets up layers and a ship at the origin; tests add rocks, walls or
 * bodies, run single steps and then take what was seen. Contacts are told during a step, so a
 * change of place, layer or activity shows only after the next one.
 */
#include "TestScene.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"

namespace engine {
namespace {

/// Writes down whom it touches: + began, = stays, - ended.
class Witness : public Component {
public:
    std::string seen;
    // Empties the record as it is read, so the next check sees only what came after this one.
    std::string take() { return std::exchange(seen, {}); }
    Ref<SceneObject> hidesAtContact;

    void contactBegan(Collider& other) override {
        seen += "+" + other.object().name;
        // Hides the object in the middle of telling contacts, while other contacts of the same
        // step may still be waiting.
        if (hidesAtContact) hidesAtContact->setActive(false);
    }
    void contactStays(Collider&) override { seen += "="; }
    void contactEnded(Collider& other) override { seen += "-" + other.object().name; }
};
COMPONENT(Witness) { FIELD(hidesAtContact); }

/// A ship that meets rocks; rocks do not meet each other.
struct ContactScene : TestScene {
    ContactScene() {
        world.layers.read(Outline::parse("ship\n    meets rock\nrock\nwall\n", "layers"));
        ship = place("ship", "ship", {});
    }
    Witness* place(const char* name, const char* layer, const Vector3& position, SceneObject* parent = nullptr) {
        Witness* made = add<Witness>({}, parent);
        made->object().name = name;
        made->object().setPosition(position);
        made->object().setLayer(world.layers.number(layer));
        made->object().add<BoxCollider>();
        return made;
    }
    void step() { frames(1, Time::kStep); }
    Witness* ship;
};

TEST(Collider, TellsBeginStayAndEndToBothSides) {
    ContactScene scene;
    Witness* rock = scene.place("rock", "rock", {0.5f, 0, 0});
    Witness* wall = scene.place("wall", "wall", {0.6f, 0, 0});
    scene.step();
    scene.step();
    // The four steps give one sign each at most: the first begins, the second stays, the third
    // ends after this move, and the fourth adds nothing because an end is told once.
    rock->object().setPosition({2, 0, 0});
    scene.step();
    scene.step();
    EXPECT_EQ(scene.ship->take(), "+rock=-rock");
    EXPECT_EQ(rock->take(), "+ship=-ship");
    EXPECT_EQ(wall->take(), "") << "nobody meets its layer";
}

TEST(Collider, SwitchedOffItForgetsAndSwitchedOnItBeginsAnew) {
    ContactScene scene;
    Witness* rock = scene.place("rock", "rock", {});
    scene.step();
    rock->object().component<BoxCollider>()->setEnabled(false);
    scene.step();
    // Switching off a collider that is touching brings no "-rock", so a component that counts
    // contacts can't rely on an end for each beginning.
    EXPECT_EQ(scene.ship->take(), "+rock");
    rock->object().component<BoxCollider>()->setEnabled(true);
    scene.step();
    rock->object().setActive(false);  // for less than a step
    rock->object().setActive(true);
    scene.step();
    // The first "+rock" is from switching the collider on, the second from the object going off
    // and on between two steps. Even so short an absence starts the contact anew, with neither "="
    // nor "-".
    EXPECT_EQ(scene.ship->take(), "+rock+rock");
    scene.world.destroyNow(rock->object());
    scene.step();
    EXPECT_EQ(scene.ship->take(), "");
}

TEST(Collider, WhoIsHiddenByAContactStillCountsForTheOtherSideButNotForTheNext) {
    ContactScene scene;
    Witness* first = scene.place("first", "rock", {});
    Witness* second = scene.place("second", "rock", {});
    scene.ship->hidesAtContact = scene.ship->object();
    scene.step();
    EXPECT_EQ(scene.ship->take(), "+first");
    EXPECT_EQ(first->take(), "+ship");
    // The ship hid itself on meeting the first rock. That rock still hears of the meeting, but the
    // second gets nothing, although all three were in one place when the step began.
    EXPECT_EQ(second->take(), "");
}

TEST(Collider, ABodyHearsOfAllItsParts) {
    ContactScene scene;
    Witness* enemy = scene.add<Witness>();
    // The enemy has a body but no collider of its own, so what it hears can only come from its
    // child objects.
    enemy->object().add<Body>().kinematic = true;
    Witness* wing = scene.place("wing", "rock", {}, &enemy->object());
    scene.place("own ship", "ship", {}, &enemy->object());  // parts of one body do not meet
    scene.step();
    // The ship is told of the part it touched, not of the body that owns the part, while on the
    // other side both the part and the body hear of the ship.
    EXPECT_EQ(scene.ship->take(), "+wing");
    EXPECT_EQ(wing->take(), "+ship");
    EXPECT_EQ(enemy->take(), "+ship");
}

}  // namespace
}  // namespace engine
