/*
 * Writes the input of a run to a text file, or plays it back from one. Both classes number the
 * frames by counting the calls of frame(), so it has to be called once a frame, also when nothing
 * happened. The writer puts lines out as the run goes; the reader parses the whole file when it is
 * made, so a line it cannot read shows before the first frame.
 */
#include "engine/input/InputRecording.h"

#include <cstdint>
#include <deque>
#include <fstream>
#include <sstream>
#include <stdexcept>

#include "engine/core/Log.h"

namespace engine {
namespace {

class InputWriter : public InputRecording {
public:
    explicit InputWriter(const std::string& path) : path_(path), file_(path) {
        if (!file_) throw std::runtime_error("cannot write the input to " + path);
    }
    ~InputWriter() override {
        // An exception must not leave a destructor, so a failure is logged. It may stem from an
        // earlier write, as the stream stays failed.
        if (!file_.flush()) log::error("the input in " + path_ + " is not whole: writing failed");
    }
    bool frame(std::vector<InputEvent>& events) override {
        for (const InputEvent& event : events) file_ << frame_ << ' ' << toText(event) << '\n';
        ++frame_;
        return true;
    }

private:
    std::string path_;
    std::ofstream file_;
    std::int64_t frame_ = 0;
};

class InputReader : public InputRecording {
public:
    explicit InputReader(const std::string& path) {
        std::ifstream file(path);
        if (!file) throw std::runtime_error("cannot read the input in " + path);
        int number = 0;
        for (std::string line; std::getline(file, line);) {
            ++number;
            if (line.empty() || line[0] == '#') continue;
            try {
                std::istringstream words(line);
                std::int64_t frame;
                if (!(words >> frame)) throw std::runtime_error("a line begins with the number of its frame");
                // frame() stops at the first line that is not yet due, so the numbers must not
                // fall.
                if (!lines_.empty() && frame < lines_.back().frame)
                    throw std::runtime_error("the frames are out of order");
                std::getline(words >> std::ws, line);
                lines_.push_back({frame, parseInputEvent(line)});
            } catch (const std::exception& error) {
                throw std::runtime_error(path + ":" + std::to_string(number) + ": " + error.what());
            }
        }
    }
    // Live events give way to recorded ones. With lines for frames 0 and 2, the first call gives
    // one event, the second none, and the third gives the last and returns false along with it.
    bool frame(std::vector<InputEvent>& events) override {
        events.clear();
        for (; !lines_.empty() && lines_.front().frame <= frame_; lines_.pop_front())
            events.push_back(lines_.front().event);
        ++frame_;
        return !lines_.empty();
    }

private:
    struct Line {
        std::int64_t frame;
        InputEvent event;
    };
    std::deque<Line> lines_;
    std::int64_t frame_ = 0;
};

}  // namespace

std::unique_ptr<InputRecording> InputRecording::write(const std::string& path) {
    return std::make_unique<InputWriter>(path);
}
std::unique_ptr<InputRecording> InputRecording::read(const std::string& path) {
    return std::make_unique<InputReader>(path);
}

}  // namespace engine
