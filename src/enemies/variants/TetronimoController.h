#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

class AutoGun;

/// An enemy of blocks that tumbles by quarter turns. Its face goes from block to block and stays upright; when it dies,
/// its guns fire once.
class TetronimoController : public Component {
public:
    Ref<SceneObject> geometry;
    std::vector<Ref<SceneObject>> faceObjects;
    std::vector<Ref<AutoGun>> guns;
    float interval = 1;  // seconds
    bool randomStartDelay = true;
    float rotateAmount = 90;  // degrees

    void enemyDidReset();
    void enemyDidDie();
    void placeFace();
    void rotate();

private:
    Routine rotateMe();
    static void setFaceUpright(SceneObject& face);
};

}  // namespace game
