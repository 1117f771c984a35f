/*
 * Registers the import settings by name and picks materials for models, with one test of name
 * pieces that the questions in the header share.
 */
#include "devtools/checks/ImportVariables.h"

#include <algorithm>

#include "engine/core/Text.h"

namespace Tessera {

COMPONENT(ImportVariables) {
    FIELD(optimisedMeshReadWrite);
    FIELD(makeBlueprint);
    FIELD(makeVoxelAsset);
    FIELD(optimizeMesh);
    FIELD(addCollider);
    FIELD(modelImporterMeshCompression);
    FIELD(importMaterials);
    FIELD(importAnimation);
    FIELD(importBlendShapes);
    FIELD(animationType);
    FIELD(shadowCastingMode);
    FIELD(receiveShadows);
    FIELD(lightProbeUsage);
    FIELD(reflectionProbeUsage);
    FIELD(motionVectorGenerationMode);
    FIELD(materialModelList);
    FIELD(standardMaterial);
    FIELD(excludeFromProcess);
    FIELD(removeDOWN);
    FIELD(removeUP);
    FIELD(removeBACK);
    FIELD(removeFRONT);
    FIELD(removeLEFT);
    FIELD(removeRIGHT);
}

RECORD(ImportMaterialGroup) {
    FIELD(material);
    FIELD(modelName);
}

Ref<Material> ImportVariables::GetMaterial(std::string_view model) const {
    // The first fit wins: with "rock" before "rock_moss", the model "Rock_Moss_01" gets the
    // material of "rock".
    for (const ImportMaterialGroup& group : materialModelList)
        if (anyFits({group.modelName}, model)) return group.material;
    return standardMaterial;
}

// Both sides are lowered before the search. An empty list fits no name, but an empty piece is
// found in every name.
bool ImportVariables::anyFits(const Pieces& pieces, std::string_view model) {
    const std::string name = lowered(model);
    return std::ranges::any_of(pieces,
                               [&](const std::string& piece) { return name.find(lowered(piece)) != name.npos; });
}

}  // namespace Tessera
