#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Image;
}

namespace game {

/// What a pilot can have: a plane or a landscape as it looks, or the sign of an ability.
class OutfitPicture : public Component {
public:
    Ref<Image> picture, icon;

    /// Empty for nothing yet.
    void show(const std::string& key);
};

}  // namespace game
