#pragma once
#include <vector>

#include "engine/core/World.h"

namespace engine {

class Camera;
class Painter;

/// Guide lines for those who make the game, over what the main camera shows. They cost nothing while they are hidden.
class DebugLines : public System {
public:
    static DebugLines& current() { return World::current().get<DebugLines>(); }

    struct Line {
        Vector3 from, to;
        Color color;
        double end;
    };
    bool areShown = false;
    /// Stands for so many seconds of game time, at least one frame.
    void add(const Vector3& from, const Vector3& to, const Color& color, float seconds = 0);

    const std::vector<Line>& lines() const { return lines_; }

    void paint(Painter& painter, const Camera& camera) const;
    void frameEnds() override;

private:
    std::vector<Line> lines_;
};

}  // namespace engine
