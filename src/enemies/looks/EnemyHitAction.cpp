#include "enemies/looks/EnemyHitAction.h"

namespace game {

COMPONENT(EnemyHitAction) {}

}  // namespace game
