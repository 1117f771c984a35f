/*
 * Keeps a strip of tiles going without end. A Movement component has the speed, while a routine
 * looks about four times a second, gives back the rows that are past one marker and adds a row at
 * the other end when there is room. terrainBlocks holds the tiles row after row, left to right,
 * and culling, drawing and replacing count on that order. A change of theme fills terrainKeys and
 * then replaces the tiles, all at once through a SpecialTerrainRows component or else one a frame
 * while the routine waits.
 */
#include "world/terrain/TerrainMachine.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/movers/Movement.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/pools/ObjectFactory.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/terrain/Landmarks.h"
#include "world/terrain/SpecialTerrainOcean.h"
#include "world/terrain/SpecialTerrainRows.h"

namespace game {

COMPONENT(TerrainMachine) {
    FIELD(gridSize);
    FIELD(zSpacing);
    FIELD(terrainRoot);
    FIELD(workspaceRoot);
    FIELD(treadmillSpeedOverTime);
    FIELD(treadmillReverseSpeed);
    FIELD(upperTilePosition);
    FIELD(lowerTilePosition);
    FIELD_NAMING(oceanTerrainTable, "landscape");
    FIELD(leftOffset);
    FIELD(rightOffset);
    FIELD(oilers);
    FIELD(disableTerrain);
    MESSAGE(bootstrap);
}

namespace {
constexpr int kRows = 5;
}  // namespace

// The search is repeated whenever the kept reference is empty. Callers get null, after a logged
// error, if there is none.
Ref<TerrainMachine> TerrainMachine::instance() {
    static PerRun<Ref<TerrainMachine>> shared;
    if (!*shared) shared = findComponent<TerrainMachine>();
    if (!*shared) ZDebug::LogError("Could not locate a TerrainMachine. Add one to the the scene.");
    return *shared;
}

// The width is odd in both cases, so that each row has a middle tile; cullRows() and Landmarks
// rely on it.
int TerrainMachine::columns() const { return EnvironmentController::isPCversion() ? 5 : 3; }

// --- Start

void TerrainMachine::bootstrap() {
    // The order matters: haltTerrain() writes to treadmill_, and setMovementDirection() picks the
    // two markers that process() reads.
    treadmill_ = object().component<Movement>();
    haltTerrain();
    placeAllBlocks(object());
    setMovementDirection(true);
    run(process());
    terrainHasShadows = false;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "GameOverNotification", &TerrainMachine::gameOver);
    server.addObserver(*this, "TerrainLightsNeedUpdateNotification", &TerrainMachine::lightsNeedUpdate);
    server.addObserver(&object(), "MusicWasTurnedOnNotification", [self = Ref(this)] {
        if (self->forward) self->startLoopSounds();
    });
}

SceneObject& TerrainMachine::emptyTile() { return World::current().add("extraTerrain", &object()); }

void TerrainMachine::fillFirstRows() {
    // Five rows make 25 tiles or 15. The surplus has to go at once, because the loop watches the
    // number of children.
    const auto count = std::size_t(columns() * kRows);
    while (object().children().size() < count) emptyTile();
    while (object().children().size() > count) World::current().destroyNow(*object().children().back());
}

void TerrainMachine::placeBlock(SceneObject& tile) {
    tile.setParent(workspaceRoot);
    placeAllBlocks(*workspaceRoot);
}

// Rebuilds the list from the parent's children, whose order decides their places.
void TerrainMachine::placeAllBlocks(SceneObject& parent) {
    if (&parent == &object()) fillFirstRows();
    const int wide = columns(), half = wide / 2;
    terrainBlocks.clear();
    const Vector3 first = lowerTilePosition->position();
    for (int i = 0; i < int(parent.children().size()); ++i) {
        SceneObject& tile = *parent.children()[std::size_t(i)];
        // With 5 columns, child 7 is in column 7 % 5 - 2 = 0 of row 7 / 5 = 1: the middle of the
        // second row. Left columns are negative and so mirror rightOffset.
        const float column = float(i % wide - half);
        tile.setLocalEulerAngles(oilers);
        tile.setLocalPosition({rightOffset.x * column, first.y + rightOffset.y * column,
                               first.z + rightOffset.z * column + gridSize * float(i / wide)});
        terrainBlocks.push_back(tile);
    }
}

