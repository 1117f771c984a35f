#pragma once
#include <optional>
#include <string>
#include <vector>

#include "engine/interface/RawImage.h"
#include "store/KnownItems.h"

namespace game {

class HeadDisplayRenderer;

/// The pilot looks at the player who is about to leave.
class QuitPanel : public Component {
public:
    Ref<RawImage> pilotIcon;
    std::string pilotID = kFirstPilot;
    std::vector<std::string> oversizePilotKeys;     // heads that do not fit as they are
    std::vector<Vector3> oversizePilotMountPoints;  // and where each of them stands instead
    Ref<HeadDisplayRenderer> headRenderer;          // none is the scene's

    void panelWillMoveIn();
    void panelDidMoveOut();
    void loadHead();
    std::optional<Vector3> HeadDisplayMountPointForPilot(const std::string& id) const;

private:
    std::string boostBefore_;
};

}  // namespace game
