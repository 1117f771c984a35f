/*
 * Shares out the zones among the movers that ask for one. lookingForZone puts a mover on the list
 * with a zone drawn by chance, and update goes through that list each frame and tells every mover
 * its zone through its action. Where two have drawn the same one, the earlier in the list keeps it
 * and the later draws again in the next frame. bootstrap must have run before any zone is given
 * out.
 */
#include "enemies/zones/ZoneController.h"

#include <algorithm>

#include "enemies/movers/Movement.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "world/cameras/FrustrumFollower.h"

namespace game {

COMPONENT(ZoneController) {
    FIELD(zones);
    FIELD(fleeZones);
    FIELD(topLeftScreen);
    FIELD(topRightScreen);
    MESSAGE(bootstrap);
    FRAME_ORDER(-10);  // movers fly to the zone that they are told in the same frame
}

// The action runs while update walks the list of lookers, so it must not call lookingForZone or
// remove. The pointers kept in items hold only until that list next grows or shrinks.
void ZoneBucket::add(LookingForZone& looker) {
    looker.updateTarget(zoneTarget);
    if (!items.empty()) looker.zoneIndex = -1;
    items.push_back(&looker);
}

void ZoneController::fillZoneMap() {
    buckets.clear();
    // Bucket and zone share an index, so a looker's zoneIndex serves for both.
    for (const Ref<SceneObject>& zone : zones) buckets.push_back({.zoneTarget = zone, .items = {}});
    using enum GameZoneType;
    zoneMap = {{any, {0, 1, 2, 3, 4, 5, 6, 7, 8, 9, 10, 11, 12, 13}},
               {back, {0, 1, 2}},
               {midHorizontal, {3, 4, 5}},
               {midVertical, {1, 4, 7}},
               {front, {6, 7, 8}},
               {left, {0, 3, 6}},
               {right, {2, 5, 8}},
               {diagLeftToRight, {0, 4, 8}},
               {diagRightToLeft, {2, 4, 6}},
               {plus, {1, 4, 7, 3, 5}},
               {corners, {0, 2, 8, 6}},
               {backSix, {0, 1, 2, 3, 4, 5}},
               {frontSix, {6, 7, 8, 3, 4, 5}},
               {rightSix, {1, 2, 4, 5, 7, 8}},
               {leftSix, {0, 1, 3, 4, 6, 7}},
               {backCenter, {1}},
               {midCenter, {4}},
               {frontCenter, {7}},
               {backOuter, {0, 2}},
               {midOuter, {3, 5}},
               {frontOuter, {6, 8}},
               {backWall, {9, 10, 11, 12, 13}},
               {surrounded, {6, 8, 3, 5, 0, 1, 2}},
               {bossCenterZone, {4, 14, 15}}};
    // With nine zones, "any" keeps 0 to 8, bossCenterZone keeps only 4, and backWall ends up
    // empty.
    for (auto& [type, indexes] : zoneMap)  // a scene may have fewer zones
        std::erase_if(indexes, [this](int index) { return index >= int(zones.size()); });
}

void ZoneController::bootstrap() {
    // This assigns the whole map, so setZoneIndexes has to come later to have an effect.
    fillZoneMap();
    hasBooted = true;
}

void ZoneController::update() {
    if (!hasBooted || buckets.empty()) return;
    // When a run is cleared, enemies go back to their pool without a word.
    std::erase_if(lookers, [](const LookingForZone& each) { return !each.theMover || !each.theMover->isActive(); });
    for (ZoneBucket& bucket : buckets) bucket.items.clear();
    for (LookingForZone& looker : lookers) {  // the mover that has looked for longest comes first
        if (looker.zoneIndex < 0) looker.zoneIndex = randomZoneIndex(looker.zoneType);
        buckets[std::size_t(looker.zoneIndex)].add(looker);
    }
}

int ZoneController::randomZoneIndex(GameZoneType type) {
    const std::vector<int>& indexes = zoneMap[type];
    // An empty group falls back on zone 4, or on the last zone if there are fewer than five: with
    // three zones, min(4, 2) gives 2. Without zones the result is -1, and update stops at its
    // empty buckets before it would use that.
    if (indexes.empty()) return std::min(4, int(zones.size()) - 1);
    return indexes[std::size_t(Random::range(0, int(indexes.size())))];
}

void ZoneController::lookingForZone(Movement& mover, GameZoneType type, LookingForZone::SetTargetAction action) {
    // A mover has one entry at most. Asking again replaces its action and draws anew, perhaps the
    // same zone, but keeps its place in the list and so its precedence over later ones.
    auto looker = std::ranges::find_if(lookers, [&](const LookingForZone& each) { return each.theMover == &mover; });
    if (looker == lookers.end()) looker = lookers.insert(lookers.end(), LookingForZone{});
    *looker = {mover, type, std::move(action), randomZoneIndex(type)};
}

void ZoneController::remove(Movement& mover) {
    std::erase_if(lookers, [&](const LookingForZone& each) { return each.theMover == &mover; });
}

// Null when the scene has no flee zones.
Ref<SceneObject> ZoneController::fleeTarget() const {
    return fleeZones.empty() ? nullptr : fleeZones[std::size_t(Random::range(0, int(fleeZones.size())))];
}

std::vector<Vector2> ZoneController::zoneFrustrumPositions(GameZoneType type) {
    // May be asked before bootstrap, when the map is not filled yet.
    if (zoneMap.empty()) fillZoneMap();
    std::vector<Vector2> positions;
    for (const int index : zoneMap[type]) positions.push_back(frustrumPositionForIndex(index));
    if (positions.empty()) positions.push_back(frustrumPositionForIndex(4));
    return positions;
}

Vector2 ZoneController::frustrumPositionForIndex(int index) const {
    // An index without a zone throws std::out_of_range here.
    const Ref<SceneObject>& zone = zones.at(std::size_t(index));
    // The follower knows it before the camera has found its place.
    if (const Ref<FrustrumFollower> follower = zone->component<FrustrumFollower>()) return follower->viewportPosition;
    const Vector3 point = Camera::main()->worldToViewport(zone->position());
    return {point.x, point.y};
}

}  // namespace game
