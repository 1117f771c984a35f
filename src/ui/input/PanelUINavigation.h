#pragma once
#include <map>
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "engine/interface/Selectable.h"

namespace engine {
class Button;
class ScrollView;
}  // namespace engine

namespace game {

class BackButton;
class ButtonGuideSettings;
class IScrollPanel;
class IVariableDefaultSelectable;
class PanelMover;
class SimpleSubmitButton;

/// Widgets that take turns in one place, as "Sound is on" and "Sound is off". The focus is with the one that shows.
struct ToggleSet {
    std::vector<Ref<Selectable>> elements;
};

/// Lets keys and controllers reach the widgets of its panel, along their links. Of all such panels that are in, only
/// one has the focus: the last one in the registry. PanelUINavigation.cpp finds what can be reached,
/// PanelUINavigationSteps.cpp moves the focus.
class PanelUINavigation : public Component {
public:
    using Widgets = std::vector<Ref<Selectable>>;

    static constexpr const char* CURRENT_UI_PANEL_CHANGE_NOTIFICATION = "currentUIPanelWasChanged";
    static constexpr const char* CURRENT_UI_PANEL_MOVED_IN_NOTIFICATION = "currentUIPanelDidMoveIn";
    static inline PerRun<bool> debug;                             // writes each step to the log
    static inline PerRun<std::vector<Ref<Button>>> shareButtons;  // each adds itself

    Ref<Selectable> defaultSelectable;               // selected when nothing is; without one there is no focus
    std::vector<Ref<SceneObject>> toggleSetParents;  // the widgets below each are one set
    std::vector<ToggleSet> manualToggleSets;
    float scrollSensitivity = 8;       // entries of a scroll panel a second, at full stick
    float autoScrollDuration = 0.15f;  // seconds
    float sliderIncrements = 0.1f;
    std::vector<Ref<PanelMover>> linkedPanels;  // their widgets count as its own
    Ref<ScrollView> autoScrollRect;             // follows the focus
    bool isModalDialog = false;                 // the focus stays on the default, and no back button answers
    bool dontToggleToSameItem = false;
    Ref<SceneObject> regenerateBannersUnderParent;  // its buttons are the banners, by their height on the screen
    bool ignoreTicketsButton = false;               // for the ticket shop itself, and for what covers the wallet

    // --- Set by screens while they show
    bool suppressBackNavigation = false;
    std::vector<Ref<SceneObject>> dynamicToggleSetParents;
    std::vector<ToggleSet> dynamicToggleSets;

    static Ref<PanelUINavigation> current();
    static bool active() { return current(); }
    static bool scrollPanelActive();
    bool isCurrent() const { return current() == this; }
    bool canNavigateBack() const;
    Ref<BackButton> internalBackButton() const { return internalBackButton_; }

    const Widgets& selectables() const { return selectables_; }
    bool contains(const Selectable* widget) const;
    /// For screens that have changed their widgets.
    void refreshNavigation();
    /// A column of buttons that need no links, also on other panels, from top to bottom.
    void setBannerButtons(const Widgets& buttons);
    const Widgets& bannerButtons() const { return bannerButtons_; }

    Ref<ButtonGuideSettings> currButtonGuideSettings() const;
    void SetButtonGuide() const;
    void cancelAutoScroll() { stop(autoScrollRoutine); }
    /// The keys that are down now were meant for something else.
    void ignoreHeldKeys() { ignoresHeldKeys_ = true; }

    void panelWillMoveIn();
    void panelDidMoveIn();
    void panelWillMoveOut();
    void update() override;

private:
    using Redirects = std::map<const Selectable*, Ref<Selectable>>;

    static Ref<Selectable> selectedWidget();
    std::string prefix() const { return "[PANEL UI NAV (" + object().name + ")] "; }
    void trace(const std::string& text) const;

    // --- What can be reached
    void findNeighbours();
    void joinStack();
    void askForDefault();
    void add(Selectable* widget);
    void findTicketsButton();
    void addTopButtons();
    void addToggleSets();
    void addToggleSet(const Widgets& members);
    void addToggleSetBelow(const SceneObject& parent, bool withBackup);
    void addWidgets();
    void scanLinks();
    bool isBackOrShare(const Selectable* widget) const;
    void linkTopButtons();
    bool mayLinkBackButton() const;

    // --- Moving the focus
    void scrollStep();
    /// Presses what the focus frame would be put around.
    void submitDefault();
    void modalStep();
    void buttonStep();
    void regenerateBanners();
    Ref<Selectable> moveFocus(Ref<Selectable> widget);
    Ref<Selectable> firstUsable();
    bool stepSlider(Selectable& widget, MoveDirection direction) const;
    Ref<Selectable> usableNeighbour(Selectable& from, MoveDirection direction) const;
    Ref<Selectable> nextSelectable(Selectable& from, MoveDirection direction) const;
    Ref<Selectable> above(Selectable& from) const;
    Ref<Selectable> below(Selectable& from) const;
    int bannerIndex(const Selectable* widget) const;
    Ref<Selectable> standInFor(const Selectable* widget, const Selectable* excluded = nullptr) const;
    void redirectSubmit(const Selectable& widget) const;
    void focusOn(Selectable& widget);
    float autoScrollDelta(const Selectable& widget) const;

    static inline PerRun<std::vector<Ref<PanelUINavigation>>> panelStack;  // the current one first
    static inline PerRun<std::vector<Ref<BackButton>>> backButtons;        // those below "TopButtons"

    Ref<PanelMover> panel;
    Ref<ButtonGuideSettings> buttonGuideSettings;
    IScrollPanel* scrollPanel = nullptr;  // these two are on its object or above, and last as long
    IVariableDefaultSelectable* defaultSelector = nullptr;

    Widgets selectables_, bannerButtons_;
    Ref<BackButton> internalBackButton_;
    Ref<SimpleSubmitButton> internalSubmitButton;
    Ref<Selectable> ticketsButton, shareButton, backButton;
    Ref<Selectable> topmost, pointsToTickets, pointsToShareOrBack;
    std::map<const Selectable*, Widgets> toggleSets;
    Redirects submitRedirects, inactiveNavRedirects, backupInactiveNavRedirects;
    std::map<const Selectable*, Ref<ButtonGuideSettings>> buttonGuideOverrides;

    Ref<Selectable> lastSelected;
    bool defaultSelectableIsBanner = false;
    bool ignoresHeldKeys_ = false;
    double lastBannerRegenerateTime = -1000;
    float lastScrollVelocity = 0;
    RoutineHandle autoScrollRoutine;
};

}  // namespace game
