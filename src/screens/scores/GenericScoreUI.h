#pragma once
#include <string>
#include <vector>

#include "ui/motion/LabelPulse.h"

namespace game {

/// Base of the labels that show a score. When it grows the label pulses, and "+10" rises from it.
class GenericScoreUI : public Component {
public:
    bool showsHighScore = false;  // the best one
    Ref<Label> scoreLabel;
    Ref<SceneObject> imageObject;  // beside the label, shown and hidden with it
    float scale = 0.8f;            // of the label at rest
    bool timesTwo = false;
    Color timesTwoColor = Color::red;
    int lastScore = 0;
    std::vector<Ref<Label>> floatyBits;  // the texts that rise, used again and again
    Color boingColour = Color::white, normalColor = Color::white;
    Curve xFloatCurve, yFloatCurve;  // the way of such a text
    Curve scaleCurve = Curve::constant(1), scaleVsScoreCurve = Curve::constant(1);

    void start() override;
    void panelWillMoveIn();
    virtual void updateScoreLabel(const Value& note);
    virtual void setupObservers();

    void popFloater(int score);
    void boingText(float scaleFactor, const Color& color);

protected:
    /// What the label shows now.
    virtual int score() const { return 0; }
    /// Writes it; during a run the player sees how much has come in.
    void showScore(const std::string& text, const Color& pulseColor);
    void rise(const std::string& text, const Color& color, std::function<float(float)> size);
    void showLabel(bool shown);

private:
    void bounceTheText();
    void hideFloaters();
    Ref<Label> nextFloaty() const;

    LabelPulse pulse_;
};

}  // namespace game