// --- Travel

void TerrainMachine::haltTerrain() {
    // A slew still running would set the speed again in the next frame.
    stop(slew_);
    treadmill_->speed = 0;
}

// Forward travel has a negative speed: the strip moves towards lower z, so rows leave at the lower
// marker and enter at the upper one. In reverse the markers change places.
void TerrainMachine::setMovementDirection(bool goesForward) {
    if (!World::current().isPlaying) return;
    forward = goesForward;
    cullPosition = forward ? lowerTilePosition : upperTilePosition;
    spawnPosition = forward ? upperTilePosition : lowerTilePosition;
    slewToSpeed(forward ? -treadmillSpeedOverTime(0) : treadmillReverseSpeed, 0.3f);
    post("TerrainSpeedChangeNotification", forward);
}

// Starts from the speed of the moment, so a turn in mid-slew does not jump. From -4 to 2, the
// half-way value is -1. The last step sets the exact target.
void TerrainMachine::slewToSpeed(float speed, float time) {
    const float from = treadmill_->speed;
    stop(slew_);
    slew_ = AnimationHelper::lerpMe(
        this, time, [this, from, speed](float part) { treadmill_->speed = lerp(from, speed, part); },
        [this, speed] { treadmill_->speed = speed; });
}

void TerrainMachine::gameOver() {
    // Stopped first, or the slew would overwrite the reduced speed.
    stop(slew_);
    treadmill_->speed *= 0.25f;
}

// Sends the landscape's notification again though nothing has changed, so its observers must bear
// repeats. Before the first theme there is nothing to send.
void TerrainMachine::lightsNeedUpdate() {
    if (!currentTable.empty()) post("TerrainDidChangeNotification", currentTable);
}

Routine TerrainMachine::process() {
    for (;;) {
        if (replacingTerriain) {
            co_await nextFrame();
            continue;
        }
        co_await seconds(0.25);
        // A replacement may have begun during the wait. It goes through the list by index, and
        // culling now would shift the tiles under it.
        if (replacingTerriain) continue;
        cullRows();
        autoAddTerrain();
    }
}

// A row goes as a whole, judged by its middle tile, once it is more than gridSize past the marker.
// With the marker at -20 and gridSize 10, a forward row leaves below -30. An incomplete row at the
// end of the list is left alone.
void TerrainMachine::cullRows() {
    const auto wide = std::size_t(columns());
    const float end = cullPosition->position().z;
    for (std::size_t row = 0; row + wide <= terrainBlocks.size();) {
        const float z = terrainBlocks[row + wide / 2]->position().z;
        const bool isOut = forward ? z < end - gridSize : z > end + gridSize;
        if (!isOut) {
            row += wide;
            continue;
        }
        const auto first = terrainBlocks.begin() + std::ptrdiff_t(row);
        for (auto tile = first; tile != first + std::ptrdiff_t(wide); ++tile) giveBack(*tile);
        // The next row moves up into this index, so row is not advanced.
        terrainBlocks.erase(first, first + std::ptrdiff_t(wide));
    }
}

void TerrainMachine::giveBack(const Ref<SceneObject>& tile) {
    if (!tile) return;
    if (tile->component<ActorThatPools>())
        ObjectFactory::instance()->returnPooledObject(tile);
    else
        destroy(tile);  // a placeholder of the first rows
}

// Goes by position, since new rows are put at the back of the list in either direction of travel.
// Among tiles level with each other the first in the list is kept; an empty list gives null.
Ref<SceneObject> TerrainMachine::endTile(bool forwardEnd) const {
    Ref<SceneObject> found;
    for (const Ref<SceneObject>& tile : terrainBlocks) {
        if (!tile) continue;
        const float z = tile->position().z;
        if (!found || (forwardEnd ? z > found->position().z : z < found->position().z)) found = tile;
    }
    return found;
}

