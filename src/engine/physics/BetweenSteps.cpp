#include "engine/physics/BetweenSteps.h"

#include <utility>

#include "engine/core/PartOfStep.h"

namespace engine {

BodySteps::BodySteps(SceneObject& body, std::uint32_t& knownMoves) : body_(body), knownMoves_(knownMoves) {
    BetweenSteps::bodies_.push_back(this);
}

BodySteps::~BodySteps() { std::erase(BetweenSteps::bodies_, this); }

/// The body's world must not take it for a move that the game has made.
void BodySteps::put(const Place& place) {
    const bool isKnown = knownMoves_ == body_.moves();
    body_.setLocalPosition(place.position);
    body_.setLocalRotation(place.rotation);
    if (isKnown) knownMoves_ = body_.moves();
}

BetweenSteps::BetweenSteps() {
    for (BodySteps* each : bodies_) {
        const BodySteps::Place &from = each->before_, &to = each->last_;
        each->isShown_ = from != to && each->place() == to;  // else it rests, or the game has put it elsewhere
        if (each->isShown_)
            each->put({lerp(from.position, to.position, partOfStep), slerp(from.rotation, to.rotation, partOfStep)});
    }
}

BetweenSteps::~BetweenSteps() {
    for (BodySteps* each : bodies_)
        if (std::exchange(each->isShown_, false)) each->put(each->last_);
}

}  // namespace engine
