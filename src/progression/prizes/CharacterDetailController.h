#pragma once
#include "progression/prizes/PilotStage.h"

namespace game {

ENUM(CharacterDetailBackOptions, carousel, unlockDisplay, none);

/// The page of one pilot.
class CharacterDetailController : public PilotStage {
public:
    CharacterDetailBackOptions goBackContext = CharacterDetailBackOptions::none;

    void show(const std::string& pilotId);
    void goBackWasPressed();
    /// Puts the pilot into his plane, above his landscape.
    void showOutfit();
    /// In this part of the screen, in fractions.
    void standIn(const Rect& part);

private:
    void place(SceneObject& model, const Vector3& position, float scale) const;
    void pop();

    Ref<SceneObject> plane_, landscape_;
};

}  // namespace game
