/*
 * Plays the game by itself, pressing buttons in the menus and dragging a pretended finger in
 * flight. The actions form a chain: waitAndCheck lifts the finger and schedules checkForNextEvent,
 * and each press or drag ends by calling waitAndCheck again, so a path that leaves it out halts
 * the play. stopAll breaks the chain by dropping what is scheduled. fingerIsDown, lastDown and the
 * fake input of the eventCollector describe one finger and have to change together, which
 * fingerDown and fingerUp see to.
 */
#include "devtools/autoplay/GameAutoplayer.h"

#include <vector>

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Button.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "progression/pilots/VendingItemController.h"
#include "store/EconomyController.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/input/TouchEventCollector.h"
#include "ui/menus/BackButton.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(GameAutoplayer) {
    FIELD(eventCollector);
    FIELD(mainRootCanvas);
    FIELD(puppetHolder);
    FIELD(playerHealth);
    FIELD(panels);
    FIELD(shipCenter);
    FIELD(characters);
    FIELD(items);
    FIELD(fingerPuppet);
    MESSAGE(autoplayButton);
    HEARS_WHILE_HIDDEN();
}

Ref<GameAutoplayer> GameAutoplayer::instance() {
    static PerRun<Ref<GameAutoplayer>> sharedInstance;
    // Searches again on each call until one is found, so after a failure the result is null and
    // the error is logged every time.
    if (!*sharedInstance) sharedInstance = World::current().find<GameAutoplayer>(true);
    if (!*sharedInstance)
        log::error(
            "Could not locate a GameAutoplayer object. You have to have exactly one GameAutoplayer in the scene.");
    return *sharedInstance;
}

// --- On and off

void GameAutoplayer::wakeUp() {
    ZDebug::LogGreen("[AUTOPLAYER] Starting Autoplayer ");
    Screen::neverSleep();
    // Has to come before waitAndCheck, which gives up in KioMode while the object is inactive.
    object().setActive(true);
    stopAll();  // started twice, it would play with two hands
}

void GameAutoplayer::startAutoplayer() {
    wakeUp();
    CommandDispatch::run("autoplayConfig");
    waitAndCheck(4);
}

void GameAutoplayer::startAutoplayerForAttractMode() {
    wakeUp();
    // The config script runs only on the first start. Later starts just restore the setting that
    // stopAutoplayerForAttractMode changed to "NO".
    if (std::exchange(hasRunConfig, true)) {
        EnvironmentController::addEnvironmentValueForKey("YES", "autoplayer is active");
    } else {
        CommandDispatch::run("autoplayConfig");
        ZDebug::Log("Running autoplay config");
    }
    setShield(1);
    waitAndCheck(0.5f);
}

void GameAutoplayer::stopAutoplayerForAttractMode() {
    ZDebug::LogGreen("[AUTOPLAYER] Stopping Autoplayer");
    EnvironmentController::addEnvironmentValueForKey("NO", "autoplayer is active");
    stopAll();
    fingerUp();
    object().setActive(false);
    setShield(0);
    const Ref<GameController> game = GameController::instance();
    // The shield has just been taken away, so a visitor who takes over in mid-flight gets a short
    // time without damage.
    if (game->playerIsActive) game->player->unbreakableForSeconds(kTimeToTakeOver);
}

void GameAutoplayer::startHeadSpam() {
    EconomyController::unlockEverything();
    headSpam = true;
}

void GameAutoplayer::update() {
    if (!Input::key(Key::Backquote).wasPressed) return;
    ZDebug::LogGreen("[AUTOPLAYER] Manually deactivating autoplayer with [`] key...");
    // Only ends the current play: unlike stopAutoplayerForAttractMode, the object stays active and
    // the shield and the setting remain.
    stopAll();
    fingerUp();
}

void GameAutoplayer::setShield(int strength) {
    playerHealth->maxShield = strength;
    playerHealth->shield = float(strength);
    // Comes last, so that the visuals are updated from the new values.
    playerHealth->UpdateShieldVisuals();
}

