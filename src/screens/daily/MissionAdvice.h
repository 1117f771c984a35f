#pragma once
#include "engine/core/Component.h"

namespace engine {
class Label;
class RawImage;
}  // namespace engine

namespace game {

/// After a mission that was lost: its pilot says how it can be won.
class MissionAdvice : public Component {
public:
    Ref<RawImage> head;
    Ref<Label> advice;

    void panelWillMoveIn();
    void panelDidMoveOut();
};

}  // namespace game
