#include "enemies/bosses/EnemyBossController.h"

namespace game {

COMPONENT(EnemyBossController) {}

}  // namespace game
