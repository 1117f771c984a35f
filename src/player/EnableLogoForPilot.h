#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class MeshRenderer;
}

namespace game {

struct pilotSpecificLogo {
    Ref<SceneObject> logo;
    std::vector<std::string> pilots;
};

/// Whenever it appears, shows the logo that belongs to the current pilot and hides the others. A pilot without a logo
/// of his own shows his head.
class EnableLogoForPilot : public Component {
public:
    std::vector<pilotSpecificLogo> pilotSpecificLogos;  // the first that names the pilot counts
    Ref<MeshRenderer> headOfPilot;
    Ref<SceneObject> normalLogo;  // for those without a head, too

    void bootstrap() { gameIsReady = true; }
    void enabled() override;

private:
    void showNormalLogo();
    bool showHeadOf(const std::string& pilot);

    bool gameIsReady = false;
};

}  // namespace game
