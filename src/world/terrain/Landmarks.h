#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "foundation/collections/ShuffleBag.h"

namespace game {

class TerrainMachine;

/// Now and then something large passes below the plane: each landscape has a few, in the loot table
/// "<landscape>_landmarks".
class Landmarks : public Component {
public:
    int fewestRows = 20, mostRows = 26;  // of tiles between two landmarks; the first comes earlier
    std::vector<std::string> keptTiles;  // that never give way: what runs through a whole row would be cut

    /// A row has come into view. One of its tiles may become a landmark.
    void rowWasAdded(TerrainMachine& machine);

private:
    bool isKept(const SceneObject& tile) const;

    ShuffleBag<std::string> bag_;
    std::string landscape_;
    int rowsToGo_ = 0;
};

}  // namespace game
