/*
 * Follows objects through a pool: it makes one from a blueprint when none waits, hands it out
 * active, and switches it off when it comes back. Waiting objects queue up, so the order of
 * returns decides the order of reuse. The last test goes through the factory, which finds
 * blueprints by name and hands out pooled objects.
 */
#include "foundation/pools/ActorObjectPool.h"

#include "TestScene.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/pools/ObjectFactory.h"
#include "foundation/pools/PoolableObject.h"

namespace game {
namespace {

struct ActorObjectPoolTest : testing::Test {
    ActorObjectPoolTest() {
        // Ball and KillOnPooling differ in nothing but their names, yet the second is destroyed
        // when it is returned.
        scene.content(
            "blueprint Ball\n    PoolableObject\nblueprint KillOnPooling\n    PoolableObject\nblueprint Plain\n");
        // Some tests look for logged messages. The level is set for the whole class, not for one
        // scene, so the destructor turns it down again.
        ZDebug::SetLogLevel(LogLevel::All);
    }
    ~ActorObjectPoolTest() override { ZDebug::SetLogLevel(LogLevel::None); }

    Ref<SceneObject> next(const char* name = "Ball") {
        return pool.nextObjectThatMatches(Assets::current().blueprint(name));
    }

    TestScene scene;
    ActorObjectPool pool;
};

TEST_F(ActorObjectPoolTest, GivesOutTheOneThatWaitedLongest) {
    const Ref<SceneObject> first = next(), second = next();
    EXPECT_NE(first, second);
    EXPECT_EQ(first->name, "Ball");
    pool.returnObject(second);
    pool.returnObject(first);
    EXPECT_FALSE(first->isActive());
    EXPECT_EQ(next(), second);
    EXPECT_EQ(next(), first);
    EXPECT_TRUE(first->isActive());
}

TEST_F(ActorObjectPoolTest, ASecondReturnIsIgnored) {
    const Ref<SceneObject> ball = next();
    pool.returnObject(ball);
    pool.returnObject(ball);
    EXPECT_EQ(next(), ball);
    // Had the second return queued the ball again, it would be handed out twice at the same time.
    EXPECT_NE(next(), ball);
}

TEST_F(ActorObjectPoolTest, OneThatAnotherPoolGivesOutGoesBackThere) {
    const Ref<SceneObject> ball = next();
    ActorObjectPool other;
    other.returnObject(ball);
    ASSERT_EQ(other.nextObjectThatMatches(Assets::current().blueprint("Ball")), ball);
    // The ball was made by the first pool, but the one that gave it out last gets it back. The
    // first pool has nothing waiting and makes a new one.
    ball->send("returnSelfToPool");
    EXPECT_NE(next(), ball);
    EXPECT_EQ(other.nextObjectThatMatches(Assets::current().blueprint("Ball")), ball);
}

TEST_F(ActorObjectPoolTest, SweepsTakeBackWhatIsOutAndPassOverWhatIsGone) {
    SceneObject& home = scene.object("Home");
    pool.containerParent = home;
    const Ref<SceneObject> a = next(), b = next(), c = next();
    // It is destroyed while the pool still counts it as given out, so both sweeps below come
    // across an object that is gone.
    scene.world.destroyNow(*b);
    a->setActive(false);
    pool.returnInactiveObjects();
    EXPECT_EQ(a->parent(), &home);
    EXPECT_TRUE(c->isActive());
    pool.returnAllObjects();
    EXPECT_FALSE(c->isActive());
    EXPECT_FALSE(c->parent()) << "the great sweep leaves things where they are";
    // It was taken back by the first sweep and has waited longer than c, which came with the
    // second.
    EXPECT_EQ(next(), a);
    EXPECT_EQ(next(), c);
}

TEST_F(ActorObjectPoolTest, RefusesWhatCannotBePooledAndDestroysWhatMustNotComeBack) {
    EXPECT_FALSE(next("Plain"));
    EXPECT_TRUE(scene.logged("ActorThatPools: [Plain]"));
    const Ref<SceneObject> once = next("KillOnPooling");
    pool.returnObject(once);
    EXPECT_FALSE(once);
}

TEST_F(ActorObjectPoolTest, TheFactoryKnowsBlueprintsByNameAndFallsBack) {
    scene.build(R"(
object Factory
    ObjectFactory
        objectList List
        objectHome Home
    object Home
        active no
    object List
        ListOfBlueprints
            blueprints @Ball, none, @Plain
)");
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    factory->object().send("bootstrap");
    EXPECT_TRUE(scene.logged("NULL BLUEPRINT IN OBJECT FACTORY! (right after 'Ball')"));
    const Ref<SceneObject> ball = factory->pooledObject("BALL");
    ASSERT_TRUE(ball);
    factory->returnPooledObject(ball);
    EXPECT_EQ(ball->parent()->name, "Home");
    // No blueprint is called Cube, so the given default is used, and the ball that was just
    // returned comes out again.
    EXPECT_EQ(factory->pooledObjectWithDefault("Cube", Assets::current().blueprint("Ball")), ball);
    scene.expectError("Cannot find blueprint with name: Cube");
    EXPECT_FALSE(factory->blueprintWithName("Sphere", false));
    EXPECT_FALSE(factory->blueprintWithName("Sphere", true)) << "remembered as none, without an error";
    EXPECT_FALSE(factory->blueprintNameIsValid("ball"));
    // Names count as valid only after this call, even those of blueprints that were already handed
    // out; case does not matter.
    factory->cacheValidationList();
    EXPECT_TRUE(factory->blueprintNameIsValid("ball"));
}

}  // namespace
}  // namespace game