void TerrainMachine::autoAddTerrain() {
    if (terrainKeys.Count() == 0) return;
    const Ref<SceneObject> last = endTile(forward);
    const float end = spawnPosition->position().z;
    // Forward, a row is due when the farthest tile is short of the marker. In reverse the strip is
    // filled until its lowest tile is gridSize beyond it. One pass adds one row at most.
    if (last && !(forward ? last->position().z < end : last->position().z > end - gridSize)) return;
    addNewTerrain();
    // Asked after the row is in, because a landmark takes the place of one of its tiles. Rows
    // added in reverse do not count.
    if (const Ref<Landmarks> landmarks = object().component<Landmarks>(); landmarks && forward)
        landmarks->rowWasAdded(*this);
}

Vector3 TerrainMachine::addPosition() const {
    const Ref<SceneObject> last = endTile(forward);
    if (!last) {  // all rows have left at once; the root has travelled on, so only a marker says where the screen is
        const Vector3 marker = cullPosition->position();
        return {0, marker.y, terrainRoot->toLocal(marker).z};
    }
    Vector3 place = last->localPosition();
    // Going forward with a positive leftOffset.z, and right tiles no farther out, the end tile of
    // a wide row is two offsets ahead and that of a narrow one only one. Taking one off evens this
    // out: with zSpacing 10 and an offset of 1, a row at 0 is followed by one at 2 + 9 or 1 + 10,
    // both 11.
    const float step = columns() > 3 ? zSpacing - leftOffset.z : zSpacing;
    place.z += forward ? step : -step;
    return place;
}

void TerrainMachine::addNewTerrain() {
    if (const Ref<SpecialTerrainRows> special = rowLayerFor(currentTable)) return special->addNewTerrain(*this);
    std::vector<std::string> keys;
    // The index is where the tile will be once added: with 15 tiles in 3 columns, column 1 gets
    // 16, and the tile behind it is 13.
    for (int column = 0; column < columns(); ++column)
        keys.push_back(drawTile(terrainBlocks.size() + std::size_t(column), keys.empty() ? "" : keys.back()));
    addRow(keys);
}

// Draws again while the key equals that of the left neighbour or the name of the tile behind.
// After ten draws a repeat is accepted.
std::string TerrainMachine::drawTile(std::size_t index, const std::string& left) {
    constexpr int kMostDraws = 10;  // a theme may have a single tile
    const auto wide = std::size_t(columns());
    const Ref<SceneObject> behind = index >= wide ? terrainBlocks[index - wide] : nullptr;
    std::string key = terrainKeys.Next();
    for (int draws = 1; draws < kMostDraws && (key == left || (behind && key == behind->name)); ++draws)
        key = terrainKeys.Next();
    return key;
}

void TerrainMachine::addRow(const std::vector<std::string>& keys) {
    // Taken once for the whole row: as soon as its first tile is in the list, endTile() could find
    // that one and push the rest further on.
    const Vector3 row = addPosition();
    // Division drops the fraction towards zero: -5 / 2 is -2 and -3 / 2 is -1, the leftmost
    // columns.
    int column = -columns() / 2;
    for (const std::string& key : keys) {
        Ref<SceneObject> tile = ObjectFactory::instance()->pooledObject(key);
        if (!tile) tile = emptyTile();  // the tiles of a row are known by their number
        addTile(*tile, row, column++);
    }
}

void TerrainMachine::addTile(SceneObject& tile, const Vector3& row, int column) {
    // The distance is counted without sign, so leftOffset itself has to point left: with x at -20,
    // column -2 is at -40.
    const Vector3 offset = (column < 0 ? leftOffset : rightOffset) * float(std::abs(column));
    tile.setParent(terrainRoot, false);
    tile.setLocalPosition({offset.x, row.y + offset.y, row.z + offset.z});
    tile.setLocalEulerAngles(oilers);
    terrainBlocks.push_back(tile);
}

// --- Themes

Ref<SpecialTerrainRows> TerrainMachine::rowLayerFor(const std::string& table) const {
    for (SpecialTerrainRows* special : object().componentsOf<SpecialTerrainRows>())
        if (special->shouldHandleTable(table)) return special;
    return nullptr;
}

