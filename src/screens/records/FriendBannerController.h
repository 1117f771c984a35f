#pragma once
#include <vector>

#include "engine/core/Component.h"
#include "services/leaderboards/FriendScore.h"

namespace game {

/// Hands the banners below it their rivals, from the lowest score up: those of the store's leaderboard and, with the
/// setting "show fake character scores", the pilots; nobody meets himself.
class FriendBannerController : public Component {
public:
    int minScore = 100;  // a real player must have more

    void start() override;

private:
    void loadFakeScores();
    void newScoresDidLoad(const Value& payload);
    void collectScores(const std::vector<FriendScore>& loaded);
    void resetScoreBanners();
    void bannerNeedsUpdate(const Value& payload);

    std::vector<FriendScore> allScores, fakeScores;
    std::size_t scoreIndex = 0;  // of the next one to hand out
};

}  // namespace game
