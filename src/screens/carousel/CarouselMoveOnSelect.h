#pragma once
#include "foundation/AnimationHelper.h"

namespace game {

class CarouselItemGroup;

/// Takes the model of a selected slot out of the row, to the front of the stage, and puts it back. The stage is three
/// levels above the slot, four if that is in a group.
class CarouselMoveOnSelect : public Component {
public:
    Ref<SceneObject> geometry;
    float moveTime = 0.15f;  // seconds
    float selectedZPos = -1.1f, selectedYPos = 0;
    float selectDelay = 0.1f;          // seconds: what only passes by stays in the row
    float snapPositionRotation = 250;  // degrees

    Ref<CarouselItemGroup> itemGroup;

    void carouselSlotWasSelected();
    void carouselSlotWasDeselected();
    void snapToShowPosition();
    void snapToIdlePosition();

private:
    struct Place {
        Vector3 position, scale{1, 1, 1};
    };
    Place placeWhen(bool shown, bool snap);
    SceneObject& stage() const;
    void moveTo(Place place, AnimationCurveType curve);
    void snapTo(SceneObject& parent, Place place);
    void turnHead();
};

}  // namespace game
