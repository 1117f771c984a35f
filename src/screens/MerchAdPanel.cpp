#include "screens/MerchAdPanel.h"

namespace game {

COMPONENT(MerchAdPanel) {}

}  // namespace game
