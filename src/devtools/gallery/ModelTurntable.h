#pragma once
#include "engine/core/Component.h"

namespace engine {
class Slider;
}

namespace game {

/// Turns all models of content/models before the camera, a few at a time, with their names.
class ModelTurntable : public Component {
public:
    Ref<SceneObject> stand;  // the blueprint of a place: a model on "Tilt/Plate", which turns, and a text for its name
    int stands = 8;
    Ref<Slider> chooser;  // has one step for each group of models
    float degreesPerSecond = 40;

    void start() override;
    void update() override;
    void lateUpdate() override;
    void show(int few);

private:
    std::vector<std::string> models_;
    float arrangedFor_ = 0;  // width by height
};

}  // namespace game
