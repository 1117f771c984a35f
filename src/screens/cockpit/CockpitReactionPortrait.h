#pragma once
#include <string>
#include <vector>

#include "foundation/SingletonNode.h"

namespace engine {
class Image;
class Texture;
}  // namespace engine

namespace game {

class EnemyController;

/// The pilot's face in the cockpit: startled by what is dangerous, and with a bubble that says what is on his mind.
class CockpitReactionPortrait : public SingletonNode<CockpitReactionPortrait> {
public:
    Ref<Image> neutralImage, alertImage;
    Ref<SceneObject> bluePowerUp, orangePowerUp, exclamation, happyFace, explosion, boss, achievement, trophy;
    float bubbleIconDuration = 2, minAlertSwitchInterval = 0.6f;  // seconds
    std::vector<Ref<Texture>> sprites;  // PILOT_reaction_neutral and PILOT_reaction_alert; without any, all portraits
    std::vector<std::string> matchTags1{"rare", "hard"};  // an enemy with all of these startles him

    void created() override;
    void update() override;

    void HostileApproach();
    /// After it was hidden.
    void refresh();

    bool hostileNear = false;

private:
    void Reset();
    void showPilot();
    void CheckState();
    void setAlert(bool isAlert);
    void EnemySpawn(const Ref<EnemyController>& enemy);
    void EnemyLeave(const Ref<EnemyController>& enemy);
    void ShowIcon(const Ref<SceneObject>& icon);

    std::vector<Ref<EnemyController>> alertingEnemies;
    RoutineHandle hideIconRoutine;
};

}  // namespace game
