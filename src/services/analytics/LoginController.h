#pragma once
#include "engine/core/Component.h"

namespace game {

/// Two plain buttons over everything, until the player has signed in or has chosen not to.
class LoginController : public Component {
public:
    bool loggedIn = false;

    void update() override;

private:
    void signIn();

    bool wasSkipped_ = false, isAsking_ = false;
};

}  // namespace game
