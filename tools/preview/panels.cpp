// What the screens look like: preview-panels PICTURE WIDTHxHEIGHT LANGUAGE PANEL...
// Shows the named panels together, before a plain sky. Banners take a row: ContinueBanner:1. The title is Logo.
// A tall picture shows them as a phone does.
#include <cstdio>
#include <string>

#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/data/Assets.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "screens/hangar/LogoMover.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/language/LocalizationController.h"
#include "ui/layout/BannerSlot.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

using namespace game;

int main(int count, char** arguments) {
    int width = 0, height = 0;
    // The size must give both numbers, as in 1280x720, and at least one panel has to follow the
    // language.
    if (count < 5 || std::sscanf(arguments[2], "%dx%d", &width, &height) != 2) {
        std::puts("preview-panels PICTURE WIDTHxHEIGHT LANGUAGE PANEL...");
        return 2;
    }
    World world;
    Assets::current().readFolder("content");
    Screen::open(Screen::Kind::picture, width, height);
    EnvironmentController::addEnvironmentValueForKey("1.0.0", "bundleVersion");
    // The shape of the picture picks the store: a tall one counts as google, a wide or square one
    // as itchio.
    EnvironmentController::addEnvironmentValueForKey(width < height ? "google" : "itchio", "marketplaceForLinking");
    world.add("Tweens").add<AnimationHelper>();
    world.add("Controls").add<ControllerSupportManager>();
    GameController& game = world.add("Game").add<GameController>();
    world.frame(0);  // it starts, and finds nothing to boot
    world.add("Sky").add<Camera>().isMain = true;
    const Ref<LocalizationController> texts = instantiate("Texts")->component<LocalizationController>();
    texts->setLanguage(LocalizationController::systemLanguageFromString(arguments[3]).value());
    SceneObject& interface = *instantiate("Interface");
    const Ref<PanelHelper> panels = interface.component<PanelHelper>();
    game.interfacePanels = panels;
    panels->bootstrap();
    interface.component<MenuController>()->bootstrap();
    for (int i = 4; i < count; ++i) {
        if (arguments[i] == std::string("Logo")) {
            instantiate("Logo")->componentBelow<LogoMover>()->goToScreenTop();
            continue;
        }
        // ContinueBanner:1 gives the name ContinueBanner. Without a colon, find returns npos and
        // substr keeps the whole argument.
        const std::string argument = arguments[i], name = argument.substr(0, argument.find(':'));
        const Ref<PanelMover> panel = panels->panelWithName(name);
        // An unknown name ends the run before the capture, so no picture is made.
        if (!panel) {
            std::fprintf(stderr, "there is no panel \"%s\"\n", name.c_str());
            return 1;
        }
        // The names differ only if there was a colon. What follows it is the slot, 1 for
        // ContinueBanner:1, and std::stof throws if no number is there.
        if (name != argument)
            panel->object().component<BannerSlot>()->setBannerSlot(std::stof(argument.substr(name.size() + 1)));
        panels->moveInPanelWithName(name);
    }
    // One second in steps of a sixtieth gives the panels and the title time to move in.
    for (int i = 0; i < 60; ++i) world.frame(1 / 60.0);
    // The capture is requested ahead of one last frame. That frame advances no time, so the panels
    // stay where the second above left them.
    Screen::capture(arguments[1]);
    world.frame(0);
}
