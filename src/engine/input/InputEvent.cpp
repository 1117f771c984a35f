#include "engine/input/InputEvent.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <stdexcept>

#include "engine/core/Text.h"

namespace engine {
namespace {

// The first word of each line, in the order of InputEvent.
constexpr const char* kEventWords[] = {"key",   "text",    "mouse",     "button",  "wheel",
                                       "touch", "plugged", "unplugged", "control", "stick"};
static_assert(std::size(kEventWords) == std::variant_size_v<InputEvent>);

// The words after it, for reading and for writing. A text takes the rest of the line.
template <class Words> void words(Words& line, KeyMoved& e) { line(e.key), line(e.down); }
template <class Words> void words(Words& line, TextTyped& e) { line(e.text); }
template <class Words> void words(Words& line, MouseMoved& e) { line(e.position), line(e.motion); }
template <class Words> void words(Words& line, MousePressed& e) { line(e.button), line(e.down); }
template <class Words> void words(Words& line, WheelTurned& e) { line(e.steps); }
template <class Words> void words(Words& line, Touched& e) { line(e.id), line(e.phase), line(e.position); }
template <class Words> void words(Words& line, ControllerPlugged& e) { line(e.id), line(e.model), line(e.name); }
template <class Words> void words(Words& line, ControllerUnplugged& e) { line(e.id); }
template <class Words> void words(Words& line, ControlMoved& e) { line(e.id), line(e.control), line(e.value); }
template <class Words> void words(Words& line, StickMoved& e) { line(e.id), line(e.stick), line(e.value); }

struct EventWriter {
    std::string line;

    void operator()(const std::string& word) { line += ' ' + word; }
    void operator()(bool down) { line += down ? " down" : " up"; }
    void operator()(int number) { line += ' ' + std::to_string(number); }
    void operator()(float number) { line += ' ' + toText(number); }
    void operator()(Vector2 value) { (*this)(value.x), (*this)(value.y); }
    template <class E>
        requires std::is_enum_v<E>
    void operator()(E value) { line += ' ' + nameOf(value); }
};

struct EventReader {
    std::istringstream line;

    template <class T>
    void operator()(T& value) {
        if (!(line >> value)) fail();
    }
    void operator()(std::string& rest) { line.get(), std::getline(line, rest); }
    void operator()(bool& down) {
        std::string word;
        if (line >> word; word != "down" && word != "up") fail();
        down = word == "down";
    }
    void operator()(Vector2& value) { (*this)(value.x), (*this)(value.y); }
    template <class E>
        requires std::is_enum_v<E>
    void operator()(E& value) {
        std::string word;
        line >> word;
        const auto known = enumNames(value).value(word);
        const auto& members = enumNames(value).members();
        if (!known || *known < 0 || *known > members.back().value) fail();
        value = E(*known);
    }
    [[noreturn]] void fail() const { throw std::runtime_error("\"" + line.str() + "\" is no input"); }
};

template <std::size_t... Index>
InputEvent emptyEvent(std::size_t kind, std::index_sequence<Index...>) {
    InputEvent event;
    ((kind == Index ? void(event.emplace<Index>()) : void()), ...);
    return event;
}

}  // namespace

std::string toText(const InputEvent& event) {
    EventWriter writer{kEventWords[event.index()]};
    std::visit([&](auto copy) { words(writer, copy); }, event);
    return writer.line;
}

InputEvent parseInputEvent(const std::string& line) {
    EventReader reader{std::istringstream(line)};
    std::string word;
    reader.line >> word;
    const auto kind = std::size_t(std::find(std::begin(kEventWords), std::end(kEventWords), word) - kEventWords);
    if (kind == std::size(kEventWords)) reader.fail();
    InputEvent event = emptyEvent(kind, std::make_index_sequence<std::variant_size_v<InputEvent>>());
    std::visit([&](auto& empty) { words(reader, empty); }, event);
    return event;
}

}  // namespace engine
