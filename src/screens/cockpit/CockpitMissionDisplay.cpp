/*
 * Writes the goal and modifiers of the daily mission into the cockpit. `bootstrap`, called by
 * `Cockpit`, subscribes to the notifications and starts with the display for no mission. The
 * mission comes either from the notification of its start or from the `DailyMissionController`,
 * and both ways end in `UpdateModifierFields`.
 */
#include "screens/cockpit/CockpitMissionDisplay.h"

#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "screens/daily/ModifierListing.h"

namespace game {

COMPONENT(CockpitMissionDisplay) {
    FIELD(objectiveListing);
    FIELD(badge);
    FIELD(modifierListings);
    FIELD(modifierColorPositive);
    FIELD(modifierColorNegative);
    FIELD(modifierColorNeutral);
}

void CockpitMissionDisplay::bootstrap() {
    NotificationServer& server = NotificationServer::instance();
    // Reading the current mission again serves both occasions: a first input may begin a flight
    // without a mission, and a new language needs the texts rebuilt.
    for (const char* occasion : {"FirstPlayerInputNotification", "LanguageDidChange"})
        server.addObserver(*this, occasion, &CockpitMissionDisplay::showCurrentMission);
    server.addObserver(&object(), "DailyMissionWasStarted", [self = Ref(this)](const Value& payload) {
        // A payload that holds no mission is treated as none.
        const auto* mission = payload.as<std::shared_ptr<DailyMission>>();
        if (self) self->UpdateModifierFields(mission ? mission->get() : nullptr);
    });
    UpdateModifierFields(nullptr);
}

void CockpitMissionDisplay::showCurrentMission() {
    UpdateModifierFields(DailyMissionController::instance()->currentDailyMission.get());
}

void CockpitMissionDisplay::UpdateModifierFields(const DailyMission* mission) {
    // Without a mission the badge appears, the goal is blank and the listings get an empty list,
    // so nothing of the last mission remains.
    if (badge) badge->setActive(!mission);
    objectiveListing->text = mission && mission->objective ? mission->objective->localizedName() : "";
    ModifierListing::fill(modifierListings, mission ? mission->modifiers : std::vector<Ref<GameModifier>>(),
                          {modifierColorPositive, modifierColorNegative, modifierColorNeutral});
}

}  // namespace game
