/*
 * Keeps the panels that are in on one shared stack, whose front has the focus, and works out which
 * widgets of a panel keys and controllers can reach. A panel joins in panelWillMoveIn() and leaves
 * in panelWillMoveOut(); its widgets are gathered a frame after it joins, and again whenever
 * refreshNavigation() is called. That method collects the top buttons, the toggle sets and the
 * other widgets, and then derives the links between the top buttons and the rest. The results stay
 * in members, which the frame by frame steps read.
 */
#include "ui/input/PanelUINavigation.h"

#include <algorithm>
#include <cmath>

#include "engine/interface/Button.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetInput.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "ui/input/ButtonGuide.h"
#include "ui/input/IVariableDefaultSelectable.h"
#include "ui/input/NavigationMarks.h"
#include "ui/input/SimpleSubmitButton.h"
#include "ui/lists/IScrollPanel.h"
#include "ui/menus/BackButton.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

RECORD(ToggleSet) { FIELD(elements); }

COMPONENT(PanelUINavigation) {
    FIELD(defaultSelectable);
    FIELD(toggleSetParents);
    FIELD(manualToggleSets);
    FIELD(scrollSensitivity);
    FIELD(autoScrollDuration);
    FIELD(sliderIncrements);
    FIELD(linkedPanels);
    FIELD(autoScrollRect);
    FIELD(isModalDialog);
    FIELD(dontToggleToSameItem);
    FIELD(regenerateBannersUnderParent);
    FIELD(ignoreTicketsButton);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
}

namespace {

// An interface need not derive from Component, so each component is asked by dynamic_cast, which
// also finds a base beside Component. The first that answers wins; null means that none does.
template <class Interface>
Interface* implementerOn(const SceneObject& object) {
    for (Component* each : object.components())
        if (auto* found = dynamic_cast<Interface*>(each)) return found;
    return nullptr;
}

}  // namespace

// --- The stack

Ref<PanelUINavigation> PanelUINavigation::current() {
    // Panels that were destroyed without moving out are dropped first, so that the front is one
    // that still exists.
    std::erase_if(*panelStack, [](const Ref<PanelUINavigation>& each) { return !each; });
    return panelStack->empty() ? nullptr : panelStack->front();
}

bool PanelUINavigation::scrollPanelActive() { return active() && current()->scrollPanel; }

bool PanelUINavigation::canNavigateBack() const {
    ZDebug::Log(prefix(), "Back navigation; isCurrent: ", trueOrFalse(isCurrent()),
                "; suppressBackNavigation: ", trueOrFalse(suppressBackNavigation));
    return isCurrent() && !suppressBackNavigation && !isModalDialog;
}

void PanelUINavigation::trace(const std::string& text) const {
    if (*debug) ZDebug::Log(prefix(), text);
}

Ref<Selectable> PanelUINavigation::selectedWidget() {
    const Ref<SceneObject> selected = WidgetEvents::selected();
    return selected ? selected->component<Selectable>() : nullptr;
}

void PanelUINavigation::panelWillMoveIn() {
    if (!panel) findNeighbours();
    joinStack();
    askForDefault();
    if (isCurrent()) {
        WidgetEvents::select(nullptr);  // keys must not press what it covers
        post(CURRENT_UI_PANEL_CHANGE_NOTIFICATION);
    }
    // The refresh waits a frame while the dynamic sets of the last visit are cleared at once, so
    // sets that a screen adds in between are counted.
    AnimationHelper::playOnNextFrame(this, [this] { refreshNavigation(); });
    dynamicToggleSets.clear();
}

