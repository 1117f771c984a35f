/*
 * Resolves blueprint names to scene objects, hands out copies of them, and swaps materials for
 * gold ones and back. bootstrap() gives the pool its container and fills the maps, so it has to
 * run before names are asked for. The methods that take a blueprint name to make an object go
 * through blueprintWithName(), which adds to the maps what it had to load. Gold changes wait for
 * the next frame; turnGold() and turnBack() then work on two shared collections, one holding the
 * original materials, the other the renderers that are gold now.
 */
#include "foundation/pools/ObjectFactory.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/draw/models/Renderer.h"
#include "foundation/AnimationHelper.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ListOfBlueprints.h"

namespace game {

COMPONENT(ObjectFactory) {
    FIELD(objectList);
    FIELD(objectHome);
    FIELD(defaultNullEnemy);
    FIELD(defaultExplosionTemplate);
    FIELD(defaultHealingEffectTemplate);
    FIELD(defaultExplosionSound);
    FIELD(defaultShadowQuad);
    FIELD(brivaneCritter);
    FIELD(targetRetical);
    FIELD(goldModeReplacedMaterial);
    FIELD(goldModeMaterial);
    MESSAGE(bootstrap);
}

void ObjectFactory::bootstrap() {
    objectPool.containerParent = objectHome;
    objectHome->setActive(true);
    objectFactoryList = instantiate(objectList->object());
    std::string previous = "none";
    for (const Ref<SceneObject>& blueprint : objectFactoryList->component<ListOfBlueprints>()->blueprints) {
        if (!blueprint) {
            ZDebug::LogWarning("NULL BLUEPRINT IN OBJECT FACTORY! (right after '", previous, "')");
            continue;
        }
        previous = blueprint->name;
        // Keys are in lower case, as every lookup lowers its name too. Of two entries that differ
        // only in case the later one wins.
        blueprintMap[lowered(previous)] = blueprint;
        // False means known but not yet asked for; blueprintWithName() turns it to true and
        // dumpRequestMap() lists what is left.
        requestMap[lowered(previous)] = false;
    }
}

Ref<SceneObject> ObjectFactory::blueprintWithName(const std::string& name, bool errorIfNotFound) {
    const std::string key = lowered(name);
    if (const auto known = blueprintMap.find(key); known != blueprintMap.end()) {
        requestMap[key] = true;
        return known->second;
    }
    const std::string path = "objectfactory/preflighed_asset_" + name;
    Ref<SceneObject> found = Assets::current().blueprint(path);
    // For such a name the function pointer decides, whatever the path gave, so newGoldPiggyHead
    // must be set before one is requested.
    if (name.find("piggy_gold") != name.npos) found = newGoldPiggyHead();
    if (!found && errorIfNotFound) {
        ZDebug::LogError("Cannot find blueprint with name: ", name, " at ", path, " returning null");
        return {};
    }
    ZDebug::LogOrange("RESOURCE LOADED : ", path);
    requestMap[key] = true;
    // Without errorIfNotFound an empty result is stored too, and the next call returns it straight
    // from the map.
    return blueprintMap[key] = found;
}

Ref<SceneObject> ObjectFactory::pooledObject(const std::string& blueprintName) {
    const Ref<SceneObject> blueprint = blueprintWithName(blueprintName, true);
    // An empty blueprint takes this way even outside play, so the copy below always has something
    // to copy.
    if (World::current().isPlaying || !blueprint) return pooledObject(blueprint);
    SceneObject& copy = instantiate(*blueprint);  // tools keep what they get: no pool sees it again
    copy.name = blueprint->name;
    copy.setActive(true);
    return copy;
}

Ref<SceneObject> ObjectFactory::pooledObjectWithDefault(const std::string& blueprintName,
                                                        const Ref<SceneObject>& defaultBlueprint) {
    // An unknown name is still logged as an error before the default steps in.
    const Ref<SceneObject> blueprint = blueprintWithName(blueprintName, true);
    return pooledObject(blueprint ? blueprint : defaultBlueprint);
}

void ObjectFactory::returnPooledObject(const Ref<SceneObject>& object) {
    // Mirrors pooledObject() by name: outside play the copy came from no pool, so it is destroyed
    // instead of returned.
    if (World::current().isPlaying)
        objectPool.returnObject(object);
    else
        World::current().destroyNow(*object);
}

Ref<SceneObject> ObjectFactory::createObject(const std::string& blueprintName, const Vector3& position,
                                             const Quaternion& rotation, const Ref<SceneObject>& parent) {
    const Ref<SceneObject> blueprint = blueprintWithName(blueprintName, true);
    if (!blueprint) return {};
    SceneObject& made = instantiate(*blueprint, position, rotation, parent);
    made.name = blueprint->name;
    return made;
}

Ref<SceneObject> ObjectFactory::fillTemplate(SceneObject& place, const std::string& blueprintKey) {
    // The place is read before it is destroyed, since the new object takes over its position,
    // rotation and parent.
    const Ref<SceneObject> made = createObject(blueprintKey, place.position(), place.rotation(), place.parent());
    destroy(&place);
    return made;
}

void ObjectFactory::cleanUp() {
    if (World::current().isPlaying)
        destroy(objectFactoryList);
    else if (objectFactoryList)
        World::current().destroyNow(*objectFactoryList);
}

void ObjectFactory::cacheValidationList() {
    // Must run before blueprintNameIsValid(), which answers false for every name until then. Names
    // that blueprintWithName() loaded by path are not included.
    validationMap.clear();
    // Before bootstrap() there is no instantiated list, so the original one is read and names can
    // be checked without a running game.
    const Ref<ListOfBlueprints> list =
        objectFactoryList ? objectFactoryList->component<ListOfBlueprints>() : objectList;
    for (const Ref<SceneObject>& blueprint : list->blueprints)
        if (blueprint) validationMap.insert(lowered(blueprint->name));
}

bool ObjectFactory::blueprintNameIsValid(const std::string& name) const {
    return validationMap.contains(lowered(name));
}

void ObjectFactory::dumpRequestMap() {
    std::vector<std::string> never;
    for (const auto& [name, requested] : requestMap)
        if (!requested) never.push_back(name);
    // The map has no order of its own; sorting makes two dumps comparable.
    std::sort(never.begin(), never.end());
    ZDebug::Log("[OBJECT FACTORY] never requested: {", never.size(), "} ", SystemHelper::listToString(never));
}

// --- Gold mode

bool ObjectFactory::isReplacedByGold(const Ref<Material>& material) const {
    // A prefix test: if the replaced material is called "Hull", then "Hull" and "Hull2" match, but
    // "OldHull" does not.
    return material && goldModeReplacedMaterial && material->name.starts_with(goldModeReplacedMaterial->name);
}

bool ObjectFactory::isGold(const Renderer& renderer) const {
    return std::ranges::any_of(activeGoldRenderers, [&](const Ref<Renderer>& each) { return each == &renderer; });
}

void ObjectFactory::makeObjectGold(const Ref<SceneObject>& object) {
    AnimationHelper::playOnNextFrame(this, [this, object] {
        // Tested only when the frame has come, because by then the object may be gone or the
        // player no longer active.
        if (object && playerIsActive()) turnGold(*object);
    });
}

void ObjectFactory::turnGold(SceneObject& object) {
    std::vector<GoldBackup> backups;
    for (const Ref<Renderer> renderer : object.componentsBelow<Renderer>(true)) {
        // Works on a copy, so that comparing it with the renderer's own list shows whether
        // anything was replaced. Untouched renderers get no backup and do not count as gold.
        std::vector<Ref<Material>> materials = renderer->materials;
        for (Ref<Material>& material : materials)
            if (isReplacedByGold(material)) material = goldModeMaterial;
        if (materials == renderer->materials) continue;
        // The exchange puts the gold list in place and hands the former one to the backup in one
        // step.
        backups.push_back({renderer, std::exchange(renderer->materials, materials)});
        activeGoldRenderers.push_back(renderer);
    }
    // On an object that is wholly gold already nothing changes, so the earlier record with the
    // true originals stays.
    if (backups.empty()) return;
    std::erase_if(goldObjectsToRevert, [&](const GoldObject& each) { return each.object == &object; });
    goldObjectsToRevert.push_back({object, std::move(backups)});
}

void ObjectFactory::revertGoldObject(const Ref<SceneObject>& object) {
    AnimationHelper::playOnNextFrame(this, [this, object] {
        if (object) turnBack(*object);
    });
}

void ObjectFactory::turnBack(SceneObject& object) {
    const auto record =
        std::ranges::find_if(goldObjectsToRevert, [&](const GoldObject& each) { return each.object == &object; });
    // No record means the object was never turned gold or has been turned back already; a second
    // call does nothing.
    if (record == goldObjectsToRevert.end()) return;
    for (const Ref<Renderer> renderer : object.componentsBelow<Renderer>(true))
        std::erase_if(activeGoldRenderers, [&](const Ref<Renderer>& each) { return each == renderer; });
    // A renderer may have been destroyed while it was gold, hence the test. The record is erased
    // last because this loop still reads it.
    for (const GoldBackup& backup : record->backups)
        if (backup.renderer) backup.renderer->materials = backup.materials;
    goldObjectsToRevert.erase(record);
}

// Leaves the backup alone, so turnBack() still restores the materials from before the object
// turned gold, not those set in the meantime.
void ObjectFactory::maintainGoldRenderer(Renderer& renderer) {
    if (!isGold(renderer)) return;
    for (Ref<Material>& material : renderer.materials)
        if (isReplacedByGold(material)) material = goldModeMaterial;
}

// Forgets objects and renderers that no longer exist; a reference to a destroyed one tests as
// empty.
void ObjectFactory::cleanGoldObjectCollections() {
    std::erase_if(goldObjectsToRevert, [](const GoldObject& each) { return !each.object; });
    std::erase_if(activeGoldRenderers, [](const Ref<Renderer>& each) { return !each; });
}

// The number of frames is only printed; waiting that long is up to the caller.
void ObjectFactory::listRendererColors(const Renderer& renderer, int frames) {
    ZDebug::LogSeaFoam("Materials for ", renderer.object().name, " after ", frames, " frames", &renderer.object());
    for (std::size_t i = 0; i < renderer.materials.size(); ++i)
        ZDebug::LogGreen("New material ", i, ": ", (renderer.materials[i] ? renderer.materials[i]->name : "none"));
}

}  // namespace game
