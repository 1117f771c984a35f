/*
 * Collects the active markers below the spacer, hides those of later releases, and puts the rest
 * in the order of the roster. `nubbinWithID` searches only the collected list, so it finds nothing
 * until `allNubbins` or `reorderNubbins` has run.
 */
#include "screens/carousel/TerrainNubbinController.h"

#include <charconv>
#include <cmath>

#include "config/ConfigurationController.h"
#include "foundation/device/SystemHelper.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/TerrainNubbin.h"
#include "ui/layout/ObjectSpacer.h"

namespace game {

COMPONENT(TerrainNubbinController) { FIELD(nubbinSpacer); }

namespace {

// Reads two digits after "v" as tenths of a version: "v21" gives 210 hundredths, which is later
// than version 2.0 with its 200 + 5. An id of another form, such as "v2x", counts as released.
bool isOfLaterRelease(const std::string& id) {
    int tenths = 0;
    if (id.size() < 3 || id[0] != 'v' || std::from_chars(&id[1], &id[1] + 2, tenths).ptr != &id[1] + 2) return false;
    // In hundredths, which floats cannot blur.
    return tenths * 10 > std::lround(ConfigurationController::decimalVersion() * 100) + 5;
}

}  // namespace

const std::vector<Ref<TerrainNubbin>>& TerrainNubbinController::allNubbins() {
    // The list is kept once it has entries; later changes to the children show only after
    // `reorderNubbins` clears it.
    if (!nubbinList.empty()) return nubbinList;
    for (SceneObject* child : nubbinSpacer->object().children()) {
        const Ref<TerrainNubbin> nubbin = child->component<TerrainNubbin>();
        if (!nubbin || !child->activeSelf()) continue;
        if (isOfLaterRelease(nubbin->characterPackID))
            child->setActive(false);
        else
            nubbinList.push_back(nubbin);
    }
    return nubbinList;
}

void TerrainNubbinController::reorderNubbins() {
    nubbinList.clear();
    allNubbins();
    const int last = int(nubbinSpacer->object().children().size()) - 1;
    // Each marker found goes to the end in turn. Children A, B, C with a roster of B, A become A,
    // C, B and then C, B, A, so markers outside the roster stay in front.
    for (const std::string& world : SpecialCharacterController::instance()->orderedCharacterBlocks)
        if (const Ref<TerrainNubbin> nubbin = nubbinWithID(world)) nubbin->object().setChildIndex(last);
    nubbinSpacer->spaceObjects();
}

Ref<TerrainNubbin> TerrainNubbinController::nubbinWithID(const std::string& worldId) const {
    for (const Ref<TerrainNubbin>& nubbin : nubbinList)
        if (SystemHelper::stringsMatch(nubbin->characterPackID, worldId)) return nubbin;
    return nullptr;
}

}  // namespace game
