#pragma once
#include <map>
#include <string>
#include <vector>

#include "enemies/bosses/BossSequenceAction.h"
#include "engine/draw/models/Material.h"
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/MeshRenderer.h"

namespace game {

class ListOfBlueprints;

/// Walks blueprints and objects once: gives renderers and bosses the cheaper models that a tool has put into its maps,
/// and writes the keys of all texts that it meets to "langauageKeys.txt", beside the content folder. Our renderers have
/// neither shadows nor probes for it to switch off.
class ParticleRenderOptimiser : public Component {
public:
    std::vector<Ref<Mesh>> testForMesh;  // particles that show one of these get the next
    Ref<Mesh> replacmentMesh;
    Ref<ListOfBlueprints> list;
    std::vector<Ref<SceneObject>> processTransforms;
    bool useList = false;
    bool runOnProcessTransforms = false;
    std::vector<Ref<SceneObject>> extraCheckList;  // always walked
    bool logNow = false;

    // By the exact name of the mesh.
    std::map<std::string, Ref<Material>> meshToMaterial;
    std::map<std::string, Ref<Mesh>> meshToOptimisedMesh;
    std::map<std::string, Ref<SceneObject>> modelToOptimisedBlueprint;

    /// Only what is below each object is looked at. It uses up the maps and the extra list.
    void RunCheck();
    static std::string MakeCorrectFileName(std::string_view text);

private:
    void CheckChildren(const SceneObject& parent);
    void OptimiseParticleRenderer(const SceneObject& each) const;
    void OptimiseMeshRenderer(const SceneObject& each) const;
    void swapMesh(MeshRenderer& renderer) const;
    void processBossSequenceAction(std::vector<BossSequenceAction>& actions) const;
    void SearchForLanguageKeys(const SceneObject& each);
    void writeLanguageKeys();
    void trace(std::string_view text) const;

    std::vector<std::string> languageKeys;
};

}  // namespace game
