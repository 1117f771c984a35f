#pragma once
#include "screens/scores/GenericScoreUI.h"

namespace game {

/// Gives the texts of whoever stands on the same object a colour of their own.
class FloatyUITextConfig : public Component {
public:
    Color floatyTextColour = Color::white;
};

}  // namespace game
