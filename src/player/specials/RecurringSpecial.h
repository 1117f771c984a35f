#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// Base of what a pilot does now and then during a flight.
class RecurringSpecial : public Component {
public:
    virtual void specialShouldEnd();

protected:
    /// All in seconds; `firstDelay` is also how often it looks whether a flight has begun.
    void begin(float firstDelay, float interval, float randomness);
    virtual void perform() = 0;
    /// For three seconds, or until the special ends.
    void showForAWhile(const std::string& panel);

private:
    Routine repeat(float firstDelay, float interval, float randomness);
    void hidePanel();

    std::string shownPanel_;
    RoutineHandle hiding_;
};

}  // namespace game
