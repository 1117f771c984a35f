/*
 * Registers the boss component, listing no fields or messages for it.
 */
#include "enemies/EnemyBossController.h"

namespace game {

COMPONENT(EnemyBossController) {}

}  // namespace game
