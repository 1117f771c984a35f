#pragma once
#include <vector>

#include "foundation/SingletonNode.h"
#include "ui/input/InputType.h"

namespace engine {
class Image;
class Selectable;
}  // namespace engine

namespace game {

/// The frame around the widget that keys and controllers are on. Only desktop builds have it.
class UINavFrame : public SingletonNode<UINavFrame> {
public:
    void bootstrap();
    void lateUpdate() override;

private:
    void refresh(InputType family, bool tellsLegendAnyway = false);
    void surround(const Selectable& widget);

    std::vector<Ref<Image>> images;
    Ref<Selectable> lastSelected;
    bool imagesWereVisible = false;
    bool initialised_ = false;
};

}  // namespace game
