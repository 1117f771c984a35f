#pragma once
#include "engine/core/Component.h"

namespace game {

/// The two answers to "Leave the game?".
class QuitConfirmationPanel : public Component {
public:
    /// Saves, and closes the game in a moment.
    void Quit();
    void Cancel();

private:
    void setQuitting(bool now);

    bool quitting = false;
};

}  // namespace game
