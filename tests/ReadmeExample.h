#pragma once
#include <fstream>
#include <string>

namespace game {

/// The indented example of the content's README that begins so. Rename what it names before it is loaded: whoever
/// follows the README has copied it.
inline std::string readmeExample(const std::string& beginning) {
    std::ifstream readme("content/README.md");
    std::string text;
    for (std::string line; std::getline(readme, line);) {
        if (!text.empty() && line.empty()) break;
        if (!text.empty() || line.starts_with("    " + beginning)) text += line.substr(4) + '\n';
    }
    return text;
}

}  // namespace game
