/*
 * Brings a pooled creature to life with a randomly picked set of meshes, a sound and a change of
 * size, then lets its mover carry it. OnExitPool() does this setup anew for each life, and
 * update() only passes the frame on to the mover found there.
 */
#include "enemies/variants/Critter.h"

#include "enemies/movers/Movement.h"
#include "engine/core/Random.h"
#include "engine/draw/models/Mesh.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/AnimationHelper.h"
#include "player/SecondaryMovement.h"
#include "world/sound/SoundController.h"

namespace game {

RECORD(CritterSet) { FIELD(frame); }

COMPONENT(Critter) {
    BASE(ActorThatPools);
    FIELD(scaleTransform);
    FIELD(scaleCurve);
    FIELD(scaleTime);
    FIELD(randomTweakage);
    FIELD(myFrames);
    FIELD(critterSets);
}

void Critter::OnExitPool(ActorObjectPool&) {
    AssignCritterMesh();
    mover = object().component<Movement>();
    secondaryMover = object().componentBelow<SecondaryMovement>();
    Scale(scaleTime);
    SoundController::playSoundEvent(SoundEventType::critterMorph);
    if (mover) mover->restart();
    // Once is enough: a hop that is begun anew in every frame never leaves the ground.
    if (secondaryMover) secondaryMover->startMovement();
}

void Critter::update() {
    if (mover) mover->updatePosition();
}

void Critter::AssignCritterMesh() {
    if (critterSets.empty()) return;
    const CritterSet& set = critterSets[std::size_t(Random::range(0, int(critterSets.size())))];
    // The shorter list sets the limit: with fewer meshes than renderers, the remaining renderers
    // keep the mesh they had.
    for (std::size_t i = 0; i < myFrames.size() && i < set.frame.size(); ++i) myFrames[i]->mesh = set.frame[i];
}

void Critter::Scale(float seconds) {
    scaleTransform->setLocalScale(Vector3::one);
    // The curve is a factor for all three axes, so a value of 0.5 means half size.
    AnimationHelper::lerpMe(this, seconds,
                            [this](float part) { scaleTransform->setLocalScale(Vector3::one * scaleCurve(part)); });
}

}  // namespace game
