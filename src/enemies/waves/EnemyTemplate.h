#pragma once
#include "enemies/waves/BlueprintTemplate.h"

namespace game {

/// One for an enemy.
class EnemyTemplate : public BlueprintTemplate {
public:
    Color gizmoColor = Color::white;

    void drawGizmos();
};

}  // namespace game
