#pragma once
#include "engine/core/Component.h"

namespace engine {
class Light;
}

namespace game {

/// The pilot flies by night.
class DimMainLightSpecial : public Component {
public:
    void specialShouldStart();
    void specialShouldEnd();

private:
    void shine(float intensity);

    float startingIntensity = 1;
    Ref<Light> theSun;
};

}  // namespace game
