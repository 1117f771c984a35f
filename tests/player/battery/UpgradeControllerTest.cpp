/*
 * Checks that an upgrade controller finds an item by its key, sends the item's event to a workshop
 * that writes down what it hears, and announces a banner unless that is suppressed.
 */
#include "player/battery/UpgradeController.h"

#include "foundation/NotificationServer.h"
#include "player/ShootingRange.h"

namespace game {
namespace {

class Workshop : public Component {
public:
    std::string done;
    void fit(const std::string& part) { done += part + " "; }
    void announce(const std::string& text) { done += "'" + text + "' "; }
};
// The content calls fit by its name, so it has to be listed here; announce is handed over as a
// pointer and needs no entry.
COMPONENT(Workshop) { MESSAGE(fit); }

TEST(UpgradeController, DoesWhatTheItemSaysAsOftenAsItSays) {
    TestScene scene;
    const Ref<UpgradeController> upgrades = scene
                                                .build(R"(
object Workshop
    Workshop
    UpgradeController
        itemActions
            item
                itemKey item_wide_gun
                powerupCount 2
                powerupEvent . fit "wing"
                statusBannerKey wider
            item
                itemKey item_wide_gun
                powerupEvent . fit "tail"
)")
                                                ->component<UpgradeController>();
    const Ref<Workshop> workshop = findComponent<Workshop>();
    NotificationServer::instance().addObserver(*workshop, "ShowLocalizedStatusBannerNotification", &Workshop::announce);
    upgrades->powerUpWithID("ITEM_wide_gun");
    upgrades->powerUpWithID("item_sofa");
    // Two items share the key and the first one wins: its powerupCount of 2 fits the wing twice,
    // the banner follows once, and the tail is left out.
    EXPECT_EQ(workshop->done, "wing wing 'wider' ");
    UpgradeController::suppressUpgradeStatus = true;
    upgrades->powerUpWithID("item_wide_gun");
    EXPECT_EQ(workshop->done, "wing wing 'wider' wing wing ");
}

}  // namespace
}  // namespace game
