#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Holds what a maker of animated pictures is to do. The maker is another program.
class GifCreator : public Component {
public:
    struct ObjectToRender {
        Ref<SceneObject> FramesParent;
        std::vector<Ref<SceneObject>> Frames;
        float FramesPerSecond = 0;
    };

    std::string OutputDirectory = "/../GifOutput/";  // from the content folder
    Vector2 OutputResolution{256, 256};
    Ref<SceneObject> ObjectParent;
    bool DeletePngsOnCompletion = false;
    bool ResizeToFit = false;
    float ResizeStartHighScale = 10;
    float ResizeEmptyBorder = 32;  // pixels
    bool CenterInFrame = false;
    bool ApplyAA = true;
    std::vector<ObjectToRender> ObjectsToRender;
};

/// Marks the game's own set-up for that maker.
class GifCreatorZoomlySetup : public Component {};

}  // namespace game
