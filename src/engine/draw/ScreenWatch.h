#pragma once
#include <functional>
#include <utility>

#include "engine/core/World.h"
#include "engine/draw/Screen.h"

namespace engine {

/// Notices at the start of a frame that the screen has another size, whoever changed it.
class ScreenWatch : public System {
public:
    std::function<void()> sizeChanged;

    void frameBegins() override {
        if (std::exchange(size_, Screen::size()) != Screen::size() && sizeChanged) sizeChanged();
    }

private:
    Vector2 size_ = Screen::size();
};

}  // namespace engine
