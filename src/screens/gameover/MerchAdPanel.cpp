#include "screens/gameover/MerchAdPanel.h"

namespace game {

COMPONENT(MerchAdPanel) {}

}  // namespace game
