/*
 * Walks trees of objects and swaps meshes, materials and boss models for those in three maps,
 * looked up by name. RunCheck() drives it: the maps must be filled before, and are empty
 * afterwards. On the way down CheckChildren() gives each object to the particle, renderer and text
 * steps in turn. The text keys gather in a member until the end of the run, when they are sorted
 * and written to a file.
 */
#include "devtools/checks/ParticleRenderOptimiser.h"

#include <algorithm>

#include "enemies/bosses/EnemyBossController.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/pools/ListOfBlueprints.h"
#include "ui/language/LocalizedUIText.h"

namespace game {

COMPONENT(ParticleRenderOptimiser) {
    FIELD(testForMesh);
    FIELD(replacmentMesh);
    FIELD(list);
    FIELD(processTransforms);
    FIELD(useList);
    FIELD(runOnProcessTransforms);
    FIELD(extraCheckList);
    FIELD(logNow);
}

void ParticleRenderOptimiser::RunCheck() {
    const auto walk = [this](const std::vector<Ref<SceneObject>>& objects) {
        for (const Ref<SceneObject>& each : objects)
            if (each) CheckChildren(*each);
    };
    // The list must be set if useList is, as it is used without a check.
    if (useList) walk(list->blueprints);
    if (runOnProcessTransforms) walk(processTransforms);
    ZDebug::LogBlue("Also checking this many extra ", extraCheckList.size());
    // The exchange empties the member and walks the old contents, so a second run doesn't repeat
    // them.
    walk(std::exchange(extraCheckList, {}));
    meshToMaterial.clear();
    meshToOptimisedMesh.clear();
    modelToOptimisedBlueprint.clear();
    writeLanguageKeys();
}

// Goes depth first and handles the children, not the parent itself, so the objects at the top of a
// walk are left as they are.
void ParticleRenderOptimiser::CheckChildren(const SceneObject& parent) {
    for (const SceneObject* child : parent.children()) {
        OptimiseParticleRenderer(*child);
        OptimiseMeshRenderer(*child);
        SearchForLanguageKeys(*child);
        CheckChildren(*child);
    }
}

void ParticleRenderOptimiser::OptimiseParticleRenderer(const SceneObject& each) const {
    const Ref<ParticleSystem> particles = each.component<ParticleSystem>();
    if (!particles || !particles->mesh) return;
    for (const Ref<Mesh>& listed : testForMesh) {
        if (particles->mesh == listed) particles->mesh = replacmentMesh;
        // The swap above leaves a null mesh if no replacement is set, so the mesh is tested again
        // before its name is read.
        if (particles->mesh && lowered(particles->mesh->name).ends_with("_optimised"))
            ZDebug::Log("This mesh ", particles->mesh->name, " on ", each.name, " must be replaced");
    }
}

void ParticleRenderOptimiser::OptimiseMeshRenderer(const SceneObject& each) const {
    trace(each.name);
    const Ref<MeshRenderer> renderer = each.component<MeshRenderer>();
    if (!renderer) return;
    if (renderer->mesh)
        swapMesh(*renderer);
    else
        ZDebug::LogWarning(each.name, " is missing a shared mesh");
    // Reached only with a renderer on the same object; a boss without one keeps its models.
    if (const Ref<EnemyBossController> boss = each.component<EnemyBossController>())
        for (auto* actions : {&boss->startUpActions, &boss->fullHealthActions, &boss->fullToHalfActions,
                              &boss->halfHealthActions, &boss->halfToTenActions, &boss->tenPercentHealthActions})
            processBossSequenceAction(*actions);
}

// The maps are asked for the name of the cheaper mesh, not of the present one: "Rock Wall" is
// looked up as "rock_wall_optimised". Material and mesh are found independently, and what has no
// entry stays.
void ParticleRenderOptimiser::swapMesh(MeshRenderer& renderer) const {
    std::string name = renderer.mesh->name;
    trace(name);
    // The new name is assigned within the call, so this line is needed even when logging is off.
    if (lowered(name).find("_optimised") == name.npos) trace(name = MakeCorrectFileName(name) + "_optimised");
    if (meshToMaterial.contains(name)) {
        renderer.setMaterial(meshToMaterial.at(name));
        trace("materialToUse != null");
    }
    ZDebug::LogWarning(renderer.object().name, " is not using optimised mesh");
    if (meshToOptimisedMesh.contains(name))
        renderer.mesh = meshToOptimisedMesh.at(name);
    else
        ZDebug::LogWarning("Could not find ", name);
}

// Changes the boss's own lists in place. Null models and names without an entry are passed over.
void ParticleRenderOptimiser::processBossSequenceAction(std::vector<BossSequenceAction>& actions) const {
    for (BossSequenceAction& action : actions)
        for (Ref<SceneObject>& model : action.models)
            if (model && modelToOptimisedBlueprint.contains(model->name))
                model = modelToOptimisedBlueprint.at(model->name);
}

// Adds a key only if it isn't there yet, so a text used by many objects gives one line in the
// file.
void ParticleRenderOptimiser::SearchForLanguageKeys(const SceneObject& each) {
    const Ref<LocalizedUIText> text = each.component<LocalizedUIText>();
    if (text && std::ranges::find(languageKeys, text->key) == languageKeys.end()) languageKeys.push_back(text->key);
}

void ParticleRenderOptimiser::writeLanguageKeys() {
    std::ranges::sort(languageKeys, [](const auto& one, const auto& other) { return compareTexts(one, other) < 0; });
    std::string lines;
    // Emptying the member here lets the next run begin with no keys.
    for (const std::string& key : std::exchange(languageKeys, {})) lines += key + "\n";
    const std::string file = Assets::current().folder() + "/../langauageKeys.txt";
    files::write(file, lines);
    log::info("The keys of the texts stand in " + file);
}

// Each UTF-16 unit other than a-z and 0-9 becomes one underscore, and none are merged: "Rock-01
// (B)" gives "rock_01__b_". A sign made of two units gives two.
std::string ParticleRenderOptimiser::MakeCorrectFileName(std::string_view text) {
    std::string name;
    for (const char16_t sign : toUtf16(lowered(text)))
        name += (sign >= 'a' && sign <= 'z') || (sign >= '0' && sign <= '9') ? char(sign) : '_';
    return name;
}

void ParticleRenderOptimiser::trace(std::string_view text) const {
    if (logNow) ZDebug::LogBlue(text);
}

}  // namespace game
