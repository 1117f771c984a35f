#pragma once
#include "engine/core/Component.h"

namespace engine {
class CanvasGroup;
}  // namespace engine

namespace game {

/// A backdrop that hides the landscape. While it is wholly there, its canvas's camera spares itself what lies behind.
class ClosedSky : public Component {
public:
    Ref<CanvasGroup> fading;

    void lateUpdate() override { closeSight(isWhole()); }
    void disabled() override { closeSight(false); }

private:
    bool isWhole() const;
    void closeSight(bool close);
};

}  // namespace game
