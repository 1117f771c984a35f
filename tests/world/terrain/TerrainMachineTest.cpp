/*
 * Rolls a strip of terrain tiles through a test scene and checks its rows, its changes of theme
 * and its motion. The fixture declares tile blueprints, bootstraps the factory that lists them and
 * fills the loot tables that serve as themes. Each test calls start, which sets the store and with
 * it the width of a row; most then ask the machine for a table by name. Results are read from the
 * machine's child objects, its speed and the announcements gathered in changes.
 */
#include "world/terrain/TerrainMachine.h"

#include <map>
#include <set>

#include "TestScene.h"
#include "config/Command.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/movers/Movement.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "world/terrain/Landmarks.h"
#include "world/terrain/SpecialTerrainCny.h"
#include "world/terrain/SpecialTerrainHopsey.h"

namespace game {
namespace {

struct TerrainMachineTest : testing::Test {
    TerrainMachineTest() {
        scene.add<AnimationHelper>();
        scene.add<GameController>();
        scene.content(R"(
blueprint grass
    ActorThatPools
blueprint sand
    ActorThatPools
blueprint terrain_building_set_cny_4
    ActorThatPools
blueprint volcano
    ActorThatPools
blueprint wreck
    ActorThatPools
blueprint All
    ListOfBlueprints
)");
        scene.build(R"(
object Factory
    ObjectFactory
        objectList @All
        objectHome Home
    object Home
)");
        // The factory's fields refer to All and Home, so the content and the scene have to exist
        // first.
        ObjectFactory::instance()->bootstrap();
        addTile("meadow", "grass");
        addTile("desert", "sand");
        // Each announcement is appended with a space, so comparing the whole text checks order and
        // number: two changes to meadow would read "meadow meadow ".
        NotificationServer::instance().addObserver(&ObjectFactory::instance()->object(), "TerrainDidChangeNotification",
                                                   [this](const Value& theme) { changes += theme.toText() + " "; });
    }
    static void addTile(const char* table, const char* tile) {
        Command line(std::string("lootEntry\t") + table + "\t" + tile + "\t1");
        LootDropTableController::instance().addLootEntry(line);
    }
    /// A strip from z -10 to 20, with rows of five on a desktop and of three on a phone.
    void start(const char* store, int tilesInScene = 0) {
        // Set before bootstrap, which lays out the rows: itchio gives five tiles to a row, google
        // three.
        EnvironmentController::addEnvironmentValueForKey(store, "marketplaceForLinking");
        scene.build(R"(
object Lower
    position 0 0 -10
object Upper
    position 0 0 20
object Terrain
    MovementTreadmill
    Treadmill
    TerrainMachine
        gridSize 10
        zSpacing 10
        leftOffset -10 0 0
        rightOffset 10 0 0
        terrainRoot .
        treadmillSpeedOverTime 0 5
        treadmillReverseSpeed 5
        upperTilePosition /Upper
        lowerTilePosition /Lower
)");
        machine = findComponent<TerrainMachine>();
        for (int i = 0; i < tilesInScene; ++i) scene.object("tile", &machine->object());
        machine->bootstrap();
    }
    const std::vector<SceneObject*>& tiles() const { return machine->object().children(); }
    int countOf(const char* name) const {
        return int(std::ranges::count_if(tiles(), [&](const SceneObject* tile) { return tile->name == name; }));
    }
    float speed() const { return machine->object().component<Movement>()->speed; }

