#pragma once
#include <string>
#include <vector>

#include "engine/core/PerRun.h"
#include "foundation/SingletonNode.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

class CockpitMissionDisplay;
class CockpitRadar;
class CockpitSpecialWeapons;
class PlaneRollController;

/// The instruments beside the play area, on screens that are wider than tall. They only show; nothing in the game
/// depends on them.
class Cockpit : public SingletonNode<Cockpit> {
public:
    Ref<SceneObject> view;                   // all that is seen of it; never woken where there is no cockpit
    std::vector<Ref<SceneObject>> shutters;  // cover the instruments between flights
    Ref<Label> killCountText, flightTimeText, bossKillCountText, pilotNameText, sessionCoinsText, highScoreText;
    Ref<Image> questProgressThermometer;
    Ref<SceneObject> onFireIndicator, onFireMinPosition, onFireMaxPosition;  // a needle that rises in a hot fight
    float onFireMovementScale = 10, onFireMovementDamping = 3;
    Ref<SceneObject> bankIndicator;
    std::vector<Ref<SceneObject>> intensityIndicators;  // one for each difficulty, the easiest first
    Ref<CockpitRadar> radar;
    Ref<CockpitSpecialWeapons> specialWeapons;
    Ref<CockpitMissionDisplay> missionDisplay;

    /// While the window is wide. The player's choice counts from the next start on.
    static inline PerRun<bool> visible;

    void created() override;
    void update() override;
    void bootstrap();

private:
    bool fitsWindow() const;
    void comeOrGo();
    void languageDidChange();
    void Reset(bool inGame);
    void runBegins() { Reset(true); }
    void runIsOver() { Reset(false); }
    void killEnemy();
    void killBoss();
    void collectCoin();
    void updatePilotName(const std::string& pilotId);
    void updateHighScore();
    void updateQuestBar();
    void countTime();
    void moveNeedle();

    bool isChosen_ = false;
    std::string pilotId_;
    int killCount = 0, bossKillCount = 0, sessionCoinsCount = 0, elapsedSeconds = 0;
    float elapsedGameTime = 0;
    float targetOnFirePos = 0;  // 0 to 1
    Ref<PlaneRollController> rollController;
};

}  // namespace game
