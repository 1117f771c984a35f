#include "toolkit/audio/AudioTransformPan.h"

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"
#include "foundation/extensions/TransformExtensions.h"
#include "toolkit/geometry/numbers/Vector3Extensions.h"

namespace Tessera {

COMPONENT(AudioTransformPan) {
    FIELD(normalisedValue);
    MESSAGE(SetTarget);
}

void AudioTransformPan::start() {
    startPosition = object().position();
    const auto children = Vector3Extensions::PositionsOf(game::TransformExtensions::GetChildTransforms(object()));
    if (children.empty()) return;
    lower = Vector3Extensions::GetMin(children) - startPosition;
    upper = Vector3Extensions::GetMax(children) - startPosition;
}

void AudioTransformPan::update() { object().setPosition(startPosition - lerp(lower, upper, normalisedValue)); }

void AudioTransformPan::SetTarget(float value) {
    stopAll();
    log::info("Setting value to " + toText(value));
    run(MoveValue(normalisedValue, clamp01(value), 3));
}

Routine AudioTransformPan::MoveValue(float from, float to, float duration) {
    const double began = Time::now;
    while (Time::now - began < duration) {
        normalisedValue =
            game::MathfExtensions::LerpEaseInOut(from, to, float(Time::now - began) / duration, EasingType::Cubic);
        co_await nextFrame();
    }
    normalisedValue = to;
}

}  // namespace Tessera