    TestScene scene;
    Ref<TerrainMachine> machine;
    std::string changes;
};

TEST_F(TerrainMachineTest, BeginsWithFiveWholeRows) {
    const struct {
        const char* store;
        int inScene, tiles;
    } rows[] = {{"itchio", 12, 25}, {"google", 20, 15}, {"google", 9, 15}};
    // Twelve tiles are filled up to five rows of five, twenty are cut to five rows of three, and
    // nine gain six.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.inScene);
        start(row.store, row.inScene);
        ASSERT_EQ(int(tiles().size()), row.tiles);
        // Rows lie 10 apart from z -10 to 30, one step past the upper marker. Five columns span x
        // -20 to 20, three span -10 to 10.
        EXPECT_EQ(tiles().front()->localPosition(), Vector3(row.tiles == 25 ? -20 : -10, 0, -10));
        EXPECT_EQ(tiles().back()->localPosition(), Vector3(row.tiles == 25 ? 20 : 10, 0, 30));
        // The next round builds its own Terrain, and findComponent must not meet this one.
        scene.world.destroyNow(machine->object());
    }
}

TEST_F(TerrainMachineTest, TwoKindsOfRowTakeTurnsAndEndAChangeUnderWay) {
    start("google");
    addTile("hopsey_terrain_table", "grass");
    SpecialTerrainHopsey& roads = machine->object().add<SpecialTerrainHopsey>();
    roads.centerA = roads.edgeA = roads.centerB = "grass";
    roads.edgeB = "sand";
    machine->replaceTerrainFromTable("desert");
    // The call changes one tile and each frame one more, so only four of the fifteen have turned
    // when the other table cuts in.
    scene.frames(3);
    machine->replaceTerrainFromTable("Hopsey_Terrain_Table_2");
    EXPECT_EQ(changes, "Hopsey_Terrain_Table_2 ");
    scene.seconds(5);
    EXPECT_EQ(changes, "Hopsey_Terrain_Table_2 ");

    std::map<int, std::string> rows;
    // A tile's local z stays the same while the strip rolls, so a tenth of it is a lasting row
    // number, -1 to 3 at the start.
    for (const SceneObject* tile : tiles()) rows[int(std::lround(tile->localPosition().z / 10))] += tile->name[0];
    ASSERT_GT(rows.rbegin()->first, 3) << "a row was added";
    // Even rows have sand at both edges and odd rows are all grass. For row -1 the remainder is
    // -1, which still counts as odd.
    for (const auto& [number, row] : rows) EXPECT_EQ(row, number % 2 ? "ggg" : "sgs") << number;
}

TEST_F(TerrainMachineTest, ARowIsEitherAllDrawnOrAllTheSame) {
    start("itchio");
    scene.add<DeterministicController>();
    machine->object().add<SpecialTerrainCny>();
    machine->replaceTerrainFromTable("cny_terrain_table");
    EXPECT_EQ(changes, "") << "it has no table yet";
    addTile("cny_terrain_table", "sand");
    machine->replaceTerrainFromTable("cny_terrain_table");
    // Called directly, this adds rows and takes none away: 25 tiles at the start and 195 times 5
    // make the 1000 below.
    for (int row = 0; row < 195; ++row) machine->addNewTerrain();
    EXPECT_EQ(countOf("sand") % 5, 0);
    // 450 tiles are 90 of the 200 rows, and the margin allows 30 rows either way.
    EXPECT_NEAR(countOf("sand"), 450, 150);
    EXPECT_EQ(countOf("sand") + countOf("terrain_building_set_cny_4"), 1000);
}

TEST_F(TerrainMachineTest, AThemeComesTileByTile) {
    start("google");
    machine->replaceTerrainFromTable("meadow");
    EXPECT_EQ(countOf("grass"), 1);
    // The first tile changed within the call, so 14 frames complete the 15. The announcement takes
    // one frame more.
    scene.frames(14);
    EXPECT_EQ(countOf("grass"), 15);
    EXPECT_EQ(changes, "");
    scene.frames();
    EXPECT_EQ(changes, "meadow ");
    EXPECT_EQ(countOf("extraTerrain"), 0);
    // Neither the theme already shown nor an unknown table may announce a change or alter the
    // table for a reset.
    machine->replaceTerrainFromTable("meadow");
    machine->replaceTerrainFromTable("nowhere");
    scene.seconds(1);
    EXPECT_EQ(changes, "meadow ");
    EXPECT_EQ(machine->lightTableForReset(), "meadow");
}

TEST_F(TerrainMachineTest, ANewThemeTakesOverFromOneThatIsStillComing) {
    start("google");
    machine->replaceTerrainFromTable("meadow");
    scene.frames(5);
    machine->replaceTerrainFromTable("desert");
    // Meadow had reached six tiles. Desert starts over and needs 15 frames after its call to
    // finish and be announced, so 20 are enough.
    scene.frames(20);
    EXPECT_EQ(countOf("sand"), 15);
    EXPECT_EQ(int(tiles().size()), 15);
    EXPECT_EQ(changes, "desert ");
}

TEST_F(TerrainMachineTest, TheStripNeverEnds) {
    addTile("meadow", "missing");  // leaves holes, not crooked rows
    for (const char* store : {"itchio", "google"}) {
        SCOPED_TRACE(store);
        start(store);
        machine->replaceTerrainFromTable("meadow");
        scene.seconds(1);
        for (int second = 0; second < 60; ++second) {
            // Half a minute one way and half a minute back, so both ends have to be supplied with
            // rows.
            if (second == 30) machine->setMovementDirection(false);
            scene.seconds(1);
            std::map<int, std::set<int>> rows;
            // World positions, because the markers stand still. A tile out of line would round to
            // a z of its own and show as a row with too few columns.
            for (const SceneObject* tile : tiles())
                rows[int(std::lround(tile->position().z))].insert(int(std::lround(tile->position().x)));
            // The markers are at -10 and 20, and either end may fall short of its marker by half a
            // row.
            EXPECT_LE(rows.begin()->first, -5) << second;
            EXPECT_GE(rows.rbegin()->first, 15) << second;
            EXPECT_LE(rows.size(), 6u);
            for (const auto& [z, columns] : rows) EXPECT_EQ(columns.size(), *store == 'i' ? 5u : 3u) << z;
        }
        scene.world.destroyNow(machine->object());
    }
}

TEST_F(TerrainMachineTest, LandmarksAreRareTakeTurnsAndCutNoRow) {
    start("google");
    // Desert consists of sand, so keeping sand means no landmark may appear there, although desert
    // has a table of them.
    machine->object().add<Landmarks>().keptTiles = {"sand"};
    for (const char* landscape : {"meadow", "desert"})
        for (const char* landmark : {"volcano", "wreck"})
            addTile((std::string(landscape) + "_landmarks").c_str(), landmark);
    for (const std::string landscape : {"meadow", "desert", "meadow"}) {
        SCOPED_TRACE(landscape);
        machine->replaceTerrainFromTable(landscape);
        scene.seconds(1);
        std::vector<std::string> names;
        for (int second = 0; second < 160; ++second) {
            scene.seconds(1);
            EXPECT_LE(countOf("volcano") + countOf("wreck"), 1);
            // A landmark is seen for several seconds, so its name is noted only when it differs
            // from the last one noted.
            for (const SceneObject* tile : tiles())
                if (tile->name == "volcano" || tile->name == "wreck")
                    if (names.empty() || names.back() != tile->name) names.push_back(tile->name);
        }
        EXPECT_GE(names.size(), landscape == "meadow" ? 2u : 0u) << "80 rows";
        EXPECT_LE(names.size(), landscape == "meadow" ? 4u : 0u);
    }
}

TEST_F(TerrainMachineTest, NoTileLiesBesideItsLike) {
    start("itchio");
    for (const char* tile : {"grass", "sand", "volcano", "wreck"}) addTile("patchwork", tile);
    machine->replaceTerrainFromTable("patchwork");
    scene.seconds(1);
    for (int second = 0; second < 60; second += 10) {
        // Ten seconds at speed 5 move the strip by five rows, so each look finds mostly new ones.
        scene.seconds(10);
        for (const SceneObject* one : tiles())
            for (const SceneObject* other : tiles()) {
                // Neighbours across or along are 10 apart. A tile is 0 from itself and a diagonal
                // one about 14.1 away, so neither counts.
                const float apart = (one->localPosition() - other->localPosition()).length();
                EXPECT_FALSE(std::abs(apart - 10) < 1 && one->name == other->name) << one->name;
            }
    }
}

TEST_F(TerrainMachineTest, AHaltHolds) {
    start("google");
    scene.seconds(0.5);
    EXPECT_EQ(speed(), -5);
    NotificationServer::instance().postNotification("GameOverNotification");
    // A quarter of the speed, in force as soon as the notification is posted, with no frame
    // between.
    EXPECT_EQ(speed(), -1.25f);
    machine->setMovementDirection(false);
    scene.seconds(0.1);
    machine->haltTerrain();
    scene.seconds(1);
    EXPECT_EQ(speed(), 0);
}

}  // namespace
}  // namespace game
