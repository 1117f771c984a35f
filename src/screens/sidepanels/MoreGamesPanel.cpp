/*
 * Turns feed entries into banners and links their buttons for navigation. Opening the panel
 * records the visit and clears the menu's badge. The button list outlives each Populate call, and
 * its first entry is the default selection.
 */
#include "screens/sidepanels/MoreGamesPanel.h"

#include "engine/core/Text.h"
#include "engine/interface/Button.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "progression/rewards/GoldenTicketShop.h"
#include "screens/sidepanels/MoreGamesAdBanner.h"
#include "services/feed/GameEntity.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(MoreGamesPanel) {
    FIELD(bannerBlueprint);
    FIELD(bannerParent);
    MESSAGE(panelWillMoveIn);
}

void MoreGamesPanel::Populate(const std::vector<GameEntity>& games) {
    ZDebug::Log("[MORE GAMES PANEL] Populating...");
    for (const GameEntity& game : games) {
        // Hidden entries and those of another ad type get no banner; the type is compared without
        // regard to case.
        if (MathfExtensions::parseBool(game.hide) || lowered(game.adType) != "game") {
            ZDebug::Log("[MORE GAMES PANEL] Skipping '", game.title);
            continue;
        }
        ZDebug::Log("[MORE GAMES PANEL] Adding '", game.title);
        SceneObject& banner = instantiate(*bannerBlueprint, bannerParent);
        // Numbering follows the buttons already held, so a second call after three banners goes on
        // with "4".
        banner.name = std::to_string(buttons_.size() + 1);
        banner.component<MoreGamesAdBanner>()->Initialize(game);
        buttons_.push_back(banner.componentBelow<Button>(true));
    }
    // Passes the whole list, so that earlier banners stay in the sequence with the new ones.
    GoldenTicketShop::SetNavigationSequence(buttons_, false, false);
}

void MoreGamesPanel::panelWillMoveIn() {
    // Whole seconds of UTC are put into a LocalTime with no zone shift, so the saved text reads as
    // UTC.
    const auto utc = std::chrono::floor<std::chrono::seconds>(CloudTime::UtcTime()).time_since_epoch();
    EconomyController::setPlayerStringForKey("more_games_visited_time", timeText(LocalTime(utc)));
    const Ref<MenuController> menus = object().componentAbove<MenuController>();
    // Both the menu above and its badge may be absent.
    if (menus && menus->moreGamesNoteBadge) menus->moreGamesNoteBadge->setActive(false);
}

}  // namespace game
