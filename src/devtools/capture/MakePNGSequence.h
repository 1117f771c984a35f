#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Films what the main camera sees into numbered pictures in "captures", beside the content folder. The first five
/// show the scene without the target.
class MakePNGSequence : public Component {
public:
    Ref<SceneObject> target;      // gives the folder and the pictures their name
    int frameCaptureCount = 100;  // the last number
    int captureWidth = 1920;
    int frameRate = 60;
    int frameCount = 0;  // the next number

    void start() override;

private:
    Routine capture();

    std::string filePrefix;
};

}  // namespace game
