#pragma once
#include "foundation/SingletonNode.h"

namespace game {

class GameAutoplayer;

/// At an exhibition the autoplayer plays whenever nobody else does, and lets go the moment a visitor touches a control.
class AttractMode : public SingletonNode<AttractMode> {
public:
    Ref<GameAutoplayer> autoPlayer;
    float fitoutScreenWaitTime = 5;  // seconds in the hangar before it starts
    float noInputWaitTime = 10;      // seconds after a visitor's last input

    void bootstrap();
    void update() override;

    /// A visitor has done something.
    static void Stop();
    /// Keeps the autoplayer away for at least so long. Outside the exhibition's edition neither `Stop` does anything.
    static void Stop(float seconds);
    /// The autoplayer plays, or is about to.
    static bool started() { return *started_; }

private:
    void startUp();

    static inline PerRun<bool> started_, bootstrapped;
    static inline PerRun<double> nextStartTime;
};

}  // namespace game
