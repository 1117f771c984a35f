/*
 * Keeps the achievement groups, counts unique items, saves progress and announces levels that are
 * reached. bootstrap() registers the commands that fill the groups; InitializeAchievements() must
 * come after they are defined, as it reads the stored items and starts each group. A reached level
 * arrives as a notification, waits in queuedAchievementDisplays and is shown by showBanner(); the
 * notification that a display has finished calls for the next. saveSoon() gathers requests to save
 * into one routine.
 */
#include "progression/achievements/AchievementController.h"

#include <algorithm>
#include <cctype>

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "screens/records/AchievementDisplay.h"
#include "screens/records/AchievementsPanel.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(AchievementController) {
    FIELD(popupDisplayTime);
    FIELD(allIcons);
    MESSAGE(bootstrap);
}

namespace {
constexpr const char* kCountedItemsKey = "countedforachievements";
constexpr const char* kBanner = "AchievementUnlockedBanner";
}  // namespace

// --- Start

void AchievementController::bootstrap() {
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    dispatcher.registerFunction("defineAchievement", *this, &AchievementController::defineAchievement);
    dispatcher.registerFunction("defineAchievementLevel", *this, &AchievementController::DefineAchievementLevel);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "AchievementUnlockedNotification", &AchievementController::HandleAchievementNotification);
    server.addObserver(*this, "AchievementDisplayFinishedNotification", &AchievementController::ShowNextAchievement);
}

void AchievementController::defineAchievement(Command& line) {
    // The group reads its own line; one that ends up with no levels is taken out again at once.
    if (achievementGroups.emplace_back(*this, line).levels.empty()) achievementGroups.pop_back();
}

void AchievementController::DefineAchievementLevel(Command& line) {
    if (AchievementGroup* group = groupOfLevel(line[1])) group->DefineLevel(line);
}

AchievementGroup* AchievementController::groupOfLevel(std::string id) {
    // One digit comes off, then one underscore: "achievement_coins_2" is looked up as
    // "achievement_coins". An id without them is looked up as it is.
    if (!id.empty() && std::isdigit(static_cast<unsigned char>(id.back()))) id.pop_back();
    if (id.ends_with('_')) id.pop_back();
    const auto group = std::ranges::find(achievementGroups, id, &AchievementGroup::id);
    return group == achievementGroups.end() ? nullptr : &*group;
}

/// Only now are the player store and the settings there.
void AchievementController::InitializeAchievements() {
    uniqueItemsString = EconomyController::playerStringForKey(kCountedItemsKey);
    // The string is the stored form, the set is for lookup; CountUniqueItem() keeps the two in
    // step.
    for (const std::string& id : split(uniqueItemsString, ',')) uniqueItemsCounted.insert(id);
    if (EnvironmentController::marketplace() == EnvironmentMarketplace::googlePlay) watchFixedAchievements();
    for (AchievementGroup& group : achievementGroups) group.Initialize();
}

void AchievementController::cloudDidBringRecords() {
    for (AchievementGroup& group : achievementGroups) group.mergeStoredProgress();
}

Ref<Texture> AchievementController::iconNamed(const std::string& name) const {
    Ref<Texture> found;
    // The search runs to the end, so the last of several icons with the same name wins.
    for (const Ref<Texture>& icon : allIcons)
        if (icon && lowered(split(icon->name, '/').back()) == lowered(name)) found = icon;
    return found;
}

int AchievementController::ticketsForALevel() {
    return EnvironmentController::intForKey("goldenTickersToAwardForAchievement");
}

// --- Counting

bool AchievementController::CountUniqueItem(const std::string& itemId) {
    // Tickets are asked about first: an item met while they are locked is not entered, and can
    // still count as new later.
    if (!EconomyController::goldenTicketsUnlocked() || !uniqueItemsCounted.insert(itemId).second) return false;
    // Commas part the ids, so an id must not contain one.
    uniqueItemsString += (uniqueItemsString.empty() ? "" : ",") + itemId;
    EconomyController::setPlayerStringForKey(kCountedItemsKey, uniqueItemsString);
    return true;
}

