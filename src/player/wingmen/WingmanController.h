#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

class Wingman;

/// Keeps the two places beside the ship: brings wingmen in, times them, and sends them away.
class WingmanController : public Component {
public:
    Ref<SceneObject> spawnPoint;  // where they come from and go to
    Ref<SceneObject> leftWingmanMount, rightWingmanMount;

    void start() override;
    void update() override;

    /// `isSidekick`: the pilot's ability asked for it, and remembers it.
    void powerupWithID(const std::string& wingcatID, bool isSidekick);

    Ref<Wingman> leftWingman, rightWingman;

private:
    void powerupWingman();
    void startSidekick(const std::string& wingcatID);
    void startZoomly();
    void stopZoomly();
    void gameOverNotification();
    void gameShouldClearNotification();

    void mountNewWingman(Wingman& newcomer);
    void updateSlot(Ref<Wingman>& slot, const Ref<Wingman>& other);
    void sendAway(const Ref<Wingman>& wingman);

    bool shouldBeShooting = false;
};

}  // namespace game
