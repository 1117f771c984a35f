#pragma once
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Selectable.h"

namespace game {

class PanelMover;

/// Lets keys and controllers reach the buttons of its panel. Of all such panels that are in, only one has the focus:
/// the last one in the registry.
class PanelUINavigation : public Component {
public:
    Ref<Selectable> defaultSelectable;  // selected when nothing is

    static Ref<PanelUINavigation> current();
    bool isCurrent() const;

    /// A column of buttons on other panels, from top to bottom.
    void setBannerButtons(const std::vector<Ref<Selectable>>& buttons);
    const std::vector<Ref<Selectable>>& bannerButtons() const { return bannerButtons_; }

    void panelWillMoveIn();
    void panelWillMoveOut();
    void update() override;

private:
    int panelIndex() const;

    static inline PerRun<std::vector<Ref<PanelUINavigation>>> panelStack;  // the current one first
    std::vector<Ref<Selectable>> bannerButtons_;
};

}  // namespace game
