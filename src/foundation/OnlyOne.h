#pragma once
#include "engine/core/World.h"
#include "foundation/ZDebug.h"

namespace game {

/// The single T of the scene, found at the first question and remembered. For the `instance()` of controllers:
/// `static Ref<BulletController> instance() { return onlyOne<BulletController>(); }`
template <class T>
Ref<T> onlyOne() {
    static PerRun<Ref<T>> sharedInstance;
    Ref<T>& known = *sharedInstance;
    if (known) return known;
    known = findComponent<T>();
    if (!known) {
        const std::string type(TypeOf<T>::info.name);
        ZDebug::LogError("Could not locate a " + type + " object. You have to have exactly one " + type +
                         " in the scene.");
    }
    return known;
}

}  // namespace game
