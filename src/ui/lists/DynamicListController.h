#pragma once
#include <vector>

#include "engine/core/World.h"

namespace game {

/// Makes the rows of a list from a blueprint as they are needed, and uses them again.
template <class Listing>
class DynamicListController {
public:
    std::vector<Ref<Listing>> allListObjects;
    Ref<SceneObject> listingBlueprint, listingParent;
    float offset = 125;  // from one row down to the next

    void clearAllListings() {
        for (const Ref<Listing>& listing : allListObjects) listing->object().setActive(false);
    }

    /// A row that was used before may be hidden. Past the end there is one more, however far past.
    Ref<Listing> getListObjAtIndex(std::size_t index) {
        return index < allListObjects.size() ? allListObjects[index] : addListObject();
    }

    Ref<Listing> addListObject() {
        SceneObject& row = instantiate(*listingBlueprint, listingParent);
        row.setLocalScale({1, 1, 1});
        row.setActive(true);
        row.setLocalPosition(row.localPosition() - Vector3::up * (offset * float(allListObjects.size())));
        return allListObjects.emplace_back(row.component<Listing>());
    }
};

}  // namespace game
