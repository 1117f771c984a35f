/*
 * Declares the fields a screen's row may set and, when ListedScreens is created, instantiates the
 * listed panels that are not yet among its siblings. Names are compared in lower case, and each
 * one seen is remembered, so two rows that share a panel get a single instance.
 */
#include "ui/menus/MenuScreen.h"

#include <set>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

ASSET(MenuScreen) {
    FIELD_NAMING(panel, "panel");
    FIELD_NAMING(backdrop, "panel");
    FIELD_NAMING(backButton, "panel");
    FIELD_NAMING(backButtonToFitout, "panel");
    FIELD(onlyWith);
    FIELD(delay);
    FIELD(backdropDelay);
    FIELD(keepsBackdrop);
    FIELD(hidesPilotPanels);
    FIELD(showsWallet);
}

COMPONENT(ListedScreens) {}

void ListedScreens::created() {
    Assets& assets = Assets::current();
    SceneObject& panels = *object().parent();
    std::set<std::string> placed;
    for (const Ref<PanelMover>& panel : PanelHelper::allPanels(panels)) placed.insert(lowered(panel->object().name));
    for (const std::string& name : assets.names(TypeOf<MenuScreen>::info)) {
        const std::string panel = assets.get<MenuScreen>(name)->panel;
        // A panel that has no blueprint either is reported with all names that lead nowhere.
        if (!placed.insert(lowered(panel)).second || !assets.blueprint(panel)) continue;
        SceneObject& screen = *instantiate(panel, &panels);
        screen.name = panel;
        // The index is read anew for each screen, so every new one goes in directly before this
        // object.
        screen.setChildIndex(object().childIndex());
    }
}

}  // namespace game
