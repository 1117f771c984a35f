#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/input/InputEvent.h"

namespace engine {

/// The input of a run as a text: a line for each thing that happened, with the number of its frame before it.
class InputRecording {
public:
    static std::unique_ptr<InputRecording> write(const std::string& path);
    static std::unique_ptr<InputRecording> read(const std::string& path);

    virtual ~InputRecording() = default;
    /// Keeps the events of the next frame, or puts recorded ones in their place. False when it is over.
    virtual bool frame(std::vector<InputEvent>& events) = 0;
};

}  // namespace engine
