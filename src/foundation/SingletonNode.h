#pragma once
#include "engine/core/World.h"

namespace game {

namespace detail {
/// The object below which the menus stand, most of them hidden; the game controller says which it is.
Ref<SceneObject>& menuRoot();
void reportMissingSingleton(std::string_view type);
}  // namespace detail

/// Base of components that exist once in a scene and are found when they are needed, also hidden ones in the menus.
template <class T>
class SingletonNode : public Component {
public:
    static Ref<T> instance() {
        static PerRun<Ref<T>> sharedInstance;
        if (*sharedInstance) return *sharedInstance;
        sharedInstance = findComponent<T>();
        if (!*sharedInstance)
            if (const Ref<SceneObject> menus = detail::menuRoot()) sharedInstance = menus->componentBelow<T>(true);
        if (!*sharedInstance) detail::reportMissingSingleton(TypeOf<T>::info.name);
        return *sharedInstance;
    }
};

}  // namespace game
