/*
 * Holds the settings for taking in models: plain switches for the caller to read, and lists of
 * name pieces to test a model's name against. The questions about a model go through anyFits(), so
 * an empty list excludes nothing and removes no faces. Materials are found by the same test, group
 * by group, with a standard one to fall back on.
 */
#pragma once
#include <string>
#include <vector>

#include "engine/draw/models/Material.h"

namespace Tessera {

ENUM(ModelImporterMeshCompression, Off, Low, Medium, High);
ENUM(ModelImporterAnimationType, None, Legacy, Generic, Human);
ENUM(MotionVectors, Camera, Object, ForceNoMotion);

// One rule: a model whose name contains modelName gets this material.
struct ImportMaterialGroup {
    Ref<Material> material;
    std::string modelName;
};

/// What a tool that takes in models is to do with them. A piece of a name fits wherever it stands, in any letter case.
class ImportVariables : public Component {
public:
    using Pieces = std::vector<std::string>;

    bool optimisedMeshReadWrite = true, makeBlueprint = true, makeVoxelAsset = true;
    bool optimizeMesh = false, addCollider = false;
    ModelImporterMeshCompression modelImporterMeshCompression = ModelImporterMeshCompression::Off;
    bool importMaterials = true, importAnimation = false, importBlendShapes = false;
    ModelImporterAnimationType animationType = ModelImporterAnimationType::None;
    bool shadowCastingMode = false, receiveShadows = false, lightProbeUsage = false, reflectionProbeUsage = false;
    MotionVectors motionVectorGenerationMode = MotionVectors::ForceNoMotion;
    // Order matters: a group with a short piece hides a later one whose longer piece contains it.
    std::vector<ImportMaterialGroup> materialModelList;
    // The answer of GetMaterial() where no group fits.
    Ref<Material> standardMaterial;
    Pieces excludeFromProcess, removeDOWN, removeUP, removeBACK, removeFRONT, removeLEFT, removeRIGHT;

    /// The material of the first group that fits.
    Ref<Material> GetMaterial(std::string_view model) const;
    // The list names the exceptions, hence the negation: with "door" in it, "Big_Door" is not
    // processed.
    bool processMesh(std::string_view model) const { return !anyFits(excludeFromProcess, model); }
    // The six lists are tested apart, so one name can lose its faces on several sides.
    bool removeDOWNFaces(std::string_view model) const { return anyFits(removeDOWN, model); }
    bool removeUPFaces(std::string_view model) const { return anyFits(removeUP, model); }
    bool removeBACKFaces(std::string_view model) const { return anyFits(removeBACK, model); }
    bool removeFRONTFaces(std::string_view model) const { return anyFits(removeFRONT, model); }
    bool removeLEFTFaces(std::string_view model) const { return anyFits(removeLEFT, model); }
    bool removeRIGHTFaces(std::string_view model) const { return anyFits(removeRIGHT, model); }

private:
    static bool anyFits(const Pieces& pieces, std::string_view model);
};

}  // namespace Tessera