int AchievementController::countLevels(bool (AchievementGroup::*test)(int) const) const {
    int count = 0;
    // Levels are numbered from 1, and a test that holds adds 1.
    for (const AchievementGroup& group : achievementGroups)
        for (int level = 1; level <= group.levelCount(); ++level) count += (group.*test)(level);
    return count;
}

bool AchievementController::playerIsDead() {
    // Searched for again as long as none is found; without a player the answer is no.
    if (!player) player = findComponent<PlayerController>();
    return player && player->isDead;
}

void AchievementController::ResetAll() {
    for (AchievementGroup& group : achievementGroups) group.ResetToZero();
    uniqueItemsCounted.clear();
    uniqueItemsString.clear();
    EconomyController::setPlayerStringForKey(kCountedItemsKey, "");
    EconomyController::save();
}

void AchievementController::saveSoon(bool alsoToCloud) {
    // One request for the cloud holds for the whole wait, whatever later calls ask for.
    cloudSaveIsDue_ |= alsoToCloud;
    if (!std::exchange(saveIsDue_, true)) run(saveAfterShower());
}

/// A level that is reached does not wait.
Routine AchievementController::saveAfterShower() {
    constexpr double kShower = 3;  // seconds
    const double end = Time::now + kShower;
    // At least one frame passes, so even a save that cuts the wait short can take in more progress
    // from the same frame.
    do co_await nextFrame();
    while (!cloudSaveIsDue_ && Time::now < end);
    // Cleared before saving, so that progress from here on starts a new wait.
    saveIsDue_ = false;
    if (std::exchange(cloudSaveIsDue_, false))
        EconomyController::save();
    else
        EconomyController::instance()->saveLocalEconomicState();
}

// --- Banners

void AchievementController::HandleAchievementNotification(const Value& reached) {
    const AchievementDisplayData* data = reached.as<AchievementDisplayData>();
    if (!data || *AchievementsPanel::isShowing) return;
    if (!EconomyController::goldenTicketsUnlocked() || ConfigurationController::KioMode()) return;
    ZDebug::Log("Handling achievement notification: ", data->ToString());
    // One waiting banner per group: if level 1 is queued and level 2 comes, the banner shows 2.
    const auto queued = std::ranges::find(queuedAchievementDisplays, data->group, &AchievementDisplayData::group);
    if (queued != queuedAchievementDisplays.end()) {
        queued->level = std::max(queued->level, data->level);
        return ZDebug::Log("Found queued achievement");
    }
    queuedAchievementDisplays.push_back(*data);
    // The delay of a frame lets unlocks that come together merge in the queue. The text is copied
    // because data points into a notification that may be gone by then.
    AnimationHelper::playOnNextFrame(this, [this, cause = data->ToString()] {
        // The one on screen calls for the next when it finishes.
        if (*AchievementDisplay::isShowing || *AchievementDisplay::achievementToShow) return;
        ZDebug::Log("Now showing new unlocks; from call: ", cause);
        ShowNextAchievement();
    });
}

void AchievementController::ShowNextAchievement() {
    stop(banner_);  // the last one may have been sent away early
    banner_ = run(showBanner());
}

Routine AchievementController::showBanner() {
    // In this one the last banner is still leaving.
    co_await nextFrame();
    if (*AchievementsPanel::isShowing) queuedAchievementDisplays.clear();  // it tells all of them
    if (queuedAchievementDisplays.empty()) co_return;
    const AchievementDisplayData next = queuedAchievementDisplays.front();
    queuedAchievementDisplays.pop_front();
    *AchievementDisplay::achievementToShow = next;
    ZDebug::Log("ShowNextAchievement: ", next.ToString());
    // By itself: it stays when the screen is cleared.
    const Ref<PanelMover> banner = GameController::instance()->interfacePanels->panelWithName(kBanner);
    banner->movePanelIn();
    // Whoever hurries the end of a flight reads no faster.
    for (const double end = Time::real + popupDisplayTime; Time::real < end;) co_await nextFrame();
    banner->movePanelOut();
}

}  // namespace game
