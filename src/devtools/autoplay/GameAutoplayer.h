#pragma once
#include <string>

#include "engine/core/Component.h"

namespace engine {
class Button;
class WidgetRect;
}  // namespace engine

namespace game {

class Health;
class PanelHelper;
class TouchEventCollector;
class VendingItemController;

/// Plays the whole game by itself with a finger that can be seen: it tells the screen by the panels that are in,
/// presses buttons by name or by chance, and in flight drags the plane about. The back-quote key stops it.
/// GameAutoplayerScreens.cpp says what it does on which screen. Places are fractions of the screen, from its lower
/// left.
class GameAutoplayer : public Component {
public:
    Ref<TouchEventCollector> eventCollector;
    Ref<WidgetRect> mainRootCanvas;
    Ref<SceneObject> puppetHolder;
    Ref<Health> playerHealth;  // gets a shield, so that flights last long enough to show something
    Ref<PanelHelper> panels;
    Vector2 shipCenter{0.5f, 0.25f};               // where the finger goes down to take off
    Ref<VendingItemController> characters, items;  // the carousels of pilots and of boosts
    Ref<WidgetRect> fingerPuppet;

    static Ref<GameAutoplayer> instance();

    void update() override;

    void startAutoplayer();
    void autoplayButton() { startAutoplayer(); }
    void startAutoplayerForAttractMode();
    void stopAutoplayerForAttractMode();
    /// From now on it only tries out one pilot after the other.
    void startHeadSpam();

    // --- Each of these leads to the next check by itself.
    void waitAndCheck(float seconds = 1);
    void checkForNextEvent();
    /// The letter case does not count. Where no button has that name, it presses any other. At an exhibition it waits
    /// for it instead, and in the end goes back.
    void pressButtonWithName(const std::string& name);
    void pressRandomButton();
    void pressButton(Button& button, float seconds);
    void pressButtonFromLootTable(const std::string& table);
    void startGameplay();
    void fakePlay();

    // --- The finger
    void dragTo(float x, float y, float seconds);
    void fingerDown(float x, float y);
    void fingerUp();
    void placePuppet(float x, float y, float z);

private:
    void wakeUp();
    void setShield(int strength);
    bool isIn(const char* panel) const;
    bool spamHeads();
    bool handleScreen();
    void unpause();
    void chooseInHangar();
    void choosePilot();
    void chooseBoost();
    void goBack();
    /// Any button at that chance, else the named one.
    void mostlyPress(const std::string& name, float chanceOfAny);

    bool fingerIsDown = false;
    bool headSpam = false;
    bool hasRunConfig = false;
    int timesMissing = 0;  // the button that it waits for
    Vector2 lastDown;
};

}  // namespace game
