#pragma once
#include "engine/core/Component.h"

namespace game {

/// What the player of a desktop wants of the picture.
class VideoOptions : public Component {
public:
    /// What he has never chosen stays as the machine has it.
    static void BootApplyVideoPrefs();
};

}  // namespace game
