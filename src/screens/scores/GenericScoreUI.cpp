/*
 * Shows a score and animates its changes. Subclasses write the label in updateScoreLabel(); those
 * that go through showScore() get a pulse and a rising difference while the player is active. The
 * rising texts come from a fixed pool of labels that are switched on for their flight and off
 * again at its end.
 */
#include "screens/scores/GenericScoreUI.h"

#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(GenericScoreUI) {
    FIELD(showsHighScore);
    FIELD(scoreLabel);
    FIELD(imageObject);
    FIELD(scale);
    FIELD(timesTwo);
    FIELD(timesTwoColor);
    FIELD(floatyBits);
    FIELD(boingColour);
    FIELD(normalColor);
    FIELD(xFloatCurve);
    FIELD(yFloatCurve);
    FIELD(scaleCurve);
    FIELD(scaleVsScoreCurve);
    MESSAGE(panelWillMoveIn);
}

void GenericScoreUI::start() {
    hideFloaters();
    setupObservers();
    updateScoreLabel({});
}

void GenericScoreUI::panelWillMoveIn() {
    // Taken before the refresh, so that points gained while the panel was away do not rise as one
    // large number.
    lastScore = score();
    hideFloaters();
    updateScoreLabel({});
}

void GenericScoreUI::updateScoreLabel(const Value&) {}

void GenericScoreUI::setupObservers() {
    NotificationServer::instance().addObserver(*this, "BounceUIScore", &GenericScoreUI::bounceTheText);
}

void GenericScoreUI::showScore(const std::string& text, const Color& pulseColor) {
    scoreLabel->text = text;
    // Moves on even when the player is not active, so such a change is not made up for later. From
    // 40 to 50 in a run, "+10" rises.
    const int before = std::exchange(lastScore, score());
    const Ref<GameController> game = GameController::instance();
    if (!game || !game->playerIsActive) return;
    boingText(1.2f, pulseColor);
    if (lastScore > before) popFloater(lastScore - before);
}

void GenericScoreUI::showLabel(bool shown) {
    scoreLabel->object().setActive(shown);
    if (imageObject) imageObject->setActive(shown);
}

// --- Texts that rise

void GenericScoreUI::hideFloaters() {
    for (const Ref<Label>& each : floatyBits) each->object().setActive(false);
}

Ref<Label> GenericScoreUI::nextFloaty() const {
    for (const Ref<Label>& each : floatyBits)
        if (!each->object().activeSelf()) return each;
    // When all are in the air the first is taken over. front() needs a filled list, which rise()
    // checks beforehand.
    return floatyBits.front();
}

void GenericScoreUI::popFloater(int score) {
    const float size = scaleVsScoreCurve(float(score));
    // timesTwo doubles the written number only: a score of 10 reads "+20" but is sized by the
    // curve's value at 10.
    rise("+" + std::to_string(timesTwo ? score * 2 : score), timesTwo ? timesTwoColor : normalColor,
         [this, size](float part) { return scaleCurve(part) * size; });
}

void GenericScoreUI::rise(const std::string& text, const Color& color, std::function<float(float)> size) {
    if (floatyBits.empty()) return;
    const Ref<Label> label = nextFloaty();
    label->text = text;
    label->color = color;
    label->object().setActive(true);
    AnimationHelper::lerpMe(
        this, 0.5f,
        [this, label, size = std::move(size)](float part) {
            SceneObject& place = label->object();
            // The curves give x and y; z is kept as it was.
            place.setLocalPosition({xFloatCurve(part), yFloatCurve(part), place.localPosition().z});
            const float scale = size(part);
            place.setLocalScale({scale, scale, scale});
        },
        [label] { label->object().setActive(false); });
}

// --- Pulse

void GenericScoreUI::boingText(float scaleFactor, const Color& color) {
    pulse_.play(*this, scoreLabel, scale, scaleFactor, color, normalColor);
}

void GenericScoreUI::bounceTheText() {
    if (!object().isActive()) return;
    // Eight pulses, starting from 0 to 1.75 seconds from now.
    for (int i = 0; i < 8; ++i)
        AnimationHelper::playAfterDelay(this, 0.25f * float(i), [this] { boingText(1.15f, boingColour); });
}

}  // namespace game