void TerrainMachine::replaceTerrainFromTable(const std::string& table) {
    if (table == currentTable) return;
    if (const Ref<SpecialTerrainRows> special = rowLayerFor(table))
        return special->replaceTerrainFromTable(table, *this);
    const std::vector<std::string>& keys = LootDropTableController::instance().allLootInTable(table);
    // A table without tiles leaves the present theme running.
    if (keys.empty()) return ZDebug::Log("No tiles found: ", table);
    beginTheme(table, keys);
    replacement_ = run(replaceAll());
}

void TerrainMachine::beginTheme(const std::string& table, const std::vector<std::string>& keys) {
    stop(replacement_);  // two changes at once would write one list
    // The stopped routine can no longer lower this flag itself, and process() would wait on it for
    // good.
    replacingTerriain = false;
    terrainHasShadows = table == oceanTerrainTable && !table.empty();
    // The first island must not wait for the last one to have water around it.
    const Ref<SpecialTerrainOcean> ocean = object().component<SpecialTerrainOcean>();
    if (terrainHasShadows && ocean && ocean->waterOverlay) ocean->waterOverlay->setActive(true);
    currentTable = table;
    currentTerrainTag = EnvironmentController::stringForKey(table + "_tag");
    ZDebug::LogYellow("[TERRAIN] The current terrain has the tag : ", currentTerrainTag);
    terrainKeys.Clear();
    terrainKeys.AddRange(keys);
}

// One tile a frame spreads the work: 15 tiles take 15 frames. Observers hear of the new landscape
// only after the last of them.
Routine TerrainMachine::replaceAll() {
    replacingTerriain = true;
    for (std::size_t i = 0; i < terrainBlocks.size(); ++i) {
        replaceTerrainBlock(i);
        co_await nextFrame();
    }
    replacingTerriain = false;
    post("TerrainDidChangeNotification", currentTable);
}

void TerrainMachine::replaceTerrainBlock(std::size_t index) {
    if (terrainBlocks[index]) terrainBlocks[index]->broadcast("deactitvateSecondaryTerrainFeatures");
    // The first tile of a row has no left neighbour, as index 5 of 5 columns. Since the strip is
    // replaced in rising order, the neighbours compared are already new ones.
    const Ref<SceneObject> left = index % std::size_t(columns()) > 0 ? terrainBlocks[index - 1] : nullptr;
    putTile(index, drawTile(index, left ? left->name : ""));
    if (disableTerrain && terrainBlocks[index]) terrainBlocks[index]->setActive(false);
}

// Without an object for the key the old tile stays. The new one is fetched before the old goes
// back, so the pool cannot hand out the very tile being replaced, and it takes over the old place
// before that tile is given up.
void TerrainMachine::putTile(std::size_t index, const std::string& key) {
    const Ref<SceneObject> tile = ObjectFactory::instance()->pooledObject(key);
    if (!tile) return;
    tile->setParent(terrainRoot, false);
    if (const Ref<SceneObject> old = terrainBlocks[index]) {
        tile->setLocalPosition(old->localPosition());
        tile->setLocalEulerAngles(old->localEulerAngles());
        giveBack(old);
    }
    terrainBlocks[index] = tile;
    tile->broadcast("actitvateSecondaryTerrainFeatures");
}

// --- Sound

void TerrainMachine::startLoopSounds() {
    const Ref<SoundController> sounds = SoundController::instance();
    // Nothing starts over a sound already held, so a repeated call is harmless. A compound event
    // is tried first and the single loop only if that fails.
    if (!compoundSound.empty() || loopController || !sounds) return;
    if (SoundController::playCompoundEvent(currentTable))
        compoundSound = currentTable;
    else
        loopController = sounds->playTerrainLoopEvent(currentTable);
}

void TerrainMachine::stopLoopSounds() {
    // The name was noted at the start because currentTable may have changed since. Emptying it
    // lets startLoopSounds() begin again.
    if (!compoundSound.empty()) SoundController::stopCompoundEvent(std::exchange(compoundSound, {}));
    if (loopController) loopController->stopSource();
    loopController = nullptr;
}

}  // namespace game
