// How long a configuration text of 5,000 lines takes: to be split into scripts, and to be run.
#include <chrono>
#include <cstdio>
#include <string>

#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/SharedCommands.h"
#include "engine/data/Assets.h"

using namespace game;

// Builds a configuration of 50 scripts and a bootstrap script that runs them in turn, then times
// loading and running it separately. The text has to be complete and assigned to the controller
// before the load, and the load has to precede the run.
int main() {
    World world;
    auto& file = Assets::current().make<TextAsset>("configuration");
    std::string all = "::bootstrap\n";
    for (int script = 0; script < 50; ++script) {
        const std::string name = "part" + std::to_string(script);
        all += "run\t" + name + "\n";
        file.text += "::" + name + "\n";
        for (int i = 0; i < 49; ++i) {
            // Steps of 100 keep the numbers of the scripts apart: script 3 has 300 to 348.
            const std::string number = std::to_string(script * 100 + i);
            file.text += "setconfig\tenemy speed of number " + number + "\t" + number + "\n";
            file.text += "lootEntry\tdrops_" + name + "\tpowerup_" + number + "\t10\n";
        }
    }
    // 50 scripts of 99 lines each and these 51 make 5,001.
    file.text += all;

    auto& configuration = world.add("Configuration").add<ConfigurationController>();
    configuration.localConfigFile = file;
    // Done outside both timings, so neither includes it.
    SharedCommands::registerSharedCommands();
    const auto time = [](const char* what, auto&& work) {
        const auto start = std::chrono::steady_clock::now();
        work();
        const std::chrono::duration<double, std::milli> passed = std::chrono::steady_clock::now() - start;
        std::printf("%s: %.2f ms\n", what, passed.count());
    };
    time("load", [&] { configuration.loadConfiguration(); });
    time("run", [] { CommandDispatch::run("bootstrap"); });
}
