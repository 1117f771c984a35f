#pragma once
#include <string>
#include <unordered_map>
#include <unordered_set>
#include <vector>

#include "foundation/OnlyOne.h"
#include "foundation/pools/ActorObjectPool.h"

namespace engine {
class AudioClip;
class Material;
class Renderer;
}  // namespace engine

namespace game {

class ListOfBlueprints;

/// Knows every blueprint of the game by name, without regard to letter case, and gives out pooled copies of them.
class ObjectFactory : public Component {
public:
    Ref<ListOfBlueprints> objectList;
    Ref<SceneObject> objectHome;  // where idle objects wait

    // --- Blueprints that others take from here
    Ref<SceneObject> defaultNullEnemy;
    Ref<SceneObject> defaultExplosionTemplate;
    Ref<SceneObject> defaultHealingEffectTemplate;
    Ref<AudioClip> defaultExplosionSound;
    Ref<SceneObject> defaultShadowQuad;
    Ref<SceneObject> brivaneCritter;  // what an enemy becomes when it is polymorphed
    Ref<SceneObject> targetRetical;
    Ref<Material> goldModeReplacedMaterial;  // replaced in gold mode, with all whose names begin with its name
    Ref<Material> goldModeMaterial;

    // --- Filled in before `main` begins, by the parts of the game above that know
    static inline Ref<SceneObject> (*newGoldPiggyHead)() = nullptr;
    static inline bool (*playerIsActive)() = nullptr;

    static Ref<ObjectFactory> instance() { return onlyOne<ObjectFactory>(); }

    void bootstrap();
    /// A name that is found nowhere is looked up again only if its absence was reported.
    Ref<SceneObject> blueprintWithName(const std::string& name, bool errorIfNotFound);
    Ref<SceneObject> pooledObject(const std::string& blueprintName);
    Ref<SceneObject> pooledObject(const Ref<SceneObject>& blueprint) {
        return objectPool.nextObjectThatMatches(blueprint);
    }
    Ref<SceneObject> pooledObjectWithDefault(const std::string& blueprintName,
                                             const Ref<SceneObject>& defaultBlueprint);
    void returnPooledObject(const Ref<SceneObject>& object);
    void returnPooledObjects(const std::vector<Ref<SceneObject>>& objects) { objectPool.returnObjects(objects); }
    /// An object that no pool knows, named exactly like its blueprint.
    Ref<SceneObject> createObject(const std::string& blueprintName, const Vector3& position, const Quaternion& rotation,
                                  const Ref<SceneObject>& parent);
    /// Puts the thing in the place of its template, which goes.
    Ref<SceneObject> fillTemplate(SceneObject& place, const std::string& blueprintKey);
    void cleanUp();

    void cacheValidationList();
    bool blueprintNameIsValid(const std::string& name) const;
    void dumpRequestMap();

    // --- Gold mode: a run in which some things shine
    void makeObjectGold(const Ref<SceneObject>& object);
    void revertGoldObject(const Ref<SceneObject>& object);
    /// Call it when a renderer's materials were changed while it is gold.
    void maintainGoldRenderer(Renderer& renderer);
    void cleanGoldObjectCollections();
    void listRendererColors(const Renderer& renderer, int frames);

private:
    struct GoldBackup {
        Ref<Renderer> renderer;
        std::vector<Ref<Material>> materials;
    };
    struct GoldObject {
        Ref<SceneObject> object;
        std::vector<GoldBackup> backups;
    };

    bool isReplacedByGold(const Ref<Material>& material) const;
    bool isGold(const Renderer& renderer) const;
    void turnGold(SceneObject& object);
    void turnBack(SceneObject& object);

    std::unordered_map<std::string, Ref<SceneObject>> blueprintMap;
    std::unordered_map<std::string, bool> requestMap;
    std::unordered_set<std::string> validationMap;
    ActorObjectPool objectPool;
    Ref<SceneObject> objectFactoryList;
    std::vector<GoldObject> goldObjectsToRevert;
    std::vector<Ref<Renderer>> activeGoldRenderers;
};

}  // namespace game
