/*
 * Lets the text carried by "FloatSomeNumbers" rise in its own colour at constant size. The
 * override replaces the base's observers, so "BounceUIScore" is not registered here.
 */
#include "screens/scores/GenericFloatyScoreUI.h"

#include "foundation/NotificationServer.h"

namespace game {

COMPONENT(GenericFloatyScoreUI) { BASE(GenericScoreUI); }

void GenericFloatyScoreUI::setupObservers() {
    NotificationServer::instance().addObserver(*this, "FloatSomeNumbers", &GenericFloatyScoreUI::setupFloatys);
}

void GenericFloatyScoreUI::popFloater(const std::string& floatingText, const Color& floatingColour) {
    rise(floatingText, floatingColour, [](float) { return 1.0f; });
}

}  // namespace game
