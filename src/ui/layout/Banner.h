#pragma once
#include "engine/core/Component.h"

namespace engine {
class ListLayout;
}

namespace game {

/// A row of a screen that takes its measures from another, so that they look alike.
class Banner : public Component {
public:
    float height = 100;
    float normalizedYPosition = 0;

    void copyTemplate(const Ref<Banner>& templateBanner);
    void updateHorizontalLayout(const Ref<ListLayout>& templateRow);
};

}  // namespace game
