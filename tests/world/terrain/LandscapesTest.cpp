/*
 * Flies over the landscapes of the whole game and checks what changes with them: tiles, light,
 * clouds, background, sounds and the pilot to be won over the desert. Tests launch the game first
 * and then act through notifications, the terrain machine or changeTo, which swaps the terrain
 * table and waits. Results are read from the components in the world and from shared materials
 * such as ground, cloud and flying.
 */
#include <set>

#include "config/LootDropTableController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Light.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/sound/AudioClip.h"
#include "engine/sound/AudioSource.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "ui/WholeGame.h"
#include "world/sky/BackgroundTileAnimator.h"
#include "world/sky/Cloud.h"
#include "world/sky/LightController.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/terrain/SpecialTerrainOcean.h"
#include "world/terrain/SpecialTerrainSpace.h"
#include "world/terrain/SpecialTerrainWestern.h"
#include "world/terrain/TerrainFeature.h"
#include "world/terrain/TerrainMachine.h"
#include "world/terrain/TerrainTile.h"

namespace game {

class LandscapesTest : public WholeGame {
protected:
    void changeTo(const std::string& table) {
        game->terrain->replaceTerrainFromTable(table);
        // Gives the change time to finish, so that callers can look at the new landscape at once.
        scene->seconds(1.6);
    }
    /// Whether a tile lies where the camera sees this place of the viewport.
    static bool hasGroundAt(Vector2 place) {
        const std::vector<TerrainTile*> tiles = World::current().findAll<TerrainTile>();
        const Ray ray = Camera::main()->viewportRay(place);
        return std::ranges::any_of(tiles, [&](const TerrainTile* tile) {
            const Vector3 middle = tile->object().position();
            // Follows the ray to the height of the tile and measures from its middle. From a
            // height of 10 with direction.y -0.5, a tile at height 0 is met after 20 lengths. The
            // ray must not run level, as direction.y is the divisor.
            const Vector3 off = ray.origin + ray.direction * ((middle.y - ray.origin.y) / ray.direction.y) - middle;
            // The larger of the two distances decides, because a tile is a square: with a gridSize
            // of 10 it reaches 5 to each side.
            return std::max(std::fabs(off.x), std::fabs(off.z)) <= tile->gridSize / 2;
        });
    }
};

TEST_F(LandscapesTest, EachHasItsOwnTilesLightAndLayers) {
    launch();
    const Ref<Material> ground = Assets::current().get<Material>("ground");
    std::set<std::string> lights;
    for (const std::string name : {"western", "space", "city", "isle", "forest", "cny", "hopsey"}) {
        SCOPED_TRACE(name);
        const std::string table = name + "_terrain_table";
        // Every key in the table and in its landmarks must lead to a blueprint, or a tile could
        // not be built when it is drawn.
        for (const std::string& kind : {table, table + "_landmarks"})
            for (const std::string& key : LootDropTableController::instance().allLootInTable(kind))
                EXPECT_TRUE(ObjectFactory::instance()->blueprintWithName(key, true)) << key;
        EXPECT_FALSE(LootDropTableController::instance().allLootInTable(table + "_landmarks").empty());
        changeTo(table);
        EXPECT_EQ(findComponent<LightController>()->currentLightKey, table);
        // Inserting fails if an earlier landscape had the same light, so all seven must differ.
        EXPECT_TRUE(lights.insert(printField(ground->vector("_Light01"))).second);
        EXPECT_EQ(findComponent<SpecialTerrainOcean>()->waterOverlay->isActive(), name == "isle");
        EXPECT_EQ(findComponent<SpecialTerrainSpace>()->spaceBackground->isActive(), name == "space");
        // Space comes second in the list, so the rows after it also show that the clouds return.
        EXPECT_EQ(bool(findComponent<Cloud>()), name != "space");
    }
    EXPECT_EQ(World::current().findAll<TerrainFeature>().size(), 2 * World::current().findAll<TerrainTile>().size());
}

TEST_F(LandscapesTest, AtNightTheMoonShinesOnGroundAndCloudsAlike) {
    launch();
    const auto light = [](const char* material) {
        return Assets::current().get<Material>(material)->colorValue("_Colour");
    };
    const Color day = light("ground");
    scene->world.withTag("TheSun")->component<Light>()->intensity = 0;
    // The materials take on the changed sun with this notification, so the night can be read only
    // after it.
    post("TerrainLightsNeedUpdateNotification");
    const Color night = light("ground");
    EXPECT_GT(night.b, 0.4f);
    EXPECT_LT(night.r, day.r / 2);
    EXPECT_EQ(light("cloud"), night);
}

TEST_F(LandscapesTest, TheSunMovesOnWithEachQuestAndShinesOnTheGroundOnly) {
    needsFirstTime = true;  // later flights take off at another time of day
    launch();
    const auto light = [](const char* material) {
        return Assets::current().get<Material>(material)->colorValue("_Colour");
    };
    takeOff();
    scene->seconds(1);
    // Both are taken before the quest ends: the ground has to darken against this value, while the
    // plane has to keep exactly this colour.
    const Color noon = light("ground"), plane = light("flying");
    post("QuestCompleted");
    scene->seconds(10);
    EXPECT_LT(light("ground").b, noon.b - 0.1f);
    EXPECT_EQ(light("flying"), plane);
    changeTo("isle_terrain_table");
    // A new landscape must keep the later time of day and not go back to noon.
    EXPECT_LT(light("ground").b, noon.b - 0.1f);
}

TEST_F(LandscapesTest, TheGroundFillsAVeryWideScreenBothWays) {
    for (const char* store : {"itchio", "google"}) {
        SCOPED_TRACE(store);
        launch({{"marketplaceForLinking", store}});
        // Opened after the launch, so the running game has to cope with the new shape, about 2.4
        // times as wide as high.
        Screen::open(Screen::Kind::none, 1720, 720);
        // The terrain is not built anew in between, so the second round also covers the turn from
        // one direction to the other.
        for (const bool forward : {false, true}) {
            game->terrain->slewToSpeed(0, 0);
            game->terrain->treadmillReverseSpeed = 8;
            game->terrain->setMovementDirection(forward);
            // Looks again every three frames, 150 frames for each direction, so that a gap is
            // caught while tiles are moved from one end to the other.
            for (int look = 0; look < 50; ++look) {
                scene->frames(3, 0.05);
                for (const Vector2 corner : {Vector2{0, 0}, {0, 1}, {1, 0}, {1, 1}}) ASSERT_TRUE(hasGroundAt(corner));
            }
        }
        // The picture takes the full width, so the corners tested above are those of the screen.
        EXPECT_EQ(Camera::main()->viewport.width, 1);
    }
}

TEST_F(LandscapesTest, OverTheIslandsPlaysATuneAndNowAndThenAGullCalls) {
    launch();
    takeOff();
    std::set<std::string> heard;
    // Looks every half second for 17 seconds and gathers the names of the clips, so it does not
    // matter when a call comes.
    for (int look = 0; look < 34; ++look) {
        scene->seconds(0.5);
        for (const Ref<AudioSourceController>& each : SoundController::instance()->effectSources)
            if (each->isPlaying()) heard.insert(each->object().component<AudioSource>()->clip->name);
    }
    // A set counts a name as 0 or 1, so a sum of 1 means that one of the two tunes played and the
    // other did not. Of the calls below, one is enough.
    EXPECT_EQ(heard.count("islandMorning") + heard.count("sunnySkies"), 1);
    EXPECT_GE(heard.count("gullCalls") + heard.count("gullLaughs") + heard.count("waveRolls"), 1);
}

TEST_F(LandscapesTest, EnoughKillsOverTheDesertOfferItsPilot) {
    launch();
    // Read from the component, so the test holds whichever pilot is set there.
    const std::string pilot = findComponent<SpecialTerrainWestern>()->unlockCharacterID;
    const auto counted = [] { return EconomyController::playerIntForKey("GunGunUnlockDeathCounter"); };
    findComponent<SpecialTerrainWestern>()->enemiesToKill = 100;
    // Two short of the goal: one kill must not be enough, the second must be.
    EconomyController::setPlayerIntForKey("GunGunUnlockDeathCounter", 98);
    post("EnemyDidDieNotification");
    // The game does not begin over the desert, so this kill must not count.
    EXPECT_EQ(counted(), 98);

    changeTo("western_terrain_table");
    post("TerrainLightsNeedUpdateNotification");
    post("EnemyDidDieNotification");
    EXPECT_EQ(counted(), 99);
    EXPECT_EQ(EconomyController::playerStringForKey("SecretUnlockCharacterID"), "");
    post("EnemyDidDieNotification");
    // The hundredth kill reaches the goal and stores the pilot's ID, which was still empty at 99.
    EXPECT_EQ(EconomyController::playerStringForKey("SecretUnlockCharacterID"), pilot);

    changeTo("cny_terrain_table");
    post("EnemyDidDieNotification");
    // After leaving the desert the count stands still again, so the component must notice the
    // change both ways.
    EXPECT_EQ(counted(), 100);
}

}  // namespace game
