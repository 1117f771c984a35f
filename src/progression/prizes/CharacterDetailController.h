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

private:
    void pop();
};

}  // namespace game
