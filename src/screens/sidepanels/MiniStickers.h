#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// One of a few moving stickers, another each time that its panel comes.
class MiniStickers : public Component {
public:
    std::vector<Ref<SceneObject>> stickers;  // each with a flip-book

    void panelWillMoveIn();
    void panelWillMoveOut();
};

}  // namespace game
