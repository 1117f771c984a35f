#pragma once
#include "engine/core/World.h"

namespace game {

class ISingletonActor {
public:
    virtual ~ISingletonActor() = default;
    virtual void InitSingleton() = 0;
};

/// Base of components of which the first one created stays; later ones destroy their whole object. A class that
/// overrides `created` or `destroyed` calls these first.
template <class T>
class SingletonActor : public Component, public ISingletonActor {
public:
    /// Looks for one once, if none has come forward.
    static Ref<T> Instance() {
        if (!*initialised && !*instance) {
            instance = findComponent<T>();
            if (*instance) (*instance)->InitSingleton();
        }
        initialised = true;
        return *instance;
    }
    /// For set-up: called when this becomes the one.
    void InitSingleton() override {}

    void created() override {
        if (!*instance) {
            instance = static_cast<T*>(this);
            InitSingleton();
        } else if (*instance != this) {
            destroy(&object());
        }
    }
    void destroyed() override {
        if (*instance != this) return;
        instance = nullptr;
        initialised = false;
    }

protected:
    static inline PerRun<Ref<T>> instance;
    static inline PerRun<bool> initialised;
};

}  // namespace game
