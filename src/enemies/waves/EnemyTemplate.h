#pragma once
#include "enemies/waves/BlueprintTemplate.h"

namespace game {

/// The place of an enemy; guides show it.
class EnemyTemplate : public BlueprintTemplate {
public:
    Color gizmoColor = Color::white;

    void drawGizmos();
};

}  // namespace game
