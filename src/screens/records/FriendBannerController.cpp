/*
 * Keeps a list of rivals sorted by score and deals them out to banners that ask. Loaded scores and
 * those of the pilots are merged in collectScores, which runs again whenever either changes. A
 * restart or the first input rebuilds the list, sets scoreIndex back and broadcasts a reset; each
 * banner answers with a request that ends in bannerNeedsUpdate.
 */
#include "screens/records/FriendBannerController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/records/FriendBanner.h"
#include "services/leaderboards/LeaderboardController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(FriendBannerController) { FIELD(minScore); }

void FriendBannerController::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BootstrapDidCompleteNotification", &FriendBannerController::loadFakeScores);
    server.addObserver(*this, "LeaderboardScoresDidLoadNotification", &FriendBannerController::newScoresDidLoad);
    server.addObserver(*this, "GameShouldRestartNotification", &FriendBannerController::resetScoreBanners);
    // Since then another pilot may have taken the seat.
    server.addObserver(*this, "FirstPlayerInputNotification", &FriendBannerController::resetScoreBanners);
    server.addObserver(*this, "FriendBannerNeedsNewFriendNotification", &FriendBannerController::bannerNeedsUpdate);
}

void FriendBannerController::loadFakeScores() {
    fakeScores.clear();
    const std::string& flying = GameController::instance()->player->currentCharacterBaseID;
    if (const Ref<SpecialCharacterController> specials = findComponent<SpecialCharacterController>())
        for (const auto& pilot : specials->orderedCharacters) {
            const std::string& id = pilot->characterID;
            if (pilot->fakeScore > 0 && id != flying && !pilot->isSecret())  // a banner is not to give a secret away
                fakeScores.push_back({LocalizationController::stringForKey(id), pilot->fakeScore});
        }
    collectScores(LeaderboardController::instance().loadedScores());
}

void FriendBannerController::newScoresDidLoad(const Value& payload) {
    // A payload of another type gives null here, and the list is then built without leaderboard
    // scores.
    const auto* loaded = payload.as<std::vector<FriendScore>>();
    collectScores(loaded ? *loaded : std::vector<FriendScore>());
}

void FriendBannerController::collectScores(const std::vector<FriendScore>& loaded) {
    allScores.clear();
    // With the default minimum of 100, a score of 100 is dropped and 101 stays. The pilots' scores
    // do not pass this test.
    for (const FriendScore& rival : loaded)
        if (rival.score > minScore) allScores.push_back(rival);
    if (EnvironmentController::boolForKey("show fake character scores"))
        allScores.insert(allScores.end(), fakeScores.begin(), fakeScores.end());
    // Equal scores keep their order, so a leaderboard rival comes before a pilot with the same
    // score.
    std::ranges::stable_sort(allScores, {}, &FriendScore::score);
}

void FriendBannerController::resetScoreBanners() {
    loadFakeScores();  // the language may be another one now
    // Must come before the broadcast, since the banners ask for their rivals in answer to it and
    // would be served from the old place.
    scoreIndex = 0;
    object().broadcast("resetFriendBanner");
}

void FriendBannerController::bannerNeedsUpdate(const Value& payload) {
    // Each takes four seconds: without this they would fall ever farther behind a good flight.
    while (scoreIndex > 0 && scoreIndex < allScores.size() &&
           allScores[scoreIndex].score <= EconomyController::playerScore())
        ++scoreIndex;
    // When the list is used up, the banner gets no answer and stays parked until a reset.
    if (scoreIndex >= allScores.size()) return;
    const FriendScore& rival = allScores[scoreIndex++];
    payload.as<FriendBanner>()->resetWithFriend(rival.name, rival.score);
}

}  // namespace game
