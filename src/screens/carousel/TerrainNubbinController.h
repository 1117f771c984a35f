#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class ObjectSpacer;
class TerrainNubbin;

/// Lines the worlds' markers up in the order of the roster.
class TerrainNubbinController : public Component {
public:
    Ref<ObjectSpacer> nubbinSpacer;  // its children are the markers

    /// Without those of later releases, which it hides: "v21..." waits for version 2.1.
    const std::vector<Ref<TerrainNubbin>>& allNubbins();
    void reorderNubbins();
    Ref<TerrainNubbin> nubbinWithID(const std::string& worldId) const;

private:
    std::vector<Ref<TerrainNubbin>> nubbinList;
};

}  // namespace game
