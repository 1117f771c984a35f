#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

ENUM(CharacterDetailBackOptions, carousel, unlockDisplay, none);

/// Stands in for the page of a pilot: so far only what the carousel's buttons ask of it.
class CharacterDetailController : public Component {
public:
    std::string currentItemID;
    CharacterDetailBackOptions goBackContext = CharacterDetailBackOptions::none;

    void show(const std::string& pilotId) { currentItemID = pilotId; }
    void goBackWasPressed() {}
    void playButtonWasPressed() {}
};

}  // namespace game
