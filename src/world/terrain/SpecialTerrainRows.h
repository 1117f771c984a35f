#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class TerrainMachine;

/// Base of the landscapes that lay out their rows by rules of their own. They stand on the TerrainMachine's object.
class SpecialTerrainRows : public Component {
public:
    bool shouldHandleTable(const std::string& table) const;
    /// Lays out the whole strip anew, in this frame.
    void replaceTerrainFromTable(const std::string& table, TerrainMachine& treadmill);
    void addNewTerrain(TerrainMachine& treadmill);
    /// The row that begins at this index.
    void replaceTerrainBlock(int index, TerrainMachine& treadmill, bool wide);
    void replaceTerrainBlock(int index, TerrainMachine& treadmill, const std::string& key);

private:
    /// Every table whose name begins with this one's is laid out here.
    virtual const std::string& tableName() const = 0;
    virtual const char* logTag() const = 0;
    /// From left to right.
    virtual std::vector<std::string> nextRow(int columns) = 0;
};

}  // namespace game
