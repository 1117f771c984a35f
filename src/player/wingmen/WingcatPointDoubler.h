#pragma once
#include "engine/core/Component.h"

namespace game {

class EnemyController;

/// While this wingman flies along, every enemy counts twice.
class WingcatPointDoubler : public Component {
public:
    void startWingman();
    void endWingman();

private:
    void scoreAgain(const Ref<EnemyController>& enemy);

    bool doubles_ = false;  // stops before the cat has left
};

}  // namespace game
