#pragma once
#include "engine/core/Component.h"

namespace game {

/// On the panel of the score: a counter while the plane flies, and the photo with the score on it when the flight is
/// told. The photo takes the room of the score machine where that is away.
class FinalScore : public Component {
public:
    Ref<SceneObject> counter, photo;
    Ref<SceneObject> besideMachine, alone;  // the photo fills either

    void start() override;
    void panelWillMoveIn();

private:
    void tellFlight(const Value& withMachine);
    void showPhoto(bool shown);

    bool isTold_ = false;
};

}  // namespace game
