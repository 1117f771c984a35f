/*
 * Declares the single register of enemy types and living enemies. List and map share each type's
 * record, so a flip-book attached through infoForEnemy is seen through both. The living enemies
 * are changed only by the private notification handlers; other code gets them read-only.
 */
#pragma once
#include <memory>
#include <unordered_map>

#include "enemies/EnemyInfo.h"
#include "foundation/OnlyOne.h"
#include "gameflow/playlist/DifficultyCountType.h"

namespace game {

class Command;
class EnemyController;

/// Knows all types of enemies, and all enemies that are alive.
class EnemyInfoController : public Component {
public:
    // Chooses which progress count the curve below is read at; the boss pair works the same way.
    DifficultyCountType healthScaleCountType = DifficultyCountType::questCount;
    Curve countVsHealthScale = Curve::constant(1);
    DifficultyCountType healthBossScaleCountType = DifficultyCountType::questCount;
    Curve countVsBossHealthScale = Curve::constant(1);
    // Serves both curves of the next line, so half and low health move with the same count.
    DifficultyCountType bossHealthCountType = DifficultyCountType::questCount;
    Curve countVsBossHalfHealth = Curve::constant(0.5f), countVsBossLowHealth = Curve::constant(0.25f);
    // Used by the knockback overload that takes no speed.
    float knockbackPropigationSpeed = 15;  // units a second
    std::string poolableTargetKey;

    static Ref<EnemyInfoController> instance() { return onlyOne<EnemyInfoController>(); }

    // Call it before the config commands run: it empties the type list and registers their
    // handlers.
    void bootstrap();
    void addEnemy(std::shared_ptr<EnemyInfo> info);
    /// Null for an unknown id.
    std::shared_ptr<EnemyInfo> infoForEnemy(const std::string& id) const;
    const std::vector<std::string>& allEnemyIDs() const { return allEnemyIDs_; }
    std::vector<std::string> allEnemyIDsThatMatchTags(const std::vector<std::string>& tags);

    /// In the order of their coming.
    const std::vector<Ref<EnemyController>>& currentlyActiveEnemies() const { return currentlyActiveEnemies_; }
    int activeEnemyCount() const { return int(currentlyActiveEnemies_.size()); }
    float activeHealthOnScreen() const;
    std::vector<Ref<EnemyController>> enemiesWithinRange(const Vector3& point, float range) const;
    void knockbackAllActiveEnemies(const Vector3& point, float power, float damage);
    void knockbackAllActiveEnemies(const Vector3& point, float power, float speed, float damage);
    void killAllActiveEnemies();

    float globalHealthScale();
    float globalBossHealthScale();
    float bossHalfHealth();
    float bossLowHealth();

    void activateTargetingSequence();
    void endTargetingSequence();
    void targetNewEnemy();
    void updateStatusConsole();

    int totalEnemyKilledCount = 0;  // since the last restart

private:
    void enemyConfig(Command& command);
    void animationConfig(Command& command);
    void enemyWasKilled(const Ref<EnemyController>& enemy);
    void enemyWasRemoved(const Ref<EnemyController>& enemy);
    void enemyWasAdded(const Ref<EnemyController>& enemy);
    void gameShouldRestart();

    // Searched from front to back, so tag matches come out in order of configuration.
    std::vector<std::shared_ptr<EnemyInfo>> enemyList;
    std::vector<std::string> allEnemyIDs_;
    std::unordered_map<std::string, std::shared_ptr<EnemyInfo>> enemyMap;
    // Notifications erase from it at once, so loop over a copy when the loop can hurt or cull
    // enemies.
    std::vector<Ref<EnemyController>> currentlyActiveEnemies_;
};

}  // namespace game
