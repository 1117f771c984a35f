/*
 * Brings the feed of other games into the menu. After bootstrap a load is started through
 * MoreGamesInterface, and its result arrives in finishLoading, which fills gameData and from it
 * the icon, the news badge and the panel. The button is worked out afresh at the start, when
 * remote settings change and after a load, since both the games and the switches decide whether it
 * shows.
 */
#include "services/feed/MoreGamesController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/data/PlatformFacts.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "screens/sidepanels/MoreGamesPanel.h"
#include "services/GameOnlineParameter.h"
#include "services/feed/MoreGamesInterface.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(MoreGamesController) { MESSAGE(bootstrap); }

void MoreGamesController::bootstrap() {
    updateButton();
    AnimationHelper::playAfterFrames(this, 2, [this] { begin(); });
}

// Without a host, or on Amazon, nothing is requested and gameData stays empty, which keeps the
// button hidden.
void MoreGamesController::begin() {
    const std::string host =
        EnvironmentController::stringForKey(isInternalBuild() ? "moreGamesTestHost" : "moreGamesProdHost");
    if (host.empty() || EnvironmentController::marketplace() == EnvironmentMarketplace::amazon) return;
    listening_ = remoteSettings().whenUpdated([this] { remoteSettingsDidUpdate(); });
    ZDebug::Log("[MORE GAMES] Bootstrapping; marketplace: ", feedName());
    ZDebug::Log(isInternalBuild() ? "[MORE GAMES] Using the test host" : "[MORE GAMES] Using the production host");
    // The answer may come many frames later, so the callback checks that the controller still
    // exists.
    MoreGamesInterface::Init(host, feedName(), [self = Ref(*this)](bool success) {
        if (self) self->finishLoading(success);
    });
}

bool MoreGamesController::isInternalBuild() { return EnvironmentController::boolForKey("showQAPanel"); }

std::string MoreGamesController::feedName() {
    switch (EnvironmentController::marketplace()) {
        case EnvironmentMarketplace::ios:
            return "ios";
        case EnvironmentMarketplace::googlePlay:
            return "googlePlay";
        case EnvironmentMarketplace::steam:
            return "steam";
        case EnvironmentMarketplace::itchio:
            return "itchio";
        default:
            // A Mac build from no listed store shares the iOS feed.
            return platformFacts().platform == Platform::macos ? "ios" : "unknown";
    }
}

bool MoreGamesController::isEnabledRemotely() {
    // While the remote setting is absent, internal builds count as enabled and release builds as
    // disabled.
    return remoteSettings().getBool(isInternalBuild() ? "enablemoregamesinternal" : "enablemoregamesrelease",
                                    isInternalBuild());
}

void MoreGamesController::remoteSettingsDidUpdate() {
    ZDebug::Log("[MORE GAMES] More Games is remotely ", (isEnabledRemotely() ? "enabled" : "disabled"), " in ",
                (isInternalBuild() ? "internal" : "external"), " builds.");
    updateButton();
}

// To be seen, the button needs a loaded game and both remote switches; one missing condition hides
// it.
void MoreGamesController::updateButton() const {
    const Ref<Button> button = GameController::instance()->menuController->moreGamesButton;
    if (!button) return;
    button->interactable = !gameData.empty();
    button->object().setActive(!gameData.empty() && isEnabledRemotely() &&
                               GameOnlineParameter::GetBool(GameOnlineParameter::OPEN_UI_MORE_GAME, false));
}

void MoreGamesController::finishLoading(bool success) {
    if (!success) return;
    gameData = MoreGamesInterface::GetEntityList();
    // Ascending by time, and equal times keep the feed's order. Times of 300, unreadable and 200
    // end as unreadable (1), 200, 300.
    std::ranges::stable_sort(gameData, {}, &GameEntity::lastUpdateUnixTimestamp);
    MenuController& menus = *GameController::instance()->menuController;
    if (const Ref<Image> icon = menus.moreGamesIcon) {
        // The present picture is passed as the fallback, so getting it back means that the feed
        // brought no icon and the colour must stay.
        const Ref<Texture> own = MoreGamesInterface::GetMoreGamesIcon(icon->picture);
        if (own != icon->picture) icon->color = Color::white;  // our signs are dyed; a picture brings its colours
        icon->picture = own;
    }
    if (menus.moreGamesNoteBadge && hasNews()) menus.moreGamesNoteBadge->setActive(true);
    updateButton();
    if (const Ref<MoreGamesPanel> panel = MoreGamesPanel::instance()) panel->Populate(gameData);
}

// A game is news if it was updated, or one of its events starts, after the last visit. If the
// visit counts 1000, an update at 900 is old, but an event starting at 1200 makes the game news.
// Without a readable visit time every game is news.
bool MoreGamesController::hasNews() const {
    const auto visited = parseLocalTime(EconomyController::playerStringForKey("more_games_visited_time"));
    const auto isNew = [&](int second) { return !visited || second > visited->time_since_epoch().count(); };
    return std::ranges::any_of(gameData, [&](const GameEntity& game) {
        return isNew(game.lastUpdateUnixTimestamp()) ||
               std::ranges::any_of(game.events, isNew, &GameEvent::startUnixTimestamp);
    });
}

}  // namespace game
