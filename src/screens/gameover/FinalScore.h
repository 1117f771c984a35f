#pragma once
#include "engine/core/Component.h"

namespace game {

/// On the panel of the score: a counter while the plane flies, and the photo with the score on it when the flight is
/// told.
class FinalScore : public Component {
public:
    Ref<SceneObject> counter, photo;

    void start() override;
    void panelWillMoveIn();

private:
    void tellFlight();
    void showPhoto(bool shown);
};

}  // namespace game
