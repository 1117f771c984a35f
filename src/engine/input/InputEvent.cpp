/*
 * Turns input events into lines of text and back. A table gives the first word for an event's
 * place in the variant, and the wordsOf overloads tie up its fields in the order of the line.
 * eachWord hands these one by one to EventWriter or EventReader, so both directions share one
 * description of the format.
 */
#include "engine/input/InputEvent.h"

#include <algorithm>
#include <iterator>
#include <sstream>
#include <stdexcept>
#include <tuple>

#include "engine/core/Text.h"

namespace engine {
namespace {

// The first word of each line, in the order of InputEvent.
constexpr const char* kEventWords[] = {"key",     "text",      "mouse",   "button", "wheel", "touch",
                                       "plugged", "unplugged", "control", "stick",  "player"};
// This compares the counts alone. The order has to be kept by hand, since an index of the variant
// picks its word here.
static_assert(std::size(kEventWords) == std::variant_size_v<InputEvent>);

// The words after it, for reading and for writing. A text takes the rest of the line.
auto wordsOf(KeyMoved& e) { return std::tie(e.key, e.down); }
auto wordsOf(TextTyped& e) { return std::tie(e.text); }
auto wordsOf(MouseMoved& e) { return std::tie(e.position, e.motion); }
auto wordsOf(MousePressed& e) { return std::tie(e.button, e.down); }
auto wordsOf(WheelTurned& e) { return std::tie(e.steps); }
auto wordsOf(Touched& e) { return std::tie(e.id, e.phase, e.position); }
// The name has to come last: no field could be read after it.
auto wordsOf(ControllerPlugged& e) { return std::tie(e.id, e.model, e.name); }
auto wordsOf(ControllerUnplugged& e) { return std::tie(e.id); }
auto wordsOf(ControlMoved& e) { return std::tie(e.id, e.control, e.value); }
auto wordsOf(StickMoved& e) { return std::tie(e.id, e.stick, e.value); }
auto wordsOf(AttentionMoved& e) { return std::tie(e.attention); }

template <class Words>
void eachWord(InputEvent& event, Words& words) {
    // The comma fold goes from left to right, which keeps the words in the order of the tie.
    std::visit([&](auto& e) { std::apply([&](auto&... word) { (words(word), ...); }, wordsOf(e)); }, event);
}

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
    // get() drops the space before the text. An empty rest is taken as an empty text.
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
        // An unknown word, or a value outside 0 to that of the last member, ends here before the
        // cast.
        if (!known || *known < 0 || *known > members.back().value) fail();
        value = E(*known);
    }
    [[noreturn]] void fail() const { throw std::runtime_error("\"" + line.str() + "\" is no input"); }
};

// emplace needs its index when compiling, but `kind` comes from the line. So the fold tries each
// index, and the one that matches makes its event with the fields zeroed: "button" is 3 and gives
// MousePressed.
template <std::size_t... Index>
InputEvent emptyEvent(std::size_t kind, std::index_sequence<Index...>) {
    InputEvent event;
    ((kind == Index ? void(event.emplace<Index>()) : void()), ...);
    return event;
}

}  // namespace

std::string toText(const InputEvent& event) {
    EventWriter writer{kEventWords[event.index()]};
    // wordsOf ties references that can be written to, so a const event needs a copy.
    InputEvent copy = event;
    eachWord(copy, writer);
    return writer.line;
}

InputEvent parseInputEvent(const std::string& line) {
    EventReader reader{std::istringstream(line)};
    std::string word;
    reader.line >> word;
    const auto kind = std::size_t(std::find(std::begin(kEventWords), std::end(kEventWords), word) - kEventWords);
    // For an unknown or missing word find gives the end, which is the table's size. Past here
    // `kind` is a valid index.
    if (kind == std::size(kEventWords)) reader.fail();
    InputEvent event = emptyEvent(kind, std::make_index_sequence<std::variant_size_v<InputEvent>>());
    eachWord(event, reader);
    const StickMoved* push = std::get_if<StickMoved>(&event);
    // "stick 1 padUp 0 1" can be read word by word, but padUp begins no stick.
    if (push && push->stick != Control::leftStickUp && push->stick != Control::rightStickUp) reader.fail();
    return event;
}

}  // namespace engine
