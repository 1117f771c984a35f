#include "screens/cockpit/CockpitMissionDisplay.h"

#include <algorithm>

#include "foundation/NotificationServer.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "screens/daily/ModifierListing.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(CockpitMissionDisplay) {
    FIELD(objectiveListing);
    FIELD(modifierListings);
    FIELD(modifierColorPositive);
    FIELD(modifierColorNegative);
    FIELD(modifierColorNeutral);
}

void CockpitMissionDisplay::bootstrap() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "FirstPlayerInputNotification", &CockpitMissionDisplay::showCurrentMission);
    server.addObserver(&object(), "DailyMissionWasStarted", [self = Ref(this)](const Value& payload) {
        const auto* mission = payload.as<std::shared_ptr<DailyMission>>();
        if (self) self->UpdateModifierFields(mission ? mission->get() : nullptr);
    });
    UpdateModifierFields(nullptr);
}

void CockpitMissionDisplay::showCurrentMission() {
    UpdateModifierFields(DailyMissionController::instance()->currentDailyMission.get());
}

void CockpitMissionDisplay::UpdateModifierFields(const DailyMission* mission) {
    objectiveListing->text = mission && mission->objective ? mission->objective->localizedName() : "";
    for (std::size_t i = 0; i < modifierListings.size(); ++i) {
        const bool isUsed = mission && i < mission->modifiers.size();
        modifierListings[i]->object().setActive(isUsed);
        if (isUsed) show(*mission->modifiers[i], *modifierListings[i]);
    }
}

void CockpitMissionDisplay::show(const GameModifier& modifier, ModifierListing& row) const {
    const auto is = [&](const char* tag) { return std::ranges::find(modifier.tags, tag) != modifier.tags.end(); };
    row.plusSymbol->setActive(is("positive"));
    row.minusSymbol->setActive(is("negative"));
    row.modifierName->text = LocalizationController::stringForKey(modifier.localizedNameKey());
    row.modifierName->color = is("positive")   ? modifierColorPositive
                              : is("negative") ? modifierColorNegative
                                               : modifierColorNeutral;
}

}  // namespace game
