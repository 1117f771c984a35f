#pragma once
#include <functional>
#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class PanelMover;

/// Panels that come in one after the other.
struct PanelGroup {
    std::string name;
    std::vector<std::string> panels;
    float moveInInterval = 0.1f;  // seconds from one to the next
    int positionIndexStart = 1;   // banner slot of the first; each next one stands one lower
};

/// `none` has had its turn.
ENUM(PanelMovement, moveIn, movingIn, none);

struct PanelAction {
    std::string panelName;
    PanelMovement movement = PanelMovement::moveIn;
    float countdown = 0;  // seconds
};

/// Knows all panels of the scene by name, in any letter case, and moves them in and out.
class PanelHelper : public Component {
public:
    std::vector<PanelGroup> groups;
    std::vector<Ref<PanelMover>> myPanels;

    /// Finds all panels and parks them.
    void bootstrap();
    static std::vector<Ref<PanelMover>> allPanels(const SceneObject& root);

    Ref<PanelMover> panelWithName(std::string_view name);
    bool panelIsShowing(std::string_view name);
    int panelIndex(const PanelMover& panel) const;
    const PanelGroup* groupWithName(std::string_view name) const;

    /// Starts in the next frame at the earliest.
    void moveInPanelWithName(const std::string& name, float delay = 0);
    /// At once; a move-in that still waits for its delay comes all the same.
    void moveOutPanelWithName(const std::string& name);
    /// Moves the panel out, and drops its move-ins that still wait.
    void withdrawPanelWithName(const std::string& name);
    /// Panels that wait to move in are dropped. Sticky ones stay.
    void moveOutAll();
    void moveInGroupWithName(const std::string& name);
    void parkAll();
    void showAll();

    /// Lets the showing panels play themselves; true when one did.
    bool handleAutoPlay();

    // Pictures of everything, for developers. The completion gets the folder.
    using FolderCompletion = std::function<void(const std::string&)>;
    void screenShotAllGroups(bool erase, FolderCompletion completion);
    void screenShotAllPanels(FolderCompletion completion);

    void update() override;

private:
    void processAction(std::size_t index);
    Ref<PanelMover> panelOrComplaint(const std::string& name);
    Routine shootGroups(FolderCompletion completion);
    Routine shootPanels(FolderCompletion completion);

    std::vector<PanelAction> panelMovementQueue;
    std::unordered_map<std::string, Ref<PanelMover>> panelMap;
    bool hasBooted = false;
};

}  // namespace game
