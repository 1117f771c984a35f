#pragma once
#include <string>

#include "progression/pilots/VendingItemController.h"

namespace game {

/// The carousel on which the player chooses a pilot. So far it puts the chosen pilot's head on the ship.
class CharacterSelectionController : public VendingItemController {
public:
    Ref<SceneObject> goldPiggyHeadBlueprint;
    std::string defaultItemKey = "goodguy_cat_zoomly";

    void bootstrap();
    void bootstrapDidComplete();
    bool idIsValid(const std::string& id) const;

private:
    void characterHeadShouldUpdate();

    std::string headKey_;
    Ref<SceneObject> head_;
};

}  // namespace game
