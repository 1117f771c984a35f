#include "screens/hud/FingerAnimator.h"

#include "toolkit/geometry/numbers/SinCosLUT.h"

namespace game {

COMPONENT(FingerAnimator) {
    FIELD(speed);
    FIELD(magnitude);
}

void FingerAnimator::update() {
    phase += Time::delta;
    const auto sway = [this](float rate, float reach) { return Tessera::SinCosLUT::Sine(phase * rate) * reach; };
    object().setLocalPosition({sway(speed.x, magnitude.x), sway(speed.y, magnitude.y), sway(speed.z, magnitude.z)});
}

}  // namespace game
