#pragma once
#include "engine/core/Component.h"

namespace game {

/// Trembles without end.
class VJShaker : public Component {
public:
    float shakeDistance = 1;

    void start() override { original = object().localPosition(); }
    void update() override;

private:
    Vector3 original;
};

/// Trembles for a moment when it is told to.
class VJShakey : public Component {
public:
    float shakeDuration = 0.5f;  // seconds
    float shakeDistance = 1;

    void shake() { run(tremble()); }

private:
    Routine tremble();
};

}  // namespace game
