#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace game {

/// A rival's name and score. It drops in when the player comes close to that score, drifts down, and leaves when he has
/// reached it; then it asks for the next rival.
class FriendBanner : public Component {
public:
    Ref<Label> bannerLabel, bannerLabelDrop;
    Ref<SceneObject> targetToMove;
    int appearanceOffset = -10;             // points
    float moveInTime = 2, moveOutTime = 1;  // seconds
    float hoverSpeed = -0.0005f;            // heights of the screen in a sixtieth of a second

    void start() override;
    void resetFriendBanner();
    void resetWithFriend(const std::string& name, int score);

private:
    Routine accompany();
    Routine moveTo(float y, float time, const Curve& curve);
    Routine drift();
    void takePart(bool flies);
    void makeWayForNext();
    void moveToStartPosition();
    void moveToY(float y);

    int friendScore = 0;
    float fromEdge_ = 0;  // units from the left edge of the play field
    float y_ = 0;         // in heights of the screen, from its middle
    bool canMove = false;
};

}  // namespace game