void GameAutoplayer::waitAndCheck(float seconds) {
    ZDebug::LogGreen("[AUTOPLAYER] Fake finger up and wait ...");
    // Ends the chain for a stopped autoplayer in KioMode; otherwise an inactive object does not
    // stop it.
    if (ConfigurationController::KioMode() && !object().isActive()) return;
    fingerUp();
    AnimationHelper::playAfterDelay(this, seconds, [this] { checkForNextEvent(); });
}

// --- Buttons

namespace {

/// How many lots a button has in the draw. Videos would hold the autoplayer up, and the next visitor to an exhibition
/// is not to find the game mute and in another language.
int lotsOfButton(const std::string& name) {
    // The name has to be in lower case already. The numbers are shares of one draw: with "share",
    // "restart" and one ordinary button there are 1 + 2 + 5 = 8 lots, so the ordinary one is
    // pressed 5 times in 8.
    if (name == "continuewithadbutton" || name == "earncoinsbutton" || name == "videobutton") return 0;
    if (name == "options" && ConfigurationController::KioMode()) return 0;
    if (name == "options" || name == "share" || name == "scoresactive" || name == "scoresinactive") return 1;
    return name == "restart" ? 2 : 5;
}

Vector3 middleOfButton(const Button& button) {
    const Ref<WidgetRect> rect = button.object().component<WidgetRect>();
    if (!rect) return button.object().position();
    const auto corners = rect->worldCorners();
    // Corners 0 and 2 lie opposite each other, so their mean is the centre, wherever the pivot of
    // the rectangle is.
    return (corners[0] + corners[2]) / 2;
}

}  // namespace

void GameAutoplayer::pressButtonWithName(const std::string& name) {
    ZDebug::LogGreen("[AUTOPLAYER] pressButtonWithName ", name);
    for (Button* button : World::current().findAll<Button>())
        if (lowered(button->object().name) == lowered(name)) {
            timesMissing = 0;
            return pressButton(*button, 1);
        }
    // Outside KioMode a missing button is replaced by a random one at once. In KioMode the first
    // four misses wait for it to appear and the fifth goes back; the count starts anew once a
    // named button is found.
    if (!ConfigurationController::KioMode()) return pressRandomButton();
    if (++timesMissing < 5) return waitAndCheck();
    timesMissing = 0;
    goBack();
}

void GameAutoplayer::goBack() {
    const Ref<PanelUINavigation> panel = PanelUINavigation::current();
    // The current panel's own back button has priority; only without one does the first available
    // button in the scene serve.
    Ref<BackButton> way = panel ? panel->internalBackButton() : nullptr;
    for (BackButton* each : World::current().findAll<BackButton>())
        if (!way && each->isAvailable()) way = each;
    if (!way) return waitAndCheck();
    ZDebug::LogGreen("[AUTOPLAYER] goes back from ", way->panelName());
    pressButton(*way->button(), 1);
}

void GameAutoplayer::pressRandomButton() {
    std::vector<Button*> lots;
    // Each button enters the list once per lot, so an even draw over the list is weighted. A
    // button with no lots is left out.
    for (Button* button : World::current().findAll<Button>())
        lots.insert(lots.end(), std::size_t(lotsOfButton(lowered(button->object().name))), button);
    // Also true when the buttons present all have zero lots; drawing from an empty list would
    // index outside it.
    if (lots.empty()) return waitAndCheck();
    Button& drawn = *lots[std::size_t(Random::range(0, int(lots.size())))];
    ZDebug::LogGreen("[AUTOPLAYER] pressRandom ", drawn.object().name);
    pressButton(drawn, 1);
}

