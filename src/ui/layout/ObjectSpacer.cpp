/*
 * Places children along a line of equal steps, either all at once or one at a time as they are
 * added. Nothing is placed until one of these methods is called.
 */
#include "ui/layout/ObjectSpacer.h"

#include <vector>

#include "engine/core/World.h"

namespace game {

COMPONENT(ObjectSpacer) {
    FIELD(verticalSpace);
    FIELD(horizontalSpace);
    FIELD(offsetFirstItem);
    FIELD(centerItems);
    FIELD(destroyOnAwake);
    MESSAGE(spaceObjects);
    MESSAGE(clearObjects);
}

void ObjectSpacer::created() {
    if (destroyOnAwake) destroy(this);
}

Vector3 ObjectSpacer::placeOf(int index) const {
    const Vector3 first = offsetFirstItem ? Vector3{horizontalSpace / 2, verticalSpace / 2, 0} : Vector3{};
    return first + Vector3{horizontalSpace, -verticalSpace, 0} * float(index);
}

void ObjectSpacer::spaceObjects() {
    std::vector<SceneObject*> shown = object().children();
    std::erase_if(shown, [](const SceneObject* child) { return !child->activeSelf(); });
    const int count = int(shown.size());
    // Half the distance from first to last: three children 100 apart shift by 100 and stand at
    // -100, 0 and 100.
    const float shift = centerItems ? (placeOf(count).x - horizontalSpace) / 2 : 0;
    for (int i = 0; i < count; ++i) {
        // Remembered without the shift for centring.
        lastItemPosition = placeOf(i);
        shown[std::size_t(i)]->setLocalPosition(lastItemPosition - Vector3{shift, 0, 0});
    }
}

void ObjectSpacer::placeObject(SceneObject& newObject) {
    // Counted before the new child joins, so that the count is its index. Hidden children count
    // here.
    const int before = int(object().children().size());
    newObject.setParent(object(), false);
    newObject.setLocalPosition(placeOf(before));
}

void ObjectSpacer::clearObjects() {
    for (SceneObject* child : object().children()) destroy(child);
}

}  // namespace game