void PanelUINavigation::findNeighbours() {
    panel = object().component<PanelMover>();
    buttonGuideSettings = object().component<ButtonGuideSettings>();
    scrollPanel = implementerOn<IScrollPanel>(object());
    // The search for a selector climbs to the root and stops at the nearest one, whereas the
    // scroll panel must be on this very object.
    for (const SceneObject* each = &object(); each && !defaultSelector; each = each->parent())
        defaultSelector = implementerOn<IVariableDefaultSelectable>(*each);
    // The list is shared by all panels, so the first panel to come here fills it and later ones
    // skip the search through the whole world.
    if (!backButtons->empty()) return;
    for (BackButton* button : World::current().findAll<BackButton>(true))
        for (const SceneObject* each = &button->object(); each; each = each->parent())
            if (each->name == "TopButtons") backButtons->emplace_back(button);
}

// Puts the panel before the first one whose index is not higher, which keeps the stack sorted from
// the highest index down. With 5 and 3 on the stack, a newcomer with 3 goes between them: it
// covers its equal, but the panel with 5 stays current. `panel` must be set by then, as the
// indices are compared through it.
void PanelUINavigation::joinStack() {
    std::erase(*panelStack, Ref(*this));  // the panel may be told twice
    const auto covered = std::ranges::find_if(
        *panelStack, [&](const Ref<PanelUINavigation>& each) { return each && each->panel->index <= panel->index; });
    panelStack->insert(covered, *this);
    WidgetInput::externalNavigation = true;
}

void PanelUINavigation::askForDefault() {
    if (!defaultSelector) return;
    // A selector that has no wish leaves the earlier default in place. firstUsable() asks again
    // later, so the answer may change while the panel is in.
    if (const Ref<Selectable> wanted = defaultSelector->defaultSelectable()) defaultSelectable = wanted;
}

void PanelUINavigation::panelDidMoveIn() {
    if (isCurrent() && selectedWidget()) post(CURRENT_UI_PANEL_MOVED_IN_NOTIFICATION);
}

void PanelUINavigation::panelWillMoveOut() {
    std::erase(*panelStack, Ref(*this));
    if (!active()) WidgetInput::externalNavigation = false;
    // A default that was only borrowed from the banners goes with them; one that was set otherwise
    // is kept for the next visit.
    if (std::exchange(defaultSelectableIsBanner, false)) defaultSelectable = nullptr;
    bannerButtons_.clear();
    shareButton = nullptr;
    // Only a selection inside this panel is dropped, so a panel that has already taken the focus
    // keeps it.
    if (const Ref<SceneObject> selected = WidgetEvents::selected(); selected && selected->isBelow(object()))
        WidgetEvents::select(nullptr);
}

// --- What can be reached

void PanelUINavigation::setBannerButtons(const Widgets& buttons) {
    bannerButtons_ = buttons;
    ZDebug::Log(prefix(), "Banner buttons were set; refreshing navigation");
    refreshNavigation();
}

bool PanelUINavigation::contains(const Selectable* widget) const {
    return widget && std::ranges::any_of(selectables_, [&](const Ref<Selectable>& each) { return each == widget; });
}

// Null and repeated widgets are ignored, so callers may pass whatever they have. The order of
// adding matters: firstUsable() takes the first that fits.
void PanelUINavigation::add(Selectable* widget) {
    if (widget && !contains(widget)) selectables_.emplace_back(widget);
}

// The order of the steps counts. The top buttons must be known before scanLinks() compares widgets
// with them, and linkTopButtons() needs what that scan has found. Setting the time also puts off
// the next regeneration of the banners, which itself ends in a refresh. A modal dialog gets
// neither top buttons nor a legend.
void PanelUINavigation::refreshNavigation() {
    lastBannerRegenerateTime = Time::now;
    selectables_.clear();
    buttonGuideOverrides.clear();
    backButton = shareButton = topmost = nullptr;
    internalBackButton_ = nullptr;
    internalSubmitButton = nullptr;

    findTicketsButton();
    if (!isModalDialog) addTopButtons();
    addToggleSets();
    addWidgets();
    scanLinks();
    linkTopButtons();
    if (!isModalDialog) SetButtonGuide();
}

void PanelUINavigation::findTicketsButton() {
    if (ticketsButton || ignoreTicketsButton) return;
    const Ref<PanelHelper> panels = object().componentAbove<PanelHelper>();
    if (const Ref<PanelMover> tickets = panels ? panels->panelWithName("TicketsPanel") : nullptr)
        ticketsButton = tickets->object().componentBelow<Button>(true);
}

