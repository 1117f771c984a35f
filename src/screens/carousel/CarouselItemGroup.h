#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "progression/pilots/PilotVariant.h"

namespace game {

class CarouselItemSlot;
class CarouselMoveOnSelect;
class CarouselSlot;
class CharacterMeta;

/// Where the variants behind the front one stand.
struct Placement {
    Vector3 position;
    Vector3 scale{1, 1, 1};
    Vector3 spacing;  // from one to the next
};

/// The variants of a pilot, plain and gold, at one place of the row. One of them is in front.
class CarouselItemGroup : public Component {
public:
    struct Item {
        std::string itemID;
        Ref<CarouselMoveOnSelect> mover;
        Ref<CarouselItemSlot> itemSlot;
        PilotVariant variantType;
    };

    Ref<SceneObject> itemBlueprint;
    Placement idleVariantPlacement, shownVariantPlacement;

    std::string baseItemID;
    std::vector<Item> items;
    int currentMoverIndex = 0;  // of the item in front

    CarouselItemSlot& AddSlot(CharacterMeta& pilot, PilotVariant variant, const Ref<SceneObject>& blueprint = {});
    bool HasVariant(PilotVariant variant) const;
    bool showsVariant(PilotVariant variant) const {
        return items[std::size_t(currentMoverIndex)].variantType == variant;
    }

    /// The next variant comes to the front, and is selected.
    void Rotate() { bringToFront((currentMoverIndex + 1) % int(items.size())); }
    void RotateToSlot(const CarouselItemSlot& slot);
    /// The variant in front. The selector may have met another: only the first has a collider.
    Ref<CarouselSlot> slotToShowOnCarouselChange() const;

    void MoveItemsIntoPosition(bool selected, bool snap, int skip = -1);
    /// For a mover that sets out: changes the place of one that is not in front, and sends the others along.
    void GetPlacement(const CarouselMoveOnSelect& mover, bool shown, Vector3& position, Vector3& scale, bool snap);

private:
    void bringToFront(int index);
    void takeTheStage();

    static inline PerRun<Ref<CarouselItemGroup>> lastShown;
    bool lastPlacementWasToShow = false;
};

}  // namespace game
