#pragma once
#include "engine/core/Component.h"

namespace game {

/// The picture of a notch, for trying the screens out on a device that has none.
class iPhoneXOverlayUI : public Component {
public:
    void enabled() override;
};

}  // namespace game
