#pragma once
#include <string>
#include <vector>

namespace engine {

/// The whole program but for its content and its components: opens what it needs, loads the first scene, runs the
/// frames. Gives the exit code. A headless run in which an error was logged has failed.
int runProgram(const std::vector<std::string>& arguments, const std::string& title, const std::string& firstScene);

}  // namespace engine
