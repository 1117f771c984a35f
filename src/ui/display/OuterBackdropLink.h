#pragma once
#include <cstdint>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace game {

/// While its panel is in, the backdrop of the same name shows beside a picture that does not fill the screen.
class OuterBackdropLink : public Component {
public:
    void panelWillMoveIn();
    void panelDidMoveOut();

private:
    // A bit for each link, for the log. Those past the last bit have none.
    static inline PerRun<std::uint32_t> currBackdropsOn, nextFlag{1};
    Ref<SceneObject> camBackdrop;
    std::uint32_t flag = 0;
    bool initialized = false;
};

}  // namespace game
