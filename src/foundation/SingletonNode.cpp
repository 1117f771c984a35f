/*
 * Holds the menu root that all SingletonNode types share, and logs their failed lookups.
 */
#include "foundation/SingletonNode.h"

#include "foundation/debug/ZDebug.h"

namespace game::detail {

Ref<SceneObject>& menuRoot() {
    static PerRun<Ref<SceneObject>> root;
    return *root;
}

void reportMissingSingleton(std::string_view type) {
    ZDebug::LogError("Could not locate a ", type, ". Add one to the scene.");
}

}  // namespace game::detail
