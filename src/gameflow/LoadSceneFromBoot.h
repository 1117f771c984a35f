#pragma once
#include "engine/core/Component.h"

namespace game {

class BuildTimeBlueprintulator;
class LogoMover;

/// The first thing that runs: reads how the game was started, shows the title, and goes on to the main scene.
class LoadSceneFromBoot : public Component {
public:
    Ref<LogoMover> logoMover;
    Ref<BuildTimeBlueprintulator> blueprintulator;

    void start() override;

private:
    Routine LoadScene(float logoDelay, float backdropDelay);
};

}  // namespace game