void PanelUINavigation::addTopButtons() {
    if (ticketsButton && ticketsButton->isUsable()) add(ticketsButton);
    for (const Ref<Button>& each : *shareButtons)
        if (!shareButton && each && each->object().isActive()) shareButton = each;
    add(shareButton);

    internalSubmitButton = object().componentBelow<SimpleSubmitButton>(true);
    // One that is hidden for now gives way to one that shows.
    const std::vector<BackButton*> own = object().componentsBelow<BackButton>(true);
    // The panel's own visible back button comes first. Without one, the available shared button on
    // the panel with the highest index is taken: of those on panels 2 and 6, the one on 6. If
    // there is none either, the first of its own is used though it is hidden.
    const auto shown = std::ranges::find_if(own, [](const BackButton* each) { return each->object().activeSelf(); });
    if (shown != own.end()) internalBackButton_ = *shown;
    Ref<BackButton> back = internalBackButton_;
    int highest = -1;
    for (const Ref<BackButton>& each : *backButtons) {
        if (internalBackButton_ || !each || !each->isAvailable() || each->panel()->index <= highest) continue;
        highest = each->panel()->index;
        back = each;
    }
    if (!back && !own.empty()) back = internalBackButton_ = own.front();
    if (back) backButton = back->button();
    add(backButton);
}

void PanelUINavigation::addToggleSets() {
    toggleSets.clear();
    // A widget that is in several sets keeps the one added last, so manual sets override those
    // found below parents, and dynamic sets override both.
    for (const Ref<SceneObject>& parent : toggleSetParents)
        if (parent) addToggleSetBelow(*parent, true);
    for (const Ref<SceneObject>& parent : dynamicToggleSetParents)
        if (parent) addToggleSetBelow(*parent, false);
    for (const ToggleSet& set : manualToggleSets) addToggleSet(set.elements);
    for (const ToggleSet& set : dynamicToggleSets) addToggleSet(set.elements);
}

void PanelUINavigation::addToggleSet(const Widgets& members) {
    for (const Ref<Selectable>& member : members) toggleSets[member] = members;
}

void PanelUINavigation::addToggleSetBelow(const SceneObject& parent, bool withBackup) {
    const std::vector<Selectable*> members = parent.componentsBelow<Selectable>(true);
    addToggleSet({members.begin(), members.end()});
    const Ref<InactiveNavRedirect> redirect = parent.component<InactiveNavRedirect>();
    if (!redirect) return;
    // A redirect on the parent applies to each member. One on a member's own object can replace it
    // later, in scanLinks().
    for (const Selectable* member : members) {
        inactiveNavRedirects[member] = redirect->redirectTarget;
        if (withBackup && redirect->backupRedirectTarget)
            backupInactiveNavRedirects[member] = redirect->backupRedirectTarget;
    }
}

void PanelUINavigation::addWidgets() {
    for (Selectable* widget : object().componentsBelow<Selectable>(true)) {
        const SceneObject& owner = widget->object();
        if (owner.component<IgnoreInNavigation>()) continue;
        add(widget);
        if (const Ref<RedirectSubmitEvent> redirect = owner.component<RedirectSubmitEvent>())
            submitRedirects[widget] = redirect->targetToggleSetMember;
        if (const Ref<ButtonGuideSettings> legend = owner.component<ButtonGuideSettings>())
            buttonGuideOverrides[widget] = legend;
    }
    // Widgets of linked panels and banners are added without a look at their marks.
    for (const Ref<PanelMover>& linked : linkedPanels)
        for (Selectable* widget : linked->object().componentsBelow<Selectable>(true)) add(widget);
    for (const Ref<Selectable>& banner : bannerButtons_) add(banner);
    // With no default there would be no focus at all, so the first banner serves. The flag lets
    // panelWillMoveOut() take it back.
    if (defaultSelectable || bannerButtons_.empty()) return;
    defaultSelectable = bannerButtons_.front();
    defaultSelectableIsBanner = true;
}

