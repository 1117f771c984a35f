#include "ui/lists/AlternatingListColours.h"

#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(AlternatingListColours) {
    FIELD(colors);
    MESSAGE(panelWillMoveIn);
}

void AlternatingListColours::panelWillMoveIn() {
    if (colors.empty()) return;
    // By then the list is filled, and its rows have decided whether they show.
    AnimationHelper::playAfterFrames(this, 2, [this] {
        std::size_t row = 0;
        for (const SceneObject* child : object().children())
            if (const Ref<Image> image = child->component<Image>(); image && child->isActive())
                image->color = colors[row++ % colors.size()];
    });
}

}  // namespace game
