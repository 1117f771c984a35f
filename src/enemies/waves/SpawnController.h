#pragma once
#include <string>
#include <unordered_map>

#include "engine/core/Component.h"

namespace game {

class EnemySpawnPoint;

/// Knows all spawn points by name, and stretches their paths to the screen.
class SpawnController : public Component {
public:
    float referenceWidth = 10, referenceHeight = 19.2f;  // of the play area that the paths were made for
    bool adjustWidthAutomatically = false;
    Ref<SceneObject> leftRef, rightRef, bottomLeftRef;  // corners of the play area
    Ref<SceneObject> spawnParent;                       // its children are the spawn points

    void bootstrap();
    Ref<SceneObject> spawnPointWithName(const std::string& name) const;
    bool spawnPointIsSpline(const SceneObject& spawnPoint) const;

    std::unordered_map<std::string, Ref<EnemySpawnPoint>> spawnMap;  // by name in lower case

private:
    void cameraPositionWasChanged();
    Routine generateSplines();

    std::vector<Ref<SceneObject>> allSpawns;
    RoutineHandle generating_;
};

}  // namespace game
