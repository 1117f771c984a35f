#pragma once
#include <functional>
#include <unordered_map>
#include <vector>

#include "enemies/waves/WaveEnums.h"
#include "foundation/OnlyOne.h"

namespace game {

class Movement;

/// A mover that wants a place of a certain kind.
struct LookingForZone {
    using SetTargetAction = std::function<void(const Ref<SceneObject>&)>;

    Ref<Movement> theMover;
    GameZoneType zoneType;
    SetTargetAction setTargetAction;
    int zoneIndex;  // -1: draw a new one

    void updateTarget(const Ref<SceneObject>& zone) const { setTargetAction(zone); }
};

/// The movers that want the same place in this frame.
struct ZoneBucket {
    Ref<SceneObject> zoneTarget;
    std::vector<LookingForZone*> items;

    /// The first mover keeps the place; the others get it for this frame and draw again in the next.
    void add(LookingForZone& looker);
};

/// The places on the screen where enemies stop and fire. It sees to it that no two of them share one, and shows those
/// who flee the way out. Zones 0 to 8 are a grid, from the back left to the front right.
class ZoneController : public Component {
public:
    std::vector<Ref<SceneObject>> zones;
    std::vector<Ref<SceneObject>> fleeZones;
    Ref<SceneObject> topLeftScreen, topRightScreen;

    static Ref<ZoneController> instance() { return onlyOne<ZoneController>(); }

    void bootstrap();
    void update() override;

    /// The action is told a zone at once or in a later frame, and again whenever the mover must take another one.
    void lookingForZone(Movement& mover, GameZoneType type, LookingForZone::SetTargetAction action);
    void remove(Movement& mover);
    /// One of the ways out, by chance.
    Ref<SceneObject> fleeTarget() const;

    int randomZoneIndex(GameZoneType type);
    void setZoneIndexes(GameZoneType type, std::vector<int> indexes) { zoneMap[type] = std::move(indexes); }
    /// Where the zones of a group are in the view.
    std::vector<Vector2> zoneFrustrumPositions(GameZoneType type);
    Vector2 frustrumPositionForIndex(int index) const;

private:
    void fillZoneMap();

    std::vector<LookingForZone> lookers;
    std::vector<ZoneBucket> buckets;  // one for each zone
    std::unordered_map<GameZoneType, std::vector<int>> zoneMap;
    bool hasBooted = false;
};

}  // namespace game
