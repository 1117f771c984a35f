#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

struct pilotSpecificLogo {
    Ref<SceneObject> logo;
    std::vector<std::string> pilots;
};

/// Whenever it appears, shows the logo that belongs to the current pilot and hides the others.
class EnableLogoForPilot : public Component {
public:
    std::vector<pilotSpecificLogo> pilotSpecificLogos;  // the first that names the pilot counts
    Ref<SceneObject> normalLogo;                        // for all other pilots

    void bootstrap() { gameIsReady = true; }
    void enabled() override;

private:
    void showNormalLogo();

    bool gameIsReady = false;
};

}  // namespace game
