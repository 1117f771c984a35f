#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace game {

class CarouselItemGroup;
class CarouselSlot;

/// The volume in the middle of a carousel: the slot that is in it is the selected one.
class CarouselSelector : public Component {
public:
    SoundEventType carouselScrollTickSound = SoundEventType::none;

    Ref<CarouselSlot> selected;
    Ref<CarouselItemGroup> selectedGroup;

    /// None selects nothing, until the next step of physics finds a slot.
    void select(SceneObject* slotObject);

    void contactBegan(Collider& other) override;
    void contactStays(Collider& other) override;
};

}  // namespace game
