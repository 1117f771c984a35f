/*
 * Wraps a text in a pair of colour tags, with one short function for each colour. The colour is
 * given either by name or as a hex value, as pink and blue do.
 */
#pragma once
#include <string>

namespace game {

/// Colours for lines of the log and the console.
struct ConsoleText {
    static std::string grey(const std::string& text) { return colored("grey", text); }
    static std::string pink(const std::string& text) { return colored("#FF66FF", text); }
    static std::string magenta(const std::string& text) { return colored("magenta", text); }
    static std::string white(const std::string& text) { return colored("white", text); }
    static std::string blue(const std::string& text) { return colored("#66CCFF", text); }
    static std::string green(const std::string& text) { return colored("green", text); }
    static std::string yellow(const std::string& text) { return colored("yellow", text); }
    static std::string red(const std::string& text) { return colored("red", text); }

private:
    // The text goes in unchanged, so tags within it stay tags and coloured pieces can be nested.
    // An empty text still gets its pair.
    static std::string colored(const std::string& color, const std::string& text) {
        return "<color=" + color + ">" + text + "</color>";
    }
};

}  // namespace game
