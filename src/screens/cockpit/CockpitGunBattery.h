#pragma once
#include <string>
#include <unordered_map>
#include <vector>

#include "foundation/SingletonNode.h"

namespace game {

class CockpitGunSlot;
class FiringSequenceItem;

/// Shows the ship's firing ring in the cockpit, and which slot fires.
class CockpitGunBattery : public SingletonNode<CockpitGunBattery> {
public:
    std::vector<Ref<CockpitGunSlot>> gunSlots;
    Ref<SceneObject> cursor;
    Color firingColor, usedColor, unusedColor;
    float lampStep = 0;                     // from one slot of a kind to the next; 0 leaves them where they are
    float tallestRow = 0, roomForRows = 0;  // each main gun has a row

    /// None while the cockpit is not shown.
    static Ref<CockpitGunBattery> shown();

    /// The ring stays where it is until the next call.
    void SetFiringSequence(const std::vector<FiringSequenceItem>& firingSequence);
    void Fire(const FiringSequenceItem& gun);
    void StopFiring();
    void Clear();

private:
    std::string textFor(const FiringSequenceItem& item) const;
    void sortIntoRows();

    std::unordered_map<const FiringSequenceItem*, Ref<CockpitGunSlot>> slotsByGun;
    Ref<CockpitGunSlot> lastFired;
};

}  // namespace game
