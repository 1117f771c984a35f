#pragma once
#include <gmock/gmock.h>

#include "Eventually.h"
#include "engine/net/LoopbackServer.h"
#include "foundation/collections/VJJSONParser.h"
#include "ui/WholeGame.h"

namespace game {

/// Lets frames pass until then. A server answers in real time, and frames are much quicker.
template <class Condition>
[[nodiscard]] bool playUntil(TestScene& scene, Condition holds) {
    return eventually([&] { return holds() || (scene.frames(), false); });
}

inline JsonValue jsonOf(const std::string& text) {
    bool isJson = false;
    JsonValue value = VJJSONParser::JsonDecode(text, isJson);
    EXPECT_TRUE(isJson) << text;
    return value;
}

inline std::string bodyOf(const std::string& request) { return request.substr(request.find("\r\n\r\n") + 4); }

/// The address of a server without the slash at its end.
inline std::string hostOf(const LoopbackServer& server) { return server.address(""); }

/// The real game with a network, and with a record of each service.
class OnlineGame : public WholeGame {
protected:
    void connect(Outside& outside) override {
        outside.webRequests.offline = false;
        outside.facts.network = Network::local;
        adverts->keepsLoaded = true;
        counted = &record<RecordedAnalytics>(outside.analytics["zoomly"]);
        games = &record<RecordedGamesService>(outside.gamesService);
        if (beforeTheStart) beforeTheStart();
    }

    void flyFor(int score) {
        takeOff();
        EconomyController::setCurrentScore(score);
        EconomyController::syncTopScore();
        endFlight();
    }
    /// To the screen at the end, with no question on the way.
    void endFlight() {
        game->continuesAvailable = 0;
        game->isPlayerFirstRunOfSession = true;  // no photo of a best score
        crashNow();
        for (int second = 0; second < 30 && !shows("GameOverMenu"); ++second) scene->seconds(1);
        scene->seconds(1);
    }
    void leave() { attend(Attention::elsewhere); }
    void comeBack() { attend(Attention::here); }

    std::function<void()> beforeTheStart;
    RecordedAnalytics* counted = nullptr;
    RecordedGamesService* games = nullptr;

private:
    void attend(Attention attention) {
        Input::feed(AttentionMoved{attention});
        scene->frames();
    }
};

}  // namespace game
