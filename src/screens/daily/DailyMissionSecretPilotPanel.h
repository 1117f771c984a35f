#pragma once
#include "engine/core/Component.h"

namespace engine {
class Label;
class RawImage;
}  // namespace engine

namespace game {

/// After a mission that was won with a pilot whom the player does not own: shows who he is.
class DailyMissionSecretPilotPanel : public Component {
public:
    Ref<RawImage> displayImage;
    Ref<Label> nameLabel;

    void panelWillMoveIn();
};

}  // namespace game
