#pragma once
#include "engine/core/Component.h"

namespace game {

/// A wingman that a pilot can have for good. When it leaves, his ability may call it again.
class Sidekick : public Component {
public:
    void endWingman();
};

class AmplifierWingcat : public Sidekick {};
class GunnyRabbitJr : public Sidekick {};
class MissileEcho : public Sidekick {};
class RocketPuggleJr : public Sidekick {};

}  // namespace game
