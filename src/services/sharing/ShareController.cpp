/*
 * Writes a picture to a file and gives it to the device's sharing panel together with a message.
 * Both public ways in lead to share, which lets one run through at a time and ends each accepted
 * one in finish. The device's answer and the app's return from the background both count as the
 * player being back, whichever comes first. Finish then closes the panel the picture came from and
 * shows a failure panel if the file could not be written.
 */
#include "services/sharing/ShareController.h"

#include "config/EnvironmentController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/DataFolder.h"
#include "engine/data/PlatformFacts.h"
#include "engine/draw/RenderTexture.h"
#include "engine/services/Sharing.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/sharing/SharePolariod.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(ShareController) { MESSAGE(applicationPaused); }

std::string ShareController::CurrentLanguage() { return nameOf(LocalizationController::instance()->currentLanguage); }

bool ShareController::LangIsChineseSimplified() {
    const std::string language = CurrentLanguage();
    // Both words are needed, so a language name with only one of them does not count.
    return language.find("Chinese") != language.npos && language.find("Simplified") != language.npos;
}

void ShareController::bootstrap() { sharing().start(); }

void ShareController::shareThisImage(const SharePolariod& photo) {
    const int score = EconomyController::playerScoreMax(), best = EconomyController::playerHighScore();
    std::string message = LocalizationController::stringForKey(score < best ? "SHARE_SCORE" : "SHARE_NEW_TOP");
    // A score of 300 against a best of 500 takes SHARE_SCORE with 300 and 500; a score equal to
    // the best already takes SHARE_NEW_TOP. The smaller number goes in for <1>, so it never
    // exceeds <2>.
    message = replaced(replaced(message, "<1>", std::to_string(std::min(score, best))), "<2>", std::to_string(best));
    share(photo.GetShareTexture()->read(), message, EnvironmentController::stringForKey("DefaultShareURL"));
}

void ShareController::shareThisMessageWithImage(const std::string& message, const Texture& image) {
    // Checked before share sets the flag; a call made while busy is dropped there and should not
    // darken the screen.
    if (!isBusy_) GameController::instance()->showPanelWithName("darkdrop");
    share(image.picture(), message, "");
}

void ShareController::share(const Picture& picture, const std::string& message, const std::string& link) {
    // Only finish clears this flag, so each way out below has to lead to it, or no later share
    // would get through.
    if (std::exchange(isBusy_, true)) return;
    if (platformFacts().editor || platformFacts().platform == Platform::macos) return void(run(imitate(message, link)));
    if (!EnvironmentController::FreeSpaceAvailable()) return void(run(finish(Trouble::noSpace)));
    const std::filesystem::path file = dataFolder() / "screenshot" / "zoomly-welkin-screenshot.jpg";
    ZDebug::Log("share path:", file.string());
    try {
        picture.save(file, 100);
    } catch (const std::filesystem::filesystem_error& error) {
        engine::log::warning(std::string("Nothing is shared: ") + error.what());
        // A full disk gets its own panel, even when the earlier check for free space had passed.
        run(finish(error.code() == std::errc::no_space_on_device ? Trouble::noSpace : Trouble::notWritten));
        return;
    }
    // Set before the hand-over, because playerIsBack does nothing while this is false.
    sharingPanelIsShowing = true;
    // The answer may come after this component is gone, hence the check of the reference. Whether
    // the player really shared is ignored.
    sharing().share(file, message, link, [self = Ref(*this)](bool) {
        if (self) self->playerIsBack();
    });
}

Routine ShareController::imitate(std::string message, std::string link) {
    ZDebug::Log("Imitating how long it takes to share. NOT ACTUALLY SHARING");
    ZDebug::Log(message, " ", link);
    co_await seconds(3);
    co_await finish(Trouble::none);
}

/// Some devices never say what became of it.
void ShareController::applicationPaused(bool paused) {
    if (paused || !sharingPanelIsShowing) return;
    playerIsBack();
    sharing().close();
}

void ShareController::playerIsBack() {
    // The device's answer and the app's return can both arrive; the exchange lets just the first
    // start finish.
    if (std::exchange(sharingPanelIsShowing, false)) run(finish(Trouble::none));
}

/// The player may have gone on in the meantime.
bool ShareController::stays(const char* panelName) {
    const Ref<PanelMover> panel = GameController::instance()->interfacePanels->panelWithName(panelName);
    return panel && panel->object().isActive() && !panel->onTheWayOut;
}

Routine ShareController::finish(Trouble trouble) {
    co_await seconds(0.5);
    isBusy_ = false;
    MenuController& menus = *GameController::instance()->menuController;
    menus.hidePanelWithName("darkdrop");
    // Only the first panel still standing is left. After a failure VoteYes stays open, so the
    // failure panel can appear over it.
    if (stays("DeathPolaroidBanner") || stays("Fullscreen DeathPolaroidBanner"))
        menus.hideSharePolaroidPanel(shareFromHighScore);
    else if (stays("VoteYes") && trouble == Trouble::none)  // the way to the hangar would sweep the bad news away
        menus.backFromVoteYesPopup();
    else if (stays("CarouselSharePanel"))
        menus.hidePanelWithName("CarouselSharePanel");
    if (trouble == Trouble::noSpace) menus.showNoSpaceFailPanel(0);
    if (trouble == Trouble::notWritten) menus.showShareFailPanel(0);
}

}  // namespace game
