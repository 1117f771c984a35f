#include "engine/core/FetchAhead.h"

#include "engine/core/Component.h"

namespace engine {

void ColdObjects::fetchAhead() {
    constexpr std::size_t kMostChildren = 4;  // more is a menu or a container, of which little will be needed
    // Each loop needs what the one before it has asked for.
    for (; !level_.empty(); level_.swap(below_), below_.clear()) {
        for (const SceneObject* object : level_) engine::fetchAhead(object, 2 * kCacheLine);
        for (const SceneObject* object : level_) {
            engine::fetchAhead(object->components().data());
            engine::fetchAhead(object->children().data());
            AnyRef(object).fetchAhead();
        }
        for (const SceneObject* object : level_) {
            for (const Component* component : object->components()) engine::fetchAhead(component, 2 * kCacheLine);
            const std::vector<SceneObject*>& children = object->children();
            if (children.size() <= kMostChildren) below_.insert(below_.end(), children.begin(), children.end());
        }
        for (const SceneObject* object : level_)
            for (const Component* component : object->components())
                engine::fetchAhead(component, component->type().size);
    }
}

}  // namespace engine
