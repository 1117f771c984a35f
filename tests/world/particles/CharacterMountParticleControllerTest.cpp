/*
 * Builds a pilot with two particle systems for each row, puts him in the plane or leaves him
 * outside it, and then disables and enables his controller. What plays after that depends on his
 * place: outside the plane both systems start again, in the plane the dazzle stays off, and
 * turnOffInFitout stops his own system there as well.
 */
#include "engine/draw/effects/ParticleSystem.h"
#include "player/ShipScene.h"

namespace game {
namespace {

using CharacterMountParticleControllerTest = ShipScene;

TEST_F(CharacterMountParticleControllerTest, APilotsParticlesBeginAgainWithHimButNotAllInThePlane) {
    const struct {
        const char* name;
        // The first row sets `rests` too, which shows that turnOffInFitout changes nothing while
        // the pilot is outside the plane.
        bool isInPlane, rests, own, dazzle;
    } rows[] = {
        {"on a stage", false, true, true, true},
        {"in the plane", true, false, true, false},
        {"in the plane, resting", true, true, false, false},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        SceneObject& pilot = *scene.build(R"(
object Pilot
    CharacterMountParticleController
        characterParticles Own
        dazzleParticles Dazzle
        turnOffInFitout )" + std::string(row.rests ? "yes" : "no") +
                                          R"(
    object Own
        ParticleSystem
    object Dazzle
        ParticleSystem
)");
        if (row.isInPlane) pilot.setParent(*ship->headMount);
        scene.frames();
        pilot.send("activateSecondaryMovement", false);
        // The controller is the first component written under Pilot, so front() yields it; a
        // component written above it would be toggled instead.
        Component& particles = *pilot.components().front();
        for (const bool enabled : {false, true}) particles.setEnabled(enabled);
        EXPECT_EQ(pilot.find("Own")->component<ParticleSystem>()->isPlaying(), row.own);
        EXPECT_EQ(pilot.find("Dazzle")->component<ParticleSystem>()->isPlaying(), row.dazzle);
    }
}

}  // namespace
}  // namespace game
