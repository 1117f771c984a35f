// What scripts and quests ask of the screens.
#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/SharedCommands.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "ui/language/LocalizationController.h"
#include "ui/layout/BannerSlot.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

void GameController::showPanelWithName(const std::string& name, float delay) {
    interfacePanels->moveInPanelWithName(name, delay);
}

// The slot is set before the panel moves in. A missing panel and a panel without a BannerSlot end
// the same way: the call is logged and goes on to the plain showPanelWithName, so a wrong slot
// argument does not keep the panel from being asked for.
void GameController::showPanelWithName(const std::string& name, float delay, float bannerSlot) {
    const Ref<PanelMover> panel = interfacePanels->panelWithName(name);
    if (const Ref<BannerSlot> slot = panel ? panel->object().component<BannerSlot>() : nullptr)
        slot->setBannerSlot(bannerSlot);
    else
        ZDebug::Log("GameController.showPanelWithName() called with slot argument but ", name, " has no banner slot");
    showPanelWithName(name, delay);
}

void GameController::hidePanelWithName(const std::string& name) { interfacePanels->moveOutPanelWithName(name); }
void GameController::moveOutAllPanels() { interfacePanels->moveOutAll(); }

// For panels that a scene may lack. It also tests interfacePanels itself, which showPanelWithName
// uses unchecked, so a call with no panels at all does nothing.
void GameController::showPanelIfThere(const std::string& name, float delay) {
    if (interfacePanels && interfacePanels->panelWithName(name)) showPanelWithName(name, delay);
}

void GameController::hidePanelIfThere(const std::string& name) {
    if (interfacePanels && interfacePanels->panelWithName(name)) hidePanelWithName(name);
}

namespace {

/// Holds up the script. It runs where no death can stop it, or all scripts would stand still for good.
void wait(Command& command) {
    const float time = command.floatForArg(1);
    // Zero, negative and tiny times return before the queue is stopped, so the script runs
    // straight on.
    if (time < 0.001f) return;
    // The stop comes before the delay is set up. Later commands stay in the queue until the
    // callback starts processing again and then works through what has waited.
    CommandDispatch::dispatcher().stopProcessing();
    AnimationHelper::playAfterDelay(AnimationHelper::Instance(), time, [] {
        CommandDispatch::dispatcher().startProcessing();
        CommandDispatch::dispatcher().processCommandQueue();
    });
}

// The count includes the command word itself: the word plus one localization key make 2. With a
// wrong count nothing is posted.
void tell(const char* notification, Command& command) {
    if (SharedCommands::checkArgCount(command, 2)) post(notification, LocalizationController::stringForKey(command[1]));
}
const SharedWord showStatusWord("showStatus", [](Command& command) { tell("ShowStatusBannerNotification", command); });
const SharedWord announceBossWord("announceBoss", [](Command& command) { tell("BossWillComeNotification", command); });

}  // namespace

void GameController::registerGameControlCommands() {
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    const Ref<GameController> self = this;
    dispatcher.registerFunction("hidePanel", [self](Command& line) { self->hidePanelWithName(line[1]); });
    dispatcher.registerFunction("hidePanels", [self](Command&) { self->moveOutAllPanels(); });
    // Argument 1 is the panel and argument 2 an optional delay. With the name alone argCount() is
    // 2, so the delay is 0.
    dispatcher.registerFunction("showPanel", [self](Command& line) {
        self->showPanelWithName(line[1], line.argCount() > 2 ? line.floatForArg(2) : 0);
    });
    dispatcher.registerFunction("wait", wait);
    dispatcher.registerFunction("enableProgressBar", [self](Command&) { self->progressBarEnabled = true; });
    // Only the flag changes here, and a bar already on the screen stays. startContinue reads the
    // flag before it brings the bar back, and the first touch of a new run sets it to true again.
    dispatcher.registerFunction("disableProgressBar", [self](Command&) { self->progressBarEnabled = false; });
}

}  // namespace game
