#pragma once
#include <string>

#include "foundation/SingletonNode.h"
#include "foundation/collections/ShuffleBag.h"

namespace game {

class AudioSourceController;
class Movement;
class SpecialTerrainRows;

/// The landscape: an endless strip of tiles that scrolls below the plane. A theme is a loot table of tile names.
class TerrainMachine : public Component {
public:
    float gridSize = 5;   // between two rows at the start
    float zSpacing = 20;  // from the last row to a new one; equal to `gridSize` and to the length of a tile
    Ref<SceneObject> terrainRoot;
    Ref<SceneObject> workspaceRoot;                     // where tools lay out tiles to look at them
    Curve treadmillSpeedOverTime = Curve::constant(4);  // its value at 0 is the speed of flight
    float treadmillReverseSpeed = 1;                    // behind the hangar
    Ref<SceneObject> upperTilePosition, lowerTilePosition;
    std::string oceanTerrainTable;
    Vector3 leftOffset, rightOffset;  // of the tiles beside the middle one
    Vector3 oilers;                   // the angles of every tile
    bool disableTerrain = false;

    static Ref<TerrainMachine> instance();

    void bootstrap();
    void setMovementDirection(bool forward);
    void haltTerrain();
    void slewToSpeed(float speed, float seconds);
    void replaceTerrainFromTable(const std::string& table);
    void startLoopSounds();
    void stopLoopSounds();
    const std::string& lightTableForReset() const { return currentTable; }
    bool hasShadows() const { return terrainHasShadows && allowsShadows; }

    /// Lays the children out in rows, from the near end on. They are the tiles of the strip from then on.
    void placeAllBlocks(SceneObject& parent);
    /// One more tile for the workspace.
    void placeBlock(SceneObject& tile);

    // --- For themes that lay out their own rows. The tiles of a row are added from left to right.
    int columns() const;
    int blockCount() const { return int(terrainBlocks.size()); }
    const SceneObject& tile(std::size_t index) const { return *terrainBlocks[index]; }
    /// Makes the theme the current one and ends a change that is under way; the tiles stay as they are.
    void beginTheme(const std::string& table, const std::vector<std::string>& keys);
    /// The tile that stood there is told nothing.
    void putTile(std::size_t index, const std::string& key);
    void addRow(const std::vector<std::string>& keys);
    void addNewTerrain();
    /// Where the next row goes.
    Vector3 addPosition() const;
    void addFarLeftTile(SceneObject& tile, const Vector3& row) { addTile(tile, row, -2); }
    void addLeftTile(SceneObject& tile, const Vector3& row) { addTile(tile, row, -1); }
    void addCenterTile(SceneObject& tile, const Vector3& row) { addTile(tile, row, 0); }
    void addRightTile(SceneObject& tile, const Vector3& row) { addTile(tile, row, 1); }
    void addFarRightTile(SceneObject& tile, const Vector3& row) { addTile(tile, row, 2); }
    void replaceTerrainBlock(std::size_t index);
    Ref<SceneObject> mostForwardTransform() const { return endTile(true); }
    Ref<SceneObject> mostReverseTransform() const { return endTile(false); }

    std::string currentTerrainTag;
    bool allowsShadows = true;  // once cleared, no landscape has any

private:
    Ref<SpecialTerrainRows> rowLayerFor(const std::string& table) const;
    SceneObject& emptyTile();
    void fillFirstRows();
    void gameOver();
    void lightsNeedUpdate();
    Routine process();
    Routine replaceAll();
    void cullRows();
    /// A tile other than those to the left and in the row behind.
    std::string drawTile(std::size_t index, const std::string& left);
    void giveBack(const Ref<SceneObject>& tile);
    void autoAddTerrain();
    void addTile(SceneObject& tile, const Vector3& row, int column);
    Ref<SceneObject> endTile(bool forwardEnd) const;

    std::vector<Ref<SceneObject>> terrainBlocks;  // row after row, from the left edge to the right
    ShuffleBag<std::string> terrainKeys;
    Ref<SceneObject> cullPosition, spawnPosition;
    Ref<Movement> treadmill_;
    Ref<AudioSourceController> loopController;
    std::string compoundSound, currentTable;
    RoutineHandle replacement_, slew_;
    bool forward = true, replacingTerriain = false, terrainHasShadows = false;
};

}  // namespace game
