#pragma once
#include "engine/core/World.h"
#include "foundation/debug/ZDebug.h"

namespace game {

namespace detail {
template <class T>
[[gnu::noinline]] Ref<T> lookForOnlyOne() {
    const Ref<T> found = findComponent<T>();
    if (!found) {
        const std::string type(TypeOf<T>::info.name);
        ZDebug::LogError("Could not locate a ", type, " object. You have to have exactly one ", type, " in the scene.");
    }
    return found;
}
}  // namespace detail

/// The single T of the scene, found at the first question and remembered. For the `instance()` of controllers:
/// `static Ref<BulletController> instance() { return onlyOne<BulletController>(); }`
template <class T>
inline Ref<T> onlyOne() {
    static Ref<T> sharedInstance;  // it reads as none once its run is over
    if (!sharedInstance) [[unlikely]]
        sharedInstance = detail::lookForOnlyOne<T>();
    return sharedInstance;
}

}  // namespace game
