#pragma once
#include <functional>
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Image;
class Label;
}  // namespace engine

namespace game {

/// Base of the rows of dots that fill towards a goal, ticking, behind a playhead.
class DotBar : public Component {
public:
    Ref<SceneObject> playhead;
    Ref<Label> currentPointsLabel;
    Color completedColor = Color::white, incompleteColor = Color::black;
    Ref<SceneObject> dotsHolder;                  // its children are the dots, from left to right
    Curve boxMoveTimeCurve = Curve::constant(1);  // seconds of a fill, from 0 to 100 points and more

    void gatherDots();
    /// With playhead and label. A dot is filled once the fill reaches its middle.
    void paintDots(float fraction);
    void movePlayhead(float fraction);

    /// 0 where there is no goal.
    static float fractionOf(int count, int goal) { return goal > 0 ? float(count) / float(goal) : 0; }

protected:
    /// Runs `count`, a member of the bar, up to `end` in the time that the curve gives for `points`.
    void fill(int& count, int end, int goal, int points, std::function<void()> done);
    virtual std::string labelText() const { return {}; }

    bool didStart = false;  // it has moved in before

private:
    void playTick(float fraction);

    std::vector<Ref<Image>> dots;
    Ref<SceneObject> leftDot, rightDot;
    int lastTick = 0;  // in thousandths of the bar
};

}  // namespace game