bool PanelUINavigation::isBackOrShare(const Selectable* widget) const {
    if (widget == backButton || widget == shareButton) return true;
    // A link written by hand may lead to the back button of another panel, which counts as well.
    return backButton && std::ranges::any_of(*backButtons, [&](const Ref<BackButton>& each) {
               return each && each->button() == widget;
           });
}

/// Finds the widgets to which the focus comes down from the buttons at the top.
void PanelUINavigation::scanLinks() {
    constexpr float kSameRow = 10;
    const auto height = [](const Selectable* widget) { return widget->object().position().y; };
    for (const Ref<Selectable>& widget : selectables_) {
        if (const Ref<InactiveNavRedirect> redirect = widget->object().component<InactiveNavRedirect>())
            inactiveNavRedirects[widget] = redirect->redirectTarget;
        if (widget->up && widget->up == ticketsButton) pointsToTickets = widget;
        if (widget->up && isBackOrShare(widget->up)) pointsToShareOrBack = widget;
        const bool isTopButton = widget == ticketsButton || widget == shareButton || widget == backButton;
        if (!isTopButton && (!topmost || height(widget) > height(topmost))) topmost = widget;
        // A default in the same row as the highest widget is preferred to it, and the scan ends.
        // With the highest at 400, a default at 395 takes its place, while one at 380 does not.
        if (topmost && defaultSelectable && std::fabs(height(topmost) - height(defaultSelectable)) < kSameRow) {
            topmost = defaultSelectable;
            break;
        }
    }
    // If only one of the two was found it serves for both; if neither was, linkTopButtons() falls
    // back on `topmost`.
    if (!pointsToTickets) pointsToTickets = pointsToShareOrBack;
    if (!pointsToShareOrBack) pointsToShareOrBack = pointsToTickets;
}

// A panel's own back button can keep the links it was given by setting dontOverrideNav.
bool PanelUINavigation::mayLinkBackButton() const {
    return backButton && !(internalBackButton_ && internalBackButton_->dontOverrideNav);
}

// Overwrites links at each refresh. Down leads from the back button to the share button, if there
// is one, and from there into the panel. Links towards the tickets button are made only if it was
// added as reachable, so the focus is not led to one that was unusable.
void PanelUINavigation::linkTopButtons() {
    const Ref<Selectable> first = pointsToShareOrBack ? pointsToShareOrBack : topmost;
    if (ticketsButton) {
        ticketsButton->down = pointsToTickets ? pointsToTickets : topmost;
        if (mayLinkBackButton()) ticketsButton->left = backButton;
    }
    if (shareButton) {
        shareButton->down = first;
        if (contains(ticketsButton)) shareButton->right = ticketsButton;
    }
    if (mayLinkBackButton()) {
        backButton->down = shareButton ? shareButton : first;
        if (contains(ticketsButton)) backButton->right = ticketsButton;
    }
}

// --- The legend

Ref<ButtonGuideSettings> PanelUINavigation::currButtonGuideSettings() const {
    // Without a legend for the panel, those of single widgets are not consulted either.
    if (!buttonGuideSettings) return nullptr;
    const auto own = buttonGuideOverrides.find(selectedWidget());
    return own == buttonGuideOverrides.end() ? buttonGuideSettings : own->second;
}

void PanelUINavigation::SetButtonGuide() const {
    // A covered panel may be refreshed too, and must not overwrite the legend of the current one.
    const Ref<ButtonGuideSettings> settings = isCurrent() ? currButtonGuideSettings() : nullptr;
    if (const Ref<ButtonGuide> legend = settings ? ButtonGuide::instance() : nullptr)
        legend->SetLabels(settings->backButtonLabelKey, settings->submitButtonLabelKey, settings->yNavLabelKey,
                          settings->xNavLabelKey, settings->darkButtonGuideLabels);
}

}  // namespace game