void GameAutoplayer::pressButton(Button& button, float seconds) {
    ZDebug::LogGreen("[AUTOPLAYER] press button: ", button.object().name);
    puppetHolder->setActive(true);
    // The callbacks run after this function has returned and the button may be gone by then, so
    // they hold a Ref and test it.
    const Ref<Button> target = button;
    AnimationHelper::lerpMe(
        this, seconds,
        [this, target, from = fingerPuppet->object().position()](float part) {
            // The centre is worked out anew at each step, so the finger follows a button that is
            // still sliding into place.
            if (target) fingerPuppet->object().setPosition(from + (middleOfButton(*target) - from) * clamp01(part));
        },
        [this, target] {
            // Its panel may have left while the finger was on its way.
            if (target && target->object().isActive()) WidgetEvents::submit(&target->object());
            // Called whether or not the press took place, else the play would stop at a vanished
            // button.
            waitAndCheck(1.5f);
        });
}

void GameAutoplayer::pressButtonFromLootTable(const std::string& table) {
    const std::string name = LootDropTableController::instance().dropLoot(table);
    ZDebug::LogGreen("[AUTOPLAYER] choose button from loot table ", table);
    // The table yields only a name, so a button that is not there is handled like any other
    // missing one.
    pressButtonWithName(name);
}

// --- Flight

void GameAutoplayer::startGameplay() {
    stopAll();
    setShield(1);
    puppetHolder->setActive(true);
    // The first drag starts from lastDown, so it has to be the ship's place and not where an
    // earlier flight ended.
    lastDown = shipCenter;
    placePuppet(shipCenter.x, shipCenter.y, 0);
    AnimationHelper::playAfterDelay(this, 2, [this] {
        fingerDown(shipCenter.x, shipCenter.y);
        fakePlay();
    });
}

void GameAutoplayer::fakePlay() {
    // One time in five the finger rests for 1.2 seconds instead of dragging.
    if (Random::value() < 0.2f) return waitAndCheck(1.2f);
    // Places are fractions of the screen, which fingerDown turns into pixels: at a width of 1000,
    // x lies between 50 and 950.
    const float x = Random::range(0.05f, 0.95f);
    const float y = Random::range(0.04f, 0.4f);
    dragTo(x, y, 0.99f);
    ZDebug::LogGreen("[AUTOPLAYER] Fake Drag ...");
    // Lifts the finger at once, while the drag goes on beside the wait; its next step puts the
    // finger down again.
    waitAndCheck();
}

void GameAutoplayer::dragTo(float x, float y, float seconds) {
    // The start is captured here, because each step moves lastDown. Halfway from 0.5 to 0.9 the
    // finger is at 0.7.
    AnimationHelper::lerpMe(this, seconds, [this, from = lastDown, to = Vector2{x, y}](float part) {
        const Vector2 place = from + (to - from) * clamp01(part);
        fingerDown(place.x, place.y);
    });
}

void GameAutoplayer::fingerDown(float x, float y) {
    placePuppet(x, y, 0);
    // On other panels only the puppet moves; no touch is sent and lastDown keeps its value.
    if (!isIn("GameTouchControlPanel")) return;
    lastDown = {x, y};
    eventCollector->fakeInputDown = true;
    eventCollector->fakeScreenPosition = {x * float(Screen::width()), y * float(Screen::height())};
    // The first contact counts as a touch and later calls as movement. The position is set above,
    // before the collector is told of either.
    if (std::exchange(fingerIsDown, true)) return eventCollector->pointerDidMove();
    puppetHolder->setActive(true);
    eventCollector->touchDown();
}

void GameAutoplayer::fingerUp() {
    puppetHolder->setActive(false);
    // Clearing fingerIsDown makes the next fingerDown begin a new touch instead of continuing the
    // old one.
    eventCollector->fakeInputDown = fingerIsDown = false;
    if (Input::touches().empty()) eventCollector->touchUp();  // a visitor who just took over keeps hold of the plane
}

void GameAutoplayer::placePuppet(float x, float y, float z) {
    const Vector2 size = mainRootCanvas->size();
    // Turns fractions into distances from the middle of the canvas: on a width of 800, x = 0.75
    // gives 200 and x = 0.5 gives 0.
    fingerPuppet->object().setLocalPosition({(x - 0.5f) * size.x, (y - 0.5f) * size.y, z});
}

}  // namespace game
