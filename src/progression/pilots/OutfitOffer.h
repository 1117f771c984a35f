#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace game {

class OutfitPicture;

/// One of the things to choose from: its picture, its name and what it gains.
class OutfitOffer : public Component {
public:
    Ref<OutfitPicture> picture;
    Ref<Label> title, description;
    Ref<SceneObject> mark;  // on what the pilot has

    void created() override;

    void show(const std::string& key, bool isChosen);
    void wasPressed();

private:
    std::string key_;
    float titlesRoom_ = 0;  // where the title begins when there is a description below it
};

}  // namespace game
