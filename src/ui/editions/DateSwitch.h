#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Base of what looks different from a certain day on. It looks at the calendar only when it comes into view.
class DateSwitch : public Component {
public:
    int day = 1, month = 11, year = 2015;

    void enabled() override { CheckTime(); }
    void CheckTime();

private:
    virtual void SetEnabled(bool dateHasCome) = 0;
};

class EnableSceneObjectAtTime : public DateSwitch {
public:
    std::vector<Ref<SceneObject>> enableBeforeDate, enableAfterDate;

private:
    void SetEnabled(bool dateHasCome) override;
};

class SwapPooledSceneObjectAtTime : public DateSwitch {
public:
    Ref<ParticleSystem> enableBeforeDate, enableAfterDate;

private:
    void SetEnabled(bool dateHasCome) override;
};

}  // namespace game
