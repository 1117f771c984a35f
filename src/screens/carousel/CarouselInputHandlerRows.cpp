// How the rows of a carousel move, and how that of the worlds keeps up with that of the pilots.
#include <algorithm>
#include <cmath>

#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "foundation/debug/ZDebug.h"
#include "screens/carousel/CarouselInputHandler.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CarouselSelector.h"
#include "screens/carousel/CarouselSlot.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/carousel/TerrainNubbin.h"
#include "screens/carousel/VendingButtonController.h"

namespace game {

namespace {

/// The object that stands in the row for a slot: its group, if it has one.
SceneObject& placeInRow(SceneObject& kid) {
    const Ref<CarouselItemGroup> group = kid.componentAbove<CarouselItemGroup>();
    return group ? group->object() : kid;
}

}  // namespace

// The lock lapses by itself: once Time::now reaches until, this gives null, with nobody having to
// clear it.
Ref<CarouselItemSlot> CarouselInputHandler::selectLock() { return Time::now < lock_->until ? lock_->slot : nullptr; }

// The row that a move without a named row acts on. The worlds need a touch, a drag or their
// navigation, and a terrainParent; selected carousel navigation overrules all three and gives the
// pilots.
SceneObject& CarouselInputHandler::motionParent() const {
    const bool wantsWorlds = terrainHit || dragTerrain || VendingButtonController::terrainNavSelected();
    return wantsWorlds && terrainParent && !VendingButtonController::carouselNavSelected() ? *terrainParent
                                                                                           : *carouselSlotParent;
}

// Measures in world space against this object's own x, so it holds in the middle of a glide too.
// Inactive kids are passed over, and of two equally near the earlier child wins. Null if no active
// kid is nearer than 10000.
Ref<SceneObject> CarouselInputHandler::closestToCenter(const SceneObject& row) const {
    const float middle = object().position().x;
    SceneObject* closest = nullptr;
    float least = 10000;
    for (SceneObject* kid : row.children()) {
        const float distance = std::fabs(kid->position().x - middle);
        if (kid->activeSelf() && distance < least) closest = kid, least = distance;
    }
    return closest;
}

// Tells whether an end of the row has already passed the row's origin in the direction of the
// move. With the first kid at x 0.5, a positive distance gives true; at exactly 0 it gives false,
// so one more step is let through. This relies on the children being ordered by rising x.
bool CarouselInputHandler::wouldLeaveRow(const SceneObject& row, float distance) const {
    if (row.children().empty()) return true;
    return distance > 0 ? row.children().front()->localPosition().x > 0 : row.children().back()->localPosition().x < 0;
}

// --- Moves

void CarouselInputHandler::shiftKids(float distance, SceneObject* row) {
    if (!row) row = &motionParent();
    if (row == carouselSlotParent) releaseSelectLock();  // whoever comes to the middle now is meant
    // The kids move and the row stays, so the row's home remains valid and needs no reset
    // afterwards.
    for (SceneObject* kid : row->children()) kid->setLocalPosition(kid->localPosition() + Vector3{distance, 0, 0});
}

// Hands the row's offset in x over to its kids, so that nothing is seen to jump. With the row 3
// left of home and a kid at 5, the row goes back to home and the kid to 2. Code that reads a kid's
// local x as its distance from the middle needs this done first.
void CarouselInputHandler::resetCarouselToHome(SceneObject& row) {
    const Vector3 home = moveOf(row).home, away = row.localPosition() - home;
    if (away.x == 0) return;
    row.setLocalPosition(row.localPosition() - Vector3{away.x, 0, 0});
    for (SceneObject* kid : row.children()) kid->setLocalPosition(kid->localPosition() + Vector3{away.x, 0, 0});
}

void CarouselInputHandler::stopMoves() {
    // The routines end before the rows are reset, since a glide still running would write the
    // row's position again.
    stopAll();
    releaseSelectLock();
    resetCarouselToHome(*carouselSlotParent);
    if (terrainParent) resetCarouselToHome(*terrainParent);
}

void CarouselInputHandler::glide(SceneObject& row, const SceneObject& kid, float time, AnimationCurveType curve) {
    Move& move = moveOf(row);
    stop(move.routine);
    // The target is reckoned from the kid's local x, which counts from home only after this reset.
    // From home 0 and a kid at 4 the row glides to -4; the reset at the end then leaves both at 0.
    resetCarouselToHome(row);
    // A glide to the nearest kid has no target to count on from. slewToKid therefore writes its
    // own after calling this.
    move.slewTarget = nullptr;
    const Vector3 from = row.localPosition(), to = from - Vector3{kid.localPosition().x, 0, 0};
    move.routine = AnimationHelper::lerpMe(
        this, isActive() ? time : 0, AnimationHelper::curveWithType(curve),
        [&row, from, to](float part) { row.setLocalPosition(lerp(from, to, part)); },
        [this, &row] { resetCarouselToHome(row); });
}

// Settles a row on whichever kid is nearest now; a row without an active kid stays as it is.
void CarouselInputHandler::shiftKidsToNearestNib(SceneObject* row) {
    if (!row) row = &motionParent();
    if (const Ref<SceneObject> kid = closestToCenter(*row)) glide(*row, *kid, 0.1f, AnimationCurveType::easeIn);
}

void CarouselInputHandler::slewToKid(SceneObject& kid, SceneObject* row) {
    if (!row) row = carouselSlotParent;
    if (row == carouselSlotParent) {
        releaseSelectLock();
        // Nothing stays selected while the row of pilots is under way. Moving the worlds leaves
        // the selection alone.
        selector->select(nullptr);
    }
    glide(*row, placeInRow(kid), 0.2f, AnimationCurveType::easeInEaseOut);
    moveOf(*row).slewTarget = placeInRow(kid);
}

bool CarouselInputHandler::slewByItemCount(int count, SceneObject& row) {
    // Quick presses add up.
    const Ref<SceneObject> from = moveOf(row).isSlew() ? moveOf(row).slewTarget : closestToCenter(row);
    // While a slew to child 3 runs, another step of 1 gives 4, though child 2 may still be the
    // nearest. Without a starting kid the index is -1, and the call fails like one past either
    // end: false, and nothing moves.
    const int index = from ? from->childIndex() + count : -1;
    if (index < 0 || index >= int(row.children().size())) return false;
    slewToKid(*row.children()[std::size_t(index)], &row);
    drifting = true;  // on the row of worlds the pilots then follow
    return true;
}

// Brings a kid to the middle at once, without a glide. The row is the one the kid is below, with
// motionParent as the fallback. For a slot in a group it also turns the group until that variant
// is in front.
void CarouselInputHandler::snapToKid(SceneObject& kid) {
    SceneObject& row = terrainParent && kid.isBelow(*terrainParent) ? *terrainParent
                       : kid.isBelow(*carouselSlotParent)           ? *carouselSlotParent
                                                                    : motionParent();
    selector->select(nullptr);
    stop(moveOf(row).routine);
    resetCarouselToHome(row);
    shiftKids(-placeInRow(kid).localPosition().x, &row);
    const Ref<CarouselItemSlot> slot = kid.component<CarouselItemSlot>();
    if (!slot || !slot->group()) return;
    // Must come after shiftKids, which releases the lock on the row of pilots, and before
    // RotateToSlot, which sends the change of selection up.
    lock_ = Lock{slot, Time::now + 0.5};
    slot->group()->RotateToSlot(*slot);
}

// --- Worlds

const std::vector<Ref<TerrainNubbin>>& CarouselInputHandler::allNubbins() {
    // Gathered on first use and then kept, so worlds added to the row later are not found. As long
    // as the list is empty, each call looks again.
    if (!hasTerrainNubbins || !terrainParent || !nubbinList.empty()) return nubbinList;
    for (const SceneObject* kid : terrainParent->children()) {
        if (const Ref<TerrainNubbin> nubbin = kid->component<TerrainNubbin>())
            nubbinList.push_back(nubbin);
        else
            ZDebug::LogError("[CarouselInputHandler] Failed to get TerrainNubbin component on SceneObject named '",
                             kid->name, "'");
    }
    return nubbinList;
}

// At most one nubbin is popped. With null, all are squished.
void CarouselInputHandler::squishNubbins(const TerrainNubbin* toPop) {
    for (const Ref<TerrainNubbin>& nubbin : allNubbins()) nubbin == toPop ? nubbin->pop() : nubbin->squish();
}

void CarouselInputHandler::snapNubbins() {
    shiftKidsToNearestNib(terrainParent);
    selectNewTerrain();
}

void CarouselInputHandler::selectNewTerrain() {
    const Ref<SceneObject> middle = hasTerrainNubbins ? closestToCenter(*terrainParent) : nullptr;
    const Ref<TerrainNubbin> nubbin = middle ? middle->component<TerrainNubbin>() : nullptr;
    // Acts only on a change: the same nubbin in the middle does not send the pilots off again.
    // With no nubbin there, the last one stays remembered.
    if (!nubbin || std::exchange(lastSelectedNubbin, nubbin) == nubbin) return;
    findComponent<CharacterSelectionController>()->moveToBlock(nubbin->characterPackID);
    squishNubbins(nubbin);
}

void CarouselInputHandler::selectionChanged(const Value& payload) {
    const Ref<CarouselItemSlot> slot = payload.as<CarouselItemSlot>();
    if (!slot || !slot->headMeta || !hasTerrainNubbins) return;  // boosts are of no world
    // Compares the key without "_gold", so turning from the plain to the gold variant does not
    // stir the worlds.
    if (std::exchange(lastSelection, slot->baseItemKey) == slot->baseItemKey) return;
    if (terrainParent) return awaitTerrain(slot->block());
    ZDebug::LogError(
        "[CarouselInputHandler] SceneObject named '' has hasTerrainNubbins set to true but terrainParent is null. FIX "
        "ME!");
}

// Only notes the wish, and moves nothing. A later call overwrites the world and starts the
// countdown anew, so the last pilot passed is the one that counts.
void CarouselInputHandler::awaitTerrain(const std::string& terrainID) {
    thisTerrain = lowered(terrainID);
    changeTerrainCountdown = 0.1f;
    needsChange = true;
}

/// When all is at rest, the world of the selected pilot stands in the middle.
void CarouselInputHandler::followSelection() {
    // A change still waiting in awaitTerrain goes first. During a glide the row moves and the
    // nubbin's local x stays off zero, so a call then would start the glide over.
    if (!hasTerrainNubbins || needsChange || !selector->selected) return;
    const std::string world = lowered(selector->selected->object().component<CarouselItemSlot>()->block());
    const Ref<TerrainNubbin> popped = *TerrainNubbin::popped;
    if (popped && std::fabs(popped->object().localPosition().x) < 0.01f && lowered(popped->characterPackID) == world)
        return;
    // lastTerrain without a nubbin means that the search for this world has failed before.
    const bool hasNoMarker = world == lastTerrain && !lastSelectedNubbin;  // the log has said so once
    // Force is needed because lastTerrain is not updated when the worlds are moved by hand: it may
    // name this world while another stands in the middle.
    if (!world.empty() && !hasNoMarker) moveTerrainToSelection(world, true);
}

void CarouselInputHandler::moveTerrainToSelection(const std::string& terrainID, bool force) {
    if (terrainID.empty())
        return ZDebug::LogError("[CarouselInputHandler] moveTerrainToSelection was passed a null or empty terrainID");
    const std::string id = lowered(terrainID);
    // Without force, asking again for the same world does nothing, even if the row has moved
    // since.
    if (std::exchange(lastTerrain, id) == id && !force) return;
    const auto found =
        std::ranges::find_if(allNubbins(), [&](const auto& nubbin) { return lowered(nubbin->characterPackID) == id; });
    // Set before the glide, so that selectNewTerrain finds no change when this nubbin arrives and
    // does not send the pilots to the start of the world. An unknown id leaves null here and the
    // row where it is.
    lastSelectedNubbin = found == nubbinList.end() ? nullptr : *found;
    if (!lastSelectedNubbin)
        return ZDebug::LogError("[CarouselInputHandler] Terrain ID '", id, "' is not in the nubbinMap");
    slewToKid(lastSelectedNubbin->object(), terrainParent);
    squishNubbins(lastSelectedNubbin);
}

}  // namespace game
