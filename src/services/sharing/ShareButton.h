#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets keys and controllers know that its button shares.
class ShareButton : public Component {
public:
    void created() override;
};

}  // namespace game
