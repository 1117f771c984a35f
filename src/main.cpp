/*
 * Starts the engine with the command-line arguments after the first.
 */
#include "engine/Program.h"

int main(int argc, char** argv) { return engine::runProgram({argv + 1, argv + argc}, "Skies", "boot"); }
