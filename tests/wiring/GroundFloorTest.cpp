/*
 * Reads the files under four folders of src as plain text and reports each quoted include that
 * leads neither into the folder itself nor into a place listed as below it. The paths are
 * relative, so the test has to run where src lies.
 */
#include <gtest/gtest.h>

#include <algorithm>
#include <filesystem>
#include <fstream>
#include <string>
#include <vector>

namespace wiring {
namespace {

/// What stands at the bottom serves all the rest and includes none of it.
TEST(GroundFloor, IncludesNothingFromAbove) {
    const struct {
        std::string folder;
        std::vector<std::string> below;
    } rows[] = {
        {"engine", {}},
        {"foundation", {"engine/", "toolkit/geometry/numbers/", "toolkit/geometry/shapes/"}},
        {"toolkit", {"engine/", "foundation/"}},
        {"config", {"engine/", "foundation/", "toolkit/"}},
    };
    const std::string include = "#include \"";
    for (const auto& [folder, below] : rows)
        for (const auto& file : std::filesystem::recursive_directory_iterator("src/" + folder)) {
            std::ifstream source(file.path());
            int number = 0;
            for (std::string line; std::getline(source, line);) {
                ++number;
                if (!line.starts_with(include)) continue;
                // In `#include "engine/core/Text.h"` the path begins at 10 and the last quote
                // stands at 28, which leaves 18 letters.
                const std::string included = line.substr(include.size(), line.rfind('"') - include.size());
                const auto holdsIt = [&](const std::string& place) { return included.starts_with(place); };
                // The slash added to the folder keeps a neighbour such as "engineering/" from
                // passing as "engine".
                if (!holdsIt(folder + "/") && std::ranges::none_of(below, holdsIt))
                    ADD_FAILURE() << file.path().string() << ":" << number << ": " << included << " stands above "
                                  << folder << "/: let it register with what needs it";
            }
        }
}

}  // namespace
}  // namespace wiring
