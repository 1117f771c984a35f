#pragma once
#include <string>

#include "engine/core/Component.h"
#include "ui/input/InputType.h"

namespace game {

class LocalizedUIText;

ENUM(Lesson, none, fly, rest, present);

/// A hint of the first flight. It leaves when the player has done what it says.
class LessonHint : public Component {
public:
    Lesson lesson = Lesson::none;
    float wayToFly = 5;      // units
    float leastTime = 1.5f;  // seconds in which it can be read
    Ref<LocalizedUIText> words;
    std::string keyForController;  // of the text for those who fly with one; empty for the same text

    void created() override;
    void start() override;
    void update() override;
    void panelWillMoveIn();

private:
    bool isLearnt() const;
    void presentWasCaught() { hasPresent_ = true; }
    void speakOf(InputType device);

    std::string usualKey_;
    float shownFor_ = 0, flown_ = 0;
    bool hasPresent_ = false;
};

}  // namespace game
