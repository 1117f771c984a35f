#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class WidgetRect;
}

namespace game {

class CharacterSelectionController;
class CharacterWorldSelector;

/// The strip with the names of the worlds. It follows the selected pilot; when it is dragged, the carousel follows it.
class CharacterWorldList : public Component {
public:
    Ref<WidgetRect> scrollObject;  // its children are the names

    void panelWillMoveIn();

    void moveTo(const std::string& worldId);
    /// The distance is in units of the canvas.
    void scroll(float distance, float time);
    void scrollActive(bool fingerIsDown);
    void scrollBanner(float distance);
    Ref<CharacterWorldSelector> blockWithID(const std::string& worldId) const;
    Ref<CharacterWorldSelector> closestToCenter() const;

private:
    void setup();
    void catchUp();
    void selectionChanged(const Value& slot);
    float offsetOf(const CharacterWorldSelector& block) const;

    std::vector<Ref<CharacterWorldSelector>> blocks;
    Ref<CharacterSelectionController> carousel;
    bool hasBeenSetup = false;
    std::string blockDestination;
    bool bannerIsInControl = false;
};

}  // namespace game
