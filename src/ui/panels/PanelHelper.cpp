/*
 * Keeps a list and a name map of the panels, filled once by `bootstrap`, and drives them through
 * their `PanelMover`. Single move-ins go through a queue that `update` counts down and
 * `processAction` carries out, while move-outs act at once. Groups bypass the queue: each panel
 * gets its own delay and waits by itself, which is why `moveOutAll` has to look at the panels as
 * well as at the queue. The picture routines park everything, bring in one group or panel, wait
 * and shoot.
 */
#include "ui/panels/PanelHelper.h"

#include <algorithm>
#include <filesystem>

#include "devtools/autoplay/PanelAutoplayer.h"
#include "devtools/capture/InAppPurchaseScreenshotMaker.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/offers/OfferPanel.h"
#include "screens/hangar/LogoMover.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "ui/layout/BannerSlot.h"
#include "ui/panels/PanelMover.h"

namespace game {

RECORD(PanelGroup) {
    FIELD(name);
    FIELD_NAMING(panels, "panel");
    FIELD(moveInInterval);
    FIELD(positionIndexStart);
}

COMPONENT(PanelHelper) { FIELD(groups); }

namespace {

constexpr std::string_view kPictureFolder = "screenshots/panels";

// The name must match in letter case too, unlike in the panel search; other names log nothing.
void logTutorialStep(const std::string& panelName) {
    static const std::map<std::string_view, const char*> steps{
        {"TutorialBannerDrag", "PAMBA_TUTORIAL_GUIDE_1"},
        {"TutorialBannerLift", "PAMBA_TUTORIAL_GUIDE_2"},
        {"TutorialBannerGift", "PAMBA_TUTORIAL_GUIDE_3"},
        {"TutorialBannerThanks", "PAMBA_TUTORIAL_GUIDE_4"},
    };
    if (const auto step = steps.find(panelName); step != steps.end())
        ZoomlyWelkinAnalyticsController::logTutorialPamba(step->second);
}

}  // namespace

// --- Finding panels

void PanelHelper::bootstrap() {
    if (std::exchange(hasBooted, true)) return;
    // Takes in the panels below every helper in the scene, not just those below this one.
    for (const PanelHelper* helper : World::current().findAll<PanelHelper>())
        for (const Ref<PanelMover>& panel : allPanels(helper->object())) myPanels.push_back(panel);
    for (std::size_t i = 0; i < myPanels.size(); ++i) {
        PanelMover& panel = *myPanels[i];
        World::guarded(&panel, "bootstrap", [&] { panel.bootstrap(); });
        // Of two names that differ only in letter case, the later panel gets the entry.
        panelMap[lowered(panel.object().name)] = panel;
        if (const Ref<OfferPanel> offer = panel.object().component<OfferPanel>()) offer->bootstrap();
        panel.index = int(i);
    }
}

// Walks depth first, so a panel comes before the panels inside it. The root itself is not looked
// at.
std::vector<Ref<PanelMover>> PanelHelper::allPanels(const SceneObject& root) {
    std::vector<Ref<PanelMover>> panels;
    // A lambda cannot name itself, so it is handed to itself as `again`.
    const auto visit = [&](const SceneObject& object, const auto& again) -> void {
        for (const SceneObject* child : object.children()) {
            if (const Ref<PanelMover> panel = child->component<PanelMover>()) panels.push_back(panel);
            again(*child, again);
        }
    };
    visit(root, visit);
    return panels;
}

Ref<PanelMover> PanelHelper::panelWithName(std::string_view name) {
    const std::string key = lowered(name);
    // An entry whose panel is gone counts as unknown, and the search goes on below.
    if (const auto known = panelMap.find(key); known != panelMap.end() && known->second) return known->second;
    for (const Ref<PanelMover>& panel : myPanels)  // a name may have changed since the start
        if (panel && lowered(panel->object().name) == key) return panel;
    return {};
}

bool PanelHelper::panelIsShowing(std::string_view name) {
    const Ref<PanelMover> panel = panelWithName(name);
    return panel && panel->panelIsIn;
}

int PanelHelper::panelIndex(const PanelMover& panel) const {
    // Gives -1 for a panel that is not in the list.
    const auto found = std::find(myPanels.begin(), myPanels.end(), Ref(panel));
    return found == myPanels.end() ? -1 : int(found - myPanels.begin());
}

const PanelGroup* PanelHelper::groupWithName(std::string_view name) const {
    for (const PanelGroup& group : groups)
        if (lowered(group.name) == lowered(name)) return &group;
    return nullptr;
}

// --- Moves

void PanelHelper::moveInPanelWithName(const std::string& name, float delay) {
    panelMovementQueue.push_back({name, PanelMovement::moveIn, delay});
}

void PanelHelper::update() {
    // Panels that move may ask for more, or clear the screen: the queue can grow, but only shrinks here.
    for (std::size_t i = 0; i < panelMovementQueue.size(); ++i) {
        // For `moveIn` this is the delay, for `movingIn` the rest of the time that the panel takes
        // to come in.
        panelMovementQueue[i].countdown -= Time::delta;
        if (panelMovementQueue[i].countdown <= 0) processAction(i);
    }
    // Spent entries go only after the loop, so the indices in it stay valid.
    std::erase_if(panelMovementQueue, [](const PanelAction& action) { return action.movement == PanelMovement::none; });
}

// An entry has two turns. With a delay of 0.5 s and an `easeIn` of 0.3 s, the panel starts after
// 0.5 s and the entry stays as `movingIn` for 0.3 s more, during which `moveOutAll` can still find
// it; the second turn marks it `none`.
void PanelHelper::processAction(std::size_t index) {
    PanelAction& action = panelMovementQueue[index];
    if (action.movement != PanelMovement::moveIn) {
        action.movement = PanelMovement::none;
        return;
    }
    // Copied, because `movePanelIn` can lead to new queue entries, which may move the vector's
    // storage and leave `action` dangling. For the same reason the entry is finished before that
    // call.
    const std::string name = action.panelName;
    const Ref<PanelMover> panel = panelOrComplaint(name);
    action.movement = panel ? PanelMovement::movingIn : PanelMovement::none;
    if (panel) action.countdown = panel->easeIn;

    logTutorialStep(name);
    if (panel) World::guarded(panel, "movePanelIn", [&] { panel->movePanelIn(); });
}

Ref<PanelMover> PanelHelper::panelOrComplaint(const std::string& name) {
    const Ref<PanelMover> panel = panelWithName(name);
    if (!panel) ZDebug::Log("CANNOT FIND PANEL: >", name, "<");
    return panel;
}

void PanelHelper::moveOutPanelWithName(const std::string& name) {
    if (const Ref<PanelMover> panel = panelOrComplaint(name)) panel->movePanelOut();
}

void PanelHelper::withdrawPanelWithName(const std::string& name) {
    const std::string key = lowered(name);
    // Entries are marked and not erased, since this may be called from within the loop in
    // `update`.
    for (PanelAction& action : panelMovementQueue)
        if (lowered(action.panelName) == key) action.movement = PanelMovement::none;
    moveOutPanelWithName(name);
}

void PanelHelper::moveOutAll() {
    for (std::size_t i = 0; i < panelMovementQueue.size(); ++i) {
        // A copy again, as moving a panel out may make the queue grow.
        const PanelAction action = panelMovementQueue[i];
        panelMovementQueue[i].movement = PanelMovement::none;
        if (action.movement == PanelMovement::movingIn) moveOutPanelWithName(action.panelName);
    }
    for (std::size_t i = 0; i < myPanels.size(); ++i) {
        const Ref<PanelMover> panel = myPanels[i];
        if (!panel || panel->sticky) continue;
        // A hidden panel may still wait for a delayed move-in of its own. `movePanelOut` cancels
        // that and then returns without moving anything.
        const bool mayBeToCome = !panel->object().isActive();
        if (panel->panelIsIn || panel->onTheWayIn || mayBeToCome) panel->movePanelOut();
    }
}

void PanelHelper::moveInGroupWithName(const std::string& name) {
    // Outside play the list is read afresh, from below this helper only.
    if (!World::current().isPlaying) myPanels = allPanels(object());
    const PanelGroup* group = groupWithName(name);
    if (!group) return ZDebug::Log("CANNOT FIND GROUP: >", name, "<");
    // With a start of 3 and an interval of 0.1, three panels get slots 3, 2 and 1 and delays of 0,
    // 0.1 and 0.2 s.
    int slot = group->positionIndexStart;
    float delay = 0;
    for (const std::string& panelName : group->panels) {
        ZDebug::Log("looking for panel: ", panelName);
        if (const Ref<PanelMover> panel = panelOrComplaint(panelName)) {
            if (const Ref<BannerSlot> row = panel->object().component<BannerSlot>()) row->setBannerSlot(float(slot));
            panel->movePanelInAfterDelay(delay);
        }
        // A panel that was not found still uses up its slot and its delay.
        --slot;
        delay += group->moveInInterval;
    }
}

void PanelHelper::parkAll() {
    // Reaches only the panels below this helper, and also those that count as out already.
    for (const Ref<PanelMover>& panel : allPanels(object())) panel->forcePark();
}

void PanelHelper::showAll() {
    for (const Ref<PanelMover>& panel : allPanels(object())) panel->unpark();
}

// --- For developers

bool PanelHelper::handleAutoPlay() {
    // Goes through a copy, so the list may change while a panel plays itself. The first one that
    // acts ends the round.
    for (const Ref<PanelMover>& panel : std::vector(myPanels)) {
        if (!panel || !panel->panelIsIn) continue;
        const Ref<PanelAutoplayer> player = panel->object().component<PanelAutoplayer>();
        if (player && player->handleAutoPlayer()) return true;
    }
    return false;
}

void PanelHelper::screenShotAllGroups(bool erase, FolderCompletion completion) {
    const Ref<GameController> game = GameController::instance();
    game->player->object().setActive(false);
    game->logoMover->moveOut();
    if (erase) std::filesystem::remove_all(SystemHelper::documentFilePath(kPictureFolder));
    run(shootGroups(std::move(completion)));
}

Routine PanelHelper::shootGroups(FolderCompletion completion) {
    // Counts by index, as an iterator might not survive a change of the groups during the waits.
    for (std::size_t i = 0; i < groups.size(); ++i) {
        parkAll();
        moveInGroupWithName(groups[i].name);
        // Lets the staggered panels arrive: with five at intervals of 0.1 s, the last starts at
        // 0.4 s and has 1.1 s left.
        co_await seconds(1.5);
        InAppPurchaseScreenshotMaker::screenshot("panels", groups[i].name);
        co_await seconds(0.4);
    }
    // The completion is called unchecked, so it must not be empty.
    completion(SystemHelper::documentFilePath(kPictureFolder));
}

void PanelHelper::screenShotAllPanels(FolderCompletion completion) {
    std::filesystem::remove_all(SystemHelper::documentFilePath(kPictureFolder));
    run(shootPanels(std::move(completion)));
}

Routine PanelHelper::shootPanels(FolderCompletion completion) {
    for (std::size_t i = 0; i < myPanels.size(); ++i) {
        parkAll();
        myPanels[i]->movePanelIn();
        co_await seconds(0.5);
        InAppPurchaseScreenshotMaker::screenshot("panels", myPanels[i]->object().name);
        co_await seconds(1);
    }
    completion(SystemHelper::documentFilePath(kPictureFolder));
}

}  // namespace game
