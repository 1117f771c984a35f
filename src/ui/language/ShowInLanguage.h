#pragma once
#include "engine/core/Component.h"

namespace game {

/// The mark on a language's button: it shows while that language is the player's.
class ShowInLanguage : public Component {
public:
    void panelWillMoveIn();
};

}  // namespace game
